import { KeyedTable } from '../reader/KeyedTable';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_lottery_stone_gift_item {
  sk_type = 0;
  sk_star = 0;
  sk_gift = 0;
  /** The item that the player can choose instead of the gift. */
  sk_replace_item = 0;
  sk_replace_num = 0;
}

type Rows = KeyMap<s_lottery_stone_gift_item>;

/** The rewards for sets of stones, by theme and number of stars. */
export class s_lottery_stone_gift extends KeyedTable<s_lottery_stone_gift_item> {
  declare static readonly Ins: s_lottery_stone_gift;
  protected override readonly rowCls = s_lottery_stone_gift_item;
  private readonly stars = this.last('sk_type', 'sk_star');
  private readonly top = this.highest('sk_star', 'sk_type');
  private readonly firsts = this.first('sk_type');

  /** The rows of a theme, by star. */
  QueryAllByTheme(theme: number): Rows {
    return this.stars.map(theme);
  }

  QueryItem(theme: number, star: number): s_lottery_stone_gift_item | undefined {
    return this.stars.get(theme, star);
  }

  /** The first row of each theme. */
  QueryThemeAll(): Rows {
    return this.firsts.map();
  }

  QueryThemeByid(theme: number): s_lottery_stone_gift_item | undefined {
    return this.firsts.get(theme);
  }

  QueryMaxStar(theme: number): number {
    return this.top.get(theme);
  }
}
TBDataMgr.DclIns(s_lottery_stone_gift, 's_lottery_stone_gift');
