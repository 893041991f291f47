import { footOf, type Point } from '#core/base/geometry';
import { ComponentEx } from '#core/ui/ComponentEx';
import { each, optional } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { setComponentGray } from '#game/ui/common/main/colours';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { EftPos, tmpEft } from '#game/ui/common/UIEftParam';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { Tween } from '#platform/tween/Tween';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { chapterOn, HOLY_LINES, lastPassedOn } from './holyLines';

const LARGE_SKIN = 'League_HolyLandMap_LSkin';
export const pathSkinOf = (line: number): string => `League_HolyLandMap_tbl${line + 1}Skin`;

enum Look {
  ahead = 0,
  current = 1,
  passed = 2,
}

const parts = {
  /** The maps of a chapter. A skin has as many points as it needs. */
  m: each(optional(Button), 1, 25),
  head: Group,
  eftModel: Group,
  map_name: Label,
  eft_name: Group,
  arrow: UIComponent,
  arrowtween: TweenGroup,
};

/** The way through a line's running chapter: the figure stands on the last map passed, and an arrow shows the next. */
export class HolyLandPath extends ComponentEx<typeof parts> {
  /** Called with the point that the window is to scroll to. */
  onFocus?: (point: Point) => void;
  private line = 0;
  /** The point that is being revealed. */
  private mPoint?: Button;

  Show(line: number): void {
    const isWorn = this.skinName === pathSkinOf(line);
    this.line = line;
    if (isWorn) this.Draw();
    else this.mySkin = pathSkinOf(line);
  }

  override OnCreate(): void {
    this.Draw();
  }

  /** Draws the path as it is now. A walk that is still running ends. */
  Draw(): void {
    if (!this.skin) return;
    const { ui, reached } = this;
    this.Stop();
    this.validateNow();
    for (const [n, point] of ui.m.entries()) if (point) this.drawPoint(n, point);
    const [here, next] = [this.pointAt(reached), this.pointAt(reached + 1)];
    visible(ui.head, !!here);
    visible(ui.arrow, !!next);
    if (here) this.stand(here, next);
    if (next) {
      Object.assign(ui.arrow, footOf(next));
      this.PlayUITween(ui.arrowtween, 0);
    }
    const focus = here ?? next;
    if (focus) this.onFocus?.(footOf(focus));
  }

  /** The figure runs to the map that has just been passed. Then the next one is revealed. */
  Walk(): void {
    this.Draw();
    const { ui, reached } = this;
    const [from, to] = [this.pointAt(reached - 1), this.pointAt(reached)];
    if (!this.skin || !to) return;
    visible(ui.arrow, false);
    if (!from) {
      this.reveal();
      return;
    }
    Object.assign(ui.head, footOf(from));
    visible(ui.map_name, false);
    this.play('d_run', to);
    Tween.get(ui.head)
      .to(footOf(to), 2 * ZX_GLOBAL.RUNMAP_MOVE_TIME)
      .call(() => this.arrive(to));
  }

  Stop(): void {
    if (!this.skin) return;
    Tween.removeTweens(this.ui.head);
    this.StopUITween(this.ui.arrowtween);
    UIEffect.DelSeqAni(this.mPoint);
    this.mPoint = undefined;
  }

  /** The id before the chapter's first map. */
  private get base(): number {
    return s_sgmap.Ins.GetChapterBegin(HOLY_LINES[this.line], chapterOn(this.line)) - 1;
  }

  /** The point of the last map passed; 0 at the start of a chapter. */
  private get reached(): number {
    return lastPassedOn(this.line) - this.base;
  }

  /** Undefined where the chapter has no map. */
  private pointAt(n: number): Button | undefined {
    return s_sgmap.Ins.Query(this.base + n)?.sk_chapter === chapterOn(this.line) ? this.ui.m[n] : undefined;
  }

  private drawPoint(n: number, point: Button): void {
    const ahead = n - this.reached;
    const isLarge = point.skinName === LARGE_SKIN;
    const wasReached = this.base + n <= (ZXActivityMapMgr.Ins.GetInfo(HOLY_LINES[this.line])?.LogMaxMap ?? 0);
    const look = ahead > 0 ? Look.ahead : ahead === 0 ? Look.current : Look.passed;
    point.visible = !!this.pointAt(n) && (isLarge || wasReached || ahead === 1);
    point.icon = `ywbattlebg043_${isLarge ? 2 : 1}${look}_png`;
    setComponentGray(point, !isLarge && ahead > 1);
  }

  private stand(here: Button, next: Button | undefined): void {
    const { head, map_name } = this.ui;
    Object.assign(head, footOf(here));
    visible(map_name, true);
    map_name.text = s_sgmap.Ins.Query(lastPassedOn(this.line))?.sk_nickname ?? '';
    this.play('d_show', next);
  }

  private play(action: string, towards: Button | undefined): void {
    const { eftModel, head } = this.ui;
    eftModel.scaleX = towards && footOf(towards).x > head.x ? 1 : -1;
    UIEffect.AddEffectFront(eftModel, tmpEft.get().SetEft('xiaoren').SetAction(action).SetEftPos(EftPos.bottom));
  }

  private arrive(point: Button): void {
    this.stand(point, this.pointAt(this.reached + 1));
    playOnce(this.ui.eft_name, 'ui_dianqq01');
    this.reveal();
  }

  private reveal(): void {
    const finish = () => this.Draw();
    this.mPoint = this.pointAt(this.reached + 1);
    playOnce(this.mPoint, 'xindidian', { action: 'ani', onEnd: finish });
  }
}

registerView('HolyLandPath', HolyLandPath, parts, pathSkinOf(0));
