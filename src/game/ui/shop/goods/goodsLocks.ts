import { strFormat, strGet } from '#core/base/strings';
import { s_league_job_buff } from '#game/data/tables/s_league_job_buff';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { ZXLeagueMgr } from '#game/ui/family/league/ZXLeagueMgr';
import { getWnd } from '#game/ui/getWnd';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { ZXSeekHelpMgr } from '#game/ui/social/seekHelp/ZXSeekHelpMgr';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
/** Whether the player's progress allows him to buy an article. If not, there is a text with the reason. */
import { LOCK_ATTRIBUTES, E_GOODS_UNLOCK_TYPE as Unlock, GOODS_UNLOCK_WEEK_CARD_TYPE as WeekCard } from './E_GOODS_UNLOCK_TYPE';
import type { S_SHOP_ITEM } from './S_SHOP_ITEM';

export interface LockInfo {
  readonly bLock: boolean;
  /** The reason. It may contain markup. */
  readonly strLock: string;
}

const OPEN: LockInfo = { bLock: false, strLock: '' };

const NEEDS_ANY_VIP = 102100002;
const NEEDS_MAIN_STAGE = 440000213;
const NEEDS_TOWER_FLOOR = 30000000291;
const NEEDS_MEDAL = 320000330;
const NEEDS_MEDAL_IN_LEAGUE_SHOP = 320000347;

/** Text ids. The first value in a text is the one that is needed, the second one is the player's own. */
const LOCK_TEXTS: Readonly<Partial<Record<Unlock, number>>> = {
  [Unlock.GOODS_UNLOCK_TYPE_LEVEL]: 21001844,
  [Unlock.GOODS_UNLOCK_TYPE_VIP_LEVEL]: 102100000,
  [Unlock.GOODS_UNLOCK_TYPE_GUILDLEV]: 310000048,
  [Unlock.GOODS_UNLOCK_TYPE_BEST_PK_POS]: 30000067,
  [Unlock.GOODS_UNLOCK_TYPE_ROB]: 30000068,
  [Unlock.GOODS_UNLOCK_TYPE_MULSVR_PK_STAR]: 30000169,
  [Unlock.GOODS_UNLOCK_TYPE_RANK_POINT]: 30000067,
  [Unlock.GOODS_UNLOCK_TYPE_BOSS_KILL]: 310000408,
  [Unlock.GOODS_UNLOCK_TYPE_INVITE_NUM]: 550010816,
  [Unlock.GOODS_UNLOCK_TYPE_CAPTURE_CITY]: 21002260,
  [Unlock.GOODS_UNLOCK_TYPE_LEAGUE_LEV]: 310000048,
  [Unlock.GOODS_UNLOCK_TYPE_GROWTH_VIP]: 10100104,
  [Unlock.GOODS_UNLOCK_TYPE_HELP_TOTAL]: 310400026,
  [Unlock.GOODS_UNLOCK_TYPE_HELP_WEEKLY]: 310400026,
};
const SHOWS_PROGRESS = [Unlock.GOODS_UNLOCK_TYPE_HELP_TOTAL, Unlock.GOODS_UNLOCK_TYPE_HELP_WEEKLY];

const MONTH_CARD_TEXTS: Readonly<Record<number, number | undefined>> = { 1: 22000316, 2: 22000317 };
const WEEK_CARDS: Readonly<Record<number, { ends: readonly number[]; text: number } | undefined>> = {
  [WeekCard.eGUWCT_EUDEMON]: { ends: [Attr.eudemonWeekCard1End], text: 320000642 },
  [WeekCard.eGUWCT_SILVER]: { ends: [Attr.eudemonWeekCard2End], text: 320000643 },
  [WeekCard.eGUWCT_EUDEMON_AND_SILVER]: { ends: [Attr.eudemonWeekCard1End, Attr.eudemonWeekCard2End], text: 320000644 },
};

