import { singleton } from '#core/host/singleton';

export class WndGodKingContract {
  static get Ins(): WndGodKingContract {
    return singleton(this);
  }

  /** An achievement is being claimed. */
  mGetAchi = false;
}
