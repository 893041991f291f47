/** Turns players and their formations into the sides of a fight. */
import type { s_card_skin_item } from '#game/data/tables/s_card_skin';
import { Effect2CardAttr } from '#game/data/tables/s_effect';
import { FormType } from '#wire/FormType';
import { type Attributes, EFFECTS } from '#world/battle/attributes';
import type { Fighter, GodKings, LineUp } from '#world/battle/rules';
import type { Actor } from './Actor';
import { Contributions } from './additions';
import { appearanceOf } from './appearance';
import { eudemonsOf, fightingEudemonOf } from './eudemons';
import { heroOf, listedAttribute, rankOf, speedOf } from './heroOf';
import type { Formation, Hero, Player } from './Player';
import { levelOf } from './power';
import type { Tables } from './Tables';

const GOD_KINGS = 8;

/** Lets features change a player's line-up in all fights: `lineUpShares.add((actor, lineUp) => strengthened(lineUp, …))`. */
export const lineUpShares = new Contributions<(actor: Actor, lineUp: LineUp, form: Formation) => LineUp>('share of a line-up');

/** One of a player's formations. If it is empty, this returns the main one. */
export function formationOf({ formations, heroes }: Player, form: number): Formation {
  return formations[form]?.posObj.some((id) => heroes[id]) ? formations[form] : formations[FormType.main];
}

/**
 * A player's line-up: the heroes and eudemons of a formation. `form` is a `FormType` or a record. A mode that keeps copies of heroes passes
 * them by id; they take the places of his own.
 */
export function lineUpOf(actor: Actor, form: number | Formation = FormType.main, copies?: Readonly<Record<number, Hero>>): LineUp {
  const { player, server } = actor;
  const formation = typeof form === 'number' ? formationOf(player, form) : form;
  const { posObj, posEudemon, style, nBattlePower: power } = formation;
  const { name, lookFace, vipLevel: vip, growthVip, headFrame, nameFrame } = appearanceOf(actor);
  const ownHero = (id: number) => player.heroes[id] && { ...player.heroes[id], u8Lev: levelOf(actor, player.heroes[id]) };
  const placed = posObj.flatMap((id, i) => {
    const hero = copies ? copies[id] : ownHero(id);
    return hero ? [[i + 1, hero]] : [];
  });
  const owned = eudemonsOf.of(player);
  const heroes = lineUpOfHeroes(server.tables, { name, lookFace }, Object.fromEntries(placed));
  const lineUp: LineUp = {
    ...heroes,
    power: copies ? heroes.power : power,
    eudemons: posEudemon.flatMap((id) => (owned[id] && fightingEudemonOf(server.tables, owned[id])) ?? []),
    badges: { vip, growthVip, style, nLookFaceFrame: headFrame, nNameFrame: nameFrame },
  };
  return lineUpShares.all(server).reduce((side, share) => share(actor, side, formation), lineUp);
}

/** A line-up of any heroes by position, from 1 to 9, such as lent ones, copies from an earlier day, or results of `heroOf`. */
export function lineUpOfHeroes(tables: Tables, leader: Pick<LineUp, 'name' | 'lookFace'>, heroes: Readonly<Record<number, Hero>>): LineUp {
  const fighters = Object.fromEntries(Object.entries(heroes).map(([place, hero]) => [place, fighterOf(tables, hero)]));
  const power = Object.values(heroes).reduce((sum, { nBattlePower = 0 }) => sum + nBattlePower, 0);
  return { name: leader.name, lookFace: leader.lookFace, power, fighters, godKings: godKingsOf(tables, Object.values(fighters)) };
}

export function fighterOf(tables: Tables, hero: Hero): Fighter {
  const { idCard, idCardType, u8Lev = 1, u32Star = 1, nHp = 1, nAtk = 1, u32GodWeaponType, u16GodWeaponStar = 0, nSkinId } = hero;
  const row = tables.row('s_card_skill', { sk_card_type: idCardType, sk_rank: rankOf(tables, u8Lev) });
  const skin = nSkinId ? tables.row<s_card_skin_item>('s_card_skin', { sk_id: nSkinId }) : undefined;
  return {
    id: idCard || undefined,
    cardType: idCardType,
    lev: u8Lev,
    star: u32Star,
    maxHp: nHp,
    attack: nAtk,
    speed: speedOf(hero),
    attributes: attributesOf(tables, hero),
    skills: [row?.sk_skill1, row?.sk_skill2, row?.sk_skill3, row?.sk_skill4, skin?.sk_skill].flatMap((skill) => skill || []),
    skin: nSkinId,
    clergyLev: hero.u16ClergyLev,
    rank: hero.nTopTenz,
    godWeapon: u32GodWeaponType ? { type: u32GodWeaponType, star: u16GodWeaponStar } : undefined,
  };
}

/** The attributes that the hero has, in percent. His record holds hundredths of a percent. */
function attributesOf(tables: Tables, hero: Hero): Partial<Attributes> {
  const { nDef: usual = 1 } = heroOf(tables, hero);
  const listed = Object.entries(EFFECTS).map(([name, effect]) => [name, listedAttribute(hero, Effect2CardAttr(effect)) / 100]);
  const all = [['defence', (100 * ((hero.nDef ?? usual) - usual)) / usual], ...listed];
  return Object.fromEntries(all.filter(([, percent]) => percent));
}

/** The joint skills of the god kings. Those of the same camp have the best skill for their number. */
function godKingsOf(tables: Tables, fighters: readonly Fighter[]): GodKings[] {
  const types = new Set(fighters.map(({ cardType }) => cardType));
  const camps = tables.rows('s_card').flatMap((card) => (card.sk_camp === GOD_KINGS && types.has(card.sk_id) ? [card.sk_sub_camp] : []));
  const attack = Math.max(...fighters.map((fighter) => fighter.attack));
  return [...new Set(camps)].flatMap((camp) => {
    const kings = camps.filter((other) => other === camp).length;
    const reached = tables.rows('s_godking_skill').findLast(({ sk_camp, sk_num }) => sk_camp === camp && sk_num <= kings);
    const row = reached && tables.row('s_skill', { sk_id: reached.sk_skill1 });
    return row ? [{ skill: row.sk_id, attack, first: row.sk_pre_cd + 1, every: row.sk_cd + 1 }] : [];
  });
}
