/** Requests for help. Players can ask others to win a map for them. */

import { s_config } from '#game/data/tables/s_config';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import type { RecordOf } from '#wire/layout';
import { MapType } from '#wire/MapType';
import type { helpRequest } from '#wire/MsgVD';

export enum HELP_EVENT_STATUS {
  eHES_CREATE = 1,
  eHES_TIMEOUT = 2,
  eHES_SUC = 3,
  /** Another player has won the map. */
  eHES_OVER = 4,
  eHES_DEL = 5,
  /** Another player is fighting on the map. */
  eHES_BATTLE = 6,
}

type HelpOnWire = RecordOf<typeof helpRequest>;

export type UserHelperBaseInfo = HelpOnWire['players'][number];

export interface HelpInfo extends Omit<HelpOnWire, 'players'> {
  /** The player who has asked for help. */
  readonly userBaseInfo: UserHelperBaseInfo;
  /** The player who has helped. Empty if nobody has yet. */
  readonly helperBaseInfo: UserHelperBaseInfo;
}

/** How often the player has helped others: today, this week, and in total. */
export interface UserHelpInfo {
  u32HelpCount: number;
  u32WeekCount: number;
  u32TotalCount: number;
}

/** The VIP privilege that limits how often the player may help each day. */
export const HELPS_A_DAY = 70;

/** Map type → the VIP privilege that limits how often the player may ask for help each day. */
export const REQUESTS_A_DAY: Readonly<Record<number, number | undefined>> = {
  [MapType.trialTower]: 68,
  [MapType.heroicBiography]: 69,
  [MapType.elementTower1]: 71,
  [MapType.elementTower2]: 72,
  [MapType.elementTower3]: 73,
  [MapType.elementTower4]: 74,
};

export const GetVipPrilegeTypeByActMapType = (mapType: number): number => REQUESTS_A_DAY[mapType] ?? -1;

export const helpInfoOf = ({ players: [userBaseInfo, helperBaseInfo], ...request }: HelpOnWire): HelpInfo => ({
  ...request,
  userBaseInfo,
  helperBaseInfo,
});

export const IsOverHI = (help: HelpInfo): boolean => help.u32Status === HELP_EVENT_STATUS.eHES_OVER;
export const IsSucHI = (help: HelpInfo): boolean => help.u32Status === HELP_EVENT_STATUS.eHES_SUC;
export const isFinished = (help: HelpInfo): boolean => IsOverHI(help) || IsSucHI(help);

/** In how many seconds the request ends. */
export const secondsLeft = (help: HelpInfo): number =>
  help.u32CreateTime + s_config.Ins.QueryVal('HELP_ENENT_TIMEOUT') - TimeSeviceGet.Ins.NowSec;

/** Whether the player has passed this map himself. */
export const hasCleared = (mapType: number, mapId: number): boolean => (ZXActivityMapMgr.Ins.GetInfo(mapType)?.nCurMap ?? 0) >= mapId;

/** How often the player may still ask for help today. 0 if it is not possible on such maps. */
export function requestsLeft(mapType: number): number {
  const privilege = GetVipPrilegeTypeByActMapType(mapType);
  return s_vip2.Ins.Query(privilege) ? s_vip2.Ins.QueryVipNum(privilege) - (ZXActivityMapMgr.Ins.GetInfo(mapType)?.nHelpedNum ?? 0) : 0;
}
