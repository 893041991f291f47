/*
 * Draws the current round of the raffle kept by `TreasureMgr` and sends the player's joins and
 * milestone claims. `OnUpdateUI` copies the round's state into `mTreasureState` and then fills the
 * round, the milestones, the join button and the rolling names from it. The countdown's tick
 * compares that copy with the live state and redraws when they differ, so a change that comes with
 * time alone is shown too. Joins and claims go out through one shared `RequestGuard`, and hiding
 * the window stops the rolling names.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_gift } from '#game/data/tables/s_gift';
import { TreasureFlag } from '#game/flag/activity/TreasureFlag';
import { FuncOpen } from '#game/flag/check';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { showRewards } from '#game/ui/common/showRewards';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { LogTicker } from '../draws/LogTicker';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { showGiftSlot } from '../frame/page/giftSlot';
import { DRAWING_S, RaffleState } from './raffle';
import { milestonesOf, TreasureMgr } from './TreasureMgr';
import { WndAct_Looting_tbl } from './WndAct_Looting_tbl';

const RULES = 410000301;
/** Countdown texts by `RaffleState`. */
const TIME_TEXTS = [410000302, 410000303, 410000304];
/**
 * Indexed by `RaffleState` as well, so the three must stay in the order of that enum.
 */
const PLACES_TEXTS = [410000308, 410000309, 410000310];
const LAST_WINNER = 410000305;
const WHO_WILL_WIN = 410000306;
const NOBODY_YET = 410000307;
const EARLIER_FIRST = 410000311;
const ROUND_FULL = 410000312;
const JOINS = 410000313;
const ROUND = 410000314;
const JOIN = 410000317;
const JOINED = 410000318;

/** With this, all twenty names roll by while the draw is shown. The player's own may be the last. */
const NAME_REST_MS = 500;

const parts = {
  item: each(Component, 0, 6),
  lbl_round: Label,
  lbl_time: Label,
  lbl_num: Label,
  prg: ProgressBar,
  g_reward: UIComponent,
  marker: each(UIComponent, 1, 3, 'g_reward#'),
  reward_item: each(Component, 1, 3),
  reward_num: each(Label, 1, 3),
  g_get: each(UIComponent, 1, 3),
  rect: each(UIComponent, 1, 3),
  lbl_descName: Label,
  lbl_lastName: Label,
  src: UIComponent,
  DataList: rows(WndAct_Looting_tbl),
  cost_icon: Image,
  lbl_cost: Label,
  btnJoin: Button,
};

const raffle = () => TreasureMgr.Ins;

/**
 * Milliseconds, so the draw, which is kept in seconds, is multiplied. With `realAwardTime` 1000
 * and the clock at 1010, 1000 + 30 - 1010 leaves 20 seconds, or 20000.
 */
function msToNextState(): number {
  const { TreasureState: state, TreasureInfo: round, EndTime } = raffle();
  if (state === RaffleState.drawing) return SECOND_MS * (round.realAwardTime + DRAWING_S - TimeSeviceGet.Ins.NowSec);
  return state === RaffleState.finished ? TimeSeviceGet.Ins.GetCurToNextDayTm() : EndTime - TimeSeviceGet.Ins.now;
}

/** The treasure raffle: a round has twenty places and one winner, and its joins unlock milestones for all who took part. */
export class WndAct_Looting extends ActPage<typeof parts> {
  static get Ins(): WndAct_Looting {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_Looting,
    act: Act.treasureRaffle,
    countdown: {
      to: msToNextState,
      form: (left) => strFormat(TIME_TEXTS[raffle().TreasureState], getTimeLeft2Str(left)),
      label: 'lbl_time',
      onTick: () => this.OnTimer(),
    },
    atEnd: 'stay',
    redraw: { events: [Evt.treasureJoinArrived, Evt.treasureRoundArrived], amounts: [Item.raffleTicket] },
    rule: RULES,
  };

  /**
   * The state last drawn, not the live one; `OnTimer` needs the difference between the two.
   */
  private mTreasureState = RaffleState.joining;
  private readonly ticker = new LogTicker(NAME_REST_MS);
  private readonly asking = new RequestGuard(Evt.treasureJoinArrived);

  Open(): void {
    this.OpenWnd();
  }

