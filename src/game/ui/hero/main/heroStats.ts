import { strGet } from '#core/base/strings';
import type { CardInfo } from '#game/model/CardInfo';
import { CardParam } from '#game/ui/common/CardParam';

/** The four attributes that hero windows compare: hit points, attack, defence, speed. */

const STAT_NAMES = [550020919, 550020920, 550020921, 550020922];

/** The attributes' names in skin parts. */
export const STAT_PARTS = ['hp', 'atk', 'def', 'spe'] as const;
/** Their effects in `s_effect`. */
export const STAT_EFFECTS = [1, 2, 3, 10];

/** The text and outline of numbers that come from the crystal. */
export const IN_CRYSTAL = { textColor: 0x44f8ff, strokeColor: 0x004264 };

export const statsOf = ({ nHp, nAtk, nDef, nSpe }: CardInfo): number[] => [nHp, nAtk, nDef, nSpe];

/** "Attack+12", for each that has risen. */
export function gainedLines(before: CardInfo, after: CardInfo): string[] {
  const old = statsOf(before);
  return statsOf(after).flatMap((value, i) => (value > old[i] ? [`${strGet(STAT_NAMES[i])}+${value - old[i]}`] : []));
}

/** A copy with what the tables give his level and star, without what he wears. */
export const byTheTables = (hero: CardParam): CardParam => new CardParam().CloneFrom(hero).SetAttr_Init(false);
