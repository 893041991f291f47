import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import type { RuneInfo } from '../runes/RuneInfo';
import { skillOf } from '../runes/runeSkills';
import { showRune, showRuneSkill } from '../runes/runeViews';
import { ZXRuneMgr } from '../runes/ZXRuneMgr';
import { WashResult } from './WashResult';

const parts = {
  rune: Component,
  g_skill: each(Group, 0, 2),
  skill: each(Component, 0, 2),
  name: each(Label, 0, 2),
  desc: each(Label, 0, 2),
};

/** Shows a rune with the skills that it has just inherited. */
export class WndRuneInheritRet extends WashResult<typeof parts> {
  static get Ins(): WndRuneInheritRet {
    return singleton(this);
  }

  private mRune?: RuneInfo;

  Open(idRune: number): void {
    const rune = ZXRuneMgr.Ins.GetRuneInfo(idRune);
    if (!rune) return;
    this.mRune = rune;
    UIMgr.Ins.OpenWindow(WND.WndRuneInheritRet);
  }

  override OnUpdateUI(): void {
    const { ui, mRune: rune } = this;
    if (!rune) return;
    showRune(ui.rune, rune);
    for (const [n, group] of ui.g_skill.entries()) {
      const skill = skillOf(rune, n);
      visible(group, !!skill);
      showRuneSkill(ui.skill[n], skill, ui.name[n], ui.desc[n]);
    }
  }

  ReloginClearData(): void {
    this.mRune = undefined;
  }
}

registerWindow('WndRuneInheritRet', WndRuneInheritRet, parts, { need_black: true });
