import { s_item_type, type s_item_type_item } from '#game/data/tables/s_item_type';
import { BagFlag } from '#game/flag/hub/BagFlag';
import { BagItemSort, BagRuneSort, BagWickedEquipSort } from '#game/flag/sort';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXItemInfo, ZXTalentItemInfo } from '#game/model/ZXItemInfo';
import type { RuneInfo } from '#game/ui/rune/runes/RuneInfo';
import { ZXRuneMgr } from '#game/ui/rune/runes/ZXRuneMgr';
import type { WickedEquipInfo } from '#game/ui/rune/wicked/WickedEquipInfo';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';

/** Anything that the bag shows. */
export type BagEntry = ZXItemInfo | RuneInfo | WickedEquipInfo;

export const isItem = (entry: BagEntry): entry is ZXItemInfo => entry instanceof ZXItemInfo;
export const isRune = (entry: BagEntry): entry is RuneInfo => 'idRune' in entry;

/** The kinds of things in the bag, as `sk_package_type` numbers them. */
export const Kind = { things: 1, chips: 2, equipment: 3, boxes: 4, runes: 5, talents: 6, eggs: 7, wickedEquip: 11 } as const;

export interface Page {
  readonly kind: number;
  /** The text of the button that acts on the whole page. */
  readonly autoText: number;
  /** The function that this button opens. Without one it uses or composes everything on the page. */
  readonly autoFunc?: number;
  entries(): BagEntry[];
  isMarked(): boolean;
}

/** The pages of the bag, in the order of their tabs. */
export const pages: readonly Page[] = [
  page(
    Kind.things,
    10100110,
    () => itemsOf(Kind.things, Kind.boxes),
    undefined,
    () => hasDot(Kind.things) || hasDot(Kind.boxes),
  ),
  page(Kind.equipment, 10100111, () => itemsOf(Kind.equipment), 10082),
  page(Kind.chips, 10100112, () => itemsOf(Kind.chips)),
  page(Kind.runes, 10100113, () => ZXRuneMgr.Ins.GetFreeRuneList().sort(BagRuneSort), 10122),
  page(Kind.talents, 10100116, () => oneOfEach(itemsOf(Kind.talents)), 10143),
  page(Kind.eggs, 10100115, () => itemsOf(Kind.eggs), 10174),
];

function page(kind: number, autoText: number, entries: () => BagEntry[], autoFunc?: number, isMarked = () => hasDot(kind)): Page {
  return { kind, autoText, autoFunc, entries, isMarked };
}

function hasDot(kind: number): boolean {
  return BagFlag.Ins.GetFlag(kind);
}

/** The wicked equipment, which the page of equipment can show instead of its own. */
export const wickedEntries = (): BagEntry[] => WickedEquipMgr.Ins.GetBagWEInfo().sort(BagWickedEquipSort);

/** Items of these kinds that no hero wears and that have not expired. */
function itemsOf(...kinds: number[]): ZXItemInfo[] {
  const isIn = (item: ZXItemInfo, row?: s_item_type_item) => !!row && kinds.includes(row.sk_package_type) && !row.IsExpired(item);
  return ZXComAttrMgr.Ins.GetIInfoList((item) => !item.Owner && isIn(item, s_item_type.Ins.Query(item.TypeID))).sort(BagItemSort);
}

/** Equal talents share one row, which shows their number. */
function oneOfEach(talents: readonly ZXItemInfo[]): ZXItemInfo[] {
  const seen: ZXItemInfo[] = [];
  const isLike = (one: ZXItemInfo, other: ZXItemInfo) => one instanceof ZXTalentItemInfo && (one.IsSame(other) || one.EqualTo(other));
  for (const talent of talents) if (!seen.some((one) => isLike(one, talent))) seen.push(talent);
  return seen;
}
