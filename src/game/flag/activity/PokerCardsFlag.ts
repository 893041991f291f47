import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { AttrObser } from '#game/msg/AttrObser';
import { hasFlopBegun } from '#game/ui/activity/superFlop/flopDays';
import { flipCost } from '#game/ui/activity/superFlop/prizes';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { amountHeld } from '../../model/ZXComAttrMgr';

/** The dot of the super flop: the activity is open, and the player can pay for a card. */
export class PokerCardsFlag extends ZXFlagBase {
  static get Ins(): PokerCardsFlag {
    return singleton(this);
  }

  private canFlip = false;

  override Init(): boolean {
    AttrObser.addEventListener(Item.flopCoin, this.OnNotifyToUpdate, this);
    Observer.addEventListener(Evt.newDay, this.OnNotifyToUpdate, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    this.canFlip = hasFlopBegun() && amountHeld(Item.flopCoin) >= Math.max(1, flipCost());
  }

  override GetBaseFlag(): boolean {
    return this.canFlip;
  }

  ReloginClearData(): void {
    this.canFlip = false;
  }
}
