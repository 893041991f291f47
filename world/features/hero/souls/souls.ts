/** A player's hero souls, also for runes that contain them. Each function tells the client. */

import type { s_soul_item } from '#game/data/tables/s_soul';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgCommon';
import type { Actor } from '#world/game/Actor';
import { playerPart } from '#world/game/parts';
import { refreshHeroes } from '#world/game/power';

export type Soul = RecordOf<typeof wire.soul>;

/** The souls by type. */
export const soulsOf = playerPart('hero/souls', (): Record<number, Soul> => ({}));

export const soulRowOf = ({ server }: Actor, type: number, star: number): s_soul_item | undefined =>
  server.tables.rows<s_soul_item>('s_soul').find(({ sk_type, sk_star }) => sk_type === type && sk_star === star);

export function addSoul(actor: Actor, Type: number): Soul {
  const soul = { id: actor.server.newId(), idOwner: 0, Type, star: 1 };
  soulsOf.of(actor.player)[Type] = soul;
  changeSoul(actor, soul, {});
  return soul;
}

export function changeSoul(actor: Actor, soul: Soul, changes: Partial<Soul>): void {
  actor.send(wire.parseAddUserSoulInfo, Object.assign(soul, changes));
  refreshHeroes(actor);
}
