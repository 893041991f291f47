import type { s_battle_power_item } from '#game/data/tables/s_battle_power';
import type { s_config_item } from '#game/data/tables/s_config';
import type { s_effect_item } from '#game/data/tables/s_effect';
import type { s_fail_getway_item } from '#game/data/tables/s_fail_getway';
import type { s_function_preview_item } from '#game/data/tables/s_function_preview';
import type { s_getway_detail_item } from '#game/data/tables/s_getway_detail';
import type { s_team_item } from '#game/data/tables/s_team';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { goalSettings } from './goals';
import { FIRST_MAP } from './maps';
import { type Documents, table } from './table';

const HIGHEST_LEVEL = 100;

/** Places in the formation open with these levels. */
const PLACES = [1, 1, 2, 4, 8];
const EUDEMON_PLACES = [10, 25, 40, 55, 70];

const levels = Array.from({ length: HIGHEST_LEVEL }, (_, i) => {
  const sk_lev = i + 1;
  const open = (places: readonly number[]) => places.filter((level) => level <= sk_lev).length;
  return {
    sk_lev,
    sk_exp: 60 + 40 * i + 6 * i ** 2,
    sk_pos_num: open(PLACES),
    sk_eudemon_num: open(EUDEMON_PLACES),
    sk_info_val_max: 500 + 20 * i,
  };
});

// ---- functions

/** What a function asks for. */
enum Asks {
  level = 1,
  map = 3,
}

type Way = readonly [name: string, desc: string, icon: string, level?: number, map?: number];

const ways: Readonly<Record<number, Way>> = {
  [Func.city]: ['City', 'The heart of the realm.', 'castle', 2],
  [Func.heroList]: ['Heroes', 'Raise and equip your heroes.', 'swordman'],
  [Func.bag]: ['Bag', 'All that you carry.', 'knapsack'],
  [Func.dailyBattles]: ['Adventure', 'Dungeons that open every day.', 'treasure-map', 5],
  [Func.trialBattles]: ['Trials', 'Towers and contests.', 'tower-flag', 8],
  [Func.eudemons]: ['Eudemons', 'Spirits that fight beside you.', 'spiked-dragon-head', 10],
  [Func.recruitment]: ['Recruitment', 'Call new heroes.', 'crystal-ball', 2],
  [Func.recharge]: ['Diamond Shop', 'Buy diamonds.', 'shop'],
  [Func.quickFight]: ['Quick Fight', 'Two hours of fighting in a moment.', 'fast-forward-button', 3],
  [Func.heroRecovery]: ['Recovery', 'Give heroes back, and get what you spent on them.', 'recycle', 12],
  [Func.achievements]: ['Achievements', 'What you have done, and what it brings.', 'laurel-crown', 3],
  [Func.dailyTasks]: ['Daily Tasks', 'Small deeds, every day.', 'checklist', 3],
  [Func.chat]: ['Chat', 'Talk with the other players.', 'talk', 2],
  [Func.fusionTemple]: ['Fusion Temple', 'Fuse heroes into stronger ones.', 'greek-temple', 9],
  [Func.voyages]: ['Voyages', 'Send heroes out for treasures.', 'galleon', 11],
  [Func.equipCompound]: ['Forge', 'Make better equipment from plain pieces.', 'anvil', 6],
  [Func.campTemple]: ['Camp Temple', 'Heroes of every camp.', 'temple-gate', 14],
  [Func.friends]: ['Friends', 'Those who think of you.', 'three-friends', 3],
  [Func.offlineIncome]: ['Treasure Chest', 'What your team has earned.', 'open-treasure-chest'],
  [Func.rankings]: ['Rankings', 'The best of the realm.', 'trophy', 5],
  [Func.cityShop]: ['Market', 'Everything has its price.', 'shop', 4],
  [Func.mail]: ['Mail', 'Letters and gifts.', 'envelope'],
  [Func.sharedReports]: ['Battle Hall', 'Battles that others have shared.', 'film-projector', 10],
  [Func.arena]: ['Arena', 'Fight other players.', 'crossed-swords', 9],
  [Func.trialTower]: ['Trial Tower', 'A hundred floors, each harder.', 'evil-tower', 8],
  [Func.dailyDungeons]: ['Daily Dungeons', 'Gold and learning for the brave.', 'dungeon-gate', 5],
  [Func.guild]: ['Guild', 'Stronger together.', 'rally-the-troops', 12],
  [Func.guildBoss]: ['Guild Boss', 'One enemy for all of you.', 'minotaur', 15],
  [Func.heroicBiography]: ['Biographies', 'The old tales, once more.', 'book-cover', 16],
  [Func.mine]: ['Mine', 'Hold a vein, and dig.', 'mining', 20],
  [Func.heroStarUp]: ['Star Up', 'A hero earns a star.', 'star-medal', 9],
  [Func.heroTalents]: ['Talents', 'What heroes are born for.', 'skills', 25],
  [Func.runeSlot1]: ['Runes', 'Old signs with new power.', 'rune-sword', 30],
  [Func.battleSpeed]: ['Battle Speed', 'See battles at double speed.', 'sprint', 1],
  [Func.mainLineBattle]: ['Main Line', 'The road through the realm.', 'path-distance'],
  [Func.chapterRewards]: ['Chapter Rewards', 'For each chapter that lies behind you.', 'stars-stack', 2],
  [Func.crystalSlots]: ['Crystal', 'Lifts your heroes to one level.', 'crystal-cluster', 18],
  [Func.league]: ['Family', 'Guilds that stand together.', 'family-tree', 30],
};

