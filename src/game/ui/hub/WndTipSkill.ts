/*
 * Opens the window `WND.WndTipSkill` through `UIMgr`, after passing the name of the call to
 * `later`. The skill id is not stored.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** The tip of a skill. */
export class WndTipSkill {
  static get Ins(): WndTipSkill {
    return singleton(this);
  }

  OpenSkill(_skillId: number): void {
    later('WndTipSkill.OpenSkill');
    UIMgr.Ins.OpenWindow(WND.WndTipSkill);
  }
}
