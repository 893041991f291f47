/*
 * Answers false for the whole bag and likewise for every package type, and gives `later` the name
 * of the member that was called.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from './ZXFlagBase';

export class BagFlag extends ZXFlagBase {
  static get Ins(): BagFlag {
    return singleton(this);
  }

  Notify(): void {
    later('BagFlag.Notify');
  }

  AllFlag(): boolean {
    later('BagFlag.AllFlag');
    return false;
  }

  GetFlag(_packageType: number): boolean {
    later('BagFlag.GetFlag');
    return false;
  }
}
