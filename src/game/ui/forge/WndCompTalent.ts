/*
 * A shared instance whose one method just passes its own name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndCompTalent {
  static get Ins(): WndCompTalent {
    return singleton(this);
  }

  RetBattleTalentRob(): void {
    later('WndCompTalent.RetBattleTalentRob');
  }
}
