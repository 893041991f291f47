import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { setComponentGray } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import type { RuneInfo } from '../runes/RuneInfo';
import { repeatsSkill, skillOf } from '../runes/runeSkills';
import { lookAtRune, openRuneSkillTip, plainFrame, showRune, showRuneSkill } from '../runes/runeViews';
import { ZXRuneMgr } from '../runes/ZXRuneMgr';

const HAS_STARS = 21001443;
const REALLY_REPEAT = 440000102;

const parts = {
  g_tbl: Group,
  item: Component,
  g_rune_skill: each(Group, 0, 2),
  skill: each(Component, 0, 2),
  val: each(Label, 0, 2),
  repeat: each(Group, 0, 2),
  btnEquip: Button,
};

/** A rune that can be used up in a wash, with its first three skills. */
export class WndRuneWashList_tbl extends BaseItemRenderer<typeof parts, RuneInfo> {
  override OnCreateTbl(): void {
    const { ui } = this;
    this.tap(ui.item, () => lookAtRune(this.data));
    this.tap(ui.g_rune_skill, (slot) => openRuneSkillTip(skillOf(this.data, slot), plainFrame));
    this.tap(ui.btnEquip, () => this.OnBtnEquip());
  }

  OnDataChg(): void {
    const { ui, data: rune } = this;
    const rivals = runesToCompare();
    showRune(ui.item, rune);
    setComponentGray(ui.g_tbl, rune.starLev > 0);
    for (const [slot, group] of ui.g_rune_skill.entries()) {
      const skill = skillOf(rune, slot);
      visible(group, !!skill);
      showRuneSkill(ui.skill[slot], skill, ui.val[slot]);
      ui.repeat[slot].visible = !!skill?.group.sk_evaluate && rivals.some((rival) => repeatsSkill(rival, skill));
    }
  }

  private OnBtnEquip(): void {
    const { data: rune } = this;
    const choose = () => {
      getWnd('WndRuneWash').SetMaterial(rune);
      getWnd('WndRuneWashList').SimpleClose();
    };
    const repeats = [...this.ui.repeat].some((mark) => mark.visible);
    if (rune.starLev > 0) errorTip_strGet(HAS_STARS);
    else if (repeats) askThen(strGet(REALLY_REPEAT), choose);
    else choose();
  }
}

/** The rune that is washed and, if the hero in the hero window wears it, his other rune. */
function runesToCompare(): RuneInfo[] {
  const target = getWnd('WndRuneWash').Target;
  if (!target) return [];
  const worn = [...ZXRuneMgr.Ins.GetCardRune(getWnd('WndHeroMain').mCard.idCard).values()];
  return worn.includes(target) ? worn : [target];
}

registerView('WndRuneWashList_tbl', WndRuneWashList_tbl, parts, 'Rune_elect_tblSkin');
