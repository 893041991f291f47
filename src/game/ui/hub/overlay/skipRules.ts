/** When a player may skip a battle, leave it or speed it up. */

import { BtlKind } from '#game/battle/flow/BtlKind';
import { ReportType } from '#game/battle/report/ReportType';
import { MapType } from '#wire/MapType';
import { UserData } from '#wire/UserData';

export interface BattleFacts {
  readonly kind: BtlKind;
  readonly type?: number;
  /** Undefined for battles that belong to no map. */
  readonly mapType?: number;
  readonly round: number;
}

/** On these maps, skipping depends on recharging and on the growth VIP level. */
const PVE_SKIP_MAPS: readonly number[] = [
  MapType.trialTower,
  MapType.elementTower1,
  MapType.elementTower2,
  MapType.elementTower3,
  MapType.elementTower4,
  MapType.holyLand1,
  MapType.holyLand2,
  MapType.holyLand3,
  MapType.holyLand4,
  MapType.holyLand5,
  MapType.ancientTemple,
  MapType.mistIllusion,
  MapType.openServerBoss,
  MapType.weekendBoss,
  MapType.heroChallenge1,
  MapType.heroChallenge2,
  MapType.heroChallenge3,
  MapType.heroChallenge4,
  MapType.voidTower,
  MapType.yearBoss,
  MapType.heroNpc,
  MapType.yearEudemonBoss,
  MapType.roguelike,
];

export const isDragonMap = (mapType = -1): boolean => mapType >= MapType.evilDragonFirst && mapType < MapType.evilDragonFirst + 10;

// ---- the skip button

export type SkipButton = 'hidden' | 'shown' | 'byRight';

const SKIPPABLE_TYPES: readonly number[] = [
  ReportType.arena,
  ReportType.guildFort,
  ReportType.talentRob,
  ReportType.csArena,
  ReportType.mine,
  ReportType.csArenaTop,
];

/** `biographySkip`: whether biographies can be skipped from their second round on. */
export function skipButton({ kind, type = 0, mapType, round }: BattleFacts, biographySkip: boolean): SkipButton {
  if (kind === BtlKind.report) return type === ReportType.serverBattle ? 'shown' : 'hidden';
  if (SKIPPABLE_TYPES.includes(type)) return 'shown';
  if (kind === BtlKind.roguelike || type === ReportType.expedition) return 'byRight';
  if (isDragonMap(mapType) || mapType === MapType.guildBoss) return 'shown';
  if (mapType !== undefined && PVE_SKIP_MAPS.includes(mapType)) return 'byRight';
  return mapType === MapType.heroicBiography && biographySkip && round > 1 ? 'shown' : 'hidden';
}

/** How the skip button looks where skipping needs a right. */
export enum SkipState {
  NONE = 0,
  GRAY = 1,
  NORMAL = 2,
}

export function skipRight(hasRecharged: boolean, growthVip: number, needed: number): SkipState {
  if (!hasRecharged) return SkipState.NONE;
  return growthVip < needed ? SkipState.GRAY : SkipState.NORMAL;
}

/** What a tap on the skip button requires: nothing, the right to skip, a number of wins, or a number of fights. */
export type SkipCheck = 'skip' | 'right' | 'arena' | 'mine' | FightCount;

/** The player can skip after a number of fights: where they are counted, the setting with that number, and the text of a refusal. */
export interface FightCount {
  readonly counter: number;
  readonly needed: string;
  readonly refusal: number;
}

export const AFTER_FIGHTS = 22000338;
const AFTER_DRAGON_FIGHTS = 22000339;
const AFTER_BOSS_FIGHTS = 320000523;

const fights = (counter: number, needed: string, refusal = AFTER_FIGHTS): FightCount => ({ counter, needed, refusal });
const BY_TYPE: Readonly<Record<number, FightCount>> = {
  [ReportType.csArena]: fights(UserData.csArenaFights, 'CS_ARENA_BATTLE_SKIP'),
  [ReportType.talentRob]: fights(UserData.talentPlunderFights, 'TALENT_ROB_SKIP_NEED_FIGHT_NUM'),
};
const GUILD_BOSS = fights(UserData.guildBossFights, 'GUILD_BOSS_SKIP_NEED_FIGHT_NUM');
const DRAGON = fights(UserData.dragonFightsToday, 'GUILD_BATTLE_BOSS_SKIP_NEED_FIGHT_NUM', AFTER_DRAGON_FIGHTS);
const WEEKEND_BOSS = fights(UserData.weekendBossFights, 'WEEKEND_BOSS_SKIP_NEED_FIGHT_NUM', AFTER_BOSS_FIGHTS);

export function skipCheck({ kind, type = 0, mapType }: BattleFacts): SkipCheck | undefined {
  if (kind === BtlKind.roguelike) return 'right';
  if (type === ReportType.guildFort || type === ReportType.serverBattle) return 'skip';
  if (type === ReportType.expedition) return 'right';
  if (type === ReportType.arena) return 'arena';
  if (type === ReportType.mine) return 'mine';
  if (BY_TYPE[type]) return BY_TYPE[type];
  if (mapType === MapType.guildBoss) return GUILD_BOSS;
  if (isDragonMap(mapType)) return DRAGON;
  if (mapType === MapType.weekendBoss) return WEEKEND_BOSS;
  return mapType !== undefined && PVE_SKIP_MAPS.includes(mapType) ? 'right' : undefined;
}

// ---- the exit

const LEAVABLE_MAPS: readonly number[] = [
  MapType.mainLine,
  MapType.holyLand1,
  MapType.holyLand2,
  MapType.holyLand3,
  MapType.holyLand4,
  MapType.holyLand5,
  MapType.elementTower1,
  MapType.elementTower2,
  MapType.elementTower3,
  MapType.elementTower4,
  MapType.mistIllusion,
];
const hasFields = (mapType: number) => mapType === MapType.ancientTemple || mapType === MapType.voidTower;
/** On these maps the player may be helping somebody else, whose battle he must not end. */
const hasHelpers = (mapType: number) => mapType === MapType.trialTower || mapType === MapType.heroicBiography;

export interface ExitFacts {
  readonly mapType?: number;
  readonly isReplay: boolean;
  readonly isHelping: boolean;
  readonly dungeons: readonly number[];
}

export function canLeave({ mapType, isHelping, dungeons }: Omit<ExitFacts, 'isReplay'>): boolean {
  if (mapType === undefined) return false;
  if (hasHelpers(mapType)) return !isHelping;
  return LEAVABLE_MAPS.includes(mapType) || hasFields(mapType) || dungeons.includes(mapType);
}

/** How a battle is left: a replay at once, most others after a question, and some maps with all their fields. */
export type ExitWay = 'replay' | 'ask' | 'fields';

export function exitWay({ mapType = -1, isReplay, isHelping, dungeons }: ExitFacts): ExitWay | undefined {
  if (isReplay) return 'replay';
  if (hasFields(mapType)) return 'fields';
  return canLeave({ mapType, isHelping, dungeons }) ? 'ask' : undefined;
}

// ---- the speed

/** `caps`: the fastest speeds for players who have not recharged, without and with growth VIP. */
export function cappedSpeed(index: number, hasRecharged: boolean, growthVip: number, caps: { newbie: number; growthVip: number }): number {
  return hasRecharged ? index : Math.min(index, growthVip > 0 ? caps.growthVip : caps.newbie);
}
