import { Observer } from '#core/host/Observer';
import type { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { Delays } from '#game/ui/common/Delays';
import { FlyLuckRotateMgr } from '#game/ui/common/flights/FlyLuckRotateMgr';
import type { PrizeFlightMgr } from '#game/ui/common/flights/PrizeFlight';
import type { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';

type Prize = Pick<ItemBase, 'itemType' | 'itemNum'>;

const isSame = (a: Prize | undefined, b: Prize) => a?.itemType === b.itemType && a.itemNum === b.itemNum;

export interface PrizeSlot {
  /** Undefined in an empty slot. */
  readonly prize: Prize | undefined;
  readonly control: UIComponent;
}

export interface PrizeShow {
  readonly results: readonly Prize[];
  /** A result flies to the slot whose prize it is, or else to the first one with its type and amount. */
  readonly slots: readonly PrizeSlot[];
  /** The flying lights start at the middle of this control. */
  readonly from: UIComponent;
  readonly skip?: boolean;
}

/**
 * Lets the results of a draw fly to their slots, one after the other.
 *
 * ```ts
 * this.flights.play({ results, slots, from: ui.btnLottery10, skip: ui.check_anime.selected }, () => showPrizes(results));
 * override OnHideWindow(): void { this.flights.cancel(); }
 * ```
 */
export class PrizeFlights {
  private readonly starts = new Delays();
  private notStarted = 0;
  private onLanded?: () => void;

  constructor(private readonly lights: () => PrizeFlightMgr = () => FlyLuckRotateMgr.Ins) {}

  get busy(): boolean {
    return !!this.onLanded;
  }

  /** `onLanded` runs once: after the last landing, or at once when nothing flies. */
  play({ results, slots, from, skip }: PrizeShow, onLanded: () => void): void {
    this.finish();
    const intervalMs = s_config.Ins.QueryVal('FLY_LUCKROTATE_SPACE_TIME');
    for (const [k, result] of (skip ? [] : results).entries()) {
      const slot = slots.find(({ prize }) => prize === result) ?? slots.find(({ prize }) => isSame(prize, result));
      if (!slot) continue;
      this.notStarted++;
      this.starts.after(k * intervalMs, () => this.start(from, slot.control));
    }
    this.onLanded = onLanded;
    Observer.addEventListener(Evt.rewardIconsLanded, this.finishIfLanded, this);
    if (!this.notStarted) this.finish();
  }

  /** Starts no further lights. `onLanded` does not run. */
  cancel(): void {
    this.starts.cancel();
    this.notStarted = 0;
    this.onLanded = undefined;
    Observer.removeEventListener(Evt.rewardIconsLanded, this.finishIfLanded, this);
  }

  private start(from: UIComponent, rewardCtr: UIComponent): void {
    const [born, end] = [from, rewardCtr].map((control) => control.localToGlobal(control.width / 2, control.height / 2));
    this.notStarted--;
    this.lights().AddItem({ bornX: born.x, bornY: born.y, endX: end.x, endY: end.y, rewardCtr });
    // If the light could not start, no landing will be reported.
    this.finishIfLanded();
  }

  /** The event also comes when all lights have landed before the next one starts. The show goes on then. */
  private finishIfLanded(): void {
    if (!this.notStarted && this.lights().IsFree()) this.finish();
  }

  private finish(): void {
    const { onLanded } = this;
    this.cancel();
    onLanded?.();
  }
}
