import { later } from '#core/host/later';
import type { MapRoleBase } from '../role/MapRoleBase';
import type { NumParam } from './NumParam';

/** The numbers over one role. */
export class ZXDamageNumberMgr {
  constructor(readonly role: MapRoleBase) {}

  AddComp(_param: NumParam, _index: number): void {
    later('ZXDamageNumberMgr.AddComp');
  }

  OnRelease(): void {
    later('ZXDamageNumberMgr.OnRelease');
  }
}
