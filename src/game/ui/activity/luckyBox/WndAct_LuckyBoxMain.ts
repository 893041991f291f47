import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { s_gift } from '#game/data/tables/s_gift';
import { s_lottery, type s_lottery_item } from '#game/data/tables/s_lottery';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { msUntil } from '#game/model/packedTimes';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { MsgLottery } from '#game/msg/MsgLottery';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { UIEffect } from '#game/ui/common/UIEffect';
import { getWnd } from '#game/ui/getWnd';
import { checkRoomForHeroes } from '#game/ui/hero/recruit/bagRoom';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { showHeld } from '../draws/holdings';
import { NewestLine } from '../draws/NewestLine';
import { askForLog, newestFirst } from '../draws/publicLog';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { checkNotOver, isStillRunning } from '../frame/page/ending';
import { isClaimedLine, LineState, linesOf, progressOfLine, stateOfLine } from '../frame/page/lines';
import { registerActs } from '../frame/registry';
import { BOX_EFFECT, playIdle, playResultOnce } from '../pickCard/DrawEffect';
import { isCovered, paymentOf, replacementOf, showPayment } from '../pickCard/payment';
import { LUCKY_BOXES, type LuckyBox, stretchOf } from './luckyBoxes';
import { WndAct_LuckyBoxLogTbl, WndAct_LuckyBoxMainTbl } from './rows';
import { WndAct_LuckyBoxGet } from './WndAct_LuckyBoxGet';
import { WndAct_LuckyBoxLog } from './WndAct_LuckyBoxLog';
import { WndAct_LuckyBoxReward } from './WndAct_LuckyBoxReward';

const RULES = 10000283;
const RANKED_UNTIL = 320000324;
const RANKED_FROM = 320000325;
const WAS_RANKED = 320000326;
const WAS_NOT_RANKED = 320000327;
const ENDS_IN = 320000331;
const CLOSES_IN = 320000332;
const HAS_ENDED = 320000333;
const NOT_RUNNING = 22000325;
const CHESTS = { [LineState.running]: 'ufbg025_051_png', [LineState.claimable]: 'ufbg025_052_png', [LineState.claimed]: 'ufbg025_053_png' };
const ACTS = LUCKY_BOXES.map(({ ActID }) => ActID);

const parts = {
  box_eff: Group,
  list_item: rows(WndAct_LuckyBoxMainTbl),
  list_log: rows(WndAct_LuckyBoxLogTbl),
  btnMoreLog: Button,
  end_desc: Label,
  end_time: Label,
  btnToptype: Button,
  g_topbox: Group,
  topbox_desc: Label,
  btnActBox: Button,
  actbox_bar: ProgressBar,
  actbox_num: Label,
  actbox_total: Label,
  replace_item_icon: Image,
  replace_item_num: Label,
  pick_total: Label,
  btnLottety1: Button,
  btnLottety10: Button,
  flag_1: Image,
  flag_10: Image,
};

/** A lucky box: a lottery in a window of its own, with rewards and a ranking for the number of draws. */
export class WndAct_LuckyBoxMain extends ActPage<typeof parts> {
  static get Ins(): WndAct_LuckyBoxMain {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_LuckyBoxMain,
    act: (given) => (ACTS.includes(given) && ActInfoMgr.Ins.IsOpen(given) ? given : undefined),
    countdown: { to: 'endThenShow', form: 'clock', label: 'end_time', onTick: (leftMs) => this.PartUI_Time(leftMs) },
    atEnd: 'stay',
    rule: RULES,
  };
  private readonly newest = new NewestLine();

