import type { NoParts, Parts, Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import type { LotteryInfo } from '#game/model/ZXLotteryMgr';
import { Events } from '#platform/events/GameEvent';
import type { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { PrizeFlights, type PrizeSlot } from '../draws/PrizeFlights';
import { ActPage } from '../frame/page/ActPage';
import { PickCardPage } from './PickCardPage';

const TEN_DRAW = 10;

const parts = { check_anime: CheckBox };

/** A lottery whose prizes stand in slots. Its results fly there from the button, unless the player has ticked the box. */
export abstract class FlyingDrawPage<P extends Parts = NoParts> extends PickCardPage<P & typeof parts> {
  static override readonly keptAtRelogin = [...ActPage.keptAtRelogin, 'mAnimeClose'];

  /** Whether flights are skipped. */
  protected mAnimeClose = true;
  private readonly flights = new PrizeFlights();

  /** The slots of the prizes. A result flies to the first one that fits. */
  protected abstract get slots(): readonly PrizeSlot[];
  protected abstract get buttons(): readonly [one: Button, ten: Button];

  override OnCreateWindow(): void {
    for (const [multi, button] of this.buttons.entries()) this.tap(button, () => this.OnBtnLottery(!!multi));
    this.AddCtrlLsn(this.skipBox, this.OnSkipChanged, Events.CHANGE);
  }

  override OnInit(): void {
    this.skipBox.selected = this.mAnimeClose;
  }

  override OnHideWindow(): void {
    this.flights.cancel();
  }

  protected playResult(results: readonly LotteryInfo[], done: () => void): void {
    const from = this.buttons[Number(results.length >= TEN_DRAW)];
    this.flights.play({ results, slots: this.slots, from, skip: this.mAnimeClose }, done);
  }

  protected override OnResultShown(): void {
    this.redraw();
  }

  private OnSkipChanged(): void {
    this.mAnimeClose = this.skipBox.selected;
  }

  private get skipBox(): CheckBox {
    return (this.ui as Ui<typeof parts>).check_anime;
  }
}

registerView('FlyingDrawPage', FlyingDrawPage, parts);
