/*
 * Builds the data of the guild boss while the module loads: bosses in two tiers, rewards by place
 * and by job, auction lots, the Boss Pack, and the skins and templates of the windows. The
 * constants depend on their order. Each call of `gift` adds a package to the shared `packages` and
 * returns its id, and the rows for bosses, places and levels are filled with such ids. `content`
 * at the end hands over the finished tables together with the packages they refer to.
 */
import type { s_auction_goods_item } from '#game/data/tables/s_auction_goods';
import type { s_guild_boss_item } from '#game/data/tables/s_guild_boss';
import type { s_guild_boss_gift_item } from '#game/data/tables/s_guild_boss_gift';
import type { s_guild_bossgift_item } from '#game/data/tables/s_guild_bossgift';
import type { s_guild_lev_gift_item } from '#game/data/tables/s_guild_lev_gift';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { type FeatureContent, type Goods, idsOf, medal, Page, rest, table } from '#world/content/kit';
import { paidPackages } from '#world/features/shop/pay/packages';

const ids = idsOf('guild', 10);
export const PAY_PACK = 17;
/**
 * The first two gift slots are named because other places refer to them: this one is also the
 * `GUILD_BOSS_PAY_GIFT` setting, and the next belongs to the paid pack. The other gifts are
 * numbered from 3 by `gift`.
 */
export const TICKET_GIFT = ids.gift(1);
const PACK_GIFT = ids.gift(2);
/**
 * Both the boss maps and the Boss Pack open at this level, so nobody is offered a ticket before he
 * can use it.
 */
const OPENING_LEVEL = 30;

/** Goods of the guild's auction. Their ids are those of their items, so a gift of lots can also be read as a gift of items. */
export const Lot = { scrolls: Item.recruitmentScroll, stones: Item.breakthroughStone, chest: Item.heroChest };

/**
 * The order matters: the index gives the map id, the number in the nickname, the power and the
 * reward. The last boss has no auction gift. A fifth boss would also move the map numbers of tier
 * 2, which would begin at 6 instead of 5.
 */
const BOSSES = [
  { name: 'Magma Titan', look: 100903 },
  { name: 'Lich King', look: 100902 },
  { name: 'Night Wyrm', look: 100901 },
  { name: 'Hunger and Thirst', look: 100904 },
];
/**
 * Begin and end are server days, both included: day 30 still belongs to tier 1, day 31 to tier 2.
 * Keep the ranges without gaps or overlaps. `power` is only for the calculations here and is
 * removed before the rows go into `s_guild_boss`.
 */
const TIERS = [
  { sk_id: 1, sk_begin_time: 1, sk_end_time: 30, power: 8000 },
  { sk_id: 2, sk_begin_time: 31, sk_end_time: 99_999, power: 25_000 },
];
/**
 * Numbers the bosses through all tiers, with `n` counted from 0. Tier 1 with n 0 gives 1, and tier
 * 2 with n 3 gives (2 - 1) * 4 + 3 + 1 = 8.
 */
const bossMapId = (tier: number, n: number): number => mapIdOf(MapType.guildBoss, (tier - 1) * BOSSES.length + n + 1);

/**
 * Grows while the constants below are evaluated. The two fixed entries must be here before the
 * first call of `gift`, which counts the entries to find its next number.
 */
const packages: Record<number, Goods> = {
  [TICKET_GIFT]: [[Item.bossTicket, 1]],
  [PACK_GIFT]: [
    [Item.diamonds, 20],
    [Item.contribution, 100],
    [Item.breakthroughStone, 20],
  ],
};
/**
 * Stores the goods under the next free slot and returns the id. With the two fixed packages
 * present, the first call takes slot 3. Since the number comes from the count of entries, removing
 * one would let a later gift overwrite another. A call inserted further up shifts the ids of all
 * gifts after it.
 */
const gift = (goods: Goods): number => {
  const id = ids.gift(Object.keys(packages).length + 1);
  packages[id] = goods;
  return id;
};

/**
 * Makes two rows for each boss, a map and its gifts, which share one id and are split into their
 * tables in `content`. Power grows by half of the tier's base with each boss: 8000, 12,000, 16,000
 * and 20,000 in tier 1. The last boss of a tier has 0 as his activity gift, which means no gift.
 */
