/*
 * Answers false for the league as a whole, after giving `later` its name.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from './ZXFlagBase';

export class LeagueFlag extends ZXFlagBase {
  static get Ins(): LeagueFlag {
    return singleton(this);
  }

  GetFlagAll(): boolean {
    later('LeagueFlag.GetFlagAll');
    return false;
  }
}
