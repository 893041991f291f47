/** The rewards that players choose for themselves in the gifts of activities. */
import type { s_diy_gift_item } from '#game/data/tables/s_diy_gift';
import type { s_diy_gift_group_item } from '#game/data/tables/s_diy_gift_group';
import type { Actor } from '#world/game/Actor';
import type { Good } from '#world/game/goods';
import { playerPart } from '#world/game/parts';

/** A row of `s_diy_gift` with its key columns. */
export type DiyGift = s_diy_gift_item & { sk_act_id: number; sk_key: number };

/** The latest choice for each gift, under the names of the message. */
export const choices = playerPart('activity/giftChoice', () => ({ all: [] as { ActType: number; idGift: number; ItemGroup: number }[] }));

export const giftOf = ({ server }: Actor, actId: number, idGift: number): DiyGift | undefined =>
  server.tables.row<DiyGift>('s_diy_gift', { sk_act_id: actId, sk_gift: idGift });

export const choiceOf = ({ server }: Actor, { sk_group }: DiyGift, choice: number): s_diy_gift_group_item | undefined =>
  server.tables.row<s_diy_gift_group_item>('s_diy_gift_group', { sk_group, sk_item_group: choice });

/** The reward that the player has chosen for a gift; undefined if he has not chosen yet. */
export function chosenGood(actor: Actor, actId: number, idGift: number): Good | undefined {
  const gift = giftOf(actor, actId, idGift);
  const stored = choices.of(actor.player).all.find((one) => one.ActType === actId && one.idGift === idGift);
  const row = gift && stored && choiceOf(actor, gift, stored.ItemGroup);
  return row && { itemType: row.sk_item_type, amount: row.sk_item_num };
}

/** Chooses for a player who has not chosen in time: the first reward that has no condition. */
export function settleChoice(actor: Actor, actId: number, idGift: number): void {
  const gift = giftOf(actor, actId, idGift);
  if (!gift || chosenGood(actor, actId, idGift)) return;
  const rows = actor.server.tables.rows<s_diy_gift_group_item>('s_diy_gift_group');
  const first = rows.find(({ sk_group, sk_cond_type }) => sk_group === gift.sk_group && !sk_cond_type);
  if (first) choices.of(actor.player).all.push({ ActType: actId, idGift, ItemGroup: first.sk_item_group });
}
