import { clamp } from '../../base/interpolation';
import { logWarn } from '../../base/log';
import type { Light } from '../../light/Light';
import { kinds, newAnimation } from '../../panel/animations/animations';
import type { TextParams } from '../../panel/animations/text/textSettings';
import {
  type EffectDocument,
  firstDocuments,
  newDocument,
} from '../../panel/documents/EffectDocument';
import type { LayoutDiagram } from '../../panel/layouts/LayoutDiagram';
import { preference } from '../../shell/preferences';
import { playsAlone } from '../playsAlone';
import { textSizes } from './textSizes';

interface Panel {
  light: Light;
  layout: LayoutDiagram;
}

const { stored } = kinds.Text;

const lastTextOf = ({ devices }: Light) =>
  preference(`${devices[0]?.code ?? ''}_text_params`, 'string');

/** The next text for this light begins like this one. */
export const rememberText = (light: Light, text: TextParams): void =>
  lastTextOf(light).keep(stored.write(text));

function lastText(light: Light): TextParams | undefined {
  const text = lastTextOf(light).get();
  try {
    return text === undefined ? undefined : stored.read(JSON.parse(text));
  } catch (error) {
    logWarn('lastText', error);
    return undefined;
  }
}

/** A new text looks like the last one on this panel; the very first one is as high as the panel. */
export function beginText(document: EffectDocument, { light, layout }: Panel): EffectDocument {
  if (document !== firstDocuments.text) return document;
  // Panels that play by themselves also move texts by themselves.
  const name = playsAlone(light) ? 'DotMatrixText' : 'Text';
  const [smallest, largest] = textSizes[name];
  const first = { fontSize: clamp(layout.height, smallest, largest) };
  return newDocument('text', newAnimation(name, lastText(light) ?? first), document.name);
}
