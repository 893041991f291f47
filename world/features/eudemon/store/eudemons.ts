/** What the rules of eudemons share: creating and changing eudemons, and using others as material. */
import type { s_eudemon_item } from '#game/data/tables/s_eudemon';
import type { s_eudemon_attr_qua_item } from '#game/data/tables/s_eudemon_attr_qua';
import { ATTRIBUTE_FIELDS, ATTRIBUTES, Scored } from '#game/ui/eudemon/store/traits';
import { FormType } from '#wire/FormType';
import { parseFormInfo } from '#wire/Msgh5new';
import * as wire from '#wire/MsgT7VQ2';
import type { Actor } from '#world/game/Actor';
import { Contributions } from '#world/game/additions';
import { diceOf, pickWeighted } from '#world/game/dice';
import { type Eudemon, eudemonsOf, valuesOf } from '#world/game/eudemons';
import { refuseUnless } from '#world/game/Feature';
import type { Tables } from '#world/game/Tables';
import { activeSkills, levelsUpTo, skillId, TOP_LEVEL } from './skills';

/** A eudemon in one of these formations can still be used as material. */
const SPECIAL_FORMS: readonly number[] = [FormType.mineDefender, FormType.guildFortHolder, FormType.serverPk, FormType.serverBattle];
/** The chances of a new eudemon, in percent. */
const CHANCE = { passiveSkill: 70, activeSkill: 40 };

/** For features that keep a eudemon from being used as material: `eudemonHolders.add((actor) => id)`. */
export const eudemonHolders = new Contributions<(actor: Actor) => number>('holder of a eudemon');

export function kindRowOf({ server }: Actor, nType: number): s_eudemon_item {
  const row = server.tables.row<s_eudemon_item>('s_eudemon', { sk_id: nType });
  refuseUnless(row, `no eudemon of type ${nType}`);
  return row;
}

export function ownEudemon({ player }: Actor, id: number): Eudemon {
  const eudemon = eudemonsOf.of(player)[id];
  refuseUnless(eudemon, `eudemon ${id} is not his`);
  return eudemon;
}

export const bandsOf = (tables: Tables, nType: number, attribute: number): s_eudemon_attr_qua_item[] =>
  tables.rows<s_eudemon_attr_qua_item>('s_eudemon_attr_qua').filter((row) => row.sk_eudemon_id === nType && row.sk_attr_type === attribute);

/** The grades of a eudemon's five base values. */
export const gradesOf = (tables: Tables, eudemon: Eudemon): number[] =>
  ATTRIBUTE_FIELDS.map(
    ({ base }, i) => bandsOf(tables, eudemon.nType, i + 1).findLast((band) => band.sk_min_val <= (eudemon[base] ?? 0))?.sk_weight ?? 1,
  );

export const overallGrade = (grades: readonly number[]): number => Math.ceil(grades.reduce((sum, grade) => sum + grade) / grades.length);

/** The ids of the skills that a eudemon has learnt. */
export function skillsOf(tables: Tables, { nType, u8PassiveLev, u8PowerLev, u32ActiveSkill, bIsAwake }: Eudemon): number[] {
  const row = tables.row<s_eudemon_item>('s_eudemon', { sk_id: nType });
  const learnt = (type = 0, level = 0) => (type && level ? [skillId(type, level)] : []);
  return [
    ...learnt(row?.sk_passive_skill, u8PassiveLev),
    ...learnt(row?.sk_power_skill, u8PowerLev),
    ...(u32ActiveSkill ? [u32ActiveSkill] : []),
    ...learnt(row?.sk_awake_skill, bIsAwake),
  ];
}

export function scoreOf(tables: Tables, eudemon: Eudemon): number {
  const score = (sk_kind: Scored, sk_key: number) =>
    tables.row<{ sk_kind: number; sk_key: number; sk_score: number }>('s_eudemon_score', { sk_kind, sk_key })?.sk_score ?? 0;
  const ofAttributes = valuesOf(eudemon).map((value, i) => value * score(Scored.attribute, i + 1));
  return [...ofAttributes, ...skillsOf(tables, eudemon).map((id) => score(Scored.skill, id))].reduce((sum, part) => sum + part);
}

/** The five base values as fields of a record. */
export const baseValues = (values: readonly number[]): Partial<Eudemon> =>
  Object.fromEntries(ATTRIBUTE_FIELDS.map(({ base }, i) => [base, values[i]]));

/** Adds a eudemon and tells the client. Values and skills that are not given are random, and high grades are rare. */
export function addEudemon(actor: Actor, nType: number, given: Partial<Eudemon> = {}): Eudemon {
  const { server, player, now } = actor;
  const dice = diceOf(actor, 'eudemons');
  const values = ATTRIBUTES.map((attribute) => {
    const band = pickWeighted(dice, bandsOf(server.tables, nType, attribute), ({ sk_weight }) => 1 / sk_weight);
    return band ? dice.between(band.sk_min_val, band.sk_max_val) : 0;
  });
  const [active] = pickWeighted(dice, Object.entries(activeSkills), ([, { step }]) => 1 / step ** 2);
  const eudemon: Eudemon = {
    idEudemon: server.newId(),
    nType,
    ...baseValues(values),
    u8PowerLev: 1,
    u8PassiveLev: kindRowOf(actor, nType).sk_passive_skill && dice.hits(CHANCE.passiveSkill) ? 1 : 0,
    u32ActiveSkill: dice.hits(CHANCE.activeSkill)
      ? skillId(
          active,
          pickWeighted(dice, levelsUpTo(TOP_LEVEL), (level) => 1 / level ** 2),
        )
      : 0,
    u32Time: now,
  };
  eudemonsOf.of(player)[eudemon.idEudemon] = eudemon;
  changeEudemon(actor, eudemon, given);
  return eudemon;
}

/** Changes a eudemon, computes its score and tells the client. */
export function changeEudemon(actor: Actor, eudemon: Eudemon, change: Partial<Eudemon>): void {
  Object.assign(eudemon, change);
  eudemon.u32Score = scoreOf(actor.server.tables, eudemon);
  actor.send(wire.parseEudemonInfo, eudemon);
}

/** Whether a eudemon is in no formation, and no other feature needs it. */
export function isSpare(actor: Actor, id: number): boolean {
  const isPlaced = Object.values(actor.player.formations).some(
    (form) => !SPECIAL_FORMS.includes(form.eForm) && form.posEudemon.includes(id),
  );
  return !isPlaced && !eudemonHolders.all(actor.server).some((held) => held(actor) === id);
}

/** The eudemons that a request offers as material, for `main` if there is one. Refuses the request unless all are spare and different. */
export function materialsOf(actor: Actor, ids: readonly number[], main?: Eudemon): Eudemon[] {
  refuseUnless(ids.length && new Set(ids).size === ids.length, 'no material, or one twice');
  refuseUnless(
    ids.every((id) => id !== main?.idEudemon && isSpare(actor, id)),
    'a material that is in use',
  );
  return ids.map((id) => ownEudemon(actor, id));
}

/** Removes eudemons, also from the special formations, because a formation with a missing eudemon could never be saved again. */
export function removeEudemons(actor: Actor, ids: readonly number[]): void {
  for (const form of Object.values(actor.player.formations)) {
    if (!form.posEudemon.some((id) => ids.includes(id))) continue;
    form.posEudemon = form.posEudemon.map((id) => (ids.includes(id) ? 0 : id));
    actor.send(parseFormInfo, form);
  }
  for (const idEudemon of ids) {
    delete eudemonsOf.of(actor.player)[idEudemon];
    actor.send(wire.parseDelEudemon, { idEudemon });
  }
}
