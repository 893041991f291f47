import type { s_eudemon_item } from '#game/data/tables/s_eudemon';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import type { Actor } from '#world/game/Actor';
import { diceOf, pickSome } from '#world/game/dice';
import { addPlainEudemon } from '#world/game/eudemons';
import type { Feature } from '#world/game/Feature';
import { addHero } from '#world/game/goods';
import { maxLevelOf } from '#world/game/heroOf';
import type { Hero } from '#world/game/Player';
import { refreshFormations } from '#world/game/power';
import { addResident } from '#world/game/residents';

const RESIDENTS = 36;
const A_TEAM = 5;
const PLACES = 9;
const EUDEMON_PLACES = 5;
/**
 * The formations of a resident's three teams. The best team has the first ones. The second and the third fight the other fields of a
 * contest.
 */
const { main, defence, masterServer, masterCrossServer, serverPk, serverBattle, contest1, contest2, contest3 } = FormType;
const TEAMS = [[main, defence, masterServer, masterCrossServer, serverPk, serverBattle, contest1], [contest2], [contest3]];

/** A whole number between the value of the weakest resident and that of the strongest. */
const between = (weakest: number, strongest: number, strength: number) => Math.round(weakest + (strongest - weakest) * strength);

/** The residents, who are on every server from the start: from beginners to some who are stronger than a long-time player. */
export const rules = (): Feature => ({
  // This comes before all other features, so that they find a resident with his level, his heroes and his formations.
  order: -100,
  populate: (server) => {
    for (let i = 0; i < RESIDENTS; i++) addResident(server, i / (RESIDENTS - 1));
  },
  resident: (actor, strength) => {
    const { player, server } = actor;
    const level = between(3, 80, strength);
    Object.assign(player.attributes, { [Attr.teamLevel]: level, [Attr.vipLevel]: between(0, 9, strength ** 2) });
    const heroes = recruit(actor, level, strength);
    player.lookFace = heroes[0]?.idCardType ?? player.lookFace;
    lineUp(actor, heroes, between(2, 12, strength), hatch(actor, level, strength));
    const power = player.attributes[Attr.battlePower];
    const passed = server.tables
      .rows('s_sgmap')
      .filter((map) => map.sk_activity_type === MapType.mainLine && map.sk_battle_power <= power && map.sk_need_lev <= level);
    player.attributes[Attr.highestMap] = passed.at(-1)?.sk_id ?? 0;
  },
});

/**
 * Gives a resident three teams of different heroes, all with the same number of stars if their cards allow it. The strongest residents have
 * god kings.
 */
function recruit(actor: Actor, level: number, strength: number): Hero[] {
  const { tables } = actor.server;
  const star = between(5, 10, strength);
  const hasGodKings = strength > 0.9;
  const reaches = (cardType: number) => tables.row('s_card_star', { sk_card_type: cardType, sk_star: star });
  const cards = tables.rows('s_card').filter(({ sk_id, sk_sort, sk_star }) => sk_sort && (sk_star > star ? hasGodKings : reaches(sk_id)));
  return pickSome(diceOf(actor, 'resident'), cards, TEAMS.length * A_TEAM).map(({ sk_id, sk_star }) => {
    const own = Math.max(star, sk_star);
    return addHero(actor, sk_id, Math.min(level, maxLevelOf(tables, own)), own);
  });
}

/** Gives a resident some eudemons and returns their ids. */
function hatch(actor: Actor, level: number, strength: number): number[] {
  const kinds = pickSome(diceOf(actor, 'resident'), actor.server.tables.rows<s_eudemon_item>('s_eudemon'), between(1, 3, strength));
  return kinds.map(({ sk_id }) => addPlainEudemon(actor, sk_id, 10 * level).idEudemon);
}

/** Sets the formations. A team has at most `most` heroes and never more than five, so beginners have gaps. */
function lineUp(actor: Actor, heroes: readonly Hero[], most: number, eudemons: readonly number[]): void {
  const places = ZX_GLOBAL.GET_FORM_STYLE_DATA(0)?.pos ?? [];
  for (const [n, forms] of TEAMS.entries()) {
    const team = heroes.slice(n * A_TEAM, n * A_TEAM + Math.min(A_TEAM, most));
    for (const eForm of forms) {
      const posObj = Array.from({ length: PLACES }, (_, i) => team[places.indexOf(i + 1)]?.idCard ?? 0);
      const posEudemon = Array.from({ length: EUDEMON_PLACES }, (_, i) => (n === 0 && eudemons[i]) || 0);
      actor.player.formations[eForm] = { eForm, style: 0, nBattlePower: 0, posObj, posEudemon, nGodEquipType: 0 };
    }
  }
  refreshFormations(actor);
}
