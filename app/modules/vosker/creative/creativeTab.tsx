/*
 * Fills a tab with the ways to begin something creative: a button for each kind of effect, one for
 * the page with all of them, and a grid of ready materials. Each of them opens another page
 * through the navigator; nothing here sends a command to the light. The layout made from the
 * light's panel goes along to the editor and to the material's page.
 */
import { observer } from 'mobx-react-lite';
import type { CSSProperties } from 'react';
import { PressableArea } from '../../../common/button/PressableArea';
import { BrushIcon, LayersIcon } from '../../../common/icon/icons';
import { effectEditor, material, newEffect } from '../../../editor/pages';
import { messages } from '../../../l10n/messages';
import type { LightTab, LightTabProps } from '../../../light/frame/LightTab';
import { type EffectKind, effectKinds } from '../../../light/materials/effectKinds';
import { MaterialGrid } from '../../../light/materials/MaterialGrid';
import { type EffectDocument, firstDocuments } from '../../../panel/documents/EffectDocument';
import { singlePanelLayout } from '../../../panel/layouts/LayoutDiagram';
import { usualPanel } from '../../../panel/layouts/panels';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { panelConfigOf } from '../layout/panelConfigOf';
import styles from './creativeTab.module.css';

/**
 * Object.keys gives plain strings, so the cast brings back the names of the kinds. The buttons
 * stand in the order of these keys, and each key needs a first document in namedAsHere.
 */
const firstCategories = Object.keys(effectKinds) as (keyof typeof effectKinds)[];

/** On its own page, an animation is called as it is here. */
const namedAsHere: typeof firstDocuments = {
  ...firstDocuments,
  multiframeGraffiti: { ...firstDocuments.multiframeGraffiti, name: 'Animation' },
};

/**
 * Without `detail`, the button for all effects can be described in place, though it isn't one of
 * the kinds.
 */
interface KindProps {
  kind: Omit<EffectKind, 'detail'>;
  onPress(): Promise<unknown>;
}

/**
 * The hue reaches the stylesheet as a custom property, which the type CSSProperties doesn't know,
 * hence the cast. The icon is hidden from screen readers because the title already names the
 * button.
 */
const Kind = ({ kind: { icon: Icon, hue, title }, onPress }: KindProps) => (
  <PressableArea
    className={styles.kind}
    style={{ '--hue': hue } as CSSProperties}
    onPress={() => void onPress()}
  >
    <span className={styles.icon} aria-hidden="true">
      <Icon />
    </span>
    {messages[title] as string}
  </PressableArea>
);

/** What fills the panel with something of the user's own, or with a ready picture. */
const CreativeView = observer(({ tabs: { light } }: LightTabProps) => {
  const navigator = services.get(NavigatorService);
  // A light without a known panel still gets a layout to draw on: that of the usual panel.
  const panel = panelConfigOf(light) ?? usualPanel;
  const layout = singlePanelLayout(panel, panel.wiring);
  const begin = (document: EffectDocument) =>
    navigator.open(effectEditor, { light, layout, document });
  return (
    <div className={styles.page}>
      <div className={styles.kinds}>
        {firstCategories.map((category) => (
          <Kind
            key={category}
            kind={effectKinds[category]}
            onPress={() => begin(namedAsHere[category])}
          />
        ))}
        <Kind
          kind={{ icon: LayersIcon, hue: 214, title: 'allEffects' }}
          onPress={() => navigator.open(newEffect, { light })}
        />
      </div>
      <h2 className={styles.title}>{messages.materials}</h2>
      <MaterialGrid
        panel={panel}
        onChoose={(name) => void navigator.open(material, { light, layout, name })}
      />
    </div>
  );
});

export const creativeTab: LightTab = {
  key: 'creative',
  label: 'creative',
  icon: BrushIcon,
  content: CreativeView,
};
