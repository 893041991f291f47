import type { ConfirmInfo } from '#core/window/ConfirmInfo';
import { UIMgr } from '#core/window/UIMgr';
import { WndConBase } from '#core/window/WndConBase';

/** Tells the player that the link is down. A window of its own, so that it neither replaces a question nor is replaced by one. */
export abstract class ReconnectDialog extends WndConBase {
  protected abstract readonly id: number;

  protected show(info: ConfirmInfo): void {
    this._info = info;
    UIMgr.Ins.OpenRefresh(this.id);
  }

  /** Passes all parameters to the callback as a single array. */
  protected answer({ CbFunc, CbObj, CbParams }: ConfirmInfo): void {
    (CbFunc as ((params: unknown) => void) | undefined)?.call(CbObj, CbParams);
  }

  override OnBtnYes(): void {
    const info = this._info?.Clone();
    if (!info) return;
    if (info.CheckType && this.ui.check?.selected) info.GSetCheckType(info.CheckType, true);
    this.SimpleClose();
    this.answer(info);
  }

  override SimpleClose(): void {
    // Its skin may still be loading.
    UIMgr.Ins.CloseWindow(this.id);
  }
}