/** The sign of each function, for its picture. */
export const wayIcons: Readonly<Record<string, string>> = Object.fromEntries(Object.entries(ways).map(([id, [, , icon]]) => [id, icon]));

/** Their signs stand on the map from the day on which they open. */
const hidden: readonly number[] = [Func.quickFight, Func.voyages];

const wayRows = Object.entries(ways).map(([id, [sk_name, sk_desc, , level = 0, map = 0]]) => ({
  sk_id: Number(id),
  sk_name,
  sk_desc,
  sk_img: `way_${id}_png`,
  sk_open_type1: level ? Asks.level : 0,
  sk_open_param1: level,
  sk_open_type2: map ? Asks.map : 0,
  sk_open_param2: map,
  sk_open_type3: 0,
  sk_open_param3: 0,
  sk_preview_type1: hidden.includes(Number(id)) ? Asks.level : 0,
  sk_preview_param1: level,
  sk_preview_type2: 0,
  sk_preview_param2: 0,
}));

const cards = [Func.monthCard, Func.eudemonWeekCards, Func.weekCard3, Func.weekCard4];
/** Features that are still to come: nothing leads to them, and nobody sees their entrances. */
const toCome = [Func.voidTower, Func.growthVip, Func.redEnvelopes, Func.activityQuickFight, ...cards].map((sk_id) => ({
  ...wayRows[0],
  sk_id,
  sk_open_type1: Asks.level,
  sk_open_param1: 9999,
  sk_preview_type1: Asks.level,
  sk_preview_param1: 9999,
}));

// ---- attributes

type Effect = readonly [name: string, power: number, isRate?: true];

const effects: Readonly<Record<number, Effect>> = {
  1: ['Health', 0.1],
  2: ['Attack', 2],
  3: ['Defence', 1],
  4: ['Speed', 1],
  5: ['Critical Rate', 0.5, true],
  6: ['Critical Damage', 0.5, true],
  7: ['Precision', 0.5, true],
  8: ['Evasion', 0.5, true],
  9: ['Damage', 0.5, true],
  10: ['Damage Reduction', 0.5, true],
  11: ['Healing', 0.3, true],
  12: ['Block', 0.4, true],
  13: ['Health Bonus', 0.5, true],
  14: ['Attack Bonus', 0.5, true],
  15: ['Defence Bonus', 0.5, true],
  16: ['Speed Bonus', 0.5, true],
};

