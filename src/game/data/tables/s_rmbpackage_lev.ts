import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class s_rmbpackage_lev_item {
  declare sk_lev_id: number;
  declare sk_rmb: number;
  declare sk_emoney_desc: string;
}

export class s_rmbpackage_lev {
  static get Ins(): s_rmbpackage_lev {
    return singleton(this);
  }

  Query(_packageId: number): s_rmbpackage_lev_item | undefined {
    later('s_rmbpackage_lev.Query');
    return undefined;
  }
}
