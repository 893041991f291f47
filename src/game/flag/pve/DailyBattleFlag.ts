import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class DailyBattleFlag extends ZXFlagBase {
  static get Ins(): DailyBattleFlag {
    return singleton(this);
  }

  override DoUpdate(): void {
    later('DailyBattleFlag.DoUpdate');
  }

  get FlagAll(): boolean {
    later('DailyBattleFlag.FlagAll');
    return false;
  }

  Notify(): void {
    later('DailyBattleFlag.Notify');
  }
}
