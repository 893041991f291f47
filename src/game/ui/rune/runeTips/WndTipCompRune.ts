/*
 * Describes a type of rune rather than one that the player owns, so everything comes from tables.
 * `Open` accepts only item types that are runes. `OnUpdateUI` takes the heading from the type's
 * own row, and the attributes and skill groups from its row of random draws. Each skill group
 * becomes one label: a linked skill name if the outcome is certain, otherwise a text that depends
 * on the ratings in the group.
 */
import { strFormat, strGet } from '#core/base/strings';
import { translated } from '#core/base/translated';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IsRune } from '#game/data/itemKinds';
import { s_rune } from '#game/data/tables/s_rune';
import { type AttrInfo, s_rune_rand } from '#game/data/tables/s_rune_rand';
import { s_rune_skill_group, type s_rune_skill_group_item } from '#game/data/tables/s_rune_skill_group';
import { s_skill } from '#game/data/tables/s_skill';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import type { TextRun, TextStyle } from '#platform/text/TextRun';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { openSkillLink, qualityBand, skillLink } from '../runes/runeViews';
import { attributeParts, showAttributes } from './tipBlocks';

/**
 * Used if the attributes are not drawn at random, and also if the type has no attribute data.
 */
const FIXED_ATTRIBUTES = 10000421;
const RANDOM_ATTRIBUTES = 10000422;
const SKILL_COUNT = 22000029;
/**
 * This text and the next enclose the name of a certain skill.
 */
const BEFORE_SKILL = 10000419;
const AFTER_SKILL = 10000420;
/**
 * Fallback for a combination of ratings that `RATED_SKILL` does not list.
 */
const ANY_SKILL = 22000032;
/** Text ids for a random skill, by the ratings that it can have. */
const RATED_SKILL: Readonly<Record<string, number>> = { '1': 22000048, '2': 22000049, '1,2': 22000047 };

const AROUND_SKILL: TextStyle = { textColor: 0xfff195 };
/**
 * Keyed by the level of the skill. Other levels keep the white that `describeDraw` starts from.
 */
const LEVEL_STYLES: Readonly<Record<number, TextStyle>> = {
  1: { textColor: 0xbfe6f1, strokeColor: 0x0a43a2 },
  2: { textColor: 0xfcc7ff, strokeColor: 0x5b0777 },
  3: { textColor: 0xffd1a9, strokeColor: 0x9e3b00 },
};

/** For each type, only this many of the possible attributes are listed. */
const SHOWN_ATTRIBUTES = 3;

/**
 * There are three skill labels, numbered from 0 like the skill groups that fill them.
 */
const parts = {
  ...attributeParts,
  img_qua: Image,
  item: Component,
  equip_name: Label,
  attrNum: Label,
  g_skill: Group,
  skillNum: Label,
  skill: each(Label, 0, 2),
  g_skillList: Button,
};

/** What a rune of a certain type can have: its possible attributes and skills. */
export class WndTipCompRune extends UIBase<typeof parts> {
  static get Ins(): WndTipCompRune {
    return singleton(this);
  }

  private mItemType = 0;

  Open(itemType: number): void {
    // For any other item the window does not open, and the type stored before stays.
    if (!IsRune(itemType)) return;
    this.mItemType = itemType;
    UIMgr.Ins.OpenWindow(WND.WndTipCompRune);
  }

  override OnCreateWindow(): void {
    // Receives the taps on the link that `describeDraw` puts on a skill's name.
    for (const label of this.ui.skill) this.AddCtrlLsn(label, openSkillLink, Events.LINK);
    this.tap(this.ui.g_skillList, () => {
      // The type must be passed on before this tip closes itself; the preview gets no owner, since
      // no owned rune is involved.
      getWnd('WndRunePreview').Open(this.mItemType);
      this.SimpleClose();
    });
  }

  override OnUpdateUI(): void {
    const { ui, mItemType: type } = this;
    const kind = s_rune.Ins.Query(type);
    if (kind) {
      ui.img_qua.source = qualityBand(kind.sk_quality);
      item.SetType(ui.item, type);
      item.SetTypeName(ui.equip_name, type);
    }
    // A type without such a row still gets drawn: the attribute list is empty and the skill block
    // is hidden.
    const draws = s_rune_rand.Ins.QueryByType(type);
    this.PartUI_Attr(draws?.attrInfo);
    this.PartUI_Skill(draws?.arrSkillGroup ?? []);
  }

  /**
   * Renames the fields to those that `showAttributes` reads. Of 8 possible random attributes 3 are
   * listed, while the heading text receives `info.total`.
   */
  private PartUI_Attr(info: AttrInfo | undefined): void {
    const lines = info?.arrAttr.slice(0, SHOWN_ATTRIBUTES).map(({ eType, val }) => ({ sk_attr_type: eType, sk_attr_val: val }));
    this.ui.attrNum.text = info?.bRan ? strFormat(RANDOM_ATTRIBUTES, info.total) : strGet(FIXED_ATTRIBUTES);
    showAttributes(this.ui, lines ?? []);
  }

  /**
   * With 2 groups, labels 0 and 1 are filled and label 2 is hidden. Without groups the whole block
   * disappears.
   */
  private PartUI_Skill(groups: readonly number[]): void {
    const { ui } = this;
    visible(ui.g_skill, groups.length > 0);
    ui.skillNum.text = strFormat(SKILL_COUNT, groups.length);
    for (const [n, label] of ui.skill.entries()) {
      visible(label, n < groups.length);
      if (label.visible) label.textFlow = describeDraw(s_rune_skill_group.Ins.QueryGroup(groups[n]));
    }
  }
}

/** If only one skill is possible, its name with a link to its tip. Otherwise, a text with the possible ratings. */
function describeDraw(members: readonly s_rune_skill_group_item[]): TextRun[] {
  if (members.length > 1) {
    // Duplicates are dropped and the rest is sorted, so the order of the members does not matter:
    // ratings 2, 1, 2 become '1,2', which selects 22000047. A rating 3 among them would lead to
    // `ANY_SKILL`.
    const ratings = [...new Set(members.map(({ sk_evaluate }) => sk_evaluate))].sort().join();
    return [{ text: strGet(RATED_SKILL[ratings] ?? ANY_SKILL) }];
  }
  // An empty group has no member to read, so it gives no skill and, like an unknown skill, an
  // empty text.
  const skill = members.length ? s_skill.Ins.QueryItem(members[0].sk_skill) : undefined;
  if (!skill) return [];
  // The order of the spread matters: the level's colours replace the white default. Level 2 gives
  // 0xfcc7ff with an outline, and an unlisted level stays white without one. The quality in the
  // link comes from the group's row, not from the skill.
  const style = { textColor: 0xffffff, ...LEVEL_STYLES[skill.sk_lev], link: skillLink(skill.sk_id, members[0].sk_quality) };
  // Three runs, because only the name carries the link and the colours of its level.
  return [
    { text: strGet(BEFORE_SKILL), style: AROUND_SKILL },
    { text: translated('【{0}】', skill.sk_name), style },
    { text: strGet(AFTER_SKILL), style: AROUND_SKILL },
  ];
}

registerWindow('WndTipCompRune', WndTipCompRune, parts, DIALOG);
