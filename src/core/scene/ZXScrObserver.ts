import { NumberedBus } from '#core/host/Observer';

/** The bus of screen events. */
export class ZXScrObserver extends NumberedBus {
  declare static readonly events: Record<string, undefined>;

  /** The size of the stage has changed. After several changes in a row, this is sent once, a moment after the last one. */
  static readonly SIZE_CHG = 'size_chg';
}
