import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ITEM_SWAP_TYPE } from '#game/ui/hero/campTemple/ITEM_SWAP_TYPE';
import { ONE_KEY_STAR, takesCopies } from '#game/ui/hero/fusion/starUpRules';
import { AchieveType } from '#wire/AchieveType';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import { CreateItemSwap, OnItemSwapRet } from '#wire/Msgh5new';
import { CreateCardAutoUpStar, OnCardAutoUpStarRet, OnUserConversionTempleRet, UserConversionTempleReq } from '#wire/MsgT7VQ2';
import type { Actor } from '#world/game/Actor';
import { answerCase, answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import { advanceGoal } from '#world/game/goals';
import { addHero, canPay, take } from '#world/game/goods';
import { campOf, ownHero, payWithHeroes } from '#world/game/heroes';
import type { Hero } from '#world/game/Player';
import { replaceHero, swapTargetsOf } from '../campTemple/replaceHero';
import { isInCrystal } from '../crystal/crystal';
import { raiseStar } from '../main/raising';

/** A long-time player's heroes with many stars, and a copy with which he can pay for a swap of the first. */
const RAISED = [
  [103101, 8],
  [103102, 7],
  [104101, 10],
];
/** Heroes in these formations can still be spent. */
const LENDING: readonly number[] = [FormType.mineDefender, FormType.guildFortHolder, FormType.serverPk, FormType.serverBattle];

/**
 * The fusion temple: the one-key star-up, the swap of heroes with many stars, and the conversion. Single star-ups belong to the hero
 * window.
 */
export const rules = (): Feature => ({
  longTimePlayer: (actor) => {
    for (const [cardType, star] of RAISED) addHero(actor, cardType, 1, star);
  },
  answers: [
    answerOk(CreateCardAutoUpStar, OnCardAutoUpStarRet, raiseAllSpare),
    answerOk(UserConversionTempleReq, OnUserConversionTempleRet, (session, { idCard }) => convert(session, ownHero(session, idCard))),
    answerCase(CreateItemSwap, 'kind', ITEM_SWAP_TYPE.ITEM_SWAP_SPE_CARD, (session, { id, targetType, idCosts }) => {
      swapHero(session, ownHero(session, id), targetType, idCosts);
      session.send(OnItemSwapRet, { targetType });
    }),
  ],
});

/** Raises the heroes with the highest levels first, for each type, as long as there are enough items. Refuses if nobody can rise. */
function raiseAllSpare(actor: Actor): void {
  let raised = 0;
  const { heroes, formations } = actor.player;
  const needed = Object.entries(formations).flatMap(([form, { posObj }]) => (LENDING.includes(Number(form)) ? [] : posObj));
  const spare = Object.values(heroes).filter(
    ({ idCard, u32Star }) => u32Star === ONE_KEY_STAR && !needed.includes(idCard) && !isInCrystal(actor, idCard),
  );
  for (const row of actor.server.tables.rows('s_card_star')) {
    if (row.sk_star !== ONE_KEY_STAR + 1 || !takesCopies(row)) continue;
    const ids = spare
      .filter(({ idCardType }) => idCardType === row.sk_card_type)
      .sort((a, b) => (b.u8Lev ?? 1) - (a.u8Lev ?? 1))
      .map(({ idCard }) => idCard);
    while (ids.length >= 3 && canPay(actor, [{ itemType: row.sk_cost_item, amount: row.sk_cost_num }])) {
      const [main] = ids.splice(0, 1);
      raiseStar(actor, main, ids.splice(-2));
      raised++;
    }
  }
  refuseUnless(raised, 'nobody can rise');
}

function swapHero(actor: Actor, hero: Hero, targetType: number, idCosts: readonly number[]): void {
  const row = swapTargetsOf(actor, hero).find(({ sk_card_type }) => sk_card_type === targetType);
  refuseUnless(row && row.sk_star >= ZX_GLOBAL.SWAP_CARD_MIN_STAR, `he cannot become ${targetType}`);
  refuseUnless(
    idCosts.every((id) => ownHero(actor, id).u8Lev === 1),
    'material above level 1',
  );
  take(actor, [{ itemType: row.sk_item_type2, amount: row.sk_item_num2 }]);
  payWithHeroes(actor, [{ type: row.sk_item_type1, num: row.sk_item_num1, star: row.sk_item_param1 }], idCosts, hero);
  replaceHero(actor, hero, targetType);
  advanceGoal(actor, AchieveType.fusionTempleReward);
}

function convert(actor: Actor, hero: Hero): void {
  const spirit = ZX_GLOBAL.GetCardRollBack(campOf(actor, hero));
  refuseUnless(
    spirit && hero.u32Star === ZX_GLOBAL.SWITCH_CARD_MIN_STAR && !ZX_GLOBAL.NO_CARD_IMG_SHOW.includes(hero.idCardType),
    'he cannot be converted',
  );
  take(actor, [{ itemType: Item.diamonds, amount: ZX_GLOBAL.SWITCH_COST_NUM }]);
  replaceHero(actor, hero, spirit);
}
