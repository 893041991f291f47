import type { FeatureContent } from '#world/content/kit';
import { weeklyPackages } from './activities';

export const content: FeatureContent = {
  packages: Object.fromEntries(weeklyPackages.map(({ gift, goods }) => [gift, goods])),
  templates: {
    /** A window that sells one package. What is inside is placed on its panel. */
    PackWindow: ({ title, mood, sign, heading, text, button = 'btnGet' }, inside) => `
      <t:Window title="${title}" width="680" height="690">
        <t:Banner mood="${mood}" sign="${sign}" title="${heading}" text="${text}" left="28" right="28" top="66"><t:ActTime left="24" bottom="22"/></t:Banner>
        <t:Panel left="28" right="28" top="318" bottom="128">${inside}</t:Panel>
        <t:Button id="${button}" dye="gold" width="280" height="78" horizontalCenter="0" bottom="34"/>
      </t:Window>`,
  },
};
