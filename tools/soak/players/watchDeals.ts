import { readRecord } from '#wire/codec';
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
