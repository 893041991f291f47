import { Attr } from '#wire/Attr';
import type { FeatureContent } from '#world/content/kit';
import { Page } from '#world/content/kit';

/** The ticket of the stone lottery, which the player buys as he needs it. */
export const WHEEL_TOKEN = 113;

export const content: FeatureContent = {
  items: {
    [WHEEL_TOKEN]: {
      name: 'Wheel Token',
      quality: 4,
      page: Page.things,
      icon: 'token',
      desc: 'It turns the stone wheel.',
      columns: { sk_cost_item_type: Attr.diamonds, sk_cost_item_num: 20 },
    },
  },
  templates: {
    /** A dialog that buys: what is inside, then the count (`count`, between `less` and `more`), the `costs`, and its `button`. */
    BuyDialog: (
      { title = 'Buy', count = 'count', less = 'btnDec1', less10 = 'btnDec10', more = 'btnAdd1', button, label = 'Buy' },
      inside,
    ) => `
      <t:Dialog title="${title}" height="600">
        ${inside}
        <s:Image source="ui_divider_png" left="70" right="70" top="290" height="14"/>
        <t:Stepper id="${count}" less="${less}" less10="${less10}" more="${more}" more10="btnAdd10" horizontalCenter="0" top="322"/>
        <t:Button id="${button}" dye="gold" label="${label}" width="260" horizontalCenter="0" bottom="30"/>
      </t:Dialog>`,

    /** The line of a buy dialog with up to four prices. */
    BuyCosts: () => `
      <t:Row gap="22" horizontalCenter="0" top="406">
        <t:Text tone="quiet" size="23" text="Total"/>
        <t:Times to="3"><s:Group id="g_cost{n}"><t:Cost id="cost_num{n}" iconId="cost_icon{n}" tone="ink"/></s:Group></t:Times>
      </t:Row>`,
  },
};
