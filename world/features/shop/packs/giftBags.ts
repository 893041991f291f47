/** Gift bags. A bag lasts a week. Every day it gives a free half, and a second half to players who have paid for it. */

import type { s_reuse_item_item } from '#game/data/tables/s_reuse_item';
import { DAY_S } from '#platform/time/durations';
import { GainGroup } from '#wire/GainGroup';
import * as wire from '#wire/MsgCommon';
import { packedTime } from '#world/features/activity/frame/calendar/announcing';
import type { Actor } from '#world/game/Actor';
import { startOfDay } from '#world/game/calendar';
import type { RequestOf } from '#world/game/Feature';
import { refuseUnless } from '#world/game/Feature';
import { give, packageOf } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import type { Session } from '#world/game/Session';
import type { Offer } from '../pay/orders';

const LASTS_DAYS = 7;
const FREE_HALF = 1;
const PAID_HALF = 2;

interface GiftBag {
  /** The number of halves that were opened today, and the number that the player owns. */
  opened: number;
  owned: number;
  /** The beginning of the bag's last day. */
  lastDay: number;
}

/** The player's bags by item type. */
const bags = playerPart('shop/giftBags', (): Record<number, GiftBag> => ({}));

const typesOf = ({ player }: Actor): number[] => Object.keys(bags.of(player)).map(Number);

const halfOf = ({ server }: Actor, sk_item_type: number, sk_value: number) =>
  server.tables.row<s_reuse_item_item>('s_reuse_item', { sk_item_type, sk_value });

/** Gives the player a bag. If he has one of this kind, its week starts again. */
export function addGiftBag(actor: Actor, itemType: number): void {
  const own = bags.of(actor.player);
  const { opened = 0, owned = FREE_HALF }: Partial<GiftBag> = own[itemType] ?? {};
  own[itemType] = { opened, owned, lastDay: startOfDay(actor.now) + (LASTS_DAYS - 1) * DAY_S };
  tell(actor, itemType);
}

export function openGiftBag(session: Session, { itemType, day: half }: RequestOf<typeof wire.ReusItemOpenPackageReq>): void {
  const bag = bags.of(session.player)[itemType];
  const row = halfOf(session, itemType, half);
  refuseUnless(bag && row && half === bag.opened + 1 && half <= bag.owned, `half ${half} of bag ${itemType} cannot be opened`);
  bag.opened = half;
  give(session, packageOf(session.server, row.sk_package), GainGroup.popup);
  tell(session, itemType);
}

/** The paid offer of a bag's second half. */
export const paidHalfOf = (itemType: number): Offer => ({
  check: ({ player }) => refuseUnless(bags.of(player)[itemType]?.owned === FREE_HALF, `bag ${itemType} is gone or bought`),
  isSoldOut: ({ player }) => bags.of(player)[itemType]?.owned === PAID_HALF,
  deliver(actor) {
    const bag = bags.of(actor.player)[itemType];
    if (!bag) {
      // It was ordered on the bag's last day.
      give(actor, packageOf(actor.server, halfOf(actor, itemType, PAID_HALF)?.sk_package ?? 0), GainGroup.popup);
      return;
    }
    bag.owned = PAID_HALF;
    tell(actor, itemType);
  },
});

export function refillGiftBags(actor: Actor): void {
  const own = bags.of(actor.player);
  for (const itemType of typesOf(actor)) {
    own[itemType].opened = 0;
    if (own[itemType].lastDay < startOfDay(actor.now)) delete own[itemType];
    tell(actor, itemType);
  }
}

export function tellGiftBags(actor: Actor): void {
  for (const itemType of typesOf(actor)) tell(actor, itemType);
}

function tell(actor: Actor, mItemType: number): void {
  const bag = bags.of(actor.player)[mItemType];
  if (!bag) {
    actor.send(wire.ParseReuseInfoDel, { mItemType });
    return;
  }
  // The window shows the day after this date as the bag's last.
  const mGotData = Math.floor(packedTime(bag.lastDay - DAY_S) / 10_000);
  actor.send(wire.ParseReuseInfo, { mItemType, mCurValue: bag.opened, mTotalValue: bag.owned, mGotData });
}
