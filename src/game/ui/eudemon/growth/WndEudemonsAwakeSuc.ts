/*
 * Sets up the shared result window for an awakening: the lines come from `bonusLines`, which puts
 * the awakening bonus on top of the percent from before, and the window is tied to the awakening's
 * answer.
 */
import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { bonusLines } from './attributeLines';
import { GrownWindow } from './GrownWindow';

/** A eudemon after its awakening. */
export class WndEudemonsAwakeSuc extends GrownWindow {
  static get Ins(): WndEudemonsAwakeSuc {
    return singleton(this);
  }

  protected readonly windowId = WND.WndEudemonsAwakeSuc;
  protected readonly closedBy = Evt.eudemonAwakeningAnswered;
  protected readonly linesOf = bonusLines;
}

registerWindow('WndEudemonsAwakeSuc', WndEudemonsAwakeSuc, {}, DIALOG);
