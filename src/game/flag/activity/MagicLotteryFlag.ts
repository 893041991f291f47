import { singleton } from '#core/host/singleton';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { AttrObser } from '#game/msg/AttrObser';
import { ZXFlagBase } from '../ZXFlagBase';
import { holds } from './actDots';

/** The dots on the two buttons of the magic call: the player has the items for the draw. */
export class MagicLotteryFlag extends ZXFlagBase {
  static get Ins(): MagicLotteryFlag {
    return singleton(this);
  }

  roll1flag = false;
  roll10flag = false;

  override Init(): boolean {
    AttrObser.addEventListener(ZX_GLOBAL.MAGIC_ACT_CFG.lottery_cost_item, this.OnNotifyToUpdate, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    const { lottery_cost_item: token } = ZX_GLOBAL.MAGIC_ACT_CFG;
    this.roll1flag = holds(token, 1);
    this.roll10flag = holds(token, 10);
  }

  ReloginClearData(): void {
    this.roll1flag = this.roll10flag = false;
  }
}
