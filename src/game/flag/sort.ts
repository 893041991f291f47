/** The orders of lists. Each function can be passed to `sort`. */

import type { ItemBase } from '#game/data/ItemBase';
import { IsEquip } from '#game/data/itemKinds';
import { s_card } from '#game/data/tables/s_card';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { s_equip } from '#game/data/tables/s_equip';
import { s_item_compose } from '#game/data/tables/s_item_compose';
import { GetRandChipCamp, s_item_type } from '#game/data/tables/s_item_type';
import { s_rune_skill_group } from '#game/data/tables/s_rune_skill_group';
import { s_wicked_equip } from '#game/data/tables/s_wicked_equip';
import type { CardInfo } from '#game/model/CardInfo';
import { ItemAttr, type ZXItemInfo } from '#game/model/ZXItemInfo';
import type { RuneInfo } from '#game/ui/rune/runes/RuneInfo';
import type { WickedEquipInfo } from '#game/ui/rune/wicked/WickedEquipInfo';

/** Numbers that decide the order: the first one counts most, and the smaller one comes first. */
type Rank = readonly number[];

/**
 * The first position where the ranks differ decides. For [0, -5, 3] and [0, -7, 1] that is the
 * second one, and -5 - -7 = 2 puts b first. Ranks of different lengths must differ before the
 * shorter one ends, or the subtraction gives NaN.
 */
function compare(a: Rank, b: Rank): number {
  const at = a.findIndex((value, i) => value !== b[i]);
  return at < 0 ? 0 : a[at] - b[at];
}

/**
 * Larger than the ordinary numbers of a rank, so in an ascending order it ends up behind them.
 */
const LAST = Number.MAX_SAFE_INTEGER;
/** Items without a camp or a position come last. */
const orLast = (value = 0): number => value || LAST;
/**
 * Turns a condition into a number for a rank: 0 when it holds, so such entries come before those
 * with 1.
 */
const first = (isFirst: boolean): number => (isFirst ? 0 : 1);

const CHIPS = 2;
const TALENTS = 6;

/**
 * The special orders apply only when both items are of the same kind. A mixed pair, or two items
 * of another kind, goes by `sk_quantity` from high to low and then by type from low to high; a
 * missing row counts as 0.
 */
export function BagItemSort(a: ZXItemInfo, b: ZXItemInfo): number {
  const [rowA, rowB] = [a, b].map(({ TypeID }) => s_item_type.Ins.Query(TypeID));
  const areBoth = (page: number) => rowA?.sk_package_type === page && rowB?.sk_package_type === page;
  if (areBoth(CHIPS)) return BagChipSort(a, b);
  if (areBoth(TALENTS)) return BagTalentSort(a, b);
  if (IsEquip(a.TypeID) && IsEquip(b.TypeID)) return BagEquipSort(a, b);
  return compare([-(rowA?.sk_quantity ?? 0), a.TypeID], [-(rowB?.sk_quantity ?? 0), b.TypeID]);
}

/** The order of pieces: first those that can be combined, then pieces of heroes by camp, then pieces of talents by position. */
export function BagChipSort(a: ZXItemInfo, b: ZXItemInfo): number {
  return compare(rankOfChip(a), rankOfChip(b));
}

/**
 * Having exactly the needed amount is enough: 10 of 10 gives 0 and comes first, 9 of 10 gives 1. A
 * piece without a recipe gives 1 as well. Next comes quality from high to low. A piece that
 * belongs to no hero takes its camp from `GetRandChipCamp`, and the type settles what is still
 * equal.
 */
function rankOfChip({ TypeID: type, Amount: amount }: ZXItemInfo): Rank {
  const needed = s_item_compose.Ins.Query(type)?.sk_item_num;
  const [card, talent] = [s_card.Ins.QueryChip(type), s_card_talent.Ins.QueryChip(type)];
  return [
    first(needed !== undefined && amount >= needed),
    -s_item_type.Ins.QueryQua(type),
    first(!!card),
    orLast(card ? card.sk_camp : GetRandChipCamp(type)),
    first(!!talent),
    orLast(talent?.pos),
    type,
  ];
}

export function BagEquipSort(a: ZXItemInfo, b: ZXItemInfo): number {
  return compare(rankOfEquip(a), rankOfEquip(b));
}

/**
 * More stars come first, then the lower profession, then the camp. Within a camp the higher type
 * leads. Equipment without a camp gets 0 in the last place, so two such items with equal stars and
 * profession count as equal.
 */
function rankOfEquip({ TypeID: type, Camp: camp }: ZXItemInfo): Rank {
  const row = s_equip.Ins.Query(type);
  return [-(row?.sk_star ?? 0), row?.sk_profession ?? 0, orLast(camp), camp ? -type : 0];
}

