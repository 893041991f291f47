/*
 * Chooses which tip window opens when an item slot is tapped. ShowItemTip takes the slot's
 * parameters and looks up the row of the item type; without a row nothing opens. Three routes are
 * then tried in order: the mode that the caller asked for, the item's page of the bag, and last
 * the kind of the item. The type describes an item in general, while `ID` points to one particular
 * piece, such as a rune or a eudemon, so several routes look up that piece before they open its
 * window.
 */
import { IsBoxTalent, IsCard, IsEudemon, IsGodGem, IsGodHeart, IsPreviewEquip, IsRandomGift, IsTalent } from '#game/data/itemKinds';
import { s_inscription_attr } from '#game/data/tables/s_inscription_attr';
import { s_item_type, type s_item_type_item } from '#game/data/tables/s_item_type';
import { s_kata_card } from '#game/data/tables/s_kata_card';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { ZXItemInfo } from '#game/model/ZXItemInfo';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { getWnd } from '#game/ui/getWnd';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { ZXRuneMgr } from '#game/ui/rune/runes/ZXRuneMgr';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import type { GameEvent } from '#platform/events/GameEvent';
import { IsSkinActive } from '../helpers';
import { type ItemParam, SlotAttr } from '../ItemParam';
import { ItemTip } from '../ItemTip';
import { openWaysTo } from '../openTips';
import type { ItemControl } from './ItemControl';
import { Page } from './pictures';

/** A slot was tapped: opens the tip of what it shows. */
export function ShowItemTip({ currentTarget }: GameEvent): void {
  const param = (currentTarget as ItemControl | undefined)?.item_param;
  const row = param && s_item_type.Ins.Query(param.itemType);
  if (!row) return;
  // A mode with an entry here ends the search, even if its opener finds nothing to show. Modes
  // without an entry go on to the page and then the kind.
  const openOwn = ofMode[param.tip];
  if (openOwn) openOwn(param);
  else if (!openByPage(param, row)) openByKind(param);
}

/** The tips that callers can ask for. Something that the player no longer has opens none. */
const ofMode: Readonly<Partial<Record<ItemTip, (param: ItemParam) => void>>> = {
  [ItemTip.getWay]: ({ itemType }) => openWaysTo(itemType),
  [ItemTip.rune]: ({ ID }) => openRune(ID),
  [ItemTip.talent]: ({ ID }) => {
    if (ZxTalentMgr.Ins.GetUTInfo(ID)) getWnd('WndTipTalent').Open(ID, false);
  },
  [ItemTip.eudemon]: ({ ID }) => {
    const eudemon = ZxEudemonMgr.Ins.GetEudemonByID(ID);
    if (eudemon) getWnd('WndTipEudemonInfo').Open(eudemon);
  },
};

/**
 * The result tells whether the rune was found. openByKind uses it to fall back to the plain item
 * window; the rune mode ignores it.
 */
function openRune(id: number): boolean {
  const rune = ZXRuneMgr.Ins.GetRuneInfo(id);
  if (rune) getWnd('WndTipRune').Open(rune, 0, 0, false);
  return !!rune;
}

/** Opens the tip that belongs to the item's page of the bag; false if there is none. */
function openByPage(param: ItemParam, { sk_package_type: page, sk_multi_choice_package_id: choices }: s_item_type_item): boolean {
  const { itemType: type, ID } = param;
  if (page === Page.equipment) getWnd('WndTipEquip').Open(param);
  else if (page === Page.gems) getWnd('WndTipGem').Open(param);
  else if (page === Page.hearts) getWnd('WndTipGodHeart').Open(param, ID);
  else if (page === Page.wickedEquip) {
    // A piece that can be found by its `ID` is shown itself; otherwise the tip describes the type
    // alone.
    if (ID && WickedEquipMgr.Ins.GetWEInfo(ID)) getWnd('WndTipWickedEquip').OpenShow(ID);
    else getWnd('WndTipWickedEquip').OpenTip(type);
  } else if (page === Page.chips) {
    if (IsCard(type)) getWnd('WndTips_HeroInfo').OpenCardType(type, param.lev, param.star_lev);
    else getWnd('WndTipItemInfo').OpenFor(type);
  } else if (page !== Page.boxes) return false;
  else if (ZX_GLOBAL.OPEN_TIPS_SHOW_PRE.includes(type) || IsBoxTalent(type)) getWnd('WndOpenTalentBox').OpenTip(type);
  else if (choices > 0) getWnd('WndTipBox').Open(choices);
  else return false;
  // Reached only after a window was opened. Other pages, and boxes with neither a talent preview
  // nor choices, have returned false, which sends them on to openByKind.
  return true;
}

/**
 * The tests run from special to general and the first match wins, so their order matters. An item
 * that is needed in a greater amount than is held leads to the ways to get it: with 10 needed and
 * 4 held, openWaysTo runs before any rune or item window is considered.
 */
function openByKind(param: ItemParam): void {
  const { itemType: type, ID } = param;
  // Reaches only the item info window, for eudemons and for the last fallback.
  const withButtons = !!param.GetAttr(SlotAttr.tipItemButtons);
  // For preview equipment both arguments come from the digits of the type: 5307 gives 7 + 1 = 8
  // from the last two digits and 3 from the hundreds digit.
  if (s_inscription_attr.Ins.Query(type)) getWnd('WndTipInscription').OpenTip(type);
  else if (IsPreviewEquip(type)) getWnd('WndTipCompEquip').Open((type % 100) + 1, Math.floor(type / 100) % 10);
  else if (IsGodGem(type)) getWnd('WndTipGem').Open(param);
  else if (IsSkinActive(type)) getWnd('WndTipSkin').OpenWindow(type);
  else if (IsGodHeart(type)) getWnd('WndTipGodHeart').Open(param, ID);
  else if (IsEudemon(type)) getWnd('WndTipItemInfo').OpenFor(type, withButtons, ID);
  else if (IsRandomGift(type)) getWnd('WndRandomGift').Open(new ZXItemInfo(0, type), true);
  else if (s_kata_card.Ins.Query(type)) getWnd('WndTipKata').OpenPreview(type);
  else if (param.GetAttr(SlotAttr.needed) > amountHeld(type)) openWaysTo(type);
  else if (!openRune(ID)) getWnd('WndTipItemInfo').OpenFor(type, withButtons, IsTalent(type) ? { qua: param.talentQua } : undefined);
}
