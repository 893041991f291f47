import type { SkinTemplate } from '#core/skin/templates';
import { fill } from '#world/content/kit';

const headings = (...names: readonly string[]) => `
  <t:Text tone="quiet" size="20" text="Place" left="24" top="0"/>${names.join('')}`;

const ownLine = (id: string, placeId: string, inside: string) => `
  <s:Group id="${id}" left="42" right="42" bottom="44" height="104">
    <t:Cell look="on"/>
    <t:Row down="1" gap="2" left="4" width="110" verticalCenter="0"><t:Text tone="quiet" size="20" text="Your place"/><t:Text id="${placeId}" tone="accent" size="27"/></t:Row>${inside}
  </s:Group>`;

export const templates: Readonly<Record<string, SkinTemplate>> = {
  /**
   * The page for `yearBossParts`. `other` and `sign` are the text and the icon of the button to the other boss, and `harm` is the text for
   * the ranking of damage.
   */
  YearBoss: ({ mood, title, other, sign, harm }) => `
    <t:DrawPage mood="${mood}" title="${title}" text="Strike it, and take what it drops." timeId="end_timer">
      <t:ActMiddle>
        <s:Image source="ui_pedestal_png" horizontalCenter="0" top="420"/>
        <s:UIMapRole id="Eudemons_role" x="290" y="312" width="200" height="240" scaleX="0.7" scaleY="0.7"/>
        <t:Pill id="Eudemons_name" tone="title" horizontalCenter="0" top="508"/>
      </t:ActMiddle>
      <t:Row down="1" gap="10" left="20" top="190">
        <t:Entry id="award0" icon="sign_open_treasure_chest_png" label="Drops" size="72"/><t:Entry id="award1" icon="sign_${sign}_png" label="${other}" size="72"/>
      </t:Row>
      <t:Row down="1" gap="10" right="20" top="190">
        <t:Entry id="btnSurpriseOrder1" icon="sign_laurel_crown_png" label="Trial" size="72"/><t:Entry id="btnharm" icon="sign_podium_png" label="${harm}" size="72"/>
      </t:Row>
      <t:Panel dark="1" left="12" right="12" bottom="314" height="126">
        <t:Text tone="gold" size="23" text="May drop" left="28" verticalCenter="0"/><t:Slots from="1" to="4" size="96" gap="12" right="24" verticalCenter="0"/>
      </t:Panel>
      <t:Panel dark="1" left="12" right="12" bottom="156" height="150">
        <t:List id="list" gap="4" left="24" right="140" top="14" bottom="14"/>
        <t:Button id="btnReward" small="1" label="More" width="104" height="48" right="16" verticalCenter="0"/>
      </t:Panel>
      <s:Group width="280" height="44" right="70" bottom="100">
        <s:Image source="ui_pill_png" ${fill}/>
        <t:Row gap="8" horizontalCenter="0" verticalCenter="0">
          <t:Text id="fight_num_desc" tone="mist" size="21" text="Free today"/><t:Text id="fight_num" tone="gold" size="23"/>
          <s:Image id="fight_num_icon" width="36" height="36"/><t:Text id="cost_num" tone="light" size="23"/>
          <s:Group id="Add"><s:Button id="btnAdd" skinName="plusSkin" width="40" height="40"/></s:Group>
        </t:Row>
      </s:Group>
      <t:Action id="btnSweepe" dye="blue" label="Sweep" dot="Sweepe_flag" wide="260" left="70" bottom="16"/>
      <t:Action id="btnFight" label="Fight" dot="fight_flag" wide="280" right="70" bottom="16"/>
    </t:DrawPage>`,

  /** The window for `bossRankParts`. */
  BossRanks: ({ title }) => `
    <t:Window title="${title}" width="680" height="1020">
      <t:Tabs id="btnType" from="1" names="Ranking,Rewards" wide="190" left="40" top="64"/>
      <t:Paper left="28" right="28" top="126" bottom="30"/>
      <t:Text id="txt" tone="accent" size="21" left="48" right="48" top="142" textAlign="center"/>
      <s:Group id="g_top0" left="42" right="42" top="184" bottom="156">
        ${headings('<t:Text id="nickname" tone="quiet" size="20" text="Guild" left="104" top="0"/>', '<t:Text id="b_type" tone="quiet" size="20" text="Fights" right="24" top="0"/>')}
        <t:List id="list" left="0" right="0" top="32" bottom="0"/>
      </s:Group>
      <s:Group id="g_top1" left="42" right="42" top="180" bottom="156">
        <s:layout><s:VerticalLayout gap="6" horizontalAlign="justify"/></s:layout>
        <s:Group id="career"><t:Tabs id="btnJob" names="Leader,Deputy,Official,Elite,Member" wide="114"/></s:Group>
        <t:List id="list_reward" height="100%"/>
      </s:Group>
      ${ownLine('g_my_rank', 'my_pos', '<t:Text id="my_guild_name" size="25" left="124" verticalCenter="0"/><t:Text id="Num" tone="accent" size="26" right="24" verticalCenter="0"/>')}
      ${ownLine('g_my_reward', 'my_pos0', '<t:Text id="my_job" size="22" left="124" verticalCenter="0" maxWidth="190" maxLines="1"/><t:Slots from="1" to="4" size="80" right="18" verticalCenter="0"/>')}
    </t:Window>`,

  /** A banner, and three notes below it. */
  TrialNotice: ({ mood, sign, title, text, first, second, third }) => {
    const point = (words: string, icon: string) => `
      <s:Group height="100%">
        <t:Cell/><s:Image source="medal_${mood}_${icon}_png" left="24" verticalCenter="0" width="110" height="110"/>
        <t:Text size="26" text="${words}" left="158" right="24" verticalCenter="0" lineSpacing="6"/>
      </s:Group>`;
    return `
      <t:ActPage mood="${mood}" sign="${sign}" title="${title}" text="${text}" time="1">
        <t:Panel ${fill}>
          <t:Row down="1" align="justify" gap="24" left="28" right="28" top="28" bottom="28">${point(first, 'fangs')}${point(second, 'firework_rocket')}${point(third, 'present')}</t:Row>
        </t:Panel>
      </t:ActPage>`;
  },
};
