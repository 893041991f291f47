/*
 * Shows the family's box for one stage and lets the player claim it once the stage is over. What
 * is drawn derives from the shown stage and the records in ZXLeagueMgr, so turning to another
 * stage needs only a redraw. The timer decides between countdown and claim button, using the
 * refusal getter, which also guards the tap on that button. Points, box and dots are redrawn when
 * their records or flags change.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { s_league_box_item } from '#game/data/tables/s_league_box';
import { s_league_box_stage } from '#game/data/tables/s_league_box_stage';
import { LeagueFlag } from '#game/flag/family/LeagueFlag';
import { getTimeLeft2Str, getTimeLeftH2Str } from '#game/model/timeTexts';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { loopWhile } from '#game/ui/common/loopWhile';
import { setComponentGray } from '#game/ui/common/main/colours';
import { openRules } from '#game/ui/common/openTips';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { WND } from '#game/ui/windows';
import { DAY_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { goEarnPoints } from '../league/earning';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';
import { BOX_NAME, GIFT_SLOTS, WndLeagueBoxDetail } from './WndLeagueBoxDetail';
import { WndLeagueBoxMain } from './WndLeagueBoxMain';

const RULES = 10000501;
const ADDS_TO_FUND = 10000508;
const DAYS_LEFT = 10000514;
const TIME_LEFT = 10000515;
const ALREADY_CLAIMED = 10000503;
const TOO_FEW_POINTS = 10000504;
const ENOUGH = 0x007513;
const LACKING = 0xfa3b3b;
const WHITE = 0xffffff;
const CLAIMABLE_EFFECT = 'kelingqu';

const parts = {
  leagueLev: Label,
  boxDesc: Label,
  outlook: Image,
  proBar: ZXProgressBar,
  barVal: Label,
  fund: Label,
  leftTime: Label,
  lastStage: UIComponent,
  gNotMaxLev1: UIComponent,
  g_gift: UIComponent,
  g_userAct: UIComponent,
  gift: each(Component, 0, 3),
  userActPoint: Label,
  btnGet: Button,
  btnChgLeft: Button,
  btnChgRight: Button,
  btnDetail: Button,
  btnHonor: Button,
  btnRule: Button,
  flag: each(UIComponent, 0, 2),
};

const runningStage = () => s_league_box_stage.Ins.GetCurBoxLev();
/** The last stage only fills the family's fund. It leaves no box. */
const isLastStage = (stage: number) => stage === s_league_box_stage.Ins.GetMaxId();

/** The box that the family has earned in the running stage, or in the one before, whose box can be claimed. */
export class WndLeagueBox extends TickingWindow<typeof parts> {
  static get Ins(): WndLeagueBox {
    return singleton(this);
  }

  /** A relogin need not clear this, because each showing sets it. */
  static readonly keptAtRelogin = ['mCurLev'];

  private mCurLev = 0;
  private readonly claiming = new ClaimGuard(Evt.leagueBoxPointsChanged);

