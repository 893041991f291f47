import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { ReportType } from '#game/battle/report/ReportType';
import { s_activity_config } from '#game/data/tables/s_activity_config';
import { s_adventure } from '#game/data/tables/s_adventure';
import { GetRelWay } from '#game/data/tables/s_getway_detail';
import { WndActMain } from '#game/ui/activity/WndActMain';
import { cityRoutes } from '#game/ui/hub/city/cityRoutes';
import { TabNo, tabs } from '#game/ui/hub/tabs/tabs';
import { WndBattle } from '#game/ui/hub/tabs/WndBattle';
import { E_BATTLE_TYPE } from '#game/ui/pve/WndAdventure';
import { Func } from '#wire/Func';
import { type Answer, FUNCTION_CLOSED, FuncOpen, GetActIdByGetway, IsAct } from './check';
import { openInfo } from './openInfo';
import * as payWays from './payWays';
import { windowRoutes } from './windowRoutes';

/** Functions that are fought for, by the type that a battle or a report carries. */
const BATTLE_WAYS: Readonly<Record<number, number>> = {
  [ReportType.talentRob]: Func.talentPlunder,
  [ReportType.talentRevenge]: Func.talentPlunder,
  [ReportType.mine]: Func.mine,
  [ReportType.arena]: Func.arena,
  [ReportType.expedition]: Func.easyExpedition,
  [ReportType.csArena]: Func.csArena,
  [ReportType.serverBattle]: Func.serverBattle,
};

/** Leads the player to functions, wherever they are at home. */
export class ZXGoFuncMgr {
  static get Ins(): ZXGoFuncMgr {
    return singleton(this);
  }

  /**
   * Brings the player to a function, or tells him why he can't go there. What he is doing may hold him back until he agrees.
   *
   * ```ts
   * ZXGoFuncMgr.Ins.OnGoFunc(Func.arena, [WND.WndAchieve]);
   * ```
   *
   * @param windows where the jump starts; they close
   * @param param what the function's window is to open with
   * @param then runs once the player is there
   */
  OnGoFunc(way: number, windows: readonly number[] = [], param = 0, then?: () => void): void {
    const func = GetRelWay(way);
    if (!FuncOpen(func, true)) return;
    const place = placeOf(func);
    if (place) {
      // A change of tabs closes all windows.
      WndBattle.Ins.OnBtnTab(place.tab, then, place.isTab ? param : func);
      return;
    }
    const open = IsAct(func) ? () => WndActMain.Ins.OpenForAct(GetActIdByGetway(func)) : windowRoutes[func];
    if (!open) {
      errorTip_strGet(FUNCTION_CLOSED);
      return;
    }
    for (const window of windows) UIMgr.Ins.CloseWindow(window);
    open(param);
    then?.();
  }

  /** To where an activity's goals are reached. */
  OnGoFuncByActID(activity: number, window: number): void {
    const way = s_activity_config.Ins.Query(activity)?.sk_getway;
    if (way) this.OnGoFunc(way, [window]);
  }

  /** Where battles of a type are started; 0 for nowhere. */
  GetToptenzGetway(type: number): number {
    return BATTLE_WAYS[type] ?? 0;
  }

  /** Whether one can go there, and if not, why. */
  GetOpenInfo(func: number, inOtherWords = false): Answer {
    return openInfo(func, inOtherWords);
  }

  SetNotShowPayWays(functions: readonly number[]): void {
    payWays.SetNotShowPayWays(functions);
  }

  GetNotShowPayWay(func: number): 0 | undefined {
    return payWays.GetNotShowPayWay(func);
  }
}

/** The tab where a function is at home. It may be the tab itself. */
function placeOf(func: number): { readonly tab: number; readonly isTab: boolean } | undefined {
  // The chest of the offline income stands on the running map.
  if (func === Func.mainLineBattle || func === Func.offlineIncome) return { tab: TabNo.fight, isTab: true };
  const own = tabs.findIndex((tab) => tab.func === func);
  if (own >= 0) return { tab: own, isTab: true };
  const mode = s_adventure.Ins.QueryAll().find(({ sk_getway }) => sk_getway === func);
  if (mode) return { tab: mode.sk_tblType === E_BATTLE_TYPE.TrialBattle ? TabNo.trials : TabNo.adventure, isTab: false };
  return cityRoutes[func] && { tab: TabNo.city, isTab: false };
}
