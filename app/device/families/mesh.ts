import type { FamilyDescription } from './FamilyDescription';
import { scene } from './scene';

/** Scene lights of the Bluetooth mesh. */
export const mesh: FamilyDescription = { ...scene, name: 'mesh', models: [160, 176], variants: {} };
