import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_skill_convert_show_item {
  /** The hero whose skill is replaced. */
  sk_comb_card1 = 0;
  /** The other heroes, and the types of the skills that they cast with him. */
  sk_comb_card_group?: number[];
  sk_comb_skilltype_group?: number[];
  /** The type of the combined skill. */
  sk_comb_skill = 0;

  get all_card(): number[] {
    return [this.sk_comb_card1, ...(this.sk_comb_card_group ?? [])];
  }
}

/** Skills that become combined skills when certain heroes fight together, by the type of the original skill. */
export class s_skill_convert_show extends KeyedTable<s_skill_convert_show_item> {
  declare static readonly Ins: s_skill_convert_show;
  protected override readonly rowCls = s_skill_convert_show_item;
  protected override readonly ownKeyPath = null;

  /** The first combined skill in which a hero takes part. */
  QueryByCard(cardType: number): s_skill_convert_show_item | undefined {
    return this.rows().find((row) => row.all_card.includes(cardType));
  }

  QueryCombGroup(skillType: number): number[] {
    return this.getItem(skillType)?.sk_comb_card_group ?? [];
  }
}
TBDataMgr.DclIns(s_skill_convert_show, 's_skill_convert_show');
