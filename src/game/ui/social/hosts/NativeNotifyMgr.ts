import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class NativeNotifyMgr {
  static get Ins(): NativeNotifyMgr {
    return singleton(this);
  }

  CheckDoNotify(): boolean {
    later('NativeNotifyMgr.CheckDoNotify');
    return false;
  }

  Init(): void {
    later('NativeNotifyMgr.Init');
  }

  Reg_OffLineIncome(): void {
    later('NativeNotifyMgr.Reg_OffLineIncome');
  }

  UnReg_OffLineIncome(): void {
    later('NativeNotifyMgr.UnReg_OffLineIncome');
  }

  Reg_LeagueAuction(): void {
    later('NativeNotifyMgr.Reg_LeagueAuction');
  }

  UnReg_LeagueAuction(): void {
    later('NativeNotifyMgr.UnReg_LeagueAuction');
  }

  Reg_GuildAuction(): void {
    later('NativeNotifyMgr.Reg_GuildAuction');
  }

  UnReg_GuildAuction(): void {
    later('NativeNotifyMgr.UnReg_GuildAuction');
  }

  Reg_WorldAuction(): void {
    later('NativeNotifyMgr.Reg_WorldAuction');
  }

  UnReg_WorldAuction(): void {
    later('NativeNotifyMgr.UnReg_WorldAuction');
  }

  Reg_GuildBattle(): void {
    later('NativeNotifyMgr.Reg_GuildBattle');
  }

  UnReg_GuildBattle(): void {
    later('NativeNotifyMgr.UnReg_GuildBattle');
  }
}
