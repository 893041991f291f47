import type { s_card_talent_lev_item } from '#game/data/tables/s_card_talent_lev';
import type { s_getway_detail_item } from '#game/data/tables/s_getway_detail';
import { TalentPos2Getway } from '#game/ui/hero/talents/TalentPos2Getway';
import { splitExp } from '#game/ui/rune/talents/resetReturns';
import { MOST_IN_A_SALE } from '#game/ui/rune/talents/TalentSale';
import { talentBoxOf } from '#game/ui/rune/talents/talentItems';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import * as wire from '#wire/Msgh5new';
import { stepCostOf } from '#world/features/forge/talents/steps';
import { upTo } from '#world/features/hero/common/gifts';
import { ORANGE, RED } from '#world/features/hero/talents/kinds';
import { changeTalent, ownTalent, removeTalents, takeTalentOff, wearTalent } from '#world/features/hero/talents/talents';
import type { Actor } from '#world/game/Actor';
import { answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { attributeOf, give, joined, take } from '#world/game/goods';
import { answerResult } from './answerResult';

/** Talents can be put on, taken off, sold and reset. */
export const rules = (): Feature => ({
  answers: [
    answerResult(wire.CreateMSGT7VQ_CARD_TALENT_UPLEV_REQ, wire.parseTalentSetRet, putOnOrOff),
    answerResult(wire.CreateTalentSell, wire.parseTalentSel, sell),
    answerOk(wire.CreateUserTalentResetReq, wire.OnUserTalentResetRet, reset),
  ],
});

function putOnOrOff(
  actor: Actor,
  { idCard, idTalent, nEquipPos, putOn }: RequestOf<typeof wire.CreateMSGT7VQ_CARD_TALENT_UPLEV_REQ>,
): void {
  const talent = ownTalent(actor, idTalent);
  refuseUnless(talent.idOwner === (putOn ? 0 : idCard), `talent ${idTalent} is not where the request says`);
  if (!putOn) {
    takeTalentOff(actor, talent);
    return;
  }
  const slot = actor.server.tables.row<s_getway_detail_item>('s_getway_detail', { sk_id: TalentPos2Getway(nEquipPos) });
  refuseUnless(slot && attributeOf(actor.player, Attr.teamLevel) >= slot.sk_open_param1, `slot ${nEquipPos} is closed`);
  wearTalent(actor, talent, idCard);
  refuseUnless(talent.nEquipPos === nEquipPos, `talent ${idTalent} does not fit slot ${nEquipPos}`);
}

function sell(actor: Actor, { idTalents }: RequestOf<typeof wire.CreateTalentSell>): void {
  refuseUnless(idTalents.length && idTalents.length <= MOST_IN_A_SALE, `${idTalents.length} talents in one sale`);
  const revenue = idTalents.flatMap((idTalent) => {
    const { nType, u8Quality } = ownTalent(actor, idTalent);
    const price = actor.server.tables.row('s_item_sell', { sk_item_id: nType });
    refuseUnless(price && u8Quality <= ORANGE, `talent ${idTalent} cannot be sold`);
    return [
      { itemType: price.sk_item_type, amount: price.sk_item_num },
      { itemType: price.sk_item_type2, amount: price.sk_item_num2 },
    ];
  });
  removeTalents(actor, idTalents);
  give(actor, joined(revenue.filter(({ amount }) => amount)), GainGroup.popup);
}

/** Resets a talent. The player gets back its experience as tomes, and the talents used for its stars as boxes. */
function reset(actor: Actor, { idTalent }: RequestOf<typeof wire.CreateUserTalentResetReq>): void {
  const { tables } = actor.server;
  const talent = ownTalent(actor, idTalent);
  const { u8Quality, u8Star, u16Lev, u64CurExp } = talent;
  refuseUnless(u8Quality === RED && u8Star + u16Lev > 0, `nothing to reset in talent ${idTalent}`);
  take(actor, [{ itemType: tables.setting('RESET_TALENT_COMSUME_ITEMTYPE'), amount: tables.setting('RESET_TALENT_COMSUME_ITEMNUM') }]);

  const exp = tables
    .rows<s_card_talent_lev_item>('s_card_talent_lev')
    .filter((row) => row.sk_quality === u8Quality && (row.sk_star < u8Star || (row.sk_star === u8Star && row.sk_lev < u16Lev)))
    .reduce((sum, row) => sum + row.sk_need_exp, u64CurExp);
  const tomes = splitExp(exp).map(({ itemType, itemNum }) => ({ itemType, amount: itemNum }));
  const ofStars = upTo(u8Star).flatMap((sk_star) => {
    const { price, materials } = stepCostOf(actor, 's_card_talent_star', { sk_quality: u8Quality, sk_star });
    return [price, ...materials.map(({ quality, count }) => ({ itemType: talentBoxOf(quality), amount: count }))];
  });
  changeTalent(actor, talent, { u16Lev: 0, u8Star: 0, u64CurExp: 0 });
  give(actor, joined([...tomes, ...ofStars]), GainGroup.popup);
}
