/** The rain of red packets: five fall in a round, and the player opens as many a day as his VIP level allows. */
import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { AttrObser } from '#game/msg/AttrObser';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { CheckClickDT } from '#game/ui/common/helpers';
import { OpenAddRmb } from '#game/ui/common/main/spending';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { WndBattleInfo } from '#game/ui/hub/hud/WndBattleInfo';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { GetTime } from '#platform/time/clock';
import { SECOND_MS } from '#platform/time/durations';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Countdown } from '../frame/page/Countdown';
import { HbyPacket } from './HbyPacket';
import { PACKETS_A_DAY, PACKETS_A_ROUND, packetsLeft, ZxActNpcGiftMgr } from './ZxActNpcGiftMgr';

const NONE_LEFT = 440000649;
const MORE_WITH_VIP = 440000650;
const TOO_FAST = 32000000216;

const RAIN_EFFECT = 'hby';
const OPENING_EFFECT = 'tjhb';
const PAUSE_BETWEEN_TAPS_MS = 1000;
/** A packet shows what it held when its effect has covered it. */
const REVEAL_MS = 200;

const parts = {
  hby: UIComponent,
  item_g: UIComponent,
  img_g: UIComponent,
  item: each(HbyPacket, 1, PACKETS_A_ROUND),
  ani: each(UIComponent, 1, PACKETS_A_ROUND),
  lbl_time: Label,
  /** How many can still be opened today. */
  lbl_time0: Label,
};

abstract class PacketRain extends UIBase<typeof parts> {
  protected abstract readonly windowId: number;

  private lastRequestAt = 0;
  private revealTimer = 0;
  private readonly opening = new RequestGuard(Evt.skyDropAnswered);
  private readonly subscriptions = new Subscriptions(this);
  private readonly countdown = new Countdown(this, {
    to: msUntilRoundEnds,
    label: 'lbl_time',
    onEnd: () => {
      WndBattleInfo.Ins.showIcons();
      this.SimpleClose();
    },
  });

  Open(): void {
    UIMgr.Ins.OpenWindow(this.windowId);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.item, (n) => this.OnBtnPacket(n));
  }

  override OnInit(): void {
    this.AddObserver(Evt.skyDropRoundChanged, this.OnUpdateUI);
    this.AddObserver(Evt.skyDropOwnRecordChanged, this.showCounter);
    this.subscriptions.on(AttrObser, Attr.vipLevel, this.showCounter);
    this.showBoard(false);
    const rain = playedOnce(RAIN_EFFECT).SetCB(() => this.showBoard(true));
    UIEffect.AddEffectFront(this.ui.hby, rain);
  }

  override OnUpdateUI(): void {
    const { itemArr, itemNumArr } = ZxActNpcGiftMgr.Ins.GetRedPackageUserInfo();
    for (const [n, packet] of this.ui.item.entries()) packet.show(itemArr[n - 1], itemNumArr[n - 1]);
    this.showCounter();
    this.countdown.start();
  }

  override OnHideWindow(): void {
    this.countdown.stop();
    clearTimeOut(this.revealTimer);
    this.lastRequestAt = this.revealTimer = 0;
  }

  /** Called when a tap has come too soon after the last. */
  protected refuseHaste(): void {}

  private showBoard(isShown: boolean): void {
    for (const group of [this.ui.item_g, this.ui.img_g]) visible(group, isShown);
  }

  private showCounter(): void {
    this.ui.lbl_time0.text = `${packetsLeft()}/${s_vip2.Ins.QueryVipNum(PACKETS_A_DAY)}`;
  }

  private OnBtnPacket(n: number): void {
    if (!CheckClickDT(this, PAUSE_BETWEEN_TAPS_MS, this.lastRequestAt)) this.refuseHaste();
    else if (ZxActNpcGiftMgr.Ins.GetRedPackageUserInfo().itemArr[n - 1]) return;
    else if (!packetsLeft()) offerHigherVip();
    else if (this.opening.send(Msgh5new.SkyDropRedPackageReq(n - 1), (ok) => ok && this.reveal(n))) this.lastRequestAt = GetTime();
  }

  private reveal(n: number): void {
    if (!this.curSkin) return;
    UIEffect.DelSeqAni(this.ui.ani[n]);
    UIEffect.AddEffectFront(this.ui.ani[n], playedOnce(OPENING_EFFECT));
    this.revealTimer = setTimeOut(this.OnUpdateUI, this, REVEAL_MS);
  }
}

export class WndHbyMain extends PacketRain {
  static get Ins(): WndHbyMain {
    return singleton(this);
  }

  protected readonly windowId = WND.WndHbyMain;
}

/** The rain of the new year. */
export class WndYearHbyMain extends PacketRain {
  static get Ins(): WndYearHbyMain {
    return singleton(this);
  }

  protected readonly windowId = WND.WndYearHbyMain;

  protected override refuseHaste(): void {
    errorTip_strGet(TOO_FAST);
  }
}

const playedOnce = (effect: string) => tmpEft.get().SetEft(effect).SetAction('d_show').SetPlayCount(1);

function msUntilRoundEnds(): number | undefined {
  const round = ZxActNpcGiftMgr.Ins.GetRedPackagenfo();
  return round && round.nEndTimeStamep * SECOND_MS - TimeSeviceGet.Ins.NowRel2;
}

function offerHigherVip(): void {
  const next = s_vip2.Ins.QueryNextAdd(PACKETS_A_DAY);
  if (next)
    tmpConfirmInfo
      .get()
      .SetBtnNum(2)
      .SetContent(strFormat(MORE_WITH_VIP, next.vipLev, next.num))
      .SetCbFunc(OpenAddRmb)
      .OpenWnd();
  else errorTip_strGet(NONE_LEFT);
}

registerWindow('WndHbyMain', WndHbyMain, parts, { need_black: true, opensByItself: true });
registerWindow('WndYearHbyMain', WndYearHbyMain, parts, { need_black: true, opensByItself: true });
