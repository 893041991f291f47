import type { BattleOrder } from './battleReport';
import { Dice } from './Dice';
import type { BuffRule, Fighter, FightingEudemon, LineUp, SkillRule } from './rules';

const buff = (type: number, does: BuffRule['does'], rounds = 2): BuffRule => ({ type, does, rounds });
const once = { targets: 1, hits: 1 };

/** One skill of everything that a fight knows. */
export const sampleRules: readonly SkillRule[] = [
  { type: 1001, kind: 'strike', ...once },
  { type: 1002, kind: 'strike', ...once, drains: 'hp' },
  { type: 1003, kind: 'strike', ...once, drains: 'mp', buff: buff(100001, 'poison') },
  { type: 1004, kind: 'strike', targets: 3, hits: 1, echo: 'hurt' },
  { type: 1005, kind: 'strike', targets: 9, hits: 1, echo: 'wave' },
  { type: 1006, kind: 'strike', targets: 1, hits: 3, echo: 'double critical' },
  { type: 1007, kind: 'strike', targets: 2, hits: 2, buff: buff(100002, 'stun', 1) },
  { type: 1011, kind: 'heal', targets: 2, hits: 1 },
  { type: 1012, kind: 'bless', targets: 3, hits: 1, buff: buff(100011, 'shield', 3) },
  { type: 1013, kind: 'bless', targets: 2, hits: 1, buff: buff(100012, 'cure shield', 3) },
  { type: 1014, kind: 'bless', targets: 9, hits: 1, buff: buff(100013, 'mend', 3) },
  { type: 1015, kind: 'curse', targets: 2, hits: 1, buff: buff(100014, 'mark') },
  { type: 1016, kind: 'summon', ...once, buff: buff(100015, 'mark', 2) },
  { type: 1021, kind: 'counter', ...once },
  { type: 1022, kind: 'protect', ...once },
  { type: 1031, kind: 'aura', ...once, buff: buff(100021, 'thorns', 0) },
  { type: 1032, kind: 'aura', ...once, buff: buff(100022, 'growth', 0) },
  { type: 1033, kind: 'aura', ...once, buff: buff(100023, 'phantom', 0) },
  { type: 1034, kind: 'aura', ...once, buff: buff(100024, 'reborn', 0) },
  { type: 1041, kind: 'strike', targets: 3, hits: 1, together: [101000, 101003] },
];

export const EUDEMON_TYPES = [800001, 800002];
const EUDEMON_SKILL = 880001001;
const GOD_KING_SKILL = 400001001;
export const CARD_TYPES = [101000, 101001, 101002, 101003, 100118, 100119];
const typesOf = (...kinds: SkillRule['kind'][]) =>
  sampleRules.filter(({ kind, together }) => kinds.includes(kind) && !together).map(({ type }) => type);
const ordinary = [1001, 1002];
const special = typesOf('strike', 'heal', 'bless', 'curse', 'summon').filter((type) => !ordinary.includes(type));
const passive = typesOf('counter', 'protect', 'aura');

function fighter(dice: Dice): Fighter {
  const lev = dice.between(1, 9);
  const skills = [dice.pick(ordinary), dice.pick(special), dice.pick(special), dice.pick(passive), dice.pick(passive)];
  return {
    cardType: dice.pick(CARD_TYPES),
    lev: lev * 10,
    star: dice.between(1, 7),
    maxHp: dice.between(800, 2000),
    attack: dice.between(100, 250),
    speed: dice.between(1, 100),
    skills: [...new Set(skills)].map((type) => type * 1000 + lev),
    rage: dice.hits(20) ? 4 : 0,
  };
}

function lineUp(dice: Dice, name: string): LineUp {
  const places = [1, 2, 3, 4, 5, 6, 7, 8, 9].filter(() => dice.hits(50));
  const fighters = Object.fromEntries((places.length ? places : [1]).map((place) => [place, fighter(dice)]));
  const eudemon = (type: number): FightingEudemon => ({ type, lev: 1, attack: 200, skill: EUDEMON_SKILL, points: dice.between(1, 3) });
  const eudemons = dice.hits(60) ? EUDEMON_TYPES.map(eudemon) : [];
  const godKings = dice.hits(20) ? [{ skill: GOD_KING_SKILL, attack: 100, first: 2, every: 3 }] : [];
  return { name, lookFace: 1, power: dice.between(1000, 9000), fighters, eudemons, godKings };
}

/** A battle that a seed has thrown together; over a few dozen seeds everything happens that a report can tell. */
export function sampleBattle(seed: number): BattleOrder {
  const dice = new Dice(seed);
  const fights = Array.from({ length: dice.hits(20) ? 3 : 1 }, () => ({ left: lineUp(dice, 'left'), right: lineUp(dice, 'right') }));
  return { occasion: { mapId: 100001 }, fights, rules: sampleRules, seed, idBattle: seed, idAward: seed };
}
