import type { RankAward } from '#game/data/bases/RankAwards';
import type { s_gift_rate_item } from '#game/data/tables/s_gift_rate';
import type { s_hero_trial_item } from '#game/data/tables/s_hero_trial';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { YEAR_BOSS } from '#game/ui/activity/yearBoss/yearBosses';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { type FeatureContent, type Goods, groupedTable, idsOf, Page, table } from '#world/content/kit';
import { bosses } from '#world/content/tables/heroes';
import { bossStage, modeRows } from '../bosses/stages';
import { FORTUNE_STALL } from '../draws/things';
import { functionOfAct } from '../frame/records';
import { prizeContent } from '../rankings/prizes';
import { BOSS_LEVEL, CHALLENGER_PLACES } from './activities';
import { challengerFigure } from './challengerArt';
import { templates } from './templates';

const ids = idsOf('activity', 81);

const BEAST = 100941;
const AWAKENED_BEAST = 100942;
const [CHALLENGER, CHALLENGER_GIFT] = [101005, ids.gift(30)];

type Drop = readonly [itemType: number, amount: number, percent: number];

/** The drops of a boss. Each fight draws one item from each of the two groups: fangs, and another item. */
const dropsOf = (times: number): readonly (readonly Drop[])[] => [
  [
    [Item.beastFang, 10 * times, 70],
    [Item.beastFang, 20 * times, 30],
  ],
  [
    [Item.recruitmentScroll, times, 10],
    [Item.breakthroughStone, 10 * times, 35],
    [Item.gold, 5000 * times, 55],
  ],
];

const BOSSES = [
  { mapType: MapType.yearBoss, name: 'Year Beast', look: BEAST, drops: dropsOf(1), gift: ids.gift(10) },
  { mapType: MapType.yearEudemonBoss, name: 'Awakened Beast', look: AWAKENED_BEAST, drops: dropsOf(4), gift: ids.gift(20) },
];

const rates = BOSSES.flatMap(({ drops, gift }) =>
  drops.flatMap((group, n) =>
    group.map(([sk_itemtype, sk_num, percent], i) => ({
      sk_gift_type: gift + 1 + n,
      sk_itemtype,
      sk_num,
      sk_rate: 100 * percent,
      sk_sort: 10 * n + i,
    })),
  ),
);

const fighter = (name: string) => ({
  ...bosses[100903],
  name,
  look: 'eud_pyre',
  intro: 'It comes with the new year, and fears only noise.',
});

/** The first and the last place of each range of guilds, and its number of shares in the rewards. */
const GUILD_RANGES = [
  [1, 1, 5],
  [2, 2, 4],
  [3, 3, 3],
  [4, 10, 2],
];
const JOB_WEIGHTS = { sk_leader_award: 6, sk_leader2_award: 5, sk_official_award: 4, sk_elite_award: 3, sk_member_award: 2 };

/** The rewards for members of guilds, by the guild's place and the member's job. A guild needs a value of `needs` for each share. */
function jobAwards(name: string, firstGift: number, needs: number) {
  const packages: Record<number, Goods> = {};
  const rows = GUILD_RANGES.map(([sk_high_pos, sk_low_pos, shares], range) => {
    const gifts = Object.entries(JOB_WEIGHTS).map(([column, weight], job) => {
      const gift = firstGift + 10 * range + job;
      packages[gift] = [
        [Item.diamonds, 10 * shares * weight],
        [Item.beastFang, 5 * shares * weight],
      ];
      return [column, gift];
    });
    return { sk_high_pos, sk_low_pos, sk_limit_num: needs * shares, ...Object.fromEntries(gifts) };
  });
  return { table: table<RankAward>(name, ['sk_high_pos'], rows), packages };
}

const guildAwards = [jobAwards('s_hero_trial_award', ids.gift(100), 1), jobAwards('s_guild_eudemon_boss_award', ids.gift(200), 5000)];
const prizes = prizeContent(ids.gift(300), [
  { rankType: Ranking.heroHarm, needs: 500, batch: 1, special: Item.emberEgg, lastPlace: 100 },
  { rankType: Ranking.heroHarm, needs: 500, batch: 2, special: Item.frostEgg, lastPlace: 100 },
]);

const rankWindow = (title: string) => `<s:Skin><t:BossRanks title="${title}"/></s:Skin>`;

