import type { s_inscription_compose_item } from '#game/data/tables/s_inscription_compose';
import type { s_inscription_word_item } from '#game/data/tables/s_inscription_word';
import { INSCRIPTION_PAGE } from '#game/ui/rune/inscriptions/inscriptionRules';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { hueOf } from '#world/content/art/palette';
import type { ItemContent } from '#world/content/FeatureContent';
import { type FeatureContent, type MoodName, medal, Page, Sketch, table } from '#world/content/kit';
import { effects } from '#world/content/tables/effects';
import { groupedTable } from '#world/content/tables/table';
import { INSCRIPTION_DUST, inscriptions } from './things';

const MOODS: readonly MoodName[] = ['ember', 'gold', 'rose', 'sea'];

const attributeRows = inscriptions.map(({ type, effect, amount, levels, isExclusive, rank }) => ({
  sk_id: type,
  sk_icon: `effect_${effect}`,
  sk_score: 150 * rank,
  sk_special: Number(isExclusive),
  sk_levdecay: levels,
  sk_attr_type1: effect,
  sk_attr_val1: amount,
}));

const wordRows = inscriptions.map(({ name, effect, amount, levels, isExclusive }) => ({
  sk_tab: Number(isExclusive),
  sk_type: isExclusive ? 2 : 1,
  sk_desc: `${name}: ${effects[effect][0]} +${isExclusive ? `${amount / 100}%, ${levels} levels less` : amount}`,
}));

const recipeRows = [
  { sk_id: 1, sk_unlock_value: 0, sk_cost_item1: INSCRIPTION_DUST, sk_cost_num1: 20, sk_cost_item2: Item.gold, sk_cost_num2: 2000 },
  {
    sk_id: 2,
    sk_unlock_value: mapIdOf(MapType.voidTower, 10),
    sk_cost_item1: INSCRIPTION_DUST,
    sk_cost_num1: 40,
    sk_cost_item2: Item.inscriptionChip,
    sk_cost_num2: 30,
  },
];

const inscriptionItems = inscriptions.map(({ type, name, quality, isExclusive, rank }): [number, ItemContent] => [
  type,
  {
    name: `Mark of ${name}`,
    quality,
    page: INSCRIPTION_PAGE as Page,
    icon: `inscription_${type}_png`,
    desc: isExclusive ? 'An inscription. A piece takes only one exclusive mark.' : 'An inscription for wicked equipment.',
    from: [Func.inscriptionCompose],
    sells: [[Item.inscriptionChip, 10 * rank]],
  },
]);

/** The background for the head of a tip. */
function band(quality: number): Sketch {
  const [, base, dark] = hueOf(quality);
  const s = new Sketch(520, 140);
  return s.box(0, 0, 520, 140, 14, { fill: s.across(`${base}a0`, `${dark}10`) });
}

export const content: FeatureContent = {
  tables: [
    table('s_inscription_attr', ['sk_id'], attributeRows),
    groupedTable<s_inscription_word_item>('s_inscription_word', ['sk_tab'], wordRows),
    table<s_inscription_compose_item>('s_inscription_compose', ['sk_id'], recipeRows),
  ],
  functions: {
    [Func.inscriptionCompose]: { name: 'Inscriptions', desc: 'Make marks for wicked equipment.', icon: 'rune-stone', level: 50 },
    [Func.inscriptionSale]: { name: 'Sell Inscriptions', desc: 'Turn spare marks into chips.', icon: 'rune-stone', level: 50 },
  },
  items: {
    ...Object.fromEntries(inscriptionItems),
    [INSCRIPTION_DUST]: {
      name: 'Engraving Dust',
      quality: 4,
      page: Page.things,
      icon: 'powder-bag',
      desc: 'Inscriptions are made of it.',
      to: Func.inscriptionCompose,
      from: [Func.voidShop],
    },
    [Item.inscriptionChip]: {
      name: 'Inscription Chip',
      quality: 5,
      page: Page.things,
      icon: 'broken-tablet',
      desc: 'For a fine inscription.',
      to: Func.inscriptionCompose,
      from: [Func.inscriptionSale],
    },
  },
  pictures: () => ({
    ...Object.fromEntries(inscriptions.map(({ type, sign, rank }) => [`inscription_${type}_png`, medal(MOODS[rank - 1], sign)])),
    ...Object.fromEntries([6, 7, 8, 9].map((quality) => [`Nywbg090_${quality}_png`, band(quality)])),
  }),
  templates: {
    /** Recipe `n` of the window for composing. */
    InscriptionRecipe: ({ n, mood, sign, title, text }) => `
      <t:Banner id="g_comp${n}" mood="${mood}" sign="${sign}" title="${title}" text="${text}" width="672" height="320">
        <t:Panel dark="1" left="24" width="420" bottom="24" height="140">
          <t:Row gap="24" left="20" top="20">
            <t:Times to="1"><s:Group id="g_cost_item${n}{n}"><t:Cost id="item_num${n}{n}" iconId="item_icon${n}{n}"/></s:Group></t:Times>
          </t:Row>
          <t:Check id="check_comp${n}" dark="1" label="Use this recipe" left="20" bottom="18"/>
        </t:Panel>
        <t:Pill group="g_unlock${n}" id="unlock_desc${n}" sign="padlock" tone="gold" right="20" top="16"/>
      </t:Banner>`,
  },
};
