/*
 * Runs the map on which the player explores a camp, cell by cell. Opening it asks the server for
 * the grids; their arrival rebuilds `revealed`, the visible paths and boxes, which the cells query
 * through `GetDir` and `GetBox` as they draw. A tap goes to `OnGrid`, which explores, opens the
 * line-up for a fight or shows the event window. The answer comes back as a changed grid, which
 * may reveal more paths, or as progress, which moves on to the next map or closes the window. The
 * registrations at the end let the line-up and the battle read the chosen enemy and the run's
 * heroes.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_strFormat } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { ZXScrObserver } from '#core/scene/ZXScrObserver';
import { ImmUITween2End } from '#core/ui/animations';
import { MoveListFocus } from '#core/ui/listFocus';
import { rowsOf } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BtlRoguelikeReqParam } from '#game/battle/flow/params';
import { s_roguelike_map_floor } from '#game/data/tables/s_roguelike_map_floor';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { registerCardSource, registerFightMode } from '#game/ui/formation/lineUp/modes';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { GetTime } from '#platform/time/clock';
import { callLater, clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Tween } from '#platform/tween/Tween';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import { COLUMNS, cellsIn, type Exits } from '../grid';
import { canBeLit, FULL_HP, GridKind, GridState, isDone, isEnemy } from '../maze';
import { campName } from '../mazeViews';
import { RoguelikeMgr } from '../RoguelikeMgr';
import { WndRoguelikeRisk } from '../WndRoguelikeRisk';
import { cornerFor, RevealedPaths } from './RevealedPaths';
import { RunCard } from './RunCard';
import { WndRoguelikeBag } from './WndRoguelikeBag';
import { WndRoguelikeEvent } from './WndRoguelikeEvent';
import { WndRoguelikeInfo } from './WndRoguelikeInfo';
import { WndRoguelikeMap_tbl } from './WndRoguelikeMap_tbl';

const FLOOR_CLOSED = 420000607;
const TITLE = 420000614;
const ROWS = 10;
/**
 * Turns a row or column index into a scroll distance, so it has to match the size at which the
 * cells are laid out.
 */
const CELL_SIZE = 228;
const SCROLL_MS = 1000;
const REVEAL_MS = 700;
const FOLD_MS = 400;
const ACROSS = 1;
const DOWN = 2;

const parts = {
  bg: Image,
  mapName: Label,
  scr: Scroller,
  DataList: rows(WndRoguelikeMap_tbl),
  card: each(RunCard, 0, 4),
  btnBag: Button,
  btnExit: Button,
  btnForm: Button,
  ckForm: Button,
  open: TweenGroup,
  shrink: TweenGroup,
};

/** The current map of a camp, on which the player moves from grid to grid. */
export class WndRoguelikeMap extends UIBase<typeof parts> {
  static get Ins(): WndRoguelikeMap {
    return singleton(this);
  }

  /** A relogin need not clear these, because each opening sets them. */
  static readonly keptAtRelogin = ['mFloor', 'mCamp', 'mNumber'];

  private mFloor = 0;
  private mCamp = 1;
  private mNumber = 0;
  /**
   * Holds only cell ids. What a cell looks like comes from `RoguelikeMgr` and `revealed`, so a
   * change there needs a call to redraw.
   */
  private readonly mList = new ArrayCollection<number>();
  private revealed = new RevealedPaths();
  /** The map id and the grid of the enemy for whom the line-up's editor is open. */
  private mTarget = 0;
  private mTargetGrid = 0;
  /** Whether the formation panel is unfolded, and when it was last folded or unfolded. */
  private mShrink = false;
  private mTimer = 0;
  private redrawTimer = 0;
  private readonly subscriptions = new Subscriptions(this);
  private readonly exploring = new RequestGuard(Evt.roguelikeGridChanged);

