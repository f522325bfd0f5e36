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
      load: async () => (await import('./layouts/list/LayoutsPage')).LayoutsPage,
      theme: 'editor',
    }),
    route(layoutChoice, {
      load: async () => (await import('./layouts/list/LayoutChoicePage')).LayoutChoicePage,
      theme: 'editor',
    }),
    route(layoutEditor, {
      load: async () => (await import('./layouts/edit/LayoutEditorPage')).LayoutEditorPage,
      theme: 'editor',
      scheme: 'dark',
    }),
    route(drawingBoard, {
      load: async () => (await import('./drawing/DrawingPage')).DrawingPage,
      theme: 'editor',
      scheme: 'dark',
    }),
    route(materials, {
      load: async () => (await import('./pictures/materials/MaterialsPage')).MaterialsPage,
      theme: 'editor',
    }),
    route(material, {
      load: async () => (await import('./pictures/materials/MaterialPage')).MaterialPage,
      theme: 'editor',
      scheme: 'dark',
    }),
    route(newEffect, {
      load: async () => (await import('./effect/begin/NewEffectPage')).NewEffectPage,
      theme: 'editor',
    }),
    route(effectChoice, {
      load: async () => (await import('./effect/choice/EffectChoicePage')).EffectChoicePage,
      theme: 'editor',
    }),
    route(effectEditor, {
      load: async () => (await import('./effect/EffectEditorPage')).EffectEditorPage,
      theme: 'editor',
      scheme: 'dark',
    }),
  ],
};
