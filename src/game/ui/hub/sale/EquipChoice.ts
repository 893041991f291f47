import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';

export const [FIRST_QUALITY, LAST_QUALITY, LAST_STAR] = [2, 7, 12];

const list = (length: number, on = false): boolean[] => new Array(length).fill(on);

/** Which equipment is to be sold: what has one of these qualities and one of these stars. */
export class EquipChoice {
  /** From quality 2 on. */
  readonly qualities = list(LAST_QUALITY - FIRST_QUALITY + 1);
  /** From one star on. */
  readonly stars = list(LAST_STAR);

  /** At first only the plainest. */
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

  /** The highest star that can be chosen; nothing is held back while nothing is chosen. */
  get highestStar(): number {
    if (!this.hasQuality && !this.hasStar) return LAST_STAR;
    const best = this.qualities.lastIndexOf(true);
    return ZX_GLOBAL.GetEquipShowStarByQua(best < 0 ? 1 : best + FIRST_QUALITY);
  }
}
