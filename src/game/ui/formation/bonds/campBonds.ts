import { s_camp_gay, type s_camp_gay_item } from '#game/data/tables/s_camp_gay';
import { s_card } from '#game/data/tables/s_card';

/** The card types of a line-up, by position or in a list. */
export type CardTypes = Readonly<Record<number, number>>;

export interface GayData {
  /** The bond that is reached; 0 for none. */
  readonly gayOther: number;
  /** Heroes who count for any camp: those of light and darkness, and god kings. */
  readonly nLight: number;
  /** How many heroes the two largest ordinary camps have. */
  readonly nCamp1: number;
  readonly nCamp2: number;
  readonly nGodKing: number;
}

const ORDINARY_CAMPS = [1, 2, 3, 4];
const GOD_KINGS = 8;
const WILDCARD_CAMPS = [5, 6, GOD_KINGS];

/** The camp bond of a line-up. */
export function GetGayData(cardTypes: CardTypes): GayData {
  const camps = Object.values(cardTypes).map((type) => s_card.Ins.QueryCamp(type));
  return bondOfCamps(camps, s_camp_gay.Ins.QueryList());
}

/** The first of the bonds that heroes of these camps reach. Heroes who count for any camp all join the same one. */
export function bondOfCamps(camps: readonly number[], bonds: readonly s_camp_gay_item[]): GayData {
  const count = (...wanted: number[]) => camps.filter((camp) => wanted.includes(camp)).length;
  const [nCamp1, nCamp2] = ORDINARY_CAMPS.map((camp) => count(camp)).sort((a, b) => b - a);
  const nLight = count(...WILDCARD_CAMPS);
  const bond = bonds.find(
    ({ sk_camp_num1: first, sk_camp_num2: second }) =>
      (nCamp1 + nLight >= first && nCamp2 >= second) || (nCamp1 >= first && nCamp2 + nLight >= second),
  );
  return { gayOther: bond?.sk_id ?? 0, nLight, nCamp1, nCamp2, nGodKing: count(GOD_KINGS) };
}

/** The types of the god kings who come from one camp. A type appears as often as it stands in the line-up. */
export function godKingsOf(cardTypes: CardTypes, subCamp: number): number[] {
  return Object.values(cardTypes).filter((type) => {
    const row = s_card.Ins.Query(type);
    return row?.sk_camp === GOD_KINGS && row.sk_sub_camp === subCamp;
  });
}