  /** Reading a record that is missing asks for it. */
  QueryActInfo(): void {
    if (FuncOpen(Func.nationalTreasure) && ActInfoMgr.Ins.IsOpen(Act.treasureRaffle)) ActInfoMgr.Ins.QueryActInfo(Act.treasureRaffle);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnJoin, () => this.OnBthJoin());
    // The slots are numbered from 1, so `OnBtnGet` takes one off before it looks into the list of
    // milestones.
    this.tap(this.ui.reward_item, (position) => this.OnBtnGet(position));
  }

  override OnInit(): void {
    this.setCurState(ZXComAttrMgr.Ins.Query(Attr.treasureMergedRound, 0) ? 'merge' : 'all');
  }

  override OnUpdateUI(): void {
    const { ui, info } = this;
    // Must come first: `PartUI_State` and `PartUI_List` read this copy. The prize below it needs
    // no activity record and so is shown even when `info` is missing.
    this.mTreasureState = raffle().TreasureState;
    showRewards(ui.item, s_gift.Ins.Query(raffle().TreasureInfo.u32CurActGift));
    if (!info) return;
    ui.cost_icon.source = IconInfoMgr.Ins.QueryItem(Item.raffleTicket);
    ui.lbl_cost.text = `${amountHeld(Item.raffleTicket)}/${info.u32Param5}`;
    this.PartUI_Recv(info);
    this.PartUI_State(info);
    this.PartUI_List();
  }

  override OnHideWindow(): void {
    this.ticker.stop();
    this.mTreasureState = RaffleState.joining;
  }

  private PartUI_Recv(info: ActInfo): void {
    const { ui } = this;
    const { curRound, MyCount } = raffle().TreasureInfo;
    // `curRound` counts from 0. The cap keeps the text right after the last round: with 5 rounds
    // and `curRound` 5 it says 5 of 5, not 6 of 5.
    ui.lbl_round.text = strFormat(ROUND, Math.min(curRound + 1, info.u32Param4), info.u32Param4);
    for (const [
      i,
      {
        maxPrg: joins,
        ArrItem: [reward],
      },
    ] of milestonesOf(info).entries()) {
      const n = i + 1;
      showGiftSlot(ui.reward_item[n], reward, { shines: raffle().isReady(joins), hasTip: false, holder: ui.rect[n] });
      ui.reward_num[n].text = strFormat(JOINS, joins);
      // Puts the marker where the bar will be when that many have joined: 5 joins of 20 places on
      // a width of 400 give 100.
      ui.marker[n].x = Math.ceil((ui.g_reward.width * joins) / info.u32Param2);
      visible(ui.marker[n], !!reward);
      // `JoinRecvFlag` is a threshold, not a set of bits: at 10, the milestones of 5 and 10 count
      // as claimed and one of 15 does not. This relies on claims being made in order, which
      // `OnBtnGet` sees to.
      visible(ui.g_get[n], MyCount > 0 && raffle().JoinRecvFlag >= joins);
    }
  }

  private PartUI_State({ u32Param2: places, u32Param3: mostJoins }: ActInfo): void {
    const { ui, mTreasureState: state } = this;
    const { JoinerNum, MyCount, lastName, growthVip } = raffle().TreasureInfo;
    const isDrawing = state === RaffleState.drawing;
    // The meaning depends on the state. With 2 joins of at most 3, the button still offers to join
    // while the round is open, but says joined during the draw. In a finished round this is false,
    // and the state alone disables the button.
    const hasJoined = isDrawing ? MyCount > 0 : state === RaffleState.joining && MyCount >= mostJoins;
    // A percentage, rounded down: 7 of 20 places give 35. A finished round shows an empty bar
    // whatever its count.
    ui.prg.value = state === RaffleState.finished ? 0 : Math.floor((100 * JoinerNum) / places);
    ui.lbl_num.text = strFormat(PLACES_TEXTS[state], places - JoinerNum);
    ui.lbl_descName.text = strGet(isDrawing ? WHO_WILL_WIN : LAST_WINNER);
    SetUserNameWithGrowthVip(ui.lbl_lastName, lastName || strGet(NOBODY_YET), growthVip);
    visible(ui.lbl_lastName, !isDrawing);
    visible(ui.src, isDrawing);
    ui.btnJoin.enabled = state === RaffleState.joining && !hasJoined;
    ui.btnJoin.label = strGet(hasJoined ? JOINED : JOIN);
  }

  private PartUI_List(): void {
    // Entries without an id vanish, as an empty array flattens to nothing, and the set lets a
    // player with several joins roll by once: 7, 0, 9, 7 becomes 7, 9.
    const ids = raffle().TreasureInfo.joiners.flatMap(({ idJoiner }) => idJoiner || []);
    if (this.mTreasureState === RaffleState.drawing) this.ticker.show(this.ui.DataList, [...new Set(ids)]);
    else this.ticker.stop();
  }

  private OnTimer(): void {
    // `OnUpdateUI` renews the copy, so a change of state causes one redraw and not one on each
    // tick.
    if (this.mTreasureState !== raffle().TreasureState) this.OnUpdateUI();
  }

  private OnBthJoin(): void {
    const { info } = this;
    // Tickets are checked before places, so a player who is short of them gets no word about a
    // full round.
    if (!info || !CheckItemNum(Item.raffleTicket, info.u32Param5, true)) return;
    if (raffle().TreasureInfo.JoinerNum >= info.u32Param2) errorTip_strGet(ROUND_FULL);
    else this.asking.send(Msgh5new.CreateJoinTreasureReq());
  }

  private OnBtnGet(position: number): void {
    const milestones = this.info ? milestonesOf(this.info) : [];
    const line = milestones[position - 1];
    if (!line) return;
    if (!raffle().isReady(line.maxPrg)) getWnd('WndTipItemInfo').OpenFor(line.ArrItem[0]?.itemType ?? 0);
    else if (line !== milestones.find(({ maxPrg }) => raffle().isReady(maxPrg))) errorTip_strGet(EARLIER_FIRST);
    else this.asking.send(Msgh5new.CreateUserRecvJoinAwardReq(line.id));
  }
}

registerWindow('WndAct_Looting', WndAct_Looting, parts, { fullScr: { keepWnds: [] } });
// These are functions so that the managers are looked up when the entrance asks, not while the
// module loads.
registerEntrance(Func.nationalTreasure, {
  open: () => WndAct_Looting.Ins.Open(),
  dot: () => TreasureFlag.Ins.FlagCache,
  end: () => raffle().EndTime,
  timeText: () => (raffle().TreasureState === RaffleState.drawing ? strGet(ROUND_FULL) : undefined),
});
