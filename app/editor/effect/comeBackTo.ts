import { reaction } from 'mobx';
import type { Light } from '../../light/Light';
import type { LayoutDiagram } from '../../panel/layouts/LayoutDiagram';
import { writeOpenDrawing } from '../../panel/library/openDrawing';
import type { Lifetime } from '../../shell/Lifetime';
import { keepWork } from '../../shell/pages/placeBefore';
import type { EffectEditor } from './EffectEditor';

/** Whoever draws is there again when the browser loads the app anew. */
export function comeBackTo(
  lifetime: Lifetime,
  editor: EffectEditor,
  { light, layout }: { light: Light; layout: LayoutDiagram },
): void {
  const code = light.controller?.device.code;
  if (code === undefined) return;
  let forget = () => {};
  const keep = () => {
    forget = keepWork(writeOpenDrawing({ code, layout, document: editor.stored }));
  };
  // Saving gives it another name, by which its draft is found.
  lifetime.add(reaction(() => editor.document.id, keep, { fireImmediately: true }));
  lifetime.add(() => forget());
}
