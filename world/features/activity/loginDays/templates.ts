import type { SkinTemplate } from '#core/skin/templates';
import { fill, rest } from '#world/content/kit';

const times = (count: number, write: (n: number) => string) => Array.from({ length: count }, (_, n) => write(n)).join('');

const GAP = 8;

/** Rows for the days, of equal height. `slot` returns the name of a day's slot, and `button` the attributes of its button. */
function dayRows(count: number, slot: (day: number, n: number) => string, button: (day: number) => string): string {
  const row = (day: number) => `
    <s:Group id="g${day}" height="100%">
      <t:Cell/>
      <s:Image source="ui_cell_dark_png" left="10" width="128" top="10" bottom="12"/>
      <t:Text id="title${day}" tone="gold" size="28" left="10" width="128" textAlign="center" verticalCenter="-1"/>
      <t:Row left="154" verticalCenter="-1">${times(3, (n) => `<t:Slot id="${slot(day, n)}" size="88"/>`)}</t:Row>
      <s:Button ${button(day)} right="18" width="168" height="62" verticalCenter="0"/>
      <t:Dot id="flag${day}" right="8" verticalCenter="-28"/>
    </s:Group>`;
  return `<t:Paper ${fill}/><t:Row down="1" align="justify" gap="${GAP}" left="14" right="14" top="14" bottom="14">${times(count, row)}</t:Row>`;
}

const CELL_HEIGHT = 190;

/** A dark background for the name of an item, since the colours of qualities are too light for paper. */
const namePlate = (id: string) => `
  <s:Rect fillColor="0x22306A" ellipseWidth="20" left="8" right="8" top="134" height="48"/>
  <t:Text id="${id}" tone="light" size="20" left="8" right="8" top="134" height="48" textAlign="center" verticalAlign="middle"/>`;

const picturedFace = (n: number) => `
  <t:Text id="showday${n}" tone="accent" size="23" horizontalCenter="0" top="8"/>
  <s:Image source="ui_glow_png" width="130" height="130" horizontalCenter="0" top="20"/>
  <s:Image id="showitem${n}" width="84" height="84" horizontalCenter="0" top="44"/>
  ${namePlate(`itemname${n}`)}`;

const slotFace = (n: number) => `
  <t:Text tone="accent" size="23" text="Day ${n + 1}" horizontalCenter="0" top="8"/>
  <t:Slot id="gift${n}" size="82" horizontalCenter="0" top="41"/>
  ${namePlate(`giftName${n}`)}`;

/** The first line has four days and the second three. The seventh day is twice as wide. */
function dayCell(n: number, width: number, face: string): string {
  const cell = (width - 3 * GAP) / 4;
  const place = `x="${(n % 4) * (cell + GAP)}" y="${n < 4 ? 0 : CELL_HEIGHT + GAP}"`;
  return `
    <s:Group id="g_day${n}" ${place} width="${n === 6 ? 2 * cell + GAP : cell}" height="${CELL_HEIGHT}" touchChildren="false">
      <t:Cell/><t:Cell id="sel${n}" look="on"/>
      <t:Anchor id="eff_get${n}" horizontalCenter="0" top="86" scaleX="1.3" scaleY="1.3"/>${face}
      <s:Group id="g_hasGet${n}" ${fill}>
        <s:Rect id="hasGetMask${n}" fillColor="0xF6E7C8" alpha="0.55" left="6" right="6" top="40" height="94"/>
        <s:Image id="imgstate${n}" source="ywwd190_png" horizontalCenter="0" verticalCenter="-8"/>
      </s:Group>
      <t:Dot id="flag_day${n}" right="-2" top="-2"/>
    </s:Group>`;
}

export const templates: Readonly<Record<string, SkinTemplate>> = {
  /** The rows of a page on which missed days can be bought back. */
  BuyBackDays: ({ count }) =>
    dayRows(
      Number(count),
      (day, n) => `item${3 * day + n}`,
      (day) => `id="btnBuy${day}" skinName="Activity_PriceButtonSkin"`,
    ),

  /** The five rows of a page of login gifts. */
  GiftDays: () =>
    dayRows(
      5,
      (day, n) => `item${day}${n}`,
      (day) => `id="btnGet${day}" skinName="Button_uf_redwSkin"`,
    ),

  /** The cells of a week, 388 pixels high. `width` is their width. With `slots="1"` they show an item's slot instead of its picture. */
  DayCells: (values, inside) => {
    const face = values.slots ? slotFace : picturedFace;
    const cells = times(7, (n) => dayCell(n, Number(values.width), face(n)));
    return `<s:Group height="${2 * CELL_HEIGHT + GAP}"${rest(values, 'slots')}>${cells}${inside}</s:Group>`;
  },

  /** The chosen day of a week: its name, its rewards in slots named `slots`, and its button. */
  ChosenDay: (values, inside) => `
    <t:Panel dark="1"${rest(values, 'slots')}>
      <t:Heading id="showDay" tone="gold" top="14"/>
      <t:Slots id="${values.slots ?? 'curItem'}" size="96" horizontalCenter="0" top="58"/>
      <s:Button id="btnGet" skinName="Button_uf_redwSkin" width="220" height="66" horizontalCenter="0" bottom="16"/>${inside}
    </t:Panel>`,

  /** One of three days side by side, with four rewards and a button that shows the price. */
  ReopenDay: ({ n }) => {
    const day = Number(n);
    const reward = (i: number) => `
      <s:Group x="${100 * (i % 2)}" y="${104 * Math.floor(i / 2)}" width="92" height="92">
        <t:Slot id="curItem${4 * day + i}" size="92"/>
        <s:Image id="g_hasGet${4 * day + i}" source="ywwd190_png" horizontalCenter="0" verticalCenter="0" touchEnabled="false"/>
      </s:Group>`;
    return `
      <t:Panel width="220" height="100%">
        <t:Text tone="accent" size="32" text="Day ${day + 1}" horizontalCenter="0" top="22"/>
        <s:Group left="0" right="0" top="62" bottom="388" touchEnabled="false">
          <s:Image source="emblem_noon_${['sunrise', 'sun', 'sunset'][day]}_png" width="170" height="170" horizontalCenter="0" verticalCenter="0"/>
        </s:Group>
        <s:Group left="14" bottom="184" touchEnabled="false">${times(4, reward)}</s:Group>
        <t:Row id="g_cost${day}" horizontalCenter="0" bottom="100"><t:Cost id="cost_num${day}" iconId="cost_icon${day}" tone="ink"/></t:Row>
        <s:Button id="btnGet${day}" skinName="Button_uf_redwSkin" width="176" height="66" horizontalCenter="0" bottom="26"/>
      </t:Panel>`;
  },
};
