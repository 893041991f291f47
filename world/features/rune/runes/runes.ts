/** What the rules of runes have in common: creating a rune, changing it, and using up others for it. */

import { numberedColumns } from '#game/data/reader/columns';
import type { s_rune_item } from '#game/data/tables/s_rune';
import type { s_rune_attr_group_item } from '#game/data/tables/s_rune_attr_group';
import type { s_rune_camp_attr_item } from '#game/data/tables/s_rune_camp_attr';
import type { s_rune_quality_item } from '#game/data/tables/s_rune_quality';
import type { s_rune_skill_group_item } from '#game/data/tables/s_rune_skill_group';
import { BASE_SKILL_SLOTS, RUNE_MAX_QUA, RUNE_MULTICOLOUR } from '#game/ui/rune/runes/RuneInfo';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { diceOf } from '#world/game/dice';
import { refuseUnless } from '#world/game/Feature';
import { playerPart } from '#world/game/parts';
import { refreshHeroes } from '#world/game/power';
import { Pool } from './skills';

export type Rune = RecordOf<typeof wire.rune>;

/** No rune has camp 7. */
export const RUNE_CAMPS = [1, 2, 3, 4, 5, 6, 8];
const SKILL_SLOTS = 5;

export const runesOf = playerPart('rune/runes', (): Record<number, Rune> => ({}));

export const runesOwnedBy = ({ player }: Actor): Rune[] => Object.values(runesOf.of(player));

export const ancientRunesOf = (actor: Actor): Rune[] => runesOwnedBy(actor).filter((rune) => qualityOf(actor, rune) > RUNE_MULTICOLOUR);

export const qualityOf = ({ server }: Actor, { itemType }: Pick<Rune, 'itemType'>): number =>
  server.tables.row<s_rune_item>('s_rune', { sk_id: itemType })?.sk_quality ?? 0;

/** The row that says what can be done with a rune of this quality, and at which cost. */
export function qualityRowOf(actor: Actor, rune: Rune): s_rune_quality_item {
  const row = actor.server.tables.row<s_rune_quality_item & { sk_id: number }>('s_rune_quality', { sk_id: qualityOf(actor, rune) });
  refuseUnless(row, `no quality for rune type ${rune.itemType}`);
  return row;
}

/** Returns the player's rune with this id. Refuses the request if there is none. */
export function ownRune({ player }: Actor, idRune: number): Rune {
  const rune = runesOf.of(player)[idRune];
  refuseUnless(rune, `no rune ${idRune}`);
  return rune;
}

/** Whether no hero wears the rune, and it has neither stars nor souls. */
export const isSpareRune = ({ idOwner, starLev, idSoul }: Rune): boolean => !idOwner && !starLev && !idSoul.some(Boolean);

/** Gives the player a new rune with random attributes and skills of its type. `given` replaces any of its values. */
export function addRune(actor: Actor, itemType: number, given: Partial<Rune> = {}): Rune {
  refuseUnless(qualityOf(actor, { itemType }), `no rune type ${itemType}`);
  const rune: Rune = {
    idRune: actor.server.newId(),
    idOwner: 0,
    equipPos: 0,
    itemType,
    attrArr: [],
    skillArr: padded([], SKILL_SLOTS),
    skillLevArr: [],
    starLev: 0,
    camp: 0,
    campAttrArr: padded([], 4),
    recastCampAttrArr: padded([], 4),
    idSoul: padded([], 2),
    ...given,
  };
  growInto(actor, rune, itemType);
  runesOf.of(actor.player)[rune.idRune] = rune;
  actor.send(wire.parseUserRuneNew, rune);
  return rune;
}

