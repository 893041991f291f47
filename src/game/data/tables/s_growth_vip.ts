/*
 * Describes the growth VIP levels: each row turns its raw columns into colours, texts and a list
 * of achievements, and the table gives the highest level. The achievements come from `s_achieve`,
 * so that table must be available before the goals are first read.
 */
import { filledColumns, numberIn } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_achieve, type s_achieve_item } from './s_achieve';

export class s_growth_vip_item {
  sk_id = 0;
  sk_title = '';
  sk_package_id = 0;
  sk_free_package = 0;
  // The colours of the player's name, as hexadecimal digits.
  sk_name_color = '';
  sk_name_outline = '';
  sk_achieve_str1 = '';
  sk_achieve_str2 = '';
  sk_achieve_str3 = '';
  sk_achieve_str4 = '';

  private goals?: s_achieve_item[];

  /**
   * Parsed in base 16, so 'ff0000' gives 16711680; an empty text gives NaN.
   */
  get name_color(): number {
    return Number.parseInt(this.sk_name_color, 16);
  }

  get name_color_stroke(): number {
    return Number.parseInt(this.sk_name_outline, 16);
  }

  get arrAchiType(): s_achieve_item[] {
    // Built on first access and then reused, so callers share one array. The type at index 0 goes
    // with `sk_achieve_value1`; a goal of 0 adds nothing.
    return (this.goals ??= filledColumns(this, 'sk_achieve_type').flatMap((type, i) => {
      const goal = numberIn(this, `sk_achieve_value${i + 1}`);
      return (goal && s_achieve.Ins.QueryLatestAchieve(type, -1, goal - 1, goal)) || [];
    }));
  }

  get arrDesc(): string[] {
    return [this.sk_achieve_str1, this.sk_achieve_str2, this.sk_achieve_str3, this.sk_achieve_str4];
  }
}

/** The growth VIP levels and their goals. */
export class s_growth_vip extends KeyedTable<s_growth_vip_item> {
  declare static readonly Ins: s_growth_vip;
  protected override readonly rowCls = s_growth_vip_item;
  private readonly top = this.highest('sk_id');

  get MaxGroupVip(): number {
    return this.top.get();
  }
}
TBDataMgr.DclIns(s_growth_vip, 's_growth_vip');
