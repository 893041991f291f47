/*
 * Asks the SDK whether the app is installed, offers to install it if not, and reports the goal
 * when it is. The report makes no claim itself: the lasting watch sees that the goal has become
 * claimable and claims it, even after the window has closed. The window closes when the gift has
 * no state or is finished.
 */
import { strGet } from '#core/base/strings';
import { Observer } from '#core/host/Observer';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { LineState } from '#game/ui/activity/frame/page/lines';
import { registerEntrance } from '#game/ui/entrances';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { Image } from '#platform/ui/Image';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { type GiftButton, GiftWindow, giftParts } from './GiftWindow';
import { goalGift, isClaimable } from './gifts';

const INSTALLED = 420000414;
const NOT_INSTALLED = 420000415;
const TITLE = 'SqBG004_1_png';
const TAG = 'SqBG004_2_png';

const parts = { ...giftParts, tag: Image, title: Image };

/** The gift for installing the game as an app. It is claimed automatically. */
export class WndDownloadApp extends GiftWindow<typeof parts> {
  static get Ins(): WndDownloadApp {
    return singleton(this);
  }

  protected readonly windowId = WND.WndDownloadApp;
  protected readonly gift = goalGift(AchieveType.appShortcut);
  /** These begin when the window is first opened, and do not end when it closes. */
  private readonly lasting = new Subscriptions({});

  /**
   * A running gift sets the flag too, unlike in the base class, where it must be claimable.
   */
  override GetFlag(): boolean {
    return !!this.gift.state;
  }

  override OnInit(): void {
    // Ending the former watch first prevents a second one, and so a double claim, if this runs
    // again.
    this.lasting.end();
    this.gift.watch(this.lasting, () => this.onGoalChanged());
  }

  override OnUpdateUI(): void {
    if (!this.gift.state) this.SimpleClose();
    if (!this.curSkin) return;
    this.ui.tag.source = TAG;
    this.ui.title.source = TITLE;
    super.OnUpdateUI();
    // The base has already drawn the button as not installed, and the answer replaces that. The
    // skin is checked again because the window may have closed before the answer came.
    askWhetherInstalled((is) => is && this.curSkin && this.showButton({ label: strGet(INSTALLED), enabled: true, glows: true }));
  }

  protected override OnBtnGet(): void {
    if (isClaimable(this.gift)) this.onGoalChanged();
    else if (SDKProxy.Ins.IsNoneSDK) this.onInstalled();
    else askWhetherInstalled((is) => (is ? this.onInstalled() : this.install()));
  }

  /**
   * The state is ignored, so the button stays enabled while the gift runs.
   */
  protected override button(): GiftButton {
    return { label: strGet(NOT_INSTALLED), enabled: true };
  }

  private install(): void {
    // Saving sends no report. The redraw asks for the status again, and if it is installed, the
    // next tap reports it.
    page.zx_allsdk?.ExtendAPI('saveAPKShortcut', undefined, (isSaved: unknown) => isSaved && this.OnUpdateUI());
  }

  private onInstalled(): void {
    this.gift.report();
    Observer.dispatchEvent(Evt.shortcutStepReported);
  }

  /**
   * A claimable goal is claimed, a running one is left alone, and any other state closes the
   * window.
   */
  private onGoalChanged(): void {
    if (isClaimable(this.gift)) this.gift.claim(() => Observer.dispatchEvent(Evt.entrancesRebuild));
    else if (this.gift.state !== LineState.running) this.SimpleClose();
  }
}

/**
 * If the page has no `zx_allsdk`, `answer` is not called at all, so nothing essential may depend
 * on it.
 */
function askWhetherInstalled(answer: (isInstalled: unknown) => void): void {
  page.zx_allsdk?.ExtendAPI('getAPKShortcutInstallStatus', undefined, answer);
}

registerWindow('WndDownloadApp', WndDownloadApp, parts, DIALOG);
registerEntrance(Func.appShortcutGift, { open: () => WndDownloadApp.Ins.Open() });
