/*
 * One shared instance whose methods only pass their own name to `later`. They share no state, and
 * the player given to Add is not kept.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ValueOf } from '#wire/layout';
import type { RunMapOtherData } from '#wire/MsgKVRE';

export class RunMapOtherDataMgr {
  static get Ins(): RunMapOtherDataMgr {
    return singleton(this);
  }

  Begin(): void {
    later('RunMapOtherDataMgr.Begin');
  }

  Add(_player: ValueOf<typeof RunMapOtherData.body>[number]): void {
    later('RunMapOtherDataMgr.Add');
  }

  End(): void {
    later('RunMapOtherDataMgr.End');
  }

  OnLoginEnd(): void {
    later('RunMapOtherDataMgr.OnLoginEnd');
  }
}
