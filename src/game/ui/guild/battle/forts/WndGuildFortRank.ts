import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_guild_battle } from '#game/data/tables/s_guild_battle';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { SetRankPosFlag } from '#game/ui/common/main/badges';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { ownLine } from '#game/ui/pvp/rankings/rankLines';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { GoodsTbl, goodsOf } from '../../boss/GoodsTbl';
import { closeWithGuild } from '../../home/guildWindows';
import { ZXGuildMgr } from '../../home/ZXGuildMgr';
import { holderStanding, rewardBatch } from './fortRewards';
import { WndGuildFortRank_tbl_reward } from './WndGuildFortRank_tbl_reward';
import { WndGuildFortRank_tbl_time } from './WndGuildFortRank_tbl_time';

const TITLES = [440000159, 440000158];
const POINTS = 10101001;
const REFRESH_MS = 10_000;

enum Tab {
  ranking,
  rewards,
}

const parts = {
  title: Label,
  btnCamp: each(ToggleButton, 1, 4),
  btnTab: each(ToggleButton, 0, 1),
  gTop: each(Group, 0, 1),
  DataList: rows(WndGuildFortRank_tbl_time),
  noRank: UIComponent,
  DataList1: rows(WndGuildFortRank_tbl_reward),
  DataList2: rows(GoodsTbl),
  myEmpty: UIComponent,
  myPos: Label,
  gMyRank: Group,
  gMyReward: Group,
  myName: Label,
  myGuild: Label,
  time: Label,
  rank_desc: Label,
  reward_desc: Label,
};

/** For each fort, who has held it longest and what the places bring. */
export class WndGuildFortRank extends TickingWindow<typeof parts> {
  static get Ins(): WndGuildFortRank {
    return singleton(this);
  }

  private fortId = 1;
  private tab = Tab.ranking;

  constructor() {
    super(REFRESH_MS);
  }

  Open(fortId = 1): void {
    this.fortId = fortId;
    UIMgr.Ins.OpenWindow(WND.WndGuildFortRank);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnCamp, (fortId) => this.OnBtnCamp(fortId));
    this.tap(this.ui.btnTab, (tab) => {
      this.tab = tab;
      this.OnUpdateUI();
    });
  }

  override OnInit(): void {
    super.OnInit();
    closeWithGuild(this);
    this.AddObserver(Evt.rankingArrived, this.OnUpdateUI);
    this.tab = Tab.ranking;
  }

  override AskServer(): void {
    this.OnTimer();
  }

  override OnUpdateUI(): void {
    const { ui, tab, topType } = this;
    ui.title.text = strGet(TITLES[tab]);
    selectOnly(ui.btnCamp, this.fortId);
    selectOnly(ui.btnTab, tab);
    for (const [n, page] of ui.gTop.entries()) visible(page, n === tab);
    if (tab === Tab.ranking)
      fillList(
        ui.DataList,
        ZXToptenzMgr.Ins.playersOf(topType).map((holder) => ({ topType, holder })),
        topType,
      );
    else fillList(ui.DataList1, s_pk_daypos_award.Ins.QueryAll(topType, rewardBatch()), topType);
    visible(ui.noRank, ZXToptenzMgr.Ins.isEmpty(topType));
    this.PartUI_My();
  }

  protected OnTimer(): void {
    ZXToptenzMgr.Ins.UpdateData(this.topType, 0, 19, true);
  }

  private get topType(): number {
    return s_guild_battle.Ins.Query(this.fortId)?.sk_dytoptenz ?? 0;
  }

  private PartUI_My(): void {
    const { ui, topType } = this;
    const { place, name } = ownLine(topType);
    const value = ZXToptenzMgr.Ins.GetMyVal(topType);
    const { fallsShort, reward } = holderStanding(topType, place, value);
    visible(ui.myEmpty, !place);
    visible(ui.myPos, place > 0);
    visible(ui.gMyRank, place > 0 && this.tab === Tab.ranking);
    visible(ui.gMyReward, place > 0 && this.tab === Tab.rewards);
    SetRankPosFlag(ui.myPos, place);
    ui.myName.text = name;
    ui.myGuild.text = ZXGuildMgr.Ins.GetMyGuildInfo()?.guildName ?? '';
    ui.time.text = strFormat(POINTS, value);
    visible(ui.rank_desc, fallsShort);
    ui.reward_desc.text = reward;
    fillList(ui.DataList2, goodsOf(s_pk_daypos_award.Ins.FilterAward(topType, place, rewardBatch())?.sk_gift ?? 0));
  }

  private OnBtnCamp(fortId: number): void {
    const isOther = fortId !== this.fortId;
    this.fortId = fortId;
    if (isOther) this.OnTimer();
    this.OnUpdateUI();
  }
}

registerWindow('WndGuildFortRank', WndGuildFortRank, parts, DIALOG);
