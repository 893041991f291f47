import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { CarouselWindow, carouselParts } from '../hosts/CarouselWindow';

const PICTURES = ['live_guide_1_png', 'live_guide_2_png', 'live_guide_3_png'];

/** Shows the player how to begin a live broadcast on the platform. */
export class WndXcxVideo extends CarouselWindow {
  static get Ins(): WndXcxVideo {
    return singleton(this);
  }

  protected readonly windowId = WND.WndXcxVideo;

  protected pictures(): readonly string[] {
    return PICTURES;
  }
}

registerWindow('WndXcxVideo', WndXcxVideo, carouselParts, DIALOG);
