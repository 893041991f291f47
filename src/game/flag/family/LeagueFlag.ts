import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export enum E_LEAGUE_FLAG {
  e_league_king = 'king',
  e_league_holyland = 'holyLand',
}

export class LeagueFlag extends ZXFlagBase {
  static get Ins(): LeagueFlag {
    return singleton(this);
  }

  GetFlagAll(): boolean {
    later('LeagueFlag.GetFlagAll');
    return false;
  }

  GetFlag(_part: E_LEAGUE_FLAG): boolean {
    later('LeagueFlag.GetFlag');
    return false;
  }
}
