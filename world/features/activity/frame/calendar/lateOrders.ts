/**
 * Orders that are paid after the end of their activity. What they would have opened, such as the paid steps of a pass, can no longer be
 * claimed then. So the last call notes it, and the payment brings it by mail.
 */
import type { Actor } from '#world/game/Actor';
import type { Good } from '#world/game/goods';
import { sendMail } from '#world/game/mail';
import { playerPart } from '#world/game/parts';
import type { Ordered } from '../../../shop/pay/orders';

interface Late {
  /** The time of the last call. */
  readonly at: number;
  readonly goods: Good[];
}

/** By package id. */
const late = playerPart('activity/lateOrders', (): Record<number, Late | undefined> => ({}));

/** What a package would have brought if it had been paid before the end. Later orders are none of its business. */
export function goodsOfLate({ player }: Actor, { packageId, madeAt }: Pick<Ordered, 'packageId' | 'madeAt'>): Good[] {
  const noted = late.of(player)[packageId];
  return noted && madeAt <= noted.at ? noted.goods : [];
}

export function noteLate({ player, now }: Actor, packageId: number, goods: Good[]): void {
  late.of(player)[packageId] = { at: now, goods };
}

/** Returns whether there was anything to mail. */
export function mailLate(actor: Actor, title: string, order: Ordered): boolean {
  const goods = goodsOfLate(actor, order);
  if (!goods.length) return false;
  delete late.of(actor.player)[order.packageId];
  sendMail(actor, { title, text: 'Your payment arrived after the end. This is what you had reached by then.', goods });
  return true;
}
