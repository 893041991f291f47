/*
 * Shows one hero chapter at a time, with the stars, state and name of each boss, and lets the
 * player page between chapters. The field chapter drives everything: Open and turn set it, and
 * OnUpdateUI redraws the bosses, star boxes and arrows from it. A tap on a boss within reach leads
 * on to WndHeroicBiographyLevelReady. On hiding, the window has the chapter list redraw itself, so
 * that its rows and focus follow the progress made here.
 */
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_achieve } from '#game/data/tables/s_achieve';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Msgh5new } from '#game/msg/Msgh5new';
import { MainCommon } from '#game/ui/common/MainCommon';
import { openRules } from '#game/ui/common/openTips';
import { UIEffect } from '#game/ui/common/UIEffect';
import { EftPos, tmpEft } from '#game/ui/common/UIEftParam';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { AchieveGroup } from '#wire/AchieveGroup';
import { Evt } from '#wire/Evt';
import { BIOGRAPHY_STARS } from '../clearance/steps';
import { StarBoxes, starBoxParts } from '../parts/StarBoxes';
import {
  CHAPTER_STARS,
  endChapter,
  HAS_ALL_STARS,
  lastPassed,
  MAPS_A_CHAPTER,
  MOST_STARS,
  mapsOfChapter,
  showBoss,
  showStars,
  starsOn,
} from './biography';
import { WndHeroicBiography } from './WndHeroicBiography';
import { WndHeroicBiographyLevelReady } from './WndHeroicBiographyLevelReady';

const RULES = 10000053;
const PASS_THE_ONE_BEFORE = 10000054;
const NEXT_MARK = 'ui_dtzd';
/**
 * Bosses are numbered from 0 and stars from 1, so the part names run from 0 to 3 for both, but for
 * different reasons: four bosses, and star0 to star3 as one row of stars for each of them.
 */
const LAST = MAPS_A_CHAPTER - 1;

const parts = {
  ...starBoxParts,
  mapName: Label,
  nick_name: each(Label, 0, LAST),
  role_boss: each(UIMapRole, 0, LAST),
  /** Receives the taps on a boss, and holds the mark of the next boss. */
  g_boss: each(Group, 0, LAST),
  /** Shown in place of a boss from whom the player has all stars. */
  item_boss: each(UIComponent, 0, LAST),
  star0: each(Image, 1, MOST_STARS),
  star1: each(Image, 1, MOST_STARS),
  star2: each(Image, 1, MOST_STARS),
  star3: each(Image, 1, MOST_STARS),
  btnLeft: Button,
  btnRight: Button,
  flagLeft: UIComponent,
  flagRight: UIComponent,
  btnRule: Button,
};

/** One hero chapter: its four bosses, and its star boxes. */
export class WndHeroicBiographyLevel extends UIBase<typeof parts> {
  static get Ins(): WndHeroicBiographyLevel {
    return singleton(this);
  }

  /**
   * Counted from 0, as in HeroicMap2Chapter. It must be set before the window opens, because
   * OnUpdateUI reads it.
   */
  private chapter = 0;
  private readonly subscriptions = new Subscriptions(this);
  /**
   * The parts and the skin are handed over through a function, so they are looked up when the
   * boxes need them and not while this object is being constructed.
   */
  private readonly boxes = new StarBoxes(() => ({ ui: this.ui, skin: this.curSkin }), AchieveGroup.biography, CHAPTER_STARS);

  Open(heroChapter: number): void {
    this.chapter = heroChapter;
    UIMgr.Ins.OpenWindow(WND.WndHeroicBiographyLevel);
  }

  OpenEnd(): void {
    this.Open(endChapter());
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    for (const box of [ui.btnBox, ui.boxEft]) this.tap(box, (n) => this.boxes.Press(n));
    this.tap(ui.g_boss, (n) => this.OnBoss(n));
    this.tap(ui.item_boss, () => errorTip_strGet(HAS_ALL_STARS));
    this.tap(ui.btnLeft, () => this.turn(-1));
    this.tap(ui.btnRight, () => this.turn(1));
    this.tap(ui.btnRule, () => openRules(RULES));
  }

