import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ResetAnimationGroup } from '#core/ui/animations';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { IsHeadIcon, IsRune } from '#game/data/itemKinds';
import { s_item_type } from '#game/data/tables/s_item_type';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { getWnd } from '#game/ui/getWnd';
import { ZXRuneMgr } from '#game/ui/rune/runes/ZXRuneMgr';
import { QQWithdrawalMgr } from '#game/ui/social/withdrawal/QQWithdrawalMgr';
import { TouchEvents } from '#platform/input/TouchEvent';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Tween } from '#platform/tween/Tween';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { Evt } from '#wire/Evt';
import { ItemParam } from '../../common/ItemParam';
import { WND } from '../../windows';
import { WndTipCompose } from '../tips/WndTipCompose';
import { entrance, IN_ROW, Reveal, rowOffsets, weightOf } from './reveal';
import { fillReward, rewardParam } from './rewardSlot';
import { type RewardEntry, WndFlyGetItem_Tbl } from './WndFlyGetItem_Tbl';

const parts = {
  title1: Image,
  title2: Image,
  /** Shown for up to three items, which are side by side. */
  g_itemArr: Group,
  rune: each(Component, 0, 2),
  /** A single item. */
  rune3: Component,
  /** Shown for more than three items. */
  itemArr: Scroller,
  list: rows(WndFlyGetItem_Tbl),
  btnCompLog: Button,
};

const TITLE = 'ywwd106_png';
/** Notices of these achievements wait while rewards are shown. */
const HELD_BACK = [110204, 110212, 120005, 110057];

/** Shows the rewards that the player has got, one after another. The popup stays until he closes it. */
export class WndFlyGetItem2Base extends UIBase<typeof parts> {
  protected mItemArr: ItemBase[] = [];
  protected mSingle?: ItemParam;
  protected mAni = '';
  protected mTitle = TITLE;
  protected mCompLog = false;
  private reveal = new Reveal();
  private readonly entries = new ArrayCollection<RewardEntry>();
  private readonly timers: number[] = [];

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    // A tap beside the items reaches the mask, which closes the popup.
    if (this.curSkin) this.curSkin.touchEnabled = false;
    ui.list.dataProvider = this.entries;
    this.tap(ui.btnCompLog, () => getWnd('WndCompEquipLog').Open());
    this.tap(ui.rune3, () => this.OnSingle());
    this.AddCtrlLsn(ui.itemArr, this.OnStop, TouchEvents.BEGIN);
  }

  /** Starts the show. This also happens when the popup is opened again while it is visible. */
  override OnInit(): void {
    const { ui, mItemArr: items } = this;
    this.endPending();
    for (const part of [ui.rune3, ui.g_itemArr, ui.itemArr]) visible(part, false);
    this.reveal = new Reveal();
    if (items.length >= IN_ROW) this.showList();
    else this.after(ZX_GLOBAL.FLYGET2_ITEM_FIRST_ITEM_MOMENT, () => (this.mSingle ? this.showSingle(this.mSingle) : this.showSlots()));

    const ani = this.mAni || (items.length ? entrance(weightOf(items)) : '');
    this.PlayUITween(this.ctr(ani, TweenGroup), 0);
    visible(ui.btnCompLog, this.mCompLog);
    this.PartUI_Title();
  }

  protected PartUI_Title(): void {
    this.ui.title1.source = this.ui.title2.source = this.mTitle;
  }

  override OnHideWindow(): void {
    this.endPending();
    this.mSingle = undefined;
    this.mItemArr = [];
    this.mAni = '';
    this.mTitle = TITLE;
    Observer.dispatchEvent(Evt.heldAchievementTips, HELD_BACK);
    QQWithdrawalMgr.Ins.OnCouponsReq();
  }

  private after(ms: number, run: () => void): void {
    this.timers.push(setTimeOut(run, this, ms));
  }

  private endPending(): void {
    for (const timer of this.timers.splice(0)) clearTimeOut(timer);
    Tween.removeTweens(this.ui.list);
  }

  // ---- up to three items

  private showSlots(): void {
    const { ui, mItemArr: items } = this;
    visible(ui.g_itemArr, true);
    for (const [n, place] of ui.rune.entries()) {
      visible(place, false);
      if (!items[n]) continue;
      fillReward(place, rewardParam(items[n]));
      this.after(ZX_GLOBAL.FLYGET2_ITEM_SHOW_SPACE * (n + 1), () => this.appear(place));
    }
  }

  private showSingle(param: ItemParam): void {
    const { rune3 } = this.ui;
    fillReward(rune3, param.SetTipNone());
    this.after(ZX_GLOBAL.FLYGET2_ITEM_SHOW_SPACE, () => this.appear(rune3));
  }

  private appear(place: Component): void {
    visible(place, true);
    const { ani } = place.parts;
    if (!(ani instanceof TweenGroup)) return;
    ResetAnimationGroup(ani);
    this.PlayUITween(ani, 0);
  }

  private OnSingle(): void {
    const rune = this.mSingle && IsRune(this.mSingle.itemType) ? ZXRuneMgr.Ins.GetRuneInfo(this.mSingle.ID) : undefined;
    if (rune) getWnd('WndTipRune').Open(rune, 0, 0, false);
  }

  // ---- more than three

  private showList(): void {
    const { ui, reveal } = this;
    this.entries.source = this.mItemArr.map((itemBase, idx) => ({ itemBase, idx, reveal }));
    visible(ui.itemArr, true);
    ui.list.scrollV = 0;
    ui.itemArr.scrollPolicyV = 'off';
    this.scrollAlong();
  }

  /** Scrolls along as the rewards appear, row by row, and lets the player scroll afterwards. */
  private scrollAlong(): void {
    const { list, itemArr } = this.ui;
    const { FLYGET2_ITEM_FIRST_ITEM_MOMENT: first, FLYGET2_ITEM_SHOW_SPACE: step, FLYGET2_LIST_TO_BOTTOM_DURATION: scroll } = ZX_GLOBAL;
    const course = Tween.get(list).wait(first + IN_ROW * step);
    // There is no scrolling to the last row: it is visible below the one before it.
    for (const scrollV of this.rowOffsets().slice(1, -1)) course.to({ scrollV }, scroll).wait(IN_ROW * step);
    course.call(() => (itemArr.scrollPolicyV = 'on'));
  }

  private rowOffsets(): number[] {
    const { list, rune3 } = this.ui;
    const { item_name: label } = rune3.parts;
    const [letter, line] = label instanceof Label ? [label.size, label.maxWidth] : [0, Number.POSITIVE_INFINITY];
    const gap = list.layout instanceof TileLayout ? list.layout.verticalGap : 0;
    const names = this.mItemArr.map(({ itemType }) => s_item_type.Ins.QueryName(itemType));
    return rowOffsets(names, { height: rune3.preferredHeight, gap, letter, line });
  }

  /** Called when the player has touched the list. */
  private OnStop(): void {
    const { itemArr, list } = this.ui;
    this.endPending();
    this.reveal.isStopped = true;
    itemArr.scrollPolicyV = 'on';
    for (const row of list.children) if (row instanceof WndFlyGetItem_Tbl) row.ShowEnd();
  }
}

