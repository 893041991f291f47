import { errorTip_strGet, tipsTold } from '#core/base/tips';
import { isRefusal } from '#wire/verdict';
import { RequestGuard } from './RequestGuard';

const DID_NOT_WORK = 20010429;

/** Tells the player that his request was refused. */
export const tellRefusal = (): void => errorTip_strGet(DID_NOT_WORK);

/**
 * Lets the client take an answer. If a request that the player waits for was refused, and nobody tells him so, a general tip does. Call it
 * with `refused` for an answer that says no in another way.
 */
export function takeAnswer<R>(record: R, take: (record: R) => unknown, refused = isRefusal(record)): void {
  const [told, isAwaited] = [tipsTold, RequestGuard.isAnyWaiting];
  take(record);
  if (refused && isAwaited && told === tipsTold) tellRefusal();
}
