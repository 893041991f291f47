import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import type { Fighter, GodKings, LineUp } from '#world/battle/rules';
import { heroOf, rankOf } from './heroOf';
import type { Formation, Hero, Player } from './Player';
import type { Tables } from './Tables';

/** The camp of those who stand in the way. */
export const WILD = 7;
const GOD_KINGS = 8;
/** Where they stand, the map's own monster in front. */
const PLACES = [2, 5, 4, 6, 8];
const HIGHEST_LEVEL = 80;
/** They fall sooner than heroes and hit harder, so that a fight for a map is over in less than a minute. */
const [BRITTLE, FIERCE] = [0.4, 1.4];

function fighterOf(tables: Tables, { idCardType, u8Lev = 1, u32Star = 1, nHp = 1, nAtk = 1 }: Hero): Fighter {
  const rank = rankOf(tables, u8Lev);
  const row = tables.rows('s_card_skill').find((skills) => skills.sk_card_type === idCardType && skills.sk_rank === rank);
  return {
    cardType: idCardType,
    lev: u8Lev,
    star: u32Star,
    maxHp: nHp,
    attack: nAtk,
    speed: tables.rows('s_card').find(({ sk_id }) => sk_id === idCardType)?.sk_spe ?? 0,
    skills: row ? [row.sk_skill1, row.sk_skill2, row.sk_skill3, row.sk_skill4].filter((skill) => skill > 0) : [],
  };
}

/** The god kings of one camp have a skill together; how many they are says which. */
function godKingsOf(tables: Tables, fighters: readonly Fighter[]): GodKings[] {
  const types = new Set(fighters.map(({ cardType }) => cardType));
  const kings = tables.rows('s_card').filter(({ sk_id, sk_camp }) => sk_camp === GOD_KINGS && types.has(sk_id));
  return tables.rows('s_godking_skill').flatMap(({ sk_camp, sk_num, sk_skill1 }) => {
    const row = tables.rows('s_skill').find(({ sk_id }) => sk_id === sk_skill1);
    if (!row || kings.filter(({ sk_sub_camp }) => sk_sub_camp === sk_camp).length !== sk_num) return [];
    const attack = Math.max(...fighters.map((fighter) => fighter.attack));
    return [{ skill: sk_skill1, attack, first: row.sk_pre_cd + 1, every: row.sk_cd + 1 }];
  });
}

/** What a line-up needs to know of a player. */
export type Leader = Pick<Player, 'name' | 'lookFace' | 'heroes'> & {
  readonly formations: Readonly<Record<number, Pick<Formation, 'posObj' | 'nBattlePower'>>>;
};

/** A player's heroes as they stand in a formation. */
export function lineUpOf(tables: Tables, { name, lookFace, formations, heroes }: Leader, form: number): LineUp {
  const { posObj, nBattlePower } = formations[form] ?? { posObj: [], nBattlePower: 0 };
  const placed = posObj.flatMap((id, i): [number, Fighter][] => (heroes[id] ? [[i + 1, fighterOf(tables, heroes[id])]] : []));
  const godKings = godKingsOf(
    tables,
    placed.map(([, fighter]) => fighter),
  );
  return { name, lookFace, power: nBattlePower, fighters: Object.fromEntries(placed), godKings };
}

/** Who guards a map: its own monster first, then others, more of them the farther it is; together as strong as the map says. */
export function guardsOf(tables: Tables, { sk_id, sk_lookface, sk_name, sk_battle_power: power }: s_sgmap_item): LineUp {
  const others = tables.rows('s_card').filter((card) => card.sk_camp === WILD && card.sk_id !== sk_lookface);
  const stage = sk_id % 1000;
  const types = [sk_lookface, ...others.slice(stage % 4).map((card) => card.sk_id)].slice(
    0,
    Math.min(PLACES.length, 1 + Math.ceil(stage / 3)),
  );
  const at = (u8Lev: number) => types.map((idCardType) => heroOf(tables, { idCard: 0, idCardType, u8Lev }));
  const strength = (level: number) => at(level).reduce((sum, { nBattlePower = 0 }) => sum + nBattlePower, 0);
  let level = 1;
  while (level < HIGHEST_LEVEL && strength(level + 1) <= power) level++;
  // Even the weakest of them may be too strong for the first maps.
  const part = Math.min(1, power / strength(level));
  const fighters = at(level).map((monster, i) => {
    const { maxHp, attack, ...fighter } = fighterOf(tables, monster);
    return [PLACES[i], { ...fighter, maxHp: Math.ceil(maxHp * part * BRITTLE), attack: Math.ceil(attack * part * FIERCE), boss: i === 0 }];
  });
  return { name: sk_name, lookFace: sk_lookface, power, fighters: Object.fromEntries(fighters) };
}
