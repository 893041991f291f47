/*
 * Offers one shared instance, reached through `Ins`, whose methods pass their own name to `later`
 * and do nothing else with their arguments. The two getters then answer with an empty result.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';
import type { EventInfo } from './EventInfo';

export class ZXPVPMgr {
  static get Ins(): ZXPVPMgr {
    return singleton(this);
  }

  ClearEventList(_kind: number): void {
    later('ZXPVPMgr.ClearEventList');
  }

  parseEventListEnd(): void {
    later('ZXPVPMgr.parseEventListEnd');
  }

  parseTargetStart(_kind: number): void {
    later('ZXPVPMgr.parseTargetStart');
  }

  parseTargetEnd(): void {
    later('ZXPVPMgr.parseTargetEnd');
  }

  parseEventList(_buf: InBuffer): void {
    later('ZXPVPMgr.parseEventList');
  }

  parseTargetInfoAdd(_buf: InBuffer): void {
    later('ZXPVPMgr.parseTargetInfoAdd');
  }

  parseTargetRobotAdd(_buf: InBuffer): void {
    later('ZXPVPMgr.parseTargetRobotAdd');
  }

  UpdateEvent(_kind: number, _force: boolean): void {
    later('ZXPVPMgr.UpdateEvent');
  }

  /**
   * Gives `undefined` for whatever report id is passed, so a caller has to cope with having no
   * event.
   */
  GetEventByReport(_kind: number, _idReport: number): EventInfo | undefined {
    later('ZXPVPMgr.GetEventByReport');
    return undefined;
  }

  /**
   * The list is empty but never `undefined`, so a caller can loop over it without a check.
   */
  GetEventList(_kind: number): readonly EventInfo[] {
    later('ZXPVPMgr.GetEventList');
    return [];
  }
}
