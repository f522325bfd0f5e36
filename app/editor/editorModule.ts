/*
 * Connects the editor's pages with the components that show them. Each route has a loader with a
 * dynamic import, so the code of a page is asked for when `load` is called and not when this list
 * is read. The pages share one theme; the editors, the drawing board and the single material also
 * ask for the dark scheme.
 */
import type { PagesModule } from '../shell/AppModule';
import { route } from '../shell/pages/route';
import {
  drawingBoard,
  effectChoice,
  effectEditor,
  layoutChoice,
  layoutEditor,
  layouts,
  material,
  materials,
  newEffect,
} from './pages';

/** The pages on which people lay out their panels and draw for them. */
export const editorModule: PagesModule = {
  name: 'editor',
  routes: [
    route(layouts, {
      // The import gives a module with named exports, so the loader picks the component out of it.
      // The path stays a literal, which lets a bundler split the page off.
      load: async () => (await import('./layouts/list/LayoutsPage')).LayoutsPage,
      theme: 'slate',
    }),
    route(layoutChoice, {
      load: async () => (await import('./layouts/list/LayoutChoicePage')).LayoutChoicePage,
      theme: 'slate',
    }),
    route(layoutEditor, {
      load: async () => (await import('./layouts/edit/LayoutEditorPage')).LayoutEditorPage,
      theme: 'slate',
      scheme: 'dark',
    }),
    route(drawingBoard, {
      load: async () => (await import('./drawing/DrawingPage')).DrawingPage,
      theme: 'slate',
      scheme: 'dark',
    }),
    route(materials, {
      load: async () => (await import('./pictures/materials/MaterialsPage')).MaterialsPage,
      theme: 'slate',
    }),
    route(material, {
      load: async () => (await import('./pictures/materials/MaterialPage')).MaterialPage,
      theme: 'slate',
      scheme: 'dark',
    }),
    route(newEffect, {
      load: async () => (await import('./effect/begin/NewEffectPage')).NewEffectPage,
      theme: 'slate',
    }),
    route(effectChoice, {
      load: async () => (await import('./effect/choice/EffectChoicePage')).EffectChoicePage,
      theme: 'slate',
    }),
    route(effectEditor, {
      load: async () => (await import('./effect/EffectEditorPage')).EffectEditorPage,
      theme: 'slate',
      scheme: 'dark',
    }),
  ],
};
