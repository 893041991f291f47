import type { s_activity_map_item } from '#game/data/tables/s_activity_map';
import type { s_evil_dragon_batch_item } from '#game/data/tables/s_evil_dragon_batch';
import type { s_guild_battle_item } from '#game/data/tables/s_guild_battle';
import type { s_guild_battle_gift_item } from '#game/data/tables/s_guild_battle_gift';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import type { s_sgmap_type_item } from '#game/data/tables/s_sgmap_type';
import { BuyType } from '#wire/BuyType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { type FeatureContent, type Goods, idsOf, Page, rest, table } from '#world/content/kit';
import { type Band, placeRewards } from '#world/features/pvp/rankings/placeRewards';
import { Lot } from '../boss/content';
import { MAP_HEIGHT, pictures, stagePlace } from './pictures';

const ids = idsOf('guild', 11);
export const SWEEP_PRIVILEGE = 80;
export const FIRST_STAGE = mapIdOf(MapType.guildBattleMap, 1);
export const STAGE_POINTS = 10;
export const BATTLE_DAYS = [3, 5, 7];
const STAGES = 24;

const DRAGON_NAMES = ['Ashwing', 'Gloomfang', 'Frostmaw', 'Thornback', 'Stormeye', 'Starbane'];
export const DRAGON_TYPES = DRAGON_NAMES.map((_, n) => MapType.evilDragonFirst + n);
export const FORT_RANKINGS = [1_000_011, 1_000_012, 1_000_013, 1_000_014];
const FORTS = [
  ['Outpost', 3],
  ['River Tower', 11],
  ['Black Keep', 17],
  ['Crown Castle', 23],
] as const;
/** The second batch is used when the server has finished its task. */
const BATCHES = [0, 1];

const packages: Record<number, Goods> = {};
const gift = (goods: Goods): number => {
  const id = ids.gift(Object.keys(packages).length + 1);
  packages[id] = goods;
  return id;
};

const field = { sk_chapter: 1, sk_need_lev: 1, sk_battle_bg: 'map2_jpg', sk_battle_field_num: 1 };

const stages = Array.from({ length: STAGES }, (_, n) => ({
  ...field,
  sk_id: FIRST_STAGE + n,
  sk_activity_type: MapType.guildBattleMap,
  sk_name: `Stage ${n + 1}`,
  sk_nickname: `Stage ${n + 1}`,
  sk_lookface: 100118 + (n % 8),
  sk_battle_power: 3000 + 1200 * n,
  sk_boss_gift: gift([
    [Item.siegePoints, STAGE_POINTS],
    [Item.contribution, 5],
    [Item.gold, 1000],
  ]),
}));

const dragons = DRAGON_TYPES.flatMap((type, n) =>
  [1, 2].map((stage) => ({
    ...field,
    sk_id: mapIdOf(type, stage),
    sk_activity_type: type,
    sk_name: DRAGON_NAMES[n],
    sk_nickname: stage > 1 ? `Elder ${DRAGON_NAMES[n]}` : DRAGON_NAMES[n],
    sk_lookface: 100901,
    sk_battle_power: (8000 + 3000 * n) * stage,
    sk_fighting_gift: gift([
      [Item.contribution, 10 * stage],
      [Item.siegePoints, 5],
    ]),
    sk_boss_gift: gift([
      [Lot.stones, stage],
      [Lot.scrolls, 1],
    ]),
  })),
);

const battleGifts = BATCHES.map((batch) => ({
  sk_id: batch,
  sk_per_win_gift: gift([
    [Item.diamonds, 100 + 50 * batch],
    [Item.contribution, 200],
    [Item.warHorn, 2],
  ]),
  sk_per_lose_gift: gift([
    [Item.diamonds, 40 + 20 * batch],
    [Item.contribution, 100],
    [Item.warHorn, 1],
  ]),
  sk_auction_win_gift: gift([
    [Lot.chest, 2 + batch],
    [Lot.scrolls, 3],
  ]),
  sk_auction_lose_gift: gift([
    [Lot.chest, 1 + batch],
    [Lot.scrolls, 1],
  ]),
}));
const inspirationGift = gift([
  [Item.contribution, 30],
  [Item.warHorn, 1],
]);

