import { page } from '#core/host/page';
import { setTimeOut } from '#platform/time/Ticker';

const ASK_AGAIN_MS = 200;

/** The channel adapter loads beside the client and may be late. */
export const ZXAllSDKState = {
  /** Whether the adapter can be used. When it cannot, `retry` is called once it may be worth asking again. */
  CheckAllSDKStateOK(retry: () => void, owner?: unknown, pause = ASK_AGAIN_MS): boolean {
    if (page.zxAllSDKState) return true;
    setTimeOut(retry, owner, pause);
    return false;
  },
};
