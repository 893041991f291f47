import { IsTalentChip } from '#game/data/itemKinds';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { s_item_compose, type s_item_compose_item } from '#game/data/tables/s_item_compose';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';

const CHIPS_PAGE = 2;

/** Chips of one talent in the bag. */
export interface OwnedChip {
  readonly talentChipId: number;
  readonly pos: number;
  /** The recipe that makes the talent. */
  readonly compseItem: s_item_compose_item;
}

/** The chips in the bag: those that suffice for their talent first, then the largest amounts. */
export function ownedChips(): OwnedChip[] {
  const chips = ZXComAttrMgr.Ins.GetItemInfoList(CHIPS_PAGE).flatMap(({ Owner, TypeID }) => {
    const row = !Owner && IsTalentChip(TypeID) ? s_card_talent.Ins.QueryChip(TypeID) : undefined;
    const compseItem = row && s_item_compose.Ins.QueryByDes(row.sk_id);
    return row && compseItem ? [{ talentChipId: TypeID, pos: row.pos, compseItem }] : [];
  });
  return chips.sort(
    ({ compseItem: a, talentChipId: idA }, { compseItem: b, talentChipId: idB }) =>
      Number(b.meet) - Number(a.meet) || b.haveTotal - a.haveTotal || idA - idB,
  );
}
