import { observer } from 'mobx-react-lite';
import { Button } from '../../../common/button/Button';
import { BrushIcon } from '../../../common/icon/icons';
import { material, newEffect } from '../../../editor/pages';
import { messages } from '../../../l10n/messages';
import type { LightTab, LightTabProps } from '../../../light/frame/LightTab';
import { MaterialGrid } from '../../../light/materials/MaterialGrid';
import { singlePanelLayout } from '../../../panel/layouts/LayoutDiagram';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { panelConfigOf } from '../layout/panelConfigOf';
import { usualPanel } from '../layout/panelSize';
import styles from './creativeTab.module.css';

/** What fills the panel with something of the user's own, or with a ready picture. */
const CreativeView = observer(({ model: { light } }: LightTabProps) => {
  const navigator = services.get(NavigatorService);
  const panel = panelConfigOf(light) ?? usualPanel;
  const layout = singlePanelLayout(panel, panel.wiring);
  return (
    <div className={styles.page}>
      {navigator.has(newEffect) && (
        <Button icon={BrushIcon} onPress={() => void navigator.open(newEffect, { light })}>
          {messages.createScene}
        </Button>
      )}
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
