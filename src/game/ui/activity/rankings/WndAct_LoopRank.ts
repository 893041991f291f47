import { strGet, strHtmlParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { BattleFormate } from '#game/data/text/numberTexts';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { GetRmb } from '#game/ui/common/money';
import type { ToptenzUserInfo } from '#game/ui/pvp/rankings/ToptenzUserInfo';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { listedActs, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { ActRanking } from './ActRanking';
import { fallsShort } from './conditions';
import { closingTimeOf, extraTextOf, LOOP_RANKINGS, type LoopRanking } from './loopRankings';
import type { PlaceLine } from './PlaceTbl';
import { type Board, RankPage } from './RankPage';
import { WndAct_LoopReward } from './rewardWindows';

const POWER = 30000000448;
const CHAMPION_REWARDS = 30000000444;

const parts = {
  g_tab: Group,
  btnTab: each(ToggleButton, 0, 3),
  /** The first place's prize is announced with its condition, or in `g_desc2` without. */
  g_desc: Group,
  first_and: Label,
  g_desc2: Group,
  btn: Button,
};

/** The page of most ranking activities. */
export class WndAct_LoopRank extends RankPage<typeof parts> {
  static get Ins(): WndAct_LoopRank {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_LoopRank,
    act: listedActs(LOOP_RANKINGS.map(({ actID }) => actID)),
    countdown: {
      to: (info) => info && closingTimeOf(this.mTopType, info) - TimeSeviceGet.Ins.now,
      form: (left) => getTimeLeft2Str(left, true, this.mTopType === ActRanking.recharge),
      onTick: () => this.PartUI_Extra(),
    },
    atEnd: 'stay',
    redraw: { events: [Evt.arenaStateChanged] },
    rule: () => this.mData.ruleStrID,
  };

  private mTab = 0;

  get mTopType(): number {
    return this.mData.arrTopType?.[this.mTab] ?? this.mData.topType;
  }

  get mRewardType(): number {
    return this.mData.arrRewardType?.[this.mTab] ?? this.mData.topType;
  }

  get strTimesID(): number {
    return this.mData.dataTimesID;
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btn, () => this.OnBtnReward());
    this.tap(this.ui.btnTab, (tab) => this.OnBtnTab(tab));
  }

  override OnInit(): void {
    const { ui } = this;
    const hasRewards = this.mData.arrRewardType?.map((type) => s_pk_daypos_award.Ins.QueryAll(type).length > 0);
    this.mTab = Math.max(0, hasRewards?.indexOf(true) ?? 0);
    visible(ui.g_tab, !!hasRewards);
    for (const [tab, button] of ui.btnTab.entries()) visible(button, !!hasRewards?.[tab]);
    ui.extra_desc.text = '';
    super.OnInit();
  }

  override AskServer(): void {
    super.AskServer();
    if (this.mTopType === ActRanking.recharge) MsgCard2.CreateMyPKRankPos(ActRanking.recharge).send();
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const isPower = this.mTopType === ActRanking.power;
    for (const part of [ui.g_desc, ui.first_and]) visible(part, !isPower);
    for (const part of [ui.g_desc2, ui.btn]) visible(part, isPower);
    this.PartUI_Tab();
    super.OnUpdateUI();
  }

  ReloginClearData(): void {
    this.mTab = 0;
  }

  protected get board(): Board {
    const { fstAwardID, needDesc, dealyTips, arrTopType } = this.mData;
    return {
      topType: this.mTopType,
      rewardType: this.mRewardType,
      caption: strGet(this.strTimesID),
      needDesc: strGet(needDesc),
      firstCondition: fstAwardID,
      delayTips: dealyTips,
      showsPayTime: !arrTopType,
    };
  }

  protected override lineOf(row: ToptenzUserInfo): PlaceLine {
    const line = { ...this.firstLineOf(row), isShort: fallsShort(this.mRewardType, row.pos, row.val) };
    // What others have paid is not listed.
    if (this.mTopType === ActRanking.recharge) return { ...line, face: row, score: '', isShort: false };
    return this.mTopType === ActRanking.champions ? { ...line, isShort: false } : line;
  }

  protected override firstLineOf(row: ToptenzUserInfo): PlaceLine {
    const line = super.lineOf(row);
    if (this.mTopType === ActRanking.power) return { ...line, name: row.name, score: BattleFormate(row.val) };
    return this.mTopType === ActRanking.champions ? { ...line, caption: strGet(POWER), score: BattleFormate(row.battlePower) } : line;
  }

  protected override ownLine(): PlaceLine {
    const line = super.ownLine();
    if (this.mTopType !== ActRanking.recharge) return line;
    return { ...line, score: GetRmb(this.info?.curPrg ?? 0), isShort: fallsShort(ActRanking.recharge, line.place, this.ownValue) };
  }

  protected OnBtnReward(): void {
    const { actID, needDesc, arrRewardType } = this.mData;
    const description = this.mRewardType === ActRanking.champions ? CHAMPION_REWARDS : needDesc;
    WndAct_LoopReward.Ins.OpenWnd(arrRewardType ? 0 : actID, this.mRewardType, description);
  }

  private get mData(): LoopRanking {
    return LOOP_RANKINGS.find(({ actID }) => actID === this.mActID) ?? LOOP_RANKINGS[0];
  }

  private PartUI_Tab(): void {
    selectOnly(this.ui.btnTab, this.mTab);
  }

  private PartUI_Extra(): void {
    if (this.info) this.ui.extra_desc.textFlow = strHtmlParse(extraTextOf(this.mData, this.mTopType, this.info));
  }

  private OnBtnTab(tab: number): void {
    const isOther = tab !== this.mTab;
    this.mTab = tab;
    this.PartUI_Tab();
    if (!isOther) return;
    this.AskServer();
    MoveListFocus(this.page.list, 0, 0);
    this.redraw();
  }
}

registerWindow('WndAct_LoopRank', WndAct_LoopRank, parts);
// The power ranking has a page of its own.
registerActs(
  LOOP_RANKINGS.filter(({ topType }) => topType !== ActRanking.power).map(({ actID }) => actID),
  { page: 'WndAct_LoopRank' },
);
