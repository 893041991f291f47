import { later } from '#core/host/later';

/** A family of red dots: what it knows of the player is computed once and read by any number of windows. */
export class ZXFlagBase {
  /** Has the flag manager look after it. */
  Init(): boolean {
    later('ZXFlagBase.Init');
    return true;
  }

  /** Something has changed: it is to be computed anew. */
  OnNotifyToUpdate(): void {
    later('ZXFlagBase.OnNotifyToUpdate');
  }

  DoUpdate(): void {}

  /** Calls back whenever the dots may have changed. */
  RegToListnen(_changed: () => void, _owner: object): void {
    later('ZXFlagBase.RegToListnen');
  }

  UnRegFromListnen(_changed: () => void, _owner: object): void {
    later('ZXFlagBase.UnRegFromListnen');
  }
}
