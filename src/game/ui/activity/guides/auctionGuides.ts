/** Guide pages that lead to the family's auction. Their hub closes also when the auction turns the player away. */
import { strHtmlFormateParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Label } from '#platform/ui/Label';
import { SpareAct } from '#wire/SpareAct';
import type { PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { GuidePage } from './GuidePage';

const DESCRIPTION = 30000000620;
const CELEBRATION_AUCTION = 2582;

function leaveForAuction(hub: number): void {
  getWnd('WndAuctionMain').OpenLeague();
  UIMgr.Ins.CloseWindow(hub);
}

const parts = { des: Label };

export class WndActAuction extends GuidePage<typeof parts> {
  static get Ins(): WndActAuction {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndActAuction, countdown: 'end' };

  override OnUpdateUI(): void {
    this.ui.des.textFlow = strHtmlFormateParse(DESCRIPTION);
  }

  protected OnBtnGo(): void {
    leaveForAuction(WND.WndActMainSpring);
  }
}

export class WndActCelebration_Auction extends GuidePage {
  static get Ins(): WndActCelebration_Auction {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndActCelebration_Auction, act: CELEBRATION_AUCTION, countdown: 'end' };

  protected OnBtnGo(): void {
    leaveForAuction(WND.WndActMainNormal);
  }
}

registerWindow('WndActAuction', WndActAuction, parts);
registerWindow('WndActCelebration_Auction', WndActCelebration_Auction, {});
registerActs(SpareAct.springAuction, { page: 'WndActAuction' });
registerActs(CELEBRATION_AUCTION, { page: 'WndActCelebration_Auction' });
