import { messages } from '../../l10n/messages';
import { ColourCodeIcon } from '../icon/icons';
import { TextField } from '../text/TextField';

export interface ColourCodeFieldProps {
  /** Up to six digits, in capitals. */
  value: string;
  onChange: (code: string) => void;
  onBlur?: () => void;
  autoFocus?: boolean;
}

/** A colour as people copy it from elsewhere; whatever is no digit of it is left out. */
export function ColourCodeField({ onChange, ...field }: ColourCodeFieldProps) {
  return (
    <TextField
      {...field}
      label={messages.colorCode}
      isLabelInside
      isVerbatim
      icon={ColourCodeIcon}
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
