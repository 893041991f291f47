import { numberIn } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_achieve, type s_achieve_item } from './s_achieve';

const GOALS = [1, 2, 3, 4, 5, 6];

export class s_main_quest_item {
  sk_id = 0;
  /** The quest line, and the quest's position in it. */
  sk_type = 0;
  sk_order = 0;
  sk_gift_id = 0;
  // The first goal. A quest has up to six.
  sk_achieve_id1 = 0;
  sk_achieve_val1 = 0;

  GetAchID(goal: number): number {
    return numberIn(this, `sk_achieve_id${goal}`);
  }

  GetAchVal(goal: number): number {
    return numberIn(this, `sk_achieve_val${goal}`);
  }

  /** The quest's goals as achievements. Goals without an achievement are skipped. */
  GetAchArr(): s_achieve_item[] {
    return GOALS.filter((n) => this.GetAchID(n) && this.GetAchVal(n)).flatMap(
      (n) => s_achieve.Ins.QueryForTask(this.GetAchID(n), this.GetAchVal(n)) ?? [],
    );
  }

  GetDesc(): string[] {
    return this.GetAchArr().map((goal) => goal.desc);
  }

  IsDone(): boolean {
    return this.GetAchArr().every((goal) => goal.CanGet() || goal.IsDone());
  }
}

export class s_main_quest extends KeyedTable<s_main_quest_item> {
  declare static readonly Ins: s_main_quest;
  protected override readonly rowCls = s_main_quest_item;
  private readonly places = this.last('sk_type', 'sk_order');

  QueryTask(type: number, order: number): s_main_quest_item | undefined {
    return this.places.get(type, order);
  }
}
TBDataMgr.DclIns(s_main_quest, 's_main_quest');
