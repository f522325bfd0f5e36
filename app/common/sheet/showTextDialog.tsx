import type { Asked } from '../overlay/openModal';
import { TextField, type TextFieldProps } from '../text/TextField';
import { showFloatingSheet } from './showSheet';
import { ValueSheet } from './ValueSheet';

export interface TextDialogOptions
  extends Pick<TextFieldProps, 'placeholder' | 'hint' | 'maxLength' | 'inputMode'> {
  title: string;
  subtitle?: string;
  /** Of the field, if the title doesn't say what belongs there. */
  label?: string;
  initialText?: string;
  /** Gets the text without blanks around it; any text will do unless it is empty. */
  isValid?: (text: string) => boolean;
  confirmText?: string;
  /** While it gives false, the dialog stays open with the text, which needn't be typed again. */
  take?: (text: string) => Promise<boolean>;
}

/** Asks for a name or another short text, right above the keyboard. */
export function showTextDialog({
  title,
  subtitle,
  label = title,
  initialText = '',
  isValid = (text) => text !== '',
  confirmText,
  take = async () => true,
  ...field
}: TextDialogOptions): Asked<string> {
  return showFloatingSheet<string>((close) => (
    <ValueSheet
      title={title}
      subtitle={subtitle}
      confirmText={confirmText}
      initialValue={initialText}
      isValid={(text) => isValid(text.trim())}
      close={async (text) => {
        const answer = text?.trim();
        if (answer === undefined || (await take(answer))) close(answer);
      }}
      content={(text, onChange) => (
        <TextField
          {...field}
          label={label}
          isLabelInside
          placeholder={field.placeholder ?? ''}
          value={text}
          onChange={onChange}
          autoFocus
          selectsOnFocus
        />
      )}
    />
  ));
}
