/** The formats in which the arena's servers send the line-ups of opponents: binary layouts for `readRecord`, and JSON. */
import { countOf, i32, i64, type RecordOf, text, times, u8, u16, u32, u64 } from '#wire/layout';
import { _MAX_NAMESIZE, GUILD_NAME_LEN } from '#wire/sizes';
import { binayUtf8ToString } from '#wire/utf8';

/**
 * Used by the binary layout and by the JSON reader, so both give a card exactly four equipment
 * entries.
 */
const EQUIP_MAX_NUM_CLIENT = 4;

export const AreanCardEquip = { equipType: i32, nStarLev: u8 };

/**
 * The order and the width of the fields are the format itself. A field that is moved, added or
 * given another type shifts everything that is read after it.
 */
export const ArenaUserInfo = {
  idCard: u64,
  idCardType: u32,
  u8Pos: u8,
  u8EvolutionNum: u8,
  u8SuperEvolutionNum: u8,
  AwakeId: u32,
  GoldenLev: u32,
  nTalismanType: u32,
  nTalismanRank: u8,
  nTalismanRedRank: u8,
  u8SoulLev: u8,
  nDestinyLev: u8,
  nDestinyShape: u16,
  nHeroCardSkin: u32,
  nAtkTreasureType: u32,
  nAtkTreasureRefine: u8,
  nDefTreasureType: u32,
  nDefTreasureRefine: u8,
  nHp: i64,
  nPhysical_atk: u32,
  nPhysical_defend: i32,
  nSkill_defend: i32,
  nHit: i32,
  nDodge: i32,
  nCritical: i32,
  nStrong: i32,
  nSpeed: i32,
  nAtkSpeed: i32,
  nForce_atk: i32,
  nForce_defend: i32,
  nPVPForceAtk: i32,
  nPVPForceDefend: i32,
  pvp_force_atk_country_1: i32,
  pvp_force_atk_country_2: i32,
  pvp_force_atk_country_3: i32,
  pvp_force_atk_country_4: i32,
  pvp_force_def_country_1: i32,
  pvp_force_def_country_2: i32,
  pvp_force_def_country_3: i32,
  pvp_force_def_country_4: i32,
  nRuneType: u32,
  nRuneRank: i32,
  equipment: times(EQUIP_MAX_NUM_CLIENT, AreanCardEquip),
};

/** In the message, `I32Position` begins at 0. */
export const ArenaBattleUser = {
  idRole: u64,
  u8CardNum: countOf('lstUserInfo', u8),
  guildLev: u16,
  guildName: text(GUILD_NAME_LEN),
  I32Position: i32,
  u32LookFace: u32,
  name: text(_MAX_NAMESIZE),
  nMountsType: i32,
  nMountsStar: u8,
  u8Quality: u8,
  nHorseType: i32,
  nHorseRank: u8,
  nHeroSkin: i32,
  nHeroTitle: i32,
  nDestiny: u16,
  mainSkillOrder: i64,
  lstUserInfo: times('u8CardNum', ArenaUserInfo),
};

/**
 * A robot's card has only its monster type and place, while a player's card carries all its
 * values.
 */
export const ArenaRobotInfo = { idMonsterType: u32, u8Pos: u8 };

/** In the message, `I32Position` begins at 0. */
export const ArenaBattleRobot = {
  idRole: u64,
  I32Position: i32,
  u32LookFace: u32,
  name: text(_MAX_NAMESIZE),
  u8RobotNum: countOf('lisRobot', u8),
  u8Quanity: u8,
  lisRobot: times('u8RobotNum', ArenaRobotInfo),
};

/**
 * Adds the four values that cards from other servers have and the binary layout lacks. The names
 * in CARD_RUNS are checked against this type, so a misspelt one does not compile.
 */
type Card = RecordOf<typeof ArenaUserInfo> & Record<'Lev' | 'nBoth_atk' | 'nBoth_defend' | 'nRefineSoul', number>;

