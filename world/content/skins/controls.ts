/** The skins of the controls that every window uses, by name. */

import { houseNames } from '../art/houses';
import { fill } from './attributes';

const skin = (attributes: string, inside: string) => `<s:Skin ${attributes}>${inside}</s:Skin>`;

/**
 * The outlines of a button's label, by the colour of the button. A colour has one meaning: gold is what the player came for, blue is
 * everything else, and red destroys something. A button that cannot be used now is grey.
 */
const outlines = { gold: '0x7A3A08', blue: '0x14306E', red: '0x5E0F10' };
type Dye = keyof typeof outlines;

function button(dye: Dye, small: boolean): string {
  const [width, height, size] = small ? [116, 54, 24] : [180, 78, 30];
  return skin(
    `states="up,down,disabled" minWidth="${width}" minHeight="${height}"`,
    `<s:Group ${fill} scaleX.down="0.95" scaleY.down="0.95">
      <s:Image source="ui_btn_${dye}_png" source.disabled="ui_btn_gray_png" ${fill}/>
      <s:Label id="labelDisplay" horizontalCenter="0" verticalCenter="-3" size="${size}" textColor="0xFFFCF0" stroke="3" strokeColor="${outlines[dye]}" strokeColor.disabled="0x474D5B"/>
    </s:Group>`,
  );
}

function entry(place: string, size = 'width="84" height="84"'): string {
  return skin(
    `states="up,down,disabled,selected,selectedDisabled" ${size}`,
    `<s:Group ${place} scaleX.down="0.92" scaleY.down="0.92">
      <s:Image source="ui_round_png" ${fill}/>
      <s:Image id="iconDisplay" horizontalCenter="0" verticalCenter="0" percentWidth="66" percentHeight="66"/>
      <s:Label id="labelDisplay" horizontalCenter="0" bottom="-22" size="20" stroke="2" strokeColor="0x141B3C"/>
    </s:Group>`,
  );
}

const buttons = (Object.keys(outlines) as Dye[]).flatMap((dye) => [
  [`btn_${dye}Skin`, button(dye, false)],
  [`btn_${dye}_smallSkin`, button(dye, true)],
]);

const check = (textColor: string): string =>
  skin(
    'states="up,down,disabled,selected,selectedDisabled" minHeight="48"',
    `<s:Image source="ui_check_png" source.selected="ui_check_on_png" source.selectedDisabled="ui_check_on_png" width="42" height="42" verticalCenter="0"/>
    <s:Label id="labelDisplay" left="52" verticalCenter="0" size="22" textColor="${textColor}"/>`,
  );

const nav = (size: number): string =>
  skin(
    'states="up,down,disabled,selected,selectedDisabled" height="116"',
    `<s:Image source="ui_glow_png" width="${size + 44}" height="${size + 44}" horizontalCenter="0" bottom="4" includeIn="selected,selectedDisabled"/>
    <s:Image id="iconDisplay" width="${size}" height="${size}" horizontalCenter="0" bottom="28" bottom.selected="36" alpha.down="0.7"/>
    <s:Label id="labelDisplay" size="22" horizontalCenter="0" bottom="3" textColor="0xDCE4FF" textColor.selected="0xFFE08A" stroke="2" strokeColor="0x0D1330"/>`,
  );

