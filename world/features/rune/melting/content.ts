import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, hitBurst, Page, shine } from '#world/content/kit';
import { RED } from '#world/features/hero/talents/kinds';

/** The positions of the five talents of a melting, relative to the middle of their circle. */
const PLACES = [0, 1, 2, 3, 4].map((n) => [Math.sin, Math.cos].map((share) => Math.round(150 * share((2 * Math.PI * n) / 5))));

export const content: FeatureContent = {
  settings: { TALENT_MELTING_MIN_QUALITY: RED, GUILD_MELTING_COST_NUM1: 20, GUILD_MELTING_COST_NUM2: 3 },
  items: {
    [Item.meltingFlame]: {
      name: 'Furnace Flame',
      quality: 5,
      page: Page.things,
      icon: 'flame',
      desc: 'Three of them are hot enough to merge talents.',
      to: Func.guild,
      from: [Func.talentShop],
    },
  },
  functions: { [Func.talentMelting]: { name: 'Furnace', desc: 'Five talents become a far better one.', icon: 'cauldron', level: 50 } },
  templates: {
    /** The five places for talents. Each shows the talent's `icon`, or a `plus` if it is empty. */
    MeltingPlaces: () =>
      PLACES.map(
        ([x, y], i) => `
          <s:Group width="110" height="110" horizontalCenter="${x}" verticalCenter="${-y}">
            <t:TalentPlace id="plus${i + 1}"/><t:Talent id="icon${i + 1}"/>
          </s:Group>`,
      ).join(''),
  },
  effects: () => ({ lys: { lys1: shine('#ff8a3a'), lys2: hitBurst('#ffb43a') }, lys_xz: { d_show: shine('#ff7ae0') } }),
};
