import type { SkinTemplate } from '#core/skin/templates';

export const templates: Readonly<Record<string, SkinTemplate>> = {
  /**
   * A window with packs on tabs, which are numbered up to `last`. `suffix` is added to the names of the discount's parts. What is inside is
   * placed on the banner.
   */
  TierWindow: ({ title, mood, sign, heading, text, last = '5', suffix = '' }, inside) => `
    <t:Window title="${title}" width="690" height="850">
      <t:Banner mood="${mood}" sign="${sign}" title="${heading}" text="${text}" left="28" right="28" top="66">${inside}</t:Banner>
      <s:Scroller scrollPolicyV="off" left="34" right="34" top="316" height="72">
        <t:Row gap="4" align="bottom">
          <t:Times to="${last}">
            <s:Group id="g{n}" width="152" height="72">
              <s:ToggleButton id="btnTab{n}" skinName="PriceTabSkin" left="0" right="0" bottom="0"/><t:Dot id="flag{n}" right="0" top="0"/>
            </s:Group>
          </t:Times>
        </t:Row>
      </s:Scroller>
      <t:Panel left="28" right="28" top="386" bottom="128">
        <t:ActGoods names="1" top="34"/>
        <t:Row gap="20" horizontalCenter="0" top="228">
          <s:Group id="dis_G" height="44">
            <s:Image source="ui_tag_png" left="0" right="0" top="0" bottom="0"/>
            <t:Row gap="0" left="16" right="16" verticalCenter="0"><t:Text id="discount_num${suffix}" tone="light" size="26"/><t:Text tone="light" size="26" text="% off"/></t:Row>
          </s:Group>
          <t:Row id="dis${suffix}" gap="8"><t:Text tone="quiet" size="24" text="Usually"/><t:Text id="price${suffix}" tone="bad" size="24"/></t:Row>
        </t:Row>
        <t:Text id="lb_tip" tone="accent" size="22" text="Buy the packs before this one first." horizontalCenter="0" bottom="22" visible="false"/>
      </t:Panel>
      <t:Button id="btnGet" dye="gold" width="300" horizontalCenter="0" bottom="34"/>
    </t:Window>`,

  /** The price on the banner, when there is nothing else. */
  TierPrice: () => `
    <t:Row gap="10" left="30" bottom="26"><t:Text tone="light" size="26" text="Only"/><t:Text id="needNum" tone="gold" size="44"/><t:Text tone="light" size="26" text="CNY"/></t:Row>`,
};
