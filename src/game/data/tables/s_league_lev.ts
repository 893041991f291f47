import { ZXLeagueMgr } from '#game/ui/family/league/ZXLeagueMgr';
import { GetSrvOpenDay } from '../../model/time';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

/** The highest hero level in a family whose level is unknown. */
const CARD_LEVEL = 100;

export class s_league_lev_item {
  sk_lev = 0;
  /** The day since the server's opening on which every family has the level. 0: the level does not depend on the day. */
  sk_svr_day = 0;
  /** The highest level that the members' heroes can reach. */
  sk_card_lev = 0;
  /** Texts about the level's benefits, separated by semicolons. */
  sk_up_desc = '';
}

/** The levels of families, which rise with the age of the server. */
export class s_league_lev extends BaseDataJsonReader<s_league_lev_item> {
  declare static readonly Ins: s_league_lev;
  protected override readonly rowCls = s_league_lev_item;
  private readonly levels = this.last('sk_lev');
  private readonly mMaxLev = this.highest('sk_lev');

  Query(level: number): s_league_lev_item | undefined {
    return this.levels.get(level);
  }

  QueryAll(): KeyMap<s_league_lev_item> {
    return this.map();
  }

  GetMaxLev(): number {
    return this.mMaxLev.get();
  }

  /** The level that every family has by now. */
  QueryLevBySvrDay(): number {
    const today = GetSrvOpenDay();
    return this.levels.values().findLast((row) => row.sk_svr_day && row.sk_svr_day <= today)?.sk_lev ?? 0;
  }

  /** The highest hero level in the player's own family. */
  QueryCardMaxLev(): number {
    return this.Query(ZXLeagueMgr.Ins.LeagueLev)?.sk_card_lev ?? CARD_LEVEL;
  }

  /** The first family level that lets a hero rise above `heroLevel`; 0 for none. */
  QueryCardNext(heroLevel: number): number {
    return this.rows().find((row) => row.sk_card_lev > heroLevel)?.sk_lev ?? 0;
  }

  /** The first level that comes after a day of the server. */
  QueryBoxLev(day: number): number {
    return this.rows().find((row) => row.sk_svr_day > day)?.sk_lev ?? 1;
  }
}
TBDataMgr.DclIns(s_league_lev, 's_league_lev');
