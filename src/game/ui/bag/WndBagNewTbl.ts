/*
 * Draws one entry of the bag's list, which may be an item, a rune or a piece of wicked equipment,
 * and opens it at a tap. Runes and wicked equipment need only the slot. Items may also get a mark
 * that they can be used, and a progress bar if they are pieces of something. A row can be given
 * another entry later, so both paths set the mark and the bar, and nothing of the entry before
 * stays visible.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { IsCzGift, IsRandomGift, IsSignInGift, IsTalent } from '#game/data/itemKinds';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { s_item_compose } from '#game/data/tables/s_item_compose';
import { s_item_type } from '#game/data/tables/s_item_type';
import { ItemAttr, type ZXItemInfo } from '#game/model/ZXItemInfo';
import { ZxUserReuseMgr } from '#game/model/ZxUserReuseMgr';
import { Component } from '#platform/ui/Component';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { hide, setText } from '../common/fill';
import { type ItemParam, tmpItemParam } from '../common/ItemParam';
import { item } from '../common/item';
import { openEntry } from './openEntry';
import { type BagEntry, isItem, isRune, Kind } from './pages';

const parts = { item1: Component, UseFlag1: UIComponent, g_chip: Group, ProBar0: ProgressBar, chipNum: Label };

/** One thing of the bag. */
export class WndBagNewTbl extends BaseItemRenderer<typeof parts, BagEntry> {
  override OnCreateTbl(): void {
    // The entry is read at the tap and not when the row is made, so the row opens what it shows at
    // that moment.
    this.tap(this.ui.item1, () => openEntry(this.data));
  }

  OnDataChg(): void {
    const { ui, data } = this;
    if (isItem(data)) {
      this.showItem(data);
      return;
    }
    const param = tmpItemParam.get().SetTipNone();
    item.SetParam(ui.item1, isRune(data) ? param.SetRuneInfo(data) : param.SetWEInfo(data));
    visible(ui.UseFlag1, false);
    visible(ui.g_chip, false);
  }

  private showItem(thing: ZXItemInfo): void {
    const { ui } = this;
    const { TypeID: type, Amount: amount } = thing;
    if (!s_item_type.Ins.Query(type)) return;
    item.SetParam(ui.item1, slotOf(thing).SetTipNone());
    // Comes after SetParam, which fills the slot and could show these parts again.
    if (s_card_talent.GetIsMaterial(type)) hide(ui.item1, 'head_class', 'head_class_bg');
    visible(ui.UseFlag1, canBeUsed(thing));

    // 0 means that the item is not a piece of anything. The bar is hidden then, and the division
    // below is skipped.
    const needed = s_item_compose.Ins.Query(type)?.sk_item_num ?? 0;
    visible(ui.g_chip, needed > 0);
    // The bar tells the amount, which would cover the rank of a piece's hero.
    if (needed > 0) setText(ui.item1, 'num', '');
    // 30 of 40 pieces fill the bar to 75. More than enough, such as 50 of 40, stops at 100, while
    // the text below still reads 50/40.
    ui.ProBar0.value = needed > 0 ? Math.min(100, (100 * amount) / needed) : 0;
    ui.chipNum.text = `${amount}/${needed}`;
  }
}

/**
 * Most items hand over their whole record. A talent's slot is built from its type and amount, with
 * star, level and quality read from its attributes. The names on the left must keep the order of
 * the attributes on the right.
 */
function slotOf(thing: ZXItemInfo): ItemParam {
  const param = tmpItemParam.get();
  if (!IsTalent(thing.TypeID)) return param.SetIInfo(thing);
  const [star, lev, quality] = [ItemAttr.star, ItemAttr.level, ItemAttr.quality].map((attribute) => thing.GetAttr(attribute));
  return param.SetItemType(thing.TypeID).SetItemNum(thing.Amount).SetStarLev(star).SetLev(lev).SetTalentQua(quality);
}

/** Whether the player can use the item or put its pieces together right now. */
function canBeUsed({ TypeID: type, Amount: amount }: ZXItemInfo): boolean {
  // A type without a row has no kind, so it passes both tests below and is judged by its recipe.
  const kind = s_item_type.Ins.Query(type)?.sk_package_type;
  if (kind === Kind.boxes) return true;
  // For sign-in and Cz gifts the flag kept for their type decides. Other things are marked only if
  // they are random gifts, even if they have a recipe.
  if (kind === Kind.things) return IsSignInGift(type) || IsCzGift(type) ? ZxUserReuseMgr.Ins.GetFlag(type) : IsRandomGift(type);
  // The remaining kinds need a recipe and enough pieces: with 40 needed, 39 give no mark and 40
  // do.
  const row = s_item_compose.Ins.Query(type);
  return !!row && amount >= row.sk_item_num;
}

registerView('WndBagNewTbl', WndBagNewTbl, parts, 'Bag_New_tbl_FragmentSkin');
