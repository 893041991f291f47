/*
 * Shows one gift in a dialog and turns taps on its button into either a report of the step or a
 * claim. `OnShowWindow` watches the gift, and each change leads to `OnUpdateUI`, which draws the
 * rewards and passes the result of `button` to `showButton`. Subclasses supply the window's id and
 * the gift, and override the step or the look of the button where theirs differ.
 */
import { strGet } from '#core/base/strings';
import type { Ui } from '#core/ui/parts';
import { each, type NoParts, optional, type Parts } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { LineState } from '#game/ui/activity/frame/page/lines';
import { loopWhile } from '#game/ui/common/loopWhile';
import { showRewards } from '#game/ui/common/showRewards';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { UIComponent } from '#platform/ui/UIComponent';
import { type Gift, isClaimable } from './gifts';

export const CLAIM = 22000345;
export const CLAIMED = 22000192;
export const GLOW = 'kelingqu';

/** `btn_get`: if a skin has this part, it glows in place of `btnGet`. */
export const giftParts = { g_gift: UIComponent, item: each(Component, 0, 3), btnGet: Button, btn_get: optional(UIComponent) };

export interface GiftButton {
  readonly label: string;
  readonly enabled: boolean;
  readonly glows?: boolean;
}

/**
 * The base of windows for a gift. The player gets it for something that he does on the platform, like following an account. The first tap
 * on the button starts that, and the second one claims the gift.
 */
export abstract class GiftWindow<P extends Parts = NoParts> extends UIBase<P & typeof giftParts> {
  protected abstract readonly windowId: number;
  protected abstract readonly gift: Gift;
  protected readonly subscriptions = new Subscriptions(this);

  /**
   * An open window is redrawn in place.
   */
  Open(): void {
    if (this.curSkin) this.OnUpdateUI();
    else UIMgr.Ins.OpenWindow(this.windowId);
  }

  GetFlag(): boolean {
    return isClaimable(this.gift);
  }

  /**
   * An override must call this one, or the button does not react to taps.
   */
  override OnCreateWindow(): void {
    this.tap(this.own.btnGet, () => this.OnBtnGet());
  }

  override OnShowWindow(): void {
    this.gift.watch(this.subscriptions, () => this.OnUpdateUI());
    super.OnShowWindow();
  }

  override OnUpdateUI(): void {
    // Callbacks from the SDK can call this at a time when there is no skin, and so no parts to
    // draw on.
    if (!this.curSkin) return;
    const { state, items } = this.gift;
    // A gift without a state hides `g_gift`, and its button is left as it was.
    visible(this.own.g_gift, !!state);
    showRewards(this.own.item, items);
    if (state) this.showButton(this.button(state));
  }

  /**
   * `running` means that the step is still to be done. The server's view of the gift decides this,
   * not a count of taps.
   */
  protected OnBtnGet(): void {
    if (this.gift.state === LineState.running) this.takeStep();
    else this.gift.claim();
  }

  protected takeStep(): void {
    this.gift.report();
  }

  /**
   * While running, the label is `CLAIM` without a glow; when claimable, the same button glows;
   * when claimed, it shows `CLAIMED` and is disabled.
   */
  protected button(state: LineState): GiftButton {
    const isClaimed = state === LineState.claimed;
    return { label: strGet(isClaimed ? CLAIMED : CLAIM), enabled: !isClaimed, glows: state === LineState.claimable };
  }

  protected showButton({ label, enabled, glows = false }: GiftButton): void {
    const { btnGet, btn_get } = this.own;
    Object.assign(btnGet, { label, enabled });
    loopWhile(glows, btn_get ?? btnGet, GLOW);
  }

  /**
   * `P` is still open inside this class, so the cast gives access to the parts that each subclass
   * has.
   */
  private get own(): Ui<typeof giftParts> {
    return this.ui as Ui<typeof giftParts>;
  }
}
