/** What gifts and activities bring. */

import { strGet } from '#core/base/strings';
import { ItemBase } from '#game/data/ItemBase';
import { s_activity_config } from '#game/data/tables/s_activity_config';
import { s_en_activity_config } from '#game/data/tables/s_en_activity_config';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';

const CLAIMED = 30000066;
const CLAIM = 30000065;
const RECHARGE = 30000185;
const GO = 10400005;
const NOT_YET = 30000000;

/** How the button of a goal looks in one of its states. */
export interface ActBtn {
  /** The state of the goal: 1 running, 2 claimable, 3 claimed. */
  readonly state: number;
  readonly btnStr: string;
  readonly btnEnable: boolean;
  readonly skin: string;
  /** The picture that is shown in place of the button. */
  readonly SignImg: string;
}

const actBtn = (state: number, text: number, btnEnable: boolean, SignImg = '', skin = 'Button_uf_redwSkin'): ActBtn => ({
  state,
  btnStr: strGet(text),
  btnEnable,
  skin,
  SignImg,
});

/** Ways that lead to a shop. */
const isShop = (way: number) => way === Func.recharge || (way >= 40000 && way <= 49999);

export function GetActBtn(activity: number, line: number): ActBtn {
  const progress = ActInfoMgr.Ins.QueryActItemPrg(activity, line);
  if (progress?.hasGet) return actBtn(3, CLAIMED, false, 'ufwd068_1_png');
  if (progress?.canGet) return actBtn(2, CLAIM, true);
  const way = (s_activity_config.Ins.Query(activity) ?? s_en_activity_config.Ins.Query(activity))?.sk_getway;
  if (way) return actBtn(1, isShop(way) ? RECHARGE : GO, true, '', 'Button_uf_redw_blueSkin');
  return actBtn(1, NOT_YET, false, 'ufwd068_2_png');
}

/** For gifts of which the player gets one: the smallest and the largest amount of each item. */
export function GetGiftsItemNum(gifts: readonly ItemBase[], skippedGroup = 0): { itemType: number; min: number; max: number }[] {
  const ranges = new Map<number, { itemType: number; min: number; max: number }>();
  for (const { groupIndex, itemType, itemNum } of gifts) {
    if (groupIndex === skippedGroup) continue;
    const { min, max } = ranges.get(itemType) ?? { min: itemNum, max: itemNum };
    ranges.set(itemType, { itemType, min: Math.min(min, itemNum), max: Math.max(max, itemNum) });
  }
  return [...ranges.values()].sort((a, b) => a.itemType - b.itemType);
}

/** Adds a gift to sums by item type. */
export function CalcuItemBaseTotal(totals: Record<number, number>, items: readonly ItemBase[]): void {
  for (const { itemType, itemNum } of items) totals[itemType] = (totals[itemType] ?? 0) + itemNum;
}

/** Adds diamonds to those of a gift. They stand first in the list, as one item. */
export function CalcuEmoney(items: readonly ItemBase[], diamonds: number): ItemBase[] {
  const sum = items.reduce((total, { itemType, itemNum }) => (itemType === Item.diamonds ? total + itemNum : total), diamonds);
  const others = items.filter(({ itemType }) => itemType !== Item.diamonds);
  return sum > 0 ? [new ItemBase(Item.diamonds, sum), ...others] : others;
}
