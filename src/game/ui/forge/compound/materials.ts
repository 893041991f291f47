import { s_config } from '#game/data/tables/s_config';
import { s_equip_compose } from '#game/data/tables/s_equip_compose';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { Item } from '#wire/Item';
import { REFINING } from '../equipment/equipNumbers';
import { type EquipEntry, freePieces } from '../equipment/pieces';

/** Three pieces are chosen at first, however many a compound takes. */
const PRE_CHOSEN = 3;

/** Pieces without a camp first, then the higher camp. */
const byCamp = (a: EquipEntry, b: EquipEntry) => Number(!!a.camp) - Number(!!b.camp) || b.camp - a.camp;
const byWorth = (a: EquipEntry, b: EquipEntry) => b.profession - a.profession || a.score - b.score;
const byType = (a: EquipEntry, b: EquipEntry) => a.IInfo.TypeID - b.IInfo.TypeID;

export function compoundMaterials(position: number): EquipEntry[] {
  return freePieces(position)
    .filter(({ star }) => star < s_equip_compose.Ins.MaxStar)
    .sort((a, b) => a.star - b.star || byWorth(a, b) || byCamp(a, b) || byType(a, b));
}

export function refiningMaterials(position: number): EquipEntry[] {
  return freePieces(position)
    .filter(({ star }) => star === REFINING.from)
    .sort((a, b) => byCamp(a, b) || byWorth(a, b) || byType(a, b));
}

/** The first three pieces of one star in a list that is sorted by star. Empty if no star has three. */
export function preChoice(sorted: readonly EquipEntry[]): EquipEntry[] {
  const first = sorted.findIndex(({ star }, i) => sorted[i + PRE_CHOSEN - 1]?.star === star);
  return first < 0 ? [] : sorted.slice(first, first + PRE_CHOSEN);
}

/** Whether the player has enough pieces of one star at a position, and the gold to compound them. */
export function canCompound(position: number): boolean {
  const needed = s_config.Ins.QueryVal('EQUIP_COMPOSE_COST_NUM');
  const sorted = compoundMaterials(position);
  return sorted.some(
    ({ star }, i) => sorted[i + needed - 1]?.star === star && CheckItemNum(Item.gold, s_equip_compose.Ins.QueryCost(star + 1)),
  );
}

export const sharesStar = (entry: EquipEntry, chosen: readonly EquipEntry[]): boolean => chosen.every(({ star }) => star === entry.star);

export const isAmong = ({ IInfo }: EquipEntry, chosen: readonly EquipEntry[]): boolean =>
  chosen.some((other) => other.IInfo.ID === IInfo.ID);
