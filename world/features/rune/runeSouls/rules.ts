import * as wire from '#wire/MsgCommon';
import { ratesOf } from '#world/features/hero/common/gifts';
import { skills } from '#world/features/hero/souls/content';
import { soulRowOf } from '#world/features/hero/souls/souls';
import type { Actor } from '#world/game/Actor';
import { answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import type { Hero } from '#world/game/Player';
import { heroShares, type Share } from '#world/game/power';
import type { Session } from '#world/game/Session';
import { ancientRunesOf, ownRune, runesOwnedBy } from '../runes/runes';
import { isSoulSlotOpen, setSoul, soulOfId } from './soulSlots';

/** Hero souls in the slots of ancient runes. A soul can be in only one slot. */
export const rules = (): Feature => ({
  answers: [answerOk(wire.CreateUserSetSoulReq, wire.OnUserSetSoulRet, loadOrUnload)],
  adds: [heroShares.add(shareOfHeldSouls)],
});

function loadOrUnload(session: Session, { load, idSoul, idRune, slotIndex }: RequestOf<typeof wire.CreateUserSetSoulReq>): void {
  const rune = ownRune(session, idRune);
  const soul = soulOfId(session, idSoul);
  refuseUnless(soul, `no soul ${idSoul}`);
  if (load) {
    refuseUnless(ancientRunesOf(session).includes(rune) && isSoulSlotOpen(session, rune, slotIndex), `soul slot ${slotIndex} is not open`);
    refuseUnless(!soul.idOwner, 'the soul sits in a rune');
  } else refuseUnless(rune.idSoul[slotIndex] === idSoul, 'the soul is not in that slot');
  setSoul(session, rune, slotIndex, load ? idSoul : 0);
}

/** What the souls in a hero's runes add to him through their skills. */
function shareOfHeldSouls(actor: Actor, { idCard }: Hero): Share {
  const held = runesOwnedBy(actor).flatMap(({ idOwner, idSoul }) => (idOwner === idCard ? idSoul : []));
  const rows = held.flatMap((id) => soulOfId(actor, id) ?? []).flatMap(({ Type, star }) => soulRowOf(actor, Type, star) ?? []);
  return {
    rates: ratesOf(
      skills,
      rows.map(({ sk_equip_skill }) => sk_equip_skill),
    ),
  };
}
