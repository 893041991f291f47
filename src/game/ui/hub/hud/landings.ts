import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Tween } from '#platform/tween/Tween';
import type { UIComponent } from '#platform/ui/UIComponent';
import { Item } from '#wire/Item';

/** Where flying rewards land: the head, gold, diamonds, the voyages. */
export enum Landing {
  head = 1,
  gold = 2,
  diamonds = 3,
  voyage = 4,
}
const LANDING_OF: Readonly<Record<number, Landing>> = {
  [Item.teamExperience]: Landing.head,
  [Item.gold]: Landing.gold,
  [Item.ore]: Landing.diamonds,
  [Item.diamonds]: Landing.diamonds,
  [Item.information]: Landing.voyage,
};

/** Controls that grow for a moment when a reward lands on them. Other rewards that land meanwhile are ignored. */
export class Landings {
  private readonly swelling = new Set<Landing>();

  /** These are functions because one of the controls belongs to a window that opens after the HUD. */
  constructor(private readonly mGettingCtrs: Readonly<Record<Landing, () => UIComponent | undefined>>) {}

  land(itemType: number): void {
    if (itemType in LANDING_OF) this.PartUI_GettingAniScale(LANDING_OF[itemType]);
  }

  private PartUI_GettingAniScale(landing: Landing): void {
    const control = this.mGettingCtrs[landing]();
    const [scale, ms] = ZX_GLOBAL.GetOfflineAniParams(landing);
    if (!control || this.swelling.has(landing) || !scale || !ms) return;
    const { scaleX, scaleY } = control;
    this.SetPlayingAni(landing, true);
    Tween.get(control)
      .to({ scaleX: scale, scaleY: scale }, ms)
      .to({ scaleX, scaleY }, ms)
      .call(() => this.SetPlayingAni(landing, false));
  }

  private SetPlayingAni(landing: Landing, isPlaying: boolean): void {
    if (isPlaying) this.swelling.add(landing);
    else this.swelling.delete(landing);
  }
}
