import { type FeatureContent, lettering, scenery } from '#world/content/kit';

const DIAMONDS = `
  <s:Group width="146" height="170">
    <t:Slot id="item99" horizontalCenter="0" top="0"/><t:Text id="itemName99" size="20" left="0" right="0" top="118" textAlign="center"/>
  </s:Group>`;

const dailyPack = (title: string, mood: string, sign: string, inside = '') => `
  <s:Skin>
    <t:DailyPackWindow title="${title}" mood="${mood}" sign="${sign}" heading="Three packs a day" text="Buy one, claim it, and the next is offered.">
      <t:Panel left="28" right="28" top="318" bottom="128">
        <t:Row gap="6" horizontalCenter="0" top="30">${DIAMONDS}<t:ActGoods to="2" names="1"/></t:Row>${inside}
      </t:Panel>
      <t:Button id="btnBuy" dye="gold" width="280" height="78" horizontalCenter="0" bottom="34"/>
      <t:Claimed id="img_done" horizontalCenter="0" bottom="34"/>
    </t:DailyPackWindow>
  </s:Skin>`;

export const content: FeatureContent = {
  pictures: () => ({
    ywwd351_1_1_png: scenery('gold', 620, 520),
    ywwd351_1_2_png: lettering('Hero of the Light', 'gold', 40),
    ywwd351_2_1_png: scenery('void', 620, 520),
    ywwd351_2_2_png: lettering('Hero of the Dark', 'void', 40),
  }),
  templates: {
    /**
     * A window with packs that are available again at midnight. What is inside is placed on the window itself. The banner ends 306 pixels
     * below the top.
     */
    DailyPackWindow: ({ title, mood, sign, heading, text, height = '710' }, inside) => `
      <t:Window title="${title}" width="680" height="${height}">
        <t:Banner mood="${mood}" sign="${sign}" title="${heading}" text="${text}" left="28" right="28" top="66">
          <t:ActTime id="lbl_time" text="Renewed in" left="24" bottom="22"/>
        </t:Banner>${inside}
      </t:Window>`,

    /** The diamonds and items of a pack, without their names, and the number of packs that are left. */
    TierGoods: () => `
      <t:Row gap="8" horizontalCenter="0" top="30"><t:Slot id="item99"/><t:Times to="3"><t:Slot id="item{n}"/></t:Times></t:Row>
      <t:Text id="leftNum" tone="quiet" size="22" horizontalCenter="0" bottom="24"/>`,
  },
  skins: {
    ActCompassRechargeSkin: dailyPack(
      'Needle Packs',
      'sea',
      'compass',
      '<t:Text id="buy_num" tone="quiet" size="22" horizontalCenter="0" bottom="22"/>',
    ),
    ActEudemonRechargeSkin: dailyPack('Packs for Keepers', 'forest', 'dragon_head'),
  },
};
