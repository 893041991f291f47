import { type FeatureContent, hitBurst, shine } from '#world/content/kit';

export const content: FeatureContent = {
  effects: () => ({ hlhc_z: { ani1: shine('#c08aff'), ani2: hitBurst('#c08aff') }, hlrh_q: { d_show: shine('#ffe08a') } }),
  templates: {
    /** A column with the effect of a card at one `star`. */
    KataStar: ({ star }) => `
      <t:Panel id="g_star${star}" dark="1" width="188" height="176">
        <t:Text id="star_name${star}" tone="mist" size="23" horizontalCenter="0" top="14"/>
        <t:Row down="1" gap="6" align="left" left="12" top="54"><t:Times to="2">
          <t:Row id="g_attr${star}{n}" gap="4" height="30">
            <s:Image id="attricon${star}{n}" width="24" height="24"/><t:Text id="attr${star}{n}" tone="mist" size="20"/>
          </t:Row>
        </t:Times></t:Row>
      </t:Panel>`,
  },
};
