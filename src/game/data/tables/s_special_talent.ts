import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class s_special_talent_item {
  declare sk_id: number;
}

export class s_special_talent {
  static get Ins(): s_special_talent {
    return singleton(this);
  }

  QueryItem(_talentType: number, _quality: number): s_special_talent_item | undefined {
    later('s_special_talent.QueryItem');
    return undefined;
  }
}