export function BagTalentSort(a: ZXItemInfo, b: ZXItemInfo): number {
  return compare(rankOfTalent(a), rankOfTalent(b));
}

/**
 * Materials lead, followed by higher quality, star and level. Among equals, talents whose row has
 * a master skill precede the rest, and the lower type comes first at the end.
 */
function rankOfTalent(talent: ZXItemInfo): Rank {
  const { TypeID: type } = talent;
  const values = [ItemAttr.quality, ItemAttr.star, ItemAttr.level].map((attribute) => -talent.GetAttr(attribute));
  return [first(s_card_talent.GetIsMaterial(type)), ...values, first(!!s_card_talent.Ins.Query(type)?.sk_master_skill), type];
}

export function BagRuneSort(a: RuneInfo, b: RuneInfo): number {
  return compare(rankOfRune(a), rankOfRune(b));
}

/**
 * After quality and stars, the number of skills with the best rating decides before the lower
 * ratings are counted. Ratings 3, 3, 1 give -2, 0, -1 and beat 3, 2, 2 with -1, -2, 0. A skill
 * group without a row adds to none of the counts.
 */
function rankOfRune({ qua, starLev, skillArr, idRune }: RuneInfo): Rank {
  const ratings = skillArr.map((group) => s_rune_skill_group.Ins.Query(group)?.sk_evaluate);
  const countOf = (rating: number) => ratings.filter((one) => one === rating).length;
  return [-qua, -starLev, -countOf(3), -countOf(2), -countOf(1), idRune];
}

export function BagWickedEquipSort(a: WickedEquipInfo, b: WickedEquipInfo): number {
  return compare(rankOfWickedEquip(a), rankOfWickedEquip(b));
}

/**
 * Equipment without a row gets a rank of one number. That is enough, because `LAST` differs from
 * any negated quality at the first position, and two such ranks are equal.
 */
function rankOfWickedEquip({ itemType, score = 0 }: WickedEquipInfo): Rank {
  const row = s_wicked_equip.Ins.Query(itemType);
  return row ? [-row.sk_quality, -row.sk_lev, row.sk_profession, -score] : [LAST];
}

/**
 * Higher quality first, and within one quality the higher type first.
 */
export function SortItemBase(a: ItemBase, b: ItemBase): number {
  const rank = ({ itemType }: ItemBase) => [-s_item_type.Ins.QueryQua(itemType), -itemType];
  return compare(rank(a), rank(b));
}

interface Heart {
  readonly nType: number;
  readonly idCard: number;
}

/**
 * Hearts of the same type are told apart by `idCard`, the higher one first.
 */
export function BagHeatrSort(a: Heart, b: Heart): number {
  const rank = ({ nType, idCard }: Heart) => [-s_item_type.Ins.QueryQua(nType), -nType, -idCard];
  return compare(rank(a), rank(b));
}

export function BagInscription(a: ZXItemInfo, b: ZXItemInfo): number {
  const rank = ({ TypeID }: ZXItemInfo) => [-s_item_type.Ins.QueryQua(TypeID), -TypeID];
  return compare(rank(a), rank(b));
}

interface Goods {
  readonly hasBuyNum: number;
  readonly sortIndex: number;
}

/** Goods that were bought come last. */
export function shopItemBuy(a: Goods, b: Goods): number {
  // The count is reduced to bought or not, so goods bought once and goods bought five times are
  // ordered by `sortIndex` alone.
  const rank = ({ hasBuyNum, sortIndex }: Goods) => [first(!hasBuyNum), sortIndex];
  return compare(rank(a), rank(b));
}

interface Sorted {
  readonly sortVal: number;
  readonly id: number;
}

/**
 * Ascending by `sortVal`; the id makes the order definite when two values are equal.
 */
export function BaseSort(a: Sorted, b: Sorted): number {
  return compare([a.sortVal, a.id], [b.sortVal, b.id]);
}

/** A type of hero, with the strongest hero of that type that the player has. */
interface ArmyCard {
  readonly CInfo?: CardInfo;
  readonly nBattlePower: number;
  readonly idCardType: number;
}

export function ArmyCardSort(a: ArmyCard, b: ArmyCard): number {
  return compare(rankOfArmyCard(a), rankOfArmyCard(b));
}

/**
 * Heroes the player has come first, the strongest leading. The others follow with fewer stars
 * first and then by `sk_sort`. The two forms differ in length, but a mixed pair is already decided
 * by the first number.
 */
function rankOfArmyCard({ CInfo, nBattlePower, idCardType }: ArmyCard): Rank {
  if (CInfo) return [first(true), -nBattlePower];
  const row = s_card.Ins.Query(idCardType);
  return [first(false), row?.sk_star ?? 0, row?.sk_sort ?? 0];
}
