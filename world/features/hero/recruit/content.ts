import type { s_lottery_item } from '#game/data/tables/s_lottery';
import type { s_lottery_probability_item } from '#game/data/tables/s_lottery_probability';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { BuyType } from '#wire/BuyType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, fill, hitBurst, Page, rest, shine, table } from '#world/content/kit';
import { chime } from '#world/content/sounds/effects';
import { groupedTable } from '#world/content/tables/table';
import { heroChances, heroTypes } from './chances';
import { recruitPictures } from './pictures';

/** The prices of the first luck boxes. All further ones have the last price. */
export const LUCK_PRICES = [600, 800, 1000];
/** The camps of the heroes in each box, and its VIP privilege. The key is the kind in the request. */
export const LUCK_BOXES: Readonly<Record<number, { camps: readonly number[]; privilege: number } | undefined>> = {
  1: { camps: [1, 2, 3, 4], privilege: 49 },
  2: { camps: [5, 6], privilege: 83 },
};

const ELEMENTS = [1, 2, 3, 4];
const ALL = [...ELEMENTS, 5, 6];

const draw = (sk_id: number, itemType: number, one: number, ten: number, replacement: number, sk_free_num = 0): s_lottery_item => ({
  sk_id,
  sk_cost_itemtype: itemType,
  sk_cost_itemnum: one,
  sk_multi_num: 10,
  sk_multi_cost_itemnum: ten,
  sk_replace_cost_itemtype: replacement,
  sk_multi_replace_cost_num: 10,
  sk_free_num,
});

const ticket = (name: string, quality: number, icon: string, desc: string) => ({
  name,
  quality,
  page: Page.things,
  icon,
  desc,
  to: Func.recruitment,
});

/** The columns of an item that can be bought when the player has too few. */
export const soldFor = (diamonds: number) => ({ columns: { sk_cost_item_type: Item.diamonds, sk_cost_item_num: diamonds } });

