import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { s_league_activity, type s_league_activity_item } from '#game/data/tables/s_league_activity';
import { LeagueFlag } from '#game/flag/family/LeagueFlag';
import { GetSrvOpenDay } from '#game/model/time';
import { getWnd } from '#game/ui/getWnd';
import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf, ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgT7VQ2';
import { shownProgress } from './offerProgress';
import { dayAfterPeriod, lastDayOfRun, type OfferStanding } from './offerRules';

const PROGRESS = 22000335;

export type LeagueActInfo = ValueOf<typeof wire.ParseLeagueActInfoList.body>[number];
export type UserLeagueAct = ValueOf<typeof wire.ParseUserLeagueActList.body>[number];
export type LeagueActGetedLogList = RecordOf<typeof wire.ParseLeagueActGetedLogList.body>;
export type LeagueActGotLog = LeagueActGetedLogList['log'][number];

/**
 * The tasks that the family offers: how far the player is, and who has taken their rewards. Each list is undefined until the server has
 * sent it.
 */
export class FamilyOfferRewardMgr {
  static get Ins(): FamilyOfferRewardMgr {
    return singleton(this);
  }

  private mLeagueActInfoList?: Map<number, LeagueActInfo>;
  private mUserLeagueActList?: Map<number, UserLeagueAct>;
  private mLeagueActGetedLogList?: LeagueActGetedLogList;

  GetLeagueActInfoList(): ReadonlyMap<number, LeagueActInfo> | undefined {
    return this.mLeagueActInfoList;
  }

  GetUserLeagueActList(): ReadonlyMap<number, UserLeagueAct> | undefined {
    return this.mUserLeagueActList;
  }

  GetLeagueActGetedLogList(): LeagueActGetedLogList | undefined {
    return this.mLeagueActGetedLogList;
  }

  /** Today's tasks, by id. */
  get openTasks(): s_league_activity_item[] {
    return allTasks().filter((task) => this.IsOpen(task));
  }

  IsOpen(task: s_league_activity_item): boolean {
    return lastDayOfRun(task, GetSrvOpenDay()) !== undefined;
  }

  /** The first day after the running period of tasks; 0 if none runs. */
  GetEndDay(): number {
    return dayAfterPeriod(allTasks(), GetSrvOpenDay());
  }

  standingOn({ sk_id, sk_param, sk_limit_num }: s_league_activity_item): OfferStanding {
    const own = this.mUserLeagueActList?.get(sk_id);
    const left = Math.max(0, sk_limit_num - (this.mLeagueActInfoList?.get(sk_id)?.gotNum ?? 0));
    return { value: Math.min(own?.curVal ?? 0, sk_param), isReached: !!own && own.curVal >= sk_param, isTaken: !!own?.bGet, left };
  }

  GetPrgDesc(kind: number, value: number, target: number, isDone: boolean): string {
    const [now, of] = shownProgress(kind, value, target, isDone);
    return strFormat(PROGRESS, Math.min(now, of), of);
  }

  ParseLeagueActInfoList(buf: InBuffer): void {
    this.mLeagueActInfoList = merged(this.mLeagueActInfoList, readRecord(buf, wire.ParseLeagueActInfoList));
    LeagueFlag.Ins.Notify();
    getWnd('WndFamilyOfferReward').OnTasksChanged();
  }

  ParseUserLeagueActList(buf: InBuffer): void {
    this.mUserLeagueActList = merged(this.mUserLeagueActList, readRecord(buf, wire.ParseUserLeagueActList));
    LeagueFlag.Ins.SetFlagGlory();
    LeagueFlag.Ins.Notify();
    getWnd('WndFamilyOfferReward').OnTasksChanged();
  }

  ParseLeagueActGetedLogList(buf: InBuffer): void {
    this.mLeagueActGetedLogList = readRecord(buf, wire.ParseLeagueActGetedLogList);
    getWnd('WndFamilyOfferRewardLog').OnUpdateUI();
  }

  ReloginClearData(): void {
    this.mLeagueActInfoList = this.mUserLeagueActList = this.mLeagueActGetedLogList = undefined;
  }
}

const allTasks = () => Object.values(s_league_activity.Ins.QueryAll());

const merged = <T extends { actId: number }>(known: Map<number, T> | undefined, records: readonly T[]) =>
  new Map([...(known ?? []), ...records.map((record) => [record.actId, record] as const)]);
