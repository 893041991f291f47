import type { SkinTemplate } from '#core/skin/templates';
import { rest } from '#world/content/kit';

export const templates: Readonly<Record<string, SkinTemplate>> = {
  /** The pack on an offer's page, with the remaining time and the button. `timeId` is the name of the time's label. */
  OfferPack: (values) => `
    <t:Panel inner="560"${rest({ left: '0', right: '0', ...values }, 'timeId')}>
      <t:Heading text="In this pack" top="44"/>
      <t:ActGoods names="1" top="136"/>
      <t:Pill id="${values.timeId ?? 'leftTime'}" group="g_leftTime" sign="hourglass" tone="gold" horizontalCenter="0" bottom="156"/>
      <t:Button id="btnBuy" dye="gold" width="300" horizontalCenter="0" bottom="52"/>
      <t:Claimed id="img_done" horizontalCenter="0" bottom="52" visible="false"/>
    </t:Panel>`,

  /** A note below the pack. */
  OfferNote: (values) => `
    <t:Text tone="light" size="22" text="This offer is made once, and only to you." left="0" right="0" textAlign="center"${rest(values)}/>`,

  /** The hero of a breach offer in a scene. It must be at least 400 pixels high. */
  BreachHero: (values) => `
    <s:Group${rest(values)}>
      <s:Image source="breach_land_jpg" fillMode="cover" left="5" right="5" top="5" bottom="5"/>
      <s:Image source="ui_glow_png" right="0" bottom="10" width="380" height="380" alpha="0.7"/>
      <s:Image id="img_card" right="22" bottom="12" width="346" height="375"/>
      <s:Image source="ui_frame_png" left="0" right="0" top="0" bottom="0"/>
      <t:Row gap="10" left="28" top="34"><s:Image id="img_camp" width="52" height="52"/><t:Text id="lbl_name" tone="title" size="42"/></t:Row>
      <t:Text tone="light" size="23" text="has broken through. Take your hero further!" left="30" width="250" top="100" lineSpacing="4"/>
      <t:Button id="btnDtl" dye="blue" small="1" label="At the peak" width="190" left="26" bottom="84"/>
      <t:Pill id="lbl_time" group="g_leftTime" sign="hourglass" tone="gold" left="26" bottom="26"/>
    </s:Group>`,

  /** The pack of a breach offer. */
  BreachPack: () => `
    <t:Row gap="6" horizontalCenter="0" top="26">
      <t:Times to="3">
        <s:Group id="g_item{n}" width="140" height="170">
          <t:Slot id="item{n}" horizontalCenter="0" top="0"/><t:Text id="item_name{n}" size="20" left="0" right="0" top="118" textAlign="center" maxLines="2"/>
        </s:Group>
      </t:Times>
    </t:Row>
    <t:Text id="lbl_cost" tone="quiet" size="23" horizontalCenter="0" top="204"/>`,

  /** A popup that announces a pack. */
  OfferPopup: (values) => `
    <t:Window titleId="title" width="640" height="660">
      <t:Banner left="28" right="28" top="66"${rest(values)}>
        <t:Pill id="leftTime" sign="hourglass" tone="gold" left="24" bottom="22"/>
      </t:Banner>
      <t:Panel left="28" right="28" top="318" bottom="128">
        <t:Slots from="1" to="4" size="110" gap="18" horizontalCenter="0" verticalCenter="0"/>
        <s:Group id="gDesc" horizontalCenter="0" bottom="14"><t:Text id="desc" tone="accent" size="23"/></s:Group>
      </t:Panel>
      <t:Button id="btnBuy" dye="gold" width="280" horizontalCenter="0" bottom="34"/>
    </t:Window>`,
};

const page = (banner: string, timeId = 'leftTime') => `
  <s:Skin><t:ActPage ${banner}><t:OfferPack timeId="${timeId}" top="40" bottom="124"/><t:OfferNote bottom="66"/></t:ActPage></s:Skin>`;

export const skins: Readonly<Record<string, string>> = {
  PassMapGiftSkin: `
    <s:Skin><t:OfferPopup mood="gold" sign="open_treasure_chest" title="Well done!" text="A pack for you, for a short time only."/></s:Skin>`,
  ActTimeLimitedMainSkin: page('mood="forest" imageId="bg"', 'LeftTime'),
  ActTimeLimitBossSkin: page(
    'mood="ember" sign="dragon_head" title="Spoils of War" text="Stronger foes are waiting. Meet them well armed."',
  ),
  ActHeroicBiographyMainSkin: page(
    'mood="rose" sign="open_book" title="The Tale Goes On" text="For the chapters that are still to be written."',
  ),
  ActElementTowerMainSkin: `
    <s:Skin>
      <t:ActPage mood="night" imageId="img_bg">
        <t:Tabs id="btnTab" from="1" names="Water,Fire,Wind,Thunder" wide="160" horizontalCenter="0" top="6"/>
        <t:OfferPack top="68" bottom="96"/><t:OfferNote bottom="42"/>
      </t:ActPage>
    </s:Skin>`,
  LimitedTimeBreachSkin: `
    <s:Skin>
      <t:Window title="Breakthrough Offer" width="680" height="870">
        <t:BreachHero left="28" right="28" top="66" height="400"/>
        <t:Panel left="28" right="28" top="478" bottom="128"><t:BreachPack/></t:Panel>
        <t:Button id="btnBuy" dye="gold" width="280" horizontalCenter="0" bottom="34"/>
      </t:Window>
    </s:Skin>`,
  Act_LimitedTimeBreachSkin: `
    <s:Skin>
      <t:ActArea mood="dusk">
        <t:BreachHero left="12" right="12" top="10" bottom="586"/>
        <t:Panel left="12" right="12" bottom="176" height="390">
          <t:BreachPack/>
          <t:Button id="btnBuy" dye="gold" width="300" horizontalCenter="0" bottom="36"/>
          <t:Claimed id="img_done" horizontalCenter="0" bottom="36" visible="false"/>
        </t:Panel>
        <t:OfferNote bottom="124"/>
      </t:ActArea>
    </s:Skin>`,
};
