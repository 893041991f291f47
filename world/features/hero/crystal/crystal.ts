import type { RecordOf } from '#wire/layout';
import type * as wire from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { playerPart } from '#world/game/parts';

export type Slot = RecordOf<typeof wire.crystalSlot>;

/** `level` is 0 until the crystal is activated. `slots` are by position. */
export const crystals = playerPart('hero/crystal', () => ({ level: 0, slots: {} as Record<number, Slot> }));

export const slotOf = ({ player }: Actor, idCard: number): Slot | undefined =>
  Object.values(crystals.of(player).slots).find((slot) => slot.idCard === idCard);

export const isInCrystal = (actor: Actor, idCard: number): boolean => !!slotOf(actor, idCard);

/** Whether the crystal is at its highest level. From then on no hero gains a level any more. */
export function isFullyRaised({ player, server }: Actor): boolean {
  const { level } = crystals.of(player);
  return !!level && !server.tables.row('s_crystal_lev', { sk_id: level });
}
