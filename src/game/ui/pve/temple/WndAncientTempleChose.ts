import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { Heard } from '#game/msg/EventData';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Tween } from '#platform/tween/Tween';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { AncientTempleChoseMap } from './AncientTempleChoseMap';
import { CHAPTERS_A_PAGE, chapterName, concernsTemple, currentChapter } from './temple';
import { WndAncientTempleBattle } from './WndAncientTempleBattle';

const SCROLL_MS = 300;

const parts = {
  title: Label,
  img_loop: UIComponent,
  map_scroller: Scroller,
  gComp: Group,
  mapdata: AncientTempleChoseMap,
  btnFight: Button,
};

/** The path through the current chapter of the ancient temple. */
export class WndAncientTempleChose extends UIBase<typeof parts> {
  static get Ins(): WndAncientTempleChose {
    return singleton(this);
  }

  private focus = 0;

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndAncientTempleChose);
  }

  get Chapter(): number {
    return currentChapter();
  }

  /** Scrolls until `y` is at the top of the view, or until the map ends. */
  ScrollFocus(y: number): void {
    const { gComp, map_scroller, mapdata } = this.ui;
    this.focus = y;
    if (!map_scroller.height || !mapdata.height) return;
    Tween.removeTweens(gComp);
    Tween.get(gComp).to({ scrollV: Math.max(0, Math.min(y, mapdata.height - map_scroller.height)) }, SCROLL_MS);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnFight, () => WndAncientTempleBattle.Ins.Open());
    for (const sized of [ui.map_scroller, ui.mapdata]) this.AddCtrlLsn(sized, () => this.ScrollFocus(this.focus), Events.RESIZE);
  }

  override OnInit(): void {
    this.AddObserver(Evt.mapProgressChanged, this.OnProgress);
  }

  override OnUpdateUI(): void {
    const { ui, Chapter: chapter } = this;
    ui.title.text = chapterName(chapter);
    ui.img_loop.visible = chapter > CHAPTERS_A_PAGE;
    ui.mapdata.SetSkinName(chapter);
  }

  override OnHideWindow(): void {
    this.focus = 0;
    this.ui.mapdata.StopArrow();
    Tween.removeTweens(this.ui.gComp);
  }

  private OnProgress(event: Heard<'mapProgressChanged'>): void {
    if (concernsTemple(event)) this.OnUpdateUI();
  }
}

registerWindow('WndAncientTempleChose', WndAncientTempleChose, parts);
