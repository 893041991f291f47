import { page } from '#core/host/page';
import { setTimeOut } from '#platform/time/Ticker';

const ASK_AGAIN_MS = 200;

/** Tells whether the channel adapter is loaded. It loads in parallel to the client. */
export const ZXAllSDKState = {
  /** Returns whether the adapter can be used. If not, `retry` is called after a pause. */
  CheckAllSDKStateOK(retry: () => void, owner?: unknown, pause = ASK_AGAIN_MS): boolean {
    if (page.zxAllSDKState) return true;
    setTimeOut(retry, owner, pause);
    return false;
  },
};
