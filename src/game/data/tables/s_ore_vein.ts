import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class s_ore_vein_item {
  declare sk_award_point: number;
  declare sk_award_ore: number;
  declare sk_type: number;
  declare sk_group: number;
  declare sk_index: number;
}

export class s_ore_vein {
  static get Ins(): s_ore_vein {
    return singleton(this);
  }

  Query(_id: number): s_ore_vein_item | undefined {
    later('s_ore_vein.Query');
    return undefined;
  }

  GetItemByGroupPos(_group: number, _pos: number): s_ore_vein_item | undefined {
    later('s_ore_vein.GetItemByGroupPos');
    return undefined;
  }
}
