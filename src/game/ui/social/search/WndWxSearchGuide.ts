import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { CarouselWindow, carouselParts } from '../hosts/CarouselWindow';
import { WndAct_WXSearch } from './WndAct_WXSearch';

const PICTURES = ['xcx003_1_png', 'xcx003_2_png', 'xcx003_3_png'];

/** Shows how to find the game with the platform's search. Without an SDK, opening this window counts as entering through the search. */
export class WndWxSearchGuide extends CarouselWindow {
  static get Ins(): WndWxSearchGuide {
    return singleton(this);
  }

  protected readonly windowId = WND.WndWxSearchGuide;

  override OnInit(): void {
    if (SDKProxy.Ins.IsNoneSDK) WndAct_WXSearch.Ins.SetEnterBySearch(true);
  }

  protected pictures(): readonly string[] {
    return PICTURES;
  }
}

registerWindow('WndWxSearchGuide', WndWxSearchGuide, carouselParts, DIALOG);
