import { Observer } from '#core/host/Observer';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { Evt } from '#wire/Evt';

/**
 * The wait for a hero who has to leave his formations before he can be chosen. Its owner asks only while there is room for him, and cancels it
 * when the window hides.
 *
 * ```ts
 * this.leave.ask(card.idCard, () => this.choose(card));
 * ```
 */
export class FormationLeave {
  private waiting?: { readonly idCard: number; readonly onFree: () => void };

  /** Asks the player. `onFree` runs once the server has reported the last formation without the hero; at once for a spare one. */
  ask(idCard: number, onFree: () => void): void {
    if (!ZxFormMgr.Ins.GetCardForm(idCard).length) {
      onFree();
      return;
    }
    ZxFormMgr.Ins.OffCardAllForm(idCard, () => {
      this.waiting = { idCard, onFree };
      Observer.addEventListener(Evt.formationRead, this.onFormation, this);
    });
  }

  cancel(): void {
    this.waiting = undefined;
    Observer.removeEventListener(Evt.formationRead, this.onFormation, this);
  }

  private onFormation(): void {
    const { waiting } = this;
    if (!waiting || ZxFormMgr.Ins.GetCardForm(waiting.idCard).length) return;
    this.cancel();
    waiting.onFree();
  }
}