  Open(floor: number, camp: number, number: number): void {
    // A floor opens once the one before it is passed, so the message names that one: for floor 5
    // it says 4.
    if (floor > RoguelikeMgr.Ins.GetCurFloor()) {
      errorTip_strFormat(FLOOR_CLOSED, floor - 1);
      return;
    }
    [this.mFloor, this.mCamp, this.mNumber] = [floor, camp, number];
    UIMgr.Ins.OpenWindow(WND.WndRoguelikeMap);
  }

  GetCurTargetId(): number {
    return this.mTarget;
  }

  GetTargetGrid(): number {
    return this.mTargetGrid;
  }

  GetCamp(): number {
    return this.mCamp;
  }

  GetDir(cell: number): Exits | undefined {
    return this.revealed.mPathObj.exitsOf(cell);
  }

  GetBox(cell: number): boolean {
    return this.revealed.mBoxObj.has(cell);
  }

  /** Called when the player has tapped a cell. */
  OnGrid(cell: number): void {
    const grid = RoguelikeMgr.Ins.GetGridInfo(cell);
    // Cells without a grid and grids already dealt with do not react.
    if (!grid || isDone(grid)) return;
    this.Move2Pos(cell, true);
    // Relies on the order of `GridKind`: the kinds up to `entrance` need no window and are
    // explored at once.
    if (grid.nEventType <= GridKind.entrance) this.exploring.send(MsgCommon.CreateUserRoguelikeExploreGridReq(cell));
    else if (isEnemy(grid)) this.OnForFight(grid.nExtData1, cell);
    else {
      // Lights the grid on the first tap only. The event window opens without waiting for the
      // answer.
      if (canBeLit(grid) && grid.u8State === GridState.unlit) MsgCommon.CreateUserRoguelikeLightGridReq(cell).send();
      WndRoguelikeEvent.Ins.Open(grid);
    }
  }

  OnForFight(target: number, grid: number): void {
    // Must be set before the editor opens, because the fight mode registered below reads the enemy
    // from here.
    [this.mTarget, this.mTargetGrid] = [target, grid];
    getWnd('WndForm').OpenForFight(MapType.roguelike, FormType.roguelike);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.DataList.dataProvider = this.mList;
    this.tap(ui.btnBag, () => WndRoguelikeBag.Ins.Open());
    this.tap(ui.btnExit, () => WndRoguelikeInfo.Ins.Open(this.mFloor, this.mCamp));
    this.tap(ui.btnForm, () => getWnd('WndForm').Open(FormType.roguelike, MapType.roguelike));
    this.tap(ui.ckForm, () => this.OnFold());
  }

  override OnInit(): void {
    // Rows start at 1, not 0, so this gives 100 cells with the ids 10 to 109.
    this.mList.source = cellsIn(1, ROWS, 0, COLUMNS - 1);
    // Asks for the grids of this camp. Until they come, `OnGridList` below draws those that are
    // already known.
    MsgCommon.CreateUserRoguelikeQueryGridListReq(this.mCamp).send();
    this.AddObserver(Evt.roguelikeProgressArrived, this.OnProgress);
    this.AddObserver(Evt.roguelikeCardsArrived, this.OnCards);
    this.AddObserver(Evt.roguelikeGridChanged, this.OnGridChanged);
    this.AddObserver(Evt.roguelikeGridsArrived, this.OnGridList);
    this.AddObserver(Evt.formationRead, this.PartUI_Form);
    this.subscriptions.on(ZXScrObserver, ZXScrObserver.SIZE_CHG, this.OnResize);
    this.subscriptions.on(this.ui.scr, Events.RESIZE, this.OnResize);
    // The heroes may have fallen before the map was opened, and then no new event would report it.
    this.checkWipe();
    // Puts the panel in its folded state without playing the animation, to match `mShrink`, which
    // is false.
    ImmUITween2End(this.ui.shrink);
    this.OnGridList();
  }

