/*
 * Passes each message to the reader of the drawings, and posts problems back.
 */
import { reader } from '../../common/canvas/reader';
import { drawings } from './drawings';
import { hearSound } from './strip/shownSpectrum';

const read = reader(drawings, hearSound, (problem) => postMessage(problem));
addEventListener('message', ({ data }) => read(data));
