import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class s_eudemon {
  static get Ins(): s_eudemon {
    return singleton(this);
  }

  Query(_type: number): { sk_skill_point: number; sk_group: number } | undefined {
    later('s_eudemon.Query');
    return undefined;
  }

  QueryQua(_type: number): number {
    later('s_eudemon.QueryQua');
    return 0;
  }

  static IsPowerSkill(_skillId: number): boolean {
    later('s_eudemon.IsPowerSkill');
    return false;
  }
}
