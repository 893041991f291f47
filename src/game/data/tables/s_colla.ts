import { log } from '#core/host/log';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

/** A fighter with two bodies. The lists after `sk_skill` have one entry for each of its skills. */
export class s_colla_item {
  sk_cid1 = 0;
  sk_cid2 = 0;
  /** Where the bodies stand, relative to the fighter's position. */
  sk_cid1_off: [x: number, y: number] = [0, 0];
  sk_cid2_off: [x: number, y: number] = [0, 0];
  sk_skill: number[] = [];
  /** The shows that the two bodies play for the skill. */
  sk_skill1: number[] = [];
  sk_skill2: number[] = [];
  /** The show that the fighter itself plays for the skill. */
  sk_skill_r: number[] = [];
  /** The body that hits the targets, 0 or 1; -1 for none. */
  sk_skill_actdata_role: number[] = [];
}

/** Fighters with two bodies. */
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

  /** Finds a fighter's row and the index of the skill in it. There is no row if the fighter does not have the skill. */
  private find(id: number, skill: number): { row?: s_colla_item; at: number } {
    const row = this.getItem(id);
    const at = row?.sk_skill.indexOf(skill) ?? -1;
    return { row: at < 0 ? undefined : row, at };
  }
}
TBDataMgr.DclIns(s_colla, 's_colla');
