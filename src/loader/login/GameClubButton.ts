import { gGameCfg, gPlatform } from '#core/host/GameCfg';
import type { MiniGameButton } from '#core/host/MiniGameApi';
import { singleton } from '#core/host/singleton';
import { hostRectOver } from '#core/scene/miniGameScreen';
import { visible } from '#core/ui/visible';
import { whenThere } from '#platform/time/whenThere';
import type { UIComponent } from '#platform/ui/UIComponent';
import { SDKProxy } from '../sdk/SDKProxy';

const DELAY_MS = 500;
const PICTURE = 'ver/morvide/ywwd327_2.png';

interface Place {
  readonly ui: { readonly btnGameClub: UIComponent | undefined };
  IsInLoading(): boolean;
}

/** The button that opens the game's club on some hosts. The host draws it over its place in the skin. */
export class GameClubButton {
  static get Ins(): GameClubButton {
    return singleton(this);
  }

  private wnd?: Place;
  /** Gives up the update that is still to come. */
  private cancel?: () => void;
  private button?: MiniGameButton;

  /** Called when a window with a place for the button is shown. */
  showIn(wnd: Place): void {
    this.wnd = wnd;
    this.update();
  }

  /**
   * By default the update waits half a second and for the next layout, when everything is in its place; with a delay of 0, or while loading,
   * it runs at once.
   */
  update(delay = DELAY_MS): void {
    const now = !delay || this.wnd?.IsInLoading();
    if (this.cancel && !now) return;
    this.forget();
    const placeOf = () => this.wnd;
    if (now) this.RelUpdateGameClub();
    else this.cancel = whenThere(placeOf, () => this.update(0), delay);
  }

  /** Called when the window hides. */
  remove(): void {
    this.forget();
    this.removeButton();
  }

  private forget(): void {
    this.cancel?.();
    this.cancel = undefined;
  }

  private removeButton(): void {
    this.button?.destroy();
    this.button = undefined;
  }

  private RelUpdateGameClub(): void {
    const place = this.wnd?.ui.btnGameClub;
    const wanted = !gGameCfg.cfgExt.hideGameClub && (SDKProxy.Ins.IsNoneSDK || gPlatform.MidPlatform === 1);
    visible(place, wanted);
    this.removeButton();
    const host = gPlatform.PTCtr.ctr;
    if (!place || !wanted || this.wnd?.IsInLoading() || !host?.createGameClubButton) return;
    this.button = host.createGameClubButton({ type: 'image', image: gGameCfg.resurl + PICTURE, style: hostRectOver(place) });
    this.button.show();
  }
}