const paid = (diamonds: number, batch: number): Goods => [
  [Item.diamonds, diamonds * (1 + batch)],
  [Item.contribution, 2 * diamonds],
];
const holderBands = (batch: number): Band[] => [
  [1, paid(50, batch), { needs: 60 }],
  [3, paid(30, batch), { needs: 30 }],
  [20, paid(10, batch), { needs: 6 }],
];
/** For the ranking of the week, the first gift contains the lots and the second one the goods for the members. */
const weekBands = (batch: number): Band[] =>
  [1, 2, 3, 10, 20].map((last, n) => [
    last,
    [
      [Lot.chest, 5 - n],
      [Lot.stones, 6 - n],
    ],
    { auction: paid(250 - 50 * n, batch) },
  ]);

const rankingRewards = BATCHES.flatMap((batch) => [
  ...FORT_RANKINGS.map((topType) => ({ topType, batch, bands: holderBands(batch) })),
  ...DRAGON_TYPES.map((_, n) => ({ topType: Ranking.dragon + n, batch, bands: [[1, paid(20, batch)]] satisfies Band[] })),
  { topType: Ranking.guildBattle, batch, bands: weekBands(batch) },
]).map(({ topType, batch, bands }, n) => placeRewards(topType, ids.gift(200 + 10 * n), bands, batch));

const hours = { sk_open_date: 1_010_100, sk_begin_time: 1200, sk_end_time: 1855, sk_allow_eudemon: 1 };
const kinds = [
  { sk_type: MapType.guildBattleMap, sk_name: 'Guild Battle' },
  { sk_type: MapType.guildBattleFort, sk_name: 'Guild Forts' },
  ...DRAGON_TYPES.map((sk_type) => ({ sk_type, sk_name: 'Evil Dragon' })),
];

const guildLine = (look: string) => `<s:Skin height="104"><t:RankLine faceless="1"${look}/></s:Skin>`;
const fighterLine = (look: string) => `
  <s:Skin height="104">
    <t:RankLine caption="Points"${look}>
      <t:Row gap="4" left="312" bottom="16"><s:Image id="imgCamp" width="26" height="26"/><t:Text id="guildName" tone="quiet" size="20" maxWidth="150" maxLines="1"/></t:Row>
      <s:Image id="imgMvp" source="sign_crown_png" left="82" top="2" width="38" height="38"/>
    </t:RankLine>
  </s:Skin>`;

const side = (n: number, edge: string) => `
  <t:Row down="1" gap="2" ${edge}="16" width="220" verticalCenter="0">
    <s:Image id="state${n}"/><t:Text id="guildName${n}" tone="light" size="27" maxWidth="220" maxLines="1"/>
    <t:Row gap="6"><s:Image source="sign_crossed_swords_png" width="24" height="24"/><t:Text id="power${n}" tone="mist" size="21"/></t:Row>
    <t:Text id="score0${n}" tone="gold" size="22"/>
  </t:Row>`;

