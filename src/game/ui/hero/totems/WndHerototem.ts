import { later } from '#core/host/later';
import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';

/** The totem tab of the hero bag. */
export class WndHerototem extends ComponentEx {
  OnSel(_slot: number, _ids: number[]): void {
    later('WndHerototem.OnSel');
  }

  UpdSkinName(): void {
    later('WndHerototem.UpdSkinName');
  }

  OnClear(): void {
    later('WndHerototem.OnClear');
  }
}

registerView('WndHerototem', WndHerototem, {});
