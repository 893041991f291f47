import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { gold, night, qualities } from '#world/content/art/palette';
import { type FeatureContent, lettering, Page, Sketch, scenery } from '#world/content/kit';
import { outfits } from '#world/content/tables/outfits';
import { functionOfAct } from '#world/features/activity/frame/records';
import { TAILOR } from '#world/features/activity/shops/activities';
import { SKIN_LOTTERY } from '#world/features/activity/skinLottery/activities';

/** The colours for the qualities of skins, from 1. The last one is for a hero's own look. */
const HUES = [3, 4, 5, 6, 2];

function cardGround([light, base, dark]: readonly string[]): Sketch {
  const s = new Sketch(150, 210);
  return s.box(3, 3, 144, 204, 16, { fill: s.down(light, base, dark), stroke: night.deep, line: 4 });
}

/** The lottery has nearly all skins and most of the vouchers; the tailor sells a few. */
const WAYS = [SKIN_LOTTERY, TAILOR].map(functionOfAct);

const skinItems = Object.entries(outfits).map(([id, { name, icon }]) => [
  id,
  {
    name,
    quality: 5,
    page: Page.things,
    icon,
    desc: `Activates the skin "${name}".`,
    from: WAYS,
    to: Func.heroList,
  },
]);

export const content: FeatureContent = {
  items: {
    ...Object.fromEntries(skinItems),
    [Item.skinVoucher]: {
      name: 'Skin Voucher',
      quality: 4,
      page: Page.things,
      icon: 'ticket',
      desc: 'Enough of them activate any skin.',
      from: WAYS,
      to: Func.heroList,
    },
  },
  pictures: () => ({
    ...Object.fromEntries(HUES.map((hue, i) => [`ywtybg043_${i + 1}_png`, cardGround(qualities[hue])])),
    ywbg885_5_png: scenery('forest', 564, 400),
    ywwd572_1_png: lettering('Worn', 'forest', 24),
    ywwd572_2_png: lettering('Owned', 'frost', 24),
    skin_chosen_png: new Sketch(158, 218).box(4, 4, 150, 210, 18, { stroke: gold.base, line: 7 }),
  }),
};
