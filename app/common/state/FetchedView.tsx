import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import type { Fetched } from './Fetched';
import { LoadingState } from './LoadingState';
import { FailedState } from './StateView';

export interface FetchedViewProps<Value> {
  of: Fetched<Value>;
  /** Stands there until then. */
  waiting?: ReactNode;
  children: (value: Value) => ReactNode;
}

/** Shows what was fetched, or a way to try again. */
export const FetchedView = observer(
  <Value,>({ of, waiting = <LoadingState />, children }: FetchedViewProps<Value>) => {
    if (of.value !== undefined) return children(of.value);
    return of.hasFailed ? <FailedState onRetry={() => void of.load()} /> : waiting;
  },
);
