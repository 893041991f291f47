import { strFormat } from '#core/base/strings';
import { log } from '#core/host/log';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_type } from '#game/data/tables/s_item_type';
import { ItemAttr, type ZXItemInfo } from '#game/model/ZXItemInfo';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { playOnce } from '#game/ui/common/playOnce';
import { ZXShareMgr } from '#game/ui/social/invite/ZXShareMgr';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Tween } from '#platform/tween/Tween';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { OnUSEITEMRet } from '#wire/MsgCard2';
import { item } from '../../common/item';
import { UIEffect } from '../../common/UIEffect';
import { WND } from '../../windows';
import { WndFlyGetItem2 } from '../gains/WndFlyGetItem2';
import { endOfUse } from '../tips/itemFacts';
import { WndTipRule } from '../tips/WndTipRule';
import { placeOf, wayOfLight } from './roll';

const BOXES_LEFT = 420000301;

const LAST = 19;
const parts = {
  /** The gift's name. */
  sadqwrfqfq: Label,
  gift: each(Group, 0, LAST),
  item: each(Component, 0, LAST),
  img_sel: each(UIComponent, 0, LAST),
  EndTime: Label,
  /** The controls to open the gift, hidden in a preview. */
  g_have: Group,
  btn_buytimes: Label,
  btnGet: Button,
  btnRule: Button,
  ani: TweenGroup,
  eff: Group,
};

const STEP_MS = 100;
const REVEAL = 'zlphq';
/** If the effect cannot be played, the reward is shown after this time. */
const LONGEST_REVEAL_MS = 3000;
/** The id of the text with a gift's rules is this number plus the gift's type. */
const RULES = 10000000;

/** A gift that contains one of several items: a light runs over them until it stops at the one that was drawn. */
export class WndRandomGift extends UIBase<typeof parts> {
  static get Ins(): WndRandomGift {
    return singleton(this);
  }

  private mIInfo?: ZXItemInfo;
  private mPreview = false;
  /** The button is blocked until the gift arrives or the server refuses. */
  private readonly opening = new RequestGuard(OnUSEITEMRet);
  /** Whether the light is running. */
  private mPlaying = false;
  /** What was drawn, until the popup has shown it. */
  private waiting?: readonly ItemBase[];
  private lastMoment = 0;

  Open(gift: ZXItemInfo, preview = false): void {
    this.mIInfo = gift;
    this.mPreview = preview;
    UIMgr.Ins.OpenWindow(WND.WndRandomGift);
  }

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnGet, () => this.OnBtnGet());
    this.tap(ui.btnRule, () => this.mIInfo && WndTipRule.Ins.OpenFor(RULES + this.mIInfo.TypeID));
  }

  override OnInit(): void {
    this.opening.free();
    // The window may be opened for another gift while the light is running.
    this.tell();
    this.endRoll();
  }

  override OnHideWindow(): void {
    this.opening.free();
    this.tell();
    this.endRoll();
  }

  private get row() {
    return s_item_type.Ins.Query(this.mIInfo?.TypeID ?? 0);
  }

  private get shown(): ItemBase[] {
    return s_gift.Ins.Query(this.row?.sk_package_id ?? 0).slice(0, LAST + 1);
  }

  override OnUpdateUI(): void {
    const { ui, row, shown } = this;
    if (!row) return;
    for (const [n, place] of ui.gift.entries()) {
      visible(place, !!shown[n]);
      if (shown[n]) item.SetBase(ui.item[n], shown[n]);
    }
    ui.sadqwrfqfq.text = row.sk_name;
    const gained = this.mIInfo?.GetAttr(ItemAttr.gainTime) ?? 0;
    const hasEnd = row.sk_valid_time > 0 && gained > 0;
    visible(ui.EndTime, hasEnd);
    if (hasEnd) ui.EndTime.text = endOfUse(gained + row.sk_valid_time);
    visible(ui.g_have, !this.mPreview);
    this.PartUI_Amount();
  }

  private PartUI_Amount(): void {
    this.ui.btn_buytimes.text = strFormat(BOXES_LEFT, this.mIInfo?.Amount ?? 0);
  }

  private OnBtnGet(): void {
    const type = this.mIInfo?.TypeID;
    if (!type || this.mPlaying) return;
    if (this.opening.send(MsgCard2.CreateUSEITEM_REQ(type, 1))) ZXShareMgr.Ins.OnAchActiveType(type);
  }

  // ---- the draw

  /** Called when the server has sent the rewards. */
  PlayAni(received: readonly ItemBase[]): void {
    const { shown } = this;
    const place = placeOf(received, shown);
    this.opening.free();
    this.waiting = received;
    if (!this.curSkin || place < 0) {
      if (this.curSkin) log.warn(`gift ${this.mIInfo?.TypeID}: none of what it shows was drawn`);
      this.tell();
      return;
    }
    this.mPlaying = true;
    this.PartUI_Amount();
    this.light(0);
    const way = Tween.get(this);
    for (const next of wayOfLight(shown.length, place)) way.wait(STEP_MS).call(() => this.light(next));
    way.wait(STEP_MS).call(() => this.showResult());
  }

  private light(place: number): void {
    for (const [n, mark] of this.ui.img_sel.entries()) mark.visible = n === place;
  }

  private showResult(): void {
    this.PlayUITween(this.ui.ani, 0);
    playOnce(this.ui.eff, REVEAL, { action: 'd_show', onEnd: () => this.OnShown() });
    this.lastMoment = setTimeOut(this.OnShown, this, LONGEST_REVEAL_MS);
  }

  private OnShown(): void {
    if (!this.mPlaying) return;
    this.tell();
    this.endRoll();
    if (this.mIInfo?.Amount) this.OnUpdateUI();
    else this.SimpleClose();
  }

  private endRoll(): void {
    this.mPlaying = false;
    this.waiting = undefined;
    clearTimeOut(this.lastMoment);
    Tween.removeTweens(this);
    this.light(-1);
    UIEffect.DelSeqAni(this.ui.eff);
  }

  /**
   * Shows the rewards in the popup. While this window is closed, the gift is one of several items used at once, and its rewards are added
   * to theirs.
   */
  private tell(): void {
    const { waiting } = this;
    this.waiting = undefined;
    if (waiting) WndFlyGetItem2.Ins.AddItem(waiting, undefined, !!this.curSkin);
  }
}

registerWindow('WndRandomGift', WndRandomGift, parts, DIALOG);
