/*
 * Both methods only pass their own name to `later`; the lookup gives undefined for every id.
 */
import { later } from '#core/host/later';
import type { MapRunAnemy } from './MapRunAnemy';

/** The enemies of the running map. */
export class RunAnemyMgr {
  GetWillBeHitedAnemy(_id: number): MapRunAnemy | undefined {
    later('RunAnemyMgr.GetWillBeHitedAnemy');
    return undefined;
  }

  DelAnemys(): void {
    later('RunAnemyMgr.DelAnemys');
  }
}
