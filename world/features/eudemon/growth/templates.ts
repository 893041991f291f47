import type { SkinTemplate } from '#core/skin/templates';

/** One eudemon in the feeding window, with its five values. `name` is the start of the names of its parts. */
const column = (name: string, extra = '') => `
  <t:EudemonLines bare="1" line="34" left="40" right="20" top="164">
    <s:Image id="${name}Weight{n}" horizontalCenter="-30" verticalCenter="0"/>
    <t:EudemonValue id="${name}Val{n}" right="34"/>${extra}
  </t:EudemonLines>
  <t:Row gap="8" horizontalCenter="0" top="128"><t:Text tone="quiet" size="21" text="Score"/><t:Text id="${name}Score" size="23"/></t:Row>`;

export const templates: Readonly<Record<string, SkinTemplate>> = {
  /** A eudemon, what it is fed, and the result. What is inside is placed on the window. */
  EudemonFeeding: ({ title, hint }, inside) => `
    <t:Dialog title="${title}" rule="btnRule" width="680" height="1000" foot="150" verticalCenter="-30">
      <s:Group left="44" top="80" width="280" height="346">
        <t:Cell/><t:Slot id="curItem" size="100" horizontalCenter="0" top="14"/>${column('cur')}
      </s:Group>
      <s:Group right="44" top="80" width="280" height="346">
        <t:Cell/><t:Slot id="selItem" size="100" horizontalCenter="0" top="14"/>
        <s:Group id="g_have" left="0" right="0" top="0" bottom="0" touchEnabled="false" touchChildren="false">
          ${column('add', '<s:Image id="addup{n}" source="ywbg376_1_png" right="8" verticalCenter="0"/>')}
        </s:Group>
        <s:Button id="add" skinName="plusSkin" width="96" height="96" horizontalCenter="0" top="86"/>
        <t:Text id="g_no" tone="quiet" size="23" text="Choose a eudemon" horizontalCenter="0" top="204"/>
      </s:Group>
      <s:Image source="ui_plus_png" horizontalCenter="0" top="116" width="36" height="36" alpha="0.6"/>
      <t:Heading text="Result" top="440"/>
      <t:Empty id="g_none" sign="dna1" text="${hint}" verticalCenter="150"/>
      <s:Group id="g_up_have1" left="44" right="44" top="482" height="360">
        <t:Slot id="endItem" size="96" left="16" top="4"/>
        <s:EudemonAttributes id="attributes" horizontalCenter="0" top="122"/>
      </s:Group>${inside}
    </t:Dialog>`,

  /** A eudemon that has grown: its figure, its scores and its attributes. What is inside is placed in the view. */
  EudemonGrown: ({ title }, inside) => `
    <t:Window title="${title}" width="680" height="790">
      <t:EudemonStage mood="void" left="28" right="28" top="64">${inside}</t:EudemonStage>
      <t:Panel left="28" right="28" top="414" bottom="34">
        <t:EudemonScores before="oldScore" after="newScore" gain="addScore" top="26"/>
        <s:EudemonAttributes id="attributes" horizontalCenter="0" top="84"/>
      </t:Panel>
    </t:Window>`,
};
