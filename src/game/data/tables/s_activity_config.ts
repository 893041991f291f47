import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class s_activity_config_item {
  declare sk_actID: number;
}

export class s_activity_config {
  static get Ins(): s_activity_config {
    return singleton(this);
  }

  QueryArr(_actWnd: number): readonly s_activity_config_item[] {
    later('s_activity_config.QueryArr');
    return [];
  }
}
