import { Attr } from '#wire/Attr';
import { ZXComAttrMgr } from '../../model/ZXComAttrMgr';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_team_item {
  sk_lev = 0;
  /** The experience for the next level. */
  sk_exp = 0;
  /** How many places the formation has for heroes and for eudemons. */
  sk_pos_num = 0;
  sk_eudemon_num = 0;
  /** The most information that the player can hold. */
  sk_info_val_max = 0;
}

/** The team levels of the player. */
export class s_team extends KeyedTable<s_team_item> {
  declare static readonly Ins: s_team;
  protected override readonly rowCls = s_team_item;
  private readonly levels = this.highest('sk_lev');
  private readonly byPlaces = this.first('sk_pos_num');
  private readonly byEudemons = this.first('sk_eudemon_num');

  get MAX_LEV(): number {
    return this.levels.get();
  }

  QueryExp(level: number): number {
    return this.getItem(level)?.sk_exp ?? 0;
  }

  /** The first level with this number of places. */
  QueryPosOpenLev(places: number): number {
    return this.byPlaces.get(places)?.sk_lev ?? 0;
  }

  QueryEudemonOpenLev(places: number): number {
    return this.byEudemons.get(places)?.sk_lev ?? 1;
  }

  /**
   * The level that the player would reach with `gain` more experience, and the progress to the next one in percent. Both are 0 past the
   * last level.
   */
  GetExpToLevObj(gain: number): { lev: number; exp: number } {
    const player = ZXComAttrMgr.Ins;
    let pool = gain + player.Query(Attr.teamExp, 0);
    let row = this.getItem(player.Query(Attr.teamLevel, 0));
    while (row && pool > row.sk_exp) {
      pool -= row.sk_exp;
      row = this.getItem(row.sk_lev + 1);
    }
    return row ? { lev: row.sk_lev, exp: Math.floor((pool / (row.sk_exp || 1)) * 100) } : { lev: 0, exp: 0 };
  }
}
TBDataMgr.DclIns(s_team, 's_team');
