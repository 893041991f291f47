import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class s_god_weapon {
  static get Ins(): s_god_weapon {
    return singleton(this);
  }

  QueryRank(_cardType: number, _weapon: number, _star: number): number {
    later('s_god_weapon.QueryRank');
    return 0;
  }
}
