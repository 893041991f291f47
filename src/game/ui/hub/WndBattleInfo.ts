import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

/** What lies over the map: the player, his money, the chapter. */
export class WndBattleInfo {
  static get Ins(): WndBattleInfo {
    return singleton(this);
  }

  BackUpAllWnds(): number[] {
    later('WndBattleInfo.BackUpAllWnds');
    return [];
  }

  ShowPKMode(_on: boolean): void {
    later('WndBattleInfo.ShowPKMode');
  }
}
