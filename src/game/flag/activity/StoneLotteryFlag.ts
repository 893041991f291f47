import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { AttrObser } from '#game/msg/AttrObser';
import { myStone } from '#game/ui/activity/stoneLottery/stones';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { holds } from './actDots';

/** The dots of the stone wheel: the stone has all its stars, or else a spin can be paid. */
export class StoneLotteryFlag extends ZXFlagBase {
  static get Ins(): StoneLotteryFlag {
    return singleton(this);
  }

  rollflag = false;
  getflag = false;

  override Init(): boolean {
    AttrObser.addEventListener(Item.wheelToken, this.OnNotifyToUpdate, this);
    Observer.addEventListenerGroup([Evt.stoneSpinArrived, Evt.stoneRewardAnswered, Evt.userRecordArrived], this.OnNotifyToUpdate, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    const { kind, stars } = myStone();
    this.getflag = !!kind && stars >= ZX_GLOBAL.STONE_LOTTERY_MAX_STAR;
    this.rollflag = !this.getflag && holds(Item.wheelToken, ZX_GLOBAL.GetLotteryStoneStarToItemNum(stars));
  }

  ReloginClearData(): void {
    this.rollflag = this.getflag = false;
  }
}
