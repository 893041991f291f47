import { DegreeWithY, footOf, GetDistance, middleOf, type Point } from '#core/base/geometry';
import { log } from '#core/host/log';
import { getScreenHeight, getScreenWidth } from '#core/scene/screenSize';
import { ComponentEx } from '#core/ui/ComponentEx';
import { each, optional } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_chaptermap } from '#game/data/tables/s_chaptermap';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { getWnd } from '#game/ui/getWnd';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Tween } from '#platform/tween/Tween';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Rect } from '#platform/ui/Rect';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { MapType } from '#wire/MapType';
import { UserData } from '#wire/UserData';
import { UIEffect } from '../common/UIEffect';
import { EftPos, tmpEft } from '../common/UIEftParam';
import { NickNameComp } from './NickNameComp';
import { WorldMapRunState } from './WorldMapRunState';

const DEFAULT_SKIN = 'WorldMap_tbl1Skin';
/** The distance from the lower edge of the chapter's map to that of the screen. */
const BELOW = 574;
const LARGE = '_LSkin';
const SMALL_SCALE = 0.71;
/** A button with this in its name is a landmark: it is shown even while the player is far from it. */
const LANDMARK = 'big';

/** How far the player is with a map. */
enum Look {
  ahead = 0,
  current = 1,
  passed = 2,
}

const parts = {
  /** One button for each map. Skins differ in how many they have. */
  m: each(optional(Button), 1, 40),
  head: Group,
  eftModel: Group,
  eftTitle: Group,
  eftJian: Group,
  legendJourney: UIComponent,
  /** Moves along the line to the next map while that line is being drawn. */
  toLink: UIComponent,
  path: Group,
  arrow: UIComponent,
  arrowtween: TweenGroup,
};

const isLarge = ({ skinName }: Button): boolean => String(skinName).includes(LARGE);

/** The way through a chapter: its maps, the player's figure on the current one, and an arrow on the next. */
export class WndWorldMapComponent extends ComponentEx<typeof parts> {
  private readonly mNickName = new NickNameComp();
  private readonly nPath = Object.assign(new Rect(), {
    width: 8,
    anchorOffsetX: 4,
    fillColor: 0xffe08a,
    ellipseWidth: 8,
    ellipseHeight: 8,
  });
  /** Map id → its button. */
  private readonly mBtnObj = new Map<number, Button>();
  private pCurMap?: s_sgmap_item;
  private mBtlIndex = 0;
  private mAllIndex = 0;
  /** Both ends of the line to the next map, while that line is still to be drawn. */
  private oMapCtrl?: Button;
  private nMapCtrl?: Button;
  private arrowTimer = 0;
  /** What moves on the map: the figure, or the end of the line. It belongs to the skin with which it has started. */
  private runner?: UIComponent;

  /** The map that the player has to win next. */
  GetCurMap(): number {
    return getWnd('WndWorldMap').GetNormalMapID();
  }

  /** The map that the player is on. A chapter that waits to be opened does not count yet. */
  private get shownMap(): s_sgmap_item | undefined {
    const id = this.GetCurMap();
    const map = s_sgmap.Ins.Query(id);
    const isWaiting = map?.sk_activity_type === MapType.mainLine && UserDataMgr.Ins.GetData(UserData.newChapterWaits);
    const shown = isWaiting ? s_sgmap.Ins.Query(id - 1) : map;
    if (!shown) log.Print(`无地图: ${isWaiting ? id - 1 : id}`);
    return shown;
  }

  /** Each chapter may have a look of its own. */
  UpdateSkinName(): void {
    const map = this.shownMap;
    if (!map) return;
    const before = this.skinName;
    this.mySkin = s_chaptermap.Ins.Query(map.sk_chapter, map.sk_activity_type)?.sk_map_tbl || DEFAULT_SKIN;
    if (this.skinName === before) this.OnUpdateUI();
  }

  override OnCreate(): void {
    this.tap(this.ui.head, () => this.OnBtnHead());
    this.UpdatePos();
    this.mNickName.Create(this.ui.head);
    this.OnUpdateUI();
  }

