import { type FeatureContent, fill } from '#world/content/kit';

export const tabTemplates: FeatureContent['templates'] = {
  /** The lower half of a talent tab: the position tabs above a grid. What is inside is placed in the middle of the grid. */
  TalentShelf: ({ list = 'DataList', tabs = 'btnPos', dot, shop = 'btnShop' }, inside) => `
    <t:PositionTabs id="${tabs}"${dot ? ` dot="${dot}"` : ''} left="28" top="486"/>
    <t:Entry id="${shop}" icon="medal_desert_swap_bag_png" label="Shop" size="64" right="18" top="452"/>
    <t:Panel left="20" right="20" top="548" bottom="12">
      <t:Grid id="${list}" gap="4" left="20" right="14" top="12" bottom="12"/>
      <t:Row down="1" gap="18" horizontalCenter="0" verticalCenter="0">${inside}</t:Row>
    </t:Panel>`,

  /** Material slot `n` of the upgrade tab. */
  TalentMaterial: ({ n }) => `
    <s:Group id="g_item${n}" width="130" height="124">
      <t:Slot id="itemComp${n}" size="92" horizontalCenter="0" top="0"/>
      <t:Text id="itemNum${n}" tone="bar" size="21" right="24" top="64" touchEnabled="false"/>
      <t:Text id="itemName${n}" tone="light" size="20" horizontalCenter="0" top="98"/>
      <t:Dot id="itemflag${n}" right="8" top="-8"/>
    </s:Group>`,

  /** Side `n` of the result of a step: the talent in its ring, with its level and stars. */
  TalentSide: ({ n }) => `
    <s:Group width="130" height="140">
      <s:Image id="img_skill${n}" left="14" top="12" width="102" height="102"/>
      <s:Image id="img_quality${n}" left="2" top="0" width="126" height="126"/>
      <s:Image id="img_camp${n}" left="4" top="2" width="36" height="36"/>
      <t:Text id="skill_lev${n}" tone="bar" size="22" right="10" top="90"/>
      <t:Stars id="eqpstar${n}" to="5" size="22" horizontalCenter="0" bottom="0"/>
    </s:Group>`,

  /** One side of a swap, whose parts have the number `n`. `group` contains the talent, `words` its description. */
  TalentSwapSide: ({ n, group, words, left }, inside) => `
    <s:Group width="300" height="290" left="${left}" top="64">
      <t:Dark ${fill}/><t:TalentPlace horizontalCenter="0" top="24"/>${inside}
      <s:Group id="${group}" ${fill} touchEnabled="false">
        <t:Slot id="itemComp${n}" horizontalCenter="0" top="24"/><t:Text id="itemName${n}" tone="gold" size="26" horizontalCenter="0" top="148"/>
        ${words ? '' : `<t:Text id="desc${n}" tone="light" size="21" left="16" right="16" top="196" textAlign="center"/>`}
      </s:Group>
      ${words ? `<s:Group id="${words}" left="16" right="16" top="196"><t:Text id="desc${n}" tone="light" size="21" width="268" textAlign="center"/></s:Group>` : ''}
    </s:Group>`,
};
