import { singleton } from '#core/host/singleton';
import { ZXScrObserver } from '#core/scene/ZXScrObserver';
import { MoveListFocus } from '#core/ui/listFocus';
import { rowShowing } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { s_chaptermap_item } from '#game/data/tables/s_chaptermap';
import { s_chaptermap } from '#game/data/tables/s_chaptermap';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import type { WndFinger } from '#game/guide/WndFinger';
import { WndFingerMgr } from '#game/guide/WndFingerMgr';
import { ZXMapMgr } from '#game/map/run/ZXMapMgr';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { WndBarrageTalkBattle } from '#game/ui/hub/panel/WndBarrageTalkBattle';
import { WND } from '#game/ui/windows';
import { WndWorldMap } from '#game/ui/worldMap/WndWorldMap';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UserData } from '#wire/UserData';
import { chaptersAround, currentChapter, isNewChapterWaiting, mapsOfChapter } from './chapters';
import { WndLegendJourneyTbl } from './WndLegendJourneyTbl';

const UNLOCK_DELAY_MS = 300;
/** After a change of the screen's size, the list needs this long until it can be scrolled. */
const RESIZE_DELAY_MS = 200;

const parts = { list: rows(WndLegendJourneyTbl) };

/** The journey through the chapters of the main line. A new chapter is unlocked here. */
export class WndLegendJourney extends UIBase<typeof parts> {
  static get Ins(): WndLegendJourney {
    return singleton(this);
  }

  private playNext = false;
  private curChapter = 0;
  private finger?: WndFinger;
  private giveUpCard?: () => void;
  private readonly chapters = new ArrayCollection<s_chaptermap_item>();

  /** Opens the window. With `nextChapter`, it shows how the new chapter is unlocked. */
  OpenWindow(nextChapter = false): void {
    this.playNext = nextChapter;
    UIMgr.Ins.OpenWindow(WND.WndLegendJourney);
  }

  GetCurChapter(): number {
    return this.curChapter;
  }

  GetArrChapter(chapter: number): s_sgmap_item[] {
    return mapsOfChapter(chapter);
  }

  GetPlayNext(): boolean {
    return this.playNext;
  }

  /** The window removes the finger when it closes. */
  SetFinger(finger: WndFinger | undefined): void {
    WndFingerMgr.DeleteFinger(this.finger);
    this.finger = finger;
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.chapters;
  }

  override OnInit(): void {
    if (this.playNext && isNewChapterWaiting()) UserDataMgr.Ins.SetData(UserData.newChapterWaits, 0);
    this.curChapter = currentChapter();
    ZXScrObserver.addEventListener(ZXScrObserver.SIZE_CHG, this.OnResize, this);
  }

  override OnUpdateUI(): void {
    const table = s_chaptermap.Ins;
    this.chapters.source = chaptersAround(this.curChapter, table.GetMaxChapter()).flatMap((chapter) => table.Query(chapter) ?? []);
    MoveListFocus(this.ui.list, 0, 0);
    // A redraw plays the unlocking once more, and the hand comes after it.
    this.SetFinger(undefined);
    if (this.playNext) this.toCurrentCard((card) => card.PlayUnlock(), UNLOCK_DELAY_MS);
  }

  override OnHideWindow(): void {
    ZXScrObserver.removeEventListener(ZXScrObserver.SIZE_CHG, this.OnResize, this);
    this.ReloginClearData();
    WndWorldMap.Ins.OnUpdateUI();
    WndBarrageTalkBattle.Ins.OnUpdateUI();
    ZXMapMgr.Ins.StartRunMap();
  }

  ReloginClearData(): void {
    this.SetFinger(undefined);
    this.playNext = false;
    this.curChapter = 0;
    this.giveUpCard = undefined;
    this.chapters.removeAll();
  }

  private OnResize(): void {
    if (this.finger) this.toCurrentCard((card) => card.PointAt(this.finger), RESIZE_DELAY_MS);
  }

  private toCurrentCard(act: (card: WndLegendJourneyTbl) => void, afterMs: number): void {
    const find = () => rowShowing(this.ui.list, WndLegendJourneyTbl, ({ sk_chapter_id }) => sk_chapter_id === this.curChapter);
    this.giveUpCard?.();
    this.giveUpCard = this.whenThere(find, act, afterMs);
  }
}

/** The new chapter follows the results of a battle, which come wherever the player is. So it has its place right below them. */
const UNDER_RESULTS = WND.WndBattleProfitUp + 0.5;
registerWindow('WndLegendJourney', WndLegendJourney, parts, { uiZIndex: UNDER_RESULTS, need_black: UNDER_RESULTS });
