/*
 * Answers false for the auctions as a whole, after giving `later` its name.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from './ZXFlagBase';

export class AuctionFlag extends ZXFlagBase {
  static get Ins(): AuctionFlag {
    return singleton(this);
  }

  GetAllFlag(): boolean {
    later('AuctionFlag.GetAllFlag');
    return false;
  }
}
