import { later } from '#core/host/later';
import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';

/** The saint tab of the hero bag. */
export class WndHeroSaintList extends ComponentEx {
  Curid = 0;
  lastActCid = 0;
  lastActStarUpCid = 0;

  SelSaintInfo(_skin: number): void {
    later('WndHeroSaintList.SelSaintInfo');
  }

  UpdSkinName(): void {
    later('WndHeroSaintList.UpdSkinName');
  }

  OnClear(): void {
    later('WndHeroSaintList.OnClear');
  }
}

registerView('WndHeroSaintList', WndHeroSaintList, {});
