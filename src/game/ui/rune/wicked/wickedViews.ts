/** What several windows of wicked equipment show in the same way. */

import { strFormat } from '#core/base/strings';
import { each, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { GetEffectStr } from '#game/data/tables/s_effect';
import { s_skill } from '#game/data/tables/s_skill';
import type { s_wicked_equip_item } from '#game/data/tables/s_wicked_equip';
import type { s_wicked_equip_suit_item } from '#game/data/tables/s_wicked_equip_suit';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import type { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Item } from '#wire/Item';
import type { WickedEquipInfo } from './WickedEquipInfo';

/** "Lv. {0}" */
export const LEVEL_LINE = 320000652;
const SUIT_TIER = 320000651;
const ENOUGH_COINS = 0x23d806;
const TOO_FEW_COINS = 0xff2d2d;

/** The first badge is for level 200. There is another one every 50 levels. */
export const levelBadge = (level: number): string => `ywtybg044_${Math.floor((level - 150) / 50)}_png`;
export const professionBadge = (profession: number): string => `ywtybg016_${profession}_png`;
export const wordIcon = (kind: number): string => `ywbg948_${kind}_png`;

/** A piece in a slot that does not open its tip, with its name. */
export function showPiece(slot: Component, name: Label | undefined, piece: WickedEquipInfo): void {
  item.SetParamName(name, tmpItemParam.get().SetWEInfo(piece));
  item.SetParam(slot, tmpItemParam.get().SetWEInfo(piece).SetTipNone());
}

/** An item type in a slot that does not open its tip, with its name. */
export function showType(slot: Component, name: Label | undefined, itemType: number): void {
  item.SetTypeName(name, itemType);
  item.SetParam(slot, tmpItemParam.get().SetItemType(itemType).SetTipNone());
}

/** The quality of a time-limited piece is hidden until the player has claimed it. */
export function showUnclaimed(slot: Component, itemType: number): void {
  item.SetParam(slot, tmpItemParam.get().SetItemType(itemType).SetQua(1).SetTipNone());
}

/** Shows "30/100": how many coins the player has, and how many the claim costs. */
export function showClaimCost(label: Label, { sk_unbinding_cost: cost }: s_wicked_equip_item): void {
  const held = amountHeld(Item.voidCoins);
  label.text = `${held}/${cost}`;
  label.textColor = held >= cost ? ENOUGH_COINS : TOO_FEW_COINS;
}

export const suitParts = { suit_name: Label, g_suit_attr: each(Group, 0, 2), suit_num: each(Label, 0, 2), suit_attr: each(Label, 0, 2) };

/** Shows the name of a suit, and what each of its tiers adds. */
export function showSuit(ui: Ui<typeof suitParts>, tiers: readonly s_wicked_equip_suit_item[]): void {
  ui.suit_name.text = tiers[0]?.sk_suit_name ?? '';
  for (const [n, line] of ui.g_suit_attr.entries()) {
    const tier = tiers[n];
    visible(line, !!tier);
    if (!tier) continue;
    const bonus = [GetEffectStr(tier.sk_attr_type, tier.sk_attr_val), skillText(tier.sk_skill)].filter(Boolean).join('\n');
    ui.suit_num[n].text = strFormat(SUIT_TIER, tier.sk_num, bonus);
    ui.suit_attr[n].text = bonus;
  }
}

/** The description of a skill; empty if the skill doesn't exist. */
export const skillText = (idSkill: number): string => s_skill.Ins.QueryItem(idSkill)?.sk_real_desc ?? '';