/** What each does, for who asks; from number 13 on the first four in percent. */
const effectTexts = [
  'How much damage a fighter can take before falling.',
  'How hard a fighter strikes.',
  'How much of each blow is warded off.',
  'Faster fighters act earlier in a round.',
  'The chance of a critical hit.',
  'The extra damage of a critical hit.',
  'Lowers the chance of missing.',
  'The chance of dodging a blow.',
  'Raises all damage dealt.',
  'Lowers all damage taken.',
  'Raises all healing done.',
  'The chance of taking only half of a blow.',
];

// ---- settings by name

const settings: Readonly<Record<string, readonly [value: number, comment?: string]>> = {
  ...goalSettings,
  CARD_HUR_SHOW: [9],
  CARD_EFF_LEFT_RIGHT: [0, '7,8,9,10'],
  SG_OFFLINE_MAX_MINUTES: [720],
  SKIN_LOTTERY_CHOICE_AWARD_MAX: [3],
  IOS_PAY_OPEN_MAP: [0],
  INVITE_ROLE_MAP: [FIRST_MAP + 9],
  Pk_Defensive_Redpoint: [20],
  MAP_FINGER_START: [FIRST_MAP],
  MAP_FINGER_END: [FIRST_MAP + 4],
  MAP_FINGER_TIME: [5000],
  TALK_BUTTON_OFF_X: [0],
  NAME_VIP0_COLOR: [0xffffff],
  NAME_VIP0_OUTLINE: [0x141b3c],
  AWARD_OREVEIN_FIGHT_POINT_MINUTE: [2],
  BATTLE_CAMP_JUMP: [FIRST_MAP - 1],
  BATTLE_REPORT_LIKE_LIMIT: [20],
  BUY_ORE_VEIN_AWARD_MINUTE: [60],
  CHAPTERREWARD_SPECIAL: [0, [4, 9].map((n) => FIRST_MAP + n).join()],
  CHAPTERREWARD_CIRCULATION: [5],
  CHAT_MAXMAP_LIMIT: [FIRST_MAP],
  DEL_CARD_FLAG_NUM: [95],
  DESTINY_TOWER_MS_SIGNUP_END_HHMM: [2000],
  EMOJI_NUM: [24],
  EUDEMON_DEFAULT_BACKPACK: [50],
  EUDEMON_BUY_BACKPACK_ADD_NUM: [10],
  EUDEMON_MAX_BUY_BACKPACK: [10],
  EUDEMON_SWALLOW_ATTR_UP_LIMIT: [3000],
  FIRST_PAY_IMG_SHOW_END_TIME: [0],
  FLY_LUCKROTATE_LASTTIME: [600],
  FLY_LUCKROTATE_SPACE_TIME: [100],
  FRIEND_MAX_NUM: [50],
  FRIEND_MAX_GET_VIT: [20],
  FULL_CAPTURE_OREVEIN_STONE_ADD: [5],
  GOD_EQUIP_MAX_STAR: [5],
  GOD_WEAPON_OPEN_CARD_STAR: [10],
  GOD_WEAPON_HEART_UNLOCK_STAR: [10],
  GUILD_BATTLE_FIGHT_EXT_SCORE: [15],
  GUILD_CREATE_CHANGE_VIP_LEV: [0],
  NORMAL_LOTTERY_REDPOINT: [10],
  NPC_ONE_GIFT_NUM: [3],
  NPC_PERSON_DAY_NUM: [5],
  OPEN_LEV_LOTTERY_RMB: [10],
  OREVEIN_FIGHT_GIFT: [5200001],
  OREVEIN_STONE_AWARD_ADD_GUILD_PERCENT: [1000],
  ORE_CAPTURE_PK_BATTLE_SKIP: [0],
  PK_AUTO_RECOVER_INTERVAL: [3600],
  PK_AWARD_TIME: [2100, '21,0,0'],
  PK_BATTLE_SKIP: [0],
  PK_RECOVER_MAX_NUM: [5],
  PRIVILEGE_VIP_PVE_SKIP_COMBAT: [0],
  // The local world has no quick fights yet, so no dot asks for one.
  RAPID_FIGHT_FREE_NUM: [0],
  RAPID_FIGHT_BUY_NUM: [0],
  RAPID_FIGHT_PRIVILEGE_FREE_NUM: [1],
  RAPID_FIGHT_PRIVILEGE_BUY_NUM: [3],
  RAPID_FIGHT2_PRIVILEGE_FREE_NUM: [1],
  RAPID_FIGHT_PRIVILEGE2_BUY_NUM: [3],
  REFRESH_SHOP_RECOVER_TIME1: [7200],
  REFRESH_SHOP_RECOVER_TIME2: [7200],
  RUNE_RESET_BACK: [8000],
  SEND_TIME_INTERVAL: [5],
  TALK_CHAR_LIMIT: [60],
  TOP_LIST_HIDE_NUM: [0],
  TOP_LIST_LIMITE_NUM: [100],
  USER_TIP_OFF_INTERVAL: [60],
  USER_TIP_OFF_NUM: [10],
  VOID_EXPLORE_OPEN_HOLY_MAP: [MapType.voidTower * 100_000 + 10],
  VOID_HOLY_LAND_OPEN_NORMAL_MAP: [FIRST_MAP + 29],
  VOID_INFO_MAX_VAL: [2000],
  VOYAGE_PRIVILEGE_FREE_NUM: [1],
  WXCLUB_BUTTON_OFF_X: [0],
  WXCLUB_BUTTON_OFF_Y: [0],
  WX_SHARE_CD: [60],
};

