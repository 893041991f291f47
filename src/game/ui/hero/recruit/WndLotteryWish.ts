/*
 * Edits the wished heroes of one camp at a time on a working copy. Opening the window or changing
 * camp copies the saved wishes into `mArrCard`, and taps on the list or on a slot change only that
 * copy. Saving, changing camp and closing go through `saveThen`, which sends the copy if it
 * differs from the saved wishes and stores it in `ZXLotteryMgr` once the answer is good. A refused
 * save leaves the camp, the copy and the window as they are.
 */
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_card } from '#game/data/tables/s_card';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { LOTTERY_WISH_CAMP_MAX_NUM, ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { CampBar } from '../common/CampBar';
import { PickList } from '../picking/PickList';
import { SSR_STAR } from './revealRules';
import { WndLotteryWishTbl } from './WndLotteryWishTbl';

const SAVED = 320000221;
const NO_EMPTY_SLOT = 320000222;
const NOTHING_CHANGED = 320000223;

const FIRST_CAMP = 1;

const parts = {
  btnCamp: each(ToggleButton, 1, 4),
  g_pos: each(Group, 0, 4),
  pos_card: each(Component, 0, 4),
  list: rows(WndLotteryWishTbl),
  btnSave: Button,
};

/** The heroes that the player hopes to draw, by camp. He has to save his changes before he can go to another camp. */
export class WndLotteryWish extends UIBase<typeof parts> {
  static get Ins(): WndLotteryWish {
    return singleton(this);
  }

  /** The wished heroes by slot; 0 for an empty slot. */
  private mArrCard: number[] = [];
  private readonly mList = new PickList<number>({ IsSel: (type) => this.CheckInPos(type), OnSel: (type) => this.SetPos(type) });
  private readonly camps = new CampBar([0, 1, 2, 3, 4], () => this.OnUpdateUI());
  private readonly guard = new RequestGuard(Evt.wishListAnswered);

  Open(): void {
    OpenNewFlag.Ins.SetFlag(Func.wishList);
    UIMgr.Ins.OpenWindow(WND.WndLotteryWish);
  }

  CheckInPos(cardType: number): boolean {
    return this.mArrCard.includes(cardType);
  }

  /** Removes a hero from his slot, or puts him into the first empty one. */
  SetPos(cardType: number): void {
    const isWished = this.CheckInPos(cardType);
    // Looking for 0 finds the first empty slot. With [12, 0, 7], hero 7 is found in slot 2 and
    // taken out, while hero 9 goes into slot 1. Without a 0 the result is -1, and the copy stays
    // unchanged.
    const slot = this.mArrCard.indexOf(isWished ? cardType : 0);
    if (slot < 0) errorTip_strGet(NO_EMPTY_SLOT);
    else this.mArrCard[slot] = isWished ? 0 : cardType;
    this.PartUI_Slots();
  }

  /**
   * An emptied copy counts as changed, because undefined differs from 0. The skin check keeps a
   * close without a skin from sending such a copy.
   */
  override SimpleClose(): void {
    if (this.curSkin) this.saveThen(() => super.SimpleClose());
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnCamp, (camp) => this.OnBtnCamp(camp));
    // An empty slot holds 0, so a tap on it stops at the `&&`.
    this.tap(ui.g_pos, (slot) => this.mArrCard[slot] && this.SetPos(this.mArrCard[slot]));
    this.tap(ui.btnSave, () => (this.hasChanged ? this.saveThen(() => successTip_strGet(SAVED)) : errorTip_strGet(NOTHING_CHANGED)));
  }

  /**
   * The camp and the copy have to change together, since `hasChanged` compares the copy with the
   * saved wishes of the bar's camp.
   */
  override OnInit(): void {
    this.camps.index = FIRST_CAMP;
    this.mArrCard = savedWishes(FIRST_CAMP);
  }

  override OnUpdateUI(): void {
    const { ui, camps } = this;
    // A hero whose `sk_sort` is 0 is not offered. The filter makes a new array, so sorting it
    // below leaves the table's order alone.
    const offered = Object.values(s_card.Ins.QueryAll()).filter(
      ({ sk_camp, sk_star, sk_sort }) => sk_camp === camps.camp && sk_star === SSR_STAR && sk_sort,
    );
    camps.show(ui.btnCamp);
    this.mList.show(
      ui.list,
      offered.sort((a, b) => a.sk_sort - b.sk_sort).map(({ sk_id }) => sk_id),
    );
    this.PartUI_Slots();
  }

  override OnHideWindow(): void {
    this.mArrCard = [];
    this.camps.index = 0;
    this.mList.clear();
  }

  private get hasChanged(): boolean {
    // Compares slot by slot, so moving a hero counts as a change: saved [5, 0] differs from [0,
    // 5].
    return savedWishes(this.camps.camp).some((type, slot) => type !== this.mArrCard[slot]);
  }

  private PartUI_Slots(): void {
    for (const [slot, head] of this.ui.pos_card.entries()) {
      const cardType = this.mArrCard[slot];
      head.visible = !!cardType;
      if (cardType) item.SetParam(head, tmpItemParam.get().SetItemType(cardType).SetTipNone());
    }
    // The rows ask `CheckInPos` for their mark, so they must be redrawn whenever a slot changes.
    this.mList.redraw();
  }

  private OnBtnCamp(camp: number): void {
    // Shows the camp that still applies, because the change may have to wait for a save or be
    // refused.
    this.camps.show(this.ui.btnCamp);
    if (camp === this.camps.camp) return;
    this.saveThen(() => {
      // Replaced before the bar moves, so that a redraw for the new camp does not show the old
      // camp's heroes.
      this.mArrCard = savedWishes(camp);
      this.camps.choose(camp);
    });
  }

  private saveThen(goOn: () => void): void {
    if (!this.hasChanged) {
      goOn();
      return;
    }
    const { camp } = this.camps;
    // The player can go on tapping until the answer comes. This copy makes sure that what is
    // stored is what was sent.
    const wishes = [...this.mArrCard];
    this.guard.send(Msgh5new.CreateLotteryWishSet(camp, wishes), (ok) => {
      if (!ok) return;
      ZXLotteryMgr.Ins.SetWish(camp, wishes);
      // The wishes are stored even if the window has lost its skin by now; only the next step is
      // dropped.
      if (this.curSkin) goOn();
    });
  }
}

/**
 * Fills up to the fixed length with 0, also for a camp without saved wishes. `SetPos` needs these
 * zeros to find an empty slot.
 */
const savedWishes = (camp: number): number[] =>
  Array.from({ length: LOTTERY_WISH_CAMP_MAX_NUM }, (_, slot) => ZXLotteryMgr.Ins.GetWishList().get(camp)?.[slot] ?? 0);

registerWindow('WndLotteryWish', WndLotteryWish, parts, DIALOG);
