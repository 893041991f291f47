import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';

export const FIRST_QUALITY = 2;
export const LAST_QUALITY = 7;
export const LAST_STAR = 12;

const list = (length: number, on = false): boolean[] => new Array(length).fill(on);

/** The choice of equipment to sell: every piece with a chosen quality and a chosen number of stars. */
export class EquipChoice {
  /** The first entry is for quality 2. */
  readonly qualities = list(LAST_QUALITY - FIRST_QUALITY + 1);
  /** The first entry is for one star. */
  readonly stars = list(LAST_STAR);

  /** Chooses only the lowest quality with one star. */
  Reset(): void {
    this.SetAll(false);
    this.qualities[0] = this.stars[0] = true;
  }

  SetAll(on: boolean): void {
    this.qualities.fill(on);
    this.stars.fill(on);
  }

  get all(): boolean {
    return [...this.qualities, ...this.stars].every((on) => on);
  }

  get hasQuality(): boolean {
    return this.qualities.includes(true);
  }

  get hasStar(): boolean {
    return this.stars.includes(true);
  }

  /** The highest number of stars that can be chosen. There is no limit while nothing is chosen. */
  get highestStar(): number {
    if (!this.hasQuality && !this.hasStar) return LAST_STAR;
    const best = this.qualities.lastIndexOf(true);
    return ZX_GLOBAL.GetEquipShowStarByQua(best < 0 ? 1 : best + FIRST_QUALITY);
  }
}
