/*
 * One shared instance whose two methods only pass their own name to `later`; SetData does not read
 * the battle start data it gets.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ValueOf } from '#wire/layout';
import type { StartBattleNotify } from '#wire/MsgVD';

export class RunMapDataMgr {
  static get Ins(): RunMapDataMgr {
    return singleton(this);
  }

  SetData(_start: ValueOf<typeof StartBattleNotify.body>): void {
    later('RunMapDataMgr.SetData');
  }

  StartRunMap(): void {
    later('RunMapDataMgr.StartRunMap');
  }
}
