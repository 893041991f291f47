/*
 * Shows a rune's present camp attributes beside a rolled set, and lets the player pay for a new
 * roll or save the rolled one. Open stores the rune and opens the window; OnUpdateUI then fills
 * the slots, the prices and the save button from that object. The window does not change the
 * rune's attributes itself: it sends a request through the guard and redraws when the event for a
 * roll or a save is heard. While it is open, the rune's id also stands in ZXRuneMgr.
 */
import { strGet, strHtmlFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_effect } from '#game/data/tables/s_effect';
import { s_rune_camp_attr } from '#game/data/tables/s_rune_camp_attr';
import { s_rune_quality, type s_rune_quality_item } from '#game/data/tables/s_rune_quality';
import type { Heard } from '#game/msg/EventData';
import type { Message } from '#game/msg/Message';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { openRules } from '#game/ui/common/openTips';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import type { RuneInfo } from '../runes/RuneInfo';
import { attributeText, campMark, isOfHerosCamp, showRune, showRunePrice } from '../runes/runeViews';
import { ZXRuneMgr } from '../runes/ZXRuneMgr';
import { WndRuneAttribute } from './WndRuneAttribute';

const RULES = 20010501;
const REALLY_SAVE = 20010502;
const NOT_ROLLED = 20010507;
const CLOSED = 20010522;
const GIVE_UP_EQUAL_ONES = 20010524;
const PLAIN_GROUND = 'ywbg542_1_png';

const parts = {
  item: Component,
  g_cur: each(Group, 0, 3),
  cur_attr: each(Label, 0, 3),
  cur_bg: each(Image, 0, 3),
  cur_icon: each(Image, 0, 3),
  g_recast: each(Group, 0, 3),
  recast_attr: each(Label, 0, 3),
  recast_bg: each(Image, 0, 3),
  recast_icon: each(Image, 0, 3),
  // The player can pay with either of two items.
  btnRecast: each(Button, 0, 1),
  costItem: each(Image, 0, 1),
  costNum: each(Label, 0, 1),
  btnSave: Button,
  btnRule: Button,
  rune_attribute: Button,
};

/** Gives a rune random new camp attributes. They are shown beside the present ones, and replace them when the player saves them. */
export class WndRuneRecast extends UIBase<typeof parts> {
  static get Ins(): WndRuneRecast {
    return singleton(this);
  }

  private mRune?: RuneInfo;
  /**
   * Both requests, the roll and the save, go through this one guard, which is built with the
   * answer events of both.
   */
  private readonly guard = new RequestGuard(Evt.runeRecastArrived, Evt.runeRecastSaved);

  /**
   * The table row for the rune's quality, which holds both ways to pay. It is undefined while no
   * rune is set or if the quality has no row; then no price is drawn and no roll is sent.
   */
  private get prices(): s_rune_quality_item | undefined {
    return this.mRune && s_rune_quality.Ins.Query(this.mRune.qua);
  }

  Open(rune: RuneInfo): void {
    this.mRune = rune;
    UIMgr.Ins.OpenWindow(WND.WndRuneRecast);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    // The handler receives the number of the tapped button, 0 or 1, and the same number picks the
    // price drawn in costItem and costNum.
    this.tap(ui.btnRecast, (way) => this.OnBtnRecast(way));
    this.tap(ui.btnSave, () => this.OnBtnSave());
    this.tap(ui.btnRule, () => openRules(RULES));
    this.tap(ui.rune_attribute, () => this.mRune && WndRuneAttribute.Ins.Open(this.mRune));
  }

  override OnInit(): void {
    // OnHideWindow sets this id back to 0, so the two belong together: without the reset the
    // manager would still name a rune whose window is gone.
    ZXRuneMgr.Ins.mCurRecastRuneId = this.mRune?.idRune ?? 0;
    this.AddObserver(Evt.runeRecastArrived, this.OnUpdateUI);
    this.AddObserver(Evt.runeRecastSaved, this.OnUpdateUI);
    this.AddObserver(Evt.bagRecordChanged, this.OnItemChanged);
  }

