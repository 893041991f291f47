import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { item } from '#game/ui/common/item';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { Item } from '#wire/Item';
import { drawWish, showSingleDraw, singleDrawParts, TEN } from './wishDraws';
import { isHighQuality } from './wishRules';
import { ZXWishLotteryMgr } from './ZXWishLotteryMgr';

const parts = {
  ...singleDrawParts,
  ani: TweenGroup,
  btnReturn: Button,
  // Shown for a single result.
  one_item: Component,
  onebj1: Image,
  one_ani: Group,
  a_one: Group,
  g_one: Group,
  // Shown for several results.
  g_items_ten: Group,
  item: each(Component, 0, TEN - 1),
  back: each(Image, 0, TEN - 1),
  item_ani: each(Group, 0, TEN - 1),
  a_quality: Group,
  a_ten: Group,
  g_ten: Group,
  btnLottery: Button,
  flag_lottery: Image,
};

function showAndPlay(holder: Group, effect: string, action: string, then?: () => void): void {
  visible(holder, true);
  holder.alpha = 1;
  playOnce(holder, effect, { action, onEnd: then });
}

const flashOf = (results: readonly ItemBase[]): string => (results.some(isHighQuality) ? 'pzs_1' : 'pzs_2');

/** What a draw of the wish lottery has brought. A star falls first; its colour tells whether it was a good one. */
export class WndActWishLotteryTen extends UIBase<typeof parts> {
  static get Ins(): WndActWishLotteryTen {
    return singleton(this);
  }

  results: readonly ItemBase[] = [];
  /** Whether the player had no wish left, so that he cannot draw again. */
  private hadNoWish = false;

  OpenWnd(results: readonly Pick<ItemBase, 'itemType' | 'itemNum'>[]): void {
    this.results = results.map(({ itemType, itemNum }) => new ItemBase(itemType, itemNum));
    this.hadNoWish = !ZXWishLotteryMgr.Ins.UserInfo.mIdWishAward;
    UIMgr.Ins.OpenWindow(WND.WndActWishLotteryTen);
  }

  CloseWnd(): void {
    UIMgr.Ins.CloseWindow(WND.WndActWishLotteryTen);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    for (const button of [ui.btnLottery, ui.btnLottery1, ui.btnLotteryfree])
      this.tap(button, () => drawWish(button === ui.btnLottery) && this.CloseWnd());
  }

  override OnUpdateUI(): void {
    const { ui, results } = this;
    if (!results.length) return;
    for (const part of [ui.g_items_ten, ui.one_item, ui.onebj1, ui.btnReturn, ui.btnLottery, ui.flag_lottery, ui.g_one, ui.g_ten])
      visible(part, false);
    for (const part of [...ui.item, ...ui.back]) visible(part, false);
    if (results.length === 1) {
      visible(ui.onebj1, true);
      showAndPlay(ui.one_ani, flashOf(results), 'd_show');
      showAndPlay(ui.a_one, 'xyzz_3', 'ani2', () => this.PartUI_One());
    } else {
      visible(ui.g_items_ten, true);
      showAndPlay(ui.a_quality, flashOf(results), 'd_show');
      showAndPlay(ui.a_ten, 'xyzz_3', 'ani3', () => this.PartUI_Ten());
    }
  }

  override OnHideWindow(): void {
    for (const holder of [this.ui.a_one, this.ui.a_ten]) UIEffect.DelSeqAni(holder);
    this.results = [];
    this.hadNoWish = false;
  }

  private PartUI_One(): void {
    const { ui } = this;
    for (const part of [ui.one_item, ui.btnReturn]) visible(part, true);
    item.SetBase(ui.one_item, this.results[0]);
    showSingleDraw(ui, Item.wishingStar);
    visible(ui.g_one, !this.hadNoWish);
    this.PlayUITween(ui.ani, 0);
  }

  private PartUI_Ten(): void {
    const { ui } = this;
    for (const [n, result] of this.results.slice(0, TEN).entries()) {
      visible(ui.item[n], true);
      item.SetBase(ui.item[n], result);
      visible(ui.back[n], result.itemType === Item.wishingStar);
      showAndPlay(ui.item_ani[n], isHighQuality(result) ? 'pzsx_1' : 'pzsx_2', '');
    }
    for (const part of [ui.btnReturn, ui.btnLottery]) visible(part, true);
    visible(ui.flag_lottery, amountHeld(Item.wishingStar) >= TEN);
    visible(ui.g_ten, !this.hadNoWish);
    this.PlayUITween(ui.ani, 0);
  }
}

registerWindow('WndActWishLotteryTen', WndActWishLotteryTen, parts, { need_black: true });
