import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { AuctionMgr } from '#game/ui/family/auction/AuctionMgr';
import { AuctionSource } from '#game/ui/family/auction/auctionRules';
import { ZXLeagueMgr } from '#game/ui/family/league/ZXLeagueMgr';
import { getWnd } from '#game/ui/getWnd';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { wallTime } from '#platform/time/clock';
import { DAY_MS, SECOND_MS } from '#platform/time/durations';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { UserData } from '#wire/UserData';

/** Only the phone app of this channel can show reminders. */
const PHONE_APP = 479;

/** The numbers of the reminders in `NATIVE_REG_INFO`. Those of the guild battle are consecutive; each day has two. */
const Key = { offlineIncome: 1, worldAuction: 2, guildAuction: 3, leagueAuction: 4, firstGuildBattle: 5 } as const;
/** The days of the guild battle. Monday is 1. */
const BATTLE_DAYS = [3, 5, 7];

/** The phone reminds the player of events while the game is closed. The times are therefore in the phone's time, not the server's. */
export class NativeNotifyMgr {
  static get Ins(): NativeNotifyMgr {
    return singleton(this);
  }

  CheckDoNotify(): boolean {
    return gGameCfg.sdkType === PHONE_APP;
  }

  Init(): void {
    if (!this.CheckDoNotify()) return;
    Observer.addEventListener(Evt.firstGuildRecord, this.OnGuildKnown, this);
    this.Reg_OffLineIncome();
    this.Reg_WorldAuction();
    this.Reg_GuildAuction();
    this.Reg_LeagueAuction();
    this.Reg_GuildBattle();
  }

  /** The guild's record can come after the player has entered the game. */
  private OnGuildKnown(): void {
    if (BattleMgr.Ins.IsEnteredGame()) this.Reg_GuildAuction();
  }

  Reg_OffLineIncome(): void {
    if (!FuncPreShow(Func.offlineIncome) || !isWanted(UserData.noticeOfflineFull)) return;
    const { nMaxMinVal } = getWnd('WndOfflineIncome').GetOfflineBtlPrice();
    register(Key.offlineIncome, wallTime() + nMaxMinVal * SECOND_MS, 'noneRepeat');
  }

  Reg_WorldAuction(): void {
    if (FuncOpen(Func.worldAuction) && isWanted(UserData.noticeWorldAuction))
      registerAuction(Key.worldAuction, AuctionSource.world, 'begHHMM');
  }

  Reg_GuildAuction(): void {
    if (FuncOpen(Func.guildAuction) && ZXGuildMgr.Ins.GetMyGuildInfo() && isWanted(UserData.noticeGuildAuction))
      registerAuction(Key.guildAuction, AuctionSource.guildBoss, 'queryHHMM');
  }

  Reg_LeagueAuction(): void {
    if (FuncOpen(Func.leagueAuction) && ZXLeagueMgr.Ins.JoinLeague && isWanted(UserData.noticeLeagueAuction))
      registerAuction(Key.leagueAuction, AuctionSource.league, 'begHHMM');
  }

  Reg_GuildBattle(): void {
    if (!FuncOpen(Func.guildBattle) || !isWanted(UserData.noticeGuildBattle)) return;
    for (const [i, time] of battleTimes().entries()) register(Key.firstGuildBattle + i, time, 'weekRepeat');
  }

  UnReg_OffLineIncome(): void {
    cancel(Key.offlineIncome);
  }

  UnReg_WorldAuction(): void {
    cancel(Key.worldAuction);
  }

  UnReg_GuildAuction(): void {
    cancel(Key.guildAuction);
  }

  UnReg_LeagueAuction(): void {
    cancel(Key.leagueAuction);
  }

  UnReg_GuildBattle(): void {
    for (const i of battleTimes().keys()) cancel(Key.firstGuildBattle + i);
  }
}

const isWanted = (setting: number): boolean => !!UserDataMgr.Ins.GetData(setting, 1);

/** Minutes are ignored: 1230 returns 12:00 today. */
const todayAt = (hhmm: number): number => new Date(wallTime()).setHours(Math.floor(hhmm / 100), 0, 0, 0);

/** The times of this week's guild battles, including past ones. */
function battleTimes(): number[] {
  const today = new Date(wallTime()).getDay() || 7;
  const times = [ZX_GLOBAL.GUILD_BATTLE_BEGIN_TIME, ZX_GLOBAL.GUILD_BATTLE_BEGIN_TIME2].map(todayAt);
  return BATTLE_DAYS.flatMap((day) => times.map((time) => time + (day - today) * DAY_MS));
}

function registerAuction(key: number, source: number, time: 'begHHMM' | 'queryHHMM'): void {
  const times = AuctionMgr.Ins.GetAuctionTimeData(source)?.timeData;
  if (times) register(key, todayAt(times[time]), 'dayRepeat');
}

function register(key: number, timeStamp: number, repeat: 'noneRepeat' | 'dayRepeat' | 'weekRepeat'): void {
  const reminder = { timeStamp, keyId: String(key), [repeat]: true, ...ZX_GLOBAL.NATIVE_REG_INFO[key] };
  page.zx_allsdk?.ExtendAPI('registerNativeNotify', reminder, () => {});
}

function cancel(key: number): void {
  page.zx_allsdk?.ExtendAPI('unRegisterNativeNotify', String(key), () => {});
}
