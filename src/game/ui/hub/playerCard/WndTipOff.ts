import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import type { PlayerInfo } from '#game/model/PlayerInfo';
import { countdownText } from '#game/model/timeTexts';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { IsMe } from '#game/ui/common/main/players';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Subscriptions } from '../Subscriptions';
import { WndTipRule } from '../tips/WndTipRule';

const RULES = 20010453;
const NO_REASON = 20010454;
const NO_TARGET = 20010455;
const REPORTED = 20010456;
const AT_THE_LIMIT = 20010459;
const TOO_SOON = 20010460;

const parts = { btn: each(ToggleButton, 1, 7), btnRule: Button, btnSend: Button, userName: Label, CdTime: Label };

/** Reports a player to the operators, for one of seven reasons. */
export class WndTipOff extends UIBase<typeof parts> {
  static get Ins(): WndTipOff {
    return singleton(this);
  }

  private mPlayerID = 0;
  private pInfo?: PlayerInfo;
  /** The chosen reason; 0 for none. */
  private mSelType = 0;
  private readonly subscriptions = new Subscriptions(this);
  private readonly guard = new RequestGuard(Evt.playerReportAnswered, Evt.talkBanArrived);

  Open(idUser: number, info: PlayerInfo | undefined): void {
    this.mPlayerID = idUser;
    this.pInfo = info;
    UIMgr.Ins.OpenWindow(WND.WndTipOff);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btn, (reason) => this.choose(reason));
    this.tap(this.ui.btnRule, () => WndTipRule.Ins.OpenFor(RULES));
    this.tap(this.ui.btnSend, () => this.OnBtnSend());
  }

  override OnInit(): void {
    this.startAnew();
    this.AddObserver(Evt.playerReportAnswered, ({ data: ok }) => ok && this.OnReported());
    this.AddObserver(Evt.talkBanArrived, this.startAnew);
    this.subscriptions.every(SECOND_MS, this.showCoolDown);
  }

  override OnUpdateUI(): void {
    SetUserNameWithGrowthVip(this.ui.userName, this.pInfo?.name ?? '', this.pInfo?.growthVip);
  }

  override OnHideWindow(): void {
    this.mPlayerID = this.mSelType = 0;
    this.pInfo = undefined;
  }

  private OnReported(): void {
    successTip_strGet(REPORTED);
    this.startAnew();
  }

  private startAnew(): void {
    this.choose(0);
    this.showCoolDown();
  }

  private choose(reason: number): void {
    this.mSelType = reason;
    selectOnly(this.ui.btn, reason);
  }

  private showCoolDown(): void {
    const seconds = coolDownSeconds();
    this.ui.CdTime.text = seconds > 0 ? countdownText(seconds) : '';
  }

  private OnBtnSend(): void {
    const record = ZXPlayerMgr.Ins.GetUserTipOff();
    if (!this.mPlayerID) errorTip_strGet(NO_TARGET);
    else if (!this.mSelType) errorTip_strGet(NO_REASON);
    else if (IsMe(this.mPlayerID)) return;
    else if (record && record.u32Num >= s_config.Ins.QueryVal('USER_TIP_OFF_NUM')) errorTip_strGet(AT_THE_LIMIT);
    else if (coolDownSeconds() > 0) errorTip_strGet(TOO_SOON);
    else this.guard.send(MsgT7VQ2.CreateUserTipOff(this.mPlayerID, this.mSelType));
  }
}

function coolDownSeconds(): number {
  const last = ZXPlayerMgr.Ins.GetUserTipOff()?.u32LastTime ?? 0;
  return last + s_config.Ins.QueryVal('USER_TIP_OFF_INTERVAL') - TimeSeviceGet.Ins.NowSec;
}

registerWindow('WndTipOff', WndTipOff, parts, DIALOG);
