import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, optional, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_card } from '#game/data/tables/s_card';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import type { CardInfo } from '#game/model/CardInfo';
import type { Heard } from '#game/msg/EventData';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { MsgGuild } from '#game/msg/MsgGuild';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { CardParam } from '#game/ui/common/CardParam';
import { UIEffect } from '#game/ui/common/UIEffect';
import { registerEntrance } from '#game/ui/entrances';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { EudemonLookup } from '#game/ui/social/chat/coded/EudemonLookup';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { OnCardRefused } from '#wire/MsgCard2';
import { Ranking } from '#wire/Ranking';
import { WndPlayerInfo } from '../playerCard/WndPlayerInfo';
import { WndTips_HeroInfo } from '../tips/WndTips_HeroInfo';
import { askForHero, findHero, panelParts, showChosen, showOwnPlace } from './hallPanels';
import { type Place, type PlayerPlace, WndToptenzAll_Tbl_Button, WndToptenzAll_Tbl_Family, WndToptenzAll_Tbl_Player } from './hallRows';
import { formOf, GUILDS, isEudemonRanking, isHeroRanking } from './rankLooks';
import { eudemonRankings, hasRanking, heroRankings, playerRankings, RankTab, rankedHeroes } from './rankTabs';

/** The camp, and the type of eudemons, that a tab begins with. */
const FIRST = 1;
const LAST_GUILD = 19;

const parts = {
  btnTab: each(ToggleButton, 0, 2),
  g_camp: UIComponent,
  btnCamp: each(optional(ToggleButton), 0, 8),
  g_eudemon: UIComponent,
  btnEudType: each(ToggleButton, 1, 2),
  listButton: rows(WndToptenzAll_Tbl_Button),
  listData: rows(WndToptenzAll_Tbl_Player),
  noRank: UIComponent,
  ...panelParts,
};

/** The hall of rankings: of players and guilds, of single heroes by their camps, and of eudemons by their types. */
export class WndToptenzAll extends UIBase<typeof parts> {
  static get Ins(): WndToptenzAll {
    return singleton(this);
  }

  /** A relogin need not clear these, because each opening sets them. */
  static readonly keptAtRelogin = ['mTab', 'mCamp', 'mEudType', 'mTopType'];

  private mTab = RankTab.players;
  private mCamp = FIRST;
  private mEudType = FIRST;
  /** The chosen ranking; 0 where a tab has none. */
  private mTopType: number = Ranking.arena;
  private mSelData?: Place;
  private readonly mListButton = new ArrayCollection<number>();
  private readonly mListData = new ArrayCollection<Place>();
  private readonly mMsgRequest = new ClaimGuard(Evt.otherCardArrived, OnCardRefused);

  /** Does nothing for a hero or an eudemon without a ranking. */
  OpenFor(topType: number = Ranking.power): void {
    const hero = isHeroRanking(topType) && hasRanking(topType) ? s_card.Ins.Query(topType) : undefined;
    const eudemon = isEudemonRanking(topType) ? s_eudemon.Ins.QueryByToptype(topType) : undefined;
    if (!hero && !eudemon && (isHeroRanking(topType) || isEudemonRanking(topType))) return;
    this.mTab = hero ? RankTab.heroes : eudemon ? RankTab.eudemons : RankTab.players;
    this.mCamp = hero?.sk_camp ?? FIRST;
    this.mEudType = eudemon?.sk_type ?? FIRST;
    this.mTopType = topType;
    this.mSelData = undefined;
    UIMgr.Ins.OpenWindow(WND.WndToptenzAll);
  }

  /** Opens the ranking of the first hero of the first camp. */
  OpenCardToptenz(): void {
    this.OpenFor(rankedHeroes(FIRST).at(0)?.sk_id);
  }

  CheckSelButton(topType: number): boolean {
    return topType === this.mTopType;
  }

  SetSelButton(topType: number): void {
    const before = this.mTopType;
    if (topType === before) return;
    this.mTopType = topType;
    for (const button of [before, topType]) this.mListButton.itemUpdated(button);
    this.showRanking();
  }

  CheckSelData(place: Place): boolean {
    return place === this.mSelData;
  }

