import { strGet } from '#core/base/strings';
import { gGameCfg } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import type { MiniGameButton, MiniGameClip, MiniGameRect, MiniGameShareButton } from '#core/host/MiniGameApi';
import { singleton } from '#core/host/singleton';
import { getScreenHeight, getScreenWidth } from '#core/scene/screenSize';
import { ZXScrObserver } from '#core/scene/ZXScrObserver';
import { ImmUITween2End } from '#core/ui/animations';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { gamePF } from '#game/net/gamePF';
import { ReconnetMgr } from '#game/net/ReconnetMgr';
import { URLS } from '#game/net/URLS';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { gGameLogic } from '#loader/start/GameLogic';
import { Events } from '#platform/events/GameEvent';
import type { TouchPoint } from '#platform/input/TouchEvent';
import { TouchEvents } from '#platform/input/TouchEvent';
import { laidOut } from '#platform/time/whenThere';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { ZXShareMgr } from '../invite/ZXShareMgr';
import { EdgeButton } from './EdgeButton';
import { TIKTOK, WECHAT } from './hostKinds';
import { placeOver } from './placeOver';
import type { ScreenRecorder } from './recording/ScreenRecorder';
import { TtLogicMgr } from './TtLogicMgr';
import { WxLogicMgr } from './WxLogicMgr';

const CLIP_TITLE = 560015741;
const CONTACT_PICTURE = './innerRes/assets/ui/jpg/kf.png';
const TIKTOK_SHARE_ICON = 'ywbattlewd030_1_png';
const DRAG_SLACK = 10;
/** WeChat shares no more of a recording. */
const LONGEST_CLIP_MS = 60_000;
/** The pauses before the button gets its place, and before the platform's share button lies over the game's own. */
const [PLACE_AFTER_MS, SHARE_AFTER_MS] = [50, 80];

const parts = {
  g_talk: Group,
  btnTo: Button,
  g_Open: TweenGroup,
  g_Close: TweenGroup,
  btnYXQ: UIComponent,
  btnRecordStart: Button,
  btnRecordStop: Button,
  btnRecordShare: Button,
};

/** The floating button in WeChat and TikTok. Unfolded, it contains the platform's community button and buttons for recording the screen. */
export class WndWxGameClub extends UIBase<typeof parts> {
  static get Ins(): WndWxGameClub {
    return singleton(this);
  }

  /** These do not depend on the player. */
  static readonly keptAtRelogin = ['mAutoAdjustOnce', 'mRecordShareBtn'];

  /** Whether it is unfolded. */
  private IsAbridge = false;
  private mAutoAdjustOnce = false;
  private mClubBtn?: MiniGameButton;
  private mTtKfBtn?: MiniGameButton;
  private mRecordShareBtn?: MiniGameShareButton;
  private removeCommunityButton?: () => void;
  private removeShareButton?: () => void;
  private readonly drag = new EdgeButton(() => this.ui.g_talk, DRAG_SLACK);
  private readonly subscriptions = new Subscriptions(this);

  OpenWindow(): void {
    const isWanted = [WECHAT, TIKTOK].includes(gamePF) && !gGameCfg.cfgExt.hideGameClub;
    if (isWanted && ReconnetMgr.Ins.IsConnectOK) UIMgr.Ins.OpenWindow(WND.WndWxGameClub);
  }

  Recorder(): ScreenRecorder | undefined {
    return gamePF === WECHAT ? WxLogicMgr.Ins.Recorder : TtLogicMgr.Ins.Recorder;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.AddCtrlLsn(ui.btnTo, this.OnBtnTalk_TouchBegin, TouchEvents.BEGIN);
    this.tap(ui.btnTo, () => this.drag.IsTap() && this.OnBtnAbridge());
    this.tap(ui.btnRecordStart, () => this.Recorder()?.Start());
    this.tap(ui.btnRecordStop, () => this.Recorder()?.Stop());
    this.tap(ui.btnRecordShare, () => this.OnBtnRecordShare());
    ui.g_talk.y = s_config.Ins.QueryVal('WXCLUB_BUTTON_OFF_Y');
    this.mAutoAdjustOnce = false;
  }

  override OnInit(): void {
    this.AddObserver(Evt.chatLineStored, this.OnUpdateUI);
    for (const event of [Evt.recordingStarted, Evt.recordingFinished]) this.AddObserver(event, this.UpdateRecord);
    this.subscriptions.on(ZXScrObserver, ZXScrObserver.SIZE_CHG, this.OnSizeChanged);
    this.subscriptions.on(this.ui.g_Open, Events.COMPLETE, this.UpdateGameClubBtn, this.UpdateRecord);
    ImmUITween2End(this.ui.g_Close);
    this.UpdateSize();
    this.InitBtnXY();
  }

  /** The platform's buttons cannot take part in the animation. They are added after unfolding, and removed before folding. */
  override OnUpdateUI(): void {
    if (this.IsAbridge) return;
    this.removeCommunityButton?.();
    this.UpdateRecord();
  }

  override OnHideWindow(): void {
    this.IsAbridge = false;
    this.drag.Cancel();
    this.removeCommunityButton?.();
    this.removeShareButton?.();
  }

  // ---- the panel

  private OnBtnTalk_TouchBegin(touch: TouchPoint): void {
    if (this.IsAbridge) this.drag.Cancel();
    else this.drag.Begin(touch);
  }

