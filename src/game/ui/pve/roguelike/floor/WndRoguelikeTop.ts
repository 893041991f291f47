/*
 * Shows the ranking by floors passed: a list of players, the chosen player's hero and power, and
 * the player's own place. `AskServer` requests the ranking, and its arrival runs `OnUpdateUI`,
 * which rebuilds the rows and chooses one again. `SetSelData` is the one way to choose a row: list
 * taps and `OnUpdateUI` both go through it, and it asks for the hero and redraws the panel. Later
 * answers with details or a card add to what is already on screen.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { PowerFormate } from '#game/data/text/numberTexts';
import type { Heard } from '#game/msg/EventData';
import { CardParam } from '#game/ui/common/CardParam';
import { UIEffect } from '#game/ui/common/UIEffect';
import { getWnd } from '#game/ui/getWnd';
import { WndPlayerInfo } from '#game/ui/hub/playerCard/WndPlayerInfo';
import { askForHero, chosenParts, findHero, showChosen } from '#game/ui/hub/rankings/hallPanels';
import type { PlayerPlace } from '#game/ui/hub/rankings/hallRows';
import { WndTips_HeroInfo } from '#game/ui/hub/tips/WndTips_HeroInfo';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Ranking } from '#wire/Ranking';
import { RoguelikeMgr } from '../RoguelikeMgr';
import { floorsText, WndToptenzRoguelikeTbl_Player } from './WndToptenzRoguelikeTbl_Player';

const OWN_PLACE = 510000394;
const UNRANKED = 10200001;

const parts = {
  ...chosenParts,
  listData: rows(WndToptenzRoguelikeTbl_Player),
  noRank: UIComponent,
  curRankPre: Label,
  curRank: Label,
  point: Label,
};

/** The ranking by floors passed. It covers the window of the current floor, except for its tabs. */
export class WndRoguelikeTop extends UIBase<typeof parts> {
  static get Ins(): WndRoguelikeTop {
    return singleton(this);
  }

  private mSelData?: PlayerPlace;
  private readonly mListData = new ArrayCollection<PlayerPlace>();

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndRoguelikeTop);
  }

  /**
   * Compares objects, not role ids, so it is true only for the very row object that was last
   * passed to `SetSelData`.
   */
  CheckSelData(place: PlayerPlace): boolean {
    return place === this.mSelData;
  }

  SetSelData(place: PlayerPlace | undefined): void {
    const before = this.mSelData;
    // A second tap on the chosen row stops here and sends no new request. An undefined place goes
    // on, so that an empty ranking clears the panel.
    if (place && place === before) return;
    this.mSelData = place;
    // Both rows must redraw, since the old one loses its selection mark and the new one gains it.
    for (const row of [before, place]) if (row) this.mListData.itemUpdated(row);
    if (place) askForHero(place);
    this.PartUI_SelData();
  }

  override OnCreateWindow(): void {
    this.ui.listData.dataProvider = this.mListData;
    this.tap(this.ui.btnInfo, () => this.mSelData && WndPlayerInfo.Ins.Open(this.mSelData.info.idRole, FormType.main));
  }

  override OnInit(): void {
    this.AddObserver(Evt.rankingArrived, this.OnUpdateUI);
    this.AddObserver(Evt.playerDetailsArrived, this.OnDetails);
    this.AddObserver(Evt.otherCardArrived, this.OnCard);
  }

  override AskServer(): void {
    ZXToptenzMgr.Ins.UpdateData(Ranking.roguelike);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const places = ZXToptenzMgr.Ins.playersOf(Ranking.roguelike).map((info) => ({ topType: Ranking.roguelike, info }));
    // The source must be replaced before `SetSelData` runs, which updates rows in this list.
    this.mListData.source = places;
    visible(ui.noRank, ZXToptenzMgr.Ins.isEmpty(Ranking.roguelike));
    // The rows have just been built anew, so the old choice is found again by role id. If that
    // player has dropped out, the first row is chosen; with no rows, the choice becomes undefined.
    this.SetSelData(places.find(({ info }) => info.idRole === this.mSelData?.info.idRole) ?? places.at(0));
    ui.curRankPre.text = strGet(OWN_PLACE);
    // A position of 0 means that the player has no place, and the text for that is shown instead.
    ui.curRank.text = String(ZXToptenzMgr.Ins.GetMyPos(Ranking.roguelike) || strGet(UNRANKED));
    // The current floor cannot be used here: it is the highest one both before and after that is passed.
    ui.point.text = floorsText(RoguelikeMgr.Ins.GetUserInfo()?.nFloor ?? 0);
  }

  override OnHideWindow(): void {
    UIEffect.DelSeqAni(this.ui.Model);
    this.mListData.removeAll();
    this.mSelData = undefined;
    getWnd('WndRoguelikeChoice').OnRankingClosed();
  }

  private PartUI_SelData(): void {
    const { ui, curSkin, mSelData: place } = this;
    // Answers can call this too, and without a skin there is nothing to fill.
    if (!curSkin) return;
    showChosen(ui, curSkin, place);
    visible(ui.g_curPower, !!place);
    ui.Power.text = PowerFormate(place?.info.battlePower ?? 0);
  }

  private OnDetails({ data: idRole }: Heard<'playerDetailsArrived'>): void {
    const place = this.mSelData;
    // Details of another player are ignored, for example when the choice has changed before the
    // answer came.
    if (place && place.info.idRole === idRole && findHero(place)) this.PartUI_SelData();
  }

  private OnCard({ data: card }: Heard<'otherCardArrived'>): void {
    if (card) WndTips_HeroInfo.Ins.OpenParam(new CardParam().SetCInfo(card));
  }
}

registerWindow('WndRoguelikeTop', WndRoguelikeTop, parts, {});
