import { observer } from 'mobx-react-lite';
import type { CSSProperties } from 'react';
import { PressableArea } from '../../../common/button/PressableArea';
import {
  BrushIcon,
  GifIcon,
  type IconComponent,
  LayersIcon,
  PictureIcon,
  PixelsIcon,
  TextIcon,
} from '../../../common/icon/icons';
import { effectEditor, material, newEffect } from '../../../editor/pages';
import { messages, type TextKey } from '../../../l10n/messages';
import type { LightTab, LightTabProps } from '../../../light/frame/LightTab';
import { MaterialGrid } from '../../../light/materials/MaterialGrid';
import { type EffectDocument, firstDocuments } from '../../../panel/documents/EffectDocument';
import { singlePanelLayout } from '../../../panel/layouts/LayoutDiagram';
import { usualPanel } from '../../../panel/layouts/panels';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { panelConfigOf } from '../layout/panelConfigOf';
import styles from './creativeTab.module.css';

interface Kind {
  icon: IconComponent;
  label: TextKey;
  /** In degrees: the color that people find it by again. */
  hue: number;
  /** What its editor begins with. Without it, people choose from all effects, and from those made lately. */
  begins?: EffectDocument;
}

const kinds: readonly Kind[] = [
  { icon: TextIcon, label: 'text', hue: 190, begins: firstDocuments.text },
  { icon: BrushIcon, label: 'graffiti', hue: 24, begins: firstDocuments.graffiti },
  {
    icon: PixelsIcon,
    label: 'animation',
    hue: 338,
    begins: { ...firstDocuments.multiframeGraffiti, name: 'Animation' },
  },
  { icon: PictureIcon, label: 'image', hue: 158, begins: firstDocuments.image },
  { icon: GifIcon, label: 'gif', hue: 264, begins: firstDocuments.gif },
  { icon: LayersIcon, label: 'allEffects', hue: 214 },
];

/** What fills the panel with something of the user's own, or with a ready picture. */
const CreativeView = observer(({ model: { light } }: LightTabProps) => {
  const navigator = services.get(NavigatorService);
  const panel = panelConfigOf(light) ?? usualPanel;
  const layout = singlePanelLayout(panel, panel.wiring);
  const begin = ({ begins }: Kind) =>
    begins
      ? navigator.open(effectEditor, { light, layout, document: begins })
      : navigator.open(newEffect, { light });
  return (
    <div className={styles.page}>
      <div className={styles.kinds}>
        {kinds.map((kind) => (
          <PressableArea
            key={kind.label}
            className={styles.kind}
            style={{ '--hue': kind.hue } as CSSProperties}
            onPress={() => void begin(kind)}
          >
            <span className={styles.icon} aria-hidden="true">
              <kind.icon />
            </span>
            {messages[kind.label] as string}
          </PressableArea>
        ))}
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
