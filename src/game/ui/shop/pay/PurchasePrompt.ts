import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { s_rmbpackage_lev, type s_rmbpackage_lev_item } from '#game/data/tables/s_rmbpackage_lev';
import { sk_relRmb } from '#game/ui/common/money';
import { GetTime } from '#platform/time/clock';
import { ConfirmKey } from '#wire/ConfirmKey';
import { RechargeMgr } from '../recharge/RechargeMgr';
import { DoAddRmb } from './DoAddRmb';

const TOO_FAST = 21002274;
const BUY_WITH_MULTIPLE = 500000788;
const BUY_WITH_BONUS = 500000789;
const BUY = 500000790;

const PAUSE_MS = 2000;

/** Asks the player before he buys a package from a list. */
export class PurchasePrompt {
  /** Until this time, further taps are refused. */
  private mTouchTime = 0;

  /** `unasked`: a package that is bought without the question. */
  constructor(private readonly unasked?: number) {}

  ask(packageId: number): void {
    if (this.mTouchTime > GetTime()) {
      errorTip_strGet(TOO_FAST);
      return;
    }
    this.mTouchTime = GetTime() + PAUSE_MS;
    const row = s_rmbpackage_lev.Ins.Query(packageId);
    if (!row) return;
    const buy = () => void DoAddRmb(packageId);
    if (packageId === this.unasked) buy();
    else
      tmpConfirmInfo
        .get()
        .SetBtnNum(2)
        .SetContent(questionFor(row))
        .SetCostWarn(true)
        .SetCheckType(ConfirmKey.paidPurchase)
        .SetCbFunc(buy)
        .OpenWnd();
  }
}

function questionFor(row: s_rmbpackage_lev_item): string {
  const { sk_lev_id: id, sk_emoney: diamonds, sk_first_extra_emoney: bonus, sk_extra_emoney_desc: note } = row;
  const recharge = RechargeMgr.Ins;
  const price = sk_relRmb(row);
  if (recharge.CheckActFourRate(id)) {
    const more = recharge.ActMultiple - 1;
    return strFormat(BUY_WITH_MULTIPLE, more, price, diamonds, more * diamonds);
  }
  if (recharge.GetRechargeCount(id) < row.sk_extra_emoney_times && bonus > 0)
    return strFormat(BUY_WITH_BONUS, bonus / diamonds, price, diamonds, row.sk_extra_emoney + bonus);
  return strFormat(BUY, price, diamonds) + (note ? `, ${note}!` : '');
}
