import { ZXTimer } from '#core/base/ZXTimer';
import { ComponentEx } from '#core/ui/ComponentEx';
import { optional } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { Events } from '#platform/events/GameEvent';
import { TweenGroup } from '#platform/ui/TweenGroup';

const LONGEST_LIFE_MS = 5000;

const parts = { ani_lev: optional(TweenGroup) };

/** One effect of a level-up. It removes itself when it has played, and after five seconds at the latest. */
export class HeroLevelUp_Comp extends ComponentEx<typeof parts> {
  private readonly mTimer = new ZXTimer(LONGEST_LIFE_MS, 1);
  private onReleased?: () => void;

  Create(skin: string, onReleased: () => void): this {
    this.onReleased = onReleased;
    this.touchEnabled = this.touchChildren = false;
    this.mySkin = skin;
    this.mTimer.addEventListener(Events.TIMER_COMPLETE, this.OnRelease, this);
    this.mTimer.start();
    return this;
  }

  override OnCreate(): void {
    if (!this.stage) return;
    const { ani_lev: animation } = this.ui;
    if (animation) this.AddCtrlLsn(animation, this.OnRelease, Events.COMPLETE);
    this.RestAni();
  }

  /** Starts the effect again. It is still removed five seconds after its first start. */
  RestAni(): void {
    if (!this.skin) return;
    const { ani_lev: animation } = this.ui;
    if (animation) this.PlayUITween(animation, 0);
    else this.OnRelease();
  }

  OnRelease(): void {
    const { onReleased } = this;
    this.onReleased = undefined;
    if (!onReleased) return;
    this.mTimer.stop();
    this.mTimer.removeEventListener(Events.TIMER_COMPLETE, this.OnRelease, this);
    this.parent?.removeChild(this);
    onReleased();
  }

  protected override removedFromStage(): void {
    super.removedFromStage();
    this.OnRelease();
  }

  protected override updateDisplayList(width: number, height: number): void {
    super.updateDisplayList(width, height);
    this.anchorOffsetX = width / 2;
    this.anchorOffsetY = height / 2;
  }
}

registerView('HeroLevelUp_Comp', HeroLevelUp_Comp, parts);
