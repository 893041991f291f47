import type { s_colla_item } from '#game/data/tables/s_colla';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { FeatureContent } from '../FeatureContent';
import { Twins } from '../skills/twins';
import { table } from './table';

/** A boss with two bodies, and the ids that these have as figures. */
const HUNGER_AND_THIRST = 100904;
const [HUNGER, THIRST] = [2_100_904, 3_100_904];
/** He turns into a dragon. */
const DRAKON = 102102;

/** What each body does in a skill, by the type of the skill: the boss himself, Hunger, who hits, and Thirst. */
const attacks = [
  [1001, Twins.leap, Twins.bite, Twins.snap],
  [1084, Twins.chase, Twins.tear, Twins.drink],
] as const;

/** Fighters who are more than one figure. */
export const shapeContent: FeatureContent = {
  looks: { [HUNGER]: 'boss_hunger', [THIRST]: 'boss_thirst', [DRAKON + ZX_GLOBAL.DESTROY_CARD_TYPE]: 'drakon_dragon' },
  documents: { roleInfo_json: { roles: { [HUNGER_AND_THIRST]: { collab: true } } } },
  tables: [
    table<s_colla_item & { sk_id: number }>(
      's_colla',
      ['sk_id'],
      [
        {
          sk_id: HUNGER_AND_THIRST,
          sk_cid1: HUNGER,
          sk_cid2: THIRST,
          sk_cid1_off: [-32, -40],
          sk_cid2_off: [36, 34],
          sk_skill: attacks.map(([type]) => type),
          sk_skill_r: attacks.map(([, both]) => both),
          sk_skill1: attacks.map(([, , hunger]) => hunger),
          sk_skill2: attacks.map(([, , , thirst]) => thirst),
          sk_skill_actdata_role: attacks.map(() => 0),
        },
      ],
    ),
  ],
};
