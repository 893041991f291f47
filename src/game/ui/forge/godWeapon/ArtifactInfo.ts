import { s_godequip_attr, type s_godequip_attr_item } from '#game/data/tables/s_godequip_attr';
import { s_godequip_lev } from '#game/data/tables/s_godequip_lev';

/** For each kind of attribute, the column of its flat value and that of its value for each point of experience. */
const COLUMNS: Readonly<Record<number, readonly [keyof s_godequip_attr_item, keyof s_godequip_attr_item] | undefined>> = {
  1: ['sk_hp', 'sk_add_hp'],
  2: ['sk_atk', 'sk_add_atk'],
  3: ['sk_def', 'sk_add_def'],
  4: ['sk_spe', 'sk_add_spe'],
};

/** An artifact, whose attributes grow with its levels and with the experience on the way. */
export class ArtifactInfo {
  nArtifactType = 0;
  nLev = 0;
  nRank = 0;
  /** The experience gathered within the present level. */
  nCurExp = 0;

  GetAttrNum(kind: number): number {
    return this.GetAttr(this.nLev, kind);
  }

  GetAttr(level: number, kind: number): number {
    const columns = COLUMNS[kind];
    const [row, next] = [level, level + 1].map((one) => s_godequip_attr.Ins.Query(this.nArtifactType, one));
    const experience = level === this.nLev ? this.nCurExp : s_godequip_lev.Ins.Query(level + 1)?.sk_need_exp;
    if (!columns || !row || !next || experience === undefined) return 0;
    return this.GetAttr(level - 1, kind) + row[columns[0]] + experience * next[columns[1]];
  }

  Clone(): ArtifactInfo {
    return Object.assign(new ArtifactInfo(), this);
  }
}
