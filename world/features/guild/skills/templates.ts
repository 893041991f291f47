import type { SkinTemplate } from '#core/skin/templates';
import { fill } from '#world/content/kit';

const RING = { x: 340, y: 240, radius: 176 };
const SLOT = 92;

function slot(n: number, slots: number): string {
  const angle = (2 * Math.PI * (n - 1)) / slots;
  const [x, y] = [RING.x + RING.radius * Math.sin(angle), RING.y - RING.radius * Math.cos(angle)].map((at) => Math.round(at - SLOT / 2));
  return `
    <s:Group x="${x}" y="${y}" width="${SLOT}" height="${SLOT}">
      <s:Image id="attr_sel${n}" source="ui_glow_png" left="-44" top="-44" width="180" height="180"/>
      <s:Image source="ui_round_png" ${fill}/><s:Image id="attr_icon${n}" left="16" top="14" width="60" height="60"/>
      <t:Text id="attr_lev${n}" tone="gold" size="24" right="0" bottom="-4"/><t:Anchor id="effect_icon${n}" x="46" y="46"/>
    </s:Group>`;
}

export const templates: Record<string, SkinTemplate> = {
  /** The animation of a completed stage, for the declarations of a skill board's skin. */
  SkillAnimation: () => `
    <s:TweenGroup id="effect_lvUp">
      <s:TweenItem target="flash"><s:Set alpha="0"/><s:To duration="250" alpha="1"/><s:To duration="500" alpha="0"/></s:TweenItem>
    </s:TweenGroup>`,

  /** A complete page of skills with this number of `slots`. What is inside is placed on the page. */
  SkillBoard: ({ title, mood, slots = '7' }, inside) => `
    <t:ModePage title="${title}" mood="${mood}" rule="btnRule">
      <t:Panel dark="1" left="20" right="20" top="4" bottom="544">
        <s:Group horizontalCenter="0" verticalCenter="0" width="680" height="470">
          <s:Image source="emblem_${mood}_spell_book_png" horizontalCenter="0" top="130" width="150" height="150"/>
          <s:Image id="flash" source="ui_rays_png" horizontalCenter="0" top="10" width="460" height="460" alpha="0"/>
          ${Array.from({ length: Number(slots) }, (_, i) => slot(i + 1, Number(slots))).join('')}
          <t:Text id="cur_skill_type" tone="title" size="27" horizontalCenter="0" top="270"/>
          <t:Text id="cur_attr_lev" tone="gold" size="25" horizontalCenter="0" top="306"/>
          <t:Anchor id="effect_str_pos" x="${RING.x}" y="${RING.y}"/>
        </s:Group>
        <t:Button id="btnReset" small="1" height="58" label="Reset" width="120" right="16" top="16"/>
      </t:Panel>
      <t:Panel left="20" right="20" bottom="340" height="196">
        <s:Group horizontalCenter="0" verticalCenter="0" width="628">
          <s:layout><s:TileLayout horizontalGap="24" verticalGap="2" requestedColumnCount="2"/></s:layout>
          <t:Times from="1" to="${slots}"><t:Stat group="g_add{n}" id="add_num{n}" nameId="add_name{n}" iconId="add_icon{n}" width="302"/></t:Times>
        </s:Group>
      </t:Panel>
      <t:Panel dark="1" left="20" right="20" bottom="132" height="200">
        <t:Row gap="12" left="28" top="22"><t:Text id="next_add_type" tone="light" size="26"/><t:Text id="next_add_num" tone="gold" size="26"/></t:Row>
        <t:Row id="g_cost_any" down="1" align="left" gap="10" left="28" top="76">
          <t:Times from="1" to="2"><s:Group id="g_cost{n}"><t:Cost id="cost_num{n}" iconId="cost_icon{n}"/></s:Group></t:Times>
        </t:Row>
        <t:Text id="no_next" tone="gold" size="28" text="Mastered" left="28" verticalCenter="0"/>
        <t:Button id="btnUp" dye="gold" label="Level up" width="230" right="28" verticalCenter="0"/>
      </t:Panel>
      <t:Tabs id="btnTab" dot="flag" from="1" names="Warrior,Mage,Healer,Guardian" wide="136" right="16" bottom="26"/>${inside}
    </t:ModePage>`,
};
