import type { s_activity_map_item } from '#game/data/tables/s_activity_map';
import type { s_ms_expedition_item } from '#game/data/tables/s_ms_expedition';
import type { s_ms_expedition_robot_item } from '#game/data/tables/s_ms_expedition_robot';
import type { s_ms_expedition_skill_item } from '#game/data/tables/s_ms_expedition_skill';
import type { s_sgmap_type_item } from '#game/data/tables/s_sgmap_type';
import { E_BATTLE_TYPE } from '#game/ui/pve/adventure/E_BATTLE_TYPE';
import { difficultyOf, HARD, LAST_BOX, MAX_MS_EXPEDITION_MAP_NUM, RANKS } from '#game/ui/pve/expedition/difficulties';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { type FeatureContent, fill, type Goods, idsOf, medal, Page, rest, shine, table } from '#world/content/kit';
import { PASSIVE_SKILL } from '#world/features/forge/godWeapon/content';
import { adventureCard } from '#world/features/pve/adventure/card';
import { nodePlace, pictures, ROAD_HEIGHT } from './pictures';

const ids = idsOf('pve', 31);
const PREVIEW_GIFT = ids.gift(1);
const MAPS_A_BOX = 3;

/** The client shows no level for skills of the types from 200000 to 200999. */
const FIRST_TYPE = 200_100;

/** Three groups of three skills. Each raises the attack of one camp by some percent, or with camp 0 that of all heroes. */
export const SKILLS = (
  [
    ['War Drums', 'drum', 0, 6],
    ['Rally Banner', 'knight-banner', 0, 8],
    ['Second Wind', 'wind-hole', 0, 10],
    ['Rising Tide', 'big-wave', 1, 25],
    ['Wildfire', 'fire-ring', 2, 25],
    ['Tailwind', 'tornado', 3, 25],
    ['Stormcall', 'lightning-storm', 4, 25],
    ['Daybreak', 'sunbeams', 5, 25],
    ['Nightfall', 'evil-moon', 6, 25],
  ] as const
).map(([name, sign, camp, attack], n) => ({ id: (FIRST_TYPE + n) * 1000 + 1, name, sign, camp, attack, group: 1 + Math.floor(n / 3) }));

/** Returns a skill's id. Older worlds have numbered the skills from 3531100 on. */
export const presentSkill = (id: number): number => SKILLS[id - ids.row(100)]?.id ?? id;

const CAMPS = ['all', 'water', 'fire', 'wind', 'thunder', 'light', 'dark'];

/** The names of the server's robots in this mode, the weakest first. */
const ROBOTS = ['Road Thief', 'Marsh Scout', 'Toll Keeper', 'Dune Raider', 'Pass Warden', 'Black Rider', 'Frost Captain', 'Peak Marshal'];

export const boxGiftOf = (rank: number, box: number): number => ids.gift(10 * rank + box);

/** The box brings one of these prizes. */
const prizes = (worth: number): Goods => [
  [Item.diamonds, 30 * worth],
  [Item.phoenixFeather, 1],
  [Item.recruitmentScroll, worth],
  [Item.breakthroughStone, 20 * worth],
  [Item.breakthroughStone, 40 * worth],
  [Item.heroExperience, 2000 * worth],
  [Item.heroExperience, 5000 * worth],
  [Item.gold, 5000 * worth],
  [Item.gold, 10_000 * worth],
  [Item.gold, 20_000 * worth],
];
const lastPrizes = (rank: number): Goods => [
  [Item.diamonds, 100 * rank],
  [Item.recruitmentScroll, 2 * rank],
];

const maps = RANKS.flatMap((sk_rank) =>
  Array.from({ length: MAX_MS_EXPEDITION_MAP_NUM }, (_, n) => {
    const sk_map_id = n + 1;
    const gift = sk_map_id % MAPS_A_BOX ? 0 : boxGiftOf(sk_rank, sk_map_id / MAPS_A_BOX - 1);
    const groups = sk_map_id % 2 ? {} : { sk_group1: 1, sk_group2: 2, sk_group3: 3 };
    const box = sk_map_id === MAX_MS_EXPEDITION_MAP_NUM ? { sk_last_package: gift } : { sk_special_package: gift };
    return { sk_id: 100 * sk_rank + sk_map_id, sk_rank, sk_map_id, ...groups, ...box };
  }),
);

