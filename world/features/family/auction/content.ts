import type { s_auction_goods_item } from '#game/data/tables/s_auction_goods';
import type { s_auction_package_item } from '#game/data/tables/s_auction_package';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { emblem, type FeatureContent, fill, type Goods, idsOf, rest, table } from '#world/content/kit';
import { LAST_DAY } from '../league/content';

const ids = idsOf('family', 10);
/** From noon until ten in the evening. */
const SALE_S = 36_000;

/** The goods of the family's sale, the best first: item, amount and opening price. Their ids are those of the items. */
const GOODS = [
  [Item.chestOfChoice, 1, 500],
  [Item.greaterSeal, 1, 400],
  [Item.emberEgg, 1, 300],
  [Item.frostEgg, 1, 300],
  [Item.smithsCrate, 2, 200],
  [Item.lesserSeal, 3, 150],
  [Item.aDayOfGold, 1, 120],
  [Item.smithsHammer, 20, 100],
  [Item.sixHoursOfLearning, 2, 80],
];

/** There is a different package each day. Each has six of the goods, and two of each of the plainer ones. */
const PACKAGES = [0, 1, 2].map((left): Goods => GOODS.filter((_, i) => i % 3 !== left).map(([id], place) => [id, place < 4 ? 1 : 2]));

export const content: FeatureContent = {
  functions: {
    [Func.leagueAuction]: { name: 'Family Auction', desc: 'New lots each day at noon.', icon: 'gavel', level: 30 },
    [Func.guildAuction]: { name: 'Guild Auction', desc: 'What your guild has won.', icon: 'gavel', level: 15 },
    [Func.worldAuction]: { name: 'World Auction', desc: 'A last chance for unsold lots.', icon: 'gavel', level: 30 },
    [Func.cityAuctionTips]: { name: 'Auctions', desc: 'The highest bid takes it.', icon: 'gavel', level: 30 },
  },
  settings: {
    // The player and the 90 residents, who all earn a share. With a lower number, the window would promise more in the first days of a
    // stage than the fund pays.
    LEAGUE_AUCTION_FUND_NUM: 91,
    GUILD_AUCTION_BATTLE_POINT: 10,
    GUILD_AUCTION_BOSS_POINT: 1,
    GUILD_AUCTION_MINE_POINT: 10,
    // Saturday, just after the final of the cup.
    SERVER_PK_AUCTION_TIME: 6_210_510,
  },
  packages: Object.fromEntries(PACKAGES.map((goods, n) => [ids.gift(n + 1), goods])),
  tables: [
    table<s_auction_goods_item & { sk_id: number }>(
      's_auction_goods',
      ['sk_id'],
      GOODS.map(([sk_id, sk_item_num, price], i) => ({
        ...{ sk_id, sk_item_type: sk_id, sk_item_num, sk_sort: i + 1, sk_duration_time: SALE_S },
        ...{ sk_init_price: price, sk_add_price: price / 10, sk_max_price: 3 * price },
      })),
    ),
    table<s_auction_package_item>(
      's_auction_package',
      ['sk_begin_time'],
      Array.from({ length: LAST_DAY }, (_, i) => ({
        sk_begin_time: i + 1,
        sk_launch_time: 1200,
        sk_package_id: ids.gift(1 + (i % PACKAGES.length)),
      })),
    ),
  ],
  references: { 's_auction_package.sk_package_id': 'gift' },
  counts: { 's_auction_package.sk_begin_time': 'server day' },
  pictures: () => ({
    auction_battle_png: emblem('rose', 'siege-tower'),
    auction_boss_png: emblem('ember', 'minotaur'),
    auction_mine_png: emblem('frost', 'mining'),
  }),
  templates: {
    /** The background of a row with its goods. */
    LotLine: (_, inside) => `
      <t:Cell/><t:Slot id="item" size="88" left="14" verticalCenter="0"/>
      <t:Text id="itemName" size="23" left="116" top="14" maxLines="1"/>${inside}`,
    /** A price, with the button for it below. */
    LotPrice: ({ id, group, button, label, dye, ...place }) => `
      <s:Group width="136" top="6" bottom="10"${rest(place)}>
        <s:Group${group ? ` id="${group}"` : ''} horizontalCenter="0" top="0"><t:Cost id="${id}" icon="thing_diamond_png" tone="ink"/></s:Group>
        <t:Button id="${button}" dye="${dye}" small="1" label="${label}" width="136" height="54" bottom="0"/>
      </s:Group>`,
    /** The board over the pages of a host, with its tabs and the button that leads back. */
    TabBoard: (_, inside) => `
      <s:Group ${fill.replace('bottom="0"', 'bottom="132"')} touchEnabled="false">
        <t:Row gap="4" right="20" bottom="28">${inside}</t:Row>
        <s:Button id="btnClose" skinName="backSkin" left="20" bottom="18"/>
      </s:Group>`,
  },
};
