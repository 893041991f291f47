import { strFormat, strGet } from '#core/base/strings';
import { ZXTimer } from '#core/base/ZXTimer';
import type { Parts, Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_config } from '#game/data/tables/s_config';
import type { PlayerInfo } from '#game/model/PlayerInfo';
import { countdownText } from '#game/model/timeTexts';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { Events } from '#platform/events/GameEvent';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { freeTries } from './plunderRules';
import { TalentRobMgr } from './TalentRobMgr';

const FREE_TRIES = 600000064;
const REFRESH = 600000148;
const SECONDS_LEFT = 310000106;

const plunderParts = {
  targetName: Label,
  power: Label,
  LeftFree: Label,
  g_time: Group,
  leftTm: Label,
  costItemIcon: Image,
  costItemNum: Label,
  btnRefresh: Button,
  recost_num: Label,
  btnForm: Button,
};

/** The common parts of both plunder windows: the opponent's name, the free tries with their countdown, and the paid refresh. */
export abstract class PlunderWindow<P extends Parts> extends UIBase<P & typeof plunderParts> {
  protected readonly subscriptions = new Subscriptions(this);
  private readonly mTimer = new ZXTimer(SECOND_MS);
  /** Counts the seconds since the last refresh. */
  private readonly mTimerRefresh = new ZXTimer(SECOND_MS);

  abstract PartUI_Target(): void;

  PartUI_FreeBtn(): void {
    const { frame } = this;
    frame.costItemIcon.source = IconInfoMgr.Ins.QueryItem(Item.plunderToken);
    frame.costItemNum.text = String(amountHeld(Item.plunderToken));
    this.PartUI_Time();
  }

  override OnCreateWindow(): void {
    this.tap(this.frame.btnRefresh, () => this.OnBtnRefresh());
    this.tap(this.frame.btnForm, () => getWnd('WndForm').Open(FormType.main, MapType.talentPlunder));
  }

  override OnInit(): void {
    const { subscriptions } = this;
    this.AddObserver(Evt.talentOpponentChanged, this.PartUI_Target);
    this.AddObserver(Evt.diamondBuyAnswered, this.PartUI_FreeBtn);
    for (const attribute of [Attr.talentPlunderFreeTries, Attr.talentPlunderRecovery, Item.plunderToken])
      subscriptions.on(AttrObser, attribute, this.PartUI_FreeBtn);
    subscriptions.on(this.mTimer, Events.TIMER, this.PartUI_Time);
    subscriptions.on(this.mTimerRefresh, Events.TIMER, this.PartUI_Refresh);
    this.mTimer.start();
  }

  override OnUpdateUI(): void {
    this.PartUI_Target();
    this.PartUI_Refresh();
    this.PartUI_FreeBtn();
  }

  override OnHideWindow(): void {
    this.mTimer.stop();
    this.mTimerRefresh.stop();
  }

  protected showName(target: PlayerInfo | undefined): void {
    MainCommon.SetUserNameWithGrowthVip(this.frame.targetName, target?.name ?? '', target?.growthVip);
    this.frame.power.text = target ? MainCommon.NumValFormate(target.power, 1) : '';
  }

  protected OnBtnRefresh(): void {
    if (!MainCommon.CheckItemNum(Item.diamonds, refreshPrice(), true) || !TalentRobMgr.Ins.AskForTarget()) return;
    this.mTimerRefresh.reset();
    this.mTimerRefresh.start();
    this.PartUI_Refresh();
  }

  private get frame(): Ui<typeof plunderParts> {
    return this.ui as Ui<typeof plunderParts>;
  }

  private PartUI_Time(): void {
    const { frame } = this;
    const most = s_config.Ins.QueryVal('TALENT_ROB_RECOVER_MAX_NUM');
    const next = ZXComAttrMgr.Ins.Query(Attr.talentPlunderRecovery, 0) + s_config.Ins.QueryVal('TALENT_ROB_AUTO_RECOVER_INTERVAL');
    const leftS = next - TimeSeviceGet.Ins.NowSec;
    frame.LeftFree.text = strFormat(FREE_TRIES, `${freeTries()}/${most}`);
    visible(frame.g_time, leftS > 0 && freeTries() < most);
    if (leftS > 0) frame.leftTm.text = countdownText(leftS);
  }

  private PartUI_Refresh(): void {
    const { frame, mTimerRefresh: timer } = this;
    const leftS = timer.running ? s_config.Ins.QueryVal('TALENT_ROB_REFRESH_TIME') - timer.currentCount : 0;
    if (leftS <= 0) timer.stop();
    frame.recost_num.text = String(refreshPrice());
    frame.btnRefresh.label = leftS > 0 ? strFormat(SECONDS_LEFT, leftS) : strGet(REFRESH);
    frame.btnRefresh.enabled = leftS <= 0;
    MainCommon.setComponentGray(frame.btnRefresh, leftS > 0);
  }
}

const refreshPrice = (): number => s_config.Ins.QueryVal('TALENT_ROB_REFRESH_COMSUME');

registerView('PlunderWindow', PlunderWindow, plunderParts);
