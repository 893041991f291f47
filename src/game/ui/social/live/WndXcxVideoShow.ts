import { strFormat } from '#core/base/strings';
import { errorTip_strGet, successTip_str, successTip_strGet } from '#core/base/tips';
import { gGameCfg } from '#core/host/GameCfg';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { FuncOpen } from '#game/flag/check';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { gamePF } from '#game/net/gamePF';
import { LineState, sortedLines } from '#game/ui/activity/frame/page/lines';
import { registerActs } from '#game/ui/activity/frame/registry';
import { loopWhile } from '#game/ui/common/loopWhile';
import { openRules } from '#game/ui/common/openTips';
import { showRewards } from '#game/ui/common/showRewards';
import { registerEntrance } from '#game/ui/entrances';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { gGameLogic } from '#loader/start/GameLogic';
import { MINUTE_S, SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { isClaimable, lineGift } from '../gifts/gifts';
import { WECHAT } from '../hosts/hostKinds';
import { WndXcxVideo } from './WndXcxVideo';
import { WndXcxVideoShow_tbl } from './WndXcxVideoShow_tbl';

const NOW_LIVE = 420000515;
const LIVE_OVER = 420000516;
const MINUTES_LIVE = 420000517;
const CANNOT_GO_LIVE = 420000518;
const RULES = 420000519;
/** Activities. The progress of `TIME_LIVE` is in seconds. */
const [FIRST_BROADCAST, TIME_LIVE, DAYS_LIVE] = [2570, 10461, 2571];
const TABS = [FIRST_BROADCAST, TIME_LIVE, DAYS_LIVE];
const TITLES = ['', 'ywbg520_1_png', 'ywbg520_2_png'];
/** The channel type of WeChat, and those that are used without an SDK. */
const CHANNELS = [3600, 0, 2];
const GO_EFFECT = 'ui_anniu';

const firstGift = lineGift(FIRST_BROADCAST);
const wechat = () => (gamePF === WECHAT ? gGameLogic.PTCtr : undefined);

const parts = {
  btnTab: each(ToggleButton, 0, 2),
  flag: each(UIComponent, 0, 2),
  gItem: Group,
  item: each(Component, 0, 2),
  btnGet: Button,
  imgGet: Image,
  gList: Group,
  title: Image,
  DataList: rows(WndXcxVideoShow_tbl),
  total: Label,
  btnGo: Button,
  btnTips: Button,
};

/** Rewards for live broadcasts of the game on WeChat. Even while it is closed, it reports their beginning and end to the server. */
export class WndXcxVideoShow extends UIBase<typeof parts> {
  static get Ins(): WndXcxVideoShow {
    return singleton(this);
  }

  /** A relogin does not end a broadcast. */
  static readonly keptAtRelogin = ['mState', 'hearsHost'];

  /** Whether the player is broadcasting. */
  private mState = false;
  private hearsHost = false;
  private mTab = 0;
  private readonly subscriptions = new Subscriptions(this);

  CheckSdk(): boolean {
    return CHANNELS.includes(gGameCfg.sdkType);
  }

  Open(): void {
    if (this.CheckSdk() && FuncOpen(Func.liveTasks)) UIMgr.Ins.OpenWindow(WND.WndXcxVideoShow);
  }

  GetFlag(): boolean {
    return TABS.some((actId) => ActInfoMgr.Ins.QueryIsCanGet(actId));
  }

  // ---- the broadcast

  /** Called each time the player enters the game. */
  OnGameLive(): void {
    const api = wechat();
    if (!api || !this.CheckSdk()) return;
    if (api.getGameLiveState?.()?.isLive) this.onLive(true);
    if (this.hearsHost) return;
    this.hearsHost = true;
    api.onGameLiveStateChange?.(({ state }) => ['start', 'end'].includes(state) && this.onLive(state === 'start'));
  }

  OnLiveReq(): void {
    MsgT7VQ2.CreateWxLiveReq(Number(this.mState)).send();
  }

  /** Developers can call this in the browser's console. */
  SetTest(): void {
    this.mState = !this.mState;
    successTip_str(`test xcx video ${this.mState ? 'start' : 'end'}`);
    this.OnLiveReq();
  }

  private onLive(isLive: boolean): void {
    this.mState = isLive;
    if (isLive) successTip_strGet(NOW_LIVE);
    else errorTip_strGet(LIVE_OVER);
    this.OnLiveReq();
  }

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTab, (n) => this.OnBtnTab(n));
    this.tap(ui.btnGet, () => firstGift.claim());
    this.tap(ui.btnGo, () => this.OnBtnGo());
    this.tap(ui.btnTips, () => openRules(RULES));
  }

  override OnInit(): void {
    for (const event of [Evt.activityChanged, Evt.activityLineParsed]) this.AddObserver(event, this.onActChanged);
    this.subscriptions.every(SECOND_MS, this.showTotal);
    MoveListFocus(this.ui.DataList, 0, 0);
    loopWhile(true, this.ui.btnGo, GO_EFFECT);
  }

  override OnUpdateUI(): void {
    const { ui, mTab } = this;
    for (const [n, tab] of ui.btnTab.entries()) {
      tab.selected = n === mTab;
      visible(ui.flag[n], ActInfoMgr.Ins.QueryIsCanGet(TABS[n]));
    }
    visible(ui.gItem, !mTab);
    visible(ui.gList, !!mTab);
    ui.title.source = TITLES[mTab];
    fillList(ui.DataList, mTab ? sortedLines(TABS[mTab]) : []);
    if (!mTab) this.showFirstGift();
    this.showTotal();
  }

  override OnHideWindow(): void {
    this.mTab = 0;
  }

  private onActChanged({ data: actId = 0 }: Heard<'activityChanged' | 'activityLineParsed'>): void {
    if (TABS.includes(actId)) this.OnUpdateUI();
  }

  private showFirstGift(): void {
    const { item, btnGet, imgGet } = this.ui;
    const isClaimed = firstGift.state === LineState.claimed;
    showRewards(item, firstGift.items);
    btnGet.enabled = isClaimable(firstGift);
    visible(btnGet, !isClaimed);
    visible(imgGet, isClaimed);
  }

  private showTotal(): void {
    const seconds = ActInfoMgr.Ins.QueryActInfo(TIME_LIVE)?.curPrg ?? 0;
    this.ui.total.text = strFormat(MINUTES_LIVE, Math.floor(seconds / MINUTE_S));
  }

  private OnBtnTab(n: number): void {
    if (n !== this.mTab) MoveListFocus(this.ui.DataList, 0, 0);
    this.mTab = n;
    this.OnUpdateUI();
  }

  private OnBtnGo(): void {
    wechat()?.checkGameLiveEnabled?.({
      success: ({ isEnabled }) => (isEnabled ? WndXcxVideo.Ins.Open() : errorTip_strGet(CANNOT_GO_LIVE)),
      fail: () => errorTip_strGet(CANNOT_GO_LIVE),
    });
  }
}

registerWindow('WndXcxVideoShow', WndXcxVideoShow, parts, DIALOG);
registerEntrance(Func.liveTasks, { open: () => WndXcxVideoShow.Ins.Open() });
registerActs(FIRST_BROADCAST, {
  entrance: { shown: () => WndXcxVideoShow.Ins.CheckSdk() && FuncOpen(Func.liveTasks), dot: () => WndXcxVideoShow.Ins.GetFlag() },
});
