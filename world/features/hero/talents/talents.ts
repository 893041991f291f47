/** A player's talents, for all features that add, change or remove them. Each function tells the client. */

import { itemToTalentQuality } from '#game/data/bases/TalentCost';
import type { s_card_talent_item } from '#game/data/tables/s_card_talent';
import type { s_card_talent_lev_item } from '#game/data/tables/s_card_talent_lev';
import type { s_special_talent_item } from '#game/data/tables/s_special_talent';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/Msgh5new';
import type { Actor } from '#world/game/Actor';
import { refuseUnless } from '#world/game/Feature';
import { ownHero } from '#world/game/heroes';
import { playerPart } from '#world/game/parts';
import { refreshHeroes } from '#world/game/power';

export type Talent = RecordOf<typeof wire.talent>;

/** The talents by id. */
export const talentsOf = playerPart('hero/talents', (): Record<number, Talent> => ({}));

export function ownTalent({ player }: Actor, idTalent: number): Talent {
  const talent = talentsOf.of(player)[idTalent];
  refuseUnless(talent, `no talent ${idTalent}`);
  return talent;
}

export const talentsWornBy = ({ player }: Actor, idCard: number): Talent[] =>
  Object.values(talentsOf.of(player)).filter(({ idOwner }) => idOwner === idCard);

/** `itemType` may stand for a talent with a higher quality. */
export function addTalent(actor: Actor, itemType: number): Talent {
  const { server, player } = actor;
  const special = server.tables.row<s_special_talent_item>('s_special_talent', { sk_id: itemType });
  const row = server.tables.row<s_card_talent_item>('s_card_talent', { sk_id: special?.sk_talent_type ?? itemType });
  refuseUnless(row, `no talent of type ${itemType}`);
  const u8Quality = special ? itemToTalentQuality(special.sk_init_quality) : row.sk_quality;
  const talent = { idTalent: server.newId(), nType: row.sk_id, idOwner: 0, nEquipPos: 0, u8Quality, u16Lev: 0, u8Star: 0, u64CurExp: 0 };
  talentsOf.of(player)[talent.idTalent] = talent;
  actor.send(wire.parseUserTalentInfo, talent);
  return talent;
}

/** Changes a talent, and updates the heroes who wear it now or have worn it before. */
export function changeTalent(actor: Actor, talent: Talent, changes: Partial<Talent>): void {
  const before = talent.idOwner;
  Object.assign(talent, changes);
  actor.send(wire.parseUserTalentInfo, talent);
  if (before || talent.idOwner) refreshHeroes(actor, [before, talent.idOwner]);
}

export const takeTalentOff = (actor: Actor, talent: Talent): void => changeTalent(actor, talent, { idOwner: 0, nEquipPos: 0 });

/** Puts a talent into its slot. The one that was there goes into the bag. */
export function wearTalent(actor: Actor, talent: Talent, idCard: number): void {
  ownHero(actor, idCard);
  const nEquipPos = actor.server.tables.row<s_card_talent_item>('s_card_talent', { sk_id: talent.nType })?.sk_type;
  refuseUnless(nEquipPos, `talent ${talent.nType} fits no slot`);
  for (const worn of talentsWornBy(actor, idCard)) if (worn.nEquipPos === nEquipPos) takeTalentOff(actor, worn);
  changeTalent(actor, talent, { idOwner: idCard, nEquipPos });
}

/** Refuses talents that are worn. */
export function removeTalents(actor: Actor, ids: readonly number[]): void {
  for (const idTalent of ids) {
    refuseUnless(!ownTalent(actor, idTalent).idOwner, `talent ${idTalent} is worn`);
    delete talentsOf.of(actor.player)[idTalent];
    actor.send(wire.parseUserTalentInfoDel, { idTalent });
  }
}

export const levelRowOf = ({ server }: Actor, { u8Quality, u8Star }: Talent, sk_lev: number): s_card_talent_lev_item | undefined =>
  server.tables.row<s_card_talent_lev_item>('s_card_talent_lev', { sk_quality: u8Quality, sk_star: u8Star, sk_lev });
