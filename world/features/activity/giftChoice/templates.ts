import type { SkinTemplate } from '#core/skin/templates';
import { fill } from '#world/content/kit';

export const templates: Readonly<Record<string, SkinTemplate>> = {
  /**
   * Slot `n` with the parts for `showChoice`. `add` replaces the name of its empty state. `cho=""` leaves out the sign for changing the
   * choice.
   */
  ChoiceSlot: ({ n, size = '110', add = 'add', cho = 'cho' }, inside) => {
    const change = `<s:Group id="${cho}${n}" ${fill}><s:Image source="medal_noon_cycle_png" right="-8" top="-8" width="42" height="42"/></s:Group>`;
    return `
      <s:Group id="g_item${n}" width="${size}" height="${size}">
        <t:Slot id="item${n}" size="${size}"/>
        <s:Group id="${add}${n}" ${fill}>
          <s:Image source="ui_cell_dark_png" ${fill}/><s:Image source="ui_plus_png" width="52" height="52" horizontalCenter="0" verticalCenter="0"/>
        </s:Group>${cho && change}${inside}
      </s:Group>`;
  },

  /** A dialog for choosing. What is inside shows the current choice, above its description and the list of possible ones. */
  ChoiceDialog: ({ title, columns = '4' }, inside) => `
    <t:Dialog title="${title}" width="660">
      <t:Row gap="22" horizontalCenter="0" top="96">${inside}</t:Row>
      <t:Text id="desc" tone="quiet" size="22" left="60" right="60" top="230" height="60" textAlign="center"/>
      <t:Heading text="Choose one" top="296"/>
      <t:Grid id="DataList" columns="${columns}" left="56" right="50" top="346" bottom="136" maxHeight="420"/>
      <t:Row gap="36" horizontalCenter="0" bottom="32">
        <t:Button id="btn0" label="Cancel" width="230"/><t:Button id="btn1" dye="gold" label="Confirm" width="230"/>
      </t:Row>
    </t:Dialog>`,
};
