import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_ms_expedition_skill_item {
  /** The camp whose heroes the skill strengthens. */
  sk_camp = 0;
}

/** The skills that an expedition offers. */
export class s_ms_expedition_skill extends KeyedTable<s_ms_expedition_skill_item> {
  declare static readonly Ins: s_ms_expedition_skill;
  protected override readonly rowCls = s_ms_expedition_skill_item;
}
TBDataMgr.DclIns(s_ms_expedition_skill, 's_ms_expedition_skill');
