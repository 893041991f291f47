import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { bonusLines } from './attributeLines';
import { GrownWindow } from './GrownWindow';

/** A eudemon after it has swallowed others. */
export class WndEudemonsSwallowSuc extends GrownWindow {
  static get Ins(): WndEudemonsSwallowSuc {
    return singleton(this);
  }

  protected readonly windowId = WND.WndEudemonsSwallowSuc;
  protected readonly closedBy = Evt.eudemonFuseAnswered;
  protected readonly linesOf = bonusLines;

  /** Leads back to the next swallow, unless the window is closed together with all others. */
  override SimpleClose(): void {
    const eudemon = this.mNewInfo;
    super.SimpleClose();
    getWnd('WndEudemonsDevour').Open(eudemon);
  }
}

registerWindow('WndEudemonsSwallowSuc', WndEudemonsSwallowSuc, {}, DIALOG);
