/*
 * Draws a free rune with up to three attributes and its skills, and passes the player's taps on.
 * The icon opens the rune's tip for the hero and slot held by the list window, the button asks
 * that window to wear the rune, and a skill's name is a link that openSkillLink handles. The row
 * keeps no state of its own beyond its data.
 */
import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_rune_attr } from '#game/data/tables/s_rune_attr';
import { getWnd } from '#game/ui/getWnd';
import { Events } from '#platform/events/GameEvent';
import type { TextRun } from '#platform/text/TextRun';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import type { RuneInfo } from '../runes/RuneInfo';
import { type RuneSkill, skillsOf } from '../runes/runeSkills';
import { attributeText, openSkillLink, showRune, skillLink } from '../runes/runeViews';

const WEAR = 10000418;
const NO_SKILLS = 21001434;

const parts = { item: Component, btnEquip: Button, val: each(Label, 0, 2), skill: Label };

/**
 * This is a function so that the window is looked up at the moment of a tap, not while the modules
 * load.
 */
const runeList = () => getWnd('WndRuneList');

/** A free rune with its attributes and skills, and the button that wears it. */
export class WndRuneList_tbl extends BaseItemRenderer<typeof parts, RuneInfo> {
  override OnCreateTbl(): void {
    const { ui } = this;
    this.tap(ui.item, () => getWnd('WndTipRune').Open(this.data, runeList().CardID, runeList().EquipPos));
    this.tap(ui.btnEquip, () => runeList().Wear(this.data));
    this.AddCtrlLsn(ui.skill, openSkillLink, Events.LINK);
  }

  OnDataChg(): void {
    const { ui, data: rune } = this;
    showRune(ui.item, rune);
    ui.btnEquip.label = strGet(WEAR);
    for (const [n, label] of ui.val.entries()) {
      // A rune may have fewer attributes than there are labels; a label without an attribute id is
      // hidden.
      visible(label, !!rune.attrArr[n]);
      label.text = attributeText(s_rune_attr.Ins.QueryLev(rune.attrArr[n], rune.starLev));
    }
    ui.skill.textFlow = rune.hasSkill ? linksTo(skillsOf(rune)) : [{ text: strGet(NO_SKILLS) }];
  }
}

/** "[Wrath] [Parry]", with a link from each name to the skill's tip. */
function linksTo(skills: readonly RuneSkill[]): TextRun[] {
  // Each skill becomes three runs, and only the middle one, its name, carries the link. With two
  // skills, the first ends in a bracket and a space and the second in a bare bracket, six runs in
  // all. The link holds the skill's id and a quality raised by the level: a group quality of 4 at
  // level 2 gives 6.
  return skills.flatMap(({ group, level, row }, i) => [
    { text: '[' },
    { text: row.sk_name, style: { underline: true, link: skillLink(row.sk_id, group.sk_quality + level) } },
    { text: i < skills.length - 1 ? '] ' : ']' },
  ]);
}

registerView('WndRuneList_tbl', WndRuneList_tbl, parts, 'Equip_List_tbl_RuneSkin');
