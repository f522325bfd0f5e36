/*
 * Holds the fields for a music layout, shared by the settings page and the sheet that asks for it.
 * They write straight into the given MusicLayoutModel and send nothing to the light; whoever owns
 * the model saves it. The fields for size and wiring appear only while the kind is a matrix.
 */
import { observer } from 'mobx-react-lite';
import { OptionSelector } from '../../../../common/choice/OptionSelector';
import { ProductPicture } from '../../../../common/picture/ProductPicture';
import { SliderRow } from '../../../../common/slider/SliderRow';
import { MusicType } from '../../../../device/enumerations';
import { messages } from '../../../../l10n/messages';
import { WiringPicker } from '../../../../light/picture/WiringPicker';
import styles from './LayoutFields.module.css';
import type { MusicLayoutModel } from './MusicLayoutModel';

/**
 * Ends both sliders; what the light can drive may be less, and is applied through limit.
 */
const LONGEST_SIDE = 128;

/** Whether music is shown on a strip or on a matrix, and how large that is. */
export const LayoutFields = observer(({ model }: { model: MusicLayoutModel }) => (
  <div className={styles.fields}>
    <OptionSelector
      label={messages.musicLayout}
      value={model.kind}
      options={MusicType.members.map((value) => ({ value, label: messages[value] }))}
      onChange={(kind) => model.set({ kind })}
      renderOption={({ value, label }) => (
        <span className={styles.kind}>
          <ProductPicture drawing={value} className={styles.picture} />
          {label}
        </span>
      )}
    />
    {model.kind === 'matrix' && <MatrixFields model={model} />}
  </div>
));

/**
 * May stand below LayoutFields, as it is looked up only when that is rendered, after the module
 * has run.
 */
const MatrixFields = observer(({ model }: { model: MusicLayoutModel }) => {
  const { width, height, mostPixels } = model;
  const side = { minimum: 1, maximum: LONGEST_SIDE };
  // Each side is limited by what the other leaves over. With 1000 pixels at most and a height of
  // 16, longestBeside gives 62 (62.5 rounded down), so a wanted width of 100 becomes 62. Width and
  // height swap these roles in the second row.
  return (
    <>
      <SliderRow
        {...side}
        label={messages.width}
        value={width}
        limit={(wanted) => Math.min(wanted, model.longestBeside(height))}
        onChange={(chosen) => model.set({ width: chosen })}
      />
      <SliderRow
        {...side}
        label={messages.height}
        value={height}
        limit={(wanted) => Math.min(wanted, model.longestBeside(width))}
        onChange={(chosen) => model.set({ height: chosen })}
      />
      <p className={styles.total}>{messages.pixelsOfMost(width * height, mostPixels)}</p>
      <div className={styles.wirings}>
        <span className={styles.label}>{messages.wiring}</span>
        <WiringPicker wiring={model.wiring} onChange={(wiring) => model.set({ wiring })} />
      </div>
    </>
  );
});
