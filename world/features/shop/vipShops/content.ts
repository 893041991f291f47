import { Func } from '#wire/Func';
import type { FeatureContent } from '#world/content/kit';
import { rest } from '#world/content/skins/attributes';

export const content: FeatureContent = {
  functions: {
    [Func.rechargeShop]: { name: 'VIP Shop', desc: 'Goods and packs for VIPs.', icon: 'crown' },
    [Func.vipGiftOffer]: { name: 'VIP Gift', desc: 'Gifts for VIPs, at a fifth of their price.', icon: 'present' },
  },
  templates: {
    /** The price of a VIP gift before its discount, crossed out. */
    OldPrice: (values) => `
      <s:Group id="g_Old"${rest(values)}>
        <t:Cost id="oldPrice" iconId="oldIcon" tone="quiet"/>
        <s:Rect fillColor="0xC8321E" left="0" right="0" verticalCenter="0" height="3"/>
      </s:Group>`,
  },
};
