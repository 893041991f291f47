import { type FeatureContent, fill, lettering, rest } from '#world/content/kit';
import { fog } from './pictures';

/** A skin with one item slot of this size. */
const slotRow = (size: number) => `<s:Skin width="${size}" height="${size}"><t:Slot id="item" size="${size}"/></s:Skin>`;

/** A golden button with a diamond, which its window shows beside a price. */
const priceButton = (size: number) => `
  <s:Skin states="up,down,disabled" minWidth="160" minHeight="60">
    <s:Image source="ui_btn_gold_png" source.disabled="ui_btn_gray_png" alpha.down="0.8" ${fill}/>
    <t:Row gap="4" horizontalCenter="0" verticalCenter="-3">
      <s:Image id="iconDisplay" source="thing_diamond_png" width="${size + 10}" height="${size + 10}"/>
      <s:Label id="labelDisplay" size="${size}" textColor="0xFFFCF0" stroke="3" strokeColor="0x7A3A08" strokeColor.disabled="0x474D5B"/>
    </t:Row>
  </s:Skin>`;

/** Skins and templates for the towers and other modes. */
export const content: FeatureContent = {
  pictures: () => ({ floor_fog_png: fog(), floor_passed_png: lettering('Cleared', 'forest', 54) }),
  skins: {
    adventure_tbl_Compskin: slotRow(76),
    RapidCombat_tblSkin: slotRow(96),
    LegendJourney_tbl_CompSkin: slotRow(68),
    HangUpDrop_tblCompSkin: slotRow(84),
    SweepButtonSkin: priceButton(25),
    PriceButtonSkin: priceButton(30),
  },
  templates: {
    /** A `Page` that ends above the tab bar, because that stays visible below the windows of the modes. */
    ModePage: (values, inside) => `<s:Group left="0" right="0" top="0" bottom="124"><t:Page${rest(values)}>${inside}</t:Page></s:Group>`,
    /** The animations when a floor is won, for the declarations of its skin. */
    FloorAnimations: () => `
      <s:TweenGroup id="ani">
        <s:TweenItem target="flash"><s:Set alpha="0"/><s:To duration="150" alpha="0.8"/><s:To duration="350" alpha="0"/></s:TweenItem>
      </s:TweenGroup>
      <s:TweenGroup id="show">
        <s:TweenItem target="img_pass"><s:Set alpha="0"/><s:To duration="300" alpha="1"/></s:TweenItem>
      </s:TweenGroup>`,
    /** The parts of a floor, over the wall of the tower. It has `slots` rewards. `iconId` is the name of the sign before its power. */
    Floor: ({ slots = '4', iconId = 'g_icon' }, inside) => `
      <s:Group id="g_pass" ${fill} touchEnabled="false" touchChildren="false">
        <s:Image id="img_pass" source="floor_passed_png" horizontalCenter="-100" top="124"/>
      </s:Group>
      <s:Group id="g_monster" left="28" top="70" width="460" height="190" touchEnabled="false" touchChildren="false">
        ${[184, 92, 276, 0, 368].map((x, n) => `<s:FloorMonster id="monster${n}" skinName="FloorMonsterSkin" x="${x}"/>`).join('')}
      </s:Group>
      <s:Image id="img_fog" source="floor_fog_png" ${fill} touchEnabled="false"/>
      <t:Pill group="g_floor" id="lab_nickname" tone="gold" left="26" top="12"/>
      <s:Group id="g_power" left="150" top="12" width="190" height="42">
        <s:Image source="ui_pill_png" ${fill}/>
        <t:Row gap="4" horizontalCenter="0" verticalCenter="0">
          <s:Image id="${iconId}" source="sign_crossed_swords_png" width="28" height="28"/><t:Text id="power" tone="light" size="21"/>
        </t:Row>
      </s:Group>
      <s:Group id="g_item" right="26" top="12"><t:Slots id="item" to="${Number(slots) - 1}" size="70" gap="4"/></s:Group>
      <t:Button id="btnChallenge" dye="gold" label="Challenge" right="24" top="136" width="190"/>
      <t:Dot id="img_flag" right="20" top="132"/>
      ${inside}
      <s:Rect id="flash" fillColor="0xFFF0B0" alpha="0" ${fill} touchEnabled="false"/>`,
    /** The next clearance step. `dot` is the name of its red dot. */
    ClearanceBadge: ({ dot, ...place }) => `
      <s:Group id="g_Spe" width="96" height="110" touchEnabled="true" touchChildren="false"${rest(place)}>
        <t:Slot id="itemSpe" size="74" left="11" top="6"/><t:Anchor id="eftSpe" left="48" top="43"/>
        <t:Text id="awardPro" tone="light" size="21" horizontalCenter="0" bottom="0"/>
        ${dot ? `<t:Dot id="${dot}" right="0" top="0"/>` : ''}
      </s:Group>`,
    GodKingPanel: (place, inside) => `
      <s:Group id="gGodKingTemple" width="290" height="110" touchEnabled="false"${rest(place)}>
        <t:Entry id="btnGodKingTemple" icon="sign_crown_png" label="Temple" size="76" left="0" bottom="0"/>
        <t:Row down="1" gap="2" align="left" left="96" right="0" verticalCenter="0">
          <t:Text id="desc_godKing0" tone="gold" size="20" width="194"/><t:Text id="desc_godKing1" tone="light" size="20" width="194"/>
        </t:Row>${inside}
      </s:Group>`,
  },
};
