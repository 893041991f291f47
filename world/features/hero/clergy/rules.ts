import type { s_card_clergy_item } from '#game/data/tables/s_card_clergy';
import * as wire from '#wire/Msgh5new';
import type { Actor } from '#world/game/Actor';
import { answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { ownHero } from '#world/game/heroes';
import type { Hero } from '#world/game/Player';
import { changeHero, heroShares, levelOf, valuesOfEffects } from '#world/game/power';
import { upTo } from '../common/gifts';
import { payForRow } from '../common/payForRow';

/** The titles of heroes. The values of a title are added to those of the lower ones. */
export const rules = (): Feature => ({
  answers: [answerOk(wire.CreateCardClergyUpLevReq, wire.OnCardClergyUpLevRet, raise)],
  adds: [
    heroShares.add((actor, hero) => ({
      values: upTo(hero.u16ClergyLev ?? 0).flatMap((level) => valuesOfEffects(rowOf(actor, hero, level))),
    })),
  ],
});

const rowOf = ({ server }: Actor, { idCardType }: Hero, sk_lev: number) =>
  server.tables.row<s_card_clergy_item>('s_card_clergy', { sk_card_type: idCardType, sk_lev });

function raise(actor: Actor, { idCard, idMaterials }: RequestOf<typeof wire.CreateCardClergyUpLevReq>): void {
  const hero = ownHero(actor, idCard);
  const row = rowOf(actor, hero, (hero.u16ClergyLev ?? 0) + 1);
  refuseUnless(row && (hero.u32Star ?? 0) >= row.sk_card_star, 'no further title for him');
  refuseUnless(levelOf(actor, hero) >= actor.server.tables.setting('CARD_CLERGY_OPEN_NEED_LEV'), 'his level is too low');
  payForRow(actor, row, idMaterials, hero);
  changeHero(actor, idCard, { u16ClergyLev: row.sk_lev });
}
