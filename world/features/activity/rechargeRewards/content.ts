import { banner, type FeatureContent, type MoodName } from '#world/content/kit';

const strip = (mood: MoodName, sign: string) => banner(mood, sign, 720, 240);

const page = (mood: string, sign: string, title: string, slots: string) => `
  <s:Skin>
    <t:ActPage mood="${mood}" sign="${sign}" title="${title}" text="A reward each time you reach the amount." time="1">
      <t:PackStand mood="${mood}" sign="${sign}" heading="Your reward"><t:RepeatedReward>${slots}</t:RepeatedReward></t:PackStand>
    </t:ActPage>
  </s:Skin>`;

const ONE_SLOT = '<t:Slot id="reward_item"/>';

export const content: FeatureContent = {
  pictures: () => ({
    yw091_jpg: strip('frost', 'mine-wagon'),
    yw091_1_jpg: strip('void', 'ticket'),
    yw091_2_jpg: strip('noon', 'scroll-unfurled'),
    yw091_3_jpg: strip('sea', 'compass'),
    yw091_5_jpg: strip('gold', 'piggy-bank'),
  }),
  templates: {
    /** The content for the panel of a `t:PackStand`: the slots that are inside, a text with the missing amount, and the main button. */
    RepeatedReward: (_, inside) => `
      <t:Row gap="14" horizontalCenter="0" top="84">${inside}</t:Row>
      <t:Tag group="can_get" text="Ready to claim" horizontalCenter="0" top="202"/>
      <t:Text id="desc2" size="23" left="24" right="24" top="250" textAlign="center"/>
      <s:Group horizontalCenter="0" bottom="28" width="260" height="72">
        <s:Button id="btnFunc" skinName="Button_uf_redw_blueSkin" width="260" height="72"/><t:Dot id="flag" right="-6" top="-6"/>
      </s:Group>`,
  },
  skins: {
    ActMagicPaySkin: page('night', 'crystal_ball', 'Free Magic', ONE_SLOT),
    ActWeekendRechargeSkin: page('forest', 'gems', 'Weekend Cashback', ONE_SLOT),
    Act_TimePaySkin: page('desert', 'sands_of_time', 'Rush Hour', '<t:Times to="3"><t:Slot id="reward_item{n}"/></t:Times>'),
    Act_HolidayPaySkin: page('rose', 'party_popper', 'Holiday Pay', `${ONE_SLOT}<t:Times to="2"><t:Slot id="reward_item{n}"/></t:Times>`),
  },
};
