import { checkLayout } from './checkLayout';
import { waysToLights } from './ways';

const inStrips = 'of strips';
const inMusic = 'of music that people make up';

// French has the longest texts, all in all and on buttons, and they have least room on these pages.
checkLayout(
  { [inStrips]: waysToLights[inStrips], [inMusic]: waysToLights[inMusic] },
  { language: 'fr-FR', sizes: {} },
);
