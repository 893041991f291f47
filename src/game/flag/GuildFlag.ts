/*
 * Takes notices about the guild and names them to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class GuildFlag {
  static get Ins(): GuildFlag {
    return singleton(this);
  }

  Notify(): void {
    later('GuildFlag.Notify');
  }
}
