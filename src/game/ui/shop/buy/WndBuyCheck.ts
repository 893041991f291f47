import { strFormat, strHtmlParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { IsCardChip, IsEudemonEgg, IsRune, IsTalentChip, ItemType2EudemonType } from '#game/data/itemKinds';
import { s_item_type } from '#game/data/tables/s_item_type';
import { MoneyFormate } from '#game/data/text/numberTexts';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { IsSkinActive } from '#game/ui/common/helpers';
import { item } from '#game/ui/common/item';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { getWnd } from '#game/ui/getWnd';
import { leadTo } from '#game/ui/leadTo';
import { ZXRuneMgr } from '#game/ui/rune/runes/ZXRuneMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { discountText } from '../goods/prices';
import type { S_SHOP_ITEM } from '../goods/S_SHOP_ITEM';
import { GoodsDialog } from './GoodsDialog';

const HELD = 500000062;
/** The item type of a hero's or a talent's pieces is that of the hero or talent plus this number. */
const CARD_CHIP = 2_000_000;
const TALENT_CHIP = 400_000;
const EUDEMON_PREVIEW = 4;

const parts = { icon: Component, title: Label, desc: Label, hasNum: Label, g_discount: Group, discountNum: Label, btnDetail: Button };

/** Buys an article that consists of one item. */
export class WndBuyCheck extends GoodsDialog<typeof parts> {
  static get Ins(): WndBuyCheck {
    return singleton(this);
  }

  BuyItem(shopType: number, goods: S_SHOP_ITEM): void {
    this.openOn(WND.WndBuyCheck, shopType, goods);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnDetail, () => this.OnBtnDetail());
  }

  protected showGoods({ idItemType: type, unItemAmount, oldPrice, discount, percent }: S_SHOP_ITEM): void {
    const { ui } = this;
    const held = IsRune(type) ? ZXRuneMgr.Ins.GetRuneNum(type) : amountHeld(type);
    item.SetBase(ui.icon, new ItemBase(type, unItemAmount));
    item.SetTypeName(ui.title, type);
    ui.desc.textFlow = strHtmlParse(s_item_type.Ins.Query(type)?.sk_desc ?? '');
    ui.hasNum.text = strFormat(HELD, MoneyFormate(held));
    visible(ui.g_discount, oldPrice > 0);
    ui.discountNum.text = discountText(discount, percent);
  }

  private OnBtnDetail(): void {
    const type = this.mGoods?.idItemType ?? 0;
    if (IsCardChip(type)) getWnd('WndTips_HeroInfo').OpenCardType(type - CARD_CHIP);
    else if (IsTalentChip(type)) getWnd('WndTipTalent').OpenTip(type - TALENT_CHIP);
    else if (IsSkinActive(type)) getWnd('WndTipSkin').OpenWindow(type);
    else if (IsEudemonEgg(type)) this.showEudemon(ItemType2EudemonType(type));
    else this.TouchCtrl('icon');
  }

  private showEudemon(type: number): void {
    const eudemon = ZxEudemonMgr.Ins.GetPreEudemonByTypeID(type);
    if (eudemon) leadTo(() => getWnd('WndEudemonsMain').Open(eudemon, EUDEMON_PREVIEW, false));
  }
}

registerWindow('WndBuyCheck', WndBuyCheck, parts, DIALOG);
