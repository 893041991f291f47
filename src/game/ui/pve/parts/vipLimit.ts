import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { getWnd } from '#game/ui/getWnd';

/** Call this when a daily limit is reached. Offers the VIP level that raises it with the text `offer`; if none does, shows `refusal`. */
export function refuseAtVipLimit(privilege: number, offer: number, refusal: number): void {
  const next = s_vip2.Ins.QueryNextAdd(privilege);
  if (next) getWnd('WndTipVipup').OpenFor(strFormat(offer, next.vipLev, next.num), next.vipLev, privilege);
  else errorTip_strGet(refusal);
}
