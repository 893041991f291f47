import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_question_item {
  sk_id = 0;
  sk_text = '';
  /** How the player answers: 1 one option, 2 several options, 3 a text of his own. */
  sk_type = 0;
  sk_option1 = '';
  sk_option2 = '';
  sk_option3 = '';
  sk_option4 = '';
  sk_option5 = '';
  sk_option6 = '';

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