const bosses = TIERS.flatMap(({ sk_id: tier, power }) =>
  BOSSES.map(({ name, look }, n) => ({
    map: {
      sk_id: bossMapId(tier, n),
      sk_activity_type: MapType.guildBoss,
      sk_chapter: tier,
      sk_name: name,
      sk_nickname: `${n + 1}. ${name}`,
      sk_need_lev: OPENING_LEVEL,
      sk_lookface: look,
      sk_battle_bg: 'map3_jpg',
      sk_battle_field_num: 1,
      sk_battle_power: power * (1 + n / 2),
      sk_activity_gift:
        n === BOSSES.length - 1
          ? 0
          : gift([
              [Lot.stones, tier + n],
              [Lot.scrolls, tier],
            ]),
    },
    gifts: {
      sk_id: bossMapId(tier, n),
      sk_frontid: n,
      sk_attack_package: gift([
        [Item.contribution, 20 * tier],
        [Item.gold, 5000 * tier],
      ]),
      sk_package: gift([
        [Item.contribution, 50 * tier],
        [Item.diamonds, 10 * (n + 1)],
        [Item.breakthroughStone, 10 * tier],
      ]),
    },
  })),
);

/** The first and the last place of a band of guilds, and its number of shares. */
const BANDS = [
  [1, 1, 5],
  [2, 2, 4],
  [3, 3, 3],
  [4, 10, 2],
  [11, 20, 1],
];

/**
 * Turns a band into a row with one gift per job. Amounts are a base times the shares of the band
 * times the weight of the job. For the first place with a base of 2 diamonds, the leader gets 2 *
 * 5 * 6 = 60 diamonds and 20 * 5 * 6 = 600 contribution, a plain member 20 and 200.
 */
function jobGifts([sk_high_pos, sk_low_pos, shares]: number[], diamonds: number) {
  const of = (weight: number) =>
    gift([
      [Item.diamonds, diamonds * shares * weight],
      [Item.contribution, 20 * shares * weight],
    ]);
  return {
    sk_high_pos,
    sk_low_pos,
    sk_leader_gift: of(6),
    sk_leader2_gift: of(5),
    sk_official_gift: of(4),
    sk_elite_gift: of(3),
    sk_gift: of(2),
  };
}

/**
 * Rewards by place, separately for each tier. The ids are 10 to 14 and 20 to 24, so they stay
 * unique only up to ten bands. The base is 2 diamonds in tier 1 and 4 in tier 2, while
 * contribution is the same in both.
 */
const placeGifts = TIERS.flatMap(({ sk_id: tier }) =>
  BANDS.map((band, n) => ({
    sk_id: 10 * tier + n,
    sk_boss_lev: tier,
    ...jobGifts(band, 2 * tier),
    sk_auction_gift: gift([
      [Lot.stones, band[2]],
      [Lot.chest, tier],
    ]),
  })),
);
/**
 * The same bands for the ranking by guild level, which knows no tiers. With a base of 10 the
 * leader of the first guild gets 300 diamonds.
 */
const levelGifts = BANDS.map((band, n) => ({ sk_id: n + 1, ...jobGifts(band, 10) }));

/**
 * The id is also the item type, so there can be only one lot per item. A price of 200 gives steps
 * of 20 and a maximum of 600; prices divisible by 10 keep the steps whole.
 */
const lot = (sk_id: number, sk_item_num: number, price: number) => ({
  sk_id,
  sk_item_type: sk_id,
  sk_item_num,
  sk_init_price: price,
  sk_add_price: price / 10,
  sk_max_price: 3 * price,
  sk_duration_time: 3600,
});

/**
 * `look` is pasted directly behind the caption, so a value that is not empty must begin with a
 * space, as in the skin of the player's own line.
 */
const rankLine = (look: string) => `
  <s:Skin height="104">
    <t:RankLine faceless="1" caption="Damage"${look}><t:Text id="kills" tone="quiet" size="21" left="250" bottom="18"/></t:RankLine>
  </s:Skin>`;

/**
 * Two tables here have almost the same name: `s_guild_bossgift` holds the gifts of each boss,
 * `s_guild_boss_gift` those for the places of the guilds.
 */
