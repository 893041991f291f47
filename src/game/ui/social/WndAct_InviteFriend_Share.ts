/*
 * Takes two flags and an answer, uses none of them, and passes its name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndAct_InviteFriend_Share {
  static get Ins(): WndAct_InviteFriend_Share {
    return singleton(this);
  }

  CheckIsMainRole(_a: boolean, _b: boolean, _answer: unknown): void {
    later('WndAct_InviteFriend_Share.CheckIsMainRole');
  }
}
