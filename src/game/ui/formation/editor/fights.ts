/** The enemy that a map type fights, and how its battle is requested. */
import { BtlNormalReqParam, type BtlTypeReqStartType } from '#game/battle/flow/params';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxHeroNpcMgr } from '#game/ui/activity/npcGifts/ZxHeroNpcMgr';
import { WndBossPreCheckCanFight } from '#game/ui/common/main/maps';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import { type Enemy, type FightMode, registeredFightMode } from '../lineUp/modes';

const IN_FRONT = 1;

const mapAfter = (passed: number, mapType: number): number => (passed ? passed + 1 : s_sgmap.Ins.GetBeginMapId(mapType));

/** The map that comes next in a mode. Undefined while the player's progress is not known. */
export function nextMapOf(mapType: number): number | undefined {
  const progress = ZXActivityMapMgr.Ins.GetInfo(mapType);
  return progress && mapAfter(progress.nCurMap || progress.nMaxMap, mapType);
}

const nextMainMap = (): number => mapAfter(ZXComAttrMgr.Ins.Query(Attr.highestMap, 0), MapType.mainLine);

/** Whether the player has passed the last map of the main line. */
export const isRoadDone = (): boolean => !s_sgmap.Ins.Query(nextMainMap());

const mainLine: FightMode = {
  map: nextMainMap,
  battle: (mapId) => (WndBossPreCheckCanFight(true) ? Object.assign(new BtlNormalReqParam(), { mapId, startType: IN_FRONT }) : undefined),
};

/** The modes whose maps are fought one after the other. Some have a formation of their own. */
const IN_ORDER: Readonly<Record<number, number | undefined>> = {
  [MapType.dailyDungeon1]: undefined,
  [MapType.dailyDungeon2]: undefined,
  [MapType.dailyDungeon3]: undefined,
  [MapType.dailyDungeon4]: undefined,
  [MapType.dailyDungeon5]: undefined,
  [MapType.dailyDungeon6]: undefined,
  [MapType.dailyDungeon7]: undefined,
  [MapType.trialTower]: undefined,
  [MapType.heroChallenge1]: undefined,
  [MapType.heroChallenge2]: undefined,
  [MapType.heroChallenge3]: undefined,
  [MapType.heroChallenge4]: undefined,
  [MapType.elementTower1]: FormType.elementTower1,
  [MapType.elementTower2]: FormType.elementTower2,
  [MapType.elementTower3]: FormType.elementTower3,
  [MapType.elementTower4]: FormType.elementTower4,
  [MapType.holyLand1]: FormType.holyLand1,
  [MapType.holyLand2]: FormType.holyLand2,
  [MapType.holyLand3]: FormType.holyLand3,
  [MapType.holyLand4]: FormType.holyLand4,
  [MapType.holyLand5]: FormType.holyLand5,
};

/** What a mode of `IN_ORDER` registers is added to what it has from there, or replaces it. */
export function fightModeOf(mapType: number): FightMode | undefined {
  if (mapType === MapType.mainLine) return mainLine;
  if (mapType === MapType.heroNpc) return { map: () => ZxHeroNpcMgr.Ins.GetMapID() };
  const registered = registeredFightMode(mapType);
  return mapType in IN_ORDER ? { form: IN_ORDER[mapType], map: nextMapOf, ...registered } : registered;
}

/** Whom a mode fights now. */
export function enemyOf(mapType: number): Enemy | undefined {
  const mode = fightModeOf(mapType);
  if (mode?.enemy) return mode.enemy(mapType);
  const id = mode?.map?.(mapType);
  return id ? { id, form: FormType.main, queryType: E_QUERY_INFO_TYPE.eQIT_MAP } : undefined;
}

export function battleOf(mapType: number, idEnemy = 0): BtlTypeReqStartType | undefined {
  const mode = fightModeOf(mapType);
  if (mode?.battle) return mode.battle(idEnemy);
  return idEnemy ? Object.assign(new BtlNormalReqParam(), { mapId: idEnemy }) : undefined;
}
