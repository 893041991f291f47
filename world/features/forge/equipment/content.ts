/*
 * Derives the tables, items, settings, pictures and tip templates of equipment from the list of
 * stars and a few base amounts. The suit rows are computed once and feed two tables, one with a
 * row for each profession and one grouped by star. Forging prices and camp shares follow from the
 * distance to the first god star or from the side of it on which a star lies. The ids of the two
 * materials are exported, so that other features can sell them or pay with them.
 */
import { qualityConstants } from '#game/data/constants/quality';
import { EQUIP_POSITIONS, previewType } from '#game/ui/forge/equipment/equipNumbers';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { dyed, signPicture } from '#world/content/art/signs';
import { type FeatureContent, fill, groupedTable, idsOf, Page, Sketch, table } from '#world/content/kit';
import { EQUIP_STARS, equipmentRows, FIRST_GOD_STAR, gear, LAST_EQUIP_STAR } from '#world/content/tables/equipment';

const ids = idsOf('forge', 1);
export const GOD_IRON = ids.item(1);
export const CAMP_SEAL = ids.item(2);

/**
 * Lower stars get no suit row, so pieces below it bring no set bonus. The `counts` entry for the
 * suit table starts at the same number.
 */
const FIRST_SUIT_STAR = 4;
/** From this star on, a new piece belongs to a camp. */
export const FIRST_CAMP_STAR = 16;
/**
 * Every profession gets the same suit rows, as the table is keyed by profession as well.
 */
const PROFESSIONS = [1, 2, 3, 4];

/** The bonuses for 2, 3 and 4 pieces: an attribute with its amount for each star, and a rate for each god level. */
const BONUSES = [
  { sk_num: 2, type: 1, perStar: 60, godType: 14 },
  { sk_num: 3, type: 3, perStar: 6, godType: 6 },
  { sk_num: 4, type: 2, perStar: 10, godType: 13 },
];

/**
 * Two pieces of star 4 give 60 * 4 = 240 of attribute 1. The god amount is 0 below
 * `FIRST_GOD_STAR`, 200 at that star and 400 at the next, because the difference is raised by one
 * and cut off at zero.
 */
const suits = EQUIP_STARS.filter((star) => star >= FIRST_SUIT_STAR).flatMap((sk_star) =>
  BONUSES.map(({ sk_num, type, perStar, godType }) => ({
    sk_star,
    sk_num,
    sk_attr_type1: type,
    sk_attr_val1: perStar * sk_star,
    sk_god_attr_type1: godType,
    sk_god_attr_val1: 200 * Math.max(0, sk_star - FIRST_GOD_STAR + 1),
  })),
);

/**
 * A row has the id of the piece that the forging makes, not of the one that goes in. That is why
 * the first god star has no row: no forging leads to it.
 */
const forgings = equipmentRows
  .filter(({ sk_star }) => sk_star > FIRST_GOD_STAR)
  .map(({ sk_id, sk_star }) => {
    // Step 1 costs 2 pieces, 20 God Iron and 500,000 gold. Step 3 costs 4 pieces, 60 God Iron and
    // 1,500,000 gold.
    const step = sk_star - FIRST_GOD_STAR;
    // The material pieces have the star just below the first god star at every step; only their
    // number grows.
    const materials = { sk_cost_equip_num: 1 + step, sk_cost_equip_star: FIRST_GOD_STAR - 1 };
    return {
      sk_id,
      ...materials,
      sk_cost_item1: GOD_IRON,
      sk_cost_num1: 20 * step,
      sk_cost_item2: Item.gold,
      sk_cost_num2: 500_000 * step,
    };
  });

/**
 * Pairs of an item id and its description, ready for `Object.fromEntries`. They stand for a piece
 * whose profession is still open, so each star and position needs just one.
 */
const previews = EQUIP_STARS.filter((star) => star < FIRST_GOD_STAR).flatMap((star) =>
  EQUIP_POSITIONS.map((position) => {
    // The quality sets both the name and the first digit of the icon, so all stars of one quality
    // share an outline.
    const quality = qualityConstants.GetEquipQua(star);
    const name = `Any ${qualityConstants.GetQua2Str(quality)} ${qualityConstants.GetEquipPosName(position)}`;
    return [
      previewType(position, star),
      { name, quality, page: Page.none, icon: `ywbg209_${quality}${position}_png`, desc: 'Of any profession.' },
    ];
  }),
);

/**
 * The names must match the icons of the previews. The place in `gear[0]` plus one is taken as the
 * position, so the order of that list matters. Quality 1 uses dye 0.
 */
const outlines = () =>
  [1, 2, 3, 4, 5, 6, 7, 8].flatMap((quality) =>
    gear[0].map(([, name], place) => [`ywbg209_${quality}${place + 1}_png`, signPicture(name, 96, dyed(quality - 1))]),
  );

const plate = (colour: string) => new Sketch(130, 30).box(0, 0, 130, 30, 14, { fill: colour });

