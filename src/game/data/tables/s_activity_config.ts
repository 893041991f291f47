import { gGameAdp } from '#core/host/ZXGameAdp';
import { ReplaceIOSPayText } from '#game/ui/shop/pay/payWords';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_activity_config_item {
  sk_actID = 0;
  /** The group that lists the activity. */
  sk_actwnd = 0;
  sk_icon = '';
  /** The activity's name on a tab. */
  sk_extra = '';
  /** The function to which the activity's goals lead. */
  sk_getway = 0;
  sk_shoptype = 0;

  /** The name. Where payment is closed, words about paying are replaced. */
  get sk_extra_rel(): string {
    const host = gGameAdp.GetData();
    return host.CFG_ASIosPay() || host.IsPFClosePay() ? ReplaceIOSPayText(this.sk_extra) : this.sk_extra;
  }
}

/** The activities of the hub. */
export class s_activity_config extends BaseDataJsonReader<s_activity_config_item> {
  declare static readonly Ins: s_activity_config;
  protected override readonly rowCls = s_activity_config_item;
  private readonly byGroup = this.list('sk_actwnd');

  Query(activity: number): s_activity_config_item | undefined {
    return this.getItem(activity);
  }

  /** The activities of a group. This is the table's own list, not a copy. */
  QueryArr(group: number): s_activity_config_item[] {
    return this.byGroup.get(group);
  }

  QueryAll(): KeyMap<s_activity_config_item[]> {
    return this.byGroup.map();
  }
}
TBDataMgr.DclIns(s_activity_config, 's_activity_config');
