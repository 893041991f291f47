import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { CardInfo } from '#game/model/CardInfo';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { UIComponent } from '#platform/ui/UIComponent';
import { loanParts, showLoan } from './loanLine';
import { MSLoanCardInfo } from './MSLoanCardInfo';
import { ZXMSExpeditionMgr } from './ZXMSExpeditionMgr';

const SELECT = 320000085;
const HIRED = 320000086;

const parts = { ...loanParts, g_from: UIComponent, btnSelect: Button, over_power: UIComponent };

const cardWindow = () => getWnd('WndMSExpeditionCard');

/** A hero for hire, or one of the player's own whom he may lend. */
export class WndMSExpeditionCard_Tbl extends BaseItemRenderer<typeof parts, CardInfo> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnSelect, () => cardWindow().OnBtnSelect(this.data));
  }

  OnDataChg(): void {
    const { ui, data: card } = this;
    const expedition = ZXMSExpeditionMgr.Ins;
    const isForHire = card instanceof MSLoanCardInfo;
    const isHired = isForHire && expedition.GetHireLCInfo()?.idUser === card.idUser;
    const isTooStrong = isForHire && !isHired && card.nBattlePower > cardWindow().mMaxPower;
    showLoan(ui, card);
    visible(ui.g_from, isForHire);
    ui.btnSelect.label = strGet(isHired ? HIRED : SELECT);
    ui.btnSelect.enabled = isForHire ? !isHired : !expedition.GetUserLCInfo();
    visible(ui.btnSelect, !isTooStrong);
    visible(ui.over_power, isTooStrong);
  }
}

registerView('WndMSExpeditionCard_Tbl', WndMSExpeditionCard_Tbl, parts, 'Expedition_CardSkinTbl');
