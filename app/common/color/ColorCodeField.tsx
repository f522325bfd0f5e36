import { messages } from '../../l10n/messages';
import { ColorCodeIcon } from '../icon/icons';
import { TextField } from '../text/TextField';

export interface ColorCodeFieldProps {
  /** Up to six digits, in capitals. */
  value: string;
  onChange: (code: string) => void;
  onBlur?: () => void;
  autoFocus?: boolean;
}

/** A color as people copy it from elsewhere; whatever is no digit of it is left out. */
export function ColorCodeField({ onChange, ...field }: ColorCodeFieldProps) {
  return (
    <TextField
      {...field}
      label={messages.colorCode}
      isLabelInside
      isVerbatim
      icon={ColorCodeIcon}
      onChange={(text) =>
        onChange(
          text
            .replace(/[^0-9a-f]/gi, '')
            .slice(0, 6)
            .toUpperCase(),
        )
      }
    />
  );
}
