import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { ReportType } from '#game/battle/report/ReportType';
import { s_activity_config } from '#game/data/tables/s_activity_config';
import { GetRelWay } from '#game/data/tables/s_getway_detail';
import { getWnd } from '#game/ui/getWnd';
import { leadTo } from '#game/ui/leadTo';
import { Func } from '#wire/Func';
import { type Answer, FUNCTION_CLOSED, FuncOpen, GetActIdByGetway, IsAct } from './check';
import { openInfo } from './openInfo';
import * as payWays from './payWays';

/** The functions for battles, by the type of the battle or its report. */
const BATTLE_WAYS: Readonly<Record<number, number>> = {
  [ReportType.talentRob]: Func.talentPlunder,
  [ReportType.talentRevenge]: Func.talentPlunder,
  [ReportType.mine]: Func.mine,
  [ReportType.arena]: Func.arena,
  [ReportType.expedition]: Func.easyExpedition,
  [ReportType.csArena]: Func.csArena,
  [ReportType.serverBattle]: Func.serverBattle,
};

/** The tab that contains a function. The function may be the tab itself. */
export interface Place {
  readonly tab: number;
  readonly isTab: boolean;
  /** For functions that need the jump's parameter, which a tab does not pass on: opens the function when the tab is shown. */
  readonly open?: (param: number) => void;
}

/** Where functions are. The hub provides this. */
export interface Routes {
  placeOf(func: number): Place | undefined;
  /** Opens a function that is on no tab. */
  openerOf(func: number): ((param: number) => void) | undefined;
}

/** Leads the player to functions. */
export class ZXGoFuncMgr {
  static get Ins(): ZXGoFuncMgr {
    return singleton(this);
  }

  private routes?: Routes;

  SetRoutes(routes: Routes): void {
    this.routes = routes;
  }

  /**
   * Leads the player to a function, or tells him why it is closed. A dialogue may ask him first whether he wants to leave. What would cover
   * the function's window closes by itself (`leadTo`).
   *
   * ```ts
   * ZXGoFuncMgr.Ins.OnGoFunc(Func.arena, [WND.WndAchieve]);
   * ```
   *
   * @param windows the windows from which the jump starts; they close
   * @param param passed to the function's window
   * @param then called when the player has arrived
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
      if (place.open) getWnd('WndBattle').OnBtnTab(place.tab, arrive);
      else getWnd('WndBattle').OnBtnTab(place.tab, then, place.isTab ? param : func);
      return;
    }
    const open = this.openerOf(func);
    if (!open) {
      errorTip_strGet(FUNCTION_CLOSED);
      return;
    }
    for (const window of windows) UIMgr.Ins.CloseWindow(window);
    leadTo(() => open(param));
    then?.();
  }

  /** Opens a function for which the player has not asked. Unlike a jump, this closes nothing that he is looking at. */
  OpenByItself(way: number): void {
    const func = GetRelWay(way);
    if (FuncOpen(func)) this.openerOf(func)?.(0);
  }

  private openerOf(func: number): ((param: number) => void) | undefined {
    const openActivity = () => getWnd('WndActMain').OpenForAct(GetActIdByGetway(func));
    return this.routes?.openerOf(func) ?? (IsAct(func) ? openActivity : undefined);
  }

  /** Leads the player to the function where an activity's goals are reached. */
  OnGoFuncByActID(activity: number, window: number): void {
    const way = s_activity_config.Ins.Query(activity)?.sk_getway;
    if (way) this.OnGoFunc(way, [window]);
  }

  /** The function for battles of this type; 0 for none. */
  GetToptenzGetway(type: number): number {
    return BATTLE_WAYS[type] ?? 0;
  }

  /** Whether the player can go to a function, and if not, why. */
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
