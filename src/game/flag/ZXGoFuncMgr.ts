import { errorTip_strGet } from '#core/base/tips';
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { WndBattle } from '#game/ui/hub/WndBattle';
import { Func } from '#wire/Func';

const FUNCTION_CLOSED = 510000386;

/** Functions that are places of the main screens. */
const TABS: Readonly<Record<number, number>> = {
  [Func.mainLineBattle]: 0,
  [Func.heroList]: 1,
  [Func.dailyBattles]: 2,
  [Func.city]: 3,
  [Func.eudemons]: 4,
  [Func.bag]: 5,
  [Func.trialBattles]: 6,
};

export class ZXGoFuncMgr {
  static get Ins(): ZXGoFuncMgr {
    return singleton(this);
  }

  /** Brings the player to a function, and runs `then` once he is there. */
  OnGoFunc(func: number, _windows?: readonly number[], param = 0, then?: () => void): void {
    const tab = TABS[func];
    if (tab !== undefined) {
      WndBattle.Ins.OnBtnTab(tab, then, param);
      return;
    }
    later('ZXGoFuncMgr.OnGoFunc');
    errorTip_strGet(FUNCTION_CLOSED);
    then?.();
  }

  SetNotShowPayWays(_functions: readonly number[]): void {
    later('ZXGoFuncMgr.SetNotShowPayWays');
  }

  /** Where fights of a type are started; 0 for nowhere. */
  GetToptenzGetway(_type: number): number {
    later('ZXGoFuncMgr.GetToptenzGetway');
    return 0;
  }
}
