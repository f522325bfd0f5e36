// Plain enough for any Node.js, so that an old one says what it lacks and not where it stumbles.
const [major, minor] = process.versions.node.split('.').map(Number);
const isNewEnough = (major === 20 && minor >= 19) || (major === 22 && minor >= 12) || major > 22;

if (isNewEnough) {
  import(`./${process.argv[2]}.mjs`)
    .then((command) => command.run(process.argv.slice(3)))
    .catch((error) => {
      console.error(`\n${error.isPlain ? error.message : error.stack}`);
      process.exit(1);
    });
} else {
  console.error(
    `This app needs Node.js 20.19, 22.12 or newer; this is ${process.versions.node}.\n` +
      'Install a newer one from https://nodejs.org and try again.',
  );
  process.exitCode = 1;
}
