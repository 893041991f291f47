import type { GodKingCamps } from '#game/data/bases/GodKingCamps';
import type { s_godking_item } from '#game/data/tables/s_godking';
import { GODKING_MATERIAL_NUM, GODKING_MATERIAL_STAR } from '#game/ui/hero/godKing/godKingRules';
import { AchieveType } from '#wire/AchieveType';
import { GainGroup } from '#wire/GainGroup';
import { MapType } from '#wire/MapType';
import { CreateUserComposeGodKingReq, OnUserComposeGodKingRet } from '#wire/Msgh5new';
import { mapPassed } from '#world/features/pve/progress/modes';
import { hasPassed, progressIn } from '#world/features/pve/progress/progress';
import type { Actor } from '#world/game/Actor';
import { diceOf, pickWeighted } from '#world/game/dice';
import { answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import { progressOf, reachGoal } from '#world/game/goals';
import { addHero, give, inGroup, take } from '#world/game/goods';
import { campOf, ownHero, spendHeroes } from '#world/game/heroes';
import { tabOfCamp } from './content';

/** A long-time player's two heroes with thirteen stars. */
const MATERIALS = [102102, 103100];
/** The tables by tab. */
const COMPOSE_TABLES = ['', 's_godking_compose', 's_godking_compose2', 's_void_godking_compose'];
const TOWER = 1;

/** The god-king temple. Floors of the trial tower unlock it, and two heroes are combined to a god king. */
export const rules = (): Feature => ({
  longTimePlayer: (actor) => {
    for (const cardType of MATERIALS) addHero(actor, cardType, 1, GODKING_MATERIAL_STAR);
  },
  upToDate: followTower,
  afterLogin: followTower,
  answers: [
    answerOk(CreateUserComposeGodKingReq, OnUserComposeGodKingRet, (session, { targetType, idCard }) =>
      compose(session, targetType, idCard),
    ),
  ],
  adds: [mapPassed.on(followTower)],
});

function followTower(actor: Actor): void {
  reachGoal(actor, AchieveType.godKingUnlock, progressIn(actor, MapType.trialTower).highest);
}

/** The material and the god king of the same camp have the same position in the lists. */
function compose(actor: Actor, targets: readonly number[], ids: readonly number[]): void {
  const { tables } = actor.server;
  refuseUnless(progressOf(actor, AchieveType.godKingUnlock).claimed > 0, 'the temple is locked');
  refuseUnless(ids.length === GODKING_MATERIAL_NUM && targets.length === GODKING_MATERIAL_NUM, 'not two heroes for two hopes');
  const materials = ids.map((id) => ownHero(actor, id));
  const camps = materials.map((hero) => campOf(actor, hero));
  for (const [i, sk_id] of targets.entries()) {
    const godKing = tables.row<s_godking_item>('s_godking', { sk_id });
    refuseUnless(materials[i].u32Star === GODKING_MATERIAL_STAR, 'too few or too many stars');
    refuseUnless(godKing && tables.row('s_card', { sk_id })?.sk_sub_camp === camps[i], `${sk_id} is no god king of his camp`);
    refuseUnless(godKing.sk_unlock_type !== TOWER || hasPassed(actor, godKing.sk_unlock_val), `${sk_id} is locked`);
  }
  const row = tables.row<GodKingCamps>(COMPOSE_TABLES[tabOfCamp(camps[0])], { sk_camp1: Math.min(...camps), sk_camp2: Math.max(...camps) });
  refuseUnless(row, 'these camps do not go together');
  take(actor, [{ itemType: row.sk_cost_item, amount: row.sk_cost_num }]);
  const position = pickWeighted(diceOf(actor, 'god king'), [0, 1], (i) =>
    camps[i] === row.sk_camp1 ? row.sk_camp_rate1 : row.sk_camp_rate2,
  );
  // The popup also shows what the levels of the two have cost.
  inGroup(actor, GainGroup.popup, () => {
    spendHeroes(actor, ids);
    give(actor, [{ itemType: targets[position], amount: 1 }]);
  });
}
