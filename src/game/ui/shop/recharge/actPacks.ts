import type { ItemBase } from '#game/data/ItemBase';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { itemsOfPack, priceOfPack } from '#game/ui/activity/frame/page/packs';
import { claimAll } from '#game/ui/activity/frame/page/requests';
import { sk_relRmb } from '#game/ui/common/money';
import { DoAddRmb } from '../pay/DoAddRmb';

/** A pack in the recharge centre. It is an activity: each purchase is one of its lines, and its progress is the number of purchases. */
export interface ActPack {
  readonly info: ActInfo;
  /** The recharge package; 0 if the pack is free. */
  readonly packageId: number;
}

/** Undefined if the activity is unknown. */
export function actPack(activity: number, packageId = 0): ActPack | undefined {
  const info = ActInfoMgr.Ins.QueryActInfo(activity);
  return info && { info, packageId };
}

/** The packs of these activities that have goods and a price. The last two digits of such an activity's id are the package that it sells. */
export function soldPacks(activities: readonly number[]): ActPack[] {
  const packs = activities.flatMap((activity) => actPack(activity, activity % 100) ?? []);
  return packs.filter(({ info, packageId }) => info.ArrActItem.length && priceOfPack(packageId));
}

export function purchasesLeft({ info, packageId }: ActPack): number {
  if (!packageId) return ActInfoMgr.Ins.QueryIsDone(info.ActID) ? 0 : 1;
  return Math.max(0, info.ArrActItem.length - info.curPrg);
}

/** The items of a pack. The diamonds of the activity's line and of the package come first, added up to one item. */
export const itemsOf = ({ info, packageId }: ActPack): ItemBase[] => itemsOfPack({ packageId, items: info.ArrActItem[0]?.ArrItem ?? [] });

/** The price in the player's currency, as a number only. 0 if the tables lack the package. */
export function barePrice(packageId: number): number {
  const row = s_rmbpackage_lev.Ins.Query(packageId);
  return row ? Number(sk_relRmb(row, false)) : 0;
}

/** Buys the pack or, if it is free, claims it. */
export function takePack({ info, packageId }: ActPack): void {
  if (packageId) DoAddRmb(packageId);
  else claimAll(info.ActID);
}
