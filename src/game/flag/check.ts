/** Tells which functions are open to the player. Every call checks the conditions anew. */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_str, errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { GetConditionGoal, s_getway_detail, type s_getway_detail_item } from '#game/data/tables/s_getway_detail';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { CardInfo } from '#game/model/CardInfo';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ActWndInfo } from '#game/ui/activity/frame/ActWndInfo';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { ZXPKCSMgr } from '#game/ui/pvp/crossArena/ZXPKCSMgr';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Condition, NO_GUILD, NOT_PASSED } from './Condition';
import { describe, isExpeditionPassed, type Missing, missing, type TestedCard } from './conditions';
import { isHiddenWithPay } from './payWays';

export { CostAdd, CostEnd, CostReset } from './cost';

const VIP_OR_TEAM_LEVEL = 310000160;
const GUILD_LEVEL_NEEDED = 10000152;

/** Whether something is open, and if not, why. */
export interface Answer {
  readonly bOpen: boolean;
  readonly desc: string;
}

export const OPEN: Answer = { bOpen: true, desc: '' };
export const FUNCTION_CLOSED = 510000386;

// ---- single conditions

export interface ConditionRequest {
  /** One of `Condition`. Other types are always satisfied. */
  readonly eType: number;
  readonly goal: number;
  /** Whether the player is told what is missing. */
  readonly bTip?: boolean;
  /** The hero whose star or level is checked. */
  readonly tmpCardP?: TestedCard;
  /** A text that replaces the usual one. */
  readonly tipStrId?: number;
}

export function IsSatisfied({ eType, goal, bTip, tmpCardP, tipStrId }: ConditionRequest): Answer {
  const reason = missing(eType, goal, tmpCardP);
  if (!reason) return OPEN;
  const desc = describe(reason, tipStrId);
  if (bTip && !reason.silent) errorTip_str(desc);
  return { bOpen: false, desc };
}

const tester =
  (eType: Condition) =>
  (goal: number, bTip = false, tipStrId?: number): Answer =>
    IsSatisfied({ eType, goal, bTip, tipStrId });

export const TeamLev = tester(Condition.teamLevel);
export const NormalMap = tester(Condition.mainMap);
export const TrialTower = tester(Condition.trialTower);
export const VipLev = tester(Condition.vipLevel);
export const GrowthVipLev = tester(Condition.growthVipLevel);
export const LeagueLev = tester(Condition.leagueLevel);
export const SrvOpenDay = tester(Condition.serverDay);
export const GuildLev2 = tester(Condition.guildLevel);
export const VoyageLev = tester(Condition.voyageLevel);
export const Rmb8Buyed = tester(Condition.recharged);
export const RoleCreateDay = tester(Condition.roleDay);
export const GodHeroNum = tester(Condition.godHeroes);
export const VoidHolyHand = tester(Condition.voidTower);

export function CardStar(goal: number, star: number, bTip = false, tipStrId?: number): Answer {
  return IsSatisfied({ eType: Condition.cardStar, goal, bTip, tipStrId, tmpCardP: { u32Star: star, CrystalLev: 0 } });
}

export function CardLev(goal: number, level: number, bTip = false, tipStrId?: number): Answer {
  return IsSatisfied({ eType: Condition.cardLevel, goal, bTip, tipStrId, tmpCardP: { u32Star: 0, CrystalLev: level } });
}

export function MSExpedition(goal: number, bTip = false, mustBePassed = false): Answer {
  return IsSatisfied({ eType: mustBePassed ? Condition.expeditionPassed : Condition.expedition, goal, bTip });
}

/** Any number of stars on a piece of equipment will do. */
export function Equip_Star(star: unknown): boolean {
  return !!star;
}

/** Either of them is enough. */
export function VipOrTeamLev(vipLevel: number, teamLevel: number, tip = false): boolean {
  const holds = ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0) >= vipLevel || ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0) >= teamLevel;
  if (!holds && tip) errorTip_strFormat(VIP_OR_TEAM_LEVEL, vipLevel, teamLevel);
  return holds;
}

export function GuildLev(level: number, tip = false): boolean {
  const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
  if (level <= 0 || (guild && guild.lev >= level)) return true;
  if (tip) errorTip_str(guild ? strFormat(GUILD_LEVEL_NEEDED, level) : strGet(NO_GUILD));
  return false;
}