export const content: FeatureContent = {
  tables: [
    table<s_lottery_item>(
      's_lottery',
      ['sk_id'],
      [
        draw(1, Item.summoningCharm, 1, 10, Item.recruitmentScroll, 2),
        draw(2, Item.diamonds, 220, 2000, Item.royalSummons),
        draw(8, Item.friendshipPoints, 10, 100, Item.friendshipMedal),
      ],
    ),
    groupedTable<s_lottery_probability_item>(
      's_lottery_probability',
      ['sk_lottery'],
      [
        ...heroChances(1, ELEMENTS, { 3: 76, 5: 21, 7: 3 }),
        ...heroChances(2, ALL, { 3: 48, 5: 44, 7: 8 }),
        ...heroChances(8, ELEMENTS, { 3: 70, 5: 28, 7: 2 }),
      ],
    ),
  ],
  functions: {
    [Func.recruitment]: { name: 'Recruitment', desc: 'Call new heroes.', icon: 'crystal-ball', level: 2 },
    [Func.wishList]: { name: 'Wish List', desc: 'Name the heroes that you hope for.', icon: 'falling-star', level: 15 },
  },
  items: {
    [Item.summoningCharm]: {
      ...ticket('Summoning Charm', 3, 'ringing-bell', 'Good for one common draw, like a Recruitment Scroll.'),
      // The first two bring scrolls. Newcomers get these long before a shop sells charms to them.
      from: [Func.dailyTasks, Func.ingotShops, Func.talentShop],
    },
    [Item.royalSummons]: { ...ticket('Royal Summons', 5, 'scroll-unfurled', 'Good for one royal draw.'), from: [Func.luckyRoulette] },
    [Item.friendshipPoints]: { ...ticket('Friendship Points', 3, 'two-shadows', 'Ten of them call a hero.'), from: [Func.friends] },
    [Item.luckPoints]: {
      ...ticket('Luck Points', 5, 'clover', 'Common and royal draws leave some. They open luck boxes.'),
      from: [Func.recruitment],
      page: Page.none,
    },
  },
  packages: Object.fromEntries(ALL.map((camp) => [ZX_GLOBAL.GetLuckGift(camp), heroTypes([camp], 7).map((type) => [type, 1] as const)])),
  privileges: { 28: [0, 0, 0, 1], 49: [1], 83: [0, 0, 0, 0, 0, 1], 501: [0, 5, 10, 15, 20, 25], 502: [0, 0, 0, 1] },
  prices: { [BuyType.luckBox]: LUCK_PRICES },
  pictures: recruitPictures,
  effects: () => ({
    choukatianshi: { d_show: hitBurst('#ffe08a'), d_ani: shine('#ffe08a') },
    ui_ckz: { shine: shine('#d890ff') },
    ui_ckc: { shine: shine('#ffc23c') },
    ui_qiu: { shine: shine('#8affb0') },
    ui_jindutiao: { burst: hitBurst('#8affb0') },
    laobanniang: { shine: shine('#ffd8a0') },
  }),
  sounds: {
    jiuguan_mp3: () => chime([60, 64, 67], 0.12),
    chouka_mp3: () => chime([67, 72, 76, 79, 84], 0.07),
    chouka2_mp3: () => chime([84], 0, 0.25),
    chouka3_mp3: () => chime([60, 67, 72, 76, 84], 0.09, 1.2),
    chouka4_mp3: () => chime([48, 55, 60, 67], 0.16, 1.2),
    lottery_get_mp3: () => chime([72, 79], 0.08, 0.6),
    star_mp3: () => chime([91], 0, 0.15),
  },
  templates: {
    /** A button that draws `count` heroes. Its label is the price. */
    DrawButton: ({ id, count, dye = '', dot, ...place }) => `
      <s:Group width="270" height="112"${rest(place)}>
        <t:Text tone="light" size="24" text="${count === '1' ? 'One hero' : 'Ten heroes'}" horizontalCenter="0" top="0"/>
        <s:Button id="${id}" skinName="btn_price${dye && `_${dye}`}Skin" left="0" right="0" bottom="0" height="78"/>
        ${dot ? `<t:Dot id="${dot}" right="-4" top="28"/>` : ''}
      </s:Group>`,
    /** The ten stones in the animation of a draw, on a circle around the angel. */
    DrawStones: () =>
      Array.from({ length: 10 }, (_, i) => {
        const angle = (i + 0.5) * (Math.PI / 5);
        const [x, y] = [Math.sin(angle), -Math.cos(angle)].map((part) => Math.round(part * 290));
        return `<s:Image id="item${i + 1}" x="${x - 48}" y="${y - 48}" width="96" height="96"/>`;
      }).join(''),
    /** The cards with the results, in rows of four. Ten of them leave the corners of the last row free. The window enlarges the rarest. */
    DrawSlots: () =>
      GRID.map(
        ([column, row], n) => `
        <s:Group id="g_mult${n}" x="${360 + column * 176}" y="${110 + row * 236}" width="156" height="216" anchorOffsetX="78" anchorOffsetY="108">
          <s:Group id="card${n}" width="156" height="216" anchorOffsetX="78" anchorOffsetY="108" x="78" y="108">
            <s:Image source="ui_cell_dark_png" ${fill}/><s:Image source="ui_glow_png" left="0" right="0" top="8" height="156" alpha="0.6"/>
            <t:Anchor id="eft${n}" x="78" y="86"/><t:Slot id="mult${n}" size="136" left="10" top="16"/>
            <t:Text id="name${n}" tone="light" size="24" left="4" right="4" top="170" textAlign="center" maxLines="1"/>
          </s:Group>
        </s:Group>`,
      ).join(''),
    /** The light behind a revealed hero. `RevealTurning` turns it. */
    RevealGround: ({ quality, mood }) => `
      <s:Group id="get${quality}" ${fill}>
        <s:Image source="backdrop_${mood}_jpg" fillMode="cover" ${fill}/>
        <s:Group horizontalCenter="0" bottom="810" width="0" height="0">
          <s:Image id="rays${quality}" source="ui_rays_png" width="900" height="900" anchorOffsetX="450" anchorOffsetY="450"/>
        </s:Group>
      </s:Group>`,
    RevealTurning: ({ quality }) => `
      <s:TweenGroup id="${quality}Ani">
        <s:TweenItem target="rays${quality}"><s:Set alpha="0" rotation="0"/><s:To duration="400" alpha="1" rotation="25"/><s:To duration="1200" rotation="45"/></s:TweenItem>
      </s:TweenGroup>`,
  },
};

const GRID = [
  [-1.5, -0.5, 0.5, 1.5].map((column) => [column, 0]),
  [-1.5, -0.5, 0.5, 1.5].map((column) => [column, 1]),
  [-0.5, 0.5, -1.5, 1.5].map((column) => [column, 2]),
].flat();
