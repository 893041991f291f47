/** Turns players and their formations into the sides of a fight. */
import { FormType } from '#wire/FormType';
import type { Fighter, GodKings, LineUp } from '#world/battle/rules';
import type { Actor } from './Actor';
import { Contributions } from './additions';
import { appearanceOf } from './appearance';
import { eudemonsOf, fightingEudemonOf } from './eudemons';
import { rankOf, speedOf } from './heroOf';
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

/** A player's line-up: the heroes and eudemons of a formation. `form` is a `FormType` or a record. */
export function lineUpOf(actor: Actor, form: number | Formation = FormType.main): LineUp {
  const { player, server } = actor;
  const formation = typeof form === 'number' ? formationOf(player, form) : form;
  const { posObj, posEudemon, style, nBattlePower: power } = formation;
  const { name, lookFace, vipLevel: vip, growthVip, headFrame, nameFrame } = appearanceOf(actor);
  const placed = posObj.flatMap((id, i) =>
    player.heroes[id] ? [[i + 1, { ...player.heroes[id], u8Lev: levelOf(actor, player.heroes[id]) }]] : [],
  );
  const owned = eudemonsOf.of(player);
  const lineUp: LineUp = {
    ...lineUpOfHeroes(server.tables, { name, lookFace }, Object.fromEntries(placed)),
    power,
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
  const { idCard, idCardType, u8Lev = 1, u32Star = 1, nHp = 1, nAtk = 1, u32GodWeaponType, u16GodWeaponStar = 0 } = hero;
  const row = tables.row('s_card_skill', { sk_card_type: idCardType, sk_rank: rankOf(tables, u8Lev) });
  return {
    id: idCard || undefined,
    cardType: idCardType,
    lev: u8Lev,
    star: u32Star,
    maxHp: nHp,
    attack: nAtk,
    speed: speedOf(hero),
    skills: row ? [row.sk_skill1, row.sk_skill2, row.sk_skill3, row.sk_skill4].filter((skill) => skill > 0) : [],
    skin: hero.nSkinId,
    clergyLev: hero.u16ClergyLev,
    godWeapon: u32GodWeaponType ? { type: u32GodWeaponType, star: u16GodWeaponStar } : undefined,
  };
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
