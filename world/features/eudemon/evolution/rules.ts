import { BitSet, BitTest } from '#game/model/bits';
import { EvolutionOperation } from '#game/ui/eudemon/store/traits';
import { OnUserEudemonEvolutionMagicRet, UserEudemonEvolutionMagicReq } from '#wire/MsgCommon';
import type { LineUp } from '#world/battle/rules';
import type { Actor } from '#world/game/Actor';
import { eudemonsOf } from '#world/game/eudemons';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { take } from '#world/game/goods';
import { lineUpShares } from '#world/game/lineUps';
import type { Formation } from '#world/game/Player';
import type { Session } from '#world/game/Session';
import { changeEudemon, kindRowOf, ownEudemon } from '../store/eudemons';
import { TOP_QUALITY } from '../store/kinds';
import { evolutions } from './content';

/** The power skill of the best eudemons can evolve. Each evolution is unlocked once, and only one is in use. */
export const rules = (): Feature => ({
  answers: [answer(UserEudemonEvolutionMagicReq, evolve, (session) => session.send(OnUserEudemonEvolutionMagicRet, { ok: 0 }))],
  adds: [lineUpShares.add(withEvolutions)],
});

const evolutionOf = (wanted?: number) => evolutions.find(({ slot }) => slot === wanted);

function evolve(session: Session, { idEudemon, slot, operation }: RequestOf<typeof UserEudemonEvolutionMagicReq>): void {
  const eudemon = ownEudemon(session, idEudemon);
  const evolution = evolutionOf(slot);
  const unlocked = eudemon.u32ActiveEvolutionFlag ?? 0;
  refuseUnless(evolution && kindRowOf(session, eudemon.nType).sk_quality >= TOP_QUALITY, `it has no evolution ${slot}`);
  if (operation === EvolutionOperation.eEEOT_ACTIVE) {
    refuseUnless(!BitTest(unlocked, slot), 'it is unlocked already');
    take(session, [{ itemType: evolution.itemType, amount: 1 }]);
    changeEudemon(session, eudemon, { u32ActiveEvolutionFlag: BitSet(unlocked, slot, true) });
  } else if (operation === EvolutionOperation.eEEOT_MAGIC) {
    refuseUnless(BitTest(unlocked, slot), 'it is locked');
    changeEudemon(session, eudemon, { u32EvolutionMagicId: slot });
  } else {
    refuseUnless(operation === EvolutionOperation.eEEOT_UN_MAGIC && eudemon.u32EvolutionMagicId === slot, 'nothing to remove');
    changeEudemon(session, eudemon, { u32EvolutionMagicId: 0 });
  }
  session.send(OnUserEudemonEvolutionMagicRet, { ok: 1 });
}

/** The eudemons of a line-up are those of its formation, in the same order. */
function withEvolutions({ player }: Actor, lineUp: LineUp, { posEudemon }: Formation): LineUp {
  const placed = posEudemon.flatMap((id) => eudemonsOf.of(player)[id] ?? []);
  const eudemons = lineUp.eudemons?.map((fighting, i) => {
    const percent = evolutionOf(placed[i]?.u32EvolutionMagicId)?.percent ?? 0;
    return { ...fighting, attack: Math.round((fighting.attack * (100 + percent)) / 100) };
  });
  return { ...lineUp, eudemons };
}
