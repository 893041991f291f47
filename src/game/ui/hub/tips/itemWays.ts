import { s_act_getway_detail } from '#game/data/tables/s_act_getway_detail';
import { s_item_getway } from '#game/data/tables/s_item_getway';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ActInfoMgr } from '#game/model/ActInfoMgr';

/** A place where an item can be had: a function of the game, or an activity that sells it. */
export type ItemWay = { readonly getway: number } | { readonly actID: number };

export const isPackage = (way: ItemWay): way is { readonly actID: number } => 'actID' in way;

export function hasWays(itemType: number): boolean {
  const row = s_item_getway.Ins.Query(itemType);
  return !!row && !!(row.sk_getway?.length || row.sk_actgetway?.length);
}

/** At most one of the ways is a package for money, and it comes first. */
export function waysTo(itemType: number): ItemWay[] {
  const { sk_getway: functions, sk_actgetway: activities } = s_item_getway.Ins.Query(itemType) ?? {};
  const actID = activities?.find(sells);
  return [...(actID ? [{ actID }] : []), ...(functions ?? []).map((getway) => ({ getway }))];
}

function sells(activity: number): boolean {
  const row = s_act_getway_detail.Ins.Query(activity);
  if (!row || !ActInfoMgr.Ins.IsOpen(activity) || ActInfoMgr.Ins.QueryIsDone(activity)) return false;
  return !row.sk_goway || ZXGoFuncMgr.Ins.GetOpenInfo(row.sk_goway).bOpen;
}
