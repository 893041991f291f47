/*
 * Lists the hero chapters up to a few beyond the one played last and keeps their locks, countdowns
 * and stars current while the window is in use. allChapters groups the biography's map ids into
 * chapters, OnUpdateUI puts the visible ones into a collection, and the list draws a
 * WndHeroicBiographyTbl row for each. Progress on a map rebuilds that collection, whereas
 * main-line changes, star changes and a timer only refresh the rows in place.
 */
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rowsOf } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { openRules } from '#game/ui/common/openTips';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { AchieveGroup } from '#wire/AchieveGroup';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { WndAdventure } from '../adventure/WndAdventure';
import { IsCanOpen, lastPassed } from './biography';
import { HeroicMap2Chapter } from './HeroicMap2Chapter';
import { type HeroChapter, WndHeroicBiographyTbl } from './WndHeroicBiographyTbl';

const RULES = 10000050;
/** The list ends this many chapters after the one that was played last. */
const CHAPTERS_AHEAD = 3;
/**
 * The rows' countdowns run on this tick, and a chapter whose waiting time ends unlocks on screen
 * at most about half a second later.
 */
const TICK_MS = 500;

const parts = { DataList: rows(WndHeroicBiographyTbl), btnRule: Button };

/** The list of hero chapters. */
export class WndHeroicBiography extends UIBase<typeof parts> {
  static get Ins(): WndHeroicBiography {
    return singleton(this);
  }

  readonly IsCanOpen = IsCanOpen;

  private readonly chapters = new ArrayCollection<HeroChapter>();
  private readonly subscriptions = new Subscriptions(this);

  /**
   * The new-feature flag is set only once FuncOpen has agreed, so a refused attempt leaves it
   * untouched.
   */
  Open(): void {
    if (!FuncOpen(Func.heroicBiography, true)) return;
    OpenNewFlag.Ins.SetFlag(Func.heroicBiography);
    UIMgr.Ins.OpenWindow(WND.WndHeroicBiography);
  }

  override OnCreateWindow(): void {
    this.ui.DataList.dataProvider = this.chapters;
    this.tap(this.ui.btnRule, () => openRules(RULES));
  }

  override OnInit(): void {
    this.AddObserver(Evt.mapProgressChanged, this.OnUpdateUI);
    this.AddObserver(Evt.mainMapChanged, this.PartUI_Open);
    this.subscriptions.onGroup(AchieveGroup.biography, this.OnStarsChanged);
    this.subscriptions.every(TICK_MS, this.PartUI_Open);
  }

  /**
   * WndHeroicBiographyLevel calls this whenever it hides, even if this list is not on screen,
   * hence the check for visibility.
   */
  override OnUpdateUI(): void {
    if (!UIMgr.Ins.IsWndVisible(WND.WndHeroicBiography)) return;
    const current = HeroicMap2Chapter(lastPassed());
    // A last passed map 9 places after the first one lies in chapter 2, since floor(9 / 4) is 2,
    // so chapters 0 to 5 are listed. Before the first pass the chapter can be negative, which is
    // why the focus below is held at 0 or more.
    this.chapters.source = allChapters().filter(({ fakeChapter }) => fakeChapter <= current + CHAPTERS_AHEAD);
    MoveListFocus(this.ui.DataList, Math.max(current, 0), ZX_GLOBAL.HEROIC_TBL_HEIGHT);
  }

  override OnHideWindow(): void {
    this.chapters.removeAll();
    WndAdventure.Ins.UpdateFlags();
  }

  private PartUI_Open(): void {
    for (const row of rowsOf(this.ui.DataList, WndHeroicBiographyTbl)) row.PartUI_Open();
  }

  private OnStarsChanged(): void {
    for (const row of rowsOf(this.ui.DataList, WndHeroicBiographyTbl)) row.OnStarsChanged();
  }
}

/**
 * The ids are the keys of nested objects. JavaScript walks integer keys in ascending order, and
 * the rows rely on this when they take the first id of arrMapID as the chapter's first map.
 */
function allChapters(): HeroChapter[] {
  const mapIds = Object.values(s_sgmap.Ins.QueryMapObj(MapType.heroicBiography) ?? {}).flatMap((maps) =>
    Object.keys(maps ?? {}).map(Number),
  );
  return [...new Set(mapIds.map(HeroicMap2Chapter))].map((fakeChapter) => ({
    fakeChapter,
    arrMapID: mapIds.filter((mapId) => HeroicMap2Chapter(mapId) === fakeChapter),
  }));
}

registerWindow('WndHeroicBiography', WndHeroicBiography, parts);
