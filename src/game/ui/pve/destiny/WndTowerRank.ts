import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rowsOf } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import type { s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { beginOfSrvDay } from '#game/model/time';
import { getTimeStamp2Str } from '#game/model/timeTexts';
import type { Heard } from '#game/msg/EventData';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { setText } from '#game/ui/common/fill';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { FIRST_PLACE, isDestinyRanking, MULTI_SERVER_REWARDS, ROUND_REWARDS } from './schedule';
import { countdownOf, isRanked, standingIn } from './standing';
import { WndTowerRank_tbl } from './WndTowerRank_tbl';
import { ZXDestinyTowerUserMgr } from './ZXDestinyTowerUserMgr';
import { ZXTowerRankMgr } from './ZXTowerRankMgr';

const AHEAD_OF = 320000177;
const IS_FIRST = 320000178;
const BEGINS_ON = 320000181;
const RUNNING = 320000182;
const OVER = 320000183;
const ROUND_IS_OVER = 320000184;

const parts = {
  list: rows(WndTowerRank_tbl),
  gMy: Group,
  my_val1: Label,
  my_val: Label,
  left_time: Label,
  g_round: Group,
  /** Each button contains a label `lab_state`. */
  btnRound: each(ToggleButton, 1, 3),
  btnReward: Button,
  btnGo: Button,
};

/** The rewards for the standings in a round of the destiny tower, and the player's own standing. */
export class WndTowerRank extends UIBase<typeof parts> {
  static get Ins(): WndTowerRank {
    return singleton(this);
  }

  /** The shown and the running single-server round. Both are 0 in the multi-server period. */
  private mRound = 0;
  private mInitRound = 0;
  /** The division that the caller wants to see; 0 for the player's own. */
  private mPreRank = 0;
  private mLastToptype = 0;
  private readonly mList = new ArrayCollection<s_pk_daypos_award_item>();
  private readonly subscriptions = new Subscriptions(this);

  Open(division = 0): void {
    this.mPreRank = division;
    UIMgr.Ins.OpenWindow(WND.WndTowerRank);
  }

  GetRound(): number {
    return this.mRound;
  }

  IsMyRank(): boolean {
    return !this.mPreRank || this.mPreRank === ZXDestinyTowerUserMgr.Ins.UserInfo.rank;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.list.dataProvider = this.mList;
    this.tap(ui.btnRound, (round) => this.OnBtnRound(round));
    this.tap(ui.btnReward, () => getWnd('WndClimbTowerReward').OpenWindow());
    this.tap(ui.btnGo, () => {
      this.SimpleClose();
      ZXGoFuncMgr.Ins.OnGoFunc(Func.trialTower);
    });
  }

  override OnInit(): void {
    this.mLastToptype = 0;
    this.mRound = this.mInitRound = ZXTowerRankMgr.Ins.GetData().single_round;
    this.subscriptions.every(SECOND_MS, this.OnTimer);
    this.AddObserver(Evt.destinyTowerRecordArrived, this.refresh);
    this.AddObserver(Evt.rankingArrived, this.OnRetToptenz);
  }

  override OnUpdateUI(): void {
    visible(this.ui.btnReward, ZXTowerRankMgr.Ins.GetData().mult_server);
    visible(this.ui.btnGo, !UIMgr.Ins.IsWndVisible(WND.WndTrialTower));
    this.PartUI_My();
    this.PartUI_List();
    this.PartUI_Round();
    this.OnTimer();
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
  }

  ReloginClearData(): void {
    this.mRound = this.mInitRound = this.mPreRank = this.mLastToptype = 0;
  }

  private PartUI_My(): void {
    const { ui } = this;
    const schedule = ZXTowerRankMgr.Ins.GetData();
    const standing = standingIn(schedule);
    visible(ui.gMy, this.IsMyRank() && isRanked(schedule));
    ui.my_val1.text = strGet(standing === FIRST_PLACE ? IS_FIRST : AHEAD_OF);
    ui.my_val.text = standing === FIRST_PLACE ? '' : `${standing / 100}%`;
  }

  private PartUI_List(): void {
    const division = this.mPreRank || ZXDestinyTowerUserMgr.Ins.UserInfo.rank;
    this.mList.source = [...s_pk_daypos_award.Ins.QueryAll(ROUND_REWARDS[this.mRound - 1] ?? MULTI_SERVER_REWARDS, division)].reverse();
    MoveListFocus(this.ui.list, 0, 0);
  }

  private PartUI_Round(): void {
    visible(this.ui.g_round, this.mRound > 0);
    for (const [round, tab] of this.ui.btnRound.entries()) {
      setText(tab, 'lab_state', stateOfRound(round));
      tab.selected = round === this.mRound;
    }
  }

  private OnBtnRound(round: number): void {
    if (round < this.mInitRound) errorTip_strGet(ROUND_IS_OVER);
    if (round < this.mInitRound || round === this.mRound) this.PartUI_Round();
    else {
      this.mRound = round;
      this.OnUpdateUI();
    }
  }

  private OnRetToptenz({ data: topType }: Heard<'rankingArrived'>): void {
    if (isDestinyRanking(topType)) this.refresh();
  }

  private refresh(): void {
    this.PartUI_My();
    for (const band of rowsOf(this.ui.list, WndTowerRank_tbl)) band.OnDataChg();
  }

  private OnTimer(): void {
    const schedule = ZXTowerRankMgr.Ins.GetData();
    this.ui.left_time.text = countdownOf(schedule);
    if (schedule.msg_toptype !== this.mLastToptype) ZXToptenzMgr.Ins.UpdateData(schedule.msg_toptype, 0, 1);
    this.mLastToptype = schedule.msg_toptype;
  }
}

function stateOfRound(round: number): string {
  const days = s_config.Ins.QueryVal('DESTINY_TOWER_CYCLE_DAY');
  const [begin, end] = [round - 1, round].map((rounds) => beginOfSrvDay(rounds * days + 1));
  const { now } = TimeSeviceGet.Ins;
  if (now < begin) return strFormat(BEGINS_ON, getTimeStamp2Str(TimeSeviceGet.Ins.NowRel2Show(begin), true, false, true, false, false));
  return strGet(now < end ? RUNNING : OVER);
}

registerWindow('WndTowerRank', WndTowerRank, parts, { need_black: true, ani: true });
