/*
 * Presents a grid that the player has tapped and sends the request to explore it once he confirms.
 * `Open` stores the grid, `OnUpdateUI` fills the texts and buttons from it, and the button
 * handlers act on the same grid. At a station the player may also choose a hero, whose id goes
 * along with the request. A chest that is not of kind `chest` is passed on to
 * `WndRoguelikeObtain`.
 */
import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_roguelike_map_floor } from '#game/data/tables/s_roguelike_map_floor';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { areEnemiesBeaten, canBeLit, canTreat, type Grid, GridKind, isChest, ROGUELIKE_MAX_CARD } from '../maze';
import { gridPicture, showPortal } from '../mazeViews';
import { RoguelikeMgr } from '../RoguelikeMgr';
import type { RoguelikeCardInfo } from '../records';
import { textsOfEvent } from './eventTexts';
import { WndRoguelikeEvent_tbl } from './RunCard';
import { WndRoguelikeObtain } from './WndRoguelikeObtain';

const ENEMIES_LEFT = 420000632;

const parts = {
  eName: Label,
  eIcon: Image,
  imgComp: UIComponent,
  desc: each(Label, 1, 2),
  gInfo: UIComponent,
  DataList: rows(WndRoguelikeEvent_tbl),
  btnYes: Button,
  btnNo: Button,
  btnOpen: Button,
};

/** Shows a portal, a chest or a station before the player uses it. */
export class WndRoguelikeEvent extends UIBase<typeof parts> {
  static get Ins(): WndRoguelikeEvent {
    return singleton(this);
  }

  private mGrid?: Grid;
  /** The hero whom the station will help; 0 if none is chosen. */
  private mExtData = 0;
  private readonly cards = new ArrayCollection<RoguelikeCardInfo>();
  /**
   * Both events belong to the guard, since exploring can change one grid or bring a whole new
   * list.
   */
  private readonly exploring = new RequestGuard(Evt.roguelikeGridChanged, Evt.roguelikeGridsArrived);

  Open(grid: Grid): void {
    this.mGrid = grid;
    // A hero chosen at an earlier station must not go along with the request for this grid.
    this.mExtData = 0;
    UIMgr.Ins.OpenWindow(WND.WndRoguelikeEvent);
  }

  CheckSel({ idCard }: RoguelikeCardInfo): boolean {
    return idCard === this.mExtData;
  }

  SetSel({ idCard }: RoguelikeCardInfo): void {
    this.mExtData = idCard;
    // The rows ask `CheckSel` while they draw, so all are redrawn to move the mark from the old
    // hero to the new one.
    this.cards.allUpdated();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.DataList.dataProvider = this.cards;
    this.tap(ui.btnYes, () => this.OnBtnYes());
    this.tap(ui.btnNo, () => this.SimpleClose());
    this.tap(ui.btnOpen, () => this.OnBtnOpen());
  }

  override OnUpdateUI(): void {
    const { ui, mGrid: grid } = this;
    const info = RoguelikeMgr.Ins.GetUserInfo();
    // After a relogin the grid is gone, and without run data the texts cannot be worked out.
    if (!grid || !info) return;
    const camp = s_roguelike_map_floor.Ins.Query(info.Floor, info.u8Camp);
    // The last argument tells whether this is the last map of the camp: with `sk_map_num` 3, map 2
    // gives false and map 3 gives true. It is undefined if the table has no such camp.
    const { name, desc1, desc2 } = textsOfEvent(grid, RoguelikeMgr.Ins.GetGridObj(), camp && info.u8Number >= camp.sk_map_num);
    const party = grid.nEventType === GridKind.station ? RoguelikeMgr.Ins.GetCardList().slice(0, ROGUELIKE_MAX_CARD) : [];
    // Empty places have the card id 0 and are dropped, as are heroes whom this station cannot
    // treat at their present health.
    this.cards.source = party.filter(({ idCard, nCardHpPer }) => idCard && canTreat(grid.nExtData1, nCardHpPer));
    ui.eName.text = name ? strGet(name) : '';
    ui.desc[1].text = desc1 ? strGet(desc1) : '';
    // The second text stands in for the list, so it appears only if there is no hero to choose.
    ui.desc[2].text = desc2 && !this.cards.length ? strGet(desc2) : '';
    visible(ui.desc[1], !!desc1);
    ui.eIcon.source = gridPicture(grid);
    showPortal(ui.imgComp, grid);
    // Chests have a single button to open them; portals and stations have yes and no.
    for (const part of [ui.btnYes, ui.btnNo, ui.gInfo]) visible(part, !isChest(grid));
    visible(ui.btnOpen, isChest(grid));
  }

  override OnHideWindow(): void {
    // Passing undefined takes the portal off the picture, so that it does not go on behind a
    // closed window.
    showPortal(this.ui.imgComp, undefined);
    this.ReloginClearData();
  }

  ReloginClearData(): void {
    this.mGrid = undefined;
    this.mExtData = 0;
    this.cards.removeAll();
  }

  private OnBtnYes(): void {
    // A missing grid, or one that cannot be lit, only closes the window. Otherwise it closes if
    // `explore` returns true, and stays open for another try if not.
    if (!this.mGrid || !canBeLit(this.mGrid) || this.explore(this.mGrid)) this.SimpleClose();
  }

  private OnBtnOpen(): void {
    const grid = this.mGrid;
    if (grid?.nEventType === GridKind.chest) {
      if (!this.explore(grid)) return;
    } else if (grid && RoguelikeMgr.Ins.GetUserInfo()) {
      // This kind of chest opens only after the enemies on the map are beaten. Otherwise a tip
      // says so, and the window closes in both cases.
      if (areEnemiesBeaten(RoguelikeMgr.Ins.GetGridObj())) WndRoguelikeObtain.Ins.Open(grid.nGrid);
      else errorTip_strGet(ENEMIES_LEFT);
    }
    this.SimpleClose();
  }

  private explore({ nGrid }: Grid): boolean {
    // The second argument is 0 unless a hero was chosen at a station.
    return this.exploring.send(MsgCommon.CreateUserRoguelikeExploreGridReq(nGrid, this.mExtData));
  }
}

registerWindow('WndRoguelikeEvent', WndRoguelikeEvent, parts, DIALOG);
