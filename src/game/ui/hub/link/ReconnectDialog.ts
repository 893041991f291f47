import type { ConfirmInfo } from '#core/window/ConfirmInfo';
import { UIMgr } from '#core/window/UIMgr';
import { WndConBase } from '#core/window/WndConBase';

/**
 * Tells the player that the connection is lost. It has its own window, so that it does not replace other questions and is not replaced by
 * them.
 */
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
    // The dialog's skin may still be loading.
    UIMgr.Ins.CloseWindow(this.id);
  }
}
