import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_guild_battle_item {
  declare sk_id: number;
  declare sk_name: string;
  /** The map that one must have passed to attack it. */
  declare sk_need_map: number;
  /** The ranking of who has held it. */
  declare sk_dytoptenz: number;
}

/** The four forts of the guild battle. */
export class s_guild_battle extends BaseDataJsonReader<s_guild_battle_item> {
  static get Ins(): s_guild_battle {
    return singleton(this);
  }
  protected override readonly rowCls = s_guild_battle_item;

  Query(fort: number): s_guild_battle_item | undefined {
    return this.getItem(fort);
  }

  QueryAll(): KeyMap<s_guild_battle_item> {
    return this.mapItems as KeyMap<s_guild_battle_item>;
  }
}
TBDataMgr.DclIns(s_guild_battle, 's_guild_battle');