/** Other servers send a card as an array. This says which values it contains from each index on. */
const CARD_RUNS: Readonly<Record<number, readonly (keyof Card)[]>> = {
  1: ['idCard', 'u8Pos', 'idCardType', 'nHp', 'nPhysical_atk', 'nPhysical_defend', 'nSkill_defend', 'nHit', 'nDodge', 'nCritical'],
  11: ['nStrong', 'nSpeed', 'nAtkSpeed', 'nForce_atk', 'nForce_defend', 'nBoth_atk', 'nBoth_defend', 'nDestinyLev', 'u8EvolutionNum'],
  20: ['u8SuperEvolutionNum', 'AwakeId', 'nPVPForceAtk', 'nPVPForceDefend'],
  29: ['nAtkTreasureType', 'nAtkTreasureRefine', 'nDefTreasureType', 'nDefTreasureRefine'],
  41: ['nTalismanType', 'nTalismanRank', 'nDestinyShape', 'u8SoulLev', 'Lev'],
  46: ['pvp_force_atk_country_1', 'pvp_force_atk_country_2', 'pvp_force_atk_country_3', 'pvp_force_atk_country_4'],
  50: ['pvp_force_def_country_1', 'pvp_force_def_country_2', 'pvp_force_def_country_3', 'pvp_force_def_country_4'],
  55: ['nTalismanRedRank'],
  60: ['nRefineSoul', 'nRuneType', 'nRuneRank', 'GoldenLev'],
};
/**
 * Types are at every second index: 33, 35, 37 and 39. The indices between them are not read.
 */
const FIRST_EQUIP_TYPE = 33;
/**
 * Stars are next to each other, at 56 to 59, in the gap that CARD_RUNS leaves between 55 and 60.
 */
const FIRST_EQUIP_STAR = 56;

/** Reads a card that another server has sent as an array of numbers. Missing values become 0. */
export function parseForKFpvp(values: readonly number[]): Card {
  // A short array is allowed: an index past its end reads as undefined and becomes 0.
  const at = (index: number) => values[index] ?? 0;
  // Keys of an object are strings, so the first index must become a number before the offset is
  // added; otherwise "11" and 8 would join to "118". With it, u8EvolutionNum, at offset 8 in the
  // run from 11, is read from 19.
  const named = Object.entries(CARD_RUNS).flatMap(([first, names]) => names.map((name, i) => [name, at(Number(first) + i)]));
  const equipment = Array.from({ length: EQUIP_MAX_NUM_CLIENT }, (_, slot) => ({
    equipType: at(FIRST_EQUIP_TYPE + 2 * slot),
    nStarLev: at(FIRST_EQUIP_STAR + slot),
  }));
  // No run contains the skin, so it is fixed at 0. The compiler does not notice a field that is
  // missing here, because `Object.fromEntries` yields `any` for these pairs. A new field of
  // ArenaUserInfo therefore also needs a place in CARD_RUNS or in this line.
  return { ...Object.fromEntries(named), nHeroCardSkin: 0, equipment };
}

/** Reads an opponent whom another server has sent as an object. His cards have keys like "pos3". Missing values become 0. */
export function parseKFBattle(user: Readonly<Record<string, unknown>>) {
  // Accepts numeric strings too. A missing key gives NaN, which `|| 0` turns into 0.
  const number = (key: string) => Number(user[key]) || 0;
  // Anything but an array counts as empty, so a "pos" key with such a value still yields a card,
  // with all its numbers at 0.
  const numbers = (key: string): number[] => (Array.isArray(user[key]) ? user[key] : []);
  // The digit in the pattern keeps "pk_rank_pos" from being taken for a card. The cards come in
  // the order of the object's keys, not sorted by that digit; the place of a card is in its own
  // u8Pos.
  const lstUserInfo = Object.keys(user).flatMap((key) => (/pos\d/.test(key) ? [parseForKFpvp(numbers(key))] : []));
  return {
    idRole: number('user_id'),
    name: binayUtf8ToString(Uint8Array.from(numbers('user_name'))),
    I32Position: number('pk_rank_pos') + 1,
    u32LookFace: number('look_face'),
    u8Quality: number('quantity'),
    guildLev: number('guild_lev'),
    guildName: String(user.guild_name ?? ''),
    nMountsType: number('mount_type'),
    nMountsStrLev: number('mount_lev'),
    nMountsStar: number('mount_star'),
    nHorseType: number('horse_type'),
    nHorseRank: number('horse_rank'),
    nHeroSkin: number('hero_skin'),
    nHeroTitle: number('hero_title'),
    nDestiny: number('main_destiny'),
    nDestinyShape: number('main_destiny_shape'),
    monthCardTime: number('month_card_time'),
    hasForeverCard: !!number('buy_forever_card'),
    lev: number('level'),
    GsId: number('gsid'),
    vipLev: number('vip'),
    battlePower: number('battlepower'),
    officialRank: number('official_rank'),
    u8CardNum: lstUserInfo.length,
    lstUserInfo,
  };
}
