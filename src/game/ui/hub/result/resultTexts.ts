/*
 * Answers three questions about a finished battle: whether it was won, under what name it is
 * shown, and whether its window may close without the player. The name comes from the first rule
 * in `nameOf` that matches, and is then put into one title text shared by all modes.
 */
import { strFormat, strGet } from '#core/base/strings';
import { type BattleResInfo, ResWnd } from '#game/battle/flow/BattleResMgr';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_sgmap_type } from '#game/data/tables/s_sgmap_type';
import { MapType } from '#wire/MapType';
import { ResKind } from './ResKind';

const LOOT_TITLE = 550020917;
const EXPEDITION = 420000220;

export const isWin = ({ base_Wnd: state }: BattleResInfo): boolean => state === ResWnd.won || state === ResWnd.wonMap;

/** Battles against players that have no ranking with a name. */
const PK_NAMES: Readonly<Record<number, number>> = {
  [ResKind.talentRob]: 22000381,
  [ResKind.robRevenge]: 22000433,
  [ResKind.mine]: 34500278,
};

/** What the battle is called in its result. */
export function resultName(info: BattleResInfo): string {
  return strFormat(LOOT_TITLE, nameOf(info));
}

function nameOf({ base_Type: kind, base_MapID: map, PkInfo }: BattleResInfo): string {
  if (kind === ResKind.expedition) return strGet(EXPEDITION);
  if (kind === ResKind.mistIllusion) return s_sgmap.Ins.Query(map)?.sk_nickname ?? '';
  if (kind === ResKind.csArena) return s_activity_map.Ins.QueryName(MapType.csArena);
  if (kind === ResKind.roguelike) return s_activity_map.Ins.QueryName(MapType.roguelike);
  // A map outranks an opponent: `PK_NAMES` and the ranking are consulted only when the map id is 0
  // or absent, and if there is no opponent either, the name stays empty.
  if (map) return s_sgmap_type.Ins.QueryMap(map);
  if (!PkInfo) return '';
  const text = PK_NAMES[kind];
  return text ? strGet(text) : s_sgmap_type.Ins.QueryTopten(PkInfo.nToptenzType);
}

/** Results of plundering stay until the player closes them. */
export const closesByItself = ({ base_Type: kind }: BattleResInfo): boolean => kind !== ResKind.talentRob && kind !== ResKind.robRevenge;
