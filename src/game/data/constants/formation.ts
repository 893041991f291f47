import { FormType } from '#wire/FormType';
import { lookup } from './lookup';

// Positions are numbered by column, starting at the front: 1 2 3, 4 5 6, 7 8 9. Rows are 1 4 7, 2 5 8 and 3 6 9.
const ALL = [1, 2, 3, 4, 5, 6, 7, 8, 9];

export interface FormStyle {
  name: string;
  img: string;
  /** The five positions that heroes take. */
  pos: readonly number[];
  /** The team level that unlocks this formation. */
  lev: number;
}

const STYLES: Record<number, FormStyle> = {
  0: { name: 'Cross', img: 'ywbg173_6_png', pos: [2, 4, 5, 6, 8], lev: 0 },
  1: { name: 'Arrow', img: 'ywbg173_1_png', pos: [2, 4, 6, 7, 9], lev: 15 },
  2: { name: 'Square', img: 'ywbg173_5_png', pos: [1, 3, 5, 7, 9], lev: 25 },
  3: { name: 'Anti-Arrow', img: 'ywbg173_2_png', pos: [1, 3, 4, 6, 8], lev: 35 },
  4: { name: 'Guardian', img: 'ywbg173_4_png', pos: [2, 5, 7, 8, 9], lev: 45 },
  5: { name: 'Berserker', img: 'ywbg173_3_png', pos: [1, 2, 3, 5, 8], lev: 60 },
};

/** Icon numbers of camp bonds: first by the number of god kings in the team, then by the number of heroes of the same camp. */
const GAY_ICONS: Record<number, Record<number, number>> = {
  0: { 3: 7, 4: 8, 5: 9 },
  1: { 0: 17, 2: 22, 3: 23, 4: 24 },
  2: { 0: 18, 1: 25, 2: 26, 3: 27 },
  3: { 0: 19, 1: 28, 2: 29 },
  4: { 0: 20, 1: 30 },
};

function GET_FORM_GAY_ICON(light: number, camp1: number, camp2: number, godKings: number): string {
  const heroes = light - godKings + camp1;
  let icon = GAY_ICONS[godKings]?.[heroes] ?? 1;
  if (godKings === 5) icon = 21;
  if (godKings === 0 && heroes === 3 && camp2 >= 2) icon = 10;
  return `ywbg181_${icon}_png`;
}

const ANY_ENEMY = {
  1: [2],
  2: [3, 5],
  3: [3, 5, 7],
  4: [1, 3, 5, 9],
  5: ALL,
  7: ALL,
};

/**
 * Which of the nine positions a skill's tip highlights. The first key is the target type divided by 100, the second the number of
 * targets: type 201 with two targets highlights positions 1 and 3.
 */
const TARGETS: Record<number, Record<number, readonly number[]>> = {
  2: { 1: [2], 2: [1, 3], 3: [1, 2, 3] },
  3: { 1: [2], 2: [3, 5], 3: [1, 3, 5], 4: [1, 2, 3, 5], 6: [1, 2, 3, 4, 5, 6] },
  4: { 1: [8], 2: [7, 9], 3: [7, 8, 9] },
  5: { 1: [8], 2: [5, 9], 3: [5, 7, 9], 4: [5, 7, 8, 9], 6: [1, 2, 3, 4, 5, 6] },
  7: { 3: [2, 5, 8] },
  8: ANY_ENEMY,
  14: ANY_ENEMY,
  16: { 3: [4, 5, 6] },
};

/** `caster` is the caster's own position, 2 if unknown. Returns nothing when the tip has no positions to highlight. */
function GetSkillTargetShow(targetType: number, count: number, caster?: number): readonly number[] | undefined {
  const group = Math.floor(targetType / 100);
  const rest = targetType % 100;
  const row = ((caster || 2) - 1) % 3;
  if (rest === 26 || (group === 2 && (rest === 2 || rest === 15))) return [row + 1];
  if ((group === 11 && rest === 22) || (group === 4 && rest === 15)) return [row + 7];
  if (group === 11) return [row + 1, row + 4, row + 7];
  if (group === 8 && rest === 2) return ALL;
  if (group === 13) return [2];
  return TARGETS[group]?.[count];
}

/** Formations: their shapes, names and automatic line-up. */
export const formationConstants = {
  GET_FORM_STYLE_DATA: lookup(STYLES, undefined),
  GET_FORM_GAY_ICON,
  GetSkillTargetShow,

  GET_E_FORM_NAME: lookup(
    {
      0: 'Offensive',
      1: 'Defensive',
      2: 'Instance',
      3: 'Expedition',
      4: 'Ladder',
      9: 'Contest',
      10: 'World Contest',
      11: 'Contest',
      12: '3V3Duel',
      13: '3V3Duel',
      14: '3V3Duel',
      15: 'Water Sanctum',
      16: 'Fire Sanctum',
      17: 'Wind Sanctum',
      18: 'Water Sanctum',
      19: 'Element Sanctum',
      998: 'pvp',
      999: 'pve',
    },
    '',
  ),

  /** Positions in order of preference, by profession: tanks stand in front, mages and healers at the back. */
  GET_FORM_SORT: lookup(
    {
      1: [5, 4, 6, 2, 1, 3, 8, 7, 9],
      2: [8, 7, 9, 5, 4, 6, 2, 1, 3],
      3: [7, 9, 8, 4, 6, 5, 1, 3, 2],
      4: [2, 1, 3, 5, 4, 6, 8, 7, 9],
    },
    ALL,
  ),
  /**
   * `finger`: the formation window points at the button for an automatic line-up, until the guide has shown it to the player. `do`: it
   * presses it by itself.
   */
  GET_FORM_AUTOSET: (teamLevel: number, lastMap: number): { finger: boolean; do: boolean } => ({
    finger: teamLevel <= 3 && lastMap > 0,
    do: false,
  }),
  /** Formations that must keep at least one hero. */
  OFF_FORM_TIP: [FormType.main, FormType.defence] as readonly number[],
  /** The formation that the weekend boss requires, by the boss's camp. */
  WEEKEND_BOSS_FORM_STYLE: { 1: 0, 2: 1, 3: 2, 4: 3, 5: 4, 6: 5 } as Readonly<Record<number, number>>,
};
