import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_activity_push_item {
  sk_order = 0;
  sk_actid = 0;
  /** The time of the day from which the page is shown, as HHMM. */
  sk_opentime = 0;
  // The condition for showing the page.
  sk_preview_type = 0;
  sk_preview_param = 0;
  sk_image = '';
  sk_getway = 0;
}

/** The pages that advertise activities at the login. */
export class s_activity_push extends KeyedTable<s_activity_push_item> {
  declare static readonly Ins: s_activity_push;
  protected override readonly rowCls = s_activity_push_item;
}
TBDataMgr.DclIns(s_activity_push, 's_activity_push');
