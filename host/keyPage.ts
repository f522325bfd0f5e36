/** What other machines see of the app until they have shown its key. */
export const keyPage = (problem = '') => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<meta name="color-scheme" content="light dark">
<title>Corvalo</title>
<style>
  body { font: 17px/1.5 system-ui, sans-serif; max-width: 20em; margin: 15vh auto; padding: 0 24px }
  input, button { font: inherit; box-sizing: border-box; width: 100%; min-height: 48px; padding: 8px 16px;
    margin-top: 16px; border: 1px solid #8888; border-radius: 12px }
  button { border: 0; background: #6d5ae6; color: #fff }
</style>
<h1>Which key?</h1>
<p>It ends the address that the app printed when it was started, after the last "/".
<p role="alert">${problem}</p>
<form action="/">
  <input name="key" aria-label="Key" autocapitalize="none" autocomplete="off" spellcheck="false"
    autofocus required>
  <button>Open the app</button>
</form>
</html>
`;