/** Turns a rune into one of this type. Its attributes and skill levels are drawn anew, and missing skills and camp attributes are added. */
export function growInto(actor: Actor, rune: Rune, itemType: number): void {
  const { tables } = actor.server;
  const dice = diceOf(actor, 'runes');
  const quality = qualityOf(actor, { itemType });
  const draws = tables.row('s_rune_rand', { sk_item_type: itemType }) ?? {};
  const drawAttribute = (group: number) =>
    dice.pick(tables.rows<s_rune_attr_group_item>('s_rune_attr_group').filter((row) => row.sk_group === group));

  rune.itemType = itemType;
  rune.attrArr = padded(
    numberedColumns(draws, 'sk_attr_group', 3).map((group) => drawAttribute(group).sk_id),
    6,
  );
  rune.skillLevArr = new Array(SKILL_SLOTS).fill(Math.max(0, quality - RUNE_MAX_QUA));
  for (const [slot, pool] of numberedColumns(draws, 'sk_skill_group', 3).entries())
    if (pool) rune.skillArr[slot] ||= drawSkill(actor, rune, pool);
  fillOpenedSlots(actor, rune);
  if (quality < RUNE_MULTICOLOUR) return;
  rune.camp ||= dice.pick(RUNE_CAMPS);
  const open = quality === RUNE_MULTICOLOUR ? 2 : 4;
  rune.campAttrArr = rune.campAttrArr.map((id, slot) => id || (slot < open ? dice.pick(campAttributeRows(actor)).sk_id : 0));
}

export const isSkillSlotOpen = ({ server }: Actor, { starLev }: Rune, slot: number): boolean =>
  slot < BASE_SKILL_SLOTS || starLev >= server.tables.setting(`RUNE_SKILL${slot + 1}_OPEN_LEV`);

/** Puts a skill into each slot that the rune's stars have opened. */
export function fillOpenedSlots(actor: Actor, rune: Rune): void {
  for (let slot = BASE_SKILL_SLOTS; slot < SKILL_SLOTS; slot++)
    if (isSkillSlotOpen(actor, rune, slot)) rune.skillArr[slot] ||= drawSkill(actor, rune, Pool.plain);
}

/** The first level of the skill in a row of `s_rune_skill_group`; 0 for an empty slot. */
export const baseSkillOf = ({ server }: Actor, idGroup: number): number =>
  server.tables.row<s_rune_skill_group_item>('s_rune_skill_group', { sk_id: idGroup })?.sk_skill ?? 0;

export const hasSkillOf = (actor: Actor, { skillArr }: Rune, idGroup: number): boolean =>
  skillArr.some((own) => baseSkillOf(actor, own) === baseSkillOf(actor, idGroup));

export const campAttributeRows = ({ server }: Actor) => server.tables.rows<s_rune_camp_attr_item & { sk_id: number }>('s_rune_camp_attr');

/** Changes a rune and sends it to the client, with the new values of the heroes who wore or now wear it. */
export function changeRune(actor: Actor, rune: Rune, changes: Partial<Rune> = {}): void {
  const before = rune.idOwner;
  Object.assign(rune, changes);
  actor.send(wire.parseUserRuneUpdate, rune);
  if (before || rune.idOwner) refreshHeroes(actor, [before, rune.idOwner]);
}

/** Uses up runes as material. Refuses the request unless they are the player's, all different, not worn, and `fits` accepts them. */
export function spendRunes(actor: Actor, ids: readonly number[], fits: (rune: Rune) => boolean): void {
  refuseUnless(new Set(ids).size === ids.length, 'a rune is named twice');
  for (const rune of ids.map((id) => ownRune(actor, id))) refuseUnless(!rune.idOwner && fits(rune), `rune ${rune.idRune} is no material`);
  removeRunes(actor, ids);
}

export function removeRunes(actor: Actor, idRunes: readonly number[]): void {
  for (const id of idRunes) delete runesOf.of(actor.player)[id];
  if (idRunes.length) actor.send(wire.parseUserRuneDel, { idRunes });
}

function drawSkill(actor: Actor, rune: Rune, pool: number): number {
  const rows = actor.server.tables.rows<s_rune_skill_group_item>('s_rune_skill_group');
  const unknown = rows.filter(({ sk_group, sk_id }) => sk_group === pool && !hasSkillOf(actor, rune, sk_id));
  return unknown.length ? diceOf(actor, 'runes').pick(unknown).sk_id : 0;
}

const padded = (values: readonly number[], length: number): number[] => Array.from({ length }, (_, i) => values[i] ?? 0);
