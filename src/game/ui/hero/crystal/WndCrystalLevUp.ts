/*
 * Compares a hero's own level with that of the crystal, then fades out and closes by itself.
 * `OpenWindow` stores the slot and the hero who left it, `OnUpdateUI` checks them against the
 * slot's present state and starts the fade, and hiding the window clears both.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Tween } from '#platform/tween/Tween';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { IN_CRYSTAL } from '../main/heroStats';
import { ZxCrystalSlotMgr } from './ZxCrystalSlotMgr';

const HAS_LEFT = 21999990;
const HAS_ENTERED = 21999991;

/**
 * The stroke of 0 has to be set, because the two labels swap roles: one that showed the crystal's
 * level last time still has a stroke of 2.
 */
const OWN_LEVEL = { textColor: 0xffeeac, stroke: 0 };

const parts = { gMain: Group, cardHead: Component, oldLev: Label, newLev: Label, desc: Label };

/** Shows for a moment how a hero's level has changed as he entered or left the crystal. */
export class WndCrystalLevUp extends UIBase<typeof parts> {
  static get Ins(): WndCrystalLevUp {
    return singleton(this);
  }

  private mPos = 0;
  private mCardID = 0;

  /** `idLeft` is the hero who has left the slot; 0 when one has entered it. */
  OpenWindow(pos: number, idLeft = 0): void {
    this.mPos = pos;
    this.mCardID = idLeft;
    UIMgr.Ins.OpenWindow(WND.WndCrystalLevUp);
  }

  override OnUpdateUI(): void {
    const { ui, mCardID: idLeft } = this;
    const crystal = ZxCrystalSlotMgr.Ins;
    const slot = crystal.GetCrystalSlotInfoByPos(this.mPos);
    // On leaving, the slot must no longer hold `idLeft`; on entering, `idLeft` is 0, so the slot
    // must not be empty. If the slot does not bear this out, the window closes without showing
    // anything.
    const card = slot && slot.idCard !== idLeft ? ZxCardMgr.Ins.GetCInfo(idLeft || slot.idCard) : undefined;
    if (!card) {
      this.SimpleClose();
      return;
    }
    // With an own level of 40 and a crystal level of 100, entering shows 40 and then 100, leaving
    // shows 100 and then 40.
    const [lent, own] = idLeft ? [ui.oldLev, ui.newLev] : [ui.newLev, ui.oldLev];
    Object.assign(lent, IN_CRYSTAL, { stroke: 2, text: `Lv.${crystal.CrystalLev}` });
    Object.assign(own, OWN_LEVEL, { text: `Lv.${card.u8Lev}` });
    ui.desc.text = strGet(idLeft ? HAS_LEFT : HAS_ENTERED);
    item.SetParam(ui.cardHead, tmpItemParam.get().SetCardInfo(card).SetTipNone());

    const [waitMs, fadeMs] = ZX_GLOBAL.CRYSTAL_SET_SUCCESS_CLOSE_DELAY;
    // A second update while the window is open starts the wait anew; otherwise the earlier tween
    // would still close the window at its old time.
    this.stopFading();
    Tween.get(ui.gMain)
      .wait(waitMs)
      .to({ alpha: 0 }, fadeMs)
      .call(() => this.SimpleClose());
  }

  override OnHideWindow(): void {
    this.stopFading();
    this.mPos = this.mCardID = 0;
  }

  /**
   * The fade ends at alpha 0, so alpha has to be restored here or the group would be invisible at
   * the next opening.
   */
  private stopFading(): void {
    Tween.removeTweens(this.ui.gMain);
    this.ui.gMain.alpha = 1;
  }
}

registerWindow('WndCrystalLevUp', WndCrystalLevUp, parts, { need_black: true });