  private OnBtnAbridge(): void {
    const { g_Open, g_Close } = this.ui;
    this.IsAbridge = !this.IsAbridge;
    (this.IsAbridge ? g_Close : g_Open).stop();
    this.PlayUITween(this.IsAbridge ? g_Open : g_Close, 0);
    this.OnUpdateUI();
  }

  private UpdateSize(): void {
    if (this.curSkin) Object.assign(this.curSkin, { width: getScreenWidth(), height: getScreenHeight() });
  }

  private OnSizeChanged(): void {
    this.mAutoAdjustOnce = false;
    this.InitBtnXY();
  }

  private InitBtnXY(): void {
    if (this.mAutoAdjustOnce) return;
    const place = () => {
      this.ui.g_talk.x = s_config.Ins.QueryVal('WXCLUB_BUTTON_OFF_X');
      this.mAutoAdjustOnce = true;
    };
    this.whenThere(laidOut, place, PLACE_AFTER_MS);
  }

  // ---- the community

  private UpdateGameClubBtn(): void {
    const { btnYXQ } = this.ui;
    const api = gGameLogic.PTCtr;
    this.removeCommunityButton?.();
    visible(btnYXQ, !!api?.createGameClubButton || (gamePF === TIKTOK && !!api?.createContactButton));
    if (btnYXQ.visible) this.removeCommunityButton = placeOver(this, btnYXQ, (style) => this.placeCommunityButton(style));
  }

  private placeCommunityButton(style?: MiniGameRect): void {
    const api = gGameLogic.PTCtr;
    (this.mClubBtn ?? this.mTtKfBtn)?.destroy();
    this.mClubBtn = this.mTtKfBtn = undefined;
    if (!style) return;
    if (api?.createGameClubButton) this.mClubBtn = api.createGameClubButton({ type: 'image', image: URLS.WX_GAMECLUB_PNG, style });
    else {
      const note = (outcome: string) => () => log.Print(`contact button: ${outcome}`);
      const calls = { success: note('success'), fail: note('fail'), complete: note('complete') };
      this.mTtKfBtn = api?.createContactButton?.({ type: 'image', image: CONTACT_PICTURE, style: { ...style, borderWidth: 0 }, ...calls });
    }
    (this.mClubBtn ?? this.mTtKfBtn)?.show();
  }

  // ---- recording

  private UpdateRecord(): void {
    if (!this.curSkin) return;
    if (gamePF === WECHAT) this.UpdateWxRecord();
    else if (gamePF === TIKTOK) this.UpdateTtRecord();
  }

  /** If the player folds the panel, a running recording is discarded. */
  private UpdateWxRecord(): void {
    const recorder = this.Recorder();
    if (!this.IsAbridge) recorder?.Clear();
    this.showRecordControls();
    this.UpdateRecordShareBtn(!!recorder?.HasRecorded);
  }

  private UpdateTtRecord(): void {
    this.ui.btnRecordShare.icon = TIKTOK_SHARE_ICON;
    this.showRecordControls();
  }

  private showRecordControls(): void {
    const { ui } = this;
    const recorder = this.IsAbridge && this.Recorder()?.IsOpen() ? this.Recorder() : undefined;
    visible(ui.btnRecordStart, !!recorder && !recorder.IsStarted);
    visible(ui.btnRecordStop, !!recorder?.IsStarted);
    visible(ui.btnRecordShare, !!recorder?.HasRecorded);
  }

  /** Clips can only be shared with WeChat's own button. */
  private UpdateRecordShareBtn(show: boolean): void {
    this.removeShareButton?.();
    if (show) this.removeShareButton = placeOver(this, this.ui.btnRecordShare, (rect) => this.placeShareButton(rect), SHARE_AFTER_MS);
  }

  /** The button is created late, because it contains the invite code. */
  private placeShareButton(rect?: MiniGameRect): void {
    if (!rect) {
      this.mRecordShareBtn?.hide();
      return;
    }
    const { left, top, height } = rect;
    const query = ZXShareMgr.Ins.HasInviteCode() ? { query: `fuid=${ZXShareMgr.Ins.InviteCode}` } : {};
    const end = Math.min(WxLogicMgr.Ins.Recorder?.lastMs ?? 0, LONGEST_CLIP_MS);
    const share: MiniGameClip = { ...query, bgm: '', timeRange: [[0, end]] };
    if (this.mRecordShareBtn) {
      Object.assign(this.mRecordShareBtn.style, { left, top, height });
      this.mRecordShareBtn.share = share;
    } else this.mRecordShareBtn = gGameLogic.PTCtr?.createGameRecorderShareButton?.({ style: { left, top, height }, share });
    this.mRecordShareBtn?.show();
  }

  private OnBtnRecordShare(): void {
    const recorder = TtLogicMgr.Ins.Recorder;
    if (!recorder) return;
    const videoPath = recorder.LastRecordPath;
    gGameLogic.PTCtr?.shareAppMessage?.({
      channel: 'video',
      title: strGet(CLIP_TITLE),
      extra: { videoPath },
      success: () => {
        recorder.ForgetClip(videoPath);
        this.UpdateRecord();
      },
      fail: (failure) => log.Print('the clip was not shared', failure),
    });
  }
}

// Directly above the map and the city, so that it does not cover other windows. Dialogs of the map lie deeper, but above the mask.
registerWindow('WndWxGameClub', WndWxGameClub, parts, { uiZIndex: WND.WndMapEntrance - 0.4, belowMask: true });
