import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_guild_job_item {
  sk_name = '';
  /** Whether the holder may hand over the leadership. The other columns up to `sk_sk_bind_wxq` are such rights, too. */
  sk_chg_leader = 0;
  sk_set_job2 = 0;
  /** The right to assign the members' jobs automatically. */
  sk_job_quick_set = 0;
  sk_set_leader_allow = 0;
  sk_set_allow_power = 0;
  sk_set_announce = 0;
  sk_up_guild = 0;
  sk_chat_recruit = 0;
  sk_refresh_shop = 0;
  sk_add_member = 0;
  sk_del_member = 0;
  sk_sk_bind_wxq = 0;
  /** The addition to the weekly salary. */
  sk_salary_add = 0;
}

/** The jobs of a guild and their rights: 200 leader, 100 deputy, 99 official, 98 elite, 0 member. */
export class s_guild_job extends KeyedTable<s_guild_job_item> {
  declare static readonly Ins: s_guild_job;
  protected override readonly rowCls = s_guild_job_item;

  QueryName(job: number): string {
    return this.getItem(job)?.sk_name ?? '';
  }

  /** Whether the player may remove a member with this job or change his job. */
  static IsShowAffair(job: number): boolean {
    const own = ZXGuildMgr.Ins.GetMyGuildInfo()?.job ?? 0;
    const rights = s_guild_job.Ins.Query(own);
    return own > job && !!(rights?.sk_del_member || rights?.sk_set_job2 || rights?.sk_chg_leader);
  }
}
TBDataMgr.DclIns(s_guild_job, 's_guild_job');
