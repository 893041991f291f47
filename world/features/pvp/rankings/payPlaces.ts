import type { s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import type { GameServer } from '#world/game/GameServer';
import { packageOf } from '#world/game/goods';
import { sendMail } from '#world/game/mail';
import type { Rank } from '#world/game/rankings';
import { isResident } from '#world/game/residents';

/** The reward for a place, counted from 1. If `batch` is beyond the last batch of the table, the last one counts. */
export function rewardOfPlace({ tables }: GameServer, rankType: number, place: number, batch = 0): s_pk_daypos_award_item | undefined {
  const rows = tables.rows<s_pk_daypos_award_item>('s_pk_daypos_award').filter(({ sk_rank_type }) => sk_rank_type === rankType);
  const paid = Math.min(batch, Math.max(...rows.map(({ sk_batch }) => sk_batch)));
  return rows.find(({ sk_batch, sk_high_pos, sk_low_pos }) => sk_batch === paid && sk_high_pos <= place && place <= sk_low_pos);
}

/** Mails the reward for his place to each player of a ranking, except to residents. */
export function payPlaces(ranks: readonly Rank[], rankType: number, title: string, batch = 0): void {
  for (const [n, rank] of ranks.entries()) {
    if (!('actor' in rank) || isResident(rank.actor.player)) continue;
    const { server } = rank.actor;
    const reward = rewardOfPlace(server, rankType, n + 1, batch);
    if (reward)
      sendMail(rank.actor, { title, text: `You have taken place ${n + 1}. Well fought!`, goods: packageOf(server, reward.sk_gift) });
  }
}
