import { ItemBase } from '../ItemBase';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_guild_redpackage_item {
  sk_lev = 0;
  sk_type = 0;
  /** How many members can open the package. */
  sk_num = 0;
  sk_luck_item = 0;
  sk_luck_num = 0;
  /** The number in the names of the package's pictures. */
  sk_Icon_type = 0;

  private luck?: ItemBase[];

  GetArrItem(): ItemBase[] {
    return (this.luck ??= [new ItemBase(this.sk_luck_item, this.sk_luck_num)]);
  }

  /** The picture for a state: 1 closed, 2 open. */
  GetIconSource(state: number): string {
    return `ywwd263_${this.sk_Icon_type}${state}_png`;
  }
}

/** The red packages of a guild, by guild level and type. */
export class s_guild_redpackage extends BaseDataJsonReader<s_guild_redpackage_item> {
  declare static readonly Ins: s_guild_redpackage;
  protected override readonly rowCls = s_guild_redpackage_item;
  private readonly levels = this.last('sk_lev', 'sk_type');

  Query(guildLevel: number, type: number): s_guild_redpackage_item | undefined {
    return this.levels.get(guildLevel, type);
  }

  QueryMaxNum(guildLevel: number, type: number): number {
    return this.Query(guildLevel, type)?.sk_num ?? 0;
  }
}
TBDataMgr.DclIns(s_guild_redpackage, 's_guild_redpackage');
