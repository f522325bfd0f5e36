import { TimeoutException } from '../../base/waiting';
import type { Busy } from '../../common/waiting/withBusy';

/** Gives work up that has told of no progress for so long, as if the user had done it. */
export async function unlessStalled<Result>(
  patienceMs: number,
  busy: Busy,
  work: (busy: Busy) => Promise<Result>,
): Promise<Result> {
  const leaving = new AbortController();
  const leave = () => leaving.abort(busy.signal.reason);
  const wait = () => setTimeout(() => leaving.abort(new TimeoutException(patienceMs)), patienceMs);
  busy.signal.addEventListener('abort', leave);
  let timer = wait();
  const tell = (done: number) => {
    clearTimeout(timer);
    timer = wait();
    busy.tell(done);
  };
  try {
    return await work({ signal: leaving.signal, tell });
  } finally {
    clearTimeout(timer);
    busy.signal.removeEventListener('abort', leave);
  }
}
