/** The fights for the positions of a group's map. */
import { ReportType } from '#game/battle/report/ReportType';
import type { s_server_battle_extra_skill_item } from '#game/data/tables/s_server_battle_extra_skill';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { homeOf, mayAttack } from '#game/ui/pvp/serverBattle/positions';
import { extraSkillsOf } from '#game/ui/pvp/serverBattle/skills';
import type { Occasion, Pairing } from '#world/battle/battleReport';
import { strengthened, totalHp } from '#world/battle/health';
import type { Health, LineUp } from '#world/battle/rules';
import type { Actor } from '#world/game/Actor';
import { pickSome, realmDice } from '#world/game/dice';
import { refuseUnless } from '#world/game/Feature';
import type { FightOptions, Outcome } from '#world/game/fight';
import type { GameServer } from '#world/game/GameServer';
import { guardsOf } from '#world/game/guards';
import { lineUpOf } from '#world/game/lineUps';
import { mapOf } from '#world/game/mapModes';
import type { Formation } from '#world/game/Player';
import { guardMapOf } from './content';
import { contactsOf, Kind, SITES } from './layout';
import { ALL_SKILLS, FIELD_SKILLS, LEADER_SKILLS } from './skills';
import { type Camp, campOf, type Entrant, type Group, type Post, type Vigour, warOf } from './war';

const POINTS_A_POSITION = 150;
const OFFERED_SKILLS = 3;
const MOST_FIGHTS = 20;
const WHOLE = 10_000;

export const fieldSkillOf = ({ round }: Group): number => FIELD_SKILLS[round - 1].id;

/**
 * Returns the participant who holds the position, and his formation there. He may have spent his heroes since; when none of them is left
 * standing, he holds it no longer, and its guard is back.
 */
function garrisonOf({ world }: GameServer, { posts }: Group, pos: number) {
  const { holder, vigour = {} } = posts[pos] ?? {};
  const actor = holder && world.actorOf(holder.idUser);
  const isManned = holder?.form.posObj.some((id) => actor?.player.heroes[id] && vigour[id] !== 0);
  return actor && isManned ? { actor, form: holder.form } : undefined;
}

/** Returns the role id of the participant who holds the position, or the map id of its guard. */
export const holderOf = (server: GameServer, group: Group, pos: number): number =>
  garrisonOf(server, group, pos)?.actor.player.id ?? guardMapOf(pos);

export const positionsOf = (server: GameServer, group: Group, idSvr: number): number[] =>
  SITES.map(({ pos }) => pos).filter((pos) => warOf(server).entrants[holderOf(server, group, pos)]?.idSvr === idSvr);

export function targetsOf(server: GameServer, group: Group, idSvr: number): number[] {
  const [own, home] = [positionsOf(server, group, idSvr), homeOf(group.camps[0].idSvr === idSvr)];
  return SITES.map(({ pos }) => pos).filter((pos) => !own.includes(pos) && mayAttack(pos, home, own, contactsOf));
}

/** The position that a hero guards; 0 if he guards none. */
export function postOfCard({ posts }: Group, { player }: Actor, idCard: number): number {
  const guards = (post?: Post) => post?.holder?.idUser === player.id && post.holder.form.posObj.includes(idCard) && post.vigour[idCard] > 0;
  return SITES.find(({ pos }) => guards(posts[pos]))?.pos ?? 0;
}

/** The defenders of a position, and their remaining health. */
export function defenceOf(server: GameServer, group: Group, pos: number): { lineUp: LineUp; health: Health } {
  const garrison = garrisonOf(server, group, pos);
  const map = mapOf(server, guardMapOf(pos));
  refuseUnless(map, `there is no position ${pos}`);
  const lineUp = garrison ? inspired(garrison.actor, group, garrison.form) : guardsOf(server, map);
  return { lineUp, health: healthOf(lineUp, group.posts[pos]?.vigour ?? {}) };
}

type Play = (occasion: Occasion, pairings: Pairing[], options: FightOptions) => Outcome;

