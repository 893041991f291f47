import type { s_achieve_item } from '#game/data/tables/s_achieve';
import type { s_guild_help_item_item } from '#game/data/tables/s_guild_help_item';
import { AchieveGroup } from '#wire/AchieveGroup';
import { AchieveType } from '#wire/AchieveType';
import { BuyType } from '#wire/BuyType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { hueOf } from '#world/content/art/palette';
import { type FeatureContent, idsOf, Sketch, table } from '#world/content/kit';

const ids = idsOf('guild', 2);

export const HELPERS_THANKS = ids.gift(1);
/** The counters of the commissions. */
export const Errand = { build: ids.row(101), ask: ids.row(102), help: ids.row(103), redPackage: ids.row(104), shop: ids.row(105) };

/** The last digit in a title's text id is the grade of the commission. */
const COMMISSIONS = [
  { counter: Errand.build, goal: 1, title: 420100001, text: 'Build in the hall', way: Func.guildHall, contribution: 20 },
  { counter: Errand.ask, goal: 1, title: 420100011, text: 'Ask your guild for an item', way: Func.guildHelpRequest, contribution: 20 },
  { counter: Errand.help, goal: 3, title: 420100002, text: 'Help members {0} times', way: Func.guildHelpRequest, contribution: 40 },
  { counter: Errand.redPackage, goal: 1, title: 420100003, text: 'Open a guild envelope', way: Func.guildRedPackages, contribution: 50 },
  { counter: Errand.shop, goal: 1, title: 420100004, text: 'Buy in the guild shop', way: Func.guild, contribution: 60 },
].map((commission, i) => ({ ...commission, id: ids.row(11 + i), gift: ids.gift(11 + i) }));

const BOXES = [
  { goal: 3, reward: [Item.gold, 20_000] },
  { goal: 8, reward: [Item.recruitmentScroll, 1] },
] as const;
/** No list shows this group. The help window finds its boxes by their type. */
const BOX_GROUP = 59;

const gradePlate = ([light, base, dark]: ReturnType<typeof hueOf>): Sketch => {
  const s = new Sketch(260, 40);
  return s.path('M2 2H256L238 20L256 38H2Z', { fill: s.across(base, light), stroke: dark, line: 2 });
};

export const content: FeatureContent = {
  functions: {
    [Func.guildHelpRequest]: { name: 'Guild Help', desc: 'Ask, and give.', icon: 'shaking-hands', level: 12 },
    [Func.guildMissions]: { name: 'Commissions', desc: 'Daily errands for your guild.', icon: 'scroll-unfurled', level: 12 },
  },
  settings: { GUILD_HELP_SEEK_HELP_NUM: 2, GUILD_HELP_MAX_PROGRESS: 5, GUILD_HELP_ADD_PROGRESS: 1, GUILD_HELP_MAX_HELP_NUM: 10 },
  prices: { [BuyType.guildHelp]: [0, 0, 0, 10, 10, 20, 20, 30, 30, 50] },
  packages: Object.fromEntries([
    [HELPERS_THANKS, [[Item.contribution, 15]]],
    ...BOXES.map(({ reward }, i) => [ids.gift(2 + i), [reward]]),
    ...COMMISSIONS.map(({ gift, contribution }) => [
      gift,
      [
        [Item.contribution, contribution],
        [Item.guildHonour, 5],
      ],
    ]),
  ]),
  goals: Object.fromEntries(
    BOXES.map(({ goal }, i) => [
      ids.row(1 + i),
      { group: BOX_GROUP, counter: AchieveType.guildHelpBoxes, goal, text: 'Help members {0} times', gift: ids.gift(2 + i) },
    ]),
  ),
  goalWays: Object.fromEntries(COMMISSIONS.map(({ counter, way }) => [counter, way])),
  tables: [
    table<s_guild_help_item_item & { sk_id: number }>(
      's_guild_help_item',
      ['sk_id'],
      [Item.breakthroughStone, Item.friendshipMedal, Item.smithsHammer, Item.lesserSeal].map((sk_item_type, i) => ({
        sk_id: i + 1,
        sk_item_type,
      })),
    ),
    table<s_achieve_item>(
      's_achieve',
      ['sk_id'],
      COMMISSIONS.map(({ id, counter, goal, title, gift }) => ({
        ...{ sk_id: id, sk_typeID: AchieveGroup.guildCommissions, sk_achieveType: counter, sk_goalVal: goal },
        ...{ sk_descInfo: id, sk_rewardTitle: title, sk_achieveItem: gift },
      })),
    ),
    table(
      's_comstr_ach',
      ['sk_id'],
      COMMISSIONS.map(({ id, text }) => ({ sk_id: id, sk_desc: text })),
    ),
  ],
  pictures: () => Object.fromEntries([1, 2, 3, 4, 5, 6, 7, 8].map((grade) => [`ywbg643_${grade}_png`, gradePlate(hueOf(grade))])),
};
