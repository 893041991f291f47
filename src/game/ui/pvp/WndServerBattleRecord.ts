/*
 * Passes its name to `later`, then opens `WND.WndServerBattleRecord`; the group and the position
 * are not handed on.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

export class WndServerBattleRecord {
  static get Ins(): WndServerBattleRecord {
    return singleton(this);
  }

  Open(_group: number, _pos: number): void {
    later('WndServerBattleRecord.Open');
    UIMgr.Ins.OpenWindow(WND.WndServerBattleRecord);
  }
}
