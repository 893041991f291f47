import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** Auctions of the family, of the guild, and of what nobody wanted. */
export class WndAuctionMain {
  static get Ins(): WndAuctionMain {
    return singleton(this);
  }

  OpenLeague(_page = 0): void {
    later('WndAuctionMain.OpenLeague');
    UIMgr.Ins.OpenWindow(WND.WndAuctionMain);
  }

  OpenGuild(): void {
    later('WndAuctionMain.OpenGuild');
    UIMgr.Ins.OpenWindow(WND.WndAuctionMain);
  }

  OpenFail(): void {
    later('WndAuctionMain.OpenFail');
    UIMgr.Ins.OpenWindow(WND.WndAuctionMain);
  }
}

registerController('WndAuctionMain', WndAuctionMain);
