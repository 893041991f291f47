import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

const SLOTS = [0, 1, 2, 3];

export class s_card_skill_item {
  sk_rank = 0;
  sk_skill1 = 0;
  sk_skill2 = 0;
  sk_skill3 = 0;
  sk_skill4 = 0;

  get arrSkill(): number[] {
    return [this.sk_skill1, this.sk_skill2, this.sk_skill3, this.sk_skill4];
  }
}

/** The first skill of a slot, and the rank at which the hero learns it. */
export interface SlotSkill {
  pos: number;
  skill: number;
  rank: number;
}

/** The skills of heroes at each rank. */
export class s_card_skill extends BaseDataJsonReader<s_card_skill_item> {
  declare static readonly Ins: s_card_skill;
  protected override readonly rowCls = s_card_skill_item;

  Query(cardType: number, rank: number): s_card_skill_item | undefined {
    return this.row(cardType, rank);
  }

  /** A hero's rows, by rank. */
  QueryCardObj(cardType: number): KeyMap<s_card_skill_item> | undefined {
    return this.below(cardType);
  }

  QuertAll(): KeyMap<KeyMap<s_card_skill_item>> {
    return this.map();
  }

  /** The first skill of each slot, in the order in which the hero learns them. */
  QueryAllSkill(cardType: number): SlotSkill[] {
    const found: SlotSkill[] = [];
    for (const row of Object.values(this.QueryCardObj(cardType) ?? {}))
      for (const pos of SLOTS) {
        const skill = row.arrSkill[pos];
        if (skill && !found.some((known) => known.pos === pos)) found.push({ pos, skill, rank: row.sk_rank });
      }
    return found;
  }
}
TBDataMgr.DclIns(s_card_skill, 's_card_skill');
