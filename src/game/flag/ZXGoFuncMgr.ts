import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { ReportType } from '#game/battle/report/ReportType';
import { s_activity_config } from '#game/data/tables/s_activity_config';
import { GetRelWay } from '#game/data/tables/s_getway_detail';
import type { WndActMain } from '#game/ui/activity/frame/WndActMain';
import { getWnd } from '#game/ui/getWnd';
import type { WndBattle } from '#game/ui/hub/tabs/WndBattle';
import { Func } from '#wire/Func';
import { type Answer, FUNCTION_CLOSED, FuncOpen, GetActIdByGetway, IsAct } from './check';
import { openInfo } from './openInfo';
import * as payWays from './payWays';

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

/** The tab where a function is at home. The function may be the tab itself. */
export interface Place {
  readonly tab: number;
  readonly isTab: boolean;
  /** For functions that need the jump's parameter, which a tab does not pass on: opens the function once the tab is there. */
  readonly open?: (param: number) => void;
}

/** Where the functions are. The hub knows that. */
export interface Routes {
  placeOf(func: number): Place | undefined;
  /** How a function opens that is on no tab. */
  openerOf(func: number): ((param: number) => void) | undefined;
}

/** Leads the player to functions, wherever they are at home. */
export class ZXGoFuncMgr {
  static get Ins(): ZXGoFuncMgr {
    return singleton(this);
  }

  private routes?: Routes;

  SetRoutes(routes: Routes): void {
    this.routes = routes;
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
    const place = this.routes?.placeOf(func);
    if (place) {
      // A change of tabs closes all windows.
      const arrive = () => {
        place.open?.(param);
        then?.();
      };
      if (place.open) getWnd<WndBattle>('WndBattle').OnBtnTab(place.tab, arrive);
      else getWnd<WndBattle>('WndBattle').OnBtnTab(place.tab, then, place.isTab ? param : func);
      return;
    }
    const openActivity = () => getWnd<WndActMain>('WndActMain').OpenForAct(GetActIdByGetway(func));
    const open = this.routes?.openerOf(func) ?? (IsAct(func) ? openActivity : undefined);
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
