import { gGameCfg } from '#core/host/GameCfg';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_rmbpackage_lev_item {
  sk_lev_id: number;
  /** The channel; 0 for all. */
  sk_sdk: number;
  /** Hundredths of a yuan. */
  sk_rmb: number;
  sk_usd: number;
  /** Diamonds. */
  sk_emoney: number;
  sk_extra_emoney: number;
  /** The first purchase brings four times as many besides. */
  sk_first_reward: number;
  sk_first_extra_emoney: number;
  /** So many purchases bring the diamonds twice. */
  sk_extra_emoney_times: number;
  sk_extra_emoney_desc: string;
  sk_package: number;
  /** What the player's guild gets. */
  sk_guild_gift_id: number;
  sk_guild_redpackage_type: number;
  sk_wicked_money_num: number;
  sk_emoney_desc: string;
  sk_name: string;
  sk_goods_type: number;
  /** It stands in no list. */
  sk_hide: number;
}

/** Recharge packages. A channel can have its own rows in place of the common ones. */
export class s_rmbpackage_lev extends BaseDataJsonReader<s_rmbpackage_lev_item> {
  declare static readonly Ins: s_rmbpackage_lev;
  private readonly all = this.list();
  private merged?: s_rmbpackage_lev_item[];

  Query(packageId: number): s_rmbpackage_lev_item | undefined {
    return this.row(packageId, gGameCfg.sdkType) ?? this.row(packageId, 0);
  }

  /** In the order of the table. */
  QueryArr(): s_rmbpackage_lev_item[] {
    const common = () => this.all.get().filter((row) => !row.sk_sdk);
    return (this.merged ??= common().map((row) => this.Query(row.sk_lev_id) ?? row));
  }
}
TBDataMgr.DclIns(s_rmbpackage_lev, 's_rmbpackage_lev');
