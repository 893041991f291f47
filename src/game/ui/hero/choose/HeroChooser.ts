import type { NoParts, Parts } from '#core/ui/parts';
import type { CardInfo } from '#game/model/CardInfo';
import { ChoiceWindow } from './ChoiceWindow';
import { FormationLeave } from './FormationLeave';
import { isSpare } from './heroCosts';

/** A choice of heroes to give away. One who stands in a formation is chosen when he has left it. */
export abstract class HeroChooser<P extends Parts = NoParts> extends ChoiceWindow<CardInfo, P> {
  private readonly leave = new FormationLeave();

  override OnHideWindow(): void {
    this.leave.cancel();
    super.OnHideWindow();
  }

  protected override choose(card: CardInfo): void {
    if (!this.mustLeave(card)) {
      super.choose(card);
      return;
    }
    // Meanwhile he may have chosen others up to the limit, so this goes through the checks of a tap again.
    this.leave.ask(card.idCard, () => {
      this.redraw(card);
      if (this.curSkin && !this.IsSel(card)) this.OnSel(card);
    });
  }

  protected mustLeave(card: CardInfo): boolean {
    return !isSpare(card);
  }
}