/** The player's own value for a condition. `map`: for conditions on passed maps, a map of the type that is meant. */
export function lockValue(type: Unlock, map = 0): number {
  const attribute = LOCK_ATTRIBUTES[type];
  if (attribute) return ZXComAttrMgr.Ins.Query(attribute, 0);
  switch (type) {
    case Unlock.GOODS_UNLOCK_TYPE_GUILDLEV:
      return ZXGuildMgr.Ins.GetMyGuildInfo()?.lev ?? 0;
    case Unlock.GOODS_UNLOCK_TYPE_MAXMAP:
      return ZXActivityMapMgr.Ins.GetPassMapbyMapID(map);
    case Unlock.GOODS_UNLOCK_TYPE_BEST_PK_POS:
      return ZXToptenzMgr.Ins.GetMyPos(Ranking.arena);
    case Unlock.GOODS_UNLOCK_TYPE_LEAGUE_LEV:
      return ZXLeagueMgr.Ins.LeagueLev;
    case Unlock.GOODS_UNLOCK_TYPE_HELP_TOTAL:
    case Unlock.GOODS_UNLOCK_TYPE_HELP_WEEKLY:
      return ZXSeekHelpMgr.Ins.GetShopVal(type);
    case Unlock.GOODS_UNLOCK_TYPE_MEDAL_LEV:
      return ZXLeagueMgr.Ins.GetLeagueUserInfo()?.medalLev ?? 0;
    default:
      return 0;
  }
}

export function lockInfo(type: Unlock, needed: number, forceText = false, inLeagueShop = false): LockInfo {
  if (!needed) return OPEN;
  if (type === Unlock.GOODS_UNLOCK_TYPE_MONTH_CARD) return monthCardLock(needed);
  if (type === Unlock.GOODS_UNLOCK_TYPE_WEEK_CARD) return weekCardLock(needed);
  const reached = lockValue(type, needed);
  const bLock = needed > reached;
  return { bLock, strLock: bLock || forceText ? lockText(type, needed, reached, inLeagueShop) : '' };
}

export const lockOf = ({ unlockType, u8Unlock }: S_SHOP_ITEM): LockInfo => lockInfo(unlockType, u8Unlock);

function monthCardLock(card: number): LockInfo {
  const text = MONTH_CARD_TEXTS[card];
  return text && !getWnd('WndAct_MonthCard').IsActivated(card) ? { bLock: true, strLock: strGet(text) } : OPEN;
}

function weekCardLock(kind: number): LockInfo {
  const cards = WEEK_CARDS[kind];
  const hasEnded = (end: number) => TimeSeviceGet.Ins.NowSec > ZXComAttrMgr.Ins.Query(end, 0);
  return cards?.ends.some(hasEnded) ? { bLock: true, strLock: strGet(cards.text) } : OPEN;
}

function lockText(type: Unlock, needed: number, reached: number, inLeagueShop: boolean): string {
  if (type === Unlock.GOODS_UNLOCK_TYPE_VIP_LEVEL && needed === 1) return strGet(NEEDS_ANY_VIP);
  if (type === Unlock.GOODS_UNLOCK_TYPE_MAXMAP) return mapLockText(needed);
  if (type === Unlock.GOODS_UNLOCK_TYPE_MEDAL_LEV)
    return strFormat(inLeagueShop ? NEEDS_MEDAL_IN_LEAGUE_SHOP : NEEDS_MEDAL, s_league_job_buff.Ins.Query(needed)?.sk_name ?? '');
  const text = LOCK_TEXTS[type];
  if (!text) return '';
  return SHOWS_PROGRESS.includes(type) ? strFormat(text, needed, reached) : strFormat(text, needed);
}

function mapLockText(map: number): string {
  if (s_sgmap.MapID2MapType(map) === MapType.trialTower) return strFormat(NEEDS_TOWER_FLOOR, s_sgmap.Ins.numberOf(map, MapType.trialTower));
  return strFormat(NEEDS_MAIN_STAGE, s_sgmap.Ins.numberOf(map, MapType.mainLine));
}
