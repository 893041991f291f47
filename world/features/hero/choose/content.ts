import { type FeatureContent, fill, idOf, lettering, rest } from '#world/content/kit';

export const content: FeatureContent = {
  templates: {
    /**
     * A cost in heroes or items. `id` is the name of its head, `group` that of the whole; `countId`, `nameId` and `dot` are those of the
     * other parts.
     */
    CostSlot: (values) => {
      const { id, group, countId, nameId, dot, tone = 'ink' } = values;
      return `
        <s:Group${idOf(group)} width="124" height="168" touchChildren="false"${rest(values, 'id', 'group', 'countId', 'nameId', 'dot', 'tone')}>
          <s:Rect ${fill} fillAlpha="0"/>
          <t:Slot id="${id}" size="84" left="20" top="4"/>
          <t:Text${idOf(countId)} tone="${tone}" size="21" horizontalCenter="0" top="98"/>
          <t:Text${idOf(nameId)} tone="${tone === 'ink' ? 'quiet' : 'mist'}" size="20" left="-4" right="-4" top="124" textAlign="center" maxLines="2"/>
          ${dot ? `<t:Dot id="${dot}" right="8" top="0"/>` : ''}
        </s:Group>`;
    },

    /**
     * The skin of a `ChoiceWindow`. `none` is the text for an empty list, `go` the label of the button "btnGo". `listTop` can leave space
     * for tabs.
     */
    Choice: ({ title = '', none = '', go, listTop = '84' }, inside) => `
      <t:Dialog title="${title}" titleId="title" width="660" foot="170">
        <t:Grid id="DataList" left="48" right="44" top="${listTop}" bottom="184" gap="6" minHeight="180" maxHeight="${676 - Number(listTop)}"/>
        <t:Empty id="g_none" textId="lbl_none" sign="hooded_figure" text="${none}" verticalCenter="-50"/>
        <t:Row horizontalCenter="0" bottom="124"><t:Text tone="mist" size="24" text="Chosen"/><t:Text id="ratio" tone="gold" size="26"/></t:Row>
        <t:Row gap="36" horizontalCenter="0" bottom="34">
          ${go ? `<t:Button id="btnGo" label="${go}" width="240"/>` : ''}<t:Button id="btnConfirm" dye="gold" label="Confirm" width="240"/>
        </t:Row>${inside}
      </t:Dialog>`,
  },
  pictures: () => ({ hero_in_battle_png: lettering('In battle', 'ember', 22), hero_worn_png: lettering('Worn', 'forest', 22) }),
};