  override OnUpdateUI(): void {
    const { ui, mFloor, mCamp } = this;
    // A floor and camp missing from the table count as having one map.
    const maps = s_roguelike_map_floor.Ins.Query(mFloor, mCamp)?.sk_map_num ?? 1;
    ui.bg.source = `yw222_${mCamp}_jpg`;
    ui.mapName.text = strFormat(TITLE, mFloor, campName(mCamp), this.mNumber, maps);
    this.PartUI_Cells();
    this.PartUI_Form();
  }

  override OnHideWindow(): void {
    // A redraw still waiting would otherwise run on the closed window.
    clearTimeOut(this.redrawTimer);
    Tween.removeTweens(this.ui.DataList);
    this.mList.removeAll();
    // The next opening may show another camp, whose cells have the same ids, so old paths must not
    // remain.
    this.revealed = new RevealedPaths();
    this.mTarget = this.mTargetGrid = this.mTimer = this.redrawTimer = 0;
    this.mShrink = false;
  }

  private get cells(): WndRoguelikeMap_tbl[] {
    return rowsOf(this.ui.DataList, WndRoguelikeMap_tbl);
  }

  private PartUI_Cells(): void {
    this.mList.allUpdated();
  }

  private PartUI_Form(): void {
    const ids = ZxFormMgr.Ins.GetFInfo(FormType.roguelike)?.posObj ?? [];
    // Empty positions and heroes without a card are dropped and the rest move up: the ids 7, 0, 9
    // give two cards, in slots 0 and 1.
    const cards = ids.flatMap((id) => (id && RoguelikeMgr.Ins.GetCardInfo(id)) || []);
    // Slots beyond the last card get undefined and hide themselves.
    for (const [n, slot] of this.ui.card.entries()) slot.Show(cards.at(n));
  }

  private Move2Pos(cell: number, animate: boolean): void {
    const { DataList: list } = this.ui;
    const { down, across } = cornerFor(cell);
    // An earlier scroll that is still running would pull the list away from the new goal.
    Tween.removeTweens(list);
    if (animate) {
      // Keeps the goal within the scrollable range. Cell 74 is in row 7 and column 4, so
      // `cornerFor` gives 4 down and 3 across, that is 912 and 684. If there is room for only 700
      // downwards, it stops at 700; if the content is smaller than the list, it stays at 0.
      const within = (index: number, room: number) => Math.max(0, Math.min(index * CELL_SIZE, room));
      const [scrollV, scrollH] = [within(down, list.contentHeight - list.height), within(across, list.contentWidth - list.width)];
      Tween.get(list).to({ scrollV, scrollH }, SCROLL_MS);
    } else
      callLater(() => {
        // The window may have lost its skin by the time this delayed call runs.
        if (!this.curSkin) return;
        // The layout must be up to date first, since the cells have only just been put into the
        // list.
        this.curSkin.validateNow();
        MoveListFocus(list, down, CELL_SIZE, 0, false, DOWN);
        MoveListFocus(list, across, CELL_SIZE, 0, false, ACROSS);
      }, this);
  }

  private OnFold(): void {
    // Ignores taps until the 400 ms of the last folding are over, so that the two animations do
    // not overlap. An `mTimer` of 0 means that the panel has not been moved since opening.
    if (this.mTimer && GetTime() - this.mTimer < FOLD_MS) return;
    this.mTimer = GetTime();
    this.mShrink = !this.mShrink;
    // The flag has just been switched: true now plays `open`, false plays `shrink`.
    this.PlayUITween(this.mShrink ? this.ui.open : this.ui.shrink, 0);
  }

  private OnResize(): void {
    // The list needs its new size before the cells are redrawn.
    this.ui.DataList.validateNow();
    this.OnUpdateUI();
  }

