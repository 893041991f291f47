import { strFormat } from '#core/base/strings';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { PER_PAYMENT, TitledLineTbl } from '../frame/page/lineTitles';

const TIMES_LEFT = 20003210;

/** `g_prg` holds the bar with its numbers. */
const parts = { prgDesc: Label, g_prg: UIComponent };

/** A line of a cyclic activity. One that counts single payments says how many are left in place of its progress. */
export class WndAct_CyclicActivitys_tbl extends TitledLineTbl<typeof parts> {
  override OnDataChg(): void {
    super.OnDataChg();
    const { ActID, AItem } = this.data;
    const isPerPayment = PER_PAYMENT.includes(ActID);
    const payments = ActInfoMgr.Ins.QueryActItemPrg(ActID, AItem.id)?.curPrg ?? 0;
    visible(this.ui.g_prg, !isPerPayment);
    this.ui.prgDesc.text = isPerPayment ? strFormat(TIMES_LEFT, AItem.u32Param3 - payments) : '';
  }
}

registerView('WndAct_CyclicActivitys_tbl', WndAct_CyclicActivitys_tbl, parts, 'CyclicAct_TotalTopUp_tblSkin');
