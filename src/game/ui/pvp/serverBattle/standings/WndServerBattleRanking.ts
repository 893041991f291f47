import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { GetShowGs2 } from '#game/net/GetShowGs';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Ranking } from '#wire/Ranking';
import { ZXToptenzMgr } from '../../rankings/ZXToptenzMgr';
import type { ServerBattleSvrToptenz } from '../records';
import { ServerBattleMgr } from '../ServerBattleMgr';
import { type Standing, showPrize, showStanding } from './standingLines';
import { OwnPrize, OwnStanding, WarPrizeRow, WarStandingRow } from './standingViews';

const LOTS = 420000542;
const REWARDS = 420000543;
const LISTED_PLAYERS = 10;

enum Tab {
  servers = 0,
  players = 1,
  auction = 2,
}

enum Page {
  ranking = 0,
  rewards = 1,
}

const TABS: Record<Tab, { title: string; firstPage: number; columns: readonly number[]; rankType: number }> = {
  [Tab.servers]: { title: 'ywwd565_2_png', firstPage: 420000567, columns: [420000544, 420000545], rankType: Ranking.serverBattleServers },
  [Tab.players]: { title: 'ywwd565_5_png', firstPage: 420000568, columns: [420000546, 420000547], rankType: Ranking.serverBattlePlayers },
  [Tab.auction]: { title: 'ywwd565_4_png', firstPage: 420000568, columns: [], rankType: Ranking.serverBattleServers },
};

const parts = {
  title: Image,
  btnTab: each(ToggleButton, 0, 2),
  gPage: UIComponent,
  btnPage: each(ToggleButton, 0, 1),
  gTitleTop: UIComponent,
  titleTop: each(Label, 0, 1),
  DataList: rows(WarStandingRow),
  noRank: UIComponent,
  gTitleReward: UIComponent,
  titleReward: Label,
  prizeList: rows(WarPrizeRow),
  gMy: UIComponent,
  myTbl: OwnStanding,
  myPrize: OwnPrize,
  gNone: UIComponent,
};

/** The rankings of servers and of players with their rewards, and what is sold in a server's auction for its place. */
export class WndServerBattleRanking extends UIBase<typeof parts> {
  static get Ins(): WndServerBattleRanking {
    return singleton(this);
  }

  private mTab = Tab.servers;
  private mPage = Page.ranking;

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndServerBattleRanking);
  }

  IsAuction(): boolean {
    return this.mTab === Tab.auction;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(this.ui.btnPage, (page) => this.OnBtnPage(page));
  }

  override OnInit(): void {
    this.AddObserver(Evt.serverBattleRankingArrived, this.OnUpdateUI);
    this.AddObserver(Evt.rankingArrived, ({ data }) => data === Ranking.serverBattlePlayers && this.OnUpdateUI());
  }

  override AskServer(): void {
    if (this.mTab === Tab.players) ZXToptenzMgr.Ins.UpdateData(Ranking.serverBattlePlayers, 0, LISTED_PLAYERS - 1);
    else MsgCommon.ServerBattleSvrToptenz().send();
  }

  override OnUpdateUI(): void {
    const { ui, mTab } = this;
    const { title, firstPage, columns, rankType } = TABS[mTab];
    const isAuction = this.IsAuction();
    const showsPrizes = isAuction || this.mPage === Page.rewards;
    // The pages with rewards lack the player's own line, and the auction lacks the buttons for pages, so their lists can be longer.
    this.setCurState(isAuction ? 'auction' : showsPrizes ? 'rewards' : 'ranking');
    selectOnly(ui.btnTab, mTab);
    selectOnly(ui.btnPage, this.mPage);
    ui.title.source = title;
    ui.btnPage[Page.ranking].label = strGet(firstPage);
    visible(ui.gPage, !isAuction);
    visible(ui.gTitleTop, !showsPrizes);
    visible(ui.gTitleReward, showsPrizes);
    for (const [n, text] of columns.entries()) ui.titleTop[n].text = strGet(text);
    ui.titleReward.text = strGet(isAuction ? LOTS : REWARDS);
    const prizes = s_pk_daypos_award.Ins.QueryAll(rankType).map((row) => ({ row, isAuction }));
    if (showsPrizes) fillList(ui.prizeList, prizes, `${mTab} ${this.mPage}`);
    else fillList(ui.DataList, mTab === Tab.servers ? ServerBattleMgr.Ins.GetTopenAll().map(serverStanding) : playerStandings(), mTab);
    const isEmpty = mTab === Tab.servers ? ServerBattleMgr.Ins.isNoServerRanked : ZXToptenzMgr.Ins.isEmpty(Ranking.serverBattlePlayers);
    visible(ui.noRank, isEmpty);
    this.PartUI_My();
  }

  override OnHideWindow(): void {
    this.mTab = Tab.servers;
    this.mPage = Page.ranking;
  }

  private PartUI_My(): void {
    const { ui } = this;
    const model = ServerBattleMgr.Ins;
    const isAuction = this.IsAuction();
    const server = model.GetTopenAll().find(({ idSvr }) => model.isOwnServer(idSvr));
    const own = this.mTab === Tab.players ? ownStanding() : server && serverStanding(server);
    visible(ui.gMy, this.mPage === Page.ranking);
    visible(ui.myPrize, isAuction);
    visible(ui.myTbl, !isAuction && !!own);
    visible(ui.gNone, !isAuction && !own);
    const row = s_pk_daypos_award.Ins.FilterAward(Ranking.serverBattleServers, server?.nRank ?? 0);
    if (isAuction) showPrize(ui.myPrize.ui, { row, isAuction }, true);
    else if (own) showStanding(ui.myTbl.ui, own, true);
  }

  private OnBtnTab(tab: Tab): void {
    if (tab !== this.mTab) {
      this.mTab = tab;
      this.mPage = Page.ranking;
      this.AskServer();
    }
    this.OnUpdateUI();
  }

  private OnBtnPage(page: Page): void {
    this.mPage = page;
    this.OnUpdateUI();
  }
}

const serverStanding = ({ idSvr, nRank, nPosNum, nBattlePower }: ServerBattleSvrToptenz): Standing => ({
  place: nRank,
  name: GetShowGs2(idSvr),
  score: nPosNum,
  power: nBattlePower,
});

const playerStandings = (): Standing[] =>
  ZXToptenzMgr.Ins.playersOf(Ranking.serverBattlePlayers).map(({ pos, name, growthVip, val, battlePower }) => ({
    place: pos,
    name,
    growthVip,
    score: val,
    power: battlePower,
  }));

function ownStanding(): Standing {
  const [ranks, attributes] = [ZXToptenzMgr.Ins, ZXComAttrMgr.Ins];
  return {
    place: ranks.GetMyPos(Ranking.serverBattlePlayers),
    name: attributes.Query(Attr.roleName, ''),
    growthVip: attributes.Query(Attr.growthVipLevel, 0),
    score: ranks.GetMyVal(Ranking.serverBattlePlayers),
    power: ServerBattleMgr.Ins.GetUserInfo(attributes.Query(Attr.roleId, 0))?.nBattlePower ?? 0,
  };
}

registerWindow('WndServerBattleRanking', WndServerBattleRanking, parts, DIALOG);
