import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { setComponentGray } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { openRuneSkillTip, SLOT_OPENS_AT, showRuneSkill } from '../runes/runeViews';
import type { WashSlot } from './washSlots';

const parts = {
  /** A skill and its box. `g_skill_l1` is the part of it that turns grey. */
  g_skill_l0: Group,
  g_skill_l1: Group,
  skill_l1: Component,
  name_l1: Label,
  check_l1: CheckBox,
  /** Shown instead of a skill until the player has chosen a material. */
  g_rand0: Group,
  g_lock: Group,
  opDesc: Label,
};

/** A skill slot of the target or the material of a wash. */
export class WndRuneWash_tbl extends BaseItemRenderer<typeof parts, WashSlot> {
  override OnCreateTbl(): void {
    this.tap(this.ui.skill_l1, () => openRuneSkillTip(this.data.skill));
    this.AddCtrlLsn(this.ui.check_l1, this.OnTick, Events.CHANGE);
  }

  OnDataChg(): void {
    const { ui } = this;
    const { skill, opensAt, isPlaceholder = false, canTick = false, isTicked = false, isGrey = false } = this.data;
    const isClosed = opensAt !== undefined;
    showRuneSkill(ui.skill_l1, skill, ui.name_l1);
    ui.check_l1.visible = canTick;
    ui.check_l1.selected = isTicked;
    setComponentGray(ui.g_skill_l1, isGrey);
    ui.g_rand0.visible = isPlaceholder;
    ui.g_lock.visible = isClosed;
    ui.g_skill_l0.visible = !!skill && !isClosed;
    ui.opDesc.text = isClosed ? strFormat(SLOT_OPENS_AT, opensAt) : '';
  }

  private OnTick(): void {
    getWnd('WndRuneWash').OnTick(this.data);
  }
}

registerView('WndRuneWash_tbl', WndRuneWash_tbl, parts, 'Rune_WashtblSkin');
