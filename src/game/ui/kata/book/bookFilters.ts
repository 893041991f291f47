import { s_card_frame, type s_card_frame_item } from '#game/data/tables/s_card_frame';
import { s_kata_card } from '#game/data/tables/s_kata_card';
import { KATA_MAX_STAR } from '../cards/KataInfo';
import { relationTypes } from '../cards/relations';

/** The value of a filter for which nothing is chosen. */
export const NO_CHOICE = -1;

/** Filters 0 and 1 choose a relation, this one a quality. */
export const QUALITY_FILTER = 2;

/** Quality → the row of `s_card_frame` with its name. */
const FRAMES: Readonly<Record<number, number>> = { 5: 7, 6: 9, 7: 11, 8: 13 };

export interface FilterChoice {
  readonly filterIdx: number;
  /** The chosen relation; 0 if the choice is for a quality. */
  readonly relation: number;
  /** The chosen quality; 0 if the choice is for a relation. */
  readonly qua: number;
}

export const frameOf = (quality: number): s_card_frame_item | undefined => s_card_frame.Ins.Query(FRAMES[quality] ?? 0);

/** Relation types from 100 to 199 belong to the first filter, all others to the second. */
export function choicesOf(filterIdx: number): FilterChoice[] {
  if (filterIdx === QUALITY_FILTER) return Object.keys(FRAMES).map((qua) => ({ filterIdx, relation: 0, qua: Number(qua) }));
  const filterOf = (type: number) => (Math.floor(type / 100) === 1 ? 0 : 1);
  return relationTypes().flatMap((relation) => (filterOf(relation) === filterIdx ? { filterIdx, relation, qua: 0 } : []));
}

/** The ids of the cards that pass the filters, each with all its stars; the lowest quality comes first. */
export function bookCards([first, second, quality]: readonly number[]): number[] {
  const relations = [first, second].filter((type) => type !== NO_CHOICE);
  return Object.values(s_kata_card.Ins.QueryAll())
    .filter(({ sk_star, sk_qua }) => sk_star === KATA_MAX_STAR && (quality === NO_CHOICE || sk_qua === quality))
    .filter(({ arrTag }) => relations.every((type) => arrTag.includes(type)))
    .sort((a, b) => a.sk_qua - b.sk_qua || a.sk_id - b.sk_id)
    .map(({ sk_id }) => sk_id);
}
