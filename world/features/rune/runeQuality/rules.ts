import type { s_rune_quality_cost_item } from '#game/data/tables/s_rune_quality_cost';
import { RUNE_MULTICOLOUR } from '#game/ui/rune/runes/RuneInfo';
import * as wire from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { answer, answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { take } from '#world/game/goods';
import type { Session } from '#world/game/Session';
import { changeRune, growInto, isSpareRune, ownRune, qualityOf, type Rune, spendRunes } from '../runes/runes';

/** A golden rune becomes colourful, and a colourful one ancient. The rune keeps its id, its stars and its skills. */
export const rules = (): Feature => ({
  answers: [
    answerOk(wire.CreateRuneUpQuality, wire.OnRuneUpQualityRet, (session, { idRune, idMaterials }) =>
      raise(session, ownRune(session, idRune), RUNE_MULTICOLOUR, idMaterials),
    ),
    answer(wire.CreateRuneAwakeReq, awaken, (session) => session.send(wire.OnRuneAwakeRet, { suc: 0 })),
  ],
});

function awaken(session: Session, { idRune }: RequestOf<typeof wire.CreateRuneAwakeReq>): void {
  raise(session, ownRune(session, idRune), RUNE_MULTICOLOUR + 1, []);
  session.send(wire.OnRuneAwakeRet, { suc: 1 });
}

function raise(actor: Actor, rune: Rune, quality: number, idMaterials: readonly number[]): void {
  const cost = actor.server.tables.row<s_rune_quality_cost_item & { sk_id: number }>('s_rune_quality_cost', { sk_id: quality });
  refuseUnless(cost && qualityOf(actor, rune) === quality - 1, `the rune cannot reach quality ${quality}`);
  refuseUnless(idMaterials.length === cost.sk_rune_num, `${cost.sk_rune_num} runes are needed`);
  spendRunes(actor, idMaterials, (other) => other !== rune && isSpareRune(other) && other.itemType === cost.sk_rune_type);
  take(actor, [
    { itemType: cost.sk_item_type, amount: cost.sk_item_num },
    { itemType: cost.sk_item_type2, amount: cost.sk_item_num2 },
  ]);
  growInto(actor, rune, rune.itemType + 1);
  changeRune(actor, rune);
}
