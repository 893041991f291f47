/*
 * Lets the player mark one reward of a gift group and stores the mark when the window is
 * confirmed. `OpenWnd` sets the ids and the starting mark before it opens the window, because
 * drawing reads them. From then on the mark lives in `mItem_group`: `OnSel` moves it and redraws,
 * and `IsSel` tells whether an entry has it. `confirm` sends a request only if the mark differs
 * from the stored choice. Hiding the window drops the mark, and a new login drops the ids too.
 */
import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_diy_gift_group, type s_diy_gift_group_item } from '#game/data/tables/s_diy_gift_group';
import { ZXActDIYGiftMgr } from '#game/model/ZXActDIYGiftMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { descriptionOf, showChoice } from './choiceSlot';
import { itemOfChoice } from './diyChoices';
import { WndCustom_GiftChoose_tbl } from './WndCustom_GiftChoose_tbl';

const CHOOSE_FIRST = 22000052;
const NOT_STORED = 420000109;

/** `btn0` cancels; `btn1` and the close button store the choice. */
const parts = {
  DataList: rows(WndCustom_GiftChoose_tbl),
  item0: Component,
  add0: UIComponent,
  desc: Label,
  btn0: Button,
  btn1: Button,
  btnClose: Button,
};

/** Lets the player choose one reward of an activity's gift. The server keeps the choice. */
export class WndCustom_GiftChoose extends UIBase<typeof parts> {
  static get Ins(): WndCustom_GiftChoose {
    return singleton(this);
  }

  private mActId = 0;
  private mgroup_id = 0;
  private mpack_id = 0;
  /** The choice that is marked; 0 for none. */
  private mItem_group = 0;
  private readonly storing = new RequestGuard(Evt.actDiyGiftAnswered);

  OpenWnd(actId: number, group: number, packId: number): void {
    this.mActId = actId;
    this.mgroup_id = group;
    this.mpack_id = packId;
    // Must come after the ids are set, since `stored` looks the choice up by activity and package.
    // Before that it would give the choice of the gift shown last.
    this.mItem_group = this.stored;
    UIMgr.Ins.OpenWindow(WND.WndCustom_GiftChoose);
  }

  IsSel({ sk_item_group }: s_diy_gift_group_item): boolean {
    // The first test keeps 0, which means no mark, from matching an entry whose group is 0.
    return !!this.mItem_group && this.mItem_group === sk_item_group;
  }

  OnSel({ sk_item_group }: s_diy_gift_group_item): void {
    // Only the local mark changes here; nothing is sent until `confirm`.
    this.mItem_group = sk_item_group;
    this.OnUpdateUI();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btn0, () => this.SimpleClose());
    // The close button closes the window by itself, also without a choice.
    for (const button of [this.ui.btn1, this.ui.btnClose]) this.tap(button, () => this.confirm());
  }

  override OnInit(): void {
    // A change in the stored gifts redraws the window but leaves the player's mark as it is,
    // because `OnUpdateUI` does not read `stored`.
    this.AddObserver(Evt.actDiyGiftsChanged, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    // Without a mark there is no chosen item, and the description asks the player to choose.
    const chosen = itemOfChoice(this.mgroup_id, this.mItem_group);
    fillList(ui.DataList, s_diy_gift_group.Ins.Query(this.mgroup_id));
    showChoice({ item: ui.item0, add: ui.add0 }, chosen);
    ui.desc.text = chosen ? descriptionOf(chosen.itemType) : strGet(CHOOSE_FIRST);
  }

  override OnHideWindow(): void {
    this.mItem_group = 0;
  }

  ReloginClearData(): void {
    this.mActId = this.mgroup_id = this.mpack_id = this.mItem_group = 0;
  }

  private get stored(): number {
    return ZXActDIYGiftMgr.Ins.GetSelectedInfo(this.mActId, this.mpack_id);
  }

  /** Stores the choice and closes. If the server refuses it later, the player is still told. */
  private confirm(): void {
    if (!this.mItem_group) {
      errorTip_strGet(CHOOSE_FIRST);
      return;
    }
    // An unchanged choice needs no request: with 3 stored, confirming 3 just closes, while
    // confirming 5 sends first.
    if (this.mItem_group !== this.stored) {
      const request = MsgCommon.ActDIYGiftSelectReq(this.mActId, this.mpack_id, this.mItem_group);
      // If the request is not sent, the window stays open and keeps the mark, so the player can
      // try again. The callback uses nothing of the window, so it still works when the answer
      // comes after closing.
      if (!this.storing.send(request, (ok) => ok || errorTip_strGet(NOT_STORED))) return;
    }
    this.SimpleClose();
  }
}

registerWindow('WndCustom_GiftChoose', WndCustom_GiftChoose, parts, DIALOG);
