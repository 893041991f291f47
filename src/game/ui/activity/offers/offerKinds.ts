/** Which activities are time-limited offers, and what one of them sells. */

import { ItemBase } from '#game/data/ItemBase';
import { s_activity_config } from '#game/data/tables/s_activity_config';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { msUntil } from '#game/model/packedTimes';
import { Item } from '#wire/Item';
import { UserData } from '#wire/UserData';
import { diamondsOfPack } from '../frame/page/offers';
import { actRange } from '../frame/registry';

/** The groups in which offers have their tabs. */
export const [PACKS_GROUP, BREACH_GROUP] = [4, 7];

/** The activities of each kind. */
export const Offers = {
  mainLine: actRange(700, 899),
  teamLevel: actRange(900, 999),
  elementTower: actRange(3000, 3399),
  biography: actRange(3400, 3499),
  heroStar: actRange(3500, 3599),
  breach: actRange(3600, 3699),
  trialTower: actRange(3700, 3799),
  bossDamage: actRange(3810, 3830),
  surpriseOrder: [...actRange(2501, 2509), ...actRange(2511, 2519)],
  artifactOrder: [2554],
} as const;

export interface OfferKind {
  readonly acts: readonly number[];
  /** The user data that is 1 once an offer of this kind has popped up, so that no other does. Without it every offer pops up. */
  readonly flag?: number;
  /** Whether the offer pops up only if it has a tab, where the player finds it again. */
  readonly needsTab?: boolean;
}

/** The kinds that pop up as a single pack. */
export const OFFER_KINDS: readonly OfferKind[] = [
  { acts: Offers.mainLine, flag: UserData.offerShownFirst, needsTab: true },
  { acts: Offers.teamLevel, flag: UserData.offerShownFirst + 1, needsTab: true },
  { acts: Offers.trialTower, flag: UserData.offerShownFirst + 2, needsTab: true },
  { acts: Offers.elementTower, flag: UserData.offerShownFirst + 3, needsTab: true },
  { acts: Offers.biography, flag: UserData.offerShownFirst + 4, needsTab: true },
  { acts: Offers.heroStar, flag: UserData.offerShownFirst + 5, needsTab: true },
  { acts: Offers.surpriseOrder },
  { acts: Offers.artifactOrder, flag: UserData.offerShownFirst + 6 },
];

export const kindOfOffer = (actId: number): OfferKind | undefined => OFFER_KINDS.find(({ acts }) => acts.includes(actId));

/** Whether every line was bought, as the activity's progress counts purchases. */
export const isBoughtOut = ({ curPrg, ArrActItem }: ActInfo): boolean => curPrg >= ArrActItem.length;

export const packageOfOffer = (info: ActInfo): number => (Offers.surpriseOrder.includes(info.ActID) ? info.u32Param4 : info.u32Param2);

/** The items of a line and the package's diamonds. If the line has diamonds too, they are added up; if not, they stand in front. */
export function goodsOfOffer(info: ActInfo, line = 0): ItemBase[] {
  const items = [...(info.ArrActItem[line]?.ArrItem ?? [])];
  if (!items.length) return [];
  const diamonds = diamondsOfPack(packageOfOffer(info));
  const at = items.findIndex(({ itemType }) => itemType === Item.diamonds);
  if (at < 0) return [diamonds, ...items];
  items[at] = new ItemBase(Item.diamonds, items[at].itemNum + diamonds.itemNum);
  return items;
}

/** The offer of a group that can still be bought and ends first. */
export function earliestOffer(group: number): ActInfo | undefined {
  return s_activity_config.Ins.QueryArr(group)
    .filter(({ sk_actID }) => ActInfoMgr.Ins.IsOpen(sk_actID))
    .flatMap(({ sk_actID }) => ActInfoMgr.Ins.QueryActInfo(sk_actID) ?? [])
    .filter((info) => !isBoughtOut(info) && msUntil(info.endTime) > 0)
    .sort((a, b) => a.endTime - b.endTime)
    .at(0);
}
