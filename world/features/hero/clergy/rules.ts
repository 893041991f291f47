import * as wire from '#wire/Msgh5new';
import type { Actor } from '#world/game/Actor';
import { answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { heroSpent, ownHero } from '#world/game/heroes';
import { changeHero, heroShares, levelOf, valuesOfEffects } from '#world/game/power';
import { upTo } from '../common/gifts';
import { payForRow } from '../common/payForRow';
import { returnTitles, titleRow } from './titles';

/** The titles of heroes. The values of a title are added to those of the lower ones. */
export const rules = (): Feature => ({
  answers: [answerOk(wire.CreateCardClergyUpLevReq, wire.OnCardClergyUpLevRet, raise)],
  adds: [
    heroShares.add((actor, hero) => ({
      values: upTo(hero.u16ClergyLev ?? 0).flatMap((level) => valuesOfEffects(titleRow(actor, hero.idCardType, level))),
    })),
    heroSpent.on((actor, hero) => returnTitles(actor, hero)),
  ],
});

function raise(actor: Actor, { idCard, idMaterials }: RequestOf<typeof wire.CreateCardClergyUpLevReq>): void {
  const hero = ownHero(actor, idCard);
  const row = titleRow(actor, hero.idCardType, (hero.u16ClergyLev ?? 0) + 1);
  refuseUnless(row && (hero.u32Star ?? 0) >= row.sk_card_star, 'no further title for him');
  refuseUnless(levelOf(actor, hero) >= actor.server.tables.setting('CARD_CLERGY_OPEN_NEED_LEV'), 'his level is too low');
  payForRow(actor, row, idMaterials, hero);
  changeHero(actor, idCard, { u16ClergyLev: row.sk_lev });
}
