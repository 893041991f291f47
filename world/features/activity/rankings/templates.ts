import type { SkinTemplate } from '#core/skin/templates';
import { fill, rest } from '#world/content/kit';

export const templates: Readonly<Record<string, SkinTemplate>> = {
  /** A place as a medal or as a number, for `SetRankPosFlag`. */
  PlaceMark: (values) =>
    `<t:Text size="30" width="72" height="72" left="14" verticalCenter="0" textAlign="center" verticalAlign="middle"${rest({ id: 'pos', ...values })}/>`,

  /** The badge of a god weapon, for `SetArtifactBall`. `n` is the suffix of its names. */
  WeaponBadge: (values) => {
    const { n = '' } = values;
    return `
      <s:Group id="Artifact_g${n}" width="56" height="56" visible="false" touchEnabled="false" touchChildren="false"${rest(values, 'n')}>
        <t:Anchor id="Artifact_ani${n}" x="28" y="28"/><s:Image id="btnArtifact${n}" width="56" height="56"/>
      </s:Group>`;
  },

  /** A line for `showPlaceLine`, 92 pixels high. `look="on"` is for the player's own line. */
  PlaceLine: ({ look }) => `
    <t:Cell${look ? ` look="${look}"` : ''}/><t:PlaceMark/>
    <t:Text id="noP" tone="quiet" size="24" text="This place is open" left="104" verticalCenter="0"/>
    <s:Group id="pG" ${fill}>
      <t:Row gap="12" left="98" verticalCenter="0">
        <s:Group id="g_head" width="76" height="76"><s:Component id="head" skinName="playerheadSkin" scaleX="0.7" scaleY="0.7"/></s:Group>
        <t:Row down="1" gap="0" align="left">
          <t:Ribbon id="player_name" width="264"/>
          <t:Row gap="12">
            <s:Group width="10" height="1"/>
            <t:Row id="g_power" gap="6"><s:Image source="sign_crossed_swords_png" width="24" height="24"/><t:Text id="power" tone="quiet" size="20"/></t:Row>
            <t:Text id="reward_desc" tone="accent" size="20"/><t:Text id="rank_desc" tone="bad" size="20" text="Below the minimum"/>
          </t:Row>
        </t:Row>
      </t:Row>
      <t:Row down="1" gap="0" align="right" right="24" verticalCenter="0">
        <t:Text id="rank_val_pre" tone="quiet" size="20"/><t:Text id="score" tone="accent" size="27"/>
      </t:Row>
    </s:Group>`,

  /**
   * The page of a ranking activity. `counted` is the text before what it counts, and `gets` the text before the prize for the first place.
   */
  RankPage: ({ mood, tabs, counted = 'Ranked by', gets = 'the first place gets' }, inside) => `
    <t:ActArea mood="${mood}">
      <s:Group width="720" top="0" bottom="0" horizontalCenter="0">
        <s:Image source="ui_pedestal_png" left="440" top="246" width="260" height="90"/>
        <s:UIMapRole id="role" x="488" y="131" width="220" height="220" scaleX="0.75" scaleY="0.75"/>
        <s:Image source="ui_glow_png" left="450" top="100" width="240" height="200" alpha="0.25" touchEnabled="false"/>
        <s:Group id="gNoP" left="510" top="160"><s:Image source="sign_laurel_crown_png" width="120" height="120" alpha="0.7"/></s:Group>
        <t:WeaponBadge left="444" top="110"/>
        <t:Panel dark="1" left="440" width="268" top="306" height="80">
          <t:Ribbon id="fstName" side="center" tone="light" size="23" horizontalCenter="0" top="2" width="276" height="42"/>
          <t:Row id="gFst" gap="8" horizontalCenter="0" bottom="10"><t:Text id="fstTimesPre" tone="mist" size="20"/><t:Text id="fstTimes" tone="gold" size="22"/></t:Row>
        </t:Panel>
        <t:Text id="act_title" tone="title" size="40" left="26" top="14"/>
        <t:Row gap="7" left="28" top="68">${counted && `<t:Text tone="light" size="21" text="${counted}"/>`}<t:Text id="need_desc" tone="gold" size="21"/></t:Row>
        <t:ActTime left="16" top="106"/>
        <t:Rule right="22" top="16"/>
        <t:Panel dark="1" left="12" width="418" top="160" height="226">
          <t:Row down="1" gap="4" align="left" left="20" top="16">
            <s:Group id="g_desc"><t:Text id="first_desc" tone="gold" size="22"/></s:Group><t:Text id="first_and" tone="light" size="22" text="${gets}"/>
          </t:Row>
          <t:Slots id="first_item" to="2" size="88" left="18" top="82"/>
          <t:Entry id="btnReward" icon="sign_open_treasure_chest_png" label="Rewards" size="66" right="18" top="78"/>
          <t:Text id="extra_desc" tone="light" size="20" left="20" right="12" bottom="18" maxLines="1"/>
        </t:Panel>
        <t:Panel left="12" right="12" top="394" bottom="44">
          <s:Group left="14" right="14" top="14" bottom="112">
            <s:layout><s:VerticalLayout gap="6" horizontalAlign="justify"/></s:layout>
            ${tabs ? `<s:Group id="g_tab"><t:Tabs id="btnTab" names="${tabs}" wide="162"/></s:Group>` : ''}
            <t:List id="list" height="100%"/>
          </s:Group>
          <s:Component id="my_tbl" skinName="Activity_LoopRank_ownSkin" left="14" right="14" bottom="14" height="92"/>
        </t:Panel>
        <t:Text id="delay_tips" tone="light" size="20" text="Places may change with a delay." left="20" bottom="12"/>
        <t:Row gap="6" right="20" bottom="12">
          <t:Text id="reward_time_desc" tone="light" size="20" text="Rewards by mail:"/><t:Text id="reward_time0" tone="gold" size="20"/>
        </t:Row>${inside}
      </s:Group>
    </t:ActArea>`,

  /** The rewards of a ranking activity. `heading` adds `need_desc`, the heading of the column with the conditions. */
  RankRewards: ({ heading, close = 'btnClose' }) => `
    <t:Window title="Rank Rewards" width="680" height="900" close="${close}">
      <t:Text id="my_desc" tone="gold" size="25" left="44" top="66"/>
      ${heading ? '<t:Text id="need_desc" tone="mist" size="21" right="44" top="70"/>' : ''}
      <t:Paper left="28" right="28" top="110" bottom="116"/>
      <t:List id="list" left="42" right="42" top="126" bottom="132"/>
      <t:Stat id="end_time" group="g_end_time" name="Counts at least until" dark="1" horizontalCenter="0" bottom="68"/>
      <t:Stat id="reward_time" group="g_reward_time" name="Rewards are mailed" dark="1" horizontalCenter="0" bottom="30"/>
    </t:Window>`,

  /** One of the five best climbers, 220 by 330 pixels. */
  Climber: (values) => {
    const { n } = values;
    return `
      <s:Group width="220" height="330"${rest(values, 'n')}>
        <s:Image source="ui_pedestal_png" left="0" right="0" top="176" height="76"/>
        <t:Text id="nobody${n}" tone="light" size="23" text="Nobody yet" horizontalCenter="0" top="150"/>
        <s:Group id="g_model${n}" ${fill} touchEnabled="true" touchChildren="false">
          <s:UIMapRole id="card_role${n}" x="50" y="96" width="200" height="200" scaleX="0.6" scaleY="0.6"/><t:WeaponBadge n="${n}" right="0" top="20"/>
          <t:Panel dark="1" left="0" right="0" bottom="0" height="100">
            <t:Text id="pName${n}" tone="light" size="22" horizontalCenter="0" top="10" maxWidth="200" maxLines="1"/>
            <t:Text id="time${n}" tone="gold" size="22" horizontalCenter="0" top="37"/>
            <t:Row gap="4" horizontalCenter="0" bottom="10"><s:Image source="sign_crossed_swords_png" width="22" height="22"/><t:Text id="power${n}" tone="mist" size="20"/></t:Row>
          </t:Panel>
        </s:Group>
        <t:Tag text="No. ${Number(n) + 1}" left="0" top="190"/>
      </s:Group>`;
  },
};
