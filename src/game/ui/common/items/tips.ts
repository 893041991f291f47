import { IsBoxTalent, IsCard, IsEudemon, IsGodGem, IsGodHeart, IsPreviewEquip, IsRandomGift, IsTalent } from '#game/data/itemKinds';
import { s_inscription_attr } from '#game/data/tables/s_inscription_attr';
import { s_item_type, type s_item_type_item } from '#game/data/tables/s_item_type';
import { s_kata_card } from '#game/data/tables/s_kata_card';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXItemInfo } from '#game/model/ZXItemInfo';
import { ZxEudemonMgr } from '#game/ui/eudemon/ZxEudemonMgr';
import { WndTipCompEquip } from '#game/ui/forge/WndTipCompEquip';
import { WndTipEquip } from '#game/ui/forge/WndTipEquip';
import { WndTipEudemonInfo } from '#game/ui/forge/WndTipEudemonInfo';
import { WndTipGem } from '#game/ui/forge/WndTipGem';
import { WndTipGodHeart } from '#game/ui/forge/WndTipGodHeart';
import { WndTipKata } from '#game/ui/hero/WndTipKata';
import { ZxTalentMgr } from '#game/ui/hero/ZxTalentMgr';
import { WndRandomGift } from '#game/ui/hub/boxes/WndRandomGift';
import { WndTipBox } from '#game/ui/hub/tips/WndTipBox';
import { WndTipItemGetway } from '#game/ui/hub/tips/WndTipItemGetway';
import { WndTipItemInfo } from '#game/ui/hub/tips/WndTipItemInfo';
import { WndTipSkin } from '#game/ui/hub/tips/WndTipSkin';
import { WndTips_HeroInfo } from '#game/ui/hub/tips/WndTips_HeroInfo';
import { WickedEquipMgr } from '#game/ui/rune/WickedEquipMgr';
import { WndOpenTalentBox } from '#game/ui/rune/WndOpenTalentBox';
import { WndTipInscription } from '#game/ui/rune/WndTipInscription';
import { WndTipRune } from '#game/ui/rune/WndTipRune';
import { WndTipTalent } from '#game/ui/rune/WndTipTalent';
import { WndTipWickedEquip } from '#game/ui/rune/WndTipWickedEquip';
import { ZXRuneMgr } from '#game/ui/rune/ZXRuneMgr';
import type { GameEvent } from '#platform/events/GameEvent';
import { IsSkinActive } from '../helpers';
import { type ItemParam, ItemTip, SlotAttr } from '../ItemParam';
import type { ItemControl } from './ItemControl';
import { Page } from './pictures';

/** A slot was tapped: opens the tip of what it shows. */
export function ShowItemTip({ currentTarget }: GameEvent): void {
  const param = (currentTarget as ItemControl | undefined)?.item_param;
  const row = param && s_item_type.Ins.Query(param.itemType);
  if (!row) return;
  const openOwn = ofMode[param.tip];
  if (openOwn) openOwn(param);
  else if (!openByPage(param, row)) openByKind(param);
}

/** What the caller has asked for. A thing that the player does not have any more has no tip. */
const ofMode: Readonly<Partial<Record<ItemTip, (param: ItemParam) => void>>> = {
  [ItemTip.getWay]: ({ itemType }) => WndTipItemGetway.Ins.Open(itemType, 0),
  [ItemTip.rune]: ({ ID }) => openRune(ID),
  [ItemTip.talent]: ({ ID }) => {
    if (ZxTalentMgr.Ins.GetUTInfo(ID)) WndTipTalent.Ins.Open(ID, false);
  },
  [ItemTip.eudemon]: ({ ID }) => {
    const eudemon = ZxEudemonMgr.Ins.GetEudemonByID(ID);
    if (eudemon) WndTipEudemonInfo.Ins.Open(eudemon);
  },
};

function openRune(id: number): boolean {
  const rune = ZXRuneMgr.Ins.GetRuneInfo(id);
  if (rune) WndTipRune.Ins.Open(rune, 0, 0, false);
  return !!rune;
}

/** By the page of the bag; false when that says nothing. */
function openByPage(param: ItemParam, { sk_package_type: page, sk_multi_choice_package_id: choices }: s_item_type_item): boolean {
  const { itemType: type, ID } = param;
  if (page === Page.equipment) WndTipEquip.Ins.Open(param);
  else if (page === Page.gems) WndTipGem.Ins.Open(param);
  else if (page === Page.hearts) WndTipGodHeart.Ins.Open(param, ID);
  else if (page === Page.wickedEquip) {
    if (ID && WickedEquipMgr.Ins.GetWEInfo(ID)) WndTipWickedEquip.Ins.OpenShow(ID);
    else WndTipWickedEquip.Ins.OpenTip(type);
  } else if (page === Page.chips) {
    if (IsCard(type)) WndTips_HeroInfo.Ins.OpenCardType(type, param.lev, param.star_lev);
    else WndTipItemInfo.Ins.OpenFor(type);
  } else if (page !== Page.boxes) return false;
  else if (ZX_GLOBAL.OPEN_TIPS_SHOW_PRE.includes(type) || IsBoxTalent(type)) WndOpenTalentBox.Ins.OpenTip(type);
  else if (choices > 0) WndTipBox.Ins.Open(choices);
  else return false;
  return true;
}

function openByKind(param: ItemParam): void {
  const { itemType: type, ID } = param;
  const withButtons = !!param.GetAttr(SlotAttr.tipItemButtons);
  if (s_inscription_attr.Ins.Query(type)) WndTipInscription.Ins.OpenTip(type);
  else if (IsPreviewEquip(type)) WndTipCompEquip.Ins.Open((type % 100) + 1, Math.floor(type / 100) % 10);
  else if (IsGodGem(type)) WndTipGem.Ins.Open(param);
  else if (IsSkinActive(type)) WndTipSkin.Ins.OpenWindow(type);
  else if (IsGodHeart(type)) WndTipGodHeart.Ins.Open(param, ID);
  else if (IsEudemon(type)) WndTipItemInfo.Ins.OpenFor(type, withButtons, ID);
  else if (IsRandomGift(type)) WndRandomGift.Ins.Open(new ZXItemInfo(0, type), true);
  else if (s_kata_card.Ins.Query(type)) WndTipKata.Ins.OpenPreview(type);
  else if (param.GetAttr(SlotAttr.needed) > ZXComAttrMgr.Ins.QueryAmount(type)) WndTipItemGetway.Ins.Open(type, 0);
  else if (!openRune(ID)) WndTipItemInfo.Ins.OpenFor(type, withButtons, IsTalent(type) ? { qua: param.talentQua } : undefined);
}
