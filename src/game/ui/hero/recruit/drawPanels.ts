/** The three panels of the recruitment hall, one for each kind of draw. */

import { strFormat, strGet, strHtmlFormateParse } from '#core/base/strings';
import { each, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_lottery, type s_lottery_item } from '#game/data/tables/s_lottery';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { countdownText } from '#game/model/timeTexts';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { MainCommon } from '#game/ui/common/MainCommon';
import { showPrice } from '#game/ui/shop/goods/prices';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { secondsToFreeDraw } from './DrawKindCard';
import { DrawKind, type DrawPrice, hasHalfPrice, priceOfDraw } from './drawPrice';

const FREE = 20000020;
const FREE_IN = 320000031;
const FREE_NOW = 320000032;
const HALF_PRICE_FROM_VIP = 22000306;
const HALF_PRICE_TODAY = 22000307;

/** The growth VIP privilege that adds free common draws. */
const MORE_FREE_DRAWS = 502;
/** A new player is sure to get an SSR within this many diamond draws. */
const GUARANTEE = 10;

export const panelParts = {
  g_lottery1: Group,
  g_lottery2: Group,
  g_lottery8: Group,
  btnItem1: Button,
  btnItem10: Button,
  btnRmb1: Button,
  btnRmb10: Button,
  btnItem3: Button,
  btnItem3_10: Button,
  item1_txt: Label,
  rmb1_txt: Label,
  switch_lottery2: CheckBox,
  g_priceHalf: Group,
  price_half: Button,
  txt_price_half: Label,
  g_definite: Group,
  definite: Label,
  /** How many the player has of the item that a draw costs, and of the item that can replace it. */
  held: each(Label, 0, 1),
  heldIcon: each(Image, 0, 1),
};

type PanelUi = Ui<typeof panelParts>;

/** For each kind, the button that draws one hero and the one that draws ten. */
export const drawButtons = (ui: PanelUi): [kind: number, one: Button, ten: Button][] => [
  [DrawKind.common, ui.btnItem1, ui.btnItem10],
  [DrawKind.diamond, ui.btnRmb1, ui.btnRmb10],
  [DrawKind.friendship, ui.btnItem3, ui.btnItem3_10],
];

/** `mayReplace`: whether the player lets diamond draws use replacement items. */
export function showDrawPanel(ui: PanelUi, current: number, mayReplace: boolean): void {
  // At most one panel is visible. A kind that is none of the three hides them all, finds no
  // buttons and returns below.
  ui.g_lottery1.visible = current === DrawKind.common;
  ui.g_lottery2.visible = current === DrawKind.diamond;
  ui.g_lottery8.visible = current === DrawKind.friendship;
  const row = s_lottery.Ins.Query(current);
  const [, one, ten] = drawButtons(ui).find(([kind]) => kind === current) ?? [];
  if (!row || !one || !ten) return;
  // The player's switch counts for diamond draws only; the other kinds may use their replacement
  // item at any time.
  const replaces = mayReplace || current !== DrawKind.diamond;
  // Only the single draw can turn out free, because `priceOfDraw` skips that test for ten.
  showDrawPrice(one, priceOfDraw(row, false, replaces));
  showDrawPrice(ten, priceOfDraw(row, true, replaces));
  // Place 0 is the item that a draw costs, place 1 its replacement. An item type of 0 clears the
  // label and the icon, which would otherwise keep what another kind had put there.
  for (const [n, itemType] of [row.sk_cost_itemtype, row.sk_replace_cost_itemtype].entries()) {
    ui.held[n].text = itemType ? MainCommon.NumValFormate(amountHeld(itemType)) : '';
    ui.heldIcon[n].source = itemType ? IconInfoMgr.Ins.QueryItem(itemType) : undefined;
  }
  if (current === DrawKind.common) showCommonDraws(ui, row);
  else if (current === DrawKind.diamond) showDiamondDraws(ui, mayReplace);
}

/**
 * A free draw has amount 0 and item type 0, so the word for free stands in for the number.
 */
function showDrawPrice(button: Button, { way, itemType, amount }: DrawPrice): void {
  showPrice(button, way === 'free' ? strGet(FREE) : amount, itemType);
}

/**
 * Shows the time left while there is any, and `whenDue` from 0 seconds on. The text is written
 * once per call, so the countdown moves on only when the panel is drawn again.
 */
function showFreeTime(label: Label, kind: number, whenDue: string): void {
  const seconds = secondsToFreeDraw(kind);
  if (seconds > 0) label.textFlow = strHtmlFormateParse(FREE_IN, countdownText(seconds));
  else label.text = whenDue;
}

function showCommonDraws(ui: PanelUi, row: s_lottery_item): void {
  // With 1 free draw in the table, 2 more from the privilege and 2 still left, the label ends in
  // (2/3).
  const total = row.sk_free_num + s_vip2.Ins.QueryGrowthVipVal(MORE_FREE_DRAWS);
  showFreeTime(ui.item1_txt, row.sk_id, `${strGet(FREE)}(${ZXLotteryMgr.Ins.GetFreeNum(row.sk_id)}/${total})`);
}

function showDiamondDraws(ui: PanelUi, mayReplace: boolean): void {
  // After 7 diamond draws 3 are left. From the tenth on the result is 0 or less and the group is
  // hidden, although its text is still written.
  const left = GUARANTEE - ZXLotteryMgr.Ins.GetTotalNum(DrawKind.diamond);
  // Set from the argument that also decided the prices, so the box and the buttons agree.
  ui.switch_lottery2.selected = mayReplace;
  showFreeTime(ui.rmb1_txt, DrawKind.diamond, strGet(FREE_NOW));
  visible(ui.g_definite, left > 0);
  ui.definite.text = String(left);
  PartUI_Lottery2Half(ui);
}

function PartUI_Lottery2Half(ui: PanelUi): void {
  const vip = ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0);
  const isEntitled = vip >= ZX_GLOBAL.LOTTERY_HALF_PRICE_VIP;
  // There are three cases. If the limit were 5, a player at level 0 would see nothing, and one at
  // levels 1 to 4 would see which level brings the half price. From level 5 on the group shows
  // only while `hasHalfPrice` is true, so it goes once the draws at half price are used up.
  visible(ui.g_priceHalf, isEntitled ? hasHalfPrice() : vip > 0);
  ui.txt_price_half.text = isEntitled ? strGet(HALF_PRICE_TODAY) : strFormat(HALF_PRICE_FROM_VIP, ZX_GLOBAL.LOTTERY_HALF_PRICE_VIP);
}
