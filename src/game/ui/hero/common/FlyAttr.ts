import { ZXTimer } from '#core/base/ZXTimer';
import { singleton } from '#core/host/singleton';
import { ComponentEx } from '#core/ui/ComponentEx';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { Events } from '#platform/events/GameEvent';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';

const parts = { label: each(Label, 0, 3), sT: TweenGroup };

/** The cause of the gain. It decides at which height the lines start. */
export enum FlyFrom {
  heroLevel = 1,
  guildSkill = 3,
  talentLevel = 4,
}

/**
 * Up to four lines of gained attributes that float up from a control and vanish. New lines replace those that still show.
 *
 * ```ts
 * FlyAttr.Ins.Create(FlyFrom.heroLevel, ui.card_role, ['Attack+12'], ui.g_main);
 * ```
 */
export class FlyAttr extends ComponentEx<typeof parts> {
  static get Ins(): FlyAttr {
    return singleton(this);
  }

  private desc: readonly string[] = [];
  private posObj?: DisplayObject;
  private attrFrom = 0;
  private readonly _timer = new ZXTimer(ZX_GLOBAL.FLY_ATTR_TIME, 1);

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
  }

  get StartY(): number {
    return ZX_GLOBAL.FLY_ATTR_START_Y[this.attrFrom] ?? 0;
  }

  /** `anchor` must be a child of `parent`. If older lines are still on screen, the new ones appear in the container of those. */
  Create(from: FlyFrom, anchor: DisplayObject, lines: readonly string[], parent: DisplayObject): void {
    this.Reset();
    this.desc = lines;
    this.posObj = anchor;
    this.attrFrom = from;
    this._timer.addEventListener(Events.TIMER_COMPLETE, this.Clear, this);
    if (this.parent) this.OnCreate();
    else parent.addChild(this);
  }

  override OnCreate(): void {
    if (!this.skin || !this.posObj) return;
    for (const [n, label] of this.ui.label.entries()) {
      label.text = this.desc[n] ?? '';
      label.visible = n < this.desc.length;
    }
    this.invalidateDisplayList();
    this._timer.start();
    this.PlayUITween(this.ui.sT, 0);
  }

  Clear(): void {
    this.parent?.removeChild(this);
    this.Reset();
  }

  Reset(): void {
    this.mCompMgr?.StopAllUITweens();
    this._timer.reset();
    this._timer.removeEventListener(Events.TIMER_COMPLETE, this.Clear, this);
    this.desc = [];
    this.posObj = undefined;
  }

  protected override removedFromStage(): void {
    super.removedFromStage();
    this.Clear();
  }

  protected override updateDisplayList(width: number, height: number): void {
    super.updateDisplayList(width, height);
    const anchor = this.posObj;
    if (!anchor) return;
    this.anchorOffsetX = width / 2;
    this.anchorOffsetY = height / 2;
    this.x = anchor.x + (anchor.width / 2) * anchor.scaleX;
    this.y = anchor.y + anchor.height + this.StartY;
  }
}

registerView('FlyAttr', FlyAttr, parts, 'Property_ani_Skin');
