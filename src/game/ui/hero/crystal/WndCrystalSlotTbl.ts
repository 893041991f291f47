import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { CrystalSlotFlag } from '#game/flag/hero/CrystalSlotFlag';
import { countdownText } from '#game/model/timeTexts';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { getWnd } from '#game/ui/getWnd';
import { Tween } from '#platform/tween/Tween';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Item } from '#wire/Item';
import { CrystalSlotInfo } from './CrystalSlotInfo';
import { ZxCrystalSlotMgr } from './ZxCrystalSlotMgr';

const OPEN_THE_ONE_BEFORE = 21999992;
const END_COOL_DOWN = 21999994;

const parts = { gSlot: Group, imgLock: Group, cardHead: Component, btnAdd: Group, gCool: Group, coolTime: Label, effect: Group };

const PULSE_MS = 450;

/** One slot of the crystal, by its position: locked, cooling down, empty, or with a hero. */
export class WndCrystalSlotTbl extends BaseItemRenderer<typeof parts, number> {
  private get slot(): CrystalSlotInfo {
    return ZxCrystalSlotMgr.Ins.GetCrystalSlotInfoByPos(this.data) ?? new CrystalSlotInfo(this.data);
  }

  /** How far the slot is from the last one that is open: 1 for the slot that is sold next, 0 or less for an open one. */
  private get beyondOpen(): number {
    return this.data - ZxCrystalSlotMgr.Ins.GetSlotTotal();
  }

  override OnCreateTbl(): void {
    const { ui } = this;
    this.tap(ui.imgLock, () => (this.beyondOpen > 1 ? errorTip_strGet(OPEN_THE_ONE_BEFORE) : getWnd('WndCrystalSlot').OnBtnAddNum()));
    this.tap(ui.cardHead, () => getWnd('WndCtystalUnload').OpenWindow(this.slot));
    this.tap(ui.btnAdd, () => getWnd('WndCrystalSlotInsert').OpenWindow(this.slot));
    this.tap(ui.gCool, () => this.OnSpeedUpCool());
  }

  OnDataChg(): void {
    const { ui, beyondOpen } = this;
    const card = beyondOpen > 0 ? undefined : ZxCardMgr.Ins.GetCInfo(this.slot.idCard);
    this.stopTweens();
    ui.gSlot.alpha = beyondOpen > 1 ? ZX_GLOBAL.CRYSTAL_EXTRA_LOCKING_ALPHA : 1;
    ui.imgLock.visible = beyondOpen > 0;
    ui.cardHead.visible = !!card;
    if (card) item.SetParam(ui.cardHead, tmpItemParam.get().SetCardInfo(card).SetLev(card.CrystalLev).SetTipNone());
    if (beyondOpen === 1 && CrystalSlotFlag.Ins.CanUnlockByitem())
      Tween.get(ui.imgLock, { loop: true }).to({ alpha: 0.4 }, PULSE_MS).to({ alpha: 1 }, PULSE_MS);
    this.UpdateCoolTime();
  }

  UpdateCoolTime(): void {
    const { ui } = this;
    const { coolingSeconds, idCard } = this.slot;
    const isEmpty = this.beyondOpen <= 0 && !idCard;
    ui.gCool.visible = isEmpty && coolingSeconds > 0;
    ui.btnAdd.visible = isEmpty && !coolingSeconds;
    ui.coolTime.text = countdownText(coolingSeconds);
  }

  /** Called when a slot has been bought. That slot opens, and the next one fades in. */
  PlayUnlock(): void {
    const { ui, beyondOpen } = this;
    if (beyondOpen === 1)
      Tween.get(ui.gSlot)
        .to({ alpha: 1 }, ZX_GLOBAL.CRYSTAL_SLOT_UNLOCK_ALPHA_STAY)
        .call(() => this.OnDataChg());
    if (beyondOpen !== 0) return;
    ui.imgLock.visible = false;
    const effect = tmpEft.get().SetEft('ui_kaisuo').SetPlayCount(1).SetCB(this.OnDataChg, this);
    UIEffect.AddEffectFront(
      ui.effect,
      effect.SetOffX(ZX_GLOBAL.CRYSTAL_UNLOCK_EFFECT_DEVIATION_X).SetOffY(ZX_GLOBAL.CRYSTAL_UNLOCK_EFFECT_DEVIATION_Y),
    );
  }

  protected override removedFromStage(): void {
    if (this.skin) this.stopTweens();
    super.removedFromStage();
  }

  private stopTweens(): void {
    for (const part of [this.ui.gSlot, this.ui.imgLock]) Tween.removeTweens(part);
    this.ui.imgLock.alpha = 1;
  }

  private OnSpeedUpCool(): void {
    if (ZxCrystalSlotMgr.Ins.SpeedupPos) return;
    const { speedUpCost: costNum, nSlotPos } = this.slot;
    getWnd('WndKnapsack').Open({
      content: strFormat(END_COOL_DOWN, costNum, item.GetName(Item.diamonds)),
      costItem: Item.diamonds,
      costNum,
      cbFunc: () => ZxCrystalSlotMgr.Ins.OnSpeedupCrystalSlotReq(nSlotPos),
    });
  }
}

registerView('WndCrystalSlotTbl', WndCrystalSlotTbl, parts, 'GoddessBlessing_tblSkin');
