import { lookup } from './lookup';

const effects = lookup(
  ['', 'yk_dg2', 'yk_dg1', 'yk_dg1', 'yk_dg3', 'yk_dg2', 'yk_dg5', 'yk_dg5', 'yk_dg4', 'yk_dg7', 'yk_dg6', 'yk_dg4', 'yk_dg7'],
  '',
);

/** The mine's ore veins. */
export const mineConstants = {
  /** An area's picture (none here) and its name. */
  getKuangAreaLevImg: (level: number): readonly string[] => (level >= 1 && level <= 9 ? ['', `Source Vein Lv ${level}`] : []),
  /** A mine's icon, an unused entry, and the effect that plays on it, by the mine's quality. */
  getKuangImgRes: lookup<readonly string[], readonly string[]>(
    { 1: ['', '', ''], 2: ['', '', 'yk_zs'], 3: ['', '', 'yk_js'], 4: ['', '', 'yk_bs'] },
    [],
  ),
  /** The area that the window shows first, by guild level. */
  getKuangInitArea: (guildLevel: number): number => Math.min(Math.max(guildLevel - 3, 1), 9),
  GetOreEffect: effects,
  /** The bonus of a guild, in ten-thousandths, by the number of connected mines that it holds. */
  getScoreAddtionByNum: lookup({ 2: 1000, 3: 1500, 4: 2000, 5: 2500, 6: 3000, 7: 3500, 8: 4000, 9: 5000 }, 0),
  ORE_NEED_FAMILY_LEV: 4,
  ORE_LAST_TIME: 8,
  ORE_MINING_TIME: 60,
  ORE_FIGHT_COOLDOWN_TIME: 0,
  ORE_BUY_TIME_COST: 2,
};