  SetSelData(place: Place | undefined): void {
    const before = this.mSelData;
    if (place && place === before) return;
    this.mSelData = place;
    for (const row of [before, place]) if (row) this.mListData.itemUpdated(row);
    if (place && 'info' in place) askForHero(place);
    this.PartUI_SelData();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTab, (tab) => (tab === this.mTab ? this.markButtons() : this.turnTo(tab, FIRST, FIRST)));
    this.tap(ui.btnCamp, (camp) => (camp === this.mCamp ? this.markButtons() : this.turnTo(this.mTab, camp, this.mEudType)));
    this.tap(ui.btnEudType, (type) => (type === this.mEudType ? this.markButtons() : this.turnTo(this.mTab, this.mCamp, type)));
    this.tap(ui.btnInfo, () => this.OnBtnInfo());
    ui.listButton.dataProvider = this.mListButton;
    ui.listData.itemRendererFunction = (place) => ('guild' in (place as Place) ? WndToptenzAll_Tbl_Family : undefined);
    ui.listData.dataProvider = this.mListData;
  }

  override OnInit(): void {
    for (const event of [Evt.rankingArrived, Evt.guildListArrived]) this.AddObserver(event, this.OnUpdateUI);
    this.AddObserver(Evt.guildRecordChanged, () => showOwnPlace(this.ui, this.mTopType));
    this.AddObserver(Evt.playerDetailsArrived, this.OnDetails);
    this.PartUI_Buttons(this.mTopType === GUILDS ? [GUILDS] : this.offered());
  }

  override AskServer(): void {
    this.QueryMsg();
  }

  override OnUpdateUI(): void {
    const { ui, mTopType: topType } = this;
    const places: Place[] =
      topType === GUILDS
        ? ZXGuildMgr.Ins.GetGuildList().map((guild) => ({ guild }))
        : ZXToptenzMgr.Ins.playersOf(topType).map((info) => ({ topType, info }));
    this.markButtons();
    fillList(ui.listData, places, topType);
    visible(ui.noRank, topType && topType !== GUILDS ? ZXToptenzMgr.Ins.isEmpty(topType) : !places.length);
    this.SetSelData(places.find((place) => isOfSame(place, this.mSelData)) ?? places.at(0));
    showOwnPlace(ui, topType);
  }

  override OnHideWindow(): void {
    UIEffect.DelSeqAni(this.ui.Model);
    this.mListButton.removeAll();
    this.mListData.removeAll();
    this.mSelData = undefined;
    this.mMsgRequest.free();
    EudemonLookup.Ins.Cancel();
  }

  QueryMsg(): void {
    if (this.mTopType === GUILDS) {
      MsgGuild.CreateMSGGUILD_GET_GUILDLIST_REQ(0, LAST_GUILD).send();
      MsgGuild.CreateMSGGUILD_GUILD_MYINFO_REQ().send();
    } else ZXToptenzMgr.Ins.UpdateData(this.mTopType);
  }

  /** The rankings of the tab. A window that was opened for the guilds has only their button until the player changes the tab. */
  private offered(): number[] {
    if (this.mTab === RankTab.heroes) return heroRankings(this.mCamp);
    return this.mTab === RankTab.eudemons ? eudemonRankings(this.mEudType) : playerRankings();
  }

  private turnTo(tab: RankTab, camp: number, eudemonType: number): void {
    [this.mTab, this.mCamp, this.mEudType] = [tab, camp, eudemonType];
    const offered = this.offered();
    this.mTopType = offered.at(0) ?? 0;
    this.PartUI_Buttons(offered);
    this.showRanking();
  }

  private PartUI_Buttons(rankings: readonly number[]): void {
    fillList(this.ui.listButton, rankings, `${this.mTab} ${this.mCamp} ${this.mEudType}`);
  }

  private showRanking(): void {
    this.mSelData = undefined;
    this.QueryMsg();
    this.OnUpdateUI();
  }

  private markButtons(): void {
    const { ui } = this;
    const tab = this.mTopType === GUILDS ? undefined : this.mTab;
    visible(ui.g_camp, tab === RankTab.heroes);
    visible(ui.g_eudemon, tab === RankTab.eudemons);
    selectOnly(ui.btnTab, this.mTab);
    selectOnly(ui.btnCamp, this.mCamp);
    selectOnly(ui.btnEudType, this.mEudType);
  }

  private PartUI_SelData(): void {
    if (this.curSkin) showChosen(this.ui, this.curSkin, this.mSelData);
  }

  private get chosenPlayer(): PlayerPlace | undefined {
    return this.mSelData && 'info' in this.mSelData ? this.mSelData : undefined;
  }

  private OnDetails({ data }: Heard<'playerDetailsArrived'>): void {
    const place = this.chosenPlayer;
    if (place && place.info.idRole === data && findHero(place)) this.PartUI_SelData();
  }

  private OnBtnInfo(): void {
    if (!this.chosenPlayer) return;
    const { topType, info } = this.chosenPlayer;
    if (isHeroRanking(topType)) {
      const showHero = (card: CardInfo) => WndTips_HeroInfo.Ins.OpenParam(new CardParam().SetCInfo(card));
      this.mMsgRequest.send(MsgCard2.CreateQueryCardInfo(info.idRole, info.extData), showHero);
    } else if (isEudemonRanking(topType)) {
      ZxEudemonMgr.Ins.SetUserName(info.extData, { uName: info.name, growthVip: info.growthVip });
      EudemonLookup.Ins.Show(info.idRole, info.extData);
    } else WndPlayerInfo.Ins.Open(info.idRole, formOf(topType));
  }
}

/** Whether the same guild, player, hero or eudemon has both places. */
function isOfSame(one: Place, other?: Place): boolean {
  if ('guild' in one) return !!other && 'guild' in other && one.guild.idGuild === other.guild.idGuild;
  return !!other && 'info' in other && one.info.idRole === other.info.idRole && one.info.extData === other.info.extData;
}

registerWindow('WndToptenzAll', WndToptenzAll, parts, { fullScr: { keepWnds: [] }, needSkins: ['ToptenzAll_tbl_familySkin'] });
registerEntrance(Func.rankings, { open: () => WndToptenzAll.Ins.OpenFor() });