export const controlSkins: Readonly<Record<string, string>> = {
  ...Object.fromEntries(buttons),

  /** A button with the picture of its price. */
  btn_blue_iconSkin: button('blue', false).replace(
    '</s:Group>',
    '<s:Image id="iconDisplay" left="10" verticalCenter="-3" width="52" height="52"/></s:Group>',
  ),

  btnCloseSkin: skin(
    'states="up,down,disabled" width="64" height="64"',
    '<s:Image source="ui_close_png" horizontalCenter="0" verticalCenter="0" scaleX.down="0.92" scaleY.down="0.92"/>',
  ),

  tabSkin: skin(
    'states="up,down,disabled,selected,selectedDisabled" minWidth="120" minHeight="64"',
    `<s:Image source="ui_tab_png" source.disabled="ui_tab_on_png" source.selected="ui_tab_on_png" source.selectedDisabled="ui_tab_on_png" ${fill}/>
    <s:Label id="labelDisplay" horizontalCenter="0" verticalCenter="2" size="25" textColor="0xC3CEF5" textColor.disabled="0xFFFCF0"
      textColor.selected="0xFFFCF0" textColor.selectedDisabled="0xFFFCF0" stroke="2" strokeColor="0x16204C" strokeColor.disabled="0x7A3A08"
      strokeColor.selected="0x7A3A08" strokeColor.selectedDisabled="0x7A3A08"/>`,
  ),

  /** Check boxes for a dark ground, and for paper. */
  checkSkin: check('0xFFFFFF'),
  inkCheckSkin: check('0x4A2D18'),

  inputSkin: skin(
    'minWidth="240" minHeight="64"',
    `<s:Image source="ui_input_png" ${fill}/>
    <s:Label id="promptDisplay" left="20" right="20" top="12" bottom="12" size="24" textColor="0x745535"/>
    <s:Label id="textDisplay" left="20" right="20" top="12" bottom="12" size="26" textColor="0x4A2D18"/>`,
  ),

  /** An input for a short number. */
  numberSkin: skin(
    'minWidth="80" minHeight="48"',
    `<s:Image source="ui_input_png" ${fill}/>
    <s:Label id="promptDisplay" left="8" right="8" verticalCenter="0" size="24" textColor="0x745535"/>
    <s:Label id="textDisplay" left="8" right="8" verticalCenter="0" size="26" textColor="0x4A2D18"/>`,
  ),

  /** A button with a sign, on the map. */
  entrySkin: entry(fill),
  /** The same with room for a name below, which can be tapped too. */
  namedEntrySkin: entry('left="8" right="8" top="0" bottom="26"'),
  /** The same for the offers beside the map, with room for a name and a time. */
  offerSkin: entry('left="12" right="12" top="2" bottom="44"', 'width="96" height="118"'),

  /** A card with a sign and a name, which leads to another window. */
  waySkin: skin(
    'states="up,down,disabled" width="180" height="160"',
    `<s:Group ${fill} scaleX.down="0.95" scaleY.down="0.95">
      <s:Image source="ui_cell_dark_png" ${fill}/>
      <s:Image id="iconDisplay" horizontalCenter="0" top="18" width="88" height="88"/>
      <s:Label id="labelDisplay" horizontalCenter="0" bottom="18" size="23" stroke="2" strokeColor="0x141B3C"/>
    </s:Group>`,
  ),

  /** A picture in a golden frame. */
  tileSkin: skin(
    'states="up,down,disabled"',
    `<s:Image id="iconDisplay" left="5" right="5" top="5" bottom="5" alpha.down="0.75" alpha.disabled="0.5"/><s:Image source="ui_frame_png" ${fill}/>`,
  ),

  /** A button of the navigation at the foot of the screen. */
  navSkin: nav(76),
  navfightSkin: nav(96),

  /** The houses of the city, each with a place for its sign. */
  ...Object.fromEntries(
    houseNames.map((name) => [
      `house_${name}Skin`,
      skin(
        'states="up,down,disabled" width="210" height="200"',
        `<s:Image source="house_${name}_png" alpha.down="0.85"/><s:Image id="iconDisplay" x="13" y="181" width="34" height="34"/>`,
      ),
    ]),
  ),

  /** The health bar above a fighter's head. */
  healthSkin: skin('minHeight="4"', `<s:Image id="thumb" source="ui_bar_thin_png" ${fill}/>`),

  /** A bar without a background, for bars that lie on each other. */
  thinbar_redSkin: skin('minHeight="4"', `<s:Image id="thumb" source="ui_bar_red_png" ${fill}/>`),

  /** A player's face in a small frame. */
  faceSkin: skin(
    'width="110" height="110"',
    '<s:Image id="head" left="9" right="9" top="9" bottom="9"/><s:Image source="HeadFrame_0_png" left="-4" right="-4" top="-4" bottom="-4"/>',
  ),
  /** An arrow that points down, and up when it is selected. */
  foldSkin: skin(
    'states="up,down,disabled,selected" width="48" height="48"',
    '<s:Image source="ui_fold_png" width="48" height="48" anchorOffsetX="24" anchorOffsetY="24" x="24" y="24" rotation.selected="180"/>',
  ),
  musicSkin: skin(
    'states="up,down,disabled,selected" width="56" height="56"',
    `<s:Image source="ui_round_png" ${fill}/><s:Image source="sign_musical_notes_png" left="10" right="10" top="10" bottom="10" alpha.selected="0.35"/>`,
  ),

  /** The button that challenges the next boss. While it is locked it shows the reason, and after a lost fight it counts down. */
  challengeSkin: `<s:Skin states="up,down,disabled" width="180" height="120">
    <w:Declarations>
      <s:TweenGroup id="ani_fight"><s:TweenItem target="iconDisplay" loop="true"><s:To duration="420" scaleX="1.14" scaleY="1.14"/><s:To duration="420" scaleX="1" scaleY="1"/></s:TweenItem></s:TweenGroup>
      <s:TweenGroup id="CountDown"><s:TweenItem target="image0"><s:Set alpha="1"/><s:To duration="10000" alpha="0"/></s:TweenItem></s:TweenGroup>
    </w:Declarations>
    <s:Group ${fill} scaleX.down="0.95" scaleY.down="0.95">
      <s:Image source="ui_btn_gold_png" source.disabled="ui_btn_gray_png" left="0" right="0" top="34" bottom="0"/>
      <s:Image id="image0" source="ui_btn_gray_png" left="0" right="0" top="34" bottom="0" alpha="0"/>
      <s:Image id="iconDisplay" source="sign_crossed_swords_png" width="76" height="76" anchorOffsetX="38" anchorOffsetY="38" x="90" y="32"/>
      <s:Label id="labelDisplay" left="8" right="8" textAlign="center" bottom="22" size="26" textColor="0xFFFCF0" stroke="3" strokeColor="0x7A3A08"/>
    </s:Group>
  </s:Skin>`,

  plusSkin: skin('states="up,down,disabled" width="44" height="44"', `<s:Image source="ui_plus_png" ${fill} alpha.down="0.7"/>`),
  minusSkin: skin('states="up,down,disabled" width="44" height="44"', `<s:Image source="ui_minus_png" ${fill} alpha.down="0.7"/>`),
  helpSkin: skin('states="up,down,disabled" width="52" height="52"', `<s:Image source="ui_help_png" ${fill} alpha.down="0.7"/>`),
  /** Leaves a page, or turns back to what comes before; `nextSkin` turns on. */
  backSkin: skin(
    'states="up,down,disabled" width="72" height="72"',
    `<s:Image source="ui_back_png" ${fill} alpha.down="0.7" alpha.disabled="0.4"/>`,
  ),
  nextSkin: skin(
    'states="up,down,disabled" width="72" height="72"',
    `<s:Image source="ui_next_png" ${fill} alpha.down="0.7" alpha.disabled="0.4"/>`,
  ),

  ...Object.fromEntries(
    ['green', 'blue', 'red'].map((dye) => [
      `bar_${dye}Skin`,
      skin(
        'minHeight="12"',
        `<s:Image id="bg" source="ui_bar_bg_png" ${fill}/><s:Image id="thumb" source="ui_bar_${dye}_png" left="4" right="4" top="4" bottom="4"/>`,
      ),
    ]),
  ),

  barSkin: skin(
    'minHeight="28"',
    `<s:Image id="bg" source="ui_bar_bg_png" ${fill}/><s:Image id="thumb" source="ui_bar_png" left="4" right="4" top="4" bottom="4"/>`,
  ),
};
