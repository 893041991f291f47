import { FlyWnd, MAX_STEP_MS } from '#core/tips/FlyWnd';
import type { NoParts, Parts } from '#core/ui/parts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Events } from '#platform/events/GameEvent';

/** A notice near the upper edge of the screen. It never moves; a new tip below it only delays its fading. */
export abstract class TopNotice<P extends Parts = NoParts> extends FlyWnd<P> {
  constructor() {
    super();
    this.addEventListener(Events.RESIZE, this.UpdatePos, this);
  }

  override AddToFly(): void {
    super.AddToFly();
    this.UpdatePos();
  }

  UpdatePos(): void {
    const stage = this.mgr?.stage;
    if (!stage) return;
    this.x = Math.trunc(stage.stageWidth / 2);
    this.y = this.height / 2 + ZX_GLOBAL.FLYACHIEVE_TO_TOP_PIXEL;
    this.mgr?.SetWndNewFly();
  }

  override OnUpdate(elapsed: number): void {
    if (this.isEnd) return;
    const { FLYACHIEVE_TO_TOP: riseMs, FLYACHIEVE_STAY_TIME: stayMs, FLYACHIEVE_FADE_TIME: fadeMs } = ZX_GLOBAL;
    const step = Math.min(elapsed, MAX_STEP_MS);
    if (this.toUpTime < riseMs) this.toUpTime = Math.min(this.toUpTime + step, riseMs);
    else this.stayAndFade(step, stayMs, fadeMs);
  }

  /** Makes the notice fade at once, after a tap. */
  protected fade(): void {
    this.toUpTime = ZX_GLOBAL.FLYACHIEVE_TO_TOP;
    this.escapeTime = ZX_GLOBAL.FLYACHIEVE_STAY_TIME;
  }
}
