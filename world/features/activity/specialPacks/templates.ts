import type { SkinTemplate } from '#core/skin/templates';

export const templates: Readonly<Record<string, SkinTemplate>> = {
  RechargePackPage: ({ mood, sign, title }) => `
    <t:ActPage mood="${mood}" sign="${sign}" title="${title}" text="On sale for as long as the draw runs.">
      <t:ActTime id="lbl_time" left="26" top="-74"/>
      <t:PackStand mood="${mood}" sign="open_treasure_chest" heading="In this pack">
        <t:ActGoods names="1" top="80"/>
        <t:Button id="btnBuy" dye="gold" width="280" horizontalCenter="0" bottom="28"/>
      </t:PackStand>
    </t:ActPage>`,

  /** The game writes the price in tenths of the full one, which a 0 makes a percentage. */
  DiamondPackPage: ({ mood, sign, title }) => `
    <t:ActPage mood="${mood}" sign="${sign}" title="${title}" text="The first one is the cheapest." time="1">
      <t:PackStand mood="${mood}" sign="price_tag" heading="On sale">
        <t:Slot id="reward_item" size="132" horizontalCenter="0" top="78"/>
        <t:Row gap="0" horizontalCenter="0" bottom="122">
          <t:Text id="discount_num" tone="bad" size="30"/><t:Text tone="bad" size="30" text="0%"/><t:Text size="24" text=" of the full price"/>
        </t:Row>
        <s:Button id="btnbuy" skinName="btn_priceSkin" icon="thing_diamond_png" width="280" height="78" horizontalCenter="0" bottom="28"/>
      </t:PackStand>
    </t:ActPage>`,
};

const page = (kind: 'Recharge' | 'Diamond', mood: string, sign: string, title: string) =>
  `<s:Skin><t:${kind}PackPage mood="${mood}" sign="${sign}" title="${title}"/></s:Skin>`;

export const skins = {
  Act_SoulTreeRechargeSkin: page('Recharge', 'forest', 'mine_wagon', 'Rune Mine Pack'),
  Act_ArcaneRechargeSkin: page('Recharge', 'void', 'spell_book', 'Talent Box Pack'),
  Act_MagicRechargeSkin: page('Recharge', 'night', 'magic_swirl', 'Magic Pack'),
  Act_SoulTreeBuySkin: page('Diamond', 'forest', 'mine_wagon', 'Rune Mine Sale'),
  Act_TalentBoxGiftSkin: page('Diamond', 'void', 'spell_book', 'Talent Box Sale'),
  Act_MagicLotteryGiftSkin: page('Diamond', 'night', 'magic_swirl', 'Magic Sale'),
  Act_WishRechargeSkin: page('Diamond', 'rose', 'falling_star', 'Wish Sale'),
};
