/** What the player can do after a defeat: become stronger, or ask others for help. */

import { errorTip_strGet } from '#core/base/tips';
import { visible } from '#core/ui/visible';
import { s_activity_part_entrance } from '#game/data/tables/s_activity_part_entrance';
import { s_fail_getway } from '#game/data/tables/s_fail_getway';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { FuncOpen, GetActIdByGetway } from '#game/flag/check';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import type { ResultView } from './ResultView';

const NO_ICON = 800000003;

export interface FailHint {
  readonly way: number;
  readonly icon: string;
  readonly name: string;
}

/** The icon for a way to become stronger. Undefined if that way is closed, empty if its row has no icon. */
function iconOf(way: number): string | undefined {
  if (!FuncOpen(way)) return undefined;
  const activity = GetActIdByGetway(way);
  if (!activity) return s_getway_detail.Ins.Query(way)?.sk_img;
  return ActInfoMgr.Ins.IsOpen(activity) ? s_activity_part_entrance.Ins.QueryByActId(activity)?.sk_entrance_icon : undefined;
}

/** The first open ways to become stronger, `most` at most. They depend on how much the player has recharged. */
export function failHints(most: number): FailHint[] {
  const row = s_fail_getway.Ins.QueryByEmoneyTotal(ZXComAttrMgr.Ins.Query(Attr.rechargedEMoney, 0));
  const hints: FailHint[] = [];
  for (const way of row?.sk_getways ?? []) {
    if (hints.length === most) break;
    const icon = iconOf(way);
    if (icon) hints.push({ way, icon, name: s_getway_detail.Ins.Query(way)?.sk_name ?? '' });
    else if (icon !== undefined) errorTip_strGet(NO_ICON);
  }
  return hints;
}

/** The VIP privileges that limit how often a player may ask for help. */
const HELP_PRIVILEGES: Readonly<Record<number, number>> = { [MapType.heroicBiography]: 69, [MapType.trialTower]: 68 };

export function PartUI_Seek({ ui, info }: ResultView): void {
  visible(ui.g_seek, true);
  const type = s_sgmap.Ins.Query(info.base_MapID)?.sk_activity_type ?? s_sgmap.MapID2MapType(info.base_MapID);
  const allowed = s_vip2.Ins.Query(HELP_PRIVILEGES[type] ?? 0)?.sk_viparr[ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0)] ?? 0;
  const asked = ZXActivityMapMgr.Ins.GetInfo(type)?.nHelpedNum ?? 0;
  ui.seekTimes.text = String(Math.max(0, allowed - asked));
}
