import type { SkinTemplate } from '#core/skin/templates';
import { rest } from '#world/content/kit';

const BUILDS = [
  { name: 'Bricks', mood: 'forest', sign: 'brick_pile' },
  { name: 'Wall', mood: 'frost', sign: 'stone_wall' },
  { name: 'Tower', mood: 'rose', sign: 'stone_tower' },
];
/** The positions of the boxes, as parts of their bar's length. */
const BOXES = [0.3, 0.6, 1];

const extraItem = `
  <s:Group id="g_extra_item" right="10" top="172" width="60" height="60" touchChildren="false">
    <s:Image source="ui_round_png" width="60" height="60"/><s:Image id="extra_item_icon" left="6" top="6" width="48" height="48"/>
  </s:Group>`;

const column = ({ name, mood, sign }: (typeof BUILDS)[number], n: number, gains: string) => `
  <t:Panel width="100%" height="410">
    <s:Group width="222" horizontalCenter="0" top="0" bottom="0">
      <t:Text tone="accent" size="27" text="${name}" horizontalCenter="0" top="14"/>
      <s:Image source="emblem_${mood}_${sign}_png" horizontalCenter="0" top="36" width="150" height="150"/>
      <t:Row down="1" gap="2" left="30" top="182">${gains}</t:Row>
      <t:Text id="giftVal${n}" size="22" lineSpacing="9" left="66" top="185"/>${n === BUILDS.length ? extraItem : ''}
      <t:Cost id="costNum${n}" iconId="costItem${n}" tone="ink" horizontalCenter="0" bottom="86"/>
      <t:Button id="btnBuild${n}" dye="gold" small="1" label="Build" width="176" height="62" horizontalCenter="0" bottom="18"/>
      <t:Dot id="flagBuild${n}" right="14" bottom="60"/>
      <s:Image id="img_build_end${n}" source="medal_forest_check_mark_png" right="10" top="46" width="64" height="64"/>
    </s:Group>
  </t:Panel>`;

const box = (share: number, n: number) => `
  <t:HallChest n="${n}" effect="BoxEft" along="${100 * share}%">
    <t:Dot id="flagBox${n}" right="-4" top="0"/><t:Text id="box_goal${n}" tone="gold" size="21" horizontalCenter="0" top="96"/>
  </t:HallChest>`;

export const templates: Record<string, SkinTemplate> = {
  /**
   * A chest on a bar: the button `btnBox` and the group `effect`, both with the number `n`. `along="30%"` is its position on its parent.
   */
  HallChest: ({ n, effect, along, ...place }, inside) => {
    const chest = `
      <s:Group width="96" height="96"${along ? ' right="-48"' : rest(place)}>
        <s:Group id="${effect}${n}" width="96" height="96" touchChildren="false"/>
        <s:Button id="btnBox${n}" skinName="HallChestSkin" width="96" height="96"/>${inside}
      </s:Group>`;
    return along ? `<s:Group left="0" width="${along}" touchEnabled="false">${chest}</s:Group>` : chest;
  },

  /** A complete hall. `gains` are the pictures of the three items that a build brings. The first one is also that of the purse. */
  Hall: ({ title, mood, gains = '' }) => {
    const pictures = gains.split(',');
    const icons = pictures.map((picture) => `<s:Image source="${picture}" width="30" height="30"/>`).join('');
    return `
      <t:ModePage title="${title}" mood="${mood}" rule="btnRule">
        <t:Panel dark="1" left="20" right="20" top="4" height="190">
          <t:Text id="box_build_val" tone="gold" size="24" left="28" top="16"/>
          <t:Text id="box_build_people" tone="mist" size="22" right="28" top="18"/>
          <s:Group left="30" right="70" top="52" bottom="0" touchEnabled="false">
            <t:Bar id="box_bar" left="0" right="0" top="46" height="26"/>
            ${BOXES.map((share, i) => box(share, i + 1)).join('')}
          </s:Group>
        </t:Panel>
        <t:Row gap="7" left="20" right="20" top="204">${BUILDS.map((build, i) => column(build, i + 1, icons)).join('')}</t:Row>
        <t:Panel left="20" right="20" top="624" bottom="132">
          <t:Heading text="Record" top="12"/><t:List id="list_build" gap="0" left="24" right="24" top="52" bottom="16"/>
        </t:Panel>
        <t:Purse id="family_devote" icon="${pictures[0]}" wide="210" right="28" bottom="38"/>
      </t:ModePage>`;
  },
};
