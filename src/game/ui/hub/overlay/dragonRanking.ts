/** The ranking of damage to a dragon, shown while the player fights it. */

import { strGet } from '#core/base/strings';
import { visible } from '#core/ui/visible';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import { MainCommon } from '../../common/MainCommon';
import type { LineUpUi } from './lineUpParts';
import { isDragonMap } from './skipRules';

const FIRST_RANKING = 120;
const SHOWN = 3;
const NOBODY = 320000129;

export interface Entry {
  readonly name: string;
  readonly val: number;
  readonly isMe: boolean;
}

/** The place that a value reaches, 1 for the best and 0 for none. `thresholds` holds the least value for each place, the best first. */
export function placeOf(value: number, thresholds: readonly number[]): number {
  if (!thresholds.length) return value > 0 ? 1 : 0;
  return thresholds.findIndex((threshold) => value >= threshold) + 1;
}

/** The best three, with the player among them if his value is good enough. */
export function bestOf(me: Entry, others: readonly Entry[]): Entry[] {
  const all = me.val > 0 ? [me, ...others] : others;
  return [...all].sort((a, b) => b.val - a.val).slice(0, SHOWN);
}

export function showDragonRanking(ui: LineUpUi, mapType: number | undefined, damage: number): void {
  visible(ui.g_toptenz, isDragonMap(mapType));
  if (mapType === undefined || !isDragonMap(mapType)) return;
  const ranking = FIRST_RANKING + mapType - MapType.evilDragonFirst;
  const { Ins: ranks } = ZXToptenzMgr;
  const me = { name: ZXComAttrMgr.Ins.Query(Attr.roleName, ''), val: ranks.GetMyVal(ranking) + damage, isMe: true };
  const others = [1, 2, 3].flatMap((place) => {
    const entry = ranks.GetTUInfo(ranking, place);
    return entry && !MainCommon.IsMe(entry.idRole) ? [{ name: entry.name, val: entry.val, isMe: false }] : [];
  });
  const best = bestOf(me, others);
  for (const [n, label] of ui.pos_name.entries()) label.text = best[n - 1]?.name ?? strGet(NOBODY);
  for (const [n, label] of ui.pos_val.entries()) label.text = best[n - 1] ? MainCommon.NumValFormate(best[n - 1].val) : '';
  const place = best.findIndex(({ isMe }) => isMe) + 1 || placeOf(me.val, ranks.GetToptenzVal(ranking));
  ui.mypos_name.text = me.name;
  ui.mypos_val.text = MainCommon.NumValFormate(me.val);
  ui.mypos.text = String(place);
  visible(ui.g_mypos, place > 0);
  visible(ui.mypos_none, place === 0);
}