  OpenWindow(): void {
    UIMgr.Ins.OpenWindow(WND.WndLeagueBox);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnGet, () => this.OnBtnGet());
    this.tap(ui.btnChgLeft, () => this.turn(-1));
    this.tap(ui.btnChgRight, () => this.turn(1));
    // Without a reached box the details open at level 1.
    this.tap(ui.btnDetail, () => WndLeagueBoxDetail.Ins.OpenWindow(this.mCurLev, this.reachedBox?.sk_box_lev ?? 1));
    this.tap(ui.btnHonor, goEarnPoints);
    this.tap(ui.btnRule, () => openRules(RULES));
  }

  override OnInit(): void {
    super.OnInit();
    // Each showing starts at the running stage; the stage turned to last time is not kept.
    this.mCurLev = runningStage();
    for (const event of [Evt.leagueActPointsChanged, Evt.leagueBoxPointsChanged, Evt.leagueChanged])
      this.AddObserver(event, this.OnUpdateUI);
    // The countdown event affects only the time and the button, so the points are not redrawn.
    this.AddObserver(Evt.leagueBoxCountdown, this.OnTimer);
    this.subscriptions.onFlag(LeagueFlag.Ins, this.PartUI_Flag);
  }

  override OnUpdateUI(): void {
    const { ui, mCurLev: stage, reachedBox } = this;
    const running = runningStage();
    ui.leagueLev.text = String(running);
    if (reachedBox) this.PartUI_Box(reachedBox);
    // The arrows lead only between the running stage and the one before: with stage 4 running, the
    // left arrow leads to 3, where it disappears and the right arrow leads back. Stage 1 has
    // nothing before it.
    visible(ui.btnChgLeft, stage === running && stage > 1);
    visible(ui.btnChgRight, stage < running);
    visible(ui.btnDetail, stage === running);
    this.PartUI_Flag();
    this.OnTimer();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    WndLeagueBoxMain.Ins.OnPageHidden();
  }

  protected OnTimer(): void {
    const { ui } = this;
    const leftMs = ZXLeagueMgr.Ins.GetLeagueLevUpLeftTime(this.mCurLev, true);
    // Time left alone is not enough: a stage behind the running one counts as over.
    const isRunning = leftMs > 0 && this.mCurLev >= runningStage();
    // An undefined refusal means missing records, and those must not light the button up.
    const isClaimable = !isRunning && this.refusal === 0;
    visible(ui.leftTime, isRunning);
    visible(ui.btnGet, !isRunning && !isLastStage(this.mCurLev));
    // Exactly one day still uses the form without days. With 60 hours left, 60 / 24 = 2.5 is
    // rounded down to 2 days.
    ui.leftTime.text =
      leftMs > DAY_MS
        ? strFormat(DAYS_LEFT, Math.floor(leftMs / DAY_MS), getTimeLeftH2Str(leftMs))
        : strFormat(TIME_LEFT, getTimeLeft2Str(leftMs, true));
    setComponentGray(ui.btnGet, !isClaimable);
    loopWhile(isClaimable, ui.btnGet, CLAIMABLE_EFFECT);
  }

  private get reachedBox(): s_league_box_item | undefined {
    return ZXLeagueMgr.Ins.GetLeagueBoxCanGet(this.mCurLev);
  }

  /** The tip that says why the box cannot be claimed. 0 if it can be, and undefined while the records are missing. */
  private get refusal(): number | undefined {
    // The running stage is judged by the box that it is still working towards, an earlier stage by
    // the box that was reached.
    const box = this.mCurLev === runningStage() ? ZXLeagueMgr.Ins.GetLeagueBoxUnlocking(this.mCurLev) : this.reachedBox;
    const own = ZXLeagueMgr.Ins.GetLeagueUserActPoint(this.mCurLev);
    if (!box || !own) return undefined;
    if (own.bGet) return ALREADY_CLAIMED;
    return own.point < box.sk_get_activity ? TOO_FEW_POINTS : 0;
  }

  private PartUI_Box(box: s_league_box_item): void {
    const { ui, mCurLev: stage } = this;
    const family = ZXLeagueMgr.Ins;
    // The bar aims at the next box, while name, picture and gifts belong to the reached one. When
    // there is no further box to unlock, the reached box serves as the goal too.
    const [next = box, points] = [family.GetLeagueBoxUnlocking(stage), family.GetLeagueActPoint(stage)];
    const own = family.GetLeagueUserActPoint(stage)?.point ?? 0;
    // Rounded down, so the bar is not full before the goal is met: 399 of 400 points give 99.75,
    // hence 99. A goal of 0 is replaced by 1 to avoid dividing by zero.
    ui.proBar.value = Math.floor((100 * points) / (next.sk_unlock_activity || 1));
    ui.barVal.text = `${points}/${next.sk_unlock_activity}`;
    visible(ui.fund, stage === runningStage());
    ui.fund.text = strFormat(ADDS_TO_FUND, next.sk_auction_fund);
    ui.boxDesc.text = strFormat(BOX_NAME, stage, box.sk_box_lev);
    ui.outlook.source = `${box.sk_box_image}_png`;
    const isLast = isLastStage(stage);
    for (const group of [ui.gNotMaxLev1, ui.g_gift, ui.g_userAct]) visible(group, !isLast);
    visible(ui.lastStage, isLast);
    item.SetGifts(box.sk_user_pkg, 'gift', GIFT_SLOTS, this.curSkin);
    ui.userActPoint.textFlow = [
      { text: String(own), style: { textColor: own >= box.sk_get_activity ? ENOUGH : LACKING } },
      { text: `/${box.sk_get_activity}`, style: { textColor: WHITE } },
    ];
  }

  /** The dots of earlier stages, of later ones, and of the one that is shown. */
  private PartUI_Flag(): void {
    const stages = Array.from({ length: s_league_box_stage.Ins.GetMaxId() }, (_, i) => i + 1);
    // Stages with a dot are reduced to their side of the shown one. With stage 3 shown and dots at
    // 2 and 3, the signs are -1 and 0, so the first and third flags light up and the second stays
    // hidden.
    const waiting = stages.filter((stage) => LeagueFlag.Ins.GetLeagueBoxFlag(stage)).map((stage) => Math.sign(stage - this.mCurLev));
    for (const [n, side] of [-1, 1, 0].entries()) visible(this.ui.flag[n], waiting.includes(side));
  }

  private turn(by: number): void {
    // No check here: the visibility of the arrows keeps the stage in range.
    this.mCurLev += by;
    this.OnUpdateUI();
  }

  private OnBtnGet(): void {
    const { refusal, mCurLev: stage } = this;
    // Undefined and 0 are both falsy, so the request needs its own test for 0; with missing
    // records the tap does nothing.
    if (refusal) errorTip_strGet(refusal);
    else if (refusal === 0) this.claiming.send(MsgT7VQ2.CreateGetLeagueBoxReq(stage));
  }
}

registerWindow('WndLeagueBox', WndLeagueBox, parts);
