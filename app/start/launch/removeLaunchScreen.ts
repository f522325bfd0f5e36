/** When the app could be seen, among the marks of the browser's clock. */
export const APP_SHOWN = 'app-shown';

/** Uncovers the app. The launch screen is part of the document, so that it shows before any code. */
export function removeLaunchScreen(): void {
  const screen = document.getElementById('launch');
  if (!screen) return;
  performance.mark(APP_SHOWN);
  screen.classList.add('leaving');
  setTimeout(() => screen.remove(), 300);
}
