import { later } from '#core/host/later';
import { ComponentEx } from '#core/ui/ComponentEx';
import type { MapRoleBase } from '../role/MapRoleBase';

/** The bar over a role's head. */
export class ZXRoleUIHead extends ComponentEx {
  Create(_role: MapRoleBase, _showType: number): void {
    later('ZXRoleUIHead.Create');
  }

  Release(): void {
    later('ZXRoleUIHead.Release');
  }

  OnRoleRelease(): void {
    later('ZXRoleUIHead.OnRoleRelease');
  }

  UpdateHP(): void {
    later('ZXRoleUIHead.UpdateHP');
  }

  UpdateRagePoint(): void {
    later('ZXRoleUIHead.UpdateRagePoint');
  }

  UpdateEffect(): void {
    later('ZXRoleUIHead.UpdateEffect');
  }

  OnBuffAdded(_type: number, _rounds: number): void {
    later('ZXRoleUIHead.OnBuffAdded');
  }

  OnBuffCount(_type: number, _count: number, _rounds?: number): void {
    later('ZXRoleUIHead.OnBuffCount');
  }

  OnBuffDeled(_type: number): void {
    later('ZXRoleUIHead.OnBuffDeled');
  }

  OnBuffRoundDec(): void {
    later('ZXRoleUIHead.OnBuffRoundDec');
  }
}
