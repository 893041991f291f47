import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class HeroicBiographyFlag extends ZXFlagBase {
  static get Ins(): HeroicBiographyFlag {
    return singleton(this);
  }

  override DoUpdate(): void {
    later('HeroicBiographyFlag.DoUpdate');
  }

  GetAllFlag(): boolean {
    later('HeroicBiographyFlag.GetAllFlag');
    return false;
  }
}
