/** Which functions are open to the player. Every call looks anew, so a function opens with what it asks for. */
import { strFormat } from '#core/base/strings';
import { errorTip_str, errorTip_strGet } from '#core/base/tips';
import { later } from '#core/host/later';
import { s_getway_detail, type s_getway_detail_item } from '#game/data/tables/s_getway_detail';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GetRoleCrtTime, GetSrvOpenDay } from '#game/model/time';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';

/** Whether something is open, and if not, why. */
export interface Answer {
  readonly bOpen: boolean;
  readonly desc: string;
}

const DAY = 86_400_000;
const FUNCTION_CLOSED = 510000386;

interface Condition {
  holds(goal: number): boolean;
  /** The text that refuses, and what is put into it; nothing for the goal itself. */
  readonly text: number;
  value?(goal: number): number;
}

const reaches = (attribute: number, text: number): Condition => ({
  holds: (goal) => ZXComAttrMgr.Ins.Query(attribute, 0) >= goal,
  text,
});

const LEVEL = 1;
/** What a row can ask for. Conditions of features that are still to come hold. */
const conditions: Readonly<Record<number, Condition>> = {
  [LEVEL]: reaches(Attr.teamLevel, 10300041),
  3: { ...reaches(Attr.highestMap, 10000023), value: (map) => map - s_sgmap.Ins.GetBeginMapId(MapType.mainLine) + 1 },
  5: reaches(Attr.vipLevel, 102100000),
  6: reaches(Attr.growthVipLevel, 320000082),
  8: { holds: (day) => GetSrvOpenDay() >= day, text: 22000033 },
  13: { holds: (day) => TimeSeviceGet.Ins.NowRel - GetRoleCrtTime() >= (day - 1) * DAY, text: 550010736 },
};

const OPEN: Answer = { bOpen: true, desc: '' };

function ask(type: number, goal: number, tip = false, textId?: number): Answer {
  const condition = conditions[type];
  if (type && !condition) later(`check.IsSatisfied ${type}`);
  if (!condition || !(goal > 0) || condition.holds(goal)) return OPEN;
  const desc = strFormat(textId ?? condition.text, condition.value?.(goal) ?? goal);
  if (tip) errorTip_str(desc);
  return { bOpen: false, desc };
}

export function TeamLev(level: number, tip = false, textId?: number): Answer {
  return ask(LEVEL, level, tip, textId);
}

/** Nobody gets to this level: the function is closed to all. */
const isLocked = ({ sk_open_type1, sk_open_param1 }: s_getway_detail_item): boolean =>
  sk_open_type1 === LEVEL && sk_open_param1 === ZX_GLOBAL.MAP_ENTRANCE_LOCKING_TIP_LEV;

/** Functions that no row speaks of are open. With `tip` the player is told what is missing. */
export function FuncOpen(func: number, tip = false): boolean {
  const row = s_getway_detail.Ins.Query(func);
  if (!row) return true;
  if (isLocked(row)) {
    if (tip) errorTip_strGet(FUNCTION_CLOSED);
    return false;
  }
  const { sk_open_type1, sk_open_type2, sk_open_type3, sk_open_param1, sk_open_param2, sk_open_param3 } = row;
  return (
    ask(sk_open_type1, sk_open_param1, tip).bOpen &&
    ask(sk_open_type2, sk_open_param2, tip).bOpen &&
    ask(sk_open_type3, sk_open_param3, tip).bOpen
  );
}

/** Whether its entrance is shown, open or not. */
export function FuncPreShow(func: number): boolean {
  const row = s_getway_detail.Ins.Query(func);
  return !row || (ask(row.sk_preview_type1, row.sk_preview_param1).bOpen && ask(row.sk_preview_type2, row.sk_preview_param2).bOpen);
}

const FIRST_ACTIVITY = 100_000_000;
const FIRST_PLAIN_ID = 101_000_000;

/** The same for an activity's function. */
export function ActOpen(activity: number, tip = false): boolean {
  return FuncOpen(activity > FIRST_ACTIVITY ? activity : activity + FIRST_ACTIVITY, tip);
}

/** Functions from a certain number on are activities; 0 for all others. */
export function GetActIdByGetway(func: number): number {
  if (func < FIRST_ACTIVITY) return 0;
  return func < FIRST_PLAIN_ID ? func - FIRST_ACTIVITY : func;
}
