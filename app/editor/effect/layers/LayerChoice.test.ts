import { expect, test } from 'vitest';
import { RED } from '../../../base/color';
import { newAnimation } from '../../../panel/animations/animations';
import { newBoard } from '../../../panel/animations/graffiti';
import { newDocument, newLayer } from '../../../panel/documents/EffectDocument';
import { EffectEditor } from '../EffectEditor';
import { LayerChoice } from './LayerChoice';

/**
 * Both strokes of the erased case cover this same cell, so the later color 0 leaves nothing of the
 * red.
 */
const cells = Uint32Array.of(1);

/**
 * With `fixed` at 0 even the lowest layer can be removed. `names` is a function so that each call
 * reads the document as it is then.
 */
function edit(fixed = 0) {
  const document = newDocument('basic', newAnimation('Wave', { waveLength: 40 }), 'Sea');
  const editor = new EffectEditor(document);
  const layers = new LayerChoice(editor, fixed);
  const names = () => editor.document.layers.map(({ animation }) => animation.name);
  return { document, editor, layers, names };
}

// Cancelling goes back to the moment before `add`, so neither the new layer nor the animation
// tried leaves an undo step. After `done` the layer has index 1: above 0, so it can blend, and not
// below `fixed`, so it can be removed.
test('a new layer stays if the user is done with it, and goes if not', () => {
  const { document, editor, layers, names } = edit();
  layers.add();
  layers.play('Fire');
  layers.cancel();
  expect(editor.document).toBe(document);
  expect(layers.layer).toBeUndefined();
  expect([editor.history.isChanged, editor.history.canUndo]).toEqual([false, false]);

  layers.add();
  layers.play('Fire');
  layers.done();
  expect(names()).toEqual(['Wave', 'Fire']);
  expect([layers.index, layers.canBlend, layers.canRemove]).toEqual([1, true, true]);
  layers.remove();
  expect(names()).toEqual(['Wave']);
  editor.history.undo();
  expect(names()).toEqual(['Wave', 'Fire']);
});

// Coming back to Wave returns the animation from before the panel was opened, with its
// `waveLength` of 40, instead of a new one. After `cancel` the layer is still selected, so
// selecting index 0 again closes it.
test('whoever tries other animations finds their own again, with its settings', () => {
  const { document, editor, layers } = edit();
  layers.select(0);
  layers.open('animation');
  layers.play('Plasma');
  layers.play('Wave');
  expect(editor.document.layers[0]?.animation).toBe(document.layers[0]?.animation);
  layers.play('Plasma');
  layers.cancel();
  expect(editor.document).toBe(document);
  expect(layers.index).toBe(0);
  layers.select(0);
  expect(layers.layer).toBeUndefined();
});

// With one fixed layer, index 0 fails both `index > 0` and `index >= 1`. A music animation isn't
// among the creative names, hence no speed, and only music animations are offered in its place.
test('what an effect can’t do without is neither removed nor blended', () => {
  const { editor, layers } = edit(1);
  editor.changeLayer(0, { animation: newAnimation('Spectrum Histogram') });
  layers.select(0);
  expect([layers.canBlend, layers.canRemove, layers.hasSpeed]).toEqual([false, false, false]);
  expect(layers.names).toEqual(['Spectrum Histogram', 'Centered Spectrum Histogram']);
});

// `selected` still holds 1 after the undo, but no layer is there, so everything derived from it
// reads as empty. Cancelling then must not bring the added layer back.
test('undo that takes the layer away leaves nothing open', () => {
  const { editor, layers } = edit();
  layers.add();
  editor.history.undo();
  expect([layers.layer, layers.panel, layers.index]).toEqual([undefined, undefined, -1]);
  layers.cancel();
  expect(editor.document.layers.length).toBe(1);
});

// Three ways to show nothing: a hidden layer, a text of one space, and a new Gif animation. The
// blank text is visible, so being visible alone isn't enough.
test('only what shows something can be recorded and kept', () => {
  const { editor } = edit();
  expect([editor.hasContent, editor.canSave, editor.hasNews()]).toEqual([true, true, false]);
  editor.changeLayer(0, { visible: false });
  expect([editor.hasContent, editor.canSave]).toEqual([false, false]);
  editor.addLayer(newLayer(newAnimation('Text', { text: ' ' })));
  expect(editor.hasContent).toBe(false);
  const pictures = new EffectEditor(newDocument('gif', newAnimation('Gif')));
  expect([pictures.hasContent, pictures.canSave]).toEqual([false, false]);
});

test.each([
  ['nothing', {}, false],
  ['a ground', { background: RED }, true],
  ['a line', { strokes: [{ color: RED, gradient: undefined, cells }] }, true],
  [
    'a line that was erased again',
    { strokes: [RED, 0].map((color) => ({ color, gradient: undefined, cells })) },
    false,
  ],
])('a drawing of %s can be kept if it shines anywhere', (_, drawn, isLit) => {
  // Each row replaces only some fields of an empty board of 2 by 1. In the Pixel Art case the
  // first board stays empty, so one lit board among several has to suffice.
  const board = { ...newBoard(2, 1), ...drawn };
  for (const animation of [
    newAnimation('Graffiti', { board }),
    newAnimation('Pixel Art', { boards: [newBoard(2, 1), board] }),
  ]) {
    expect(new EffectEditor(newDocument('graffiti', animation)).hasContent).toBe(isLit);
  }
});

// The undo brings back the old wave length but keeps id 3 and the name Lake. The effect then
// differs from what was saved, so it can be saved again.
test('what was saved goes on as what it is stored as, also after undo', () => {
  const { document, editor } = edit();
  editor.changeSettings(0, { waveLength: 20 });
  editor.keepAs({ ...editor.document, id: 3, name: 'Lake' });
  expect([editor.canSave, editor.hasNews()]).toEqual([false, false]);
  editor.history.undo();
  expect(editor.document).toEqual({ ...document, id: 3, name: 'Lake' });
  expect([editor.canSave, editor.hasNews()]).toEqual([true, true]);
});
