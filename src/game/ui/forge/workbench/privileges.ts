import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { s_vip2 } from '#game/data/tables/s_vip2';

const OPENS_WITH_GROWTH_VIP = 320000082;
const NOT_TO_BE_HAD = 320000083;

/** Whether the player has a privilege of the growth VIP; if not, he is told which level brings it. */
export function checkGrowthPrivilege(privilege: number): boolean {
  if (s_vip2.Ins.QueryVipNum(privilege)) return true;
  const next = s_vip2.Ins.QueryNextAdd(privilege);
  if (next) errorTip_strFormat(OPENS_WITH_GROWTH_VIP, next.vipLev);
  else errorTip_strGet(NOT_TO_BE_HAD);
  return false;
}
