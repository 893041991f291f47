import { gGameCfg } from '#core/host/GameCfg';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_rmbpackage_lev_item {
  sk_lev_id = 0;
  /** The channel that has the row; 0 for all. */
  sk_sdk = 0;
  /** The price in hundredths of a yuan. */
  sk_rmb = 0;
  sk_usd = 0;
  /** The number of diamonds. */
  sk_emoney = 0;
  sk_extra_emoney = 0;
  /** Whether the first purchase gives four times as many diamonds in addition. */
  sk_first_reward = 0;
  sk_first_extra_emoney = 0;
  /** How many purchases give `sk_first_extra_emoney` in addition. */
  sk_extra_emoney_times = 0;
  sk_extra_emoney_desc = '';
  sk_package = 0;
  /** The gift for the player's guild. */
  sk_guild_gift_id = 0;
  sk_guild_redpackage_type = 0;
  sk_wicked_money_num = 0;
  sk_emoney_desc = '';
  sk_name = '';
  sk_goods_type = 0;
  /** Whether the package is hidden from the list in the recharge window. */
  sk_hide = 0;
}

/** Recharge packages. A channel's own row replaces the common row of the same package. */
export class s_rmbpackage_lev extends BaseDataJsonReader<s_rmbpackage_lev_item> {
  declare static readonly Ins: s_rmbpackage_lev;
  protected override readonly rowCls = s_rmbpackage_lev_item;
  private readonly all = this.list();
  private merged?: s_rmbpackage_lev_item[];

  Query(packageId: number): s_rmbpackage_lev_item | undefined {
    return this.row(packageId, gGameCfg.sdkType) ?? this.row(packageId, 0);
  }

  /** The packages for the current channel, in the order of the table. */
  QueryArr(): s_rmbpackage_lev_item[] {
    const common = () => this.all.get().filter((row) => !row.sk_sdk);
    return (this.merged ??= common().map((row) => this.Query(row.sk_lev_id) ?? row));
  }
}
TBDataMgr.DclIns(s_rmbpackage_lev, 's_rmbpackage_lev');
