import type { s_rune_absorb_item } from '#game/data/tables/s_rune_absorb';
import { GainGroup } from '#wire/GainGroup';
import * as wire from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { answer, answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { type Good, give, joined, take } from '#world/game/goods';
import type { Session } from '#world/game/Session';
import { emptyClosedSoulSlots } from '../runeSouls/soulSlots';
import { changeRune, fillOpenedSlots, isSpareRune, ownRune, qualityOf, qualityRowOf, type Rune, spendRunes } from '../runes/runes';
import { runeOfQuality } from '../runes/things';

/** The stars of runes. A reset or a sale gives back part of their price. */
export const rules = (): Feature => ({
  answers: [
    answerOk(wire.CreateSwallowRuneReq, wire.OnSwallowRuneRet, starUp),
    answerOk(wire.CreateResetRuneReq, wire.OnResetRuneRet, reset),
    answer(wire.CreateSellRuneReq, sell, (session) => session.send(wire.RuneSellRet, { suc: 0 })),
  ],
});

const starCostsOf = (actor: Actor, rune: Rune): s_rune_absorb_item[] =>
  actor.server.tables.rows<s_rune_absorb_item>('s_rune_absorb').filter(({ sk_quality }) => sk_quality === qualityOf(actor, rune));

function starUp(session: Session, { idRune, idMaterials }: RequestOf<typeof wire.CreateSwallowRuneReq>): void {
  const rune = ownRune(session, idRune);
  const cost = starCostsOf(session, rune).find(({ sk_lev }) => sk_lev === rune.starLev + 1);
  refuseUnless(cost, 'the rune has its last star');
  refuseUnless(idMaterials.length === cost.sk_cost_num2, `${cost.sk_cost_num2} runes are needed`);
  spendRunes(session, idMaterials, (other) => other !== rune && isSpareRune(other) && qualityOf(session, other) === cost.sk_cost_type2);
  take(session, [{ itemType: cost.sk_cost_type1, amount: cost.sk_cost_num1 }]);
  rune.starLev++;
  fillOpenedSlots(session, rune);
  changeRune(session, rune);
}

function reset(session: Session, { idRune }: RequestOf<typeof wire.CreateResetRuneReq>): void {
  const rune = ownRune(session, idRune);
  refuseUnless(rune.starLev, 'the rune has no stars');
  const { sk_reset_cost_type, sk_reset_cost_num } = qualityRowOf(session, rune);
  take(session, [{ itemType: sk_reset_cost_type, amount: sk_reset_cost_num }]);
  give(session, refundOf(session, rune), GainGroup.itemCompose);
  changeRune(session, rune, { starLev: 0 });
  emptyClosedSoulSlots(session, rune);
}

function sell(session: Session, { idRunes }: RequestOf<typeof wire.CreateSellRuneReq>): void {
  const proceeds = idRunes.flatMap((id) => {
    const rune = ownRune(session, id);
    const price = session.server.tables.row('s_item_sell', { sk_item_id: rune.itemType });
    refuseUnless(price, `rune type ${rune.itemType} is not bought`);
    return [...refundOf(session, rune), { itemType: price.sk_item_type, amount: price.sk_item_num }];
  });
  spendRunes(session, idRunes, ({ idSoul }) => !idSoul.some(Boolean));
  give(session, joined(proceeds), GainGroup.itemCompose);
  session.send(wire.RuneSellRet, { suc: 1 });
}

/** The part of the price that is given back. It is rounded down for each star, as in the preview. */
function refundOf(actor: Actor, rune: Rune): Good[] {
  const share = (amount: number) => Math.floor((amount * actor.server.tables.setting('RUNE_RESET_BACK')) / 10000);
  const paid = starCostsOf(actor, rune).filter(({ sk_lev }) => sk_lev <= rune.starLev);
  return joined(
    paid.flatMap((cost) => [
      { itemType: cost.sk_cost_type1, amount: share(cost.sk_cost_num1) },
      { itemType: runeOfQuality(cost.sk_cost_type2), amount: share(cost.sk_cost_num2) },
    ]),
  );
}
