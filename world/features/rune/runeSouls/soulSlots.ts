import { changeSoul, soulsOf } from '#world/features/hero/souls/souls';
import type { Actor } from '#world/game/Actor';
import { changeRune, type Rune } from '../runes/runes';

export const soulOfId = ({ player }: Actor, idSoul: number) => Object.values(soulsOf.of(player)).find(({ id }) => id === idSoul);

export function isSoulSlotOpen({ server }: Actor, { starLev }: Rune, index: number): boolean {
  const opening = server.tables.row('s_config', { sk_id: `RUNE_SOUL_UNLOCK_SLOT_LEV${index + 1}` });
  return !!opening && starLev >= opening.sk_val;
}

/** Puts a soul into a slot, or empties the slot if `idSoul` is 0. The soul that was in it becomes free. */
export function setSoul(actor: Actor, rune: Rune, index: number, idSoul: number): void {
  const [leaving, coming] = [rune.idSoul[index], idSoul].map((id) => soulOfId(actor, id));
  if (leaving) changeSoul(actor, leaving, { idOwner: 0 });
  if (coming) changeSoul(actor, coming, { idOwner: rune.idRune });
  changeRune(actor, rune, { idSoul: rune.idSoul.with(index, idSoul) });
}

/** Empties the slots that a reset has closed. A soul in a closed slot could not be taken out any more. */
export function emptyClosedSoulSlots(actor: Actor, rune: Rune): void {
  for (const [index, idSoul] of rune.idSoul.entries()) if (idSoul && !isSoulSlotOpen(actor, rune, index)) setSoul(actor, rune, index, 0);
}
