/** The countdowns of the city, which are redrawn every second. */

import { strFormat, strGet } from '#core/base/strings';
import type { Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { s_activity_config } from '#game/data/tables/s_activity_config';
import { s_league_lev } from '#game/data/tables/s_league_lev';
import { FuncOpen } from '#game/flag/check';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { msUntil } from '#game/model/packedTimes';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { MsgVD } from '#game/msg/MsgVD';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { knownAct } from '#game/ui/activity/frame/registry';
import { isBoughtToday } from '#game/ui/activity/treasureHunt/hunts';
import { ZXLeagueMgr } from '#game/ui/family/league/ZXLeagueMgr';
import { getWnd } from '#game/ui/getWnd';
import { onReset } from '#platform/reset';
import { GetTime } from '#platform/time/clock';
import { DAY_MS } from '#platform/time/durations';
import type { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { LocalAct } from '#wire/LocalAct';
import { cyclicTime, GetCycli_Open } from '../hud/activityIcons';
import { CityActs } from './cityMarks';
import type { cityParts } from './cityParts';

type CityUi = Ui<typeof cityParts>;

const OVER = 22000164;
const LEVEL = 10000512;
const DAYS_LEFT = 410000258;
const MINE_CLOSES = 20010414;
/** Activities. */
export const FUND = 2731;
const GOD_KING = 4433;

const leftOf = (info: ActInfo | undefined): number => (info ? msUntil(info.endTime) : 0);
const timeOrOver = (left: number): string => (left > 0 ? getTimeLeft2Str(left) : strGet(OVER));

export function showHeavenTreasure({ g_havenTreasure, flag_havenTreasure, time_havenTreasure }: CityUi): void {
  const hunt = getWnd('WndHeavenTreasureHunt');
  const isShown = FuncOpen(Func.treasureHunt) && hunt.IsOpen() && !isBoughtToday(ActInfoMgr.Ins.QueryActInfo(hunt.GetTmpActType()));
  visible(g_havenTreasure, isShown);
  if (!isShown) return;
  visible(flag_havenTreasure, hunt.GetFlag());
  time_havenTreasure.text = timeOrOver(hunt.GetEndTime() - TimeSeviceGet.Ins.now);
}

export function showMonthFund({ g_monthFund, flag_monthFund, time_monthFund }: CityUi): void {
  const left = FuncOpen(Func.monthFund) ? getWnd('WndAct_Monthfund').GetBuyLefTime(Func.monthFund).leftTime : 0;
  visible(g_monthFund, !!left);
  if (!left) return;
  time_monthFund.text = getTimeLeft2Str(left);
  visible(flag_monthFund, getWnd('WndAct_Monthfund').GetAllFlag(Func.monthFund));
}

/** The button is hidden while the activity has no page. */
export function showLevelGift({ g_levGift }: CityUi): void {
  visible(g_levGift, ActInfoMgr.Ins.IsOpen(LocalAct.levelGiftShop) && !!knownAct(LocalAct.levelGiftShop).page);
}

export function showFund({ g_fund }: CityUi): void {
  const fund = ActInfoMgr.Ins.QueryActInfo(FUND);
  if (fund) visible(g_fund, leftOf(fund) > 0 && getWnd('WndActivity_fundNew').EndBuyDate(fund) > TimeSeviceGet.Ins.now);
}

/** When the family's next level is due, its state is requested, at most once in this time. */
const ASK_AGAIN_MS = 5000;
let askedAt = -ASK_AGAIN_MS;
onReset(() => {
  askedAt = -ASK_AGAIN_MS;
});

export function showFamily({ familyLev, leftTime }: CityUi): void {
  const mgr = ZXLeagueMgr.Ins;
  const own = mgr.GetLeagueInfo();
  const level = own?.nLev ?? s_league_lev.Ins.QueryLevBySvrDay();
  const next = (own ? mgr.LeagueLev : level) + 1;
  familyLev.text = level ? strFormat(LEVEL, level) : '';
  const left = mgr.GetLeagueLevUpLeftTime(next);
  const hasNext = !!s_league_lev.Ins.Query(next);
  visible(leftTime, hasNext);
  leftTime.text = familyTime(left);
  if (left > 0 || !hasNext || GetTime() - askedAt < ASK_AGAIN_MS) return;
  askedAt = GetTime();
  MsgVD.CreateQueryLeagueInfo().send();
}

export function familyTime(left: number): string {
  if (left > DAY_MS) return strFormat(DAYS_LEFT, Math.floor((left + DAY_MS) / DAY_MS), '').trimEnd();
  return left > 0 ? getTimeLeft2Str(left) : '';
}

export function showGodKing({ btnGodKingTemple, GodKing_left_tm }: CityUi): void {
  const left = leftOf(ActInfoMgr.Ins.QueryActInfo(GOD_KING));
  const runs = !ZXComAttrMgr.Ins.Query(Attr.godKingEntranceHidden, 0) && left > 0;
  btnGodKingTemple.icon = runs ? 'ywmain004_1_14_1_png' : 'ywmain004_1_14_png';
  GodKing_left_tm.text = runs ? getTimeLeft2Str(left) : '';
}

export function showCycle({ g_dailyEvent, DailyEventTime }: CityUi): void {
  visible(g_dailyEvent, GetCycli_Open());
  const time = cyclicTime();
  visible(DailyEventTime, !!time);
  DailyEventTime.text = time ?? '';
}

export function showMine({ mine_left_tm }: CityUi): void {
  const left = getWnd('WndMineMain').GetDTime() * 1000;
  mine_left_tm.text = left > 0 ? strFormat(MINE_CLOSES, getTimeLeft2Str(left)) : '';
}

export function showFestivals({ FestivalActTime0, EudArenaTime, timerEudShop }: CityUi): void {
  const festivals: [func: number, group: number, label: Label][] = [
    [Func.festival, CityActs.festival0, FestivalActTime0],
    [Func.eudemonArena, CityActs.eudemonArena, EudArenaTime],
    [Func.eudemonShopActivity, CityActs.eudemonShop, timerEudShop],
  ];
  for (const [func, group, label] of festivals) {
    if (!FuncOpen(func)) continue;
    const running = s_activity_config.Ins.QueryArr(group).find(({ sk_actID }) => ActInfoMgr.Ins.IsOpen(sk_actID));
    label.text = timeOrOver(leftOf(running && ActInfoMgr.Ins.QueryActInfo(running.sk_actID)));
  }
}
