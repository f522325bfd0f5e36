import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { IconButton } from '../../common/button/IconButton';
import { SegmentedSwitch } from '../../common/choice/SegmentedSwitch';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { AddIcon, DeleteIcon, GradientIcon } from '../../common/icon/icons';
import { messages } from '../../l10n/messages';
import { useModel } from '../../shell/pages/useModel';
import { FavoriteMark } from '../favorites/FavoriteMark';
import { FavoritesView } from '../favorites/FavoritesView';
import type { LightTabProps } from '../frame/LightTab';
import { GradientPresets } from '../presets/GradientPresets';
import { addColor, editColor } from './colorSheets';
import { OwnEffectsModel } from './OwnEffectsModel';
import styles from './OwnEffectsView.module.css';
import { Palette } from './Palette';
import { StripPicture } from './StripPicture';
import { StylePicker } from './StylePicker';

/** What people make up themselves. */
export const OwnEffectsView = observer(({ model: tabs, tab }: LightTabProps) => {
  const model = useModel(
    (lifetime) =>
      new OwnEffectsModel(tabs, tab, new GradientPresets(tabs.light.model.identifier), lifetime),
  );
  const kinds = useRef<HTMLDivElement>(null);
  const findFavorites = () => kinds.current?.querySelector('label:last-of-type') ?? null;
  return (
    <div className={styles.page}>
      <div className={styles.heading}>
        <div ref={kinds}>
          <KindSwitch model={model} />
        </div>
        {model.kind !== 'favorites' && (
          <FavoriteMark
            tabs={tabs}
            effect={model.style}
            {...(model.kinds.at(-1)?.name === 'favorites' && { target: findFavorites })}
          />
        )}
      </div>
      {model.kind === 'favorites' ? <FavoritesView tabs={tabs} /> : <Drawn model={model} />}
    </div>
  );
});

const KindSwitch = observer(({ model }: { model: OwnEffectsModel }) => {
  const { kinds, kind } = model;
  if (kinds.length < 2) return null;
  return (
    <SegmentedSwitch
      label={messages.mode}
      value={kind}
      segments={kinds.map(({ name }) => ({ value: name, label: messages[name] }))}
      onChange={(name) => model.chooseKind(name)}
    />
  );
});

const Drawn = observer(({ model }: { model: OwnEffectsModel }) => (
  <>
    <div className={styles.card} data-scheme="dark">
      <StripPicture
        drawing={model.drawing}
        selected={model.selected}
        onSelect={(index) => model.select(index)}
      />
    </div>
    <Palette
      color={model.drawing.marks[model.selected]?.color}
      onChange={(color) => model.drawing.setColor(model.selected, color)}
      onMore={() => void editColor(model)}
    />
    <Tools model={model} />
  </>
));

const Tools = observer(({ model }: { model: OwnEffectsModel }) => {
  const { open, segments, drawing, selected } = model;
  const isBlend = drawing === segments && segments.pieces[selected]?.isBlend === true;

  async function remove() {
    if (!model.mayRemove()) return;
    const isSure = await showConfirmDialog({
      content: messages.sureToDeleteTheColor,
      confirmText: messages.delete,
      confirmColor: 'danger',
      dismissible: true,
    });
    if (isSure) model.remove();
  }

  return (
    <div className={styles.tools}>
      <StylePicker
        styles={model.styles}
        chosen={model.style}
        onChoose={(style) => model.chooseStyle(style)}
      />
      {drawing === segments && (
        <IconButton
          label={messages.blend}
          aria-pressed={isBlend}
          isDisabled={!segments.canBlend(selected)}
          className={styles.tool}
          onPress={() => segments.setBlend(selected, !isBlend)}
        >
          <GradientIcon />
        </IconButton>
      )}
      {open && (
        <>
          <IconButton
            label={messages.addColor}
            className={styles.tool}
            onPress={() => void addColor(model)}
          >
            <AddIcon />
          </IconButton>
          <IconButton label={messages.delete} className={styles.tool} onPress={() => void remove()}>
            <DeleteIcon />
          </IconButton>
        </>
      )}
    </div>
  );
});
