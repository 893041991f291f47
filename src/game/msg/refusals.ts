import { errorTip_strGet, tipsTold } from '#core/base/tips';
import { RequestGuard } from './RequestGuard';

const DID_NOT_WORK = 20010429;

/** Tells the player that his request was refused. */
export const tellRefusal = (): void => errorTip_strGet(DID_NOT_WORK);

/** The fields with which answers say whether the request was successful. */
interface Verdict {
  readonly ok?: number;
  readonly suc?: number;
  readonly bRet?: number;
  /** The reason for a refusal; 0 for none. */
  readonly code?: number;
  /** What a swap has brought. */
  readonly targetType?: number;
}

const isRefusal = ({ ok = 1, suc = 1, bRet = 1, code = 0, targetType = 1 }: Verdict): boolean =>
  !ok || !suc || !bRet || !!code || !targetType;

/**
 * Lets the client take an answer. If a request that the player waits for was refused, and nobody tells him so, a general tip does. Call it
 * with `refused` for an answer that says no in another way.
 */
export function takeAnswer<R>(record: R, take: (record: R) => unknown, refused = isRefusal((record ?? {}) as Verdict)): void {
  const [told, isAwaited] = [tipsTold, RequestGuard.isAnyWaiting];
  take(record);
  if (refused && isAwaited && told === tipsTold) errorTip_strGet(DID_NOT_WORK);
}
