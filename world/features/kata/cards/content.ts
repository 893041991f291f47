/*
 * Builds the tables, items, packages, prices and markup templates of the kata cards out of the
 * short lists in kinds. Quality and star are folded into one step from 1 to 12, which sets both
 * the strength of a card and what it gives back. The card id ties the parts together, being the
 * key of the table row and of the item alike. The rules read these rows when they answer a
 * request, so a changed formula here changes costs and strength without a change there.
 */
import type { s_kata_task_item } from '#game/data/tables/s_kata_task';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { BuyType } from '#wire/BuyType';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import type { ItemContent } from '#world/content/FeatureContent';
import { type FeatureContent, fill, type Goods, idOf, idsOf, Page, rest, table } from '#world/content/kit';
import { Counter } from '#world/content/tables/goals';
import { TaskCounter } from '#world/features/hub/tasks/content';
import { kataCard, kinds, masteryPercent, QUALITIES, relations, STARS, TIERS } from './kinds';
import { pictures } from './pictures';

/**
 * Gift ids 1 to 12 of this block are taken, one for each step, and cards of the same step share a
 * package.
 */
const ids = idsOf('eudemon', 10);

/** The number of positions in the bag: at first, and the most that can be opened. */
export const FIRST_PLACES = 12;
/**
 * Counts the main and the extra bag together, as both are one list of positions.
 */
const ALL_PLACES = 30;

const HEALTH = 1;
const ATTACK = 2;
const DEFENCE = 3;
/**
 * The keys are the possible values of `raises` in a relation, so a new kind of value needs a name
 * here too.
 */
const VALUE_NAMES = { nHp: 'health', nAtk: 'attack', nDef: 'defence' };

/** The twelve steps of a card, counted from 1. */
const stepOf = (quality: number, star: number): number => (quality - QUALITIES[0]) * STARS.length + star;
/**
 * Quality 5 with 1 star is step 1, quality 6 with 1 star is step 4, and quality 8 with 3 stars is
 * step 12.
 */
const steps = QUALITIES.flatMap((quality) => STARS.map((star) => ({ quality, star, step: stepOf(quality, star) })));
const cards = kinds.flatMap((kind) => steps.map((step) => ({ ...kind, ...step, id: kataCard(kind.kind, step.quality, step.star) })));

/**
 * Strength is the sum of the steps so far: 1, 3, 6 and so on up to 78, so each step adds more than
 * the one before. A Crouching Tiger with shares 2, 4, 1 has 200 health, 40 attack and 5 defence at
 * step 1, and three times that at step 2. The picture name joins mood and sign with underscores,
 * as in icon_ember_tiger_head_png.
 */
const cardRows = cards.map(({ id, name, sign, mood, tags, shares: [health, attack, defence], quality, star, step }) => {
  const strength = (step * (step + 1)) / 2;
  const picture = `${mood}_${sign.replaceAll('-', '_')}_png`;
  // False below 3 stars and 0 for qualities 5 and 6, and both leave the description empty. Quality
  // 7 gives 1 and quality 8 gives 2.
  const mastery = star === STARS.length && masteryPercent(quality);
  return {
    sk_id: id,
    sk_card_name: name,
    sk_card_icon: `icon_${picture}`,
    sk_card_show: `emblem_${picture}`,
    sk_show_point_x: 10,
    sk_show_point_y: 5,
    sk_desc: mastery ? `Mastery at 3 stars: all heroes gain ${mastery}% health.` : '',
    sk_sell_package: ids.gift(step),
    sk_tag1: tags[0],
    sk_tag2: tags[1],
    sk_attr_type1: HEALTH,
    sk_attr_val1: 100 * health * strength,
    sk_attr_type2: ATTACK,
    sk_attr_val2: 10 * attack * strength,
    sk_attr_type3: DEFENCE,
    sk_attr_val3: 5 * defence * strength,
  };
});

/** A first star costs any cards, the others cost copies. */
const starRows = steps
  .slice(1)
  .map(({ quality, star }) => ({ sk_qua: quality, sk_star: star, sk_cost_self: Number(star > 1), sk_cost_num: star === 2 ? 1 : 2 }));

/**
 * One row for each relation and tier. The percentage is that of the whole tier, not an addition to
 * the lower one: Earth shows 4%, 6% and 8%. The rules compute the same product themselves, so the
 * text and the effect must change together.
 */
const relationRows = Object.entries(relations).flatMap(([type, { name, family, picture, raises, percent }]) =>
  TIERS.map((needed) => ({
    sk_relation_type: Number(type),
    sk_relation_num: needed,
    sk_relation_icon: picture,
    sk_relation_name: name,
    sk_relation_type_name: family,
    sk_desc: `all heroes gain ${percent * needed}% ${VALUE_NAMES[raises]}`,
  })),
);

