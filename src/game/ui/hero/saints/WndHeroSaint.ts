import { later } from '#core/host/later';
import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';

/** The saint tab of the hero bag, until saints are opened. */
export class WndHeroSaint extends ComponentEx {
  UpdSkinName(): void {
    later('WndHeroSaint.UpdSkinName');
  }

  OnClear(): void {
    later('WndHeroSaint.OnClear');
  }
}

registerView('WndHeroSaint', WndHeroSaint, {});
