import { ZXGuildMgr } from '../../ui/guild/ZXGuildMgr';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_guild_job_item {
  sk_name: string;
  /** Hands over the leadership. */
  sk_chg_leader: number;
  sk_set_job2: number;
  /** Has members given their jobs automatically. */
  sk_job_quick_set: number;
  sk_set_leader_allow: number;
  sk_set_allow_power: number;
  sk_set_announce: number;
  sk_up_guild: number;
  sk_chat_recruit: number;
  sk_refresh_shop: number;
  sk_add_member: number;
  sk_del_member: number;
  sk_sk_bind_wxq: number;
  /** What it adds to the weekly salary. */
  sk_salary_add: number;
}

/** The jobs of a guild and their rights: 200 leader, 100 deputy, 99 official, 98 elite, 0 member. */
export class s_guild_job extends KeyedTable<s_guild_job_item> {
  declare static readonly Ins: s_guild_job;

  QueryName(job: number): string {
    return this.getItem(job)?.sk_name ?? '';
  }

  /** Whether the player can do something about a member with this job. */
  static IsShowAffair(job: number): boolean {
    const own = ZXGuildMgr.Ins.GetMyGuildInfo()?.job ?? 0;
    const rights = s_guild_job.Ins.Query(own);
    return own > job && !!(rights?.sk_del_member || rights?.sk_set_job2 || rights?.sk_chg_leader);
  }
}
TBDataMgr.DclIns(s_guild_job, 's_guild_job');
