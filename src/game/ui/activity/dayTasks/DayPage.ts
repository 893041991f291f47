import type { Parts } from '#core/ui/parts';
import { MsgVD } from '#game/msg/MsgVD';
import { ActPage } from '../frame/page/ActPage';

/** A page whose lines belong to days. It shows the activity that it is given, and forgets it when it closes. */
export abstract class DayPage<P extends Parts> extends ActPage<P> {
  Open(actId = 0): void {
    this.OpenWnd(actId);
  }

  SetActID(actId: number): void {
    this.mActID = actId;
  }

  override AskServer(): void {
    MsgVD.CreateOnlineTimeUpdateReq().send();
  }

  override OnHideWindow(): void {
    this.mActID = 0;
  }
}
