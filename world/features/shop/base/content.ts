/*
 * Supplies the look that shop windows share: pictures made from a shop's name, and templates for
 * the page, the shelves and the card of a single article. shopPictures names its pictures after
 * the shop type, so each type yields its own banner and tab lettering. The templates are functions
 * that turn attributes and inner markup into a string of markup; a window passes in what is
 * special to it, and the template decides where that goes.
 */
import type { MoodName } from '#world/content/art/moods';
import type { FeatureContent } from '#world/content/kit';
import { banner, letter, lettering } from '#world/content/kit';
import { fill, rest } from '#world/content/skins/attributes';
import { shopkeeper } from './shopkeeper';

/**
 * The banner of a shop with the shop's name, and the name for its tab: `pictures: () => shopPictures({ 68: ['Heroes', 'dusk', 'swordman']
 * })`.
 */
export const shopPictures = (looks: Readonly<Record<number, readonly [name: string, mood: MoodName, sign: string]>>) =>
  Object.fromEntries(
    Object.entries(looks).flatMap(([shopType, [name, mood, sign]]) => [
      [`yw205_${shopType}_jpg`, letter(banner(mood, sign), name, 'gold', { size: 54, x: 34, top: 52, anchor: 'start' })],
      [`Nywwd004_${shopType}_png`, lettering(name, 'gold', 25)],
    ]),
  );

/**
 * The button fills the group of 176 by 64, and the dot comes after it so that it is drawn on top,
 * sticking out a little over the upper right corner. The row that holds the tabs sits 26 from the
 * bottom, so they reach up to 90 and stay below the list sheet, which ends at 136. The mark {n}
 * keeps the ids of repeated tabs apart.
 */
const TAB = `
  <s:Group id="g_tab{n}" width="176" height="64">
    <s:ToggleButton id="btnTab{n}" skinName="Shop_TabSkin" ${fill}/><t:Dot id="img_flag{n}" right="-2" top="-6"/>
  </s:Group>`;

/**
 * Order matters inside these templates, as later elements cover earlier ones: GoodsCard puts the
 * inner markup last. Its heights are tight. On a skin of 268 the price begins at 268 - 10 - 54 =
 * 204, just where the description ends, at 162 + 42. In Shop, an empty topBar leaves the attribute
 * out, and other text turns it on. SoldOut spreads the caller's values after its own text, so a
 * caller can replace the wording.
 */
export const content: FeatureContent = {
  templates: {
    /** The page of a `WndShopBase`. What is inside is drawn on top of it. */
    Shop: ({ title, mood, topBar = '' }, inside) => `
      <t:Page title="${title}" mood="${mood}" rule="btnRule"${topBar && ' topBar="1"'}>
        <t:Banner imageId="img_bg" left="24" right="24" top="0">
          <t:Row id="g_normal" gap="20" left="24" bottom="18" height="60">
            <t:Purse id="price_num0" iconId="price_icon0" add="btnAddCost" wide="200"/>
            <t:Pill id="freshTime" group="g_time" sign="hourglass"/>
            <s:Group>
              <s:Button id="btnRefresh" skinName="btn_price_blueSkin" width="200" height="60"/><t:Dot id="refresh_flag" right="-6" top="-8"/>
            </s:Group>
          </t:Row>
        </t:Banner>
        <t:ListSheet left="24" right="24" top="250" bottom="136">
          <t:Grid id="list_goods" left="13" right="13" top="14" bottom="14"/>
        </t:ListSheet>
        <t:Row gap="4" right="20" bottom="26"><t:Times to="3">${TAB}</t:Times></t:Row>
        ${inside}
      </t:Page>`,

    /** The banner and the list of a `WndShopUnlockBase`. What is inside is placed on the banner. */
    Shelves: ({ mood, title, text, ...others }, inside) => `
      <s:Group${rest(others)}>
        <t:Banner mood="${mood}" title="${title}" text="${text}" left="0" right="0" top="0">
          <t:Anchor id="ani" right="110" bottom="8"/>
          <s:Group id="btnRule" right="12" top="12"><t:Rule id="btnTip"/></s:Group>
          ${inside}
        </t:Banner>
        <t:Panel left="0" right="0" top="250" bottom="92"><t:List id="DataList" left="12" right="12" top="14" bottom="14"/></t:Panel>
        <t:Panel id="g_next" dark="1" left="0" right="0" bottom="0" height="86">
          <t:Text id="desc" tone="light" size="22" left="24" right="180" verticalCenter="0"/>
          <t:Button id="btnNextShow" small="1" label="Preview" width="148" height="58" right="16" verticalCenter="0"/>
        </t:Panel>
      </s:Group>`,

    /** The stamp on goods that are sold out. */
    SoldOut: (values) => `<t:Tag rotation="-10"${rest({ text: 'Sold out', ...values })}/>`,

    /** The parts for `WndShopBase_tbl`, for a skin of 210 by 268 pixels. What is inside is drawn on top of them. */
    GoodsCard: (_, inside) => `
      <s:Group id="g_shop" left="0" right="0" top="0" bottom="0" touchChildren="false">
        <t:Cell/>
        <t:Text id="item_name" size="20" left="8" right="8" top="14" textAlign="center" maxLines="1"/>
        <t:Slot id="item" horizontalCenter="0" top="48"/>
        <t:Text id="desc_num" size="20" left="8" right="8" top="162" height="42" textAlign="center" verticalAlign="middle"/>
        <s:Group id="g_price" left="20" right="20" bottom="10" height="54">
          <s:Image source="ui_btn_gold_png" left="0" right="0" top="0" bottom="0"/>
          <t:Cost id="costNum" iconId="costItem" horizontalCenter="0" bottom="12"/>
        </s:Group>
        <s:Group id="g_sellOut" horizontalCenter="0" top="48" width="110" height="110" visible="false">
          <s:Rect id="bak_role" fillColor="0x141B3C" fillAlpha="0.6" ellipseWidth="30" ellipseHeight="30" width="110" height="110"/>
          <s:Rect id="bak_item" fillColor="0x141B3C" fillAlpha="0.6" ellipseWidth="20" ellipseHeight="20" width="110" height="110"/>
          <t:SoldOut x="2" y="48"/>
        </s:Group>
        <s:Image id="discount_img" source="ui_tag_png" left="4" top="42" width="104" height="32"/>
        <t:Text id="discount_num" tone="light" size="20" left="4" top="47" width="104" textAlign="center"/>
        <t:Dot id="flag" right="0" top="0"/>${inside}
      </s:Group>`,
  },
  // The effect has a single animation, ani, drawn by the shopkeeper module. Shelves has an anchor
  // with the same id on its banner.
  effects: () => ({ zhenbaogelaobang: { ani: shopkeeper } }),
};