  UpdatePos(): void {
    this.validateNow();
    this.x = (getScreenWidth() - this.width) / 2;
    this.y = getScreenHeight() - BELOW - this.height;
  }

  // ---- the chapter

  /** Redraws the map. With `run`, the line to the next map is drawn as an animation. */
  OnUpdateUI(run = false): void {
    const map = this.shownMap;
    if (!this.skin || !map) return;
    this.validateNow();
    this.clearFigure();
    visible(this.ui.legendJourney, map.sk_activity_type === MapType.mainLine);
    const chapter = Object.values(s_sgmap.Ins.QueryMapGroup(map.sk_activity_type, map.sk_chapter) ?? {});
    if (!chapter.length) return;
    this.mBtnObj.clear();
    this.pCurMap = this.oMapCtrl = this.nMapCtrl = undefined;
    this.nPath.parent?.removeChild(this.nPath);
    this.mAllIndex = chapter.length + 1;
    for (const [i, button] of this.ui.m.entries()) {
      const one = chapter[i - 1];
      const look = !one || one.sk_id > map.sk_id ? Look.ahead : one === map ? Look.current : Look.passed;
      visible(button, !!one && (one.sk_id <= map.sk_id + 1 || button.name.includes(LANDMARK) || getWnd('WndWorldMap').NeedShowSmallMapBtn));
      button.enabled = !!one;
      if (!one) continue;
      this.mBtnObj.set(one.sk_id, button);
      this.MapBtnIcon(i, one.sk_activity_type, look);
    }
    const current = this.mBtnObj.get(map.sk_id);
    visible(this.ui.head, !!current);
    if (current) this.placeFigure(map, current, run);
    this.mNickName.SetData(this.pCurMap, this.mBtlIndex, this.mAllIndex);
    if (run) this.RunToLink();
  }

  /** `slot`: the number of the map within its chapter, from 1. */
  MapBtnIcon(slot: number, mapType: number, look: Look): void {
    const button = this.ui.m[slot];
    if (!button) return;
    button.icon = `ywbattlebg043_${isLarge(button) ? 2 : 1}${look}${mapType === MapType.voidTower ? 'a' : ''}_png`;
    this.showPicture(button, true);
  }

  private placeFigure(map: s_sgmap_item, current: Button, run: boolean): void {
    const next = this.mBtnObj.get(map.sk_id + 1);
    this.pCurMap = map;
    this.mBtlIndex = [...this.mBtnObj.keys()].indexOf(map.sk_id) + 1;
    Object.assign(this.ui.head, footOf(current));
    this.playFigure('d_show', next);
    if (next) Object.assign(this.ui.arrow, footOf(next));
    if (!run) {
      visible(this.ui.arrow, !!next);
      if (next) this.drawPath(middleOf(current), middleOf(next));
      return;
    }
    this.oMapCtrl = current;
    this.nMapCtrl = next;
    Object.assign(this.ui.toLink, middleOf(current));
    if (next && !isLarge(next)) this.showPicture(next, false);
    this.ShowNickName();
  }

  /** The figure faces the button `to`. */
  private playFigure(action: string, to: Button | undefined): void {
    const { eftModel, head } = this.ui;
    eftModel.scaleX = to && footOf(to).x < head.x ? -1 : 1;
    UIEffect.AddEffectFront(eftModel, tmpEft.get().SetEft('xiaoren').SetAction(action).SetEftPos(EftPos.bottom));
  }

  private clearFigure(): void {
    const { eftModel, eftTitle, eftJian, arrow } = this.ui;
    for (const holder of [eftModel, eftTitle, eftJian]) UIEffect.DelSeqAni(holder);
    if (this.runner) Tween.removeTweens(this.runner);
    clearTimeOut(this.arrowTimer);
    visible(arrow, false);
  }

  private showPicture({ parts: { Img_btn, iconDisplay } }: Button, show: boolean): void {
    for (const part of [Img_btn, iconDisplay]) if (part instanceof UIComponent) part.visible = show;
  }

  // ---- on to the next map

