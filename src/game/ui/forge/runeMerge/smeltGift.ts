import { strFormat } from '#core/base/strings';
import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import type { Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_rune_merge_gift } from '#game/data/tables/s_rune_merge_gift';
import { VipLev } from '#game/flag/check';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { item } from '#game/ui/common/item';
import { smeltGiftVipLevel } from '#game/ui/rune/runes/runeRules';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { Item } from '#wire/Item';

const GIFT_FOR_POINTS = 320000217;
const NEEDS_VIP = 320000219;

export const smeltParts = {
  smelt_item: Component,
  smelt_num: Label,
  smelt_desc: Label,
  smelt_notice_desc: Label,
  smelt_bar: ZXProgressBar,
};

/** The gift that the player is collecting smelt points for, and how many he has. */
export function smeltGift(): { id: number; prize?: ItemBase; points: number; needed: number } | undefined {
  const gift = s_rune_merge_gift.Ins.QueryDoing();
  const points = amountHeld(Item.smeltPoints);
  return gift && { id: gift.sk_id, prize: s_gift.Ins.QueryFirstItem(gift.sk_package_id), points, needed: gift.sk_need_smelt };
}

export const hasSmeltVipLevel = (): boolean => VipLev(smeltGiftVipLevel()).bOpen;

export function showSmeltGift(ui: Ui<typeof smeltParts>): void {
  const gift = smeltGift();
  if (!gift?.prize) return;
  const { prize, points, needed } = gift;
  item.SetType(ui.smelt_item, prize.itemType, prize.itemNum);
  ui.smelt_num.text = `${points}/${needed}`;
  ui.smelt_bar.value = (100 * points) / needed;
  ui.smelt_desc.text = strFormat(GIFT_FOR_POINTS, needed, item.GetName(prize.itemType));
  ui.smelt_notice_desc.text = strFormat(NEEDS_VIP, smeltGiftVipLevel());
  visible(ui.smelt_notice_desc, !hasSmeltVipLevel());
}