export const content: FeatureContent = {
  items: {
    [Item.warHorn]: {
      name: 'War Horn',
      quality: 4,
      page: Page.things,
      icon: 'hunting-horn',
      desc: 'One more attack on a fort or a dragon.',
      from: [Func.guildBattle],
      to: Func.guildBattle,
    },
  },
  functions: { [Func.guildBattle]: { name: 'Guild Battle', desc: 'Two guilds, four forts, six dragons.', icon: 'castle', level: 25 } },
  settings: {
    EVIL_DRGON_MAX_NUM: 3,
    EVIL_DRGON_NUM_CD: 1800,
    EVIL_DRAGON_MAX_INSPIRE: 3,
    EVIL_DRAGON_INSPIRE_GIFT: inspirationGift,
    GUILD_BATTLE_FIGHT_AWARD_SCORE: 100,
    GUILD_BATTLE_FIGHT_EXT_SCORE: 20,
  },
  prices: { [BuyType.guildBattleInspiration]: [20, 40, 80] },
  privileges: { [SWEEP_PRIVILEGE]: [0, 0, 1] },
  packages: Object.assign(packages, ...rankingRewards.map((rewards) => rewards.packages)),
  tables: [
    table<s_sgmap_item>('s_sgmap', ['sk_id'], [...stages, ...dragons]),
    table<s_activity_map_item & { sk_type: number }>(
      's_activity_map',
      ['sk_type'],
      kinds.map((kind) => ({ ...kind, ...hours })),
    ),
    table<s_sgmap_type_item & { sk_type: number }>(
      's_sgmap_type',
      ['sk_type'],
      kinds.map((kind) => ({
        ...kind,
        sk_getway: Func.guildBattle,
        sk_toptenz: kind.sk_type === MapType.guildBattleFort ? Ranking.guildFort : 0,
      })),
    ),
    table<s_guild_battle_item>(
      's_guild_battle',
      ['sk_id'],
      FORTS.map(([sk_name, stage], n) => ({ sk_id: n + 1, sk_name, sk_need_map: FIRST_STAGE + stage, sk_dytoptenz: FORT_RANKINGS[n] })),
    ),
    table<s_guild_battle_gift_item & { sk_id: number }>('s_guild_battle_gift', ['sk_id'], battleGifts),
    table<s_evil_dragon_batch_item & { sk_id: number }>(
      's_evil_dragon_batch',
      ['sk_id'],
      dragons.map(({ sk_id }) => ({ sk_id, sk_batch: (sk_id % 10) - 1 })),
    ),
    ...rankingRewards.map((rewards) => rewards.table),
  ],
  pictures,
  skins: {
    GuildBattle_JoinRank_tblSkin: guildLine(''),
    GuildBattle_ownGuildSkin: guildLine(' look="on"'),
    GuildBattle_Ranking_tbl_ReportSkin: fighterLine(''),
    GuildBattle_ownFighterSkin: fighterLine(' look="on"'),
  },
  templates: {
    /** The background of the map with the marks of its stages. Forts and dragons are placed inside. */
    GuildWarField: (_, inside) => `
      <s:Group id="gComp" width="720" height="${MAP_HEIGHT}" horizontalCenter="0">
        <s:Image source="guild_battlefield_jpg" horizontalCenter="0" width="960" height="${MAP_HEIGHT}"/>
        ${stages.map((_stage, n) => stageMark(n)).join('')}${inside}
      </s:Group>`,
    BattleSides: (place, inside) => `
      <t:Panel dark="1" height="164"${rest(place)}>
        ${side(0, 'left')}${side(1, 'right')}<t:Text tone="title" size="44" text="VS" horizontalCenter="0" verticalCenter="0"/>${inside}
      </t:Panel>`,
    /** The free attacks, and the items for further ones, on a dark background. */
    AttackAllowance: (place) => `
      <t:Row gap="14" height="48"${rest(place)}>
        <t:Text tone="mist" size="22" text="Free attacks"/><t:Text id="freeNum" tone="gold" size="24"/>
        <t:Pill group="gTime" id="time" sign="hourglass"/><t:Purse id="atkItem" icon="sign_hunting_horn_png" add="btnAdd" wide="140"/>
      </t:Row>`,
    /** A heading and a row of rewards, 150 pixels high. */
    RewardStrip: ({ id, text, ...place }) => `
      <s:Group height="150"${rest(place)}><t:Heading text="${text}" top="0"/><t:Strip id="${id}" left="10" right="10" top="42" bottom="0"/></s:Group>`,
  },
};

function stageMark(n: number): string {
  const { x, y } = stagePlace(n);
  return `
    <s:Image id="compS${n}" x="${x - 32}" y="${y - 32}" width="64" height="64"/>
    <t:Text tone="bar" size="20" text="${n + 1}" x="${x + 34}" y="${y - 10}"/>`;
}
