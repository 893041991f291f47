import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class AuctionFlag extends ZXFlagBase {
  static get Ins(): AuctionFlag {
    return singleton(this);
  }

  GetAllFlag(): boolean {
    later('AuctionFlag.GetAllFlag');
    return false;
  }

  /** The player has been outbid, or has something to fetch. */
  GetMailFlag(_auction: number): boolean {
    later('AuctionFlag.GetMailFlag');
    return false;
  }

  /** Hears the title of each mail that arrives. No dot depends on it. */
  SetMailFlag(_title: string): void {}

  /** How many goods are on sale. */
  GetFlag(_auction: number): number {
    later('AuctionFlag.GetFlag');
    return 0;
  }

  get LeagueMail(): boolean {
    return false;
  }

  get GuildMail(): boolean {
    later('AuctionFlag.GuildMail');
    return false;
  }
}
