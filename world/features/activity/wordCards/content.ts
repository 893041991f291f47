import type { FeatureContent } from '#world/content/kit';
import { WORD_CARDS } from '../draws/things';
import { functionOfAct } from '../frame/records';
import { CARDS_LEVEL, WORD_TRADE } from './activities';

const page = (mood: string, title: string) => `
  <s:Skin>
    <t:ActPage mood="${mood}" sign="card_pick" title="${title}" text="Gather the cards in lotteries and at the stall, and trade them for prizes.">
      <t:ActTime id="end_time" left="26" top="-74"/>
      <t:Panel left="0" right="0" top="0" bottom="384" inner="340">
        <t:Heading text="To be had" top="20"/>
        <t:Slots size="110" gap="16" horizontalCenter="0" top="70"/>
        <t:Row id="gTip" gap="18" horizontalCenter="0" top="210">
          <t:Text tone="quiet" size="22" text="From the egg"/>
          <s:EudemonSkill id="showSkill1"/><s:EudemonSkill id="showSkill2"/><t:Button id="detail" small="1" label="Details" width="150"/>
        </t:Row>
      </t:Panel>
      <t:Panel dark="1" left="0" right="0" bottom="122" height="250">
        <t:Heading tone="gold" text="Your cards" top="20"/>
        <t:Row gap="24" horizontalCenter="0" top="66"><t:Times to="3">
          <t:Row id="lbl{n}" down="1" gap="4"><s:Image id="img_item{n}" width="120" height="120"/><t:Text id="lbl_item{n}" tone="light" size="28"/></t:Row>
        </t:Times></t:Row>
      </t:Panel>
      <t:Button id="btnAct" dye="gold" label="Trade cards" width="300" horizontalCenter="0" bottom="22"/>
    </t:ActPage>
  </s:Skin>`;

const shop = (timeText: string) => `
  <s:Skin>
    <t:Window title="Word Card Shop" width="690" height="900">
      <t:Rule left="0" top="-4"/>
      <t:Row id="desc_num" gap="16" horizontalCenter="0" top="70"><t:Times to="3">
        <s:Group id="g{n}"><t:Purse id="price_num{n}" iconId="price_icon{n}" add="btnAddCost{n}" wide="138"/></s:Group>
      </t:Times></t:Row>
      <t:Paper left="28" right="28" top="128" bottom="92"/>
      <t:List id="list_goods" left="42" right="42" top="144" bottom="108"/>
      <t:ActTime text="${timeText}" horizontalCenter="0" bottom="36"/>
    </t:Window>
  </s:Skin>`;

export const content: FeatureContent = {
  functions: {
    [functionOfAct(WORD_TRADE)]: {
      name: 'Word Cards',
      desc: 'Trade the cards for prizes.',
      icon: 'card-pick',
      level: CARDS_LEVEL,
    },
  },
  settings: Object.fromEntries(WORD_CARDS.map((card, i) => [`WORDCARD_SHOP_CURRENCY${i + 1}`, card])),
  skins: {
    Act_WordCardSkin: page('ember', 'Word Cards'),
    Act_EudemonArenaWordCardSkin: page('frost', 'Arena Word Cards'),
    Act_WordCardShopSkin: shop('New stock in'),
    Act_EudemonArenaWordCardShopSkin: shop('Ends in'),
  },
};
