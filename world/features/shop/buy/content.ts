import { Item } from '#wire/Item';
import type { FeatureContent } from '#world/content/kit';
import { Page } from '#world/content/kit';

export const content: FeatureContent = {
  items: {
    [Item.wheelToken]: {
      name: 'Wheel Token',
      quality: 4,
      page: Page.things,
      icon: 'token',
      desc: 'It turns the stone wheel.',
      columns: { sk_cost_item_type: Item.diamonds, sk_cost_item_num: 20 },
    },
  },
  templates: {
    /**
     * A dialog for buying: what is inside, then the number of purchases (`count`, between `less` and `more`), the `costs`, and the
     * `button`.
     */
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

    /** The line with up to four prices in a dialog for buying. */
    BuyCosts: () => `
      <t:Row gap="22" horizontalCenter="0" top="406">
        <t:Text tone="quiet" size="23" text="Total"/>
        <t:Times to="3"><s:Group id="g_cost{n}"><t:Cost id="cost_num{n}" iconId="cost_icon{n}" tone="ink"/></s:Group></t:Times>
      </t:Row>`,
  },
};
