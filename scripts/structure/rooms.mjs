const ENUMERATIONS = ['app/base/', 'app/device/enumerations.ts'];
// A layer can show what a matrix has built in.
const ANIMATIONS = [
  ...ENUMERATIONS,
  'app/device/families/matrixEffects.ts',
  'app/panel/animations/',
];
const DOCUMENTS = [...ANIMATIONS, 'app/panel/documents/'];

/**
 * Folders that know less than all that stands above them; each knows itself. A folder has its rules
 * as soon as there is something in it.
 */
export const KNOWN = {
  // The network outlives each connection that leads into it.
  'app/device/mesh/': [
    'app/base/',
    'app/platform/',
    'app/shell/',
    'app/store/',
    'app/cloud/',
    'app/device/*',
    'app/device/catalogue/',
  ],
  // Previews, recordings and the frames for a light are drawn by the same code, also in workers.
  'app/panel/animations/': ANIMATIONS,
  'app/panel/documents/': ANIMATIONS,
  'app/panel/engines/': DOCUMENTS,
  'app/panel/layouts/': [...DOCUMENTS, 'app/panel/engines/'],
  'app/panel/media/': ENUMERATIONS,
  'app/panel/library/': [
    'app/base/',
    'app/platform/',
    'app/shell/',
    'app/store/',
    'app/device/enumerations.ts',
    'app/device/records/',
    'app/panel/animations/',
    'app/panel/documents/',
    'app/panel/layouts/',
  ],
  'app/panel/output/': ['app/base/', 'app/platform/', 'app/shell/', 'app/device/', 'app/panel/'],
};

/** Folders whose code works the same for every page, and in a worker. */
const WITHOUT_FACE = /^app\/(device|panel)\//;
const FACE = /^app\/(l10n|common)\//;

/** "app/device/*" stands for the files in a folder without those in its folders. */
function isIn(place, path) {
  if (!place.endsWith('*')) return path.startsWith(place);
  const start = place.slice(0, -1);
  return path.startsWith(start) && !path.slice(start.length).includes('/');
}

export function checkRooms({ app }) {
  return app.flatMap(({ path, imports }) => {
    const room = Object.keys(KNOWN).find((each) => path.startsWith(each));
    return imports.flatMap(({ to }) => {
      const todo = adviceFor(path, to, room);
      return todo ? [{ at: `${path} → ${to}`, todo }] : [];
    });
  });
}

function adviceFor(path, to, room) {
  if (WITHOUT_FACE.test(path) && FACE.test(to)) {
    return 'has no texts and shows nothing: say by a key or a value what pages are to tell';
  }
  if (!room || [room, ...KNOWN[room]].some((place) => isIn(place, to))) return undefined;
  return `${room} takes only from ${KNOWN[room].join(', ')}: let its users hand over the rest`;
}