/** How much more the chest of the road brings with each VIP level, in hundredths of a percent. */
export const VIP_INCOME = 64;
const vipIncome = Object.fromEntries(Array.from({ length: ZX_GLOBAL.MAX_VIP_LEV + 1 }, (_, level) => [`sk_vip${level}`, 500 * level]));

export const progressTables: Documents = {
  ...table<Record<string, number>>('s_vip2', ['sk_id'], [{ sk_id: VIP_INCOME, ...vipIncome }]),
  ...table<s_team_item>('s_team', ['sk_lev'], levels),
  ...table<s_getway_detail_item>('s_getway_detail', ['sk_id'], [...wayRows, ...toCome]),
  ...table<s_effect_item & { sk_id: number }>(
    's_effect',
    ['sk_id'],
    Object.entries(effects).map(([id, [sk_name, , isRate]]) => ({
      sk_id: Number(id),
      sk_name,
      sk_israte: isRate ? 1 : 0,
      sk_icon: `effect_${id}_png`,
      sk_leagueskill_icon: '',
      sk_detail: effectTexts[(Number(id) - 1) % effectTexts.length],
    })),
  ),
  ...table<s_battle_power_item & { sk_id: number }>(
    's_battle_power',
    ['sk_id'],
    Object.entries(effects).map(([id, [, sk_rate]]) => ({ sk_id: Number(id), sk_rate })),
  ),
  ...table<s_function_preview_item & { sk_id: number }>(
    's_function_preview',
    ['sk_id'],
    [Func.dailyBattles, Func.trialBattles, Func.eudemons].map((sk_getway, i) => ({
      sk_id: i + 1,
      sk_main_quest_order: 5 * (i + 1),
      sk_getway,
    })),
  ),
  ...table<s_fail_getway_item & { sk_id: number }>(
    's_fail_getway',
    ['sk_id'],
    [{ sk_id: 1, sk_emoney_total: 0, sk_getways: [Func.heroList, Func.equipCompound, Func.recruitment] }],
  ),
  ...table<s_config_item & { sk_id: string }>(
    's_config',
    ['sk_id'],
    Object.entries(settings).map(([sk_id, [sk_val, sk_comment = '']]) => ({ sk_id, sk_val, sk_comment })),
  ),
};
