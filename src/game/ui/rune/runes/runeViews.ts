/** What several rune windows show in the same way. */

import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_card } from '#game/data/tables/s_card';
import { GetEffectStr } from '#game/data/tables/s_effect';
import type { s_rune_camp_attr_item } from '#game/data/tables/s_rune_camp_attr';
import { MoneyFormate, neededText } from '#game/data/text/numberTexts';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { partOf } from '#game/ui/common/fill';
import { ItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { SetCommonTextColor, setComponentGray } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import type { Component } from '#platform/ui/Component';
import type { Image } from '#platform/ui/Image';
import type { Label } from '#platform/ui/Label';
import type { RuneInfo } from './RuneInfo';
import { frameOfSkill, type RuneSkill } from './runeSkills';

export const AT_LAST_STAR = 10000405;
export const SLOT_OPENS_AT = 20010509;

/** The colours of attributes that have an effect, and of those that have none. */
export const ACTIVE_COLOUR = 0x4efd00;
export const INACTIVE_COLOUR = 0x99978f;

const ENOUGH_COLOUR = 0x0ec000;
const SHORT_COLOUR = 0xff6d5f;

export interface Attribute {
  readonly sk_attr_type: number;
  readonly sk_attr_val: number;
}

/** For a slot that shows the rune but opens no tip. */
export const runeParam = (rune: RuneInfo | undefined): ItemParam => new ItemParam().SetRuneInfo(rune).SetTipNone();

export function showRune(slot: Component, rune: RuneInfo): void {
  item.SetParam(slot, runeParam(rune));
}

/** Opens the tip of a rune without its buttons. */
export function lookAtRune(rune: RuneInfo): void {
  getWnd('WndTipRune').Open(rune, 0, 0, false);
}

/** The picture behind the head of a tip. */
export const qualityBand = (quality: number): string => `ywbg206_${quality}_png`;

/** "Attack:120"; empty if there is no row. */
export const attributeText = (row: Attribute | undefined): string => (row ? GetEffectStr(row.sk_attr_type, row.sk_attr_val, ':') : '');

/** Shows a skill's icon and, if there are labels for them, its name and description. Without a skill they are empty. */
export function showRuneSkill(icon: Component, skill: RuneSkill | undefined, name?: Label, desc?: Label): void {
  icon.visible = !!skill;
  if (skill) item.SetRuneSkill(icon, skill.group.sk_id, skill.level);
  if (name) name.text = skill?.row.sk_name ?? '';
  if (desc) desc.text = skill?.row.sk_real_desc ?? '';
}

export function openRuneSkillTip(skill: RuneSkill | undefined, frameOf: (skill: RuneSkill) => number = frameOfSkill): void {
  if (skill) getWnd('WndTipSkill').OpenSkill(skill.row.sk_id, frameOf(skill));
}

/** The quality of the frame at the skill's first level, for `openRuneSkillTip`. */
export const plainFrame = ({ group }: RuneSkill): number => group.sk_quality;

/** The link to a skill's tip, for marked-up text: "300001002-4". `openSkillLink` opens it. */
export const skillLink = (skillId: number, quality: number): string => `${skillId}-${quality}`;

export function openSkillLink({ data }: { data?: unknown }): void {
  const [skillId, quality] = String(data).split('-').map(Number);
  getWnd('WndTipSkill').OpenSkill(skillId, quality);
}

/** The picture before a camp attribute. It is lit if the hero belongs to the rune's camp. */
export const campMark = (matches: boolean): string => `ywbg207_${matches ? 2 : 1}_png`;

export function isOfHerosCamp({ camp }: RuneInfo, idCard: number): boolean {
  const card = ZxCardMgr.Ins.GetCInfo(idCard);
  return !!card && s_card.Ins.QueryCamp(card.idCardType) === camp;
}

/** Shows a camp attribute on a coloured background. */
export function showCampAttribute(row: s_rune_camp_attr_item, matches: boolean, text: Label, ground: Image, mark: Image): void {
  text.text = attributeText(row);
  text.textColor = matches ? ACTIVE_COLOUR : INACTIVE_COLOUR;
  ground.source = row.GetBgSource();
  mark.source = campMark(matches);
}

/** Shows "1.2K/500". It is green if the player has enough. */
export function showCount(label: Label, have: number, need: number): void {
  label.text = `${MoneyFormate(have)}/${neededText(need, 1, 1000)}`;
  SetCommonTextColor(label, have >= need);
}

/** Shows the price above a button: the item's icon, how many the player has, and how many it costs. */
export function showRunePrice(icon: Image, label: Label, itemType: number, amount: number): void {
  const have = amountHeld(itemType);
  icon.source = IconInfoMgr.Ins.QueryItem(itemType);
  showCount(label, have, amount);
  label.textColor = have >= amount ? ENOUGH_COLOUR : SHORT_COLOUR;
}

/** Shows the slot for the runes that are used up. It is grey until enough are chosen. A red dot says that the player has enough. */
export function showMaterialRunes(
  slot: Component,
  dot: Image,
  itemType: number,
  counts: { picked: number; needed: number; free: number },
): void {
  const isShort = counts.picked < counts.needed;
  item.SetType(slot, itemType);
  setComponentGray(partOf(slot, 'ImgItem'), isShort);
  dot.visible = isShort && counts.free >= counts.needed;
}
