import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class HeroFlag extends ZXFlagBase {
  static get Ins(): HeroFlag {
    return singleton(this);
  }

  NotifyMain(): void {
    later('HeroFlag.NotifyMain');
  }

  GetAllFlag(): boolean {
    later('HeroFlag.GetAllFlag');
    return false;
  }

  get DecFlag(): boolean {
    later('HeroFlag.DecFlag');
    return false;
  }
}
