import { PLAIN } from './attributes';
import type { BattleOrder } from './battleReport';
import { Dice } from './Dice';
import type { Fighter, FightingEudemon, LineUp, SkillRule } from './rules';
import { skillRules } from './skillRules';

export const EUDEMON_TYPES = [800001, 800002, 800003];
/** The difference between a eudemon's type and the type of its skill. */
const TO_SKILL = 80000;
/** The evolved shows of power skills. */
const EVOLUTIONS = 3;
/** The joint attacks of the god kings, one for each camp. */
const GOD_KING_SKILLS = [400001, 400002, 400003, 400004, 400005, 400006];
export const CARD_TYPES = [101000, 101001, 101002, 101003, 100118, 100119];
/** Three heroes with a combined skill. They are rarely together by chance, so they are the left side for every `TRIO_EVERY`th seed. */
export const TRIO_TYPES = [102100, 102101, 102102];
const TRIO_EVERY = 40;
/** A boss with two bodies. He fights alone on the right side, for every `TWINS_EVERY`th seed. */
export const TWINS_TYPE = 100904;
const TWINS_EVERY = 15;
/** In every third battle, the fighters have more than health, attack and speed. */
const DRESSED_EVERY = 3;
const typesOf = (...kinds: SkillRule['kind'][]) =>
  skillRules
    .filter(({ type, kind, together }) => kinds.includes(kind) && !together && !EUDEMON_TYPES.includes(type - TO_SKILL))
    .map(({ type }) => type);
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
  const eudemon = (type: number): FightingEudemon => ({
    type,
    lev: 1,
    attack: 100,
    skill: (type + TO_SKILL) * 1000 + 1,
    points: dice.between(1, 3),
    details: { nEvolutionSkin: dice.between(0, EVOLUTIONS) },
  });
  const eudemons = dice.hits(60) ? EUDEMON_TYPES.map(eudemon) : [];
  const godKings = dice.hits(30) ? [{ skill: dice.pick(GOD_KING_SKILLS) * 1000 + 1, attack: 100, first: 2, every: 3 }] : [];
  return { name, lookFace: 1, power: dice.between(1000, 9000), fighters, eudemons, godKings };
}

function trio(dice: Dice): LineUp {
  const fighters = Object.fromEntries(TRIO_TYPES.map((cardType, i) => [i + 1, { ...fighter(dice), cardType, maxHp: 4000 }]));
  return { ...lineUp(dice, 'left'), fighters };
}

function twins(dice: Dice): LineUp {
  const boss: Fighter = { ...fighter(dice), cardType: TWINS_TYPE, maxHp: 9000, skills: [1001001, 1084001], boss: true, rage: 6 };
  return { ...lineUp(dice, 'right'), fighters: { 5: boss } };
}

/** The line-up with some of every attribute for each fighter, up to far more than players reach. */
function dressed(dice: Dice, side: LineUp): LineUp {
  const attributes = () => {
    const most = dice.pick([0, 20, 80]);
    return Object.fromEntries(Object.keys(PLAIN).map((name) => [name, dice.between(0, most)]));
  };
  const fighters = Object.entries(side.fighters).map(([place, one]) => [place, { ...one, attributes: attributes() }]);
  return { ...side, fighters: Object.fromEntries(fighters) };
}

/** A random battle for a seed. A few dozen seeds cover all events that a report can contain. */
export function sampleBattle(seed: number): BattleOrder {
  const dice = new Dice(seed);
  const fights = Array.from({ length: dice.hits(20) ? 3 : 1 }, () => ({ left: lineUp(dice, 'left'), right: lineUp(dice, 'right') }));
  if (seed % TRIO_EVERY === 0) fights[0].left = trio(dice);
  if (seed % TWINS_EVERY === 0) fights[0].right = twins(dice);
  if (seed % DRESSED_EVERY === 0)
    for (const fight of fights) for (const side of ['left', 'right'] as const) fight[side] = dressed(dice, fight[side]);
  const berserkFrom = dice.pick([0, 3]);
  return { occasion: { mapId: 100001 }, fights, berserkFrom, seed, idBattle: seed, idAward: seed };
}
