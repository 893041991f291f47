/*
 * Handles the request that melts talents into a better one. The ids in the request are resolved to
 * the player's own talents and checked against the count, the quality and the master skill. The
 * ingredients and two kinds of goods are then taken, one ingredient is picked by dice, and the new
 * talent is built from its type and progress.
 */
import { talentToItemQuality } from '#game/data/bases/TalentCost';
import type { s_card_talent_item } from '#game/data/tables/s_card_talent';
import type { s_special_talent_item } from '#game/data/tables/s_special_talent';
import { QUALITIES_GAINED, TALENTS_IN_A_MELTING } from '#game/ui/rune/melting/meltingRules';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import * as wire from '#wire/Msgh5new';
import { RED, specialTalent } from '#world/features/hero/talents/kinds';
import { addTalent, changeTalent, ownTalent, removeTalents, type Talent } from '#world/features/hero/talents/talents';
import type { Actor } from '#world/game/Actor';
import { diceOf } from '#world/game/dice';
import { answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { inGroup, take } from '#world/game/goods';

/** Five master talents are melted into one that has the type of one of them and a quality two levels higher. */
export const rules = (): Feature => ({
  longTimePlayer(actor) {
    for (const group of [12, 22, 31, 42]) addTalent(actor, specialTalent(group, RED));
  },
  answers: [answerOk(wire.CreateTalentPrayReq, wire.OnTalentPrayRet, melt)],
});

function melt(actor: Actor, { idTalents }: RequestOf<typeof wire.CreateTalentPrayReq>): void {
  const { tables } = actor.server;
  const quality = tables.setting('TALENT_MELTING_MIN_QUALITY');
  const talents = idTalents.map((id) => ownTalent(actor, id));
  // The quality must equal the setting exactly, although the setting's name speaks of a minimum. A
  // talent of a higher quality doesn't melt either.
  const isMeltable = ({ nType, u8Quality }: Talent) =>
    u8Quality === quality && tables.row<s_card_talent_item>('s_card_talent', { sk_id: nType })?.sk_master_skill;
  // The count has to be tested as well, because `every` is also true of an empty list.
  refuseUnless(talents.length === TALENTS_IN_A_MELTING && talents.every(isMeltable), 'not five talents that melt');
  removeTalents(actor, idTalents);
  take(actor, [
    { itemType: Item.talentEssence, amount: tables.setting('GUILD_MELTING_COST_NUM1') },
    { itemType: Item.meltingFlame, amount: tables.setting('GUILD_MELTING_COST_NUM2') },
  ]);

  // These objects were fetched before the removal, so the picked talent can still be read here.
  // One pick supplies all four values, so the type and the progress come from the same talent.
  const { nType, u8Star, u16Lev, u64CurExp } = diceOf(actor, 'melting').pick(talents);
  // The table is keyed by item quality, so the raised talent quality is converted first.
  const key = { sk_talent_type: nType, sk_init_quality: talentToItemQuality(quality + QUALITIES_GAINED) };
  const result = tables.row<s_special_talent_item>('s_special_talent', key);
  refuseUnless(result, `talent ${nType} has no such quality`);
  // The result keeps the stars, level and experience of the talent that was picked, as the preview shows.
  inGroup(actor, GainGroup.talentMelting, () => changeTalent(actor, addTalent(actor, result.sk_id), { u8Star, u16Lev, u64CurExp }));
}
