import { type EffectBase, effectsOf } from '../EffectBase';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_league_job_buff_item {
  sk_name = '';
  sk_icon = '';
  /** A text about the conditions for the medal. */
  sk_activation = '';

  get arrAttr(): EffectBase[] {
    return effectsOf(this);
  }
}

/** The medals of a family and their attributes. */
export class s_league_job_buff extends KeyedTable<s_league_job_buff_item> {
  declare static readonly Ins: s_league_job_buff;
  protected override readonly rowCls = s_league_job_buff_item;

  QueryIcon(medal: number): string {
    return this.getItem(medal)?.sk_icon ?? '';
  }
}
TBDataMgr.DclIns(s_league_job_buff, 's_league_job_buff');
