import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Tween } from '#platform/tween/Tween';
import type { UIComponent } from '#platform/ui/UIComponent';

/** Where flying rewards land: the head, gold, diamonds, the voyages. */
export enum Landing {
  head = 1,
  gold = 2,
  diamonds = 3,
  voyage = 4,
}
const LANDING_OF: Readonly<Record<number, Landing>> = {
  3: Landing.head,
  101: Landing.gold,
  59: Landing.diamonds,
  100: Landing.diamonds,
  24: Landing.voyage,
};

/** Controls that swell when something lands on them. One that is swelling already hears of nothing more. */
export class Landings {
  private readonly swelling = new Set<UIComponent>();
  private controls: Readonly<Partial<Record<Landing, UIComponent>>> = {};

  use(controls: Readonly<Partial<Record<Landing, UIComponent>>>): void {
    this.controls = controls;
    this.swelling.clear();
  }

  land(itemType: number): void {
    const landing = LANDING_OF[itemType];
    const control = this.controls[landing];
    const [scale, ms] = ZX_GLOBAL.GetOfflineAniParams(landing);
    if (!control || this.swelling.has(control) || !scale || !ms) return;
    const { scaleX, scaleY } = control;
    this.swelling.add(control);
    Tween.get(control)
      .to({ scaleX: scale, scaleY: scale }, ms)
      .to({ scaleX, scaleY }, ms)
      .call(() => void this.swelling.delete(control));
  }
}
