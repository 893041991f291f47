import { type FeatureContent, rest } from '#world/content/kit';
import { levelOfGroup } from '../frame/calendar/groups';
import { titledBanner } from '../frame/pictures';
import { functionOfAct } from '../frame/records';
import { activities, BEAST_SHOP, EUDEMON_STALL, FAIR, SEASONS, TAILOR } from './activities';

/** The way to one of these shops. It opens at the team level from which players get the shop. */
function wayTo(id: number, name: string, desc: string, icon: string) {
  const { level, tab } = activities.find((shop) => shop.id === id) ?? {};
  return [functionOfAct(id), { name, desc, icon, level: level ?? levelOfGroup(tab?.group) }] as const;
}

const PURSE = '<t:Purse id="my_item_num" iconId="my_item_icon" add="btnAdd" wide="200"';

export const content: FeatureContent = {
  functions: Object.fromEntries([
    wayTo(EUDEMON_STALL, 'Egg Stall', 'Eggs for dust, and dust for diamonds.', 'nest-eggs'),
    wayTo(TAILOR, 'Tailor', 'Fine clothes for silk thread.', 'sewing-string'),
    wayTo(FAIR, 'Travelling Fair', 'Tokens from golden eggs, please.', 'token'),
    wayTo(BEAST_SHOP, 'Beast Shop', 'Bring the fangs of the year beast.', 'fangs'),
    ...SEASONS.map(({ id, name, look: [, icon] }) => wayTo(id, `${name} Market`, 'Here for a week only.', icon)),
  ]),
  pictures: () => ({
    yw109_1_jpg: titledBanner('void', 'spectre', 'Soul Market', 'Hero souls are money here.'),
    yw008_17_jpg: titledBanner('noon', 'token', 'Travelling Fair', 'Tokens from golden eggs, please.'),
    yw166_5_jpg: titledBanner('rose', 'sewing-string', 'The Tailor', 'Fine clothes for silk thread.'),
    ...Object.fromEntries(
      SEASONS.map(({ name, look: [mood, sign] }, i) => [
        `yw166_${i + 1}_jpg`,
        titledBanner(mood, sign, `${name} Market`, 'Here for a week only.'),
      ]),
    ),
  }),
  templates: {
    /** The page for `BannerShop`. It has the attributes of `t:ActPage`. With `imageId="banner"` the page's code chooses the picture. */
    ActShop: (values) => `
      <t:ActPage time="1"${rest(values)}>
        <t:Paper left="0" right="0" top="0" bottom="76"/>
        <t:Grid id="list" left="25" right="25" top="16" bottom="92"/>
        ${PURSE} left="12" bottom="12"/>
        <s:Button id="btnRefresh" skinName="btn_refresh_priceSkin" right="6" bottom="0" width="240" height="66"/>
      </t:ActPage>`,
    /** The same shop as a dialog over a page. */
    ShopDialog: ({ title }) => `
      <t:Window title="${title}" width="712" height="750">
        <t:ActTime left="32" top="70"/>${PURSE} right="44" top="68"/>
        <t:Paper left="20" right="20" top="126" bottom="32"/>
        <t:Grid id="list" columns="3" gap="6" horizontalCenter="0" width="642" top="148" bottom="48"/>
      </t:Window>`,
  },
  skins: {
    Act_LoopShopSkin: '<s:Skin><t:ActShop mood="dusk" imageId="banner"/></s:Skin>',
    Act_SkinShopSkin: '<s:Skin><t:ActShop mood="rose" imageId="banner"/></s:Skin>',
    Act_YearbossShopSkin:
      '<s:Skin><t:ActShop mood="ember" sign="fangs" title="Beast Shop" text="Bring the fangs of the year beast."/></s:Skin>',
    ShopSingleActivitySkin: '<s:Skin><t:ShopDialog title="Event Shop"/></s:Skin>',
    Activity_LoopShop_tblSkin: '<s:Skin width="210" height="268"><t:GoodsCard/></s:Skin>',
    Activity_Shop_BasetblSkin: `
      <s:Skin width="210" height="268">
        <t:GoodsCard>
          <s:Group id="g_unlock" left="6" right="6" top="44" height="160">
            <s:Rect fillColor="0x141B3C" fillAlpha="0.6" ellipseWidth="20" ellipseHeight="20" width="110" height="110" horizontalCenter="0" top="4"/>
            <s:Rect fillColor="0x22306A" ellipseWidth="20" ellipseHeight="20" left="4" right="4" bottom="2" height="36"/>
            <s:Image source="ui_lock_png" horizontalCenter="0" top="36"/>
            <t:Text id="unlock" tone="light" size="20" left="6" right="6" bottom="2" height="36" textAlign="center" verticalAlign="middle"/>
          </s:Group>
        </t:GoodsCard>
      </s:Skin>`,
  },
};