  /** The figure runs to the map that has just been reached. */
  MoveToNewMap(): void {
    const { ImmNextChapter: isTower } = getWnd('WndWorldMap');
    const id = this.GetCurMap();
    const map = s_sgmap.Ins.Query(id);
    if (!this.skin || !map || (!isTower && UserDataMgr.Ins.GetData(UserData.newChapterWaits))) return;
    const before = s_sgmap.Ins.Query(id - 1);
    if (before && before.sk_chapter !== map.sk_chapter) {
      if (isTower) getWnd('WndWorldMap').OnUpdateUI();
      return;
    }
    this.clearFigure();
    this.mNickName.OnHide();
    const button = this.mBtnObj.get(id);
    const arrive = () => this.OnUpdateUI(!isTower);
    if (!button) {
      arrive();
      return;
    }
    this.playFigure('d_run', button);
    this.runner = this.ui.head;
    Tween.get(this.runner)
      .to(footOf(button), 2 * ZX_GLOBAL.RUNMAP_MOVE_TIME)
      .call(arrive);
  }

  ShowNickName(): void {
    if (getWnd('WndWorldMap').runState === WorldMapRunState.link) this.mNickName.PlayShow(this.pCurMap, this.mBtlIndex, this.mAllIndex);
  }

  /** Draws the line to the next map as an animation, once for each victory. */
  RunToLink(): void {
    const { oMapCtrl: from, nMapCtrl: to } = this;
    if (getWnd('WndWorldMap').runState !== WorldMapRunState.link) return;
    getWnd('WndWorldMap').runState = WorldMapRunState.nothing;
    if (!from || !to) return;
    const { toLink, arrowtween } = this.ui;
    this.StopUITween(arrowtween);
    this.runner = toLink;
    Tween.get(toLink, { onChange: () => this.drawPath(middleOf(from), toLink) })
      .to(middleOf(to), ZX_GLOBAL.RUN_TO_LINK)
      .call(() => this.reachLink(to));
  }

  private drawPath(from: Point, to: Point): void {
    const { nPath } = this;
    Object.assign(nPath, from);
    nPath.rotation = DegreeWithY(from.x - to.x, from.y - to.y);
    nPath.height = GetDistance(from.x, from.y, to.x, to.y);
    this.ui.path.addChild(nPath);
  }

  private reachLink(button: Button): void {
    this.nMapCtrl = undefined;
    this.showPicture(button, true);
    const { rect1 } = button.parts;
    if (!(rect1 instanceof UIComponent)) return;
    const shown = tmpEft
      .get()
      .SetEft('xindidian')
      .SetAction('ani')
      .SetPlayCount(1)
      .SetScale(isLarge(button) ? 1 : SMALL_SCALE);
    UIEffect.AddEffectFront(
      rect1,
      shown.SetCB(() => {
        this.arrowTimer = setTimeOut(this.showArrow, this, ZX_GLOBAL.ARROW_DELAY_TIME);
      }),
    );
  }

  private showArrow(): void {
    visible(this.ui.arrow, true);
    this.PlayUITween(this.ui.arrowtween, 0);
  }

  // ---- battles

  /** Shows that the figure is fighting. */
  OnBtlStart(): void {
    if (!this.skin) return;
    const { eftTitle, eftJian } = this.ui;
    const { rect1 } = this.nMapCtrl?.parts ?? {};
    if (rect1 instanceof UIComponent) UIEffect.DelSeqAni(rect1);
    this.mNickName.StopShow();
    this.OnUpdateUI();
    UIEffect.AddEffectFront(eftTitle, tmpEft.get().SetEft('ui_zhandouzi').SetEftPos(EftPos.bottom));
    UIEffect.AddEffectFront(eftJian, tmpEft.get().SetEft('ui_guangxiaojian').SetEftPos(EftPos.bottom));
  }

  OnBtlEnd(): void {
    for (const mark of [this.ui.eftTitle, this.ui.eftJian]) UIEffect.DelSeqAni(mark);
  }

  private OnBtnHead(): void {
    if (s_sgmap.Ins.Query(this.GetCurMap())?.sk_activity_type === MapType.mainLine) getWnd('WndLegendJourney').OpenWindow();
  }
}
registerView('WndWorldMapComponent', WndWorldMapComponent, parts, DEFAULT_SKIN);
