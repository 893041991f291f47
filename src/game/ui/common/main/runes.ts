import { s_item_type } from '#game/data/tables/s_item_type';
import { RUNE_MULTICOLOUR, type RuneInfo } from '#game/ui/rune/runes/RuneInfo';

/** Whether a rune is multicoloured and awakened. */
export function IsAncientRune({ qua }: RuneInfo): boolean {
  return qua > RUNE_MULTICOLOUR;
}

/** Sorts god-weapon hearts as windows list them: the best first. */
export function QueueGodWeaponHeart<T extends { readonly nType: number; readonly idCard: number }>(
  hearts: readonly T[],
  _flag = false,
): T[] {
  const quality = ({ nType }: T) => s_item_type.Ins.QueryQua(nType);
  return [...hearts].sort((a, b) => quality(b) - quality(a) || b.nType - a.nType || b.idCard - a.idCard);
}
