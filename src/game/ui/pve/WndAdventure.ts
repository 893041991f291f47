/*
 * Opens the adventure window through `UIMgr` and answers for its marks. `OpenWindow` does not pass
 * on the function or the side it is given, and both `GetFlags` and `GetNews` answer `false` for
 * either side.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** The two sides of the adventures. */
export enum E_BATTLE_TYPE {
  none = 0,
  DailyBattle = 1,
  TrialBattle = 2,
}

export class WndAdventure {
  static get Ins(): WndAdventure {
    return singleton(this);
  }

  OpenWindow(_func: number, _type: E_BATTLE_TYPE): void {
    later('WndAdventure.OpenWindow');
    UIMgr.Ins.OpenWindow(WND.WndAdventure);
  }

  GetFlags(_type: E_BATTLE_TYPE): boolean {
    later('WndAdventure.GetFlags');
    return false;
  }

  GetNews(_type: E_BATTLE_TYPE): boolean {
    later('WndAdventure.GetNews');
    return false;
  }

  InitTypeFlags(): void {
    later('WndAdventure.InitTypeFlags');
  }
}