/** The popup with what the player has just got. */
export class WndFlyGetItem2 extends WndFlyGetItem2Base {
  static get Ins(): WndFlyGetItem2 {
    return singleton(this);
  }

  /** Collects items for the popup. Without `clear` they are added to those collected before. Without `open` the popup doesn't open yet. */
  AddItem(items: readonly ItemBase[], excludedTypes: readonly number[] = [], clear = true, open = true, compLog = false): void {
    if (clear) this.mItemArr = [];
    this.mItemArr.push(
      ...items.filter(({ itemType, itemNum }) => itemNum > 0 && !excludedTypes.includes(itemType) && !IsHeadIcon(itemType)),
    );
    this.mCompLog = compLog;
    if (!open) return;
    this.mAni = entrance(this.mItemArr.length);
    if (WndTipCompose.Ins.CheckNewCardToShow(this.mItemArr)) {
      // They are added again when the new hero has been revealed. Until then, nothing may show them.
      this.SimpleClose();
      this.mItemArr = [];
    } else if (this.mItemArr.length) UIMgr.Ins.OpenWindow(WND.WndFlyGetItem2);
  }

  ReloginClearData(): void {
    this.mItemArr = [];
  }

  /** Replaces the title for this showing; `title` is the key of a picture. */
  OnSetTitle(title: string): void {
    this.mTitle = title;
    this.PartUI_Title();
  }
}

/** The popup also shows the rewards of random gifts, so it must lie above their window. Its own id would put it below. */
const ABOVE_GIFTS = WND.WndRandomGift - 1;
registerWindow('WndFlyGetItem2', WndFlyGetItem2, parts, { uiZIndex: ABOVE_GIFTS, need_black: ABOVE_GIFTS });

/** Shows an item that was exchanged for another one. */
export class WndFlyGetItemSwitch extends WndFlyGetItem2Base {
  static get Ins(): WndFlyGetItemSwitch {
    return singleton(this);
  }

  SwithGet(param: ItemParam | undefined): void {
    if (!param) return;
    this.mItemArr = [];
    this.mSingle = new ItemParam().CloneFrom(param).SetCamp(param.TmpCamp);
    this.mAni = entrance(1);
    UIMgr.Ins.OpenWindow(WND.WndFlyGetItemSwitch);
  }
}

registerWindow('WndFlyGetItemSwitch', WndFlyGetItemSwitch, parts, { skin: 'FlyGetItem2Skin', need_black: true });
