import { AchieveType } from '#wire/AchieveType';
import { Item } from '#wire/Item';
import type { FeatureContent, Goods } from '#world/content/kit';
import { titledBanner } from '../frame/pictures';
import { UNLISTED_GOALS, wares } from '../packs/wares';
import { GIFT_GOALS, ids, TOWER_FLOOR, TOWER_PACKAGE } from './activities';

const LOGIN_GIFT = ids.gift(20);

const hoard = (size: number): Goods =>
  wares({
    [Item.gold]: 200_000 * size,
    [Item.breakthroughStone]: 200 * size,
    [Item.heroExperience]: 100_000 * size,
    [Item.recruitmentScroll]: 10 * size,
    [Item.twoHoursOfGold]: 3 * size,
    [Item.chestOfChoice]: size,
    [Item.emberEgg]: size,
  });

const tabs = GIFT_GOALS.map(
  (goal, i) =>
    `<s:Group id="g${i}" width="180" height="64"><s:ToggleButton id="btnTab${i}" skinName="tabSkin" label="${goal} CNY" width="180"/></s:Group>`,
);

export const content: FeatureContent = {
  packages: {
    ...Object.fromEntries(GIFT_GOALS.map((_, i) => [ids.gift(i), hoard(i + 1)])),
    [TOWER_PACKAGE]: wares({ [Item.gold]: 100_000, [Item.breakthroughStone]: 100, [Item.recruitmentScroll]: 5, [Item.heroChest]: 1 }),
    [LOGIN_GIFT]: [[Item.boundDiamonds, 20]],
  },
  goals: { [ids.row(1)]: { group: UNLISTED_GOALS, counter: AchieveType.rechargeGoals, goal: 1, text: 'Come by today', gift: LOGIN_GIFT } },
  pictures: () => ({ yw212_2_jpg: titledBanner('ember', 'asian-lantern', 'Spring Recharge', 'Begin the year with full hands.') }),
  skins: {
    Act_GodKingRechargeSkin: `
      <s:Skin>
        <t:Window title="God King's Gifts" width="684" height="860">
          <t:Banner mood="gold" title="Worthy of a throne" text="Great gifts for those who recharge." left="26" right="26" top="64" height="210">
            <t:ActTime left="26" bottom="22"/>
            <s:Group id="gLogin" right="36" top="44"><t:Entry id="btnLogin" icon="medal_gold_present_png" label="Daily gift" dot="flagLogin"/></s:Group>
          </t:Banner>
          <t:Row gap="4" horizontalCenter="0" top="284">${tabs.join('')}</t:Row>
          <t:Text id="desc" tone="light" size="22" text="Recharge any amount, and pass floor ${TOWER_FLOOR} of the trial tower." horizontalCenter="0" top="300"/>
          <t:Panel left="26" right="26" top="344" bottom="128">
            <t:Row down="1" gap="14" horizontalCenter="0" verticalCenter="-28">
              <t:Slots to="4" gap="8"/><t:Slots from="5" to="8" gap="8"/>
            </t:Row>
            <t:Text id="txt_addRmb" tone="accent" size="24" horizontalCenter="0" bottom="28"/>
          </t:Panel>
          <t:Button id="btnFunc" dye="gold" width="280" height="78" horizontalCenter="0" bottom="34"/>
        </t:Window>
      </s:Skin>`,
  },
  templates: {
    /** A window with a list of days. What is inside is placed on its banner. */
    DayGoalWindow: ({ title, mood, heading, text, list, time }, inside) => `
      <t:Window title="${title}" width="684" height="860">
        <t:Banner mood="${mood}" title="${heading}" text="${text}" left="26" right="26" top="64" height="210">
          <t:ActTime id="${time}" left="26" bottom="22"/>${inside}
        </t:Banner>
        <t:Paper left="26" right="26" top="284" bottom="26"/>
        <t:List id="${list}" left="40" right="40" top="298" bottom="40"/>
        <t:Rule left="0" top="-4"/>
      </t:Window>`,

    /** A row of the list of days, for a skin of 604 by 160 pixels. */
    DayGoal: () => `
      <t:Cell/>
      <t:Row gap="14" left="20" top="14"><t:Text id="day" tone="accent" size="24"/><t:Text id="title" size="23"/></t:Row>
      <t:Slots size="88" left="18" bottom="16"/>
      <t:Text id="lock" tone="bad" size="20" right="10" width="184" top="22" textAlign="center"/>
      <t:Text id="prg" tone="quiet" size="20" right="10" width="184" top="52" textAlign="center"/>
      <s:Button id="btnFunc" skinName="Button_uf_redwSkin" right="18" width="168" height="58" bottom="18"/>
      <t:Dot id="flag" right="10" bottom="54"/>`,
  },
};
