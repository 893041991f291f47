/*
 * Shows the outcome of a fusion in the shared result window, adding the grade picture of the new
 * state on each update.
 */
import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { Evt } from '#wire/Evt';
import { gradePicture } from '../store/display';
import type { EudemonInfo } from '../store/EudemonInfo';
import { type AttributeLine, fusionLines } from './attributeLines';
import { GrownWindow } from './GrownWindow';

const parts = { weight: Image };

/** A eudemon after a fusion. */
export class WndEudemonsFuseSuc extends GrownWindow<typeof parts> {
  static get Ins(): WndEudemonsFuseSuc {
    return singleton(this);
  }

  protected readonly windowId = WND.WndEudemonsFuseSuc;
  protected readonly closedBy = Evt.eudemonFuseAnswered;

  override OnUpdateUI(): void {
    super.OnUpdateUI();
    if (this.mNewInfo) this.ui.weight.source = gradePicture(this.mNewInfo.TotalInt);
  }

  /**
   * The arguments change places: the old state must come first, so that 40 percent before and 55
   * after give a first bar of 40, a second of 55 and an arrow.
   */
  protected linesOf(now: EudemonInfo, before: EudemonInfo): AttributeLine[] {
    return fusionLines(before, now);
  }
}

registerWindow('WndEudemonsFuseSuc', WndEudemonsFuseSuc, parts, DIALOG);
