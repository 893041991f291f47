import { talentToItemQuality } from '#game/data/bases/TalentCost';
import { talentBoxOf } from '#game/ui/rune/talents/talentItems';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import type { ItemContent } from '#world/content/FeatureContent';
import { type FeatureContent, idsOf, Page } from '#world/content/kit';
import { table } from '#world/content/tables/table';
import { functionOfAct } from '#world/features/activity/frame/records';
import { EUDEMON_STALL } from '#world/features/activity/shops/activities';
import { BLUE, groups, ORANGE, POSITIONS, talentType, VIOLET } from '#world/features/hero/talents/kinds';
import { talentTemplates } from './templates';

const ids = idsOf('rune', 20);

const talentsOfQuality = (quality: number): number[] => Object.keys(groups).map((group) => talentType(Number(group), quality));

const BOXES = { [BLUE]: 'Lesser', [VIOLET]: 'Greater', [ORANGE]: 'Grand' };

/** The price of a talent in dust and essence, by its quality. */
const PRICES = { [BLUE]: [10, 0], [VIOLET]: [40, 2], [ORANGE]: [200, 10] };

const boxes = Object.entries(BOXES).map(([key, name]): [number, ItemContent] => {
  const quality = Number(key);
  const box = { name: `${name} Talent Box`, quality: talentToItemQuality(quality), page: Page.boxes, icon: 'locked-chest' };
  const inside = { gift: ids.gift(quality), choices: ids.gift(quality) };
  return [talentBoxOf(quality), { ...box, ...inside, desc: 'Holds one talent of your choice.', from: [Func.talentShop] }];
});

const sales = Object.entries(PRICES).flatMap(([quality, [dust, essence]]) =>
  talentsOfQuality(Number(quality)).map((sk_item_id) => ({
    sk_item_id,
    sk_item_type: Item.talentDust,
    sk_item_num: dust,
    sk_item_type2: essence && Item.talentEssence,
    sk_item_num2: essence,
  })),
);

const thing = { page: Page.things, from: [Func.talentVows] };

export const content: FeatureContent = {
  tables: [table('s_item_sell', ['sk_item_id'], sales)],
  settings: {
    ...Object.fromEntries(POSITIONS.map((pos) => [`CARD_TALENT_SLOT_TYPE${pos}`, pos])),
    RESET_TALENT_COMSUME_ITEMTYPE: Item.diamonds,
    RESET_TALENT_COMSUME_ITEMNUM: 200,
  },
  items: {
    ...Object.fromEntries(boxes),
    [Item.talentDust]: {
      ...thing,
      name: 'Talent Dust',
      quality: 3,
      icon: 'star-swirl',
      desc: 'Left by sold talents. Pays for swaps and boxes.',
      from: [Func.talentVows, functionOfAct(EUDEMON_STALL)],
      to: Func.talentShop,
    },
    [Item.talentEssence]: {
      ...thing,
      name: 'Talent Essence',
      quality: 4,
      icon: 'drop',
      desc: 'Left by greater talents. Feeds the furnace.',
      to: Func.guild,
    },
  },
  packages: Object.fromEntries(
    [BLUE, VIOLET, ORANGE].map((quality) => [ids.gift(quality), talentsOfQuality(quality).map((type) => [type, 1] as const)]),
  ),
  templates: talentTemplates,
};
