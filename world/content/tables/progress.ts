import type { s_battle_power_item } from '#game/data/tables/s_battle_power';
import type { s_effect_item } from '#game/data/tables/s_effect';
import type { s_fail_getway_item } from '#game/data/tables/s_fail_getway';
import type { s_function_preview_item } from '#game/data/tables/s_function_preview';
import type { s_team_item } from '#game/data/tables/s_team';
import { Func } from '#wire/Func';
import type { FeatureContent, GameFunction } from '../FeatureContent';
import { effects, PLAIN_EFFECTS } from './effects';
import { FIRST_MAP } from './maps';
import { table } from './table';

const HIGHEST_LEVEL = 100;

/** The team levels at which the places in the formation open. */
const PLACES = [1, 1, 2, 4, 8];
const EUDEMON_PLACES = [10, 25, 40, 55, 70];

/** The experience that the n-th level takes. The first ones come quickly, one with almost every victory. */
const expTo = (n: number) => (n < 5 ? 60 + 40 * n + 6 * n ** 2 : 60 + 100 * n + 4 * n ** 2);

const levels = Array.from({ length: HIGHEST_LEVEL }, (_, i) => {
  const sk_lev = i + 1;
  const open = (places: readonly number[]) => places.filter((level) => level <= sk_lev).length;
  return {
    sk_lev,
    // Nothing follows the highest level, so its bar is always full.
    sk_exp: sk_lev < HIGHEST_LEVEL ? expTo(i) : 0,
    sk_pos_num: open(PLACES),
    sk_eudemon_num: open(EUDEMON_PLACES),
    // Room for three full chests: voyages, which cost it, open only at level 11.
    sk_info_val_max: 2400 + 20 * i,
  };
});

// ---- functions

const functions: Readonly<Record<number, GameFunction>> = {
  [Func.city]: { name: 'City', desc: 'The heart of the realm.', icon: 'castle', level: 2 },
  [Func.heroList]: { name: 'Heroes', desc: 'Raise and equip your heroes.', icon: 'swordman' },
  [Func.bag]: { name: 'Bag', desc: 'All that you carry.', icon: 'knapsack' },
  [Func.dailyBattles]: { name: 'Explore', desc: 'Dungeons that open every day.', icon: 'treasure-map', level: 5 },
  [Func.trialBattles]: { name: 'Trials', desc: 'Towers and contests.', icon: 'tower-flag', level: 8 },
  [Func.eudemons]: { name: 'Eudemons', desc: 'Creatures that fight beside you.', icon: 'spiked-dragon-head', level: 10 },
  [Func.recharge]: { name: 'Diamond Shop', desc: 'Buy diamonds.', icon: 'shop', columns: { sk_preview_type1: 1, sk_preview_param1: 4 } },
  [Func.quickFight]: {
    name: 'Quick Fight',
    desc: 'Two hours of fighting in a moment.',
    icon: 'fast-forward-button',
    level: 3,
    hidden: true,
  },
  [Func.achievements]: { name: 'Achievements', desc: 'What you have done, and what it brings.', icon: 'laurel-crown', level: 3 },
  [Func.dailyTasks]: { name: 'Daily Tasks', desc: 'Small deeds, every day.', icon: 'checklist', level: 3, hidden: true },
  [Func.equipCompound]: { name: 'Forge', desc: 'Make better equipment from plain pieces.', icon: 'anvil', level: 6 },
  [Func.offlineIncome]: { name: 'Treasure Chest', desc: 'What your team has earned.', icon: 'open-treasure-chest' },
  [Func.rankings]: { name: 'Rankings', desc: 'The best of the realm.', icon: 'trophy', level: 10, hidden: true },
  [Func.cityShop]: { name: 'Market', desc: 'Everything has its price.', icon: 'shop', level: 13, hidden: true },
  [Func.sharedReports]: { name: 'Battle Hall', desc: 'Battles that others have shared.', icon: 'film-projector', level: 10, hidden: true },
  [Func.guild]: { name: 'Guild', desc: 'Stronger together.', icon: 'rally-the-troops', level: 12 },
  // This must not open before the family's boss, because the attack check uses the function of that one for these maps, too.
  [Func.guildBoss]: { name: 'Guild Boss', desc: 'One enemy for all of you.', icon: 'minotaur', level: 30 },
  [Func.heroStarUp]: { name: 'Star Up', desc: 'A hero earns a star.', icon: 'star-medal', level: 9 },
  [Func.heroTalents]: { name: 'Talents', desc: 'What heroes are born for.', icon: 'skills', level: 25 },
  [Func.runeSlot1]: { name: 'Runes', desc: 'Old signs with new power.', icon: 'rune-sword', level: 30 },
  [Func.battleSpeed]: { name: 'Battle Speed', desc: 'See battles at double speed.', icon: 'sprint', level: 1 },
  [Func.mainLineBattle]: { name: 'Main Line', desc: 'The road through the realm.', icon: 'path-distance' },
  [Func.chapterRewards]: { name: 'Chapter Rewards', desc: 'For each chapter that lies behind you.', icon: 'stars-stack', level: 2 },
  [Func.crystalSlots]: { name: 'Crystal', desc: 'Lifts your heroes to one level.', icon: 'crystal-cluster', level: 18 },
};

