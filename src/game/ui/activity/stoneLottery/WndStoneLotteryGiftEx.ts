import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_lottery_stone_gift, type s_lottery_stone_gift_item } from '#game/data/tables/s_lottery_stone_gift';
import { item } from '#game/ui/common/item';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { cashIn } from './cashIn';

const GIFT = 1;
const REPLACEMENT = 2;

const parts = {
  btnCheck: each(CheckBox, 1, 2),
  gift: each(Component, 0, 2, 'reward_1_#'),
  gift1: UIComponent,
  reward_2_1: Component,
  btn_get: Button,
};

/** Lets the player choose between the gift of his stone and its replacement. */
export class WndStoneLotteryGiftEx extends UIBase<typeof parts> {
  static get Ins(): WndStoneLotteryGiftEx {
    return singleton(this);
  }

  private reward?: s_lottery_stone_gift_item;
  private checkvalue = GIFT;

  Open(kind: number, stars: number): void {
    this.reward = s_lottery_stone_gift.Ins.QueryItem(kind, stars);
    UIMgr.Ins.OpenWindow(WND.WndStoneLotteryGiftEx);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnCheck, (choice) => {
      this.checkvalue = choice;
      this.OnUpdateUI();
    });
    this.tap(this.ui.btn_get, () => this.reward && cashIn(this.reward, this.checkvalue === REPLACEMENT));
  }

  override OnInit(): void {
    this.AddObserver(Evt.stoneRewardAnswered, () => UIMgr.Ins.CloseWindow(WND.WndStoneLotteryGiftEx));
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const { sk_gift = 0, sk_replace_item = 0, sk_replace_num = 0 } = this.reward ?? {};
    selectOnly(ui.btnCheck, this.checkvalue);
    showRewards(ui.gift, s_gift.Ins.Query(sk_gift));
    visible(ui.gift1, !!sk_replace_item && sk_replace_num > 0);
    if (sk_replace_item) item.SetBase(ui.reward_2_1, new ItemBase(sk_replace_item, sk_replace_num));
  }

  override OnHideWindow(): void {
    this.reward = undefined;
    this.checkvalue = GIFT;
  }
}

registerWindow('WndStoneLotteryGiftEx', WndStoneLotteryGiftEx, parts, DIALOG);