/** Fights for a position. Both sides stay wounded afterwards, and a winner stays to guard the position. */
export function storm(attacker: Actor, entrant: Entrant, group: Group, pos: number, form: Formation, play: Play): void {
  const { server, player, now } = attacker;
  const idUserDefender = holderOf(server, group, pos);
  const left = inspired(attacker, group, form);
  const { lineUp: right, health } = defenceOf(server, group, pos);
  const before = { left: healthOf(left, entrant.vigour), right: health };
  const occasion = { idTarget: idUserDefender, topType: ReportType.serverBattle };
  const { won, idReport, health: after } = play(occasion, [{ left, right }], { health: before, keep: true });

  const post = (group.posts[pos] ??= { vigour: {}, fights: [] });
  const [ofAttackers, ofDefenders] = [vigourOf(left, before.left, after.left), vigourOf(right, before.right, after.right)];
  const { hp, maxHp } = won ? totalHp(left, after.left) : totalHp(right, after.right);
  const record = {
    nTime: now,
    bWin: Number(won),
    nLeftHpPer: Math.ceil((WHOLE * hp) / maxHp),
    idUserAtker: player.id,
    idUserDefender,
    idReport,
  };
  post.fights = [record, ...post.fights].slice(0, MOST_FIGHTS);
  Object.assign(post.vigour, ofDefenders);
  Object.assign(warOf(server).entrants[idUserDefender]?.vigour ?? {}, ofDefenders);
  Object.assign(entrant.vigour, ofAttackers);
  entrant.attackedAt = now;
  if (!won) return;
  Object.assign(post, { holder: { idUser: player.id, form: structuredClone(form) }, vigour: ofAttackers });
  entrant.wins++;
  countPositions(server, group);
  const camp = campOf(group, server.id);
  if (camp) camp.points += POINTS_A_POSITION * (SITES[pos - 1].kind === Kind.eudemonPoint ? 2 : 1);
}

export function countPositions(server: GameServer, group: Group): void {
  for (const camp of group.camps) camp.score = positionsOf(server, group, camp.idSvr).length;
}

export const canAffordSkill = ({ skills, points }: Camp): boolean => points >= ZX_GLOBAL.SERVER_BATTLE_SKILL_NEED_POINT[skills.length];

export function learnSkill(server: GameServer, camp: Camp, idSkill: number): void {
  camp.skills.push(idSkill);
  offerSkills(server, camp);
}

export function offerSkills(server: GameServer, camp: Camp): void {
  const isFull = camp.skills.length >= ZX_GLOBAL.SERVER_BATTLE_SKILL_NEED_POINT.length;
  camp.offered = isFull ? [] : pickSome(realmDice(server, 'leader skills'), LEADER_SKILLS, OFFERED_SKILLS).map(({ id }) => id);
}

/** A participant's line-up, strengthened by the skills of the round and of his camp. */
function inspired(actor: Actor, group: Group, form: Formation): LineUp {
  const { tables, id: idSvr } = actor.server;
  const collected = campOf(group, idSvr)?.skills ?? [];
  const extra = extraSkillsOf(collected, (sk_id) =>
    tables.row<s_server_battle_extra_skill_item & { sk_id: number }>('s_server_battle_extra_skill', { sk_id }),
  );
  const skills = [fieldSkillOf(group), ...collected, ...extra].flatMap((id) => ALL_SKILLS.find((skill) => skill.id === id) ?? []);
  const factorOf = (value: 'attack' | 'hp') => 1 + skills.reduce((sum, skill) => sum + skill[value], 0) / 100;
  return strengthened(lineUpOf(actor, form), { attack: factorOf('attack'), hp: factorOf('hp') });
}

const fullHealthOf = ({ fighters }: LineUp) =>
  Object.entries(fighters).map(([place, { id, maxHp }]) => [id ?? Number(place), maxHp] as const);

/** Skills and bonds change the full HP from fight to fight, so the remaining HP is kept as a share of it. */
const healthOf = (lineUp: LineUp, vigour: Vigour): Health =>
  Object.fromEntries(fullHealthOf(lineUp).map(([key, maxHp]) => [key, Math.ceil(maxHp * (vigour[key] ?? 1))]));

/** The remaining health of those who have fought. Heroes who had fallen before are left out, as they may have been revived since. */
const vigourOf = (lineUp: LineUp, before: Health, after: Health): Vigour =>
  Object.fromEntries(fullHealthOf(lineUp).flatMap(([key, maxHp]) => (before[key] > 0 ? [[key, (after[key] ?? 0) / maxHp]] : [])));
