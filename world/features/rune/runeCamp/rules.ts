/*
 * Answers three requests about a rune with a camp: recasting its attributes, saving the recast and
 * changing the camp. A recast is paid for at once but stored beside the current attributes, which
 * change only on saving. The price of a recast or a camp change comes from the row of the rune's
 * quality.
 */
import * as wire from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { diceOf } from '#world/game/dice';
import { answer, answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { take } from '#world/game/goods';
import type { Session } from '#world/game/Session';
import { campAttributeRows, changeRune, ownRune, qualityRowOf, RUNE_CAMPS, type Rune } from '../runes/runes';

/** The second way to pay for a recast yields only attributes from this quality on. */
const FINE_FROM = 4;

/** The camp of a rune, and the attributes that the rune gives to heroes of that camp. */
export const rules = (): Feature => ({
  answers: [
    answer(wire.CreateRuneRefreshCampAttrReq, recast, (session) => session.send(wire.SetRecastRune, { bRet: 0 })),
    answer(wire.CreateRuneSaveCampAttrReq, save, (session) => session.send(wire.OnRuneSaveCampAttrRet, {})),
    answerOk(wire.CreateRuneChangeCampReq, wire.OnRuneChangeCampRet, changeCamp),
  ],
});

function runeWithCamp(actor: Actor, idRune: number): Rune {
  const rune = ownRune(actor, idRune);
  refuseUnless(rune.camp, 'the rune has no camp');
  return rune;
}

function recast(session: Session, { idRune, costItemType }: RequestOf<typeof wire.CreateRuneRefreshCampAttrReq>): void {
  const rune = runeWithCamp(session, idRune);
  const row = qualityRowOf(session, rune);
  // The item offered decides the way of paying. An item that fits neither way is refused before
  // anything is taken.
  const isFine = costItemType === row.sk_refresh_camp_attr_cost_type2;
  refuseUnless(isFine || costItemType === row.sk_refresh_camp_attr_cost_type, `${costItemType} pays no recast`);
  take(session, [{ itemType: costItemType, amount: isFine ? row.sk_refresh_camp_attr_cost_num2 : row.sk_refresh_camp_attr_cost_num }]);
  const dice = diceOf(session, 'rune recast');
  const possible = campAttributeRows(session).filter(({ sk_quality }) => !isFine || sk_quality >= FINE_FROM);
  // An empty slot stays 0, so `[1, 2, 0, 0]` gets two new attributes. Each slot is picked on its
  // own, so the same attribute can appear more than once.
  const rolled = rune.campAttrArr.map((id) => id && dice.pick(possible).sk_id);
  // Replaces an earlier recast that was not saved.
  changeRune(session, rune, { recastCampAttrArr: rolled });
  session.send(wire.SetRecastRune, { bRet: 1, idAttr: rolled });
}

function save(session: Session, { idRune }: RequestOf<typeof wire.CreateRuneSaveCampAttrReq>): void {
  const rune = runeWithCamp(session, idRune);
  const rolled = rune.recastCampAttrArr;
  refuseUnless(rolled.some(Boolean), 'no recast waits');
  // A rune that was awakened after the recast has more attributes by now.
  const campAttrArr = rune.campAttrArr.map((id, slot) => rolled[slot] || id);
  // A recast of `[5, 6, 0, 0]` over `[1, 2, 7, 8]` gives `[5, 6, 7, 8]`. The zeros written back
  // mark the recast as used, so saving again is refused.
  changeRune(session, rune, { campAttrArr, recastCampAttrArr: rolled.map(() => 0) });
  session.send(wire.OnRuneSaveCampAttrRet, {});
}

function changeCamp(session: Session, { idRune }: RequestOf<typeof wire.CreateRuneChangeCampReq>): void {
  const rune = runeWithCamp(session, idRune);
  const { sk_refresh_camp_cost_type, sk_refresh_camp_cost_num } = qualityRowOf(session, rune);
  take(session, [{ itemType: sk_refresh_camp_cost_type, amount: sk_refresh_camp_cost_num }]);
  // The present camp is left out, so a paid change never ends in the same camp. The attributes are
  // not touched.
  changeRune(session, rune, { camp: diceOf(session, 'rune camp').pick(RUNE_CAMPS.filter((camp) => camp !== rune.camp)) });
}