const boxGifts = RANKS.flatMap((rank) =>
  Array.from({ length: LAST_BOX + 1 }, (_, box) => [boxGiftOf(rank, box), box === LAST_BOX ? lastPrizes(rank) : prizes(rank + box)]),
);

const PRICES = [0, 20, 40, 60, 80];
/** How often each box can be opened, by growth VIP level from 0 on. */
const TIMES_A_BOX = [2, 2, 3, 3, 4, PRICES.length];
const kind = { sk_type: MapType.expedition, sk_name: 'Expedition' };

function node(index: number): string {
  const { x, y } = nodePlace(index);
  return `
    <s:Component id="compDragon${index}" skinName="ms_Expedition_NodeSkin" x="${x - 110}" y="${y - 240}"/>
    <t:Text tone="title" size="30" text="${index + 1}" x="${index % 2 ? x + 100 : x - 140}" y="${y - 18}" width="40" textAlign="center" touchEnabled="false"/>`;
}

export const content: FeatureContent = {
  functions: {
    [Func.easyExpedition]: { name: 'Expedition', desc: 'Fifteen fights, and no rest between them.', icon: 'mountain-road', level: 28 },
    [Func.hardExpedition]: { name: 'Hard Expedition', desc: 'The same road, with stronger foes.', icon: 'mountain-road', level: 28 },
  },
  items: {
    [Item.phoenixFeather]: {
      name: 'Phoenix Feather',
      quality: 5,
      page: Page.things,
      icon: 'feather',
      desc: 'Brings the fallen of your expedition back.',
      from: [Func.easyExpedition],
      to: Func.easyExpedition,
    },
  },
  settings: { MS_EXPEDITION_HELP_BP_LIMIT: 12_000, HARD_MS_EXPEDITION_OPEN_LEAGUE_LEV: 0 },
  prices: Object.fromEntries(RANKS.map((rank) => [difficultyOf(rank).priceType, PRICES.map((price) => price * rank)])),
  privileges: Object.fromEntries(RANKS.map((rank) => [difficultyOf(rank).privilege, TIMES_A_BOX])),
  packages: { ...Object.fromEntries(boxGifts), [PREVIEW_GIFT]: prizes(1).slice(0, 4) },
  tables: [
    table<s_ms_expedition_item>('s_ms_expedition', ['sk_id'], maps),
    table<s_ms_expedition_skill_item & { sk_id: number }>(
      's_ms_expedition_skill',
      ['sk_id'],
      SKILLS.map(({ id, camp }) => ({ sk_id: id, sk_camp: camp })),
    ),
    table<s_ms_expedition_robot_item & { sk_id: number }>(
      's_ms_expedition_robot',
      ['sk_id'],
      ROBOTS.map((sk_name, n) => ({ sk_id: n + 1, sk_name, sk_facade_card: 100118 + n, sk_team_lev: 4 + 6 * n })),
    ),
    table(
      's_skill',
      ['sk_id'],
      SKILLS.map(({ id, name, camp, attack }) => {
        const sk_desc = `Raises the attack of ${CAMPS[camp]} heroes by ${attack}%.`;
        return {
          sk_id: id,
          sk_type: PASSIVE_SKILL,
          sk_name: name,
          sk_png: String(id),
          sk_desc,
          sk_common_desc: 'For all maps ahead.',
        };
      }),
    ),
    table<s_activity_map_item & { sk_type: number }>(
      's_activity_map',
      ['sk_type'],
      [{ ...kind, sk_open_date: 1_111_111, sk_begin_time: 600, sk_end_time: 2400, sk_allow_eudemon: 1 }],
    ),
    table<s_sgmap_type_item & { sk_type: number }>(
      's_sgmap_type',
      ['sk_type'],
      [{ ...kind, sk_getway: Func.easyExpedition, sk_toptenz: Ranking.expedition }],
    ),
    ...RANKS.map((rank) =>
      adventureCard({
        place: 47 + rank,
        tab: E_BATTLE_TYPE.DailyBattle,
        func: difficultyOf(rank).func,
        mood: rank === HARD ? 'ember' : 'desert',
        sign: 'mountain_road',
        text: rank === HARD ? 'For those who have come through today.' : 'Fifteen fights, and wounds that last.',
        rewards: PREVIEW_GIFT,
      }),
    ),
  ],
  pictures: () => ({ ...pictures(), ...Object.fromEntries(SKILLS.map(({ id, sign }) => [`skillimg_${id}_png`, medal('desert', sign)])) }),
  effects: () => ({ ui_xbxxx01: { show: shine('#ffe07a') }, ui_xbxxx02: { show: shine('#7ac8ff') } }),
  templates: {
    /** The road with its fifteen maps. The last ones are at the back. */
    ExpeditionRoad: () => `
      <s:Group width="100%" height="${ROAD_HEIGHT}">
        <s:Image source="expedition_land_jpg" fillMode="cover" ${fill}/>
        <s:Group width="720" height="${ROAD_HEIGHT}" horizontalCenter="0">
          <s:Image source="expedition_way_png" ${fill}/>
          ${Array.from({ length: MAX_MS_EXPEDITION_MAP_NUM }, (_, n) => node(MAX_MS_EXPEDITION_MAP_NUM - 1 - n)).join('')}
        </s:Group>
      </s:Group>`,
    /**
     * The window of a `HeroChoiceWindow`. What is inside is placed on a line below the list of heroes, 80 pixels high. It can be filters or
     * a hint.
     */
    HeroChoice: ({ title }, inside) => `
      <t:Window title="${title}" width="690" height="1060" verticalCenter="-50">
        <t:Row gap="10" left="40" top="62"><t:Text tone="mist" size="23" text="Your team"/><t:Text id="sel_num" tone="gold" size="24"/></t:Row>
        <t:Dark left="28" right="28" top="98" height="250"/>
        <t:Grid id="list_sel" columns="5" gap="6" left="44" right="34" top="108" height="232"/>
        <t:Paper left="28" right="28" top="358" bottom="204"/>
        <t:Grid id="list_card" columns="5" gap="6" left="44" right="34" top="372" bottom="218"/>
        <t:Empty id="no_card" sign="swordman" text="No such heroes" verticalCenter="70"/>
        <s:Group left="28" right="28" bottom="118" height="80">${inside}</s:Group>
        <t:Row gap="36" horizontalCenter="0" bottom="32">
          <t:Button id="btnAuto" label="Strongest" width="240"/><t:Button id="btnYes" dye="gold" label="Set out" width="240"/>
        </t:Row>
      </t:Window>`,
    /** A hero's head above his HP, 104 by 132 pixels, for `showHeroHp`: the parts `head`, `bar` and `words`. */
    HeroHp: ({ head = 'card_head', bar = 'bar_hp', words = 'hp', group = 'g_hp', ...place }) => `
      <s:Group width="104" height="132"${rest(place)}>
        <t:Slot id="${head}" size="104"/>
        <s:Group id="${group}" left="0" right="0" bottom="0" height="24" touchEnabled="false" touchChildren="false">
          <t:Bar id="${bar}" textId="${words}" dye="green" size="20" ${fill}/>
        </s:Group>
      </s:Group>`,
    /** A prize of a box, with the light that moves during the draw. */
    BoxPrize: ({ n }) => `
      <s:Group width="116" height="116">
        <s:Image id="img_sel${n}" source="expedition_light_png" ${fill} visible="false"/><t:Slot id="item${n}" size="96" x="10" y="10"/>
      </s:Group>`,
    /** A hero who is lent or hired, beside his head. `from` is the name of the line with his owner. */
    LoanLine: ({ from }) => `
      <t:Row gap="6" left="130" top="14"><s:Image id="profession" width="32" height="32"/><t:Text id="card_name" size="24"/></t:Row>
      <t:Row gap="6" left="132" top="52"><s:Image source="sign_crossed_swords_png" width="26" height="26"/><t:Text id="power" tone="accent" size="22"/></t:Row>
      <t:Row id="${from}" gap="6" left="132" top="86"><t:Text tone="quiet" size="20" text="From"/><t:Text id="player_name" size="20"/></t:Row>`,
  },
};
