import { fill } from '#world/content/kit';
import { controlSkins } from '#world/content/skins/controls';

/** The button of a tab with a picture. `frame` is drawn on top of the picture. */
const tabButton = (frame = '') => `
  <s:Skin states="up,down,disabled" width="104" height="140">
    <s:Image id="img_sel" source="ui_tab_on_png" left="-3" right="-3" top="2" bottom="-2" visible="false"/>
    <s:Image id="iconDisplay" width="76" height="76" horizontalCenter="0" top="10" alpha.down="0.7"/>${frame}
    <t:Text id="labelDisplay" tone="light" size="20" left="3" right="3" top="88" height="48" textAlign="center" verticalAlign="middle" lineSpacing="-2"/>
  </s:Skin>`;

const tab = `
  <s:Skin width="104" height="140">
    <s:Button id="btnIcon" skinName="Activity_TabButtonSkin" ${fill}/>
    <s:Button id="btnIcon0" skinName="Activity_HeroTabButtonSkin" ${fill}/>
    <t:Dot id="flag" right="4" top="4"/>
  </s:Skin>`;

const entrance = `
  <s:Skin width="100" height="150">
    <t:Anchor id="effect" horizontalCenter="0" top="45"/>
    <s:Button id="icon" skinName="Activity_EntranceButtonSkin" top="8" bottom="0"/>
    <s:Button id="icon0" skinName="entrySkin" width="74" height="74" horizontalCenter="0" top="8"/>
    <t:Text id="desc" tone="gold" size="20" horizontalCenter="0" top="105" touchEnabled="false"/>
    <t:Text id="tip" tone="gold" size="20" left="-3" right="-3" top="105" maxLines="2" lineSpacing="-4" textAlign="center" touchEnabled="false"/>
    <t:Dot id="flag" right="4" top="4"/>
  </s:Skin>`;

/** Skins that are the same as another one or nearly so, under the names that the client uses. */
export const skins: Readonly<Record<string, string>> = {
  // The client gives a button the first of these when there is something to claim, and the others when it only leads on.
  Button_uf_redwSkin: controlSkins.btn_gold_smallSkin,
  Button_uf_redw_blueSkin: controlSkins.btn_blue_smallSkin,
  Button_wd_yellowSkin: controlSkins.btn_blue_smallSkin,

  Activity_TabButtonSkin: tabButton(),
  Activity_HeroTabButtonSkin: tabButton('<s:Image source="HeadFrame_0_png" width="88" height="88" horizontalCenter="0" top="4"/>'),
  Map_Entrance_tbl_btnSkin: entrance,
  Battle_top_tbl_btnSkin: entrance,

  Activity_Bg_tblSkin: tab,
  Activity_Bg_tbl2Skin: tab,
  Activity_New_Bg_tblSkin: tab,
};
