import { OFFER_REWARD_TYPE, type s_league_activity_item } from '#game/data/tables/s_league_activity';
import { E_LEAGUE_ACT_TYPE as Kind } from '#game/ui/family/offerReward/E_LEAGUE_ACT_TYPE';
import { NO_LIMIT } from '#game/ui/family/offerReward/offerRules';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { type FeatureContent, type Goods, idsOf, lettering, type MoodName, table } from '#world/content/kit';
import { controlSkins } from '#world/content/skins/controls';
import { FIRST_MAP } from '#world/content/tables/maps';

const ids = idsOf('family', 11);
const { S_TYPE, A_TYPE, B_TYPE, C_TYPE } = OFFER_REWARD_TYPE;
/** The holy land opens on the next day. */
const LAST_DAY = 7;

/** For each quality of a task: its letter, its colours, the number of members who can take its reward, and the size of the reward. */
const GRADES: Record<number, { letter: string; mood: MoodName; limit: number; size: number }> = {
  [S_TYPE]: { letter: 'S', mood: 'ember', limit: 5, size: 8 },
  [A_TYPE]: { letter: 'A', mood: 'gold', limit: 10, size: 4 },
  [B_TYPE]: { letter: 'B', mood: 'void', limit: 20, size: 2 },
  [C_TYPE]: { letter: 'C', mood: 'frost', limit: NO_LIMIT, size: 1 },
};

/** The family's points for a task of each quality. */
export const pointsForTask = (quality: number): number => 10 * (GRADES[quality]?.size ?? 0);

const TASKS: [quality: number, kind: Kind, target: number, way: number, title: string, text: string][] = [
  [S_TYPE, Kind.eLA_CARD_UPSTAR, 6, Func.heroList, 'A Rising Star', 'Raise a hero to 6 stars'],
  [S_TYPE, Kind.eLA_5_CARD_UPGRADE, 60, Func.heroList, 'Five Veterans', 'Raise five heroes to level 60'],
  [S_TYPE, Kind.eLA_LEAGUE_MEDAL_LEV, 4, Func.familyKing, 'Through the Gates', 'Earn the fourth medal'],
  [A_TYPE, Kind.eLA_MAIN_MAP, FIRST_MAP + 29, Func.mainLineBattle, 'The Long Road', 'Pass 30 maps of the main line'],
  [A_TYPE, Kind.eLA_MAP_TRIAL_TOWER, mapIdOf(MapType.trialTower, 15), Func.trialTower, 'Onwards and Up', 'Pass 15 floors of the tower'],
  [A_TYPE, Kind.eLA_SPEND_EMONEY, 2000, Func.shop, 'An Open Purse', 'Spend 2000 diamonds'],
  [B_TYPE, Kind.eLA_CARD_UPGRADE, 50, Func.heroList, 'A Champion', 'Raise a hero to level 50'],
  [B_TYPE, Kind.eLA_PK_NUM, 10, Func.arena, 'Sand and Steel', 'Fight 10 times in the arena'],
  [B_TYPE, Kind.eLA_RAPID_FIGHT, 2, Func.quickFight, 'No Time to Lose', 'Have 2 quick fights'],
  [C_TYPE, Kind.eLA_COMPOSE_EQUIP, 5, Func.equipCompound, 'At the Anvil', 'Merge equipment 5 times'],
  [C_TYPE, Kind.eLA_EMONEY_LOTTERY, 10, Func.recruitment, 'New Faces', 'Recruit 10 heroes'],
  [C_TYPE, Kind.eLA_CARD_UPSTAR_COUNT, 1, Func.heroList, 'One More Star', 'Give a hero a star'],
];

const giftOf = (size: number): Goods => [
  [Item.diamonds, 25 * size],
  [Item.familyCrest, 50 * size],
  [Item.breakthroughStone, 10 * size],
];

export const content: FeatureContent = {
  functions: { [Func.familyOffers]: { name: 'Offers', desc: 'Rewards for the first to get there.', icon: 'scroll-unfurled', level: 30 } },
  packages: Object.fromEntries(Object.entries(GRADES).map(([quality, { size }]) => [ids.gift(Number(quality)), giftOf(size)])),
  tables: [
    table<s_league_activity_item>(
      's_league_activity',
      ['sk_id'],
      TASKS.map(([sk_quality, sk_type, sk_param, sk_goto, sk_Title, sk_Text], i) => ({
        ...{ sk_id: i + 1, sk_Index: i + 1, sk_quality, sk_type, sk_param, sk_goto, sk_Title, sk_Text, sk_pkg: ids.gift(sk_quality) },
        ...{ sk_recycle: 0, sk_recycle_interval: 0, sk_recycle_num: 0 },
        ...{ sk_begin_time: 1, sk_end_time: LAST_DAY, sk_limit_num: GRADES[sk_quality].limit, sk_is_log: Number(sk_quality !== C_TYPE) },
      })),
    ),
  ],
  references: { 's_league_activity.sk_pkg': 'gift' },
  counts: { 's_league_activity.sk_begin_time': { of: 'server day', to: 'sk_end_time', end: 'meant' } },
  pictures: () => ({
    ...Object.fromEntries(
      Object.entries(GRADES).map(([quality, { letter, mood }]) => [`ywbg444_${quality}_png`, lettering(letter, mood, 64)]),
    ),
    ywwd241_2_png: lettering('Claimed', 'forest', 26),
    ywwd241_3_png: lettering('Done!', 'gold', 26),
    ywwd241_4_png: lettering('All gone', 'ember', 26),
  }),
  skins: { Button_wd_redSkin: controlSkins.btn_blue_smallSkin },
};
