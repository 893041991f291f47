import type { SkinTemplate } from '#core/skin/templates';
import { rest } from '#world/content/kit';

export const templates: Readonly<Record<string, SkinTemplate>> = {
  /**
   * Numbered slots with their groups, with the parts for `showGoods`. `names="1"` adds the name below each slot. With `narrow="1"` there is
   * room for five of those.
   */
  ActGoods: (values, inside) => {
    const { from = '0', to = '3', names, narrow, tone = 'ink' } = values;
    const name = names
      ? `<t:Text id="itemName{n}" tone="${tone}" size="20" left="0" right="0" top="118" textAlign="center" maxLines="2"/>`
      : '';
    return `
      <t:Row gap="6"${rest({ horizontalCenter: '0', ...values }, 'from', 'to', 'names', 'narrow', 'tone')}>
        <t:Times from="${from}" to="${to}">
          <s:Group id="g_item{n}" width="${names && !narrow ? 146 : 124}" height="${names ? 170 : 112}"><t:Slot id="item{n}" horizontalCenter="0" top="0"/>${name}</s:Group>
        </t:Times>${inside}
      </t:Row>`;
  },

  /**
   * The content of a `t:ActPage` for one pack: a bright picture above a panel, which is 400 pixels high and holds what is inside. Use
   * `dark` for coloured names.
   */
  PackStand: ({ mood, sign, imageId, heading, dark }, inside) => `
    <s:Group left="0" right="0" top="0" bottom="400" touchEnabled="false" touchChildren="false">
      <s:Image source="ui_glow_png" width="460" height="320" horizontalCenter="0" verticalCenter="0" alpha="0.7"/>
      ${
        imageId
          ? `<s:Image id="${imageId}" width="220" height="220" horizontalCenter="0" verticalCenter="0"/>`
          : `<s:Image source="emblem_${mood}_${sign}_png" width="300" height="300" horizontalCenter="0" verticalCenter="0"/>`
      }
    </s:Group>
    <t:Panel${dark ? ' dark="1"' : ''} left="0" right="0" bottom="0" height="400">
      <t:Heading${dark ? ' tone="gold"' : ''} text="${heading}" top="28"/>${inside}
    </t:Panel>`,
};
