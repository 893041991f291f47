import type { s_item_swap_item } from '#game/data/tables/s_item_swap';
import { ITEM_SWAP_TYPE } from '#game/ui/hero/campTemple/ITEM_SWAP_TYPE';
import * as wire from '#wire/Msgh5new';
import { talentType } from '#world/features/hero/talents/kinds';
import { changeTalent, ownTalent, type Talent, talentsOf } from '#world/features/hero/talents/talents';
import { answerResult } from '#world/features/rune/talents/answerResult';
import type { Actor } from '#world/game/Actor';
import { diceOf } from '#world/game/dice';
import { answerCase, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { take } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { dropOffer, keepOffer, noOffers, takeOffer } from '#world/game/waitingOffers';
import { CHIPS, chipOf } from './content';
import { payStep, stepCostOf } from './steps';

/** The last roll of a swap, and what the talent was then; with the rolls that wait. Only the last one can be saved. */
export const lastRoll = playerPart('forge/talent roll', () => ({ idTalent: 0, nType: 0, kind: '', ...noOffers() }));

const kindOf = ({ nType, u8Quality }: Talent): string => `${nType} of quality ${u8Quality}`;

/** Raises the qualities and stars of talents, and swaps their types. Chips are combined like all other pieces. */
export const rules = (): Feature => ({
  // A long-time player has a large amount of everything. Of most chips he gets too few, so that he has a reason to plunder.
  longTimePlayer({ player }) {
    const kept = { [chipOf(talentType(21))]: 52, [chipOf(talentType(32))]: 31 };
    for (const item of Object.values(player.items)) if (CHIPS.includes(item.TypeID)) item.amount = kept[item.TypeID] ?? 8;
  },
  // A client that has just started does not know the last roll any more, so the player will ask for it again.
  atLogin({ player }) {
    const last = lastRoll.of(player);
    keepOffer(last, last.idTalent, last.kind, last.nType);
  },
  answers: [
    answerResult(wire.CreateTalentUpReq, wire.parseTalentUp, raiseQuality),
    answerResult(wire.CreateTalentStarUpReq, wire.parseTalentStarUp, addStar),
    answerCase(wire.CreateItemSwap, 'kind', ITEM_SWAP_TYPE.TIEM_SWAP_TALENT, swap),
  ],
});

type StepRequest = RequestOf<typeof wire.CreateTalentUpReq>;

function raiseQuality(actor: Actor, { idTalent, idMaterials }: StepRequest): void {
  const talent = ownTalent(actor, idTalent);
  const u8Quality = talent.u8Quality + 1;
  const cost = stepCostOf(actor, 's_card_talent_quality', { sk_type_id: talent.nType, sk_quality: u8Quality });
  refuseUnless(talent.u16Lev === cost.row.sk_limit_lev && talent.u8Star === cost.row.sk_limit_star, 'not at the level and star for it');
  payStep(actor, talent, cost, idMaterials);
  changeTalent(actor, talent, { u8Quality, u8Star: 0, u16Lev: 0, u64CurExp: 0 });
}

function addStar(actor: Actor, { idTalent, idMaterials }: StepRequest): void {
  const talent = ownTalent(actor, idTalent);
  const u8Star = talent.u8Star + 1;
  const cost = stepCostOf(actor, 's_card_talent_star', { sk_quality: talent.u8Quality, sk_star: u8Star });
  refuseUnless(talent.u16Lev >= cost.row.sk_lev, 'its level is too low');
  payStep(actor, talent, cost, idMaterials);
  changeTalent(actor, talent, { u8Star, u16Lev: 0, u64CurExp: 0 });
}

/** Without a `targetType` this rolls a type, and with one it saves it. */
function swap(actor: Actor, { id, targetType }: RequestOf<typeof wire.CreateItemSwap>): void {
  const talent = ownTalent(actor, id);
  const last = lastRoll.of(actor.player);
  refuseUnless(!talent.idOwner, `talent ${id} is worn`);
  if (targetType) {
    refuseUnless(last.idTalent === id && last.nType === targetType, `${targetType} was not rolled last`);
    last.idTalent = 0;
    dropOffer(last, id);
    changeTalent(actor, talent, { nType: targetType });
  } else {
    // A roll that waits since an earlier login is paid for already.
    const paid = takeOffer(last, id, kindOf(talent), (other) => other in talentsOf.of(actor.player));
    Object.assign(last, { idTalent: id, nType: paid ?? roll(actor, talent, last.idTalent === id ? last.nType : 0), kind: kindOf(talent) });
  }
  actor.send(wire.OnItemSwapRet, { targetType: last.nType });
}

/** Never rolls `last` again, so that nobody pays for the same type twice. */
function roll(actor: Actor, { nType, u8Quality }: Talent, last: number): number {
  const ofQuality = actor.server.tables.rows<s_item_swap_item>('s_item_swap').filter(({ sk_star }) => sk_star === u8Quality);
  const own = ofQuality.find(({ sk_card_type }) => sk_card_type === nType);
  const others = ofQuality.filter((row) => row.sk_group === own?.sk_group && row !== own && row.sk_card_type !== last);
  refuseUnless(own && others.length, `talent ${nType} cannot be swapped`);
  take(actor, [{ itemType: own.sk_item_type1, amount: own.sk_item_num1 }]);
  return diceOf(actor, 'talent swaps').pick(others).sk_card_type;
}
