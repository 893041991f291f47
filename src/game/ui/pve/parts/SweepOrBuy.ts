import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import type { Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_config } from '#game/data/tables/s_config';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { show } from '#game/ui/common/fill';
import { MainCommon } from '#game/ui/common/MainCommon';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';
import { buyTry } from './buyTry';

const BUYS_LEFT = 22000360;
const TRIES_LEFT = 500000719;
const SWEEP = 320000310;
const NO_BUYS_LEFT = 320000318;

/** The button needs a part `iconDisplay`, which shows the currency of its price. */
export const sweepParts = { btnSweep: Button, sweep_num: Label, flagSweep: UIComponent };

/** The sweep button of a game mode. When the tries of the day are used up it sells more, and a bought try is used at once. */
export class SweepOrBuy {
  private readonly guard = new RequestGuard(Evt.sweepAnswered, Evt.diamondBuyAnswered);

  /** `limitSetting`: the name of the setting that says how many tries can be bought in a day. */
  constructor(
    private readonly mapType: number,
    private readonly buyType: number,
    private readonly limitSetting: string,
  ) {}

  Show(ui: Ui<typeof sweepParts>): void {
    const tries = this.tries();
    if (!tries) return;
    const { left, daily, bought, limit, price } = tries;
    const isSelling = limit > 0 && (bought > 0 || !left);
    ui.sweep_num.text = isSelling ? strFormat(BUYS_LEFT, Math.max(limit - bought, 0), limit) : strFormat(TRIES_LEFT, left, daily);
    ui.btnSweep.label = isSelling ? `${price} ${strGet(SWEEP)}` : strGet(SWEEP);
    show(ui.btnSweep, 'iconDisplay', isSelling);
    visible(ui.flagSweep, left > 0);
  }

  Press(mapId: number): void {
    const tries = this.tries();
    if (!tries) return;
    if (tries.left > 0) this.guard.send(MsgVD.CreateSweepMap(mapId, 1));
    else if (tries.bought >= tries.limit) errorTip_strGet(NO_BUYS_LEFT);
    else if (MainCommon.CheckItemNum(Item.diamonds, tries.price, true))
      buyTry(this.guard, this.buyType, () => this.tries()?.left && this.Press(ZXActivityMapMgr.Ins.GetPassMapbyAType(this.mapType)));
  }

  private tries() {
    const info = ZXActivityMapMgr.Ins.GetInfo(this.mapType);
    const kind = s_activity_map.Ins.Query(this.mapType);
    if (!info || !kind) return undefined;
    const price = s_sacrifice_price.Ins.QueryPrice(this.buyType, info.BuyAmount);
    return {
      left: info.RemainAmount,
      daily: kind.sk_amount,
      bought: info.BuyAmount,
      limit: s_config.Ins.QueryVal(this.limitSetting),
      price,
    };
  }
}
