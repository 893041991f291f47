import { talentToItemQuality } from '#game/data/bases/TalentCost';
import type { s_item_compose_item } from '#game/data/tables/s_item_compose';
import type { s_item_swap_item } from '#game/data/tables/s_item_swap';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import type { ItemContent } from '#world/content/FeatureContent';
import { type FeatureContent, idsOf, lettering, Page, Sketch, table } from '#world/content/kit';
import { upTo } from '#world/features/hero/common/gifts';
import { COLOURFUL, groups, ORANGE, talentType, VIOLET } from '#world/features/hero/talents/kinds';
import { tabTemplates } from './templates';

const ids = idsOf('forge', 20);

export const CHIP_BOX = ids.item(1);
export const chipOf = (talent: number): number => 400_000 + talent;

/** Each orange talent can be swapped for any other. */
const SWAP_GROUP = 9001;

const groupIds = Object.keys(groups).map(Number);

const chips = [
  { quality: VIOLET, prefix: 'Greater ', needed: 20 },
  { quality: ORANGE, prefix: '', needed: 50 },
].flatMap((kind) => groupIds.map((group) => ({ ...kind, group, talent: talentType(group, kind.quality) })));

export const CHIPS = chips.map(({ talent }) => chipOf(talent));

const chipItems = chips.map(({ quality, prefix, needed, group, talent }): [number, ItemContent] => [
  chipOf(talent),
  {
    name: `${prefix}${groups[group].name} Chip`,
    quality: talentToItemQuality(quality),
    page: Page.chips,
    icon: groups[group].sign,
    desc: `${needed} of them make the talent ${prefix}${groups[group].name}.`,
    from: [Func.talentPlunder, Func.talentShop],
  },
]);

const swaps = upTo(COLOURFUL, ORANGE).flatMap((sk_star) =>
  groupIds.map((group) => ({
    sk_card_type: talentType(group),
    sk_star,
    sk_group: SWAP_GROUP,
    sk_item_type1: Item.talentDust,
    sk_item_num1: 100 * (sk_star - VIOLET),
  })),
);

export const content: FeatureContent = {
  tables: [
    table<s_item_compose_item>(
      's_item_compose',
      ['sk_id'],
      chips.map(({ talent, needed }) => ({ sk_id: talent, sk_item_type: chipOf(talent), sk_item_num: needed })),
    ),
    table<s_item_swap_item>('s_item_swap', ['sk_card_type', 'sk_star'], swaps),
  ],
  settings: { TALENT_CHANGE_MIN_QUALITY: ORANGE },
  items: {
    ...Object.fromEntries(chipItems),
    [Item.anyOrange]: { name: 'Any orange', quality: 5, page: Page.none, icon: 'skills', desc: 'Any orange talent that was never raised.' },
    [CHIP_BOX]: {
      name: 'Chip Pouch',
      quality: 4,
      page: Page.boxes,
      icon: 'swap-bag',
      desc: 'Five chips of a talent of your choice.',
      choices: ids.gift(1),
      from: [Func.talentShop],
    },
  },
  packages: { [ids.gift(1)]: CHIPS.map((chip) => [chip, 5] as const) },
  functions: {
    [Func.talentTab]: { name: 'Talent Chips', desc: 'Chips become talents.', icon: 'puzzle', level: 25 },
    [Func.bagTalentSale]: { name: 'Talents', desc: 'Chips become talents.', icon: 'puzzle', level: 25 },
    [Func.talentHighQuality]: { name: 'Talent Quality', desc: 'Orange talents rise further.', icon: 'upgrade', level: 40 },
  },
  // The rows for swaps have heroes and talents in the same column.
  references: { 's_item_swap.sk_card_type': '' },
  templates: tabTemplates,
  pictures: () => ({
    ywwd287_png: lettering('Raise the quality', 'gold', 30),
    ywwd287_1_png: lettering('Add a star', 'gold', 30),
    ywwd287_2_png: lettering('Swap the type', 'gold', 30),
    ywwd089_7_png: lettering('Talent raised'),
    ...Object.fromEntries(['#ff5a4a', '#ffd24a', '#ff7ae0'].map((colour, i) => [`ywbg489_${6 + i}_png`, halo(colour)])),
  }),
};

/** The light behind a talent, in the colour of its next quality. */
function halo(colour: string): Sketch {
  const s = new Sketch(240, 240);
  s.circle(120, 120, 118, { fill: s.round([0.5, 0.5, 0.5], colour, `${colour}70`, `${colour}00`) });
  return s.circle(120, 120, 78, { stroke: colour, line: 3, opacity: 0.8 });
}
