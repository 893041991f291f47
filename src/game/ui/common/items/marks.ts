/** What the marks on an item say. */

import { strFormat } from '#core/base/strings';
import {
  IsDirectionalEquip,
  IsEquip,
  IsGodGem,
  IsHeadFrame,
  IsPreviewEquip,
  IsRandomChip,
  IsRune,
  IsTalent,
  IsTalentChip,
} from '#game/data/itemKinds';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { s_equip } from '#game/data/tables/s_equip';
import { s_gem_star } from '#game/data/tables/s_gem_star';
import { GetRandChipCamp } from '#game/data/tables/s_item_type';
import { s_rune_rand } from '#game/data/tables/s_rune_rand';
import { s_rune_skill_group } from '#game/data/tables/s_rune_skill_group';
import { s_special_talent } from '#game/data/tables/s_special_talent';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { RUNE_MULTICOLOUR } from '#game/ui/rune/runes/RuneInfo';
import type { ItemParam } from '../ItemParam';

/** Stars in a row, or one great star with a number. */
export type Stars = { readonly image: string; readonly count: number } | { readonly text: string; readonly ground?: string };

const GREAT_STAR = 'ywtybg030_8_png';
const GOD_STAR = 'ywtybg030_9_png';
const GOD_LEVEL = 440000096;
/** From this quality on equipment has one great star with a number. Above this quality the star is that of the gods. */
const GREAT_QUALITY = 7;
/** Equipment of the gods shows its level only above this star. */
const LAST_PLAIN_STAR = 29;

const row = (kind: number, count: number): Stars => ({ image: `ywtybg001_${kind}_png`, count });
const great = (count: number, ground?: string): Stars | undefined => (count > 0 ? { text: String(count), ground } : undefined);

export function starsOf(param: ItemParam): Stars | undefined {
  const { itemType: type } = param;
  if (IsEquip(type)) return equipStars(s_equip.Ins.Query(type)?.sk_star ?? 0);
  if (IsRune(type)) return runeStars(param.star_lev, param.qua);
  if (IsTalent(type)) return row(param.qua - 1, param.star_lev);
  if (!IsPreviewEquip(type) || param.qua > GREAT_QUALITY) return undefined;
  const count = ZX_GLOBAL.GetEquipShowStar((type % 100) + 1);
  return param.qua === GREAT_QUALITY ? great(count) : row(param.qua - 1, count);
}

export function equipStars(star: number): Stars | undefined {
  if (!star) return undefined;
  const count = ZX_GLOBAL.GetEquipShowStar(star);
  const quality = ZX_GLOBAL.GetEquipQua(star);
  if (quality < GREAT_QUALITY) return row(quality - 1, count);
  if (quality === GREAT_QUALITY) return great(count, GREAT_STAR);
  return star > LAST_PLAIN_STAR ? { text: strFormat(GOD_LEVEL, count), ground: GOD_STAR } : undefined;
}

export function runeStars(star: number, quality: number): Stars | undefined {
  if (star <= 0) return undefined;
  if (quality >= RUNE_MULTICOLOUR) return great(star, GREAT_STAR);
  return star <= 6 ? row(4, star) : row(5, star - 6);
}

/** The marks around the picture of an item. */
export interface Badges {
  readonly camp?: string;
  readonly rating?: string;
  readonly talentFrame?: string;
  readonly gemFrame?: string;
  readonly isMaster?: boolean;
  /** The scale of the item's picture. */
  readonly scale?: number;
}

const FRAMED = 0.85;
const IN_HEAD_FRAME = 0.75;
/** This rune has the lowest rating even without rated skills. */
const GOOD_RUNE = 31002;
/** `sk_rand_type` of equipment for the first camp. The other camps follow. */
const FIRST_CAMP = 2;

const camp = (n: number): string | undefined => (n > 0 ? `ywbg091_${n}_png` : undefined);
const talentFrame = (quality: number) => `ywtybg028_${quality}_png`;

/** `quality` is that of the item's frame. */
export function badgesOf(param: ItemParam, quality: number): Badges {
  const { itemType: type } = param;
  if (IsTalent(type)) {
    const talent = s_card_talent.Ins.Query(type) ?? s_card_talent.Ins.Query(s_special_talent.Ins.Query(type)?.sk_talent_type ?? 0);
    const place = s_card_talent.GetIsMaterial(type) ? undefined : talent;
    return { ...placeOf(place), talentFrame: talentFrame(quality), scale: FRAMED };
  }
  if (param.IInfo?.Camp) return { camp: camp(param.IInfo.Camp) };
  if (IsRandomChip(type)) return { camp: camp(GetRandChipCamp(type)) };
  const direction = IsDirectionalEquip(type) ? (s_equip.Ins.Query(type)?.sk_rand_type ?? 0) : 0;
  if (direction >= FIRST_CAMP) return { camp: camp(direction - 1) };
  if (IsTalentChip(type)) return { ...placeOf(s_card_talent.Ins.QueryChip(type)), talentFrame: talentFrame(quality), scale: FRAMED };
  if (IsGodGem(type)) return { gemFrame: `ywbg735_${s_gem_star.GetStar(type)}_png`, scale: FRAMED };
  if (IsHeadFrame(type)) return { scale: IN_HEAD_FRAME };
  return IsRune(type) ? { camp: camp(param.TmpCamp), rating: ratingOf(param) } : {};
}

/** The marks for the place of a hero that a talent fits. */
function placeOf(talent: { pos: number; sk_master_skill: number } | undefined): Badges {
  return talent ? { camp: `ywbg091_3${talent.pos}_png`, isMaster: !!talent.sk_master_skill } : {};
}

/** The rating of a rune's skills: of those that it has, or for a mere type of those that it is sure to get. */
function ratingOf({ itemType: type, RInfo: rune }: ItemParam): string | undefined {
  const groups = s_rune_skill_group.Ins;
  const skills = rune
    ? rune.skillArr.map((id) => groups.Query(id))
    : (s_rune_rand.Ins.QueryByType(type)?.arrSkillGroup ?? [])
        .map((group) => groups.QueryGroup(group))
        .flatMap((all) => (all.length === 1 ? all : []));
  const rating = Math.max(0, ...skills.map((skill) => skill?.sk_evaluate ?? 0)) || (type === GOOD_RUNE ? 1 : 0);
  return rating ? `ywwd286_${rating}_png` : undefined;
}

const TURNS: Readonly<Record<number, number>> = { 1: 45, 2: 0, 3: 315, 4: 225, 5: 180, 6: 135 };

/** How the frame of a gem is turned, by the place that it fits. */
export function ShowGemItemRotation(place: number): number {
  return TURNS[place] ?? 0;
}
