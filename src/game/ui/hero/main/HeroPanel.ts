import { errorTip_strGet } from '#core/base/tips';
import { ComponentEx } from '#core/ui/ComponentEx';
import type { NoParts, Parts } from '#core/ui/parts';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import type { HeroInfo } from '../list/HeroInfo';
import type { WndHeroMain } from './WndHeroMain';

const NOT_OWNED = 10100053;

/**
 * A panel of the hero window, with a skin of its own. It binds its controls in `OnCreate`. The window calls the other hooks together
 * with its own, even while another tab is shown.
 */
export abstract class HeroPanel<P extends Parts = NoParts> extends ComponentEx<P> {
  /** Events and red dots that the panel follows until the window hides. */
  protected readonly subscriptions = new Subscriptions(this);

  protected get wnd(): WndHeroMain {
    return getWnd('WndHeroMain');
  }

  /** The hero that is shown. His `CInfo` is missing in a preview. */
  protected get mCard(): HeroInfo {
    return this.wnd.mCard;
  }

  /** Whether the hero is the player's. If it is only a preview, he is told that he does not have the hero. */
  protected CheckOwned(): boolean {
    if (!this.mCard.CInfo) errorTip_strGet(NOT_OWNED);
    return !!this.mCard.CInfo;
  }

  /** The red dot of the panel's tab. Call `wnd.PartUI_TabFlags` when it may have changed. */
  get hasDot(): boolean {
    return false;
  }

  /** Called when the window is shown. Subscribe to events here. */
  OnInit(): void {}

  /** Called when another hero is shown, or the same one has changed. */
  abstract OnUpdateUI(): void;

  /** Called when the player has chosen the panel's tab. */
  OnShowTab(): void {}

  /** Called when the window hides. Clear here what the player has chosen. */
  OnHide(): void {
    this.subscriptions.end();
  }
}
