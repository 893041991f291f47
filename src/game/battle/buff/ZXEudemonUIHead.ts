import { later } from '#core/host/later';
import { ComponentEx } from '#core/ui/ComponentEx';
import type { MapRoleBase } from '../role/MapRoleBase';

/** What stands over a eudemon: its skill points, power and name. */
export class ZXEudemonUIHead extends ComponentEx {
  Create(_role: MapRoleBase): void {
    later('ZXEudemonUIHead.Create');
  }

  Release(): void {
    later('ZXEudemonUIHead.Release');
  }

  SetSkillPoint(_points: number, _immediate: boolean): void {
    later('ZXEudemonUIHead.SetSkillPoint');
  }

  UpdMaxSp(_maximum: number): void {
    later('ZXEudemonUIHead.UpdMaxSp');
  }

  SetPower(_power: number, _immediate = false): void {
    later('ZXEudemonUIHead.SetPower');
  }

  AddPower(): void {
    later('ZXEudemonUIHead.AddPower');
  }

  OnShowEnd(): void {
    later('ZXEudemonUIHead.OnShowEnd');
  }

  PlayTw(): void {
    later('ZXEudemonUIHead.PlayTw');
  }

  AddEft(): void {
    later('ZXEudemonUIHead.AddEft');
  }
}
