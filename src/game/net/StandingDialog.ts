import { UIMgr } from '#core/window/UIMgr';
import { WndConBase } from '#core/window/WndConBase';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';

const LOOK_EVERY_MS = 500;

/**
 * Keeps a dialog before the player until he has pressed its button. A battle that ends closes all windows, and any other question
 * takes the place of the one shown; without a link he would be left with nothing that leads on.
 */
export class StandingDialog {
  private timer = 0;

  /** `open` shows the dialog with the given handler on its button. It takes the place of the one kept so far. */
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

  /** The dialog is not opened again; one that shows stays open. */
  release(): void {
    clearTimeOut(this.timer);
    this.timer = 0;
  }
}

function isOffered(handler: () => void): boolean {
  const windows = [...UIMgr.Ins.QuerySkinBuffer().values()].map((host) => host.mControl);
  return windows.some((window) => window instanceof WndConBase && window.shownQuestion?.CbFunc === handler);
}
