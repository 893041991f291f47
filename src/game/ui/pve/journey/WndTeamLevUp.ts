import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndTeamLevUp {
  static get Ins(): WndTeamLevUp {
    return singleton(this);
  }

  SetLev(_before: number, _level: number): void {
    later('WndTeamLevUp.SetLev');
  }

  /** A result has been seen: shows the new level, if there is one. */
  NeedsOpen(_resultKind: number): void {
    later('WndTeamLevUp.NeedsOpen');
  }

  NeedOpenLevUp(): boolean {
    later('WndTeamLevUp.NeedOpenLevUp');
    return false;
  }
}

registerController('WndTeamLevUp', WndTeamLevUp);
