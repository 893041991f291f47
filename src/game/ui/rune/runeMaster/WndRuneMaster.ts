/*
 * Shows what the bond of a hero's two runes adds at its present and next level, with both runes
 * side by side below the figures of the bond. Open stores the hero's card type and card id: the
 * type leads to the bond group and the hero's camp, the id to the worn runes. OnUpdateUI fills the
 * bond through PartUI_Attr and showSums, then draws each rune through showRuneColumn, which is
 * also given the other rune to find repeated skills. The two columns have the same structure and
 * differ only in the prefix of their part names.
 */
import { strFormat, strHtmlFormateParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { bindParts, each, type Numbered, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_card } from '#game/data/tables/s_card';
import { GetEffectStr } from '#game/data/tables/s_effect';
import { s_rune_camp_attr } from '#game/data/tables/s_rune_camp_attr';
import { s_rune_gay } from '#game/data/tables/s_rune_gay';
import { s_rune_gay_attr } from '#game/data/tables/s_rune_gay_attr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { RuneInfo } from '../runes/RuneInfo';
import { repeatsSkill, skillOf } from '../runes/runeSkills';
import {
  ACTIVE_COLOUR,
  INACTIVE_COLOUR,
  openRuneSkillTip,
  plainFrame,
  SLOT_OPENS_AT,
  showCampAttribute,
  showRuneSkill,
} from '../runes/runeViews';
import { ZXRuneMgr } from '../runes/ZXRuneMgr';

const REACHED = 20010517;
const TO_BEGIN = 20010518;
const TO_GO_ON = 20010519;

/** The parts that show one of the hero's two runes. Their names begin with the side. */
const runeColumn = (side: string) => ({
  camp: each(Group, 0, 3, `${side}_g_camp#`),
  campGround: each(Image, 0, 3, `${side}_camp_bg#`),
  campText: each(Label, 0, 3, `${side}_camp_attr#`),
  campMark: each(Image, 0, 3, `${side}_camp_icon#`),
  slot: each(Group, 0, 4, `${side}_g_skill#`),
  skill: each(Component, 0, 4, `${side}_skill#`),
  lock: each(Group, 0, 4, `${side}_g_skill_lock#`),
  lockText: each(Label, 0, 4, `${side}_lbl_open#`),
  repeat: each(Group, 0, 4, `${side}_skill_repeat#`),
});
/**
 * Derived from runeColumn, so a part added there is known here at once.
 */
type RuneColumn = Ui<ReturnType<typeof runeColumn>>;

/** Rune slot → its column. */
const COLUMNS = { 1: runeColumn('left'), 2: runeColumn('right') };

const ownParts = {
  btnLev: Button,
  g_leftEmpty: Group,
  g_left_has: Group,
  leftDesc: Label,
  g_left: each(Group, 0, 9),
  left_attr: each(Label, 0, 9),
  g_right_show: Group,
  rightDesc: Label,
  g_right: each(Group, 0, 9),
  right_attr: each(Label, 0, 9),
  text_max: Label,
  g_camp: Group,
};

/** The bond of a hero's two runes: what it adds now and at its next level, and the two runes side by side. */
export class WndRuneMaster extends UIBase<typeof ownParts> {
  static get Ins(): WndRuneMaster {
    return singleton(this);
  }

  private mCardType = 0;
  private mIdCard = 0;

  Open(cardType: number, idCard: number): void {
    this.mCardType = cardType;
    this.mIdCard = idCard;
    UIMgr.Ins.OpenWindow(WND.WndRuneMaster);
  }

  override OnCreateWindow(): void {
    // The taps are set up once per skin, but the rune is looked up at each tap, because the hero
    // and his runes can change after the window is created. Slots 1 and 2 are the left and right
    // column.
    for (const pos of [1, 2] as const)
      this.tap(this.column(pos).skill, (slot) =>
        openRuneSkillTip(skillOf(ZXRuneMgr.Ins.GetCardRune(this.mIdCard).get(pos), slot), plainFrame),
      );
  }

  override OnUpdateUI(): void {
    this.PartUI_Attr();
    const worn = ZXRuneMgr.Ins.GetCardRune(this.mIdCard);
    const [left, right] = [worn.get(1), worn.get(2)];
    const camp = s_card.Ins.QueryCamp(this.mCardType);
    // The camp area is shown as soon as either rune has a camp; a missing rune counts as having
    // none.
    visible(this.ui.g_camp, !!left?.camp || !!right?.camp);
    showRuneColumn(this.column(1), left, right, camp);
    showRuneColumn(this.column(2), right, left, camp);
  }

  override OnHideWindow(): void {
    this.mCardType = this.mIdCard = 0;
  }

  /**
   * Finds the parts of one column in the present skin, by the prefixed names given in COLUMNS.
   */
  private column(pos: 1 | 2): RuneColumn {
    return bindParts(COLUMNS[pos], this.mCurSkin);
  }

  private PartUI_Attr(): void {
    const { ui } = this;
    const bonds = s_rune_gay_attr.Ins;
    const level = ZXRuneMgr.Ins.GetLowRuneLev(this.mIdCard);
    const group = s_rune_gay.Ins.Query(this.mCardType)?.sk_group ?? 0;
    // Either row can be missing: current before the first bond level is reached, next when there
    // is no higher one. The code below treats the two cases separately.
    const [current, next] = [bonds.QueryItemFloor(level, group), bonds.QueryNextItem(level, group)];

    // A master level of 0 leaves the button's label empty, just as a missing row does.
    ui.btnLev.label = current?.sk_masterlev ? String(current.sk_masterlev) : '';
    visible(ui.g_leftEmpty, !current);
    for (const part of [ui.g_left_has, ui.leftDesc]) visible(part, !!current);
    if (current) ui.leftDesc.textFlow = strHtmlFormateParse(REACHED, current.sk_lev);
    showSums(ui.g_left, ui.left_attr, bonds.QueryAddAttr(level, group), current ? ACTIVE_COLOUR : INACTIVE_COLOUR);

    visible(ui.text_max, !next);
    visible(ui.g_right_show, !!next);
    // The right side is already hidden at this point, and without a next row there is nothing to
    // fill it with.
    if (!next) return;
    // The needed level is passed on both sides of the present one. At level 12 with the next bond
    // at 20, the text receives 20, 12 and 20.
    ui.rightDesc.textFlow = strHtmlFormateParse(current ? TO_GO_ON : TO_BEGIN, next.sk_lev, level, next.sk_lev);
    showSums(ui.g_right, ui.right_attr, bonds.QueryAddAttr(next.sk_lev, group), INACTIVE_COLOUR);
  }
}

function showSums(
  lines: Numbered<Group>,
  labels: Numbered<Label>,
  { types, vals }: { types: number[]; vals: number[] },
  colour: number,
): void {
  for (const [n, line] of lines.entries()) {
    visible(line, types[n] > 0);
    labels[n].text = GetEffectStr(types[n], vals[n], ':');
    labels[n].textColor = colour;
  }
}

/**
 * Draws one rune's camp attributes and skill slots. The rune may be missing; then no line or slot
 * is visible, though the loops still run and clear what an earlier rune left.
 */
function showRuneColumn(ui: RuneColumn, rune: RuneInfo | undefined, other: RuneInfo | undefined, herosCamp: number): void {
  for (const [n, line] of ui.camp.entries()) {
    const row = rune && s_rune_camp_attr.Ins.Query(rune.campAttrArr[n]);
    visible(line, !!row);
    // The flag tells whether the rune's camp matches the hero's, and it is the same for all lines
    // of one rune.
    if (row) showCampAttribute(row, rune.camp === herosCamp, ui.campText[n], ui.campGround[n], ui.campMark[n]);
  }
  for (const [n, slot] of ui.slot.entries()) {
    const skill = skillOf(rune, n);
    // An empty slot stays visible only on a colourful rune, where it is shown with a lock; on
    // other runes it disappears.
    visible(slot, !!skill || !!rune?.isColorful);
    showRuneSkill(ui.skill[n], skill);
    // The mark depends on the other rune, so both columns have to be redrawn when either rune
    // changes.
    ui.repeat[n].visible = !!skill && repeatsSkill(other, skill);
    ui.lock[n].visible = !skill;
    // The text of the lock names the level at which this slot opens, which is asked of the rune
    // for each slot.
    if (rune && !skill) ui.lockText[n].text = strFormat(SLOT_OPENS_AT, rune.GetCampSkillOpLev(n));
  }
}

/** The parts of both columns in one object, so that missing ones are noticed. The slot's number keeps their names apart. */
const columnParts = Object.entries(COLUMNS).flatMap(([pos, column]) => Object.entries(column).map(([name, part]) => [name + pos, part]));

// The numbered keys, such as camp1 and camp2, serve this registration only; the window itself
// reaches these parts through column, under their plain names.
registerWindow('WndRuneMaster', WndRuneMaster, { ...ownParts, ...Object.fromEntries(columnParts) }, DIALOG);