// ---- functions

/** Functions with a condition that no table can express. */
export const ownConditions: Readonly<Record<number, { readonly holds: () => boolean; readonly text: number }>> = {
  [Func.hardExpedition]: { holds: () => isExpeditionPassed(), text: NOT_PASSED },
  [Func.csArena]: { holds: () => !!ZXPKCSMgr.Ins.GetSeason(), text: 320000439 },
};

/** Functions that are open only while an activity window has something to show. */
const ACTIVITY_GROUPS: Readonly<Record<number, number>> = {
  [Func.activityGroup30]: 30,
  [Func.festival]: 18,
  [Func.eudemonShopActivity]: 25,
  [Func.eudemonArena]: 24,
};

/** Functions whose activity window is being checked. If that check asks for the function itself, it counts as open. */
const LockFuncOpen = new Set<number>();

function hasActivityWindow(func: number): boolean {
  const group = ACTIVITY_GROUPS[func];
  if (!group || LockFuncOpen.has(func)) return true;
  LockFuncOpen.add(func);
  try {
    return ActWndInfo.Ins.CheckActWndShow(group);
  } finally {
    LockFuncOpen.clear();
  }
}

/** Whether a function requires a level that nobody reaches. That closes it for everybody. */
const isLocked = ({ sk_open_type1, sk_open_param1 }: s_getway_detail_item): boolean =>
  sk_open_type1 === Condition.teamLevel && sk_open_param1 === ZX_GLOBAL.MAP_ENTRANCE_LOCKING_TIP_LEV;

/** The first condition of a row that does not hold. */
function firstMissing(row: s_getway_detail_item, card?: CardInfo): Missing | undefined {
  return (
    missing(row.sk_open_type1, row.sk_open_param1, card) ??
    missing(row.sk_open_type2, row.sk_open_param2, card) ??
    missing(row.sk_open_type3, row.sk_open_param3, card)
  );
}

/** A function without a row is open. With `tip` the player is told what is missing. */
export function FuncOpen(func: number, tip = false, card?: CardInfo): boolean {
  if (isHiddenWithPay(func)) return false;
  const row = s_getway_detail.Ins.Query(func);
  if (row) {
    const own = ownConditions[func];
    const closed = isLocked(row) ? FUNCTION_CLOSED : own && !own.holds() ? own.text : 0;
    if (closed && tip) errorTip_strGet(closed);
    if (closed) return false;
    const reason = firstMissing(row, card);
    if (reason && tip && !reason.silent) errorTip_str(describe(reason));
    if (reason) return false;
  }
  return hasActivityWindow(func);
}

/** Whether the entrance of a function is shown, even if the function is closed. */
export function FuncPreShow(func: number, card?: CardInfo): boolean {
  if (isHiddenWithPay(func)) return false;
  const row = s_getway_detail.Ins.Query(func);
  const hidden =
    row && (missing(row.sk_preview_type1, row.sk_preview_param1, card) ?? missing(row.sk_preview_type2, row.sk_preview_param2, card));
  return !hidden && (func !== Func.csArena || ownConditions[func].holds());
}

/** The first condition that is missing, as a text. */
export function GetOpenDesc(func: number, card?: CardInfo): Answer {
  const row = s_getway_detail.Ins.Query(func);
  const reason = row && firstMissing(row, card);
  return reason ? { bOpen: false, desc: describe(reason) } : OPEN;
}

/** The team level that a function asks for. */
export function GetFuncLev(func: number): number {
  return GetConditionGoal(s_getway_detail.Ins.Query(func), Condition.teamLevel);
}

// ---- activities. They are functions with numbers from `FIRST_ACTIVITY` on

const FIRST_ACTIVITY = 100_000_000;
/** From here on, an activity and its function have the same number. */
const FIRST_PLAIN_ID = 101_000_000;

export function ActOpen(activity: number, tip = false): boolean {
  return FuncOpen(activity > FIRST_ACTIVITY ? activity : activity + FIRST_ACTIVITY, tip);
}

export function IsAct(func: number): boolean {
  return func >= FIRST_ACTIVITY;
}

/** 0 if the function is no activity. */
export function GetActIdByGetway(func: number): number {
  if (!IsAct(func)) return 0;
  return func < FIRST_PLAIN_ID ? func - FIRST_ACTIVITY : func;
}
