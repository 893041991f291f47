import type { s_activity_map_item } from '#game/data/tables/s_activity_map';
import { KUANG_PRIVATE_GROUP, KUANG_PRIVATE_INDEX, type s_ore_vein_item } from '#game/data/tables/s_ore_vein';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import type { s_sgmap_type_item } from '#game/data/tables/s_sgmap_type';
import { E_BATTLE_TYPE } from '#game/ui/pve/adventure/E_BATTLE_TYPE';
import { LINKS, MAX_AREA, MID_POS, POSITIONS, PRIVATE_PLACE, RAPID_PRIVILEGE } from '#game/ui/pve/mine/veins';
import { BuyType } from '#wire/BuyType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { type FeatureContent, fill, type Goods, idsOf, Page, rest, shine, table } from '#world/content/kit';
import { Lot } from '#world/features/guild/boss/content';
import { adventureCard } from '#world/features/pve/adventure/card';
import { type Band, placeRewards } from '#world/features/pvp/rankings/placeRewards';
import { MAP_HEIGHT, PLACES, pictures, ward } from './pictures';

const ids = idsOf('pve', 30);
const [FIGHT_GIFT, PREVIEW_GIFT] = [ids.gift(1), ids.gift(2)];
const FIRST_GUARD = 10_400_000;
/** The batches: before the server has done its task, in odd weeks, and in even weeks. */
const BATCHES = [0, 1, 2];

const KINDS = ['Copper Seam', 'Amethyst Lode', 'Gold Vein', 'Crystal Heart'];
const GUARDS = ['Tunnel Lurker', 'Lode Warden', 'Hoard Keeper', 'Deep Tyrant'];
/** The more neighbours a position has, the richer its vein. */
const kindOf = (pos: number): number => (pos === MID_POS ? 4 : pos === 2 || pos === 8 ? 3 : pos % 2 ? 1 : 2);

export const veinIdOf = (area: number, pos: number): number => 10 * area + pos;

function veinAt(sk_group: number, sk_index: number) {
  const [sk_id, sk_type] = [veinIdOf(sk_group, sk_index), kindOf(sk_index)];
  return {
    sk_id,
    sk_group,
    sk_index,
    sk_type,
    sk_name: sk_group ? KINDS[sk_type - 1] : 'Private Mine',
    sk_map_id: FIRST_GUARD + sk_id,
    sk_award_point: 5 * (sk_group + sk_type) + 5,
    sk_award_ore: sk_group + sk_type,
    sk_guild_lev: sk_group > 1 ? sk_group + 3 : sk_group,
  };
}

const areas = Array.from({ length: MAX_AREA }, (_, n) => POSITIONS.map((pos) => veinAt(n + 1, pos)));
const veins = [veinAt(KUANG_PRIVATE_GROUP, KUANG_PRIVATE_INDEX), ...areas.flat()];

const guards = veins.map(({ sk_map_id, sk_name, sk_group, sk_type }) => ({
  sk_id: sk_map_id,
  sk_activity_type: MapType.mineGuard,
  sk_name,
  sk_nickname: GUARDS[sk_type - 1],
  sk_lookface: 100118 + ((sk_group + sk_type) % 8),
  sk_battle_power: 2000 + 5000 * sk_group + 1000 * sk_type,
  sk_chapter: 1,
  sk_need_lev: 1,
  sk_battle_bg: 'map2_jpg',
  sk_battle_field_num: 1,
}));

const LAST_PLACES = [1, 2, 3, 10, 20];
const paid = (share: number, batch: number): Goods => [
  [Item.diamonds, 20 * share],
  [Item.ore, (batch ? 150 : 100) * share],
  [Item.miningWarrant, Math.ceil(share / 2)],
];
const lots = (share: number, batch: number): Goods => [
  [[Lot.stones, Lot.chest, Lot.scrolls][batch], share],
  [batch ? Lot.stones : Lot.scrolls, Math.ceil(share / 2)],
];
const BANDS: Readonly<Record<number, (share: number, batch: number) => [Goods, Band[2]?]>> = {
  [Ranking.mine]: (share, batch) => [paid(share, batch), { needs: 10 * share }],
  [Ranking.mineGuildsDay]: (share, batch) => [lots(share, batch)],
  [Ranking.mineGuildsWeek]: (share, batch) => [paid(2 * share, batch)],
};
const rewards = BATCHES.flatMap((batch) =>
  Object.entries(BANDS).map(([topType, band], n) => {
    const bands = LAST_PLACES.map((last, place): Band => [last, ...band(LAST_PLACES.length - place, batch)]);
    return placeRewards(Number(topType), ids.gift(100 + 30 * batch + 10 * n), bands, batch);
  }),
);

