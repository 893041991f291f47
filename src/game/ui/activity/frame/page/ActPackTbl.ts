import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import type { NoParts, Parts, Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { buyPack, type Pack, packParts, showPack } from './packs';

/** A pack in a list: what it holds, how often it can still be bought, and its price on the button. Its skin is a `t:ActPack`. */
export class ActPackTbl<P extends Parts = NoParts, D extends Pack = Pack> extends BaseItemRenderer<P & typeof packParts, D> {
  override OnCreateTbl(): void {
    this.tap(this.common.btnBuy, () => this.OnBtnBuy());
  }

  OnDataChg(): void {
    showPack(this.common, this.data);
  }

  protected OnBtnBuy(): void {
    buyPack(this.data);
  }

  private get common(): Ui<typeof packParts> {
    return this.ui as Ui<typeof packParts>;
  }
}

registerView('ActPackTbl', ActPackTbl, packParts, 'Activity_Pack_tblSkin');