  Open(actId: number): void {
    this.OpenWnd(actId);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnLottety1, () => this.OnBtnLottery(false));
    this.tap(ui.btnLottety10, () => this.OnBtnLottery(true));
    this.tap(ui.btnToptype, () => this.OnBtnRanking());
    this.tap(ui.g_topbox, () => this.OnBtnFirstPrize());
    this.tap(ui.btnMoreLog, () => WndAct_LuckyBoxLog.Ins.Open(this.mData.logType));
    this.tap(ui.btnActBox, () => WndAct_LuckyBoxReward.Ins.Open(this.mData.ActID));
  }

  override OnInit(): void {
    const { ui, row } = this;
    const { logType, showItem, showItemTag } = this.mData;
    this.AddObserver(Evt.recordLogChanged, this.OnNewLogLine);
    this.AddObserver(Evt.drawCountsChanged, this.PartUI_Btn);
    this.AddObserver(Evt.drawResultArrived, this.OnRetLottery);
    for (const itemType of row ? [row.sk_cost_itemtype, row.sk_replace_cost_itemtype] : [])
      this.subscriptions.on(AttrObser, itemType, this.PartUI_Btn);
    fillList(
      ui.list_item,
      showItem.map((itemType) => ({ itemType, isTagged: showItemTag.includes(itemType) })),
    );
    MoveListFocus(ui.list_item, 0, 0);
    this.newest.show(ui.list_log, newestFirst(logType)[0]);
    playIdle(ui.box_eff, BOX_EFFECT);
  }

  override AskServer(): void {
    askForLog(this.mData.logType);
  }

  override OnUpdateUI(): void {
    this.PartUI_Progress();
    this.PartUI_Btn();
  }

  override OnHideWindow(): void {
    UIEffect.DelSeqAni(this.ui.box_eff);
    this.newest.clear();
    fillList(this.ui.list_item, []);
  }

  private get mData(): LuckyBox {
    return LUCKY_BOXES.find(({ ActID }) => ActID === this.mActID) ?? LUCKY_BOXES[0];
  }

  private get row(): s_lottery_item | undefined {
    return s_lottery.Ins.Query(this.mData.pickType);
  }

  private get totalDraws(): number {
    return ZXLotteryMgr.Ins.GetTotalNum(this.mData.pickType);
  }

  private PartUI_Btn(): void {
    const { ui, row } = this;
    if (!row) return;
    showHeld(ui.replace_item_icon, ui.replace_item_num, row.sk_replace_cost_itemtype);
    const isRunning = isStillRunning(this.mData.ActID);
    visible(ui.flag_1, isRunning && isCovered(replacementOf(row, false)));
    visible(ui.flag_10, isRunning && isCovered(replacementOf(row, true)));
    showPayment(ui.btnLottety1, paymentOf(row, false, { replaces: true }));
    showPayment(ui.btnLottety10, paymentOf(row, true, { replaces: true }));
    ui.pick_total.text = String(this.totalDraws);
  }

  /** Shows the first unclaimed line, or the last one. */
  private PartUI_Progress(): void {
    const { ui } = this;
    const lines = linesOf(this.mData.ActID);
    const line = lines.find((one) => !isClaimedLine(one)) ?? lines.at(-1);
    if (!line) return;
    const index = lines.indexOf(line);
    const goals = lines.map(({ AItem }) => AItem.maxPrg);
    const { done, span, percent } = stretchOf(goals, index, progressOfLine(line));
    ui.actbox_bar.value = percent;
    ui.actbox_num.text = `${done}/${span}`;
    ui.actbox_total.text = `${index + 1}/${lines.length}`;
    ui.btnActBox.icon = CHESTS[stateOfLine(line)];
  }

  /** `leftMs` runs to the end, and after that to the end of the show phase. */
  private PartUI_Time(leftMs: number): void {
    const { ui, info } = this;
    const { ACT_LUCKBOX_TOPTENZ_NEED: needed } = ZX_GLOBAL;
    const isRunning = !!info && msUntil(info.endTime) > 0;
    const isRanked = this.totalDraws >= needed;
    ui.end_desc.text = strGet(isRunning ? ENDS_IN : leftMs > 0 ? CLOSES_IN : HAS_ENDED);
    if (leftMs <= 0) ui.end_time.text = '';
    if (!isRunning) ui.topbox_desc.text = strGet(isRanked ? WAS_RANKED : WAS_NOT_RANKED);
    else ui.topbox_desc.text = isRanked ? strFormat(RANKED_UNTIL, getTimeLeft2Str(leftMs)) : strFormat(RANKED_FROM, needed);
  }

  private OnNewLogLine(): void {
    this.newest.slideIn(this.ui.list_log, newestFirst(this.mData.logType)[0]);
  }

  private OnBtnLottery(multi: boolean): void {
    const { row } = this;
    const payment = row && paymentOf(row, multi, { replaces: true });
    if (!checkNotOver(this.mData.ActID) || !payment || !CheckItemNum(payment.itemType, payment.amount, true)) return;
    if (!checkRoomForHeroes(multi ? row.sk_multi_num : 1, () => this.SimpleClose())) return;
    const draw = MsgLottery.CreatePickCard(this.mData.pickType, Number(multi), 0, Number(payment.way === 'replacement'));
    ZXLotteryMgr.Ins.drawing.send(draw, (lottery) => {
      // The window may have been closed before the answer.
      if (lottery && !this.mIsShow) WndAct_LuckyBoxGet.Ins.Open();
    });
  }

  /** Called when the server has answered any draw. It may be one of the other lucky box, which was open before. */
  private OnRetLottery({ data: lottery }: Heard<'drawResultArrived'>): void {
    if (!LUCKY_BOXES.some(({ pickType }) => pickType === lottery)) return;
    playResultOnce(this.ui.box_eff, BOX_EFFECT);
    ActInfoFlag.Ins.Notify();
    WndAct_LuckyBoxGet.Ins.Open();
  }

  private OnBtnRanking(): void {
    const { topTypeNow, topTypeBak } = this.mData;
    getWnd('WndToptenzHurt').Open(0, topTypeNow, topTypeNow, topTypeBak);
  }

  private OnBtnFirstPrize(): void {
    const prize = s_gift.Ins.QueryFirstItem(s_pk_daypos_award.Ins.FilterAward(this.mData.topTypeCount, 1)?.sk_gift ?? 0);
    if (prize) getWnd('WndOpenTalentBox').OpenTip(prize.itemType);
  }
}

/** The boxes take turns, and the keys lead to the first one. Whoever asks for a closed box gets the other one. */
function openBox(actId: number): void {
  const running = [actId, ...ACTS].find((act) => ActInfoMgr.Ins.IsOpen(act));
  if (running) WndAct_LuckyBoxMain.Ins.Open(running);
  else errorTip_strGet(NOT_RUNNING);
}

registerWindow('WndAct_LuckyBoxMain', WndAct_LuckyBoxMain, parts);
registerActs(ACTS, { ownWindow: openBox });
