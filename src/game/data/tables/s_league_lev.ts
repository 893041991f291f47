import { ZXLeagueMgr } from '#game/ui/family/league/ZXLeagueMgr';
import { GetSrvOpenDay } from '../../model/time';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

/** For heroes in a family without a level. */
const CARD_LEVEL = 100;

export class s_league_lev_item {
  sk_lev = 0;
  /** The server's day that brings it; 0: something else does. */
  sk_svr_day = 0;
  /** The highest level of the members' heroes. */
  sk_card_lev = 0;
  /** What it brings, with ; between the texts. */
  sk_up_desc = '';
}

/** The levels of a family, which come with the age of the server. */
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

  /** For the player's own family. */
  QueryCardMaxLev(): number {
    return this.Query(ZXLeagueMgr.Ins.LeagueLev)?.sk_card_lev ?? CARD_LEVEL;
  }

  /** The level that lets a hero go on from here; 0 for none. */
  QueryCardNext(heroLevel: number): number {
    return this.rows().find((row) => row.sk_card_lev > heroLevel)?.sk_lev ?? 0;
  }

  /** The first level that comes after a day of the server. */
  QueryBoxLev(day: number): number {
    return this.rows().find((row) => row.sk_svr_day > day)?.sk_lev ?? 1;
  }
}
TBDataMgr.DclIns(s_league_lev, 's_league_lev');
