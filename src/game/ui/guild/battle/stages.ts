/** How far the player is on the stages of the map phase. */

import { errorTip_strGet } from '#core/base/tips';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { MapType } from '#wire/MapType';

const MAP_CLOSED = 410000374;

/** The stage that he has passed last in this battle; 0 for none. */
export const passedStage = (): number => ZXActivityMapMgr.Ins.GetInfo(MapType.guildBattleMap, true).nCurMap;
export const firstStage = (): number => s_sgmap.Ins.GetBeginMapId(MapType.guildBattleMap);
export const lastStage = (): number => s_sgmap.Ins.GetEndMapId(MapType.guildBattleMap);
export const nextStage = (): number => (passedStage() ? passedStage() + 1 : firstStage());
export const areMapHours = (): boolean => s_activity_map.Ins.CheckOpen(MapType.guildBattleMap);

/** Whether the map phase is on. If not, the player is told so. */
export function checkMapHours(): boolean {
  if (!areMapHours()) errorTip_strGet(MAP_CLOSED);
  return areMapHours();
}
