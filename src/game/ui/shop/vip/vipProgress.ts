import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import type { Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { claimableGift, vipLevel } from './vipLadder';

/** The number of the VIP privilege whose values are the experience needed for each level. */
const EXPERIENCE_NEEDED = 0;

export const vipProgressParts = {
  my_vip: Label,
  max_img: UIComponent,
  next_img: UIComponent,
  vip_bar: ZXProgressBar,
  vip_num: Label,
  g_next_vip: UIComponent,
  next_rmb: Label,
  next_vip: Label,
  flag_vip_gift: UIComponent,
};

/** Shows the player's VIP level, and how much is missing for the next one. `highest`: the highest level that the window shows. */
export function showVipProgress(ui: Ui<typeof vipProgressParts>, highest: number): void {
  const level = vipLevel();
  const isHighest = level >= highest;
  const experience = ZXComAttrMgr.Ins.Query(Attr.rechargedEMoney, 0);
  const needed = s_vip2.Ins.QueryVipNum(EXPERIENCE_NEEDED, Math.min(level + 1, highest));
  const missing = needed - experience;

  ui.my_vip.text = String(Math.min(level, highest));
  visible(ui.max_img, isHighest);
  visible(ui.next_img, !isHighest);
  ui.vip_num.text = `${experience}/${needed}`;
  ui.vip_bar.value = missing > 0 ? (100 * experience) / needed : 100;
  visible(ui.g_next_vip, !isHighest && missing > 0);
  ui.next_rmb.text = String(missing);
  ui.next_vip.text = String(level + 1);
  visible(ui.flag_vip_gift, !!claimableGift());
}
