import { NumberedBus } from '#core/host/Observer';

/** The bus of screen events. */
export class ZXScrObserver extends NumberedBus {
  /** The stage has another size. Sent once, a moment after the last of a row of changes. */
  static readonly SIZE_CHG = 'size_chg';
}