  private OnProgress(): void {
    const info = RoguelikeMgr.Ins.GetUserInfo();
    if (!info) return;
    // The run of this camp is won, unless the player is repeating a finished camp, where
    // `hasFinished` proves nothing.
    if (!info.bRepeatCamp && info.hasFinished(this.mCamp)) {
      WndRoguelikeRisk.Ins.SetRes(true);
      this.SimpleClose();
    } else if (info.u8Number !== this.mNumber) {
      // Another map of the same camp has begun. Only the title and the cells are refreshed here;
      // the paths are rebuilt in `OnGridList`.
      this.mNumber = info.u8Number;
      this.OnUpdateUI();
    }
  }

  private OnCards(): void {
    this.PartUI_Form();
    this.checkWipe();
  }

  private checkWipe(): void {
    const cards = RoguelikeMgr.Ins.GetCardList().filter(({ idCard }) => idCard);
    // An empty list is no defeat, so the length is checked first. Otherwise it takes just one hero
    // with health left to go on.
    if (cards.length && !cards.some(({ nCardHpPer }) => nCardHpPer)) WndRoguelikeInfo.Ins.OpenForReborn();
  }

  private OnGridList(): void {
    const info = RoguelikeMgr.Ins.GetUserInfo();
    if (!info) return;
    // Starts from nothing, because adding to the old paths would mix those of two maps.
    this.revealed = new RevealedPaths();
    // The run data also name the layout, through `nGroup` and `nSN`.
    const cell = this.revealed.addAll(info, RoguelikeMgr.Ins.GetGridObj());
    this.PartUI_Cells();
    // Without an unexplored end or an entrance there is nothing to show, and the view stays where
    // it is.
    if (cell) this.Move2Pos(cell, false);
  }

  private OnGridChanged({ data: cell }: Heard<'roguelikeGridChanged'>): void {
    const [info, grid] = [RoguelikeMgr.Ins.GetUserInfo(), RoguelikeMgr.Ins.GetGridInfo(Number(cell))];
    if (!info || !grid) return;
    // Extends the visible paths in place, and returns the cells that are on a path for the first
    // time.
    const fresh = this.revealed.OnAddObj(info, grid);
    // With no new path there is nothing to reveal step by step, so the whole map is redrawn at
    // once.
    if (!fresh.length) {
      this.PartUI_Cells();
      return;
    }
    // Only the rows of newly reached cells get `OnShow`. The changed grid itself is left out, as
    // the next line updates it.
    for (const row of this.cells) if (row.data !== grid.nGrid && fresh.includes(row.data)) row.OnShow();
    this.mList.itemUpdated(grid.nGrid);
    clearTimeOut(this.redrawTimer);
    // The full redraw waits 700 ms for the new cells to appear. It is needed because older cells
    // that a new path crosses have gained exits but are not in `fresh`. Another change within that
    // time starts the wait again.
    this.redrawTimer = setTimeOut(this.PartUI_Cells, this, REVEAL_MS);
  }
}

registerWindow('WndRoguelikeMap', WndRoguelikeMap, parts, {});

registerFightMode(MapType.roguelike, {
  form: FormType.roguelike,
  // A function, so the enemy is read when the line-up needs it and not when this module loads.
  enemy: () => ({ id: WndRoguelikeMap.Ins.GetCurTargetId(), form: FormType.roguelike, queryType: E_QUERY_INFO_TYPE.eQIT_MAP }),
  battle: () =>
    Object.assign(new BtlRoguelikeReqParam(), { mapId: WndRoguelikeMap.Ins.GetCurTargetId(), nGrid: WndRoguelikeMap.Ins.GetTargetGrid() }),
});

// For this formation the line-up takes heroes and their health from the run, so wounds from
// earlier fights count.
registerCardSource(FormType.roguelike, {
  cards: () => RoguelikeMgr.Ins.GetCardList(),
  find: (id) => RoguelikeMgr.Ins.GetCardInfo(id),
  // Health is a share of `FULL_HP`, not a number of points. A hero without a card counts as
  // fallen.
  health: (id) => ({ hp: RoguelikeMgr.Ins.GetCardInfo(id)?.nCardHpPer ?? 0, maxHp: FULL_HP }),
  percentOnly: true,
});
