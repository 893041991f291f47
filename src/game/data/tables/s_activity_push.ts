import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_activity_push_item {
  sk_order: number;
  sk_actid: number;
  /** From this time of the day on, as HHMM. */
  sk_opentime: number;
  // A condition that must hold.
  sk_preview_type: number;
  sk_preview_param: number;
  sk_image: string;
  sk_getway: number;
}

/** The pages that advertise activities at the login, by their order. */
export class s_activity_push extends KeyedTable<s_activity_push_item> {
  declare static readonly Ins: s_activity_push;
}
TBDataMgr.DclIns(s_activity_push, 's_activity_push');
