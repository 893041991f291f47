import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ROLLBACK_STAR } from '#game/ui/hero/recovery/recoveryRules';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { CreateRecCard, CreateUserRollBackCardReq, OnRecCardRet, OnUserRollBackCardRet } from '#wire/Msgh5new';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import { give, inGroup, joined, packageOf, take } from '#world/game/goods';
import { heroSpent, ownHero, spendHeroes } from '#world/game/heroes';
import type { Hero } from '#world/game/Player';
import { changeHero } from '#world/game/power';
import { returnHeroes } from '../common/returnForRow';

/** Decomposes heroes into their packages, or returns what was spent on them. */
export const rules = (): Feature => ({
  answers: [
    answerOk(CreateRecCard, OnRecCardRet, (session, { idCards, reset: isReset }) => {
      refuseUnless(idCards.length > 0 && new Set(idCards).size === idCards.length, 'no hero, or one twice');
      if (isReset) reset(session, idCards);
      else decompose(session, idCards);
    }),
    answerOk(CreateUserRollBackCardReq, OnUserRollBackCardRet, (session, { idCard }) => rollBack(session, idCard)),
  ],
});

function decompose(actor: Actor, ids: readonly number[]): void {
  const { server } = actor;
  const goods = ids.flatMap((id) => {
    const gift = server.tables.row('s_card', { sk_id: ownHero(actor, id).idCardType })?.sk_recycle_package;
    refuseUnless(gift, `hero ${id} cannot be decomposed`);
    return packageOf(server, gift);
  });
  spendHeroes(actor, ids);
  give(actor, joined(goods), GainGroup.popup);
  countDeed(actor, 'heroRecycled', ids.length);
}

function reset(actor: Actor, ids: readonly number[]): void {
  for (const id of ids) {
    const { u8Lev = 1, u16ClergyLev = 0 } = ownHero(actor, id);
    refuseUnless(u8Lev > 1 || u16ClergyLev > 0, `hero ${id} was never raised`);
  }
  take(actor, [{ itemType: Item.diamonds, amount: ZX_GLOBAL.RESET_CARD_COST * ids.length }]);
  inGroup(actor, GainGroup.popup, () => {
    for (const id of ids) takeBack(actor, ownHero(actor, id));
  });
}

function rollBack(actor: Actor, idCard: number): void {
  const { tables } = actor.server;
  const hero = ownHero(actor, idCard);
  const { idCardType, u32Star = 0 } = hero;
  refuseUnless(u32Star > ROLLBACK_STAR, 'no star to roll back');
  take(actor, [{ itemType: tables.setting('ROLLBACK_CARD_COMSUME_ITEMTYPE'), amount: tables.setting('ROLLBACK_CARD_COMSUME_ITEMNUM') }]);
  inGroup(actor, GainGroup.popup, () => {
    for (const row of tables.rows('s_card_star')) {
      if (row.sk_card_type !== idCardType || row.sk_star <= ROLLBACK_STAR || row.sk_star > u32Star) continue;
      returnHeroes(actor, row, hero);
      give(
        actor,
        joined([
          { itemType: row.sk_cost_item, amount: row.sk_cost_num },
          { itemType: row.sk_cost_item2, amount: row.sk_cost_num2 },
        ]),
      );
    }
    takeBack(actor, hero);
    changeHero(actor, idCard, { u32Star: ROLLBACK_STAR });
  });
}

/** The hero stays. He returns his levels, his titles and what he wears, like a hero who is spent. */
function takeBack(actor: Actor, hero: Hero): void {
  heroSpent.raise(actor, hero);
  changeHero(actor, hero.idCard, { u8Lev: 1, u16ClergyLev: 0 });
}
