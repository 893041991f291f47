import { strFormat, strGet } from '#core/base/strings';
import { ZXTimer } from '#core/base/ZXTimer';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import type { CrystalSlotInfo } from './CrystalSlotInfo';
import { ZxCrystalSlotMgr } from './ZxCrystalSlotMgr';

const OK_IN_SECONDS = 310000106;
const OK = 30000228;

const parts = { cardEnhance: Component, cardOri: Component, btnConfirm: Button, btnCancel: Button };

/** Asks before a hero leaves the crystal. The player has to wait a moment, since the slot closes for a day. */
export class WndCtystalUnload extends UIBase<typeof parts> {
  static get Ins(): WndCtystalUnload {
    return singleton(this);
  }

  private mCSInfo?: CrystalSlotInfo;
  private readonly mTimer = new ZXTimer(SECOND_MS, ZX_GLOBAL.CRYSTAL_UNLOAD_CONFIRM_DELAY);
  private readonly subscriptions = new Subscriptions(this);

  OpenWindow(slot: CrystalSlotInfo): void {
    this.mCSInfo = slot.Clone();
    UIMgr.Ins.OpenWindow(WND.WndCtystalUnload);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnConfirm, () => this.OnBtnConfirm());
    this.tap(this.ui.btnCancel, () => this.SimpleClose());
  }

  override OnInit(): void {
    this.subscriptions.on(this.mTimer, Events.TIMER, this.PartUI_Confirm);
    this.mTimer.start();
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const card = ZxCardMgr.Ins.GetCInfo(this.mCSInfo?.idCard ?? 0);
    this.PartUI_Confirm();
    if (!card) return;
    item.SetParam(ui.cardEnhance, tmpItemParam.get().SetCardInfo(card).SetLev(card.CrystalLev).SetTipNone());
    // Set without his record, or the level would appear in the crystal's colours.
    item.SetParam(ui.cardOri, tmpItemParam.get().SetItemType(card.idCardType).SetStarLev(card.u32Star).SetLev(card.u8Lev).SetTipNone());
  }

  override OnHideWindow(): void {
    this.mTimer.reset();
    this.mCSInfo = undefined;
  }

  private PartUI_Confirm(): void {
    const left = ZX_GLOBAL.CRYSTAL_UNLOAD_CONFIRM_DELAY - this.mTimer.currentCount;
    this.ui.btnConfirm.enabled = left <= 0;
    this.ui.btnConfirm.label = left > 0 ? strFormat(OK_IN_SECONDS, left) : strGet(OK);
  }

  /** Without the crystal's level he may have to take off his wicked equipment, so the bag must have room for it. */
  private OnBtnConfirm(): void {
    const { mCSInfo: slot } = this;
    const wicked = WickedEquipMgr.Ins;
    if (!slot || !wicked.CheckBag(wicked.GetEquipedObj(slot.idCard).size, true)) return;
    if (ZxCrystalSlotMgr.Ins.OnCrystalSlotReq(slot.idCard, slot.nSlotPos, false)) this.SimpleClose();
  }
}

registerWindow('WndCtystalUnload', WndCtystalUnload, parts, DIALOG);
