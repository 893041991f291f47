import { UIMgr } from '#core/window/UIMgr';
import { WndConBase } from '#core/window/WndConBase';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';

const LOOK_EVERY_MS = 500;

/**
 * Keeps a dialog open until the player has pressed its button. The end of a battle closes all windows, and other questions replace the one
 * that is shown. Without a link, the player could do nothing then.
 */
export class StandingDialog {
  private timer = 0;

  /**
   * `open` has to show the dialog and call the given handler when its button is pressed. This dialog replaces the one that was kept before.
   */
  keep(open: (pressed: () => void) => void, then: () => void): void {
    const pressed = () => {
      this.release();
      then();
    };
    const look = () => {
      this.timer = setTimeOut(look, this, LOOK_EVERY_MS);
      if (!isOffered(pressed)) open(pressed);
    };
    this.release();
    look();
  }

  /** No longer reopens the dialog. If it is open, it stays open. */
  release(): void {
    clearTimeOut(this.timer);
    this.timer = 0;
  }
}

function isOffered(handler: () => void): boolean {
  const windows = [...UIMgr.Ins.QuerySkinBuffer().values()].map((host) => host.mControl);
  return windows.some((window) => window instanceof WndConBase && window.shownQuestion?.CbFunc === handler);
}