const kinds = [MapType.mineGuard, MapType.mineHolder].map((sk_type) => ({ sk_type, sk_name: 'Mine' }));
const thing = (name: string, icon: string, desc: string, quality = 4) => ({ name, icon, desc, quality, page: Page.none });

function link([from, to]: readonly [number, number], n: number): string {
  const [[x, y], [toX, toY]] = [PLACES[from], PLACES[to]];
  const [length, angle] = [Math.hypot(toX - x, toY - y), (Math.atan2(toY - y, toX - x) * 180) / Math.PI];
  return `<s:Rect id="line${n + 1}" fillColor="0xFFD45A" x="${x}" y="${y}" width="${Math.round(length)}" height="10" anchorOffsetY="5" rotation="${angle.toFixed(1)}"/>`;
}

function position([n, [x, y]]: [string, readonly [number, number]]): string {
  const isPrivate = Number(n) === PRIVATE_PLACE;
  const anchor = (id: string) => (isPrivate ? '' : `<t:Anchor id="${id}${n}" x="${x}" y="${y - 16}"/>`);
  return `
    ${anchor('def_eff')}<s:Button id="k_${n}" skinName="MineVeinSkin" x="${x - 64}" y="${y - 56}" width="128" height="104"/>${anchor('eff')}
    ${isPrivate ? `<t:Text tone="gold" size="20" text="Private mine" x="${x - 80}" y="${y + 62}" width="160" textAlign="center"/>` : ''}
    <s:MineRole id="peo${n}" skinName="MineRoleSkin" x="${x - 78}" y="${y - (isPrivate ? 88 : 66)}" visible="false"/>`;
}

const rewardLine = (look: string, more = '') => `
  <s:Skin height="124">
    <t:RewardLine${look}>
      <t:Text id="s_text" tone="quiet" size="20" left="136" width="150" verticalCenter="0"/>
      <s:Group id="g_item" right="18" verticalCenter="0"><t:Slots id="item" to="2" size="84" gap="10"/></s:Group>
      <t:Row id="g_auction" gap="4" right="18" verticalCenter="0"><t:Times to="4"><s:Component id="lot{n}" skinName="Auction_lotSkin"/></t:Times></t:Row>${more}
    </t:RewardLine>
  </s:Skin>`;

