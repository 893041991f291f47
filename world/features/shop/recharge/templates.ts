import type { SkinTemplate } from '#core/skin/templates';
import { fill, rest } from '#world/content/kit';

export const templates: Readonly<Record<string, SkinTemplate>> = {
  /** The area for a page of the recharge centre, between its title and its tabs. */
  RechargePage: (_values, inside) => `<s:Group left="0" right="0" top="176" bottom="132" touchEnabled="false">${inside}</s:Group>`,

  /** One tab of the recharge centre, `wide` points wide. `n` counts from 0, and `dot` is the name of its red dot. */
  RechargeTab: ({ n, label, dot, wide = '92' }, inside) => `
    <s:Group id="g_btn${n}" width="${wide}" height="72">
      <s:ToggleButton id="btn${n}" skinName="tabSkin" label="${label}" ${fill}/><t:Dot id="${dot}" right="-2" top="-8"/>${inside}
    </s:Group>`,

  /** The player's VIP level and the progress to the next, on a dark panel. `dot="1"` adds the red dot for a gift that can be claimed. */
  VipProgress: (values) => `
    <t:Panel dark="1" height="132"${rest(values, 'dot')}>
      <s:Image source="medal_gold_crown_png" left="18" top="8" width="88" height="88"/>
      <s:Group left="10" width="104" bottom="8" height="32">
        <t:Row gap="6" horizontalCenter="0"><t:Text tone="gold" size="25" text="VIP"/><t:Text id="my_vip" tone="gold" size="25"/></t:Row>
      </s:Group>
      <t:Text id="max_img" tone="gold" size="24" text="You have reached the top." left="132" top="24"/>
      <s:Group id="next_img" left="132" top="24">
        <t:Row id="g_next_vip" gap="6">
          <t:Text id="next_rmb" tone="gold" size="24"/><t:Text tone="light" size="23" text="more VIP points to VIP"/>
          <t:Text id="next_vip" tone="gold" size="24"/>
        </t:Row>
      </s:Group>
      <t:Bar id="vip_bar" textId="vip_num" left="128" right="24" bottom="24" height="36"/>
      ${values.dot ? '<t:Dot id="flag_vip_gift" left="86" top="6"/>' : ''}
    </t:Panel>`,

  /** One VIP level with its privileges. What is inside is placed in the row of its gift. */
  VipBrowser: (values, inside) => `
    <t:Panel${rest(values)}>
      <t:Heading id="intro_title" top="30"/>
      <s:Button id="btnIntroPre" skinName="backSkin" width="60" height="60" left="24" top="14"/><t:Dot id="flag_intro_pre" left="70" top="10"/>
      <s:Button id="btnIntroNext" skinName="nextSkin" width="60" height="60" right="24" top="14"/><t:Dot id="flag_intro_next" right="12" top="10"/>
      <s:Scroller id="intro_scroller" scrollPolicyH="off" left="36" right="36" top="100" bottom="200">
        <s:Group><t:Text id="intro_desc" size="24" left="0" right="0" lineSpacing="14"/></s:Group>
      </s:Scroller>
      <s:Group id="g_achi_gift" left="14" right="14" bottom="14" height="176">
        <t:Cell look="on"/>
        <t:Text tone="accent" size="23" text="Gift of this level" left="20" top="14"/>${inside}
        <t:Button id="btnAchiGift" dye="gold" small="1" height="58" width="148" right="16" bottom="34"/><t:Dot id="flagAchiGift" right="10" bottom="74"/>
      </s:Group>
    </t:Panel>`,
};
