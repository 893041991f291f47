/*
 * Groups the bonus rows of talent sets by set, quality and star, and turns a row into display
 * text. QueryQua gives the qualities of a set, one of which QueryByQua takes to get the rows by
 * star.
 */
import { numberedColumns } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';
import { GetEffectStr } from './s_effect';
import { s_skill } from './s_skill';

/** The lowest quality that is shown. */
const LOWEST_QUALITY = 4;

export class s_talent_fetter_attr_item {
  sk_type = 0;
  sk_min_quality = 0;
  sk_min_star = 0;
  /** A skill whose description is added to the text. */
  sk_skill_mark = 0;

  get GetAttrDesc(): string {
    const types = numberedColumns(this, 'sk_attr_type', 3);
    const vals = numberedColumns(this, 'sk_attr_val', 3);
    // Types and values pair up by index, so empty texts are dropped after the pairing.
    const attributes = types.map((type, i) => GetEffectStr(type, vals[i])).filter((text) => text);
    const skill = s_skill.Ins.Query(this.sk_skill_mark);
    return [attributes.join(','), skill?.sk_real_desc].filter((text) => text).join('\n');
  }
}

type ByStar = KeyMap<s_talent_fetter_attr_item>;

/** The bonus of a talent set, by the least quality and star of all its talents. */
export class s_talent_fetter_attr extends KeyedTable<s_talent_fetter_attr_item> {
  declare static readonly Ins: s_talent_fetter_attr;
  protected override readonly rowCls = s_talent_fetter_attr_item;
  private readonly levels = this.first(
    'sk_type',
    (row) => (row.sk_min_quality < LOWEST_QUALITY ? 'low' : row.sk_min_quality),
    'sk_min_star',
  );

  QueryQua(set: number): number[] {
    return Object.keys(this.levels.map(set))
      .map(Number)
      .filter((quality) => quality);
  }

  QueryByQua(set: number, quality: number): ByStar | undefined {
    return this.levels.below(set, quality);
  }
}
TBDataMgr.DclIns(s_talent_fetter_attr, 's_talent_fetter_attr');
