import { strFormat } from '#core/base/strings';
import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import type { Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { loopWhile } from '#game/ui/common/loopWhile';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { Tween } from '#platform/tween/Tween';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { UIComponent } from '#platform/ui/UIComponent';
import { Item } from '#wire/Item';

const BOXES = 510000531;
const FLIGHT_MS = 700;

export const luckParts = {
  g_luck: Group,
  g_luck_num: Group,
  luck_num: Label,
  g_luck_item: Group,
  luck_item: Image,
  luck_point: Label,
  luck_bar: ZXProgressBar,
  luck_eft: Group,
  img_rmbbg: Image,
  eff_equip0: Group,
};

type LuckUi = Ui<typeof luckParts>;

/** The luck points in the recruitment hall. When some are added, a ball flies into the bar. */
export class LuckBar {
  /** The points that were last shown. Undefined before the first time. */
  private mLastLuck?: number;

  show(ui: LuckUi): void {
    const points = amountHeld(Item.luckPoints);
    const boxes = Math.floor(ZXLotteryMgr.Ins.GetCanBuyNum());
    visible(ui.g_luck_num, boxes > 0);
    ui.luck_num.text = strFormat(BOXES, boxes);
    loopWhile(boxes > 0, ui.g_luck_item, 'ui_lingqu');
    ui.luck_item.source = ZX_GLOBAL.LOTTERY_RECRUIT_CARDHEAD;
    if (points > (this.mLastLuck ?? points)) flyBall(ui);
    else showPoints(ui);
    this.mLastLuck = points;
  }

  stop(ui: LuckUi): void {
    Tween.removeTweens(ui.eff_equip0);
    for (const holder of [ui.eff_equip0, ui.luck_eft]) UIEffect.DelSeqAni(holder);
    this.mLastLuck = undefined;
  }
}

function showPoints(ui: LuckUi): void {
  const points = amountHeld(Item.luckPoints);
  const price = ZXLotteryMgr.Ins.GetCurMaxVal();
  ui.luck_point.text = `${points}/${price}`;
  ui.luck_bar.value = price ? Math.floor((100 * points) / price) : 0;
}

function flyBall(ui: LuckUi): void {
  const ball = ui.eff_equip0;
  const centreOf = (control: UIComponent) => {
    const { x, y } = control.localToGlobal(control.width / 2, control.height / 2);
    return ball.parent?.globalToLocal(x, y) ?? { x, y };
  };
  const [from, to] = [centreOf(ui.img_rmbbg), centreOf(ui.luck_bar)];
  const sine = Math.abs(to.y - from.y) / (Math.hypot(to.x - from.x, to.y - from.y) || 1);
  Tween.removeTweens(ball);
  Object.assign(ball, { x: from.x, y: from.y, rotation: -Math.floor((Math.asin(sine) * 180) / Math.PI) });
  UIEffect.AddEffectFront(ball, tmpEft.get().SetEft('ui_qiu'));
  Tween.get(ball)
    .to({ x: to.x, y: to.y }, FLIGHT_MS)
    .call(() => {
      UIEffect.DelSeqAni(ball);
      playOnce(ui.luck_eft, 'ui_jindutiao', { onEnd: () => showPoints(ui) });
    });
}
