import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_question_item {
  declare sk_id: number;
  declare sk_text: string;
  /** 1 one answer, 2 several, 3 the player's own words. */
  declare sk_type: number;
  declare sk_option1: string;
  declare sk_option2: string;
  declare sk_option3: string;
  declare sk_option4: string;
  declare sk_option5: string;
  declare sk_option6: string;

  get Option(): string[] {
    return [this.sk_option1, this.sk_option2, this.sk_option3, this.sk_option4, this.sk_option5, this.sk_option6];
  }
}

/** The questions of questionnaires. A question's id is the activity × 1000 + its number. */
export class s_question extends KeyedTable<s_question_item> {
  declare static readonly Ins: s_question;
  protected override readonly rowCls = s_question_item;
  private readonly questionnaires = this.list((row) => Math.floor(row.sk_id / 1000));

  QueryList(activity: number): s_question_item[] {
    return this.questionnaires.get(activity);
  }
}
TBDataMgr.DclIns(s_question, 's_question');