  override OnUpdateUI(): void {
    const { ui, mRune: rune } = this;
    // ReloginClearData drops the rune, so a redraw can come when there is nothing to show.
    if (!rune) return;
    showRune(ui.item, rune);
    for (const [slot] of ui.g_cur.entries()) this.PartUI_Attr(rune, slot);
    this.PartUI_Cost();
    // There is something to save only while the rune is in a recast; OnBtnSave tests the same flag
    // again before it asks.
    visible(ui.btnSave, rune.isInRecast);
  }

  override OnHideWindow(): void {
    ZXRuneMgr.Ins.mCurRecastRuneId = 0;
  }

  ReloginClearData(): void {
    this.mRune = undefined;
  }

  /**
   * Draws one slot in both sets. The two share the open state and the camp mark, and differ in the
   * attribute row and its background.
   */
  private PartUI_Attr(rune: RuneInfo, slot: number): void {
    const { ui } = this;
    const isOpen = rune.GetIsCampAttrOp(slot, rune.campAttrArr[slot]);
    // A closed slot looks up neither id, so both rows are undefined and both backgrounds become
    // the plain one below.
    const [now, rolled] = [rune.campAttrArr, rune.recastCampAttrArr].map((ids) =>
      isOpen ? s_rune_camp_attr.Ins.Query(ids[slot]) : undefined,
    );
    for (const group of [ui.g_cur[slot], ui.g_recast[slot]]) visible(group, isOpen);
    ui.cur_icon[slot].source = ui.recast_icon[slot].source = campMark(isOfHerosCamp(rune, rune.idOwner));
    ui.cur_bg[slot].source = now?.GetBgSource2() ?? PLAIN_GROUND;
    ui.recast_bg[slot].source = rolled?.GetBgSource2() ?? PLAIN_GROUND;
    ui.cur_attr[slot].text = isOpen ? attributeText(now) : strGet(CLOSED);
    // The operator is || because an empty text must also give way to a hint: an open slot without
    // a roll says so, and a closed one says that it is closed.
    ui.recast_attr[slot].text = attributeText(rolled) || strGet(isOpen ? NOT_ROLLED : CLOSED);
  }

  private PartUI_Cost(): void {
    const { ui, prices } = this;
    if (prices) for (const [way, icon] of ui.costItem.entries()) showRunePrice(icon, ui.costNum[way], ...prices.GetRefreshObj(way));
  }

  private OnItemChanged({ data: itemType }: Heard<'bagRecordChanged'>): void {
    // The bag reports changes of other items too; the prices are redrawn only if the changed item
    // is one that can pay for a roll.
    if (this.prices?.GetRefreshItems().includes(itemType)) this.PartUI_Cost();
  }

  private OnBtnRecast(way: number): void {
    const { mRune: rune } = this;
    // Without a price row the pair becomes 0 and 0, and the zero item type ends the method on the
    // next line, before the bag is checked.
    const [itemType, amount] = this.prices?.GetRefreshObj(way) ?? [0, 0];
    if (!rune || !itemType || !MainCommon.CheckItemNum(itemType, amount, true)) return;
    const request = MsgVD.CreateRuneRefreshCampAttrReq(rune.idRune, itemType);
    // A new roll would give up the equal attributes that are waiting, so the player is first told
    // how many there are and of which kind. In the other cases the request goes out at once.
    if (rune.NewCampAttr1 > 0 && rune.isRecastAllSame) {
      const attribute = s_effect.Ins.QueryDesc(s_rune_camp_attr.Ins.Query(rune.NewCampAttr1)?.sk_attr_type ?? 0);
      this.askBefore(request, strHtmlFormat(GIVE_UP_EQUAL_ONES, rune.GetRecastAllSameNum, attribute));
    } else this.guard.send(request);
  }

  private OnBtnSave(): void {
    const { mRune: rune } = this;
    if (rune?.isInRecast) this.askBefore(MsgVD.CreateRuneSaveCampAttrReq(rune.idRune), strGet(REALLY_SAVE));
  }

  /**
   * The request is complete before the question opens, so a yes sends it for the rune and item of
   * the tap, whatever the window holds by then.
   */
  private askBefore(request: Message, question: string, onAnswer?: () => void): void {
    askThen(question, () => void this.guard.send(request, onAnswer));
  }
}

registerWindow('WndRuneRecast', WndRuneRecast, parts, DIALOG);