/**
 * `RAND_EQUIP_CAMP_CONSUME_MIN_STAR` does more than its name says: the rules also read it to
 * decide which pieces may be forged. The other two `RAND_EQUIP_CAMP_CONSUME` settings are the
 * price of a new camp.
 */
export const content: FeatureContent = {
  settings: {
    GOD_EQUIP_MAX_STAR: LAST_EQUIP_STAR,
    RAND_EQUIP_CAMP_CONSUME_MIN_STAR: FIRST_GOD_STAR,
    RAND_EQUIP_CAMP_CONSUME_TYPE: CAMP_SEAL,
    RAND_EQUIP_CAMP_CONSUME_NUM: 2,
  },
  items: {
    ...Object.fromEntries(previews),
    [GOD_IRON]: {
      name: 'God Iron',
      quality: 6,
      page: Page.things,
      icon: 'metal-bar',
      desc: 'Forges god equipment.',
      to: Func.equipCompound,
      from: [Func.ingotShops],
    },
    [CAMP_SEAL]: {
      name: 'Camp Seal',
      quality: 5,
      page: Page.things,
      icon: 'wax-seal',
      desc: 'Two of them draw a new camp for god equipment.',
      to: Func.heroList,
      from: [Func.ingotShops],
    },
  },
  tables: [
    table(
      's_equip_star_suit',
      ['sk_profession', 'sk_star', 'sk_num'],
      PROFESSIONS.flatMap((sk_profession) => suits.map((suit) => ({ sk_profession, ...suit }))),
    ),
    groupedTable(
      's_equip_suit',
      ['sk_suit_id'],
      suits.map(({ sk_star, sk_attr_type1, sk_attr_val1 }) => ({ sk_suit_id: sk_star, sk_attr_type1, sk_attr_val1 })),
    ),
    table(
      's_equip_camp_attr',
      ['sk_star'],
      EQUIP_STARS.filter((star) => star >= FIRST_CAMP_STAR).map((sk_star) => ({
        sk_star,
        sk_percent: sk_star < FIRST_GOD_STAR ? 0.1 : 0.25,
      })),
    ),
    table('s_god_equip_star', ['sk_id'], forgings),
  ],
  counts: {
    's_equip_star_suit.sk_star': { of: 'equipment star', first: FIRST_SUIT_STAR },
    's_equip_camp_attr.sk_star': { of: 'equipment star', first: FIRST_CAMP_STAR },
  },
  // A function, so the outlines are drawn when the pictures are asked for and not when the module
  // loads.
  pictures: () => ({ ...Object.fromEntries(outlines()), ywbg649_1_png: plate('#0d1330'), ywbg649_2_png: plate('#2f7a1c') }),
  templates: {
    /** The head of a tip, with the slot `item` and the name `nameId`. What is inside is placed below the name. */
    TipHead: ({ nameId, bandId }, inside) => `
      <s:Group width="540" height="130">
        ${bandId ? `<s:Image id="${bandId}" ${fill}/>` : ''}<t:Slot id="item" left="10" top="10"/>
        <t:Text id="${nameId}" tone="light" size="29" left="138" right="8" top="16" maxLines="1"/>
        <t:Row gap="10" left="138" top="70" height="40">${inside}</t:Row>
      </s:Group>`,
    /** A part of a tip, with a dark background as high as its lines. */
    TipBlock: ({ id, title }, inside) => `
      <s:Group${id ? ` id="${id}"` : ''} width="540">
        <t:Dark ${fill}/>
        <t:Row down="1" gap="6" left="20" right="20" top="14" bottom="16"><t:Text tone="gold" size="23" text="${title}" width="500"/>${inside}</t:Row>
      </s:Group>`,
    /** An attribute in a `TipBlock`, with a note on its right. */
    TipLine: ({ id, iconId, textId, noteId, noteTone = 'mist' }) => `
      <s:Group${id ? ` id="${id}"` : ''} width="500" height="34">
        <s:Image id="${iconId}" width="30" height="30" verticalCenter="0"/><t:Text id="${textId}" tone="light" size="22" left="40" verticalCenter="0"/>
        ${noteId ? `<t:Text id="${noteId}" tone="${noteTone}" size="20" right="0" verticalCenter="0"/>` : ''}
      </s:Group>`,
    /** A tip as high as its content. */
    Tip: (_values, inside) =>
      `<t:Window close="" width="596"><t:Row down="1" gap="10" left="28" right="28" top="30" bottom="30">${inside}</t:Row></t:Window>`,
    // `Times` repeats a line and puts its number in place of `{n}`, counting from 0, so code finds
    // `suit_attr0` and `suit_attr1`. The base lines pass no `noteId` and therefore have no note on
    // the right.
    EquipBlocks: ({ title }) => `
      <t:TipBlock title="${title}"><t:Times to="3"><t:TipLine id="g_base{n}" iconId="base_icon{n}" textId="base_attr{n}"/></t:Times></t:TipBlock>
      <t:TipBlock id="g_suit" title="Set"><t:Times to="2"><t:TipLine id="g_suit{n}" iconId="suit_icon{n}" textId="suit_attr{n}" noteId="suit_num{n}"/></t:Times></t:TipBlock>`,
  },
};
