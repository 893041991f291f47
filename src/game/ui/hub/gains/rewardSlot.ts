import type { ItemBase } from '#game/data/ItemBase';
import { IsCard, IsEquip, IsEudemon, IsRune, IsTalent, IsWickedEquip } from '#game/data/itemKinds';
import { s_special_talent } from '#game/data/tables/s_special_talent';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { ZXRuneMgr } from '#game/ui/rune/runes/ZXRuneMgr';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import { Component } from '#platform/ui/Component';
import { labelOf } from '../../common/fill';
import { type ItemParam, tmpItemParam } from '../../common/ItemParam';
import { ItemTip } from '../../common/ItemTip';
import { item } from '../../common/item';
import { talentLook } from '../tips/itemFacts';

/**
 * How the slot of each kind of item gets the data of the player's own copy. If he does not have it any more, the slot only shows the type.
 */
const records: readonly [is: (type: number) => boolean, add: (param: ItemParam, entry: ItemBase) => void][] = [
  [IsEquip, (param, { ID, itemType }) => param.SetIInfo(ZXComAttrMgr.Ins.QueryItem(ID, itemType) ?? param.IInfo)],
  [
    IsRune,
    (param, { ID }) => {
      const rune = ZXRuneMgr.Ins.GetRuneInfo(ID);
      if (rune) param.SetRuneInfo(rune).SetTip(ItemTip.rune);
    },
  ],
  [
    IsWickedEquip,
    (param, { ID }) => {
      const equip = WickedEquipMgr.Ins.GetWEInfo(ID);
      if (equip) param.SetWEInfo(equip);
    },
  ],
  [
    IsEudemon,
    (param, { ID }) => {
      const eudemon = ZxEudemonMgr.Ins.GetEudemonByID(ID);
      if (eudemon) param.SetEudInfo(eudemon).SetTip(ItemTip.eudemon);
    },
  ],
  [IsTalent, addTalent],
  [
    IsCard,
    (param, { ID }) => {
      const card = ZxCardMgr.Ins.GetCInfo(ID);
      if (card) param.SetCardInfo(card);
    },
  ],
];

function addTalent(param: ItemParam, { ID, itemType }: ItemBase): void {
  const talent = ZxTalentMgr.Ins.GetUTInfo(ID);
  if (!talent) return;
  const quality = s_special_talent.Ins.QueryByItemType(itemType)?.sk_init_quality ?? talent.ShowQua;
  const { skill } = talentLook(itemType, quality);
  param
    .SetTalentQua(quality)
    .SetName(skill?.sk_name ?? '')
    .SetTip(ItemTip.talent);
}

/** The slot data for a reward that the player has just got. */
export function rewardParam(entry: ItemBase): ItemParam {
  const param = tmpItemParam.get().SetItemBase(entry);
  if (entry.ID) records.find(([is]) => is(entry.itemType))?.[1](param, entry);
  return param;
}

/** Fills a slot of the popup: the item, and its name below. */
export function fillReward(place: Component, param: ItemParam): void {
  const { item: slot } = place.parts;
  if (slot instanceof Component) item.SetParam(slot, param);
  item.SetParamName(labelOf(place, 'item_name'), param);
}
