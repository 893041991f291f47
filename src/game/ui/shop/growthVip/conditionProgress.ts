import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { NumValFormate, neededText } from '#game/data/text/numberTexts';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { MapType } from '#wire/MapType';

/** Calculates the progress and the required value from an achievement's goal and counter. */
type Measure = (goal: number, counter: number) => readonly [done: number, needed: number];

/** Only talents of this quality or a higher one count. */
const GOOD_TALENT = 3;

const heroesWith =
  (value: 'u8Lev' | 'u32Star', needed: number): Measure =>
  (goal) => [[...ZxCardMgr.Ins.GetCInfoAll().values()].filter((hero) => hero[value] >= goal).length, needed];

const mapsOf =
  (mapType: number): Measure =>
  (goal, counter) => [s_sgmap.Ins.numberOf(counter, mapType), s_sgmap.Ins.numberOf(goal, mapType)];

const heroesWithTalents =
  (needed: number): Measure =>
  (goal) => [
    [...ZxTalentMgr.Ins.GetCardObj().values()].filter((worn) => [...worn.values()].filter(isGoodTalent).length >= goal).length,
    needed,
  ];

function isGoodTalent(idTalent: number): boolean {
  const talent = ZxTalentMgr.Ins.GetUTInfo(idTalent);
  return !!talent && (s_card_talent.Ins.Query(talent.nType)?.sk_quality ?? 0) >= GOOD_TALENT;
}

/** How the progress of each achievement type is measured. */
const MEASURES: Readonly<Record<number, Measure | undefined>> = {
  220100: mapsOf(MapType.mainLine),
  220104: mapsOf(MapType.trialTower),
  220106: (goal, counter) => [Number(counter >= goal), 1],
  220112: heroesWithTalents(3),
  220113: heroesWithTalents(5),
  220114: heroesWith('u8Lev', 3),
  220115: heroesWith('u8Lev', 5),
  220116: heroesWith('u32Star', 1),
  220117: heroesWith('u32Star', 3),
  220118: heroesWith('u32Star', 5),
  220119: heroesWith('u8Lev', 2),
};

/** The progress of a growth VIP condition as text: "(2/3)". */
export function progressText(condition: s_achieve_item): string {
  const [goal, counter] = [condition.sk_goalVal, condition.GetCurVal()];
  const measure = MEASURES[condition.sk_achieveType];
  if (!measure) return `(${NumValFormate(Math.max(0, counter), 2)}/${neededText(goal)})`;
  const [done, needed] = measure(goal, counter);
  return `(${Math.min(needed, Math.max(0, done))}/${needed})`;
}