export const content: FeatureContent = {
  functions: {
    [functionOfAct(YEAR_BOSS)]: { name: 'Year Beast', desc: 'Fight it for its fangs.', icon: 'fangs', level: BOSS_LEVEL },
  },
  items: {
    [Item.firecracker]: {
      name: 'Firecracker',
      quality: 4,
      page: Page.things,
      icon: 'firework-rocket',
      desc: 'Lures the year beast into one more fight.',
      from: [functionOfAct(FORTUNE_STALL)],
      to: functionOfAct(YEAR_BOSS),
    },
  },
  settings: {
    NIEN_TRIAL_DAILY_FREE_NUM: 2,
    NIEN_TRIAL_COST_ITEM_TYPE: Item.firecracker,
    NIEN_TRIAL_OPEN_SWEEP_NUM: 2,
    EUDEMON_SENIOR_OPEN_NUM: 2,
    WAKE_NIEN_TRIAL_COST_ITEM_TYPE: Item.firecracker,
    EUDEMON_SENIOR_COST_ITEM_NUM: 3,
    EUDEMON_SENIOR_OPEN_SWEEP_NUM: 2,
  },
  fighters: { [BEAST]: fighter('Year Beast'), [AWAKENED_BEAST]: fighter('Awakened Beast') },
  tables: [
    ...modeRows(MapType.yearBoss, 'Year Beast'),
    ...modeRows(MapType.yearEudemonBoss, 'Awakened Beast'),
    table<s_sgmap_item>(
      's_sgmap',
      ['sk_id'],
      BOSSES.map(({ mapType, name, look, gift }) =>
        bossStage(mapType, 1, name, { sk_lookface: look, sk_boss_gift: gift, sk_sweep_gift: gift + 1, sk_activity_gift: gift + 2 }),
      ),
    ),
    ...modeRows(MapType.heroNpc, 'Challenger'),
    table<s_sgmap_item>(
      's_sgmap',
      ['sk_id'],
      [bossStage(MapType.heroNpc, 1, 'Challenger', { sk_lookface: CHALLENGER, sk_battle_power: 2000, sk_boss_gift: CHALLENGER_GIFT })],
    ),
    table<s_hero_trial_item & { sk_id: number }>(
      's_hero_trial',
      ['sk_id'],
      Array.from({ length: CHALLENGER_PLACES }, (_, i) => ({ sk_id: i + 1, sk_npc: 'npc_challenger' })),
    ),
    groupedTable<s_gift_rate_item>('s_gift_rate', ['sk_gift_type'], rates),
    ...guildAwards.map((awards) => awards.table),
    ...prizes.tables,
  ],
  packages: Object.assign(
    { [CHALLENGER_GIFT]: [[Item.beastFang, 15]] },
    ...BOSSES.map(({ drops, gift }) => {
      const [fangs, others] = drops.map((group) => group.map(([itemType, amount]) => [itemType, amount]));
      return { [gift]: [fangs[0], ...others], [gift + 1]: [fangs[0]], [gift + 2]: others };
    }),
    ...guildAwards.map((awards) => awards.packages),
    prizes.packages,
  ),
  effects: () => ({ npc_challenger: { d_show: challengerFigure } }),
  templates,
  skins: {
    ActYearBossChallengeSkin: '<s:Skin><t:YearBoss mood="ember" title="Year Beast" other="Awakened" sign="flame" harm="Guilds"/></s:Skin>',
    ActYearEuBossChallengeSkin:
      '<s:Skin><t:YearBoss mood="void" title="Awakened Beast" other="Back" sign="return_arrow" harm="Damage"/></s:Skin>',
    ActYearBossAwardSkin: '<s:Skin><t:ChanceWindow title="Drops" note="Each fight or sweep brings fangs, and one thing more."/></s:Skin>',
    YearBossRecordSkin: '<s:Skin><t:LogWindow id="DataList" title="Recent Drops"/></s:Skin>',
    Act_HeroTrialSkin: rankWindow('Hero Trial'),
    Act_HeroHarmSkin: rankWindow('Guild Damage'),
    Act_HeroIndividualHarmSkin: rankWindow('Best Damage'),
    Act_HeroTrialNpcSkin: `
      <s:Skin>
        <t:TrialNotice mood="ember" sign="laurel_crown" title="Hero Trial" text="Which guild faces the beast most often?"
          first="Each fight or sweep against the year beast counts for your guild, and draws challengers to your city."
          second="The ten best guilds are rewarded when the festival ends."
          third="All who have fought get the reward of their job by mail."/>
      </s:Skin>`,
    Act_HeroTrialNPC1Skin: `
      <s:Skin>
        <t:TrialNotice mood="night" sign="scroll_unfurled" title="Beast Lore" text="What the elders know of the year beast."
          first="It cannot be slain. Strike it, and it drops fangs for the Beast Shop."
          second="Two fights a day are free; a firecracker lures it into another."
          third="After two fights it awakens, and drops four times as much."/>
      </s:Skin>`,
  },
};
