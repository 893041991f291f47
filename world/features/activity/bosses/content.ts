import { type FeatureContent, fill, rest } from '#world/content/kit';

export const content: FeatureContent = {
  templates: {
    /** The parts for `damageBossParts`: the page of a boss with a ranking by damage. */
    DamageBoss: (values, inside) => `
      <t:ActArea mood="${values.mood}">
        <s:Group width="720" horizontalCenter="0" top="0" bottom="0">
          <t:ActMiddle><t:BossFigure horizontalCenter="0" top="290"/></t:ActMiddle>
          <t:Text tone="title" size="40" text="${values.title}" left="26" top="14"/>
          <t:ActTime left="16" top="78"${rest(values, 'mood', 'title')}/>
          <t:Rule left="290" top="12"/>
          <s:Group id="g_toptenz" right="12" top="10" width="350" height="130">
            <s:Image source="ui_panel_dark_png" ${fill}/>
            <t:Row down="1" gap="8" align="left" left="18" verticalCenter="0">
              <t:Times from="1" to="3">
                <t:Row gap="8">
                  <t:Text tone="gold" size="21" text="{n}." width="22"/><t:Text id="top_name{n}" tone="light" size="21" width="196" maxLines="1"/>
                  <t:Text id="top_num{n}" tone="mist" size="20"/>
                </t:Row>
              </t:Times>
            </t:Row>
          </s:Group>
          <t:BossName horizontalCenter="0" top="166"/>
          <s:Button id="formationStyle" skinName="Guild_Boss_styleSkin" left="12" top="160" touchEnabled="false"/>
          <t:BossSkills left="22" top="290"/>
          <t:Button id="btnFight" dye="gold" label="Fight" width="280" horizontalCenter="0" bottom="20"/>${inside}
        </s:Group>
      </t:ActArea>`,
  },
};