  override OnInit(): void {
    this.AddObserver(Evt.mapProgressChanged, this.OnUpdateUI);
    this.subscriptions.onGroup(AchieveGroup.biography, this.OnStarsChanged);
  }

  override AskServer(): void {
    Msgh5new.CreateMSGT7VQ_QUERY_ELITE_MAP_REQ().send();
  }

  /**
   * mapsOfChapter gives four entries whatever the tables hold, with undefined for a map that does
   * not exist. Each boss position is therefore redrawn, and nothing of the chapter shown before
   * stays behind.
   */
  override OnUpdateUI(): void {
    for (const [n, map] of mapsOfChapter(this.chapter).entries()) this.PartUI_Map(n, map);
    this.boxes.Show(BIOGRAPHY_STARS + this.chapter);
    this.PartUI_Arrows();
  }

  override OnHideWindow(): void {
    WndHeroicBiography.Ins.OnUpdateUI();
  }

  private PartUI_Map(n: number, map: s_sgmap_item | undefined): void {
    const { ui } = this;
    const stars = map ? starsOn(map.sk_id) : 0;
    showStars([ui.star0, ui.star1, ui.star2, ui.star3][n].entries(), stars);
    ui.nick_name[n].text = map?.sk_nickname ?? '';
    ui.item_boss[n].visible = stars >= MOST_STARS;
    ui.g_boss[n].visible = ui.role_boss[n].visible = !!map && stars < MOST_STARS;
    if (!map) return;
    const next = lastPassed() + 1;
    ui.mapName.text = map.sk_name;
    showBoss(ui.role_boss[n], map);
    // With 3000005 passed last, next is 3000006. Maps 3000004 and 3000005 keep their colours,
    // 3000006 gets the mark, and 3000007 gets the filter.
    MainCommon.setComponentWithColorFilter(ui.role_boss[n], ZX_GLOBAL.HEROIC_ROLE_FILTER, map.sk_id > next);
    // The same four groups serve every chapter, so a mark left from an earlier chapter or an
    // earlier state has to be removed explicitly.
    if (map.sk_id === next) UIEffect.AddEffectFront(ui.g_boss[n], tmpEft.get().SetEft(NEXT_MARK).SetEftPos(EftPos.bottom));
    else UIEffect.DelSeqAni(ui.g_boss[n]);
  }

  private PartUI_Arrows(): void {
    const { ui, chapter } = this;
    // The star achievements of the chapters have consecutive numbers, so adding the chapter to
    // BIOGRAPHY_STARS finds the one whose boxes can be claimed.
    const hasBox = (heroChapter: number) => !!s_achieve.Ins.QueryCanGet(BIOGRAPHY_STARS + heroChapter);
    ui.btnLeft.visible = chapter > 0;
    ui.btnRight.visible = chapter < endChapter();
    ui.flagLeft.visible = ui.btnLeft.visible && hasBox(chapter - 1);
    ui.flagRight.visible = ui.btnRight.visible && hasBox(chapter + 1);
  }

  /**
   * Redraws only what depends on the star achievements. The arrows are included because their
   * flags announce boxes in the neighbouring chapters.
   */
  private OnStarsChanged(): void {
    this.boxes.OnChanged();
    this.PartUI_Arrows();
  }

  private turn(by: number): void {
    // Clamping covers a tap that comes when there is nothing further on that side: in chapter 0 a
    // step of -1 gives max(0, -1), which stays 0.
    this.chapter = Math.max(0, Math.min(this.chapter + by, endChapter()));
    this.OnUpdateUI();
  }

  private OnBoss(n: number): void {
    const map = mapsOfChapter(this.chapter)[n];
    if (!map) return;
    // The player may replay passed maps and fight the one directly after them. Anything later is
    // refused here, since the filter on the boss only changes its looks.
    if (map.sk_id <= lastPassed() + 1) WndHeroicBiographyLevelReady.Ins.Open(map.sk_id);
    else errorTip_strGet(PASS_THE_ONE_BEFORE);
  }
}

registerWindow('WndHeroicBiographyLevel', WndHeroicBiographyLevel, parts);
