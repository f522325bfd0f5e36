/**
 * Pieces that are finished and tested, and wait for the pages that will use them: look here before
 * you write one. Whoever uses a piece takes it off the list. An entry is a folder, a file, or
 * `file#export`.
 */
export const waiting = {
  'settings of a light: what hangs on it, color order, connections': [
    'app/light/settings/passwordRow.ts',
  ],
  'editors for a matrix': [
    'app/common/painter/hatchedDot.ts',
    'app/shell/EditorStateHolder.ts',
    'app/shell/pages/keptStates.ts',
  ],
  'controllers with channels': [
    'app/common/color/ColorBoard.tsx',
    'app/common/color/HueRing.tsx',
    'app/common/knob/',
  ],
  'scenes of Art-Net controllers': ['app/device/session/transfers.ts'],
  'lights in a mesh network': [
    'app/device/discovery/MeshFilter.ts#meshFilterFor',
    'app/device/link/transports/gatt.ts#meshProfile',
  ],
  'account, manuals and voice assistants': [
    'app/cloud/aiPlatforms.ts',
    'app/cloud/scrambleText.ts',
  ],
};
