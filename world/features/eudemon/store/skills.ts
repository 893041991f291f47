/** The skills that eudemons have in addition to their power skills. In the local world each of them strengthens the heroes of its side. */
import type { s_skill_item } from '#game/data/tables/s_skill';

export interface Blessing {
  readonly name: string;
  readonly icon: string;
  readonly raises: 'attack' | 'hp';
  /** Percent for each of its levels. */
  readonly step: number;
  /** Only for active skills. */
  readonly quality?: number;
}

export const TOP_LEVEL = 8;

/** The first passive skill by the type of the eudemon: 1 attacks, 2 supports. */
export const passiveSkills = { 1: 881001, 2: 881002 };
export const awakeSkills = { 1: 882001, 2: 882002 };

export const activeSkills: Readonly<Record<number, Blessing>> = {
  883001: { name: 'Sharp Claws', icon: 'claw-slashes', raises: 'attack', step: 0.5, quality: 1 },
  883002: { name: 'Thick Hide', icon: 'scale-mail', raises: 'hp', step: 0.5, quality: 1 },
  883003: { name: 'War Cry', icon: 'screaming', raises: 'attack', step: 1, quality: 2 },
  883004: { name: 'Wellspring', icon: 'water-splash', raises: 'hp', step: 1.5, quality: 3 },
  883005: { name: 'Starfire', icon: 'burning-meteor', raises: 'attack', step: 2, quality: 4 },
  883006: { name: 'Phoenix Down', icon: 'feathered-wing', raises: 'hp', step: 3, quality: 5 },
};

export const blessings: Readonly<Record<number, Blessing>> = {
  [passiveSkills[1]]: { name: 'Wild Spirit', icon: 'beast-eye', raises: 'attack', step: 0.5 },
  [passiveSkills[2]]: { name: 'Gentle Spirit', icon: 'heart-wings', raises: 'hp', step: 1 },
  [awakeSkills[1]]: { name: 'Primal Wrath', icon: 'sun-radiations', raises: 'attack', step: 5 },
  [awakeSkills[2]]: { name: 'Primal Grace', icon: 'lotus', raises: 'hp', step: 8 },
  ...activeSkills,
};

export const skillId = (type: number | string, level: number): number => Number(type) * 1000 + level;
export const levelsUpTo = (top: number): number[] => Array.from({ length: top }, (_, i) => i + 1);

const PASSIVE = 3;
const ALLIES = 1;
const ANYBODY = 800;
const EVERYBODY = 5;

export const blessingRows: Partial<s_skill_item>[] = Object.entries(blessings).flatMap(([type, { name, raises, step }]) =>
  levelsUpTo(Object.values(awakeSkills).includes(Number(type)) ? 1 : TOP_LEVEL).map((level) => {
    const effect = `Raises the ${raises === 'hp' ? 'health' : 'attack'} of all allies`;
    return {
      sk_id: skillId(type, level),
      sk_type: PASSIVE,
      sk_name: name,
      sk_png: type,
      sk_desc: `${effect} by ${step * level}%.`,
      sk_common_desc: `${effect}.`,
      sk_target_camp: ALLIES,
      sk_target_type: ANYBODY,
      sk_target_num: EVERYBODY,
    };
  }),
);
