/*
 * Reads each artifact's unlocking goals from its table row and pairs them with the player's
 * current values from s_achieve. The progress getter counts the reached goals from that list, so
 * both getters need s_achieve.Ins to be ready. The table class finds an artifact by its place in
 * the unlocking order.
 */
import { numberIn } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_achieve } from './s_achieve';

export const MAX_ARTIFACT_NUM = 5;
const GOALS = [1, 2, 3, 4];

export interface ArtifactGoal {
  achieveType: number;
  goal: number;
  cur: number;
}

export class s_god_equip_item {
  sk_id = 0;
  /** The position in the order in which artifacts are unlocked. */
  sk_unlock_sequence = 0;

  /**
   * Built anew on each access, so cur is as fresh as s_achieve's answer; keep the result when
   * using it repeatedly.
   */
  get arrAchieveInfo(): ArtifactGoal[] {
    return GOALS.map((n) => {
      const achieveType = numberIn(this, `sk_achieve_type${n}`);
      return { achieveType, goal: numberIn(this, `sk_achieve_value${n}`), cur: s_achieve.Ins.QueryCurVal(achieveType) };
    });
  }

  /** How many of the goals are reached. */
  get progress(): number {
    return this.arrAchieveInfo.filter(({ goal, cur }) => cur >= goal).length;
  }
}

/** The artifacts, and the goals that unlock them. */
export class s_god_equip extends KeyedTable<s_god_equip_item> {
  declare static readonly Ins: s_god_equip;
  protected override readonly rowCls = s_god_equip_item;
  private readonly mArtifactMap = this.last('sk_id');

  QueryByUnlockSequence(sequence: number): s_god_equip_item | undefined {
    return this.mArtifactMap.values().find((row) => row.sk_unlock_sequence === sequence);
  }

  /**
   * The thousands digit of the id: 23005 gives 23, then 3.
   */
  static QueryIndex(artifact: number): number {
    return Math.floor(artifact / 1000) % 10;
  }
}
TBDataMgr.DclIns(s_god_equip, 's_god_equip');
