import { itemsOf } from '#game/data/ItemBase';
import type { s_inscription_attr_item } from '#game/data/tables/s_inscription_attr';
import type { s_inscription_compose_item } from '#game/data/tables/s_inscription_compose';
import { isExcluded } from '#game/ui/rune/inscriptions/inscriptionRules';
import { SLOTS_OF_A_SUIT } from '#game/ui/rune/wicked/WickedEquipInfo';
import { GainGroup } from '#wire/GainGroup';
import * as wire from '#wire/MsgCommon';
import { hasPassed } from '#world/features/pve/progress/progress';
import type { Actor } from '#world/game/Actor';
import { diceOf } from '#world/game/dice';
import { answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { give, take } from '#world/game/goods';
import { changePiece, pieceRow, usablePiece } from '../wicked/pieces';
import { INSCRIPTION_DUST, inscriptions } from './things';

/** The id of the recipe that can also yield an exclusive inscription. */
const FINE_RECIPE = 2;

/** The rules for composing and inlaying inscriptions. They are sold like any other item. */
export const rules = (): Feature => ({
  longTimePlayer: (actor) =>
    give(actor, [
      { itemType: INSCRIPTION_DUST, amount: 200 },
      ...inscriptions.map(({ type, isExclusive }) => ({ itemType: type, amount: isExclusive ? 1 : 4 })),
    ]),
  answers: [
    answerOk(wire.InscriptionCompose, wire.OnInscriptionComposeRet, (session, { recipeId }) => composeInscription(session, recipeId)),
    answerOk(wire.InscriptionInlay, wire.OnInscriptionInlayRet, inlay),
  ],
});

function composeInscription(actor: Actor, sk_id: number): void {
  const recipe = actor.server.tables.row<s_inscription_compose_item>('s_inscription_compose', { sk_id });
  refuseUnless(recipe && (!recipe.sk_unlock_value || hasPassed(actor, recipe.sk_unlock_value)), `recipe ${sk_id} is not open`);
  take(
    actor,
    itemsOf(recipe, 'sk_cost_item', 'sk_cost_num').map(({ itemType, itemNum }) => ({ itemType, amount: itemNum })),
  );
  const results = inscriptions.filter(({ isExclusive, rank }) => (sk_id === FINE_RECIPE ? rank > 1 : !isExclusive));
  give(actor, [{ itemType: diceOf(actor, 'inscriptions').pick(results).type, amount: 1 }], GainGroup.itemCompose);
}

/** Puts an inscription into a slot of a piece, which binds the piece. The inscription that was in the slot is lost. */
function inlay(actor: Actor, { inscriptionType, idEquip, slot }: RequestOf<typeof wire.InscriptionInlay>): void {
  const { server } = actor;
  const rowOf = (sk_id: number) => server.tables.row<s_inscription_attr_item>('s_inscription_attr', { sk_id });
  const piece = usablePiece(actor, idEquip);
  const slots = pieceRow(server, piece.itemType).sk_inscription_num + (piece.idSuit ? SLOTS_OF_A_SUIT : 0);
  refuseUnless(rowOf(inscriptionType) && slot < slots, 'no such inscription or slot');
  refuseUnless(piece.arrInscriptio[slot] !== inscriptionType, 'it is in that slot already');
  refuseUnless(
    !isExcluded(piece.arrInscriptio, slot, inscriptionType, (type) => rowOf(type)?.sk_special ?? 0),
    'another inscription excludes it',
  );
  take(actor, [{ itemType: inscriptionType, amount: 1 }]);
  changePiece(actor, piece, { bind: 1, arrInscriptio: piece.arrInscriptio.with(slot, inscriptionType) });
}
