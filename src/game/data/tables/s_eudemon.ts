import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { ZX_GLOBAL } from '../ZX_GLOBAL';
import { s_item_type } from './s_item_type';

const SLOTS = [1, 2, 3, 4, 5];

export class s_eudemon_item {
  sk_id = 0;
  /** Kinds with the same group are variants of one eudemon. */
  sk_group = 0;
  sk_quality = 0;
  sk_type = 0;
  // Types of skills.
  sk_passive_skill = 0;
  sk_power_skill = 0;
  sk_awake_skill = 0;
  sk_toptenz_type = 0;
  sk_grow_cost_type = 0;
  sk_grow_cost_num = 0;
  sk_show_in_HB = 0;
  /** The eudemon's life points in a battle. */
  sk_skill_point = 0;

  /** The skill in a slot: 1 passive, 2 power, 4 awakening. Slot 3 holds the active skill, which differs between eudemons of one kind. */
  GetSkillId(slot: number): number {
    return { 1: this.sk_passive_skill, 2: this.sk_power_skill, 4: this.sk_awake_skill }[slot] ?? 0;
  }

  get SkillNum(): number {
    return SLOTS.filter((slot) => this.GetSkillId(slot)).length;
  }

  get EudemonName(): string {
    return s_item_type.Ins.QueryName(this.sk_id);
  }
}

/** The kinds of eudemons; each is also an item type. */
export class s_eudemon extends KeyedTable<s_eudemon_item> {
  declare static readonly Ins: s_eudemon;
  protected override readonly rowCls = s_eudemon_item;
  private readonly byPowerSkill = this.first('sk_power_skill');

  QueryByGroup(group: number): s_eudemon_item | undefined {
    return this.rows().find((row) => row.sk_group === group);
  }

  QueryGroup(group: number): number[] {
    return this.rows()
      .filter((row) => row.sk_group === group)
      .map((row) => row.sk_id);
  }

  QueryByToptype(ranking: number): s_eudemon_item | undefined {
    return this.rows().find((row) => row.sk_toptenz_type === ranking);
  }

  QueryQua(kind: number): number {
    const row = this.getItem(kind);
    return row ? ZX_GLOBAL.GetCardQua(row.sk_quality) : 0;
  }

  static IsFit(a: s_eudemon_item | undefined, b: s_eudemon_item | undefined): boolean {
    return !!a && a.sk_group === b?.sk_group;
  }

  static IsPowerSkill(skillId: number): boolean {
    return !!s_eudemon.Ins.byPowerSkill.get(Math.floor(skillId / 1000));
  }
}
TBDataMgr.DclIns(s_eudemon, 's_eudemon');