/**
 * Only the number of gifts matters here, which makes two tasks for each position that has one.
 * Position 1 asks for level 10 and 5 maps with the ids 10 and 11, position 2 for level 18 and 9
 * maps with the ids 20 and 21.
 */
const taskRows = ZX_GLOBAL.KATA_POS_GIFT.flatMap((_, i) => {
  const [level, maps] = [10 + 8 * i, 5 + 4 * i];
  return [
    { sk_achieve_type: TaskCounter.level, sk_achieve_val: level, sk_desc: `Reach level ${level}` },
    { sk_achieve_type: Counter.mapsPassed, sk_achieve_val: mapIdOf(MapType.mainLine, maps), sk_desc: `Pass ${maps} maps of the main line` },
  ].map((task, n) => ({ sk_id: 10 * (i + 1) + n, sk_pos: i + 1, ...task }));
});

/**
 * Goes through the kinds in order and starts again after the eighth. The card has the lowest
 * quality and one star, as these are the defaults of its id.
 */
const positionGift = (i: number): Goods => [
  [kataCard(kinds[i % kinds.length].kind), 1],
  [Item.diamonds, 50],
];

/**
 * Dust grows with the square of the step, gold evenly: step 1 returns 10 dust and 2000 gold, step
 * 12 returns 1440 dust and 24000 gold.
 */
const returned = (step: number): Goods => [
  [Item.spiritDust, 10 * step ** 2],
  [Item.gold, 2000 * step],
];

const itemOf = ({ name, quality, sign, star }: (typeof cards)[number]): ItemContent => ({
  name,
  quality,
  page: Page.none,
  icon: sign,
  desc: `A kata card with ${star} of ${STARS.length} stars.`,
});

export const content: FeatureContent = {
  tables: [
    table('s_kata_card', ['sk_id'], cardRows),
    table('s_kata_card_star', ['sk_qua', 'sk_star'], starRows),
    table('s_kata_card_relation', ['sk_relation_type', 'sk_relation_num'], relationRows),
    table<s_kata_task_item & { sk_id: number }>('s_kata_task', ['sk_id'], taskRows),
  ],
  items: Object.fromEntries(cards.map((card) => [card.id, itemOf(card)])),
  packages: Object.fromEntries([
    ...steps.map(({ step }) => [ids.gift(step), returned(step)]),
    ...ZX_GLOBAL.KATA_POS_GIFT.map((gift, i) => [gift, positionGift(i)]),
  ]),
  prices: { [BuyType.kataPlace]: Array.from({ length: ALL_PLACES }, (_, i) => 20 * Math.max(0, i + 1 - FIRST_PLACES)) },
  references: { 's_kata_card.sk_id': 'item', 's_kata_card.sk_sell_package': 'gift' },
  pictures,
  templates: {
    /** One of the eudemons that open the kata cards, with the number `n`. */
    KataEudemon: ({ n }) => `
      <s:Group width="204" height="226">
        <t:Cell look="dark"/>
        <s:Image source="ui_pedestal_png" horizontalCenter="0" bottom="38" width="170" height="50"/>
        <s:UIMapRole id="role${n}" horizontalCenter="0" bottom="62" width="160" height="150" touchEnabled="false"/>
        <s:Image id="nocard${n}" source="sign_help_png" horizontalCenter="0" top="40" width="96" height="96" alpha="0.5"/>
        <t:Row id="g_name${n}" gap="4" horizontalCenter="0" bottom="10"><s:Image id="imgType${n}" width="28" height="28"/><t:Text id="name${n}" tone="light" size="20"/></t:Row>
      </s:Group>`,

    /** The front of a card. It is drawn with 132 by 172 pixels and shown at `scale`. */
    KataCard: ({ scale = '1', ...values }) =>
      `<s:Component skinName="KataCard_PortraitSkin" scaleX="${scale}" scaleY="${scale}"${rest(values)}/>`,

    /** A place for a card. `card`, `lock` and `dot` are the names of its parts. What is inside is placed below the card. */
    KataPlace: ({ card = '', lock, dot, scale = '1', ...values }, inside) => `
      <s:Group width="${Math.round(132 * Number(scale))}" height="${Math.round(172 * Number(scale))}"${rest(values)}>
        <s:Image source="kata_place_png" ${fill}/>${inside}
        ${lock ? `<s:Image${idOf(lock)} source="ui_lock_png" horizontalCenter="0" verticalCenter="0" width="42" height="48"/>` : ''}
        <t:KataCard id="${card}" scale="${scale}"/>${dot ? `<t:Dot id="${dot}" right="0" top="0"/>` : ''}
      </s:Group>`,
  },
};
