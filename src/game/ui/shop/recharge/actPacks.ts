import type { ItemBase } from '#game/data/ItemBase';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { itemsOfPack } from '#game/ui/activity/frame/page/packs';
import { claimLine } from '#game/ui/activity/frame/page/requests';
import { sk_relRmb } from '#game/ui/common/money';
import { DoAddRmb } from '../pay/DoAddRmb';

/** A pack of the recharge centre. It is an activity with a line for each purchase, whose progress counts the purchases. */
export interface ActPack {
  readonly info: ActInfo;
  /** 0 for a free pack, which is claimed. */
  readonly packageId: number;
}

/** Nothing while the activity is not known. */
export function actPack(activity: number, packageId = 0): ActPack | undefined {
  const info = ActInfoMgr.Ins.QueryActInfo(activity);
  return info && { info, packageId };
}

export function purchasesLeft({ info, packageId }: ActPack): number {
  if (!packageId) return ActInfoMgr.Ins.QueryIsDone(info.ActID) ? 0 : 1;
  return Math.max(0, info.ArrActItem.length - info.curPrg);
}

/** The diamonds of the line and of the package stand first, as one item. */
export const itemsOf = ({ info, packageId }: ActPack): ItemBase[] => itemsOfPack({ packageId, items: info.ArrActItem[0]?.ArrItem ?? [] });

/** In the player's money, without a unit; 0 for a package without a row. */
export function barePrice(packageId: number): number {
  const row = s_rmbpackage_lev.Ins.Query(packageId);
  return row ? Number(sk_relRmb(row, false)) : 0;
}

/** Buys the pack, or claims a free one. */
export function takePack({ info, packageId }: ActPack): void {
  if (packageId) DoAddRmb(packageId);
  else claimAll(info.ArrActItem.map(({ id }) => id));
}

function claimAll([first, ...others]: readonly number[]): void {
  if (first) claimLine(first, () => claimAll(others));
}
