import { readRecord } from '#wire/codec';
import { Item } from '#wire/Item';
import { Session } from '#world/game/Session';
import type { Gamer } from '#world/game/testing/Gamer';
import { copyOf } from '../shared/copyOf';
import { type Goods, gainsBetween } from '../shared/goods';
import { goodsOf } from '../shared/ownedGoods';

/** A request that has changed what the player owns. */
export interface Deal {
  /** Its name and its content. */
  readonly request: string;
  readonly gains: Goods;
}

/** What a deal has taken. A level takes team experience, but nobody pays by rising. */
export const priceOf = ({ gains }: Deal): Goods =>
  Object.fromEntries(Object.entries(gains).filter(([type, amount]) => amount < 0 && Number(type) !== Item.teamExperience));

export const isPaid = (deal: Deal): boolean => Object.keys(priceOf(deal)).length > 0;

/** Tells of each deal of the player, until the returned function is called. */
export function watchDeals(player: Gamer, tell: (deal: Deal) => void): () => void {
  const { take } = Session.prototype;
  Session.prototype.take = function (message, name, buf) {
    const isOwn = this.hasPlayer && this.player === player.record;
    const before = isOwn ? goodsOf(this) : {};
    const request = isOwn ? `${name} ${JSON.stringify(readRecord(copyOf(buf), message))}` : name;
    take.call(this, message, name, buf);
    const gains = isOwn ? gainsBetween(before, goodsOf(this)) : {};
    if (Object.keys(gains).length) tell({ request, gains });
  };
  return () => {
    Session.prototype.take = take;
  };
}