export const content: FeatureContent = {
  references: { 's_ore_vein.sk_guild_lev': 'guild level' },
  functions: { [Func.mine]: { name: 'Mine', desc: 'Hold a vein, and dig.', icon: 'mining', level: 20 } },
  items: {
    [Item.miningWarrant]: {
      ...thing('Mining Warrant', 'war-pick', 'One more attack in the mine.'),
      page: Page.things,
      from: [Func.mine],
      to: Func.mine,
    },
    [Item.guildOre]: thing('Guild Ore', 'mine-wagon', "Your guild's share of what you dig.", 3),
    [Item.richerVictories]: thing('Richer Victories', 'laurels-trophy', 'A won guild battle pays more.', 5),
    [Item.richerForts]: thing('Richer Forts', 'castle', 'The holders of forts are paid more.', 5),
    [Item.richerHoards]: thing('Richer Hoards', 'open-treasure-chest', 'The best guilds of the week are paid more.', 5),
    [Item.richerAuctions]: thing('Richer Auctions', 'gavel', 'More lots go to the guild.', 5),
  },
  settings: {
    AWARD_OREVEIN_FIGHT_POINT_MINUTE: 2,
    BUY_ORE_VEIN_AWARD_MINUTE: 60,
    FULL_CAPTURE_OREVEIN_STONE_ADD: 5,
    OREVEIN_FIGHT_AUTO_RECOVER_INTERVAL: 3600,
    OREVEIN_FIGHT_GIFT: FIGHT_GIFT,
    OREVEIN_FIGHT_RECOVER_MAX_NUM: 5,
    OREVEIN_STONE_AWARD_ADD_GUILD_PERCENT: 1000,
    // Fights can be skipped after more than this number of attacks on holders, so -1 allows it from the first fight on.
    ORE_CAPTURE_PK_BATTLE_SKIP: -1,
  },
  prices: { [BuyType.rapidMining]: [20, 40, 60, 80, 100] },
  privileges: { [RAPID_PRIVILEGE]: (vip) => Math.min(1 + Math.ceil(vip / 3), 5) },
  packages: Object.assign({ [FIGHT_GIFT]: [[Item.ore, 20]], [PREVIEW_GIFT]: paid(1, 0) }, ...rewards.map((reward) => reward.packages)),
  tables: [
    table<s_ore_vein_item>('s_ore_vein', ['sk_id'], veins),
    table<s_sgmap_item>('s_sgmap', ['sk_id'], guards),
    table<s_activity_map_item & { sk_type: number }>(
      's_activity_map',
      ['sk_type'],
      kinds.map((kind) => ({ ...kind, sk_open_date: 111_111, sk_end_time: 2400, sk_allow_eudemon: 1 })),
    ),
    table<s_sgmap_type_item & { sk_type: number }>(
      's_sgmap_type',
      ['sk_type'],
      kinds.map((kind) => ({ ...kind, sk_getway: Func.mine, sk_toptenz: kind.sk_type === MapType.mineHolder ? Ranking.mine : 0 })),
    ),
    adventureCard({
      place: 30,
      tab: E_BATTLE_TYPE.DailyBattle,
      func: Func.mine,
      mood: 'void',
      sign: 'mining',
      text: 'Take a vein, and dig for your guild.',
      rewards: PREVIEW_GIFT,
    }),
    ...rewards.map((reward) => reward.table),
  ],
  pictures,
  effects: () => ({
    yk_zs: { show: shine('#d89aff') },
    yk_js: { show: shine('#ffe07a') },
    yk_bs: { show: shine('#9aeaff') },
    ui_zz01: { ui_zz01: ward },
  }),
  skins: {
    MineMap_Rank_Reward_tblSkin: rewardLine(''),
    MineMap_Rank_ownRewardSkin: rewardLine(
      ' look="on"',
      '<t:Text id="no_reward" tone="quiet" size="24" text="You have no place yet." horizontalCenter="0" verticalCenter="0"/>',
    ),
  },
  templates: {
    /** The map of an area: tunnels, the lights of its links, veins and holders. */
    MineArea: (place) => `
      <s:Group width="720" height="${MAP_HEIGHT}"${rest(place)}>
        <s:Image source="mine_tunnels_png" width="720" height="${MAP_HEIGHT}" touchEnabled="false"/>
        ${LINKS.map(link).join('')}${Object.entries(PLACES).map(position).join('')}
      </s:Group>`,
    /** Three items with their names. `group` is the name of the groups around them, before their numbers. */
    NamedItems: ({ group, ...place }) => `
      <t:Row gap="10"${rest(place)}><t:Times to="2">
        <t:Row id="${group}{n}" down="1" gap="8" width="160"><t:Slot id="item{n}"/><t:Text id="name{n}" size="22"/></t:Row>
      </t:Times></t:Row>`,
    /** One of the five best players in a task of the server. */
    TaskLeader: ({ n, ...place }) => `
      <s:Group width="196" height="250"${rest(place)}>
        <s:Image source="ui_cell_dark_png" ${fill}/>
        <t:Text id="nobody${n}" tone="mist" size="22" text="Nobody yet" horizontalCenter="0" verticalCenter="0"/>
        <s:Group id="model${n}" ${fill} touchEnabled="true">
          <s:Rect alpha="0" ${fill}/>
          <s:UIMapRole id="role${n}" x="66" y="84" width="200" height="190" scaleX="0.325" scaleY="0.325"/>
          <t:Text id="Name${n}" tone="light" size="21" horizontalCenter="0" top="168" maxWidth="184" maxLines="1"/>
          <t:Row gap="4" horizontalCenter="0" top="194"><s:Image source="sign_crossed_swords_png" width="22" height="22"/><t:Text id="power${n}" tone="mist" size="20"/></t:Row>
          <t:Text id="time${n}" tone="gold" size="20" horizontalCenter="0" top="218"/>
        </s:Group>
        <t:Text tone="title" size="34" text="${Number(n) + 1}" left="14" top="8"/>
        <s:Group id="Artifact_g${n}" right="10" top="10" width="48" height="48" visible="false" touchEnabled="false" touchChildren="false">
          <t:Anchor id="Artifact_ani${n}" x="24" y="24"/><s:Image id="btnArtifact${n}" width="48" height="48"/>
        </s:Group>
      </s:Group>`,
  },
};
