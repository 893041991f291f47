import type { s_eudemon_power_skill_evolution_item } from '#game/data/tables/s_eudemon_power_skill_evolution';
import { Func } from '#wire/Func';
import { type FeatureContent, hitBurst, idsOf, lettering, medal, Page, shine, table } from '#world/content/kit';

const ids = idsOf('eudemon', 1);

export const evolutions = (
  [
    ['Sun', 'sun', 'gold'],
    ['Moon', 'moon', 'frost'],
    ['Star', 'flat-star', 'void'],
  ] as const
).map(([name, sign, mood], i) => ({ slot: i + 1, itemType: ids.item(i + 1), name: `${name} Sigil`, sign, mood, percent: 10 * (i + 1) }));

const descOf = (percent: number) => `The power skill of the eudemon is ${percent}% stronger.`;

const rows = evolutions.map(({ slot, itemType, percent }) => ({
  sk_id: slot,
  sk_item_type: itemType,
  sk_desc: descOf(percent),
  sk_decorate: `eudemon_evolution_${slot}_png`,
}));

const aura = (colour: string) => ({ ani1: shine(colour), ani2: hitBurst(colour) });

export const content: FeatureContent = {
  tables: [table<s_eudemon_power_skill_evolution_item>('s_eudemon_power_skill_evolution', ['sk_id'], rows)],
  items: Object.fromEntries(
    evolutions.map(({ slot, itemType, name, sign, percent }) => [
      itemType,
      {
        name,
        quality: 4 + slot,
        page: Page.things,
        icon: sign,
        desc: `Unlocks an evolution. ${descOf(percent)}`,
        from: [Func.eudemonShop],
        to: Func.eudemons,
      },
    ]),
  ),
  pictures: () => ({
    ...Object.fromEntries(evolutions.map(({ slot, sign, mood }) => [`eudemon_evolution_${slot}_png`, medal(mood, sign, 64)])),
    ywbg766_1_png: lettering('Unlocked', 'frost', 24),
    ywbg766_2_png: lettering('Applied', 'gold', 24),
    ywbg766_3_png: lettering('Locked', 'night', 24),
  }),
  effects: () => ({ jhsq: aura('#ffe08a'), jhsh: aura('#8ac8ff'), jhs: { d_show: hitBurst('#ffe08a') } }),
};
