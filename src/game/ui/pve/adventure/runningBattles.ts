import { BtlKind } from '#game/battle/flow/BtlKind';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { ReportType } from '#game/battle/report/ReportType';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { loopWhile } from '#game/ui/common/loopWhile';
import type { UIComponent } from '#platform/ui/UIComponent';
import { Act } from '#wire/Act';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { ZXMSExpeditionMgr } from '../expedition/ZXMSExpeditionMgr';

/** What finds a battle: its kind, and a key. That is the map type for fights on maps, and the report type for most others. */
type Search = readonly [key: number, kind: BtlKind];

const MINE_DUELS = [15, 16];

const onMaps = (...mapTypes: readonly number[]): Search[] => mapTypes.map((type) => [type, BtlKind.normal]);

function expeditions(): Search[] {
  const expedition = ZXMSExpeditionMgr.Ins;
  return [expedition.GetBtlType(expedition.GetRankType()), Ranking.expedition].map((type) => [type, BtlKind.expedition]);
}

const searches: Readonly<Record<number, (() => Search[]) | undefined>> = {
  [Func.dailyDungeons]: () => onMaps(...ZX_GLOBAL.Daily2AdvMap),
  [Func.trialTower]: () => onMaps(MapType.trialTower),
  [Func.heroChallenge]: () => onMaps(ActInfoMgr.Ins.QueryActInfo(Act.heroChallenge)?.u32Param2 ?? -1),
  [Func.guildBoss]: () => onMaps(MapType.guildBoss),
  [Func.arena]: () => [[ReportType.arena, BtlKind.pk]],
  [Func.easyExpedition]: expeditions,
  [Func.hardExpedition]: expeditions,
  [Func.heroicBiography]: () => onMaps(MapType.heroicBiography),
  [Func.familyKing]: () => [...onMaps(MapType.familyKingLadder), [Ranking.familyKing, BtlKind.pk]],
  [Func.talentPlunder]: () => [[ReportType.talentRob, BtlKind.talentRob]],
  [Func.guildBattle]: () => [...onMaps(MapType.guildBattleMap), [Ranking.guildFort, BtlKind.pk]],
  [Func.mine]: () => [
    ...onMaps(MapType.mineGuard, MapType.mineBattle),
    [MapType.mineBattle, BtlKind.pk],
    [MapType.mineBattle, BtlKind.mine],
    ...onMaps(MapType.mineHolder),
    ...MINE_DUELS.map((type): Search => [type, BtlKind.pk]),
  ],
  [Func.csArena]: () => [[0, BtlKind.pkCS]],
  [Func.holyLand]: () => onMaps(MapType.holyLand1, MapType.holyLand2, MapType.holyLand3, MapType.holyLand4, MapType.holyLand5),
};

/** The running battle of a game mode, even if it is fought in the background. */
export function runningBattleOf(func: number): BtlTypeBase | undefined {
  for (const [key, kind] of searches[func]?.() ?? []) {
    const battle = BtlTypeMgr.Ins.GetBtlByType(key, kind);
    if (battle) return battle;
  }
  return undefined;
}

/** Shows crossed swords on the entrance of a game mode while one of its battles is running. */
export function showFighting(anchor: UIComponent, isFighting: boolean): void {
  loopWhile(isFighting, anchor, 'ui_guangxiaojian');
}
