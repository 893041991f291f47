import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { AttrObser } from '#game/msg/AttrObser';
import { hasFlopBegun } from '#game/ui/activity/superFlop/flopDays';
import { FLOP_TOKEN } from '#game/ui/activity/superFlop/flopRounds';
import { flipCost } from '#game/ui/activity/superFlop/prizes';
import { Evt } from '#wire/Evt';
import { amountHeld } from '../../model/ZXComAttrMgr';

/** The dot of the super flop: the activity is open, and the player can pay for a card. */
export class PokerCardsFlag extends ZXFlagBase {
  static get Ins(): PokerCardsFlag {
    return singleton(this);
  }

  private canFlip = false;

  override Init(): boolean {
    AttrObser.addEventListener(FLOP_TOKEN, this.OnNotifyToUpdate, this);
    Observer.addEventListener(Evt.newDay, this.OnNotifyToUpdate, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    this.canFlip = hasFlopBegun() && amountHeld(FLOP_TOKEN) >= Math.max(1, flipCost());
  }

  override GetBaseFlag(): boolean {
    return this.canFlip;
  }

  ReloginClearData(): void {
    this.canFlip = false;
  }
}
