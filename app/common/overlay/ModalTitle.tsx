import type { ReactNode } from 'react';
import { useShownModal } from './openModal';

/** Names the dialog or sheet that it stands in, also for those who hear it. */
export const ModalTitle = ({
  className,
  children,
}: {
  className?: string | undefined;
  children: ReactNode;
}) => (
  <h2 id={useShownModal().modal.titleId} className={className}>
    {children}
  </h2>
);
