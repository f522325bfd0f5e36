import type { KeyboardEvent, ReactNode } from 'react';

export interface FieldFormProps {
  /** The return key in the last field, and the button of the type "submit". */
  onSubmit: () => void;
  className?: string | undefined;
  children: ReactNode;
}

export function FieldForm({ onSubmit, className, children }: FieldFormProps) {
  return (
    <form
      noValidate
      className={className}
      onKeyDown={goToNextEmptyField}
      onSubmit={(event) => {
        event.preventDefault();
        onSubmit();
      }}
    >
      {children}
    </form>
  );
}

/** Nobody who presses return after the first field wants to hear that the second is empty. */
function goToNextEmptyField(event: KeyboardEvent<HTMLFormElement>) {
  const { key, target, currentTarget } = event;
  if (key !== 'Enter' || !(target instanceof HTMLInputElement)) return;
  const fields = [...currentTarget.querySelectorAll('input')];
  const next = fields.slice(fields.indexOf(target) + 1).find(({ value }) => value === '');
  if (!next) return;
  event.preventDefault();
  next.focus();
}
