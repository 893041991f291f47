import { errorTip_strGet } from '#core/base/tips';
import { visible } from '#core/ui/visible';
import { s_activity_part_entrance } from '#game/data/tables/s_activity_part_entrance';
import { s_fail_getway } from '#game/data/tables/s_fail_getway';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { FuncOpen, GetActIdByGetway } from '#game/flag/check';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';
import type { ResUi } from './resParts';

/** Where a beaten player is sent to grow. */

const NO_ICON = 800000003;

/** The icon of a way that is open to the player; empty when its row has none. */
function iconOf(way: number): string | undefined {
  if (!FuncOpen(way)) return undefined;
  const activity = GetActIdByGetway(way);
  if (!activity) return s_getway_detail.Ins.Query(way)?.sk_img;
  return ActInfoMgr.Ins.IsOpen(activity) ? s_activity_part_entrance.Ins.QueryByActId(activity)?.sk_entrance_icon : undefined;
}

/** Answers the ways by the numbers of their buttons. */
export function showFailHints(ui: ResUi): number[] {
  const row = s_fail_getway.Ins.QueryByEmoneyTotal(ZXComAttrMgr.Ins.Query(Attr.rechargedEMoney, 0));
  visible(ui.g_failed_getway, !!row);
  for (const flag of ui.FlagGetway) visible(flag, false);
  const shown: number[] = [];
  for (const way of row?.sk_getways ?? []) {
    const icon = iconOf(way);
    const button = ui.btnFGetway[shown.length];
    if (icon === undefined) continue;
    if (!button) break;
    if (!icon) {
      errorTip_strGet(NO_ICON);
      continue;
    }
    button.icon = icon;
    shown.push(way);
  }
  for (const [n, button] of ui.btnFGetway.entries()) visible(button, n < shown.length);
  if (shown.length) visible(ui.FlagGetway[0], true);
  return shown;
}
