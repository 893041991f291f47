/** The four attributes that hero windows compare: hit points, attack, defence, speed. */

import { strGet } from '#core/base/strings';
import { CardAttr, type CardInfo } from '#game/model/CardInfo';
import { CardParam } from '#game/ui/common/CardParam';

const STAT_NAMES = [550020919, 550020920, 550020921, 550020922];

/** The names of skin parts end with these. */
export const STAT_PARTS = ['hp', 'atk', 'def', 'spe'] as const;
/** The ids of these attributes in `s_effect`. */
export const STAT_EFFECTS = [1, 2, 3, 10];

/** The colours of the text and its outline, for numbers that come from the crystal. */
export const IN_CRYSTAL = { textColor: 0x44f8ff, strokeColor: 0x004264 };

export const statsOf = ({ nHp, nAtk, nDef, nSpe }: CardInfo): number[] => [nHp, nAtk, nDef, nSpe];

/** One line like "Attack+12" for each attribute that has risen. */
export function gainedLines(before: CardInfo, after: CardInfo): string[] {
  const old = statsOf(before);
  return statsOf(after).flatMap((value, i) => (value > old[i] ? [`${strGet(STAT_NAMES[i])}+${value - old[i]}`] : []));
}

/** The level that counts, also for a hero whom a mode lends. */
export const levelOf = ({ u8Lev, CrystalLev = u8Lev }: { readonly u8Lev: number; readonly CrystalLev?: number }): number => CrystalLev;

/** A copy with the attributes that he has by his level and star alone, without those of his equipment. He keeps his skin. */
export const byTheTables = (hero: CardParam): CardParam =>
  new CardParam().CloneFrom(hero).SetAttr_Init(false).SetParam(CardAttr.nSkinId, hero.nSkinId);
