/** The conditions for functions, by their types in the tables. */
import { strFormat } from '#core/base/strings';
import { s_card_frame } from '#game/data/tables/s_card_frame';
import { s_league_lev } from '#game/data/tables/s_league_lev';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import type { CardInfo } from '#game/model/CardInfo';
import { daysSinceStamp, GetSrvOpenDay } from '#game/model/time';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZXLeagueMgr } from '#game/ui/family/league/ZXLeagueMgr';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { ZXMSExpeditionMgr } from '#game/ui/pve/expedition/ZXMSExpeditionMgr';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { ZxVoyageMgr } from '#game/ui/pve/voyage/ZxVoyageMgr';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import { Condition, NO_GUILD, NOT_PASSED } from './Condition';

/** Why a condition is not satisfied. The text is only built when somebody needs it. */
export interface Missing {
  /** Undefined if the table names a map that does not exist. */
  readonly text?: number;
  readonly values?: readonly unknown[];
  /** Whether the text of a caller does not replace this one. */
  readonly fixed?: boolean;
  /** Whether it is never shown as a tip. */
  readonly silent?: boolean;
}

const NO_MAP: Missing = { silent: true };

/** The values of a hero that conditions read. */
export type TestedCard = Pick<CardInfo, 'u32Star' | 'CrystalLev'>;

type Test = (goal: number, card?: TestedCard) => Missing | undefined;

const attribute = (id: number): number => ZXComAttrMgr.Ins.Query(id, 0);

const atLeast =
  (value: (card?: TestedCard) => number, text: number, more?: Partial<Missing>): Test =>
  (goal, card) =>
    value(card) >= goal ? undefined : { text, values: [goal], ...more };

const towerMap =
  (mapType: number, text: number, nameOf: (map: s_sgmap_item) => string): Test =>
  (goal) => {
    if ((ZXActivityMapMgr.Ins.GetInfo(mapType, true)?.nCurMap ?? 0) >= goal) return undefined;
    const map = s_sgmap.Ins.Query(goal);
    return map ? { text, values: [nameOf(map)] } : NO_MAP;
  };

/** The level of the player's family or, without one, the level that all families have by now. */
const leagueLevel = (): number => ZXLeagueMgr.Ins.GetLeagueInfo()?.nLev ?? s_league_lev.Ins.QueryLevBySvrDay();

/** The easy expedition. The hard one opens when it has been passed. */
const easyExpedition = () => ZXMSExpeditionMgr.Ins.GetUserInfo(1);
export const isExpeditionPassed = (): boolean => !!easyExpedition()?.bPass;

/** The number of a map in the main line. */
export const stageOf = (map: number): number => s_sgmap.Ins.numberOf(map, MapType.mainLine);

const tests: Readonly<Record<Condition, Test>> = {
  [Condition.teamLevel]: atLeast(() => attribute(Attr.teamLevel), 10300041),
  [Condition.cardStar]: (star, card) =>
    (card?.u32Star ?? 0) >= star ? undefined : { text: 10100032, values: [s_card_frame.Ins.QueryQua(star)] },
  [Condition.mainMap]: (map) => (attribute(Attr.highestMap) >= map ? undefined : { text: 10000023, values: [stageOf(map)] }),
  [Condition.trialTower]: towerMap(MapType.trialTower, 22000304, ({ sk_name }) => sk_name),
  [Condition.vipLevel]: atLeast(() => attribute(Attr.vipLevel), 102100000),
  [Condition.growthVipLevel]: atLeast(() => attribute(Attr.growthVipLevel), 320000082),
  [Condition.leagueLevel]: atLeast(leagueLevel, 20008117),
  [Condition.serverDay]: atLeast(() => GetSrvOpenDay(), 22000033),
  [Condition.cardLevel]: atLeast((card) => card?.CrystalLev ?? 0, 10100035),
  [Condition.guildLevel]: (level) => {
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    if (!guild?.idGuild) return { text: NO_GUILD, fixed: true };
    return guild.lev >= level ? undefined : { text: 10000152, values: [level] };
  },
  [Condition.voyageLevel]: atLeast(() => ZxVoyageMgr.Ins.mVoyageLev, 22000281),
  [Condition.recharged]: () => (attribute(Attr.quickFightCard2Expiry) ? undefined : { text: 560015575 }),
  [Condition.roleDay]: (day) =>
    daysSinceStamp(attribute(Attr.roleCreateTime)) >= day - 1 ? undefined : { text: 550010736, values: [day] },
  [Condition.expedition]: (map) => {
    const expedition = easyExpedition();
    if (!expedition) return { text: 420000227, fixed: true };
    return expedition.curMap >= map ? undefined : { text: 420000228, values: [map], fixed: true };
  },
  [Condition.expeditionPassed]: (map) =>
    isExpeditionPassed() ? missing(Condition.expedition, map) : { text: NOT_PASSED, fixed: true, silent: true },
  [Condition.godHeroes]: atLeast(() => ZxCardMgr.Ins.getGodCardNum(), 440000673, { fixed: true }),
  [Condition.voidTower]: towerMap(MapType.voidTower, 420000642, ({ sk_nickname }) => sk_nickname),
};

/** Why the player has not reached a goal. Undefined if he has, or if the type is unknown. */
export function missing(type: number, goal: number, card?: TestedCard): Missing | undefined {
  const asks = goal > 0 || type === Condition.expeditionPassed;
  return asks && type in tests ? tests[type as Condition](goal, card) : undefined;
}

/** The reason as a text. `ownText` replaces the usual text, if the reason allows that. */
export function describe({ text, values = [], fixed }: Missing, ownText = 0): string {
  if (!text) return 'undefined mapid';
  return strFormat((!fixed && ownText) || text, ...values);
}
