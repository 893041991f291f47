import type { HostCall, MiniGameApi, MiniGameButtonOptions, MiniGameRect, MiniGameShareButton } from '#core/host/MiniGameApi';
import { LOCAL_CHANNEL, QQ_CHANNEL, WECHAT_CHANNEL } from '../channel/record';
import { StandInOpenData } from './StandInOpenData';
import { StandInRecorder } from './StandInRecorder';

/** The mini-game hosts: the global name of each, and the values that it needs in the page's record. */
export const HOSTS = {
  wechat: { name: 'wx', record: { platform: 1, sdkType: WECHAT_CHANNEL } },
  tiktok: { name: 'tt', record: { platform: 6, sdkType: LOCAL_CHANNEL } },
  qq: { name: 'qq', record: { platform: 7, sdkType: QQ_CHANNEL } },
} as const;
export type HostKind = keyof typeof HOSTS;

/** A button that the real host would draw over the game. */
export interface HostButton {
  readonly kind: 'club' | 'contact' | 'share' | 'group';
  readonly style: Omit<MiniGameRect, 'width'> & { width?: number };
  press(): void;
}

type Subscription = NonNullable<MiniGameApi['requestSubscribeMessage']>;

/**
 * A mini-game host and its player, who agrees to everything. It has no canvas and no file system, so the client draws and loads
 * as in a page. The operations are fields, since the client passes some of them on.
 */
export class StandInHost implements MiniGameApi {
  readonly profile = { nickName: 'Robin', avatarUrl: '' };
  /** The player has allowed the game to read his profile. The channel asks him for this. */
  isAuthorised = false;
  /** The player's answer when he is asked whether the game may send him messages. */
  decision = 'accept';
  isLive = false;
  canGoLive = true;

  readonly recorder = new StandInRecorder();
  readonly openData = new StandInOpenData();
  /** The message templates of each such question. */
  readonly subscriptions: (readonly string[])[] = [];
  /** The data of each shared clip. */
  readonly clips: object[] = [];
  /** The pages of the host that the player has opened. */
  readonly pages: string[] = [];
  /** The buttons that are shown now. */
  readonly buttons = new Set<HostButton>();
  /** Called when the buttons change. A page sets this and the next function, to draw the buttons and to show messages. */
  onButtons = (): void => {};
  onMessage = (_text: string): void => {};

  private readonly liveListeners: ((notice: { state: string }) => void)[] = [];

  constructor(kind?: HostKind) {
    if (kind) Object.assign(this, this.ownOperations()[kind]);
  }

  // ---- what the player does in the host

  setLive(isLive: boolean): void {
    this.isLive = isLive;
    for (const listener of this.liveListeners) listener({ state: isLive ? 'start' : 'end' });
  }

  press(kind: HostButton['kind']): void {
    const button = [...this.buttons].find((shown) => shown.kind === kind);
    if (!button) throw new Error(`the host shows no ${kind} button`);
    button.press();
  }

  // ---- what the client and the channel call

  /** Only tells which page would open. */
  openPage(name: string): void {
    this.pages.push(name);
    this.onMessage(`The host would open its ${name} page now.`);
  }

  getSystemInfoSync = () => ({ platform: 'android', SDKVersion: '2.10.0' });

  getUserInfo = ({ success, fail }: HostCall<{ userInfo: StandInHost['profile'] }>): void =>
    this.isAuthorised ? success?.({ userInfo: { ...this.profile } }) : fail?.({ errMsg: 'not authorised' });

  makeButton(kind: HostButton['kind'], style: HostButton['style'], press = () => this.openPage(kind)) {
    const button = { kind, style, press };
    const setShown = (isShown: boolean) => () => {
      this.buttons[isShown ? 'add' : 'delete'](button);
      this.onButtons();
    };
    return { style, show: setShown(true), hide: setShown(false), destroy: setShown(false) };
  }

  private ownOperations(): Record<HostKind, MiniGameApi> {
    const subscribe: Subscription = ({ tmplIds, success }) => {
      this.subscriptions.push(tmplIds);
      success?.(Object.fromEntries(tmplIds.map((template) => [template, this.decision])));
    };
    const imageButton = (kind: HostButton['kind']) => (options: MiniGameButtonOptions) => this.makeButton(kind, options.style);
    return {
      wechat: {
        requestSubscribeMessage: subscribe,
        getOpenDataContext: () => this.openData,
        createGameClubButton: imageButton('club'),
        getGameRecorder: () => this.recorder,
        createGameRecorderShareButton: ({ style, share }) => {
          const press = () => {
            this.clips.push(button.share);
            this.openPage('share');
          };
          const button: MiniGameShareButton = { ...this.makeButton('share', style, press), share };
          return button;
        },
        getGameLiveState: () => ({ isLive: this.isLive }),
        onGameLiveStateChange: (listener) => this.liveListeners.push(listener),
        checkGameLiveEnabled: ({ success }) => success?.({ isEnabled: this.canGoLive }),
      },
      tiktok: {
        createContactButton: imageButton('contact'),
        getGameRecorderManager: () => this.recorder,
        shareAppMessage: ({ extra, success }) => {
          this.clips.push(extra);
          success?.({});
        },
      },
      qq: {
        getOpenDataContext: () => this.openData,
        openActivity: ({ success }) => success?.({}),
        subscribeAppMsg: ({ subscribe: isWanted, ...request }) => isWanted && subscribe(request),
      },
    };
  }
}