// ---- settings by name

const settings: FeatureContent['settings'] = {
  CARD_HUR_SHOW: 13,
  CARD_EFF_LEFT_RIGHT: '7,8,9,10',
  SG_OFFLINE_MAX_MINUTES: 720,
  IOS_PAY_OPEN_MAP: 0,
  MAP_FINGER_START: FIRST_MAP,
  MAP_FINGER_END: FIRST_MAP + 4,
  // Another finger always points at the guided task. This one is for players who still hesitate.
  MAP_FINGER_TIME: 12000,
  NAME_VIP0_COLOR: 0xffffff,
  NAME_VIP0_OUTLINE: 0x141b3c,
  BATTLE_CAMP_JUMP: FIRST_MAP - 1,
  BATTLE_REPORT_LIKE_LIMIT: 20,
  CHAPTERREWARD_SPECIAL: [4, 9].map((n) => FIRST_MAP + n).join(),
  CHAPTERREWARD_CIRCULATION: 5,
  DEL_CARD_FLAG_NUM: 95,
  EMOJI_NUM: 24,
  FIRST_PAY_IMG_SHOW_END_TIME: 7,
  FLY_LUCKROTATE_LASTTIME: 600,
  FLY_LUCKROTATE_SPACE_TIME: 100,
  GUILD_CREATE_CHANGE_VIP_LEV: 0,
  NORMAL_LOTTERY_REDPOINT: 10,
  OPEN_LEV_LOTTERY_RMB: 10,
  PRIVILEGE_VIP_PVE_SKIP_COMBAT: 0,
  RAPID_FIGHT_PRIVILEGE_FREE_NUM: 1,
  RAPID_FIGHT_PRIVILEGE_BUY_NUM: 3,
  RAPID_FIGHT2_PRIVILEGE_FREE_NUM: 1,
  RAPID_FIGHT_PRIVILEGE2_BUY_NUM: 3,
  USER_TIP_OFF_INTERVAL: 60,
  USER_TIP_OFF_NUM: 10,
};

/** The privilege that raises the income in the chest of the road, in hundredths of a percent. */
export const VIP_INCOME = 64;

export const progressContent: FeatureContent = {
  settings,
  functions,
  privileges: { [VIP_INCOME]: (level) => 500 * level },
  tables: [
    table<s_team_item>('s_team', ['sk_lev'], levels),
    table<s_effect_item & { sk_id: number }>(
      's_effect',
      ['sk_id'],
      Object.entries(effects).map(([id, [sk_name, , , sk_detail]]) => ({
        sk_id: Number(id),
        sk_name,
        sk_israte: PLAIN_EFFECTS.includes(Number(id)) ? 0 : 1,
        sk_icon: `effect_${id}_png`,
        sk_leagueskill_icon: `effect_${id}_png`,
        sk_detail,
      })),
    ),
    table<s_battle_power_item & { sk_id: number }>(
      's_battle_power',
      ['sk_id'],
      Object.entries(effects).map(([id, [, sk_rate]]) => ({ sk_id: Number(id), sk_rate })),
    ),
    table<s_function_preview_item & { sk_id: number }>(
      's_function_preview',
      ['sk_id'],
      [Func.dailyBattles, Func.trialBattles, Func.eudemons].map((sk_getway, i) => ({
        sk_id: i + 1,
        sk_main_quest_order: 5 * (i + 1),
        sk_getway,
      })),
    ),
    table<s_fail_getway_item & { sk_id: number }>(
      's_fail_getway',
      ['sk_id'],
      [{ sk_id: 1, sk_emoney_total: 0, sk_getways: [Func.heroList, Func.equipCompound, Func.recruitment] }],
    ),
  ],
};
