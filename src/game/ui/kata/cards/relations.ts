import { strFormat } from '#core/base/strings';
import { s_kata_card_relation, type s_kata_card_relation_item } from '#game/data/tables/s_kata_card_relation';
import { cardOf } from './cardRules';
import { isEquipped, type KataInfo } from './KataInfo';

const TIER = 320000465;

const TIERS_SHOWN = 3;
const PIPS_A_TIER = 3;

/** How far the player's cards are on the way to one relation. A kind counts once, however many copies he has. */
export interface RelationRow {
  readonly relationType: number;
  /** The lowest tier first. */
  readonly arrSRELAT: readonly s_kata_card_relation_item[];
  /** The kinds among the player's cards that belong to the relation. */
  readonly arrKataType: readonly number[];
  /** How many of these kinds are equipped. */
  readonly inposNum: number;
  /** How many of these kinds are only in the bag. */
  readonly bagNum: number;
  /** Whether the lowest tier is reached. */
  readonly bActive: boolean;
}

export type Pip = 'equipped' | 'inBag' | 'missing';

/** The lowest tier first. */
export const tiersOf = (type: number): s_kata_card_relation_item[] => Object.values(s_kata_card_relation.Ins.QueryAll()[type] ?? {});

export const relationTypes = (): number[] => Object.keys(s_kata_card_relation.Ins.QueryAll()).map(Number);

export function relationOf(relationType: number, records: readonly KataInfo[]): RelationRow {
  const kindsAmong = (some: readonly KataInfo[]) => [
    ...new Set(some.map(cardOf).flatMap((card) => (card?.arrTag.includes(relationType) ? card.sk_type : []))),
  ];
  const arrSRELAT = tiersOf(relationType);
  const arrKataType = kindsAmong(records);
  const inposNum = kindsAmong(records.filter(isEquipped)).length;
  const bActive = arrSRELAT.length > 0 && inposNum >= arrSRELAT[0].sk_relation_num;
  return { relationType, arrSRELAT, arrKataType, inposNum, bagNum: arrKataType.length - inposNum, bActive };
}

/** The relations in which an equipped card takes part, the active ones first. */
export const relationsOf = (records: readonly KataInfo[]): RelationRow[] =>
  relationTypes()
    .map((type) => relationOf(type, records))
    .filter(({ inposNum }) => inposNum > 0)
    .sort((a, b) => Number(b.bActive) - Number(a.bActive));

export const reachedTier = ({ arrSRELAT, inposNum }: RelationRow): s_kata_card_relation_item | undefined =>
  arrSRELAT.findLast(({ sk_relation_num }) => sk_relation_num <= inposNum);

/** The highest tier that each relation has newly reached. Relations that had no equipped card before are left out. */
export const tiersGained = (before: ReadonlyMap<number, RelationRow>, after: readonly RelationRow[]): s_kata_card_relation_item[] =>
  after.flatMap((relation) => {
    const [old, tier] = [before.get(relation.relationType), reachedTier(relation)];
    return old && tier && tier.sk_relation_num > old.inposNum ? [tier] : [];
  });

/** One pip for every kind of card that a tier needs beyond the tier below it. */
export function pipsOf({ arrSRELAT: tiers, inposNum, bagNum }: RelationRow): Pip[][] {
  let counted = 0;
  const nextPip = (): Pip => {
    counted++;
    if (counted <= inposNum) return 'equipped';
    return counted <= inposNum + bagNum ? 'inBag' : 'missing';
  };
  return tiers.slice(0, TIERS_SHOWN).map(({ sk_relation_num }, i) => {
    const further = sk_relation_num - (tiers[i - 1]?.sk_relation_num ?? 0);
    return Array.from({ length: Math.min(further, PIPS_A_TIER) }, nextPip);
  });
}

export const tierText = ({ sk_relation_num, sk_desc }: s_kata_card_relation_item): string => strFormat(TIER, sk_relation_num, sk_desc);