export const content: FeatureContent = {
  items: {
    [Item.bossTicket]: {
      name: 'Boss Ticket',
      quality: 4,
      page: Page.things,
      icon: 'ticket',
      desc: 'One more fight against the guild boss.',
      from: [Func.guildBossPack],
      to: Func.guildBoss,
    },
  },
  functions: { [Func.guildBossPack]: { name: 'Boss Pack', desc: 'A ticket and more, once a day.', icon: 'ticket', level: OPENING_LEVEL } },
  settings: { GUILD_BOSS_PAY_GIFT: TICKET_GIFT },
  counts: {
    's_guild_boss.sk_begin_time': { of: 'server day', to: 'sk_end_time' },
    's_guild_boss_gift.sk_high_pos': { of: 'place', to: 'sk_low_pos', per: 'sk_boss_lev', end: 'meant' },
  },
  packages,
  tables: [
    table<s_sgmap_item>(
      's_sgmap',
      ['sk_id'],
      bosses.map(({ map }) => map),
    ),
    table<s_guild_bossgift_item & { sk_id: number }>(
      's_guild_bossgift',
      ['sk_id'],
      bosses.map(({ gifts }) => gifts),
    ),
    table<s_guild_boss_item>(
      's_guild_boss',
      ['sk_id'],
      TIERS.map(({ power: _power, ...tier }) => ({
        ...tier,
        sk_begin_map: bossMapId(tier.sk_id, 0),
        sk_end_map: bossMapId(tier.sk_id, BOSSES.length - 1),
      })),
    ),
    table<s_guild_boss_gift_item & { sk_id: number }>('s_guild_boss_gift', ['sk_id'], placeGifts),
    table<s_guild_lev_gift_item & { sk_id: number }>('s_guild_lev_gift', ['sk_id'], levelGifts),
    table<s_auction_goods_item & { sk_id: number }>(
      's_auction_goods',
      ['sk_id'],
      [lot(Lot.scrolls, 2, 200), lot(Lot.stones, 100, 100), lot(Lot.chest, 1, 300)],
    ),
    paidPackages({ [PAY_PACK]: { name: 'Boss Pack', price: 6, diamonds: 60, gift: PACK_GIFT } }),
  ],
  pictures: () => ({
    ywwd268_1_png: medal('ember', 'death-skull', 48),
    ywwd268_2_png: medal('frost', 'crossed-swords', 48),
    ywwd284_4_png: medal('rose', 'present', 48),
  }),
  skins: { Guild_BOSS_Ranking_tblSkin1: rankLine(''), Guild_BOSS_Ranking_ownSkin: rankLine(' look="on"') },
  templates: {
    /** The boss on his pedestal, 420 by 400 pixels. */
    BossFigure: (place) => `
      <s:Group width="420" height="400" touchEnabled="false" touchChildren="false"${rest(place)}>
        <s:Image source="ui_pedestal_png" horizontalCenter="0" bottom="0"/>
        <s:UIMapRole id="boss_role" x="60" y="20" width="300" height="320"/>
      </s:Group>`,
    BossName: (place) =>
      `<t:Row gap="8"${rest(place)}><s:Image id="boss_camp" width="40" height="40"/><t:Text id="boss_name" tone="title" size="32"/></t:Row>`,
    // The road tests read the HP that is left from the text `m_hp0`, so the id must stay the same
    // in both places.
    BossHp: (place) => `<t:Bar id="boss_hp" textId="m_hp0" dye="red" width="400" height="32"${rest(place)}/>`,
    BossSkills: (place) => `
      <t:Row down="1" gap="10"${rest(place)}>
        <t:Times from="0" to="3">
          <s:Group id="g_skill{n}" width="92" height="84" touchEnabled="true" touchChildren="false">
            <s:Image source="ui_round_png" width="84" height="84"/><s:Image id="img_skill{n}" left="13" top="13" width="58" height="58"/>
            <t:Text id="lbl_skill{n}" tone="bar" size="20" left="8" top="4"/>
            <s:Component id="skill_target{n}" skinName="SkillAttackPositionSkin" scaleX="0.4" scaleY="0.4" right="0" bottom="0"/>
          </s:Group>
        </t:Times>
      </t:Row>`,
    /** The player's reward for the place of his guild. */
    OwnJobReward: (place) => `
      <s:Group id="g_my_reward" height="112"${rest(place)}>
        <t:Cell look="on"/>
        <t:Row down="1" gap="2" left="6" width="128" verticalCenter="0">
          <t:Text tone="quiet" size="20" text="Your place"/><t:Text id="my_pos" tone="accent" size="26"/><t:Text id="my_job" size="20"/>
        </t:Row>
        <t:Strip id="list0" left="150" right="14" top="4" bottom="4"/>
      </s:Group>`,
  },
};
