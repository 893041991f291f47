import { log } from '#core/host/log';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

/** Lists beside `sk_skill` have an entry for each of its skills. */
export class s_colla_item {
  sk_cid1 = 0;
  sk_cid2 = 0;
  /** Where the parts stand, from the place of the whole. */
  sk_cid1_off: [x: number, y: number] = [0, 0];
  sk_cid2_off: [x: number, y: number] = [0, 0];
  sk_skill: number[] = [];
  /** What the parts cast with it. */
  sk_skill1: number[] = [];
  sk_skill2: number[] = [];
  /** How they work together in it. */
  sk_skill_r: number[] = [];
  /** The part that strikes the targets, 0 or 1; -1 for none. */
  sk_skill_actdata_role: number[] = [];
}

/** Fighters that are made of two. */
export class s_colla extends KeyedTable<s_colla_item> {
  declare static readonly Ins: s_colla;
  protected override readonly rowCls = s_colla_item;

  GetCardCollaSk(id: number, skill: number): [number, number] {
    const { row, at } = this.find(id, skill);
    if (row) return [row.sk_skill1[at], row.sk_skill2[at]];
    log.Print(`协同单位未设置对应技能：${skill}`);
    return [0, 0];
  }

  GetCardCollaOff(id: number, part: number): [x: number, y: number] {
    const row = this.getItem(id);
    return (part === 0 ? row?.sk_cid1_off : part === 1 ? row?.sk_cid2_off : undefined) ?? [0, 0];
  }

  GetCardMainCollaSk(id: number, skill: number): number {
    const { row, at } = this.find(id, skill);
    return row?.sk_skill_r[at] ?? 0;
  }

  GetCardCollaActDataRole(id: number, skill: number): number {
    const { row, at } = this.find(id, skill);
    return row?.sk_skill_actdata_role[at] ?? -1;
  }

  /** The row only when it has the skill. */
  private find(id: number, skill: number): { row?: s_colla_item; at: number } {
    const row = this.getItem(id);
    const at = row?.sk_skill.indexOf(skill) ?? -1;
    return { row: at < 0 ? undefined : row, at };
  }
}
TBDataMgr.DclIns(s_colla, 's_colla');
