import { IsEudemon } from '#game/data/itemKinds';
import { ATTRIBUTE_FIELDS, ATTRIBUTES, bonusOf } from '#game/ui/eudemon/store/traits';
import { parseEudemonList } from '#wire/MsgT7VQ2';
import { strengthened } from '#world/battle/health';
import type { LineUp } from '#world/battle/rules';
import type { Actor } from '#world/game/Actor';
import { type Eudemon, eudemonsOf, valuesOf } from '#world/game/eudemons';
import type { Feature } from '#world/game/Feature';
import { objectKinds } from '#world/game/goods';
import { lineUpShares } from '#world/game/lineUps';
import type { Formation } from '#world/game/Player';
import { type Rank, rankings, rankPlayers } from '#world/game/rankings';
import {
  addEudemon,
  bandsOf,
  baseValues,
  changeEudemon,
  gradesOf,
  isSpare,
  kindRowOf,
  overallGrade,
  removeEudemons,
  skillsOf,
} from './eudemons';
import { kinds } from './kinds';
import { blessings } from './skills';

/** The eudemons of a long-time player: one of each of the best kinds, and enough to fuse, teach and feed the first of them. */
const COLLECTION: readonly (readonly [type: number, given?: Partial<Eudemon>])[] = [
  [880001, { ...baseValues([620, 540, 480, 700, 450]), u8PowerLev: 3, u8PassiveLev: 2, u32ActiveSkill: 883003002 }],
  [880001, { ...baseValues([760, 300, 610, 220, 380]), u8PassiveLev: 1 }],
  [880001, { u8PassiveLev: 1, u32ActiveSkill: 883005001 }],
  ...[880002, 880003, 880004, 880005, 800001, 800001, 800002, 800003, 800005, 800004, 800004, 800004].map((type) => [type] as const),
];

/** Eudemons in the bag, in rankings and in fights. Hatching and raising them are separate features. */
export const rules = (): Feature => ({
  // This has to run before the formations, which may contain eudemons.
  order: -25,
  longTimePlayer(actor) {
    for (const [type, given] of COLLECTION) addEudemon(actor, type, given);
  },
  upToDate: keepBest,
  resident: fitToKinds,
  atLogin: (session) => session.send(parseEudemonList, ownedBy(session)),
  commands: { addeudemon: (actor, type) => void addEudemon(actor, type) },
  adds: [
    objectKinds.add(IsEudemon, { add: addEudemon, spare: spareOfType, remove: removeEudemons }),
    lineUpShares.add(bless),
    rankings.add(
      kinds.flatMap(({ sk_toptenz_type }) => sk_toptenz_type || []),
      rankBest,
    ),
  ],
});

/** Leaves a long-time player the best eudemon of each type. It has learnt from the others. */
function keepBest(actor: Actor): void {
  const eudemons = ownedBy(actor).sort((a, b) => (a.u32Score ?? 0) - (b.u32Score ?? 0));
  const best = new Map(eudemons.map((eudemon) => [eudemon.nType, eudemon]));
  const others = eudemons.flatMap((eudemon) => (best.get(eudemon.nType) === eudemon ? [] : eudemon.idEudemon));
  removeEudemons(actor, others);
}

const ownedBy = ({ player }: Actor): Eudemon[] => Object.values(eudemonsOf.of(player));

const spareOfType = (actor: Actor, type: number): number[] =>
  ownedBy(actor).flatMap(({ idEudemon, nType }) => (nType === type && isSpare(actor, idEudemon) ? [idEudemon] : []));

/**
 * A resident's eudemons are created with values for his level. This limits them to what their kinds allow, and a little less for the weaker
 * residents, so that rankings do not begin with equal scores.
 */
function fitToKinds(actor: Actor, strength: number): void {
  for (const eudemon of ownedBy(actor)) {
    const values = ATTRIBUTES.map((attribute, i) => {
      const most = bandsOf(actor.server.tables, eudemon.nType, attribute).at(-1)?.sk_max_val ?? Infinity;
      return Math.min(Math.round(most * (0.8 + 0.2 * strength)), eudemon[ATTRIBUTE_FIELDS[i].base] ?? 0);
    });
    changeEudemon(actor, eudemon, { ...baseValues(values), u8PassiveLev: kindRowOf(actor, eudemon.nType).sk_passive_skill ? 1 : 0 });
  }
}

/** The first eudemon of a formation strengthens its heroes with its attributes, and all do with their skills. */
function bless({ player, server }: Actor, lineUp: LineUp, { posEudemon }: Formation): LineUp {
  const placed = posEudemon.flatMap((id) => eudemonsOf.of(player)[id] ?? []);
  if (!placed.length) return lineUp;
  const [hp, attack, defence, speed, criticalRate] = valuesOf(placed[0]).map((value, i) => bonusOf(i + 1, value));
  const factors = { hp: 1 + hp / 100, attack: 1 + attack / 100, speed: 1 + speed / 100 };
  for (const skill of placed.flatMap((one) => skillsOf(server.tables, one))) {
    const blessing = blessings[Math.floor(skill / 1000)];
    if (blessing) factors[blessing.raises] += (blessing.step * (skill % 1000)) / 100;
  }
  return strengthened(lineUp, { ...factors, attributes: { defence, criticalRate } });
}

/** All players, with their best eudemon of a type. */
function rankBest({ server }: Actor, type: number): Rank[] {
  const bestOf = (actor: Actor): Eudemon | undefined =>
    ownedBy(actor)
      .filter(({ nType }) => nType === type)
      .sort((a, b) => (b.u32Score ?? 0) - (a.u32Score ?? 0))[0];
  return rankPlayers(server, (actor) => bestOf(actor)?.u32Score ?? 0).map((rank) => {
    const best = bestOf(rank.actor);
    if (!best) return rank;
    const eudemonAttrQua = overallGrade(gradesOf(server.tables, best));
    const eudemon = { eudemonAttrQua, eudemonName: best.szName, eudemonAwake: best.bIsSetAwakeSkin, eudemonScore: rank.value };
    return { ...rank, shown: { extData: best.idEudemon, eudemon } };
  });
}
