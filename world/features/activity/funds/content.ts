import type { SkinTemplate } from '#core/skin/templates';
import { Func } from '#wire/Func';
import { banner, type FeatureContent, fill, lettering, Sketch, shine } from '#world/content/kit';
import { headline, titledBanner } from '../frame/pictures';

/** The backgrounds of a day fund's list, time and cards. All keys of one look have the same suffix. */
function grounds(suffix: string, light: string, dark: string): Record<string, Sketch> {
  const plate = (width: number, height: number, top: string, foot: string, stroke: string) => {
    const s = new Sketch(width, height);
    return s.box(2, 2, width - 4, height - 4, Math.min(18, height / 2 - 2), { fill: s.down(top, foot), stroke, line: 3 });
  };
  return {
    [`ywbg623${suffix}_png`]: plate(696, 560, dark, '#141b3c', '#eeb243'),
    [`ywbg624${suffix}_png`]: plate(380, 44, light, dark, '#eeb243'),
    [`ywbg625${suffix}_png`]: plate(156, 226, '#fff6dc', '#f2d79c', light).box(10, 10, 136, 38, 12, { fill: dark }),
  };
}

const templates: Readonly<Record<string, SkinTemplate>> = {
  /** The page of a fund that pays once a day. `look` is the suffix of its backgrounds. */
  DayFund: ({ mood, look, sign = '', text, hint = '' }) => `
    <t:ActArea mood="${mood}">
      <t:Banner mood="${mood}"${sign && ` sign="${sign}"`} imageId="imgBg" text="${text}" left="12" right="12" top="10">
        <s:Image id="imgDesc" left="0" top="14"/>
        <s:Group left="26" bottom="22" width="380" height="44">
          <s:Image id="imgTime" source="ywbg624${look}_png" ${fill}/>
          <t:Row gap="8" horizontalCenter="0" verticalCenter="0">
            <t:Text id="getTimeDesc" tone="light" size="21" text="Ends in"/><t:Text id="getTime" tone="light" size="22"/>
          </t:Row>
        </s:Group>
        <t:Rule right="14" top="14"/>
      </t:Banner>
      <s:Group left="12" right="12" top="260" bottom="204">
        <s:Image id="imgList" source="ywbg623${look}_png" ${fill}/>
        <t:Grid id="DataList" columns="4" gap="10" horizontalCenter="0" verticalCenter="0" width="654" height="462"/>
      </s:Group>
      <s:Group left="12" right="12" bottom="12" height="184">
        <t:Dark ${fill}/>
        <t:Row down="1" gap="8" horizontalCenter="0" verticalCenter="0">
          <t:Text id="descBtn" tone="light" size="22" text="${hint}"/>
          <t:Button id="btnBuy" dye="gold" width="280"/>
          <t:Row id="gDescBuy"><t:Text tone="mist" size="21" text="On sale for"/><t:Text id="buyTime" tone="gold" size="22"/></t:Row>
        </t:Row>
      </s:Group>
    </t:ActArea>`,
};

const dayCard = (look: string) => `
  <s:Skin width="156" height="226">
    <s:Group id="gTbl" ${fill} touchChildren="false">
      <s:Image id="imgTbl" source="ywbg625${look}_png" ${fill}/>
      <t:Text id="day" tone="light" size="23" horizontalCenter="0" top="15"/>
      <t:Slot id="item" horizontalCenter="0" top="58"/>
      <t:Anchor id="rectEft" horizontalCenter="0" top="113"/>
      <s:Rect id="rectB" fillColor="0x0D1330" fillAlpha="0.4" left="5" right="5" top="5" bottom="5"/>
      <s:Image id="imgState" horizontalCenter="0" bottom="8"/>
    </s:Group>
  </s:Skin>`;

const fund = (name: string, desc: string, level: number) => ({ name, desc, icon: 'piggy-bank', level, hidden: true });

export const content: FeatureContent = {
  functions: {
    [Func.monthFund]: fund('Day Funds', 'Buy once, and be paid every day.', 17),
    [Func.growthFund315]: fund('Growth Fund', 'It pays as your team grows.', 17),
    [Func.growthFund316]: fund('Growth Fund II', 'It pays as your team grows further.', 29),
  },
  templates,
  effects: () => ({ ui_wpk: { show: shine('#ffd76a') } }),
  pictures: () => ({
    yw121_1_jpg: banner('frost', 'two-coins', 720, 240),
    yw121_2_jpg: banner('gold', 'coins-pile', 720, 240),
    yw121_1_1_jpg: banner('sea', 'pearl-necklace', 720, 240),
    yw121_1_2_jpg: banner('void', 'gems', 720, 240),
    ywwd39_1_png: headline('Silver Fund', 'frost'),
    ywwd392_2_png: headline('Gold Fund', 'gold'),
    ywwd392_2_1_png: headline('Pearl Fund', 'sea'),
    ywwd392_2_2_png: headline('Jewel Fund', 'void'),
    fundNew01_1_png: headline('Moonlight Fund', 'gold'),
    fundNew01_2_png: headline('Starlight Fund', 'gold'),
    ...grounds('', '#d8643a', '#8f2a1a'),
    ...grounds('_1', '#4a86d8', '#1c3a8a'),
    ...grounds('_2', '#9a62d8', '#47208a'),
    ywwd403_1_png: lettering('Claim', 'gold', 26),
    ywwd403_2_png: lettering('Claimed', 'forest', 26),
    ywwd403_3_png: lettering('Catch up', 'ember', 26),
    ywwd277_1_png: titledBanner('forest', 'growth', 'Growth Fund', 'It pays as your team grows.'),
    ywwd277_2_png: titledBanner('sea', 'growth', 'Growth Fund', 'It pays as your team grows.'),
    ywwd277_3_png: titledBanner('void', 'growth', 'Growth Fund', 'It pays as your team grows.'),
  }),
  skins: {
    Act_MonthfundSkin: '<s:Skin><t:DayFund mood="gold" look="" text="Log in each day to claim its reward."/></s:Skin>',
    Activity_fundNewSkin: `<s:Skin><t:DayFund mood="night" sign="falling_star" look="_1" text="A reward for each of seven days." hint="The days behind you are paid at once."/></s:Skin>`,
    Activity_Monthfund_tblSkin: dayCard(''),
    Activity_fundNew_tblSkin: dayCard('_1'),
    Activity_celebrationfundTbl_Skin: '<s:Skin width="668" height="160"><t:ActLine button="btnGet" progress=""/></s:Skin>',
  },
};
