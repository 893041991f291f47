import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { FamilyAttempts } from '#game/ui/family/attempts/attempts';
import { MADEL_CAN_PK, RUNGS } from '#game/ui/family/league/leagueRecords';
import { E_BATTLE_TYPE } from '#game/ui/pve/adventure/E_BATTLE_TYPE';
import { AchieveGroup } from '#wire/AchieveGroup';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { moods } from '#world/content/art/moods';
import { type FeatureContent, fill, type Goods, hitBurst, idsOf, rest, table } from '#world/content/kit';
import { heroes } from '#world/content/tables/heroes';
import { adventureCard } from '#world/features/pve/adventure/card';
import { alwaysOpen } from '#world/features/pve/parts/kinds';
import { type Band, placeRewards } from '#world/features/pvp/rankings/placeRewards';
import { medalRows, rungRows } from './medals';
import { LOOKS, pictures } from './pictures';

const ids = idsOf('family', 3);
const GUARDS = MapType.familyKingLadder;
const GATES = ['Outer Gate', 'River Gate', 'Iron Gate', 'Star Gate', 'Throne Gate'];
const POSTS = ['Sentry', 'Warden', 'Keeper'];
const DAILY_TRIES = 5;
const CARD_REWARDS = ids.gift(999);

/** The guards are heroes, the plainest first. */
const cast = Object.entries(heroes).sort(([, a], [, b]) => a.star - b.star);

const guards = GATES.flatMap((gate, chapter) =>
  POSTS.map((post, place) => {
    const n = chapter * POSTS.length + place + 1;
    const [cardType, { name }] = cast[n % cast.length];
    const map: Partial<s_sgmap_item> = {
      ...{ sk_id: mapIdOf(GUARDS, n), sk_activity_type: GUARDS, sk_chapter: chapter + 1, sk_name: gate, sk_nickname: `${post} ${name}` },
      ...{
        sk_need_pass_map: n > 1 ? mapIdOf(GUARDS, n - 1) : 0,
        sk_lookface: Number(cardType),
        sk_battle_bg: `map${1 + (chapter % 3)}_jpg`,
      },
      ...{ sk_battle_field_num: 1, sk_battle_power: 100 * Math.round(20 * 1.1 ** n), sk_boss_gift: ids.gift(n) },
    };
    const goods: Goods = [
      [Item.familyCrest, 20 + 5 * n],
      [Item.gold, 2000 * n],
    ];
    return { map, gift: ids.gift(n), goods };
  }),
);

const gateGift = (chapter: number): Goods => [
  [Item.diamonds, 50 * chapter],
  [Item.recruitmentScroll, chapter],
  [Item.merit, 100],
];

const rungRewards = placeRewards(
  Ranking.familyKing,
  ids.gift(100),
  rungRows.map(({ sk_id: rung }): Band => {
    const above = RUNGS + 1 - rung;
    return [
      rung,
      [
        [Item.diamonds, 15 + 5 * above],
        [Item.familyCrest, 40 + 10 * above],
      ],
    ];
  }),
);

/** For the members without a rung, and for the one who has just lost the last one. */
const offLadder = [0, RUNGS + 1].map((sk_id) => ({ sk_id, sk_name: 'Member', sk_pos: LOOKS.length, sk_medal_lev: sk_id && MADEL_CAN_PK }));
const jobs = [...rungRows, ...offLadder];

const lettersOf = (look: number) => [...new Set(jobs.flatMap(({ sk_pos, sk_name }) => (sk_pos === look ? [...sk_name] : [])))].join('');

export const content: FeatureContent = {
  functions: { [Func.familyKing]: { name: 'Family King', desc: 'Five gates, and 27 rungs to the throne.', icon: 'crown', level: 30 } },
  prices: { [FamilyAttempts.ladder.buyType]: [20, 40, 60, 100] },
  privileges: { [FamilyAttempts.ladder.privilege]: (vip) => 2 + Math.floor(vip / 2) },
  goals: Object.fromEntries(
    GATES.map((gate, i) => [
      ids.row(i + 1),
      {
        group: AchieveGroup.towerClearance,
        counter: AchieveType.familyKingRewards,
        goal: i + 1,
        text: `Pass the ${gate} `,
        gift: ids.gift(51 + i),
      },
    ]),
  ),
  packages: {
    ...Object.fromEntries(guards.map(({ gift, goods }) => [gift, goods])),
    ...Object.fromEntries(GATES.map((_, i) => [ids.gift(51 + i), gateGift(i + 1)])),
    ...rungRewards.packages,
    [CARD_REWARDS]: [Item.diamonds, Item.familyCrest, Item.recruitmentScroll, Item.merit].map((itemType) => [itemType, 1]),
  },
  tables: [
    table<s_sgmap_item>(
      's_sgmap',
      ['sk_id'],
      guards.map(({ map }) => map),
    ),
    table('s_league_job', ['sk_id'], jobs),
    table('s_league_job_buff', ['sk_id'], medalRows),
    rungRewards.table,
    ...alwaysOpen({ mapType: GUARDS, name: 'Family King', func: Func.familyKing, dailyTries: DAILY_TRIES }),
    adventureCard({
      ...{ place: 45, tab: E_BATTLE_TYPE.DailyBattle, func: Func.familyKing, rewards: CARD_REWARDS },
      ...{ mood: 'gold', sign: 'crown', text: 'Pass the guards, then climb rung by rung to the throne.' },
    }),
  ],
  pictures,
  fonts: Object.fromEntries(
    LOOKS.map((mood, i) => {
      const { light, dark } = moods[mood].dye;
      return [`ywmf07${i + 1}_fnt`, { letters: lettersOf(i + 1), fill: ['#ffffff', light], line: dark }];
    }),
  ),
  effects: () => ({ ui_pmth: { show: hitBurst('#9ad8ff') }, ui_wzsl03: { show: hitBurst('#ffe070') } }),
  skins: {
    MedalTabSkin: `
      <s:Skin states="up,down,disabled,selected,selectedDisabled" width="84" height="84">
        <s:Image source="ui_glow_png" left="-36" right="-36" top="-36" bottom="-36" alpha="0" alpha.selected="1" touchEnabled="false"/>
        <s:Image id="iconDisplay" ${fill} alpha="0.6" alpha.selected="1"/>
      </s:Skin>`,
    LadderSwitchSkin: `
      <s:Skin states="up,down,disabled,selected,selectedDisabled" width="100" height="104">
        <s:Image source="medal_gold_crown_png" source.selected="medal_frost_visored_helm_png" horizontalCenter="0" width="78" height="78"/>
        <t:Text tone="light" size="21" text="Rungs" text.selected="Gates" horizontalCenter="0" bottom="0"/>
      </s:Skin>`,
  },
  templates: {
    /** The title of a rung: the picture `plate` and the letters `id`. `group` is the name of both together. */
    RungTitle: ({ id, plate, group, size = '1', ...place }) => `
      <s:Group${group ? ` id="${group}"` : ''} width="220" height="52" scaleX="${size}" scaleY="${size}"${rest(place)}>
        <s:Image id="${plate}" ${fill}/><s:BitmapLabel id="${id}" scaleX="0.62" scaleY="0.62" horizontalCenter="0" verticalCenter="0"/>
      </s:Group>`,
  },
};
