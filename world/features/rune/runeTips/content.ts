import { type FeatureContent, fill, hitBurst, idOf, rest, shine } from '#world/content/kit';

/** The colours of the camps, from camp 1 on. */
const CAMP_LIGHTS = ['#6ab8ff', '#ff7a5a', '#8ae070', '#e0c070', '#fff0a0', '#b07aff', '#ffffff', '#ffd23c'];
const byCamp = (attribute: (camp: number) => string) => CAMP_LIGHTS.map((_colour, i) => attribute(i + 1)).join(' ');

/** A dark section that is as high as its content. */
const section = (id: string | undefined, inside: string) => `
  <s:Group${idOf(id)} width="584">
    <t:Dark ${fill}/><t:Row down="1" gap="6" align="left" left="16" right="16" top="12" bottom="12">${inside}</t:Row>
  </s:Group>`;

const attributes = `
  <s:Group width="552">
    <s:layout><s:TileLayout horizontalGap="0" verticalGap="2" requestedColumnCount="3"/></s:layout>
    <t:Times to="5">
      <s:Group id="g_base{n}" width="184" height="34">
        <s:Image id="base_icon{n}" width="30" height="30" verticalCenter="0"/><t:Text id="base_attr{n}" tone="light" size="21" left="36" verticalCenter="0"/>
      </s:Group>
    </t:Times>
  </s:Group>`;

const skillLine = `
  <t:RuneSkill id="img_skill_R{n}" size="54" top="2"/>
  <t:Text id="lbl_name_R{n}" tone="gold" size="22" left="70" top="2"/>
  <t:Text id="lbl_desc_R{n}" tone="mist" size="20" left="70" top="32"/>`;

const skills = `
  <t:Times to="2"><s:Group id="g_slot{n}" width="552" height="58">${skillLine}</s:Group></t:Times>
  <t:Times from="3" to="4">
    <s:Group id="g_slot{n}" width="552" height="58">
      <s:Group id="g_show{n}" ${fill}>${skillLine}</s:Group>
      <s:Group id="g_lock{n}" ${fill}>
        <s:Image source="ui_pill_png" width="54" height="54" top="2"/><s:Image source="ui_lock_png" left="15" top="14" width="24" height="28"/>
        <t:Text id="lbl_open{n}" tone="mist" size="20" left="70" verticalCenter="0"/>
      </s:Group>
    </s:Group>
  </t:Times>`;

const camp = `
  <s:Group width="552" height="36">
    <t:Text id="up_camp" tone="gold" size="22" verticalCenter="0"/>
    <t:Text id="activity_up" tone="bar" size="20" right="46" verticalCenter="0"/>
    <t:Rule id="camp_tip" right="0" verticalCenter="0" width="38" height="38"/>
  </s:Group>
  <s:Group id="g_camp_type">
    <t:Text tone="mist" size="20" width="552" text="These attributes count only while a hero of the rune's own camp wears it."/>
  </s:Group>
  <s:Group width="552">
    <s:layout><s:TileLayout horizontalGap="12" verticalGap="4" requestedColumnCount="2"/></s:layout>
    <t:Times to="3"><t:CampAttribute group="g_up{n}" ground="up_bg{n}" mark="up_icon{n}" id="up_attr{n}"/></t:Times>
  </s:Group>`;

/** The window that all tips of runes share. */
const frame = (light: string, button: string, sections: string) => `
  <t:Window close="" width="640">
    ${light}
    <t:Slot id="item" left="38" top="34"/>
    <t:Text id="equip_name" tone="light" size="28" left="166" top="40"/>
    <t:Button id="${button}" small="1" label="All skills" width="150" height="52" left="164" top="90"/>
    <t:Row down="1" gap="8" left="28" right="28" top="162" bottom="28">${sections}</t:Row>
  </t:Window>`;

const QUALITY_LIGHT = '<s:Image id="img_qua" left="28" top="24"/>';
const campLight = (quality: string) => `
  <s:Image source="ywbg206_${quality}_png" left="28" top="24"/>
  <t:Anchor id="gx" x="556" y="94"/>
  <s:Image ${byCamp((n) => `source.p${n}="ywbg388_${n}_png"`)} x="523" y="61" width="66" height="66"/>`;

const templates: FeatureContent['templates'] = {
  /** A small button in a row of them. `dot` is the name of its red dot, if it has one, and `group` that of both together. */
  TipButton: (values) => `
    <s:Group${idOf(values.group)} width="140" height="56">
      <t:Button small="1" ${fill}${rest(values, 'group', 'dot')}/>${values.dot ? `<t:Dot id="${values.dot}" right="-6" top="-8"/>` : ''}
    </s:Group>`,

  /** The buttons for every owned rune. What is inside is added to the row of small buttons. */
  RuneButtons: ({ dot }, inside) => `
    <t:Row id="g_btn" down="1" gap="8">
      <t:Row gap="8">
        <t:TipButton group="g_btnStar" id="btnStar" dot="flagStar" label="Star up"/>
        <t:TipButton id="btnWash" label="Wash"/>
        <t:Button id="btnReset" small="1" label="Reset" width="140" height="56"/>${inside}
      </t:Row>
      <t:Row gap="24">
        <t:Button id="btnIdx0" width="220" height="68"/>
        <s:Group><t:Button id="btnIdx2" dye="gold" width="220" height="68"/>${dot ? `<t:Dot id="${dot}" right="-4" top="-6"/>` : ''}</s:Group>
      </t:Row>
    </t:Row>`,

  RuneTip: (_values, inside) => frame(QUALITY_LIGHT, 'btnSkill', section(undefined, attributes) + section('g_skill', skills) + inside),

  /** The tip of a rune of this `quality`, which has a camp. Its skin has the states "p1" to "p8". */
  CampRuneTip: ({ quality }, inside) =>
    frame(campLight(quality), 'btnSkill', section(undefined, attributes) + section('g_camp', camp) + section('g_skill', skills) + inside),

  /** The buttons for a rune's camp. What is inside is placed after them. */
  CampButtons: (_values, inside) => `
    <t:Row id="g_btn2" gap="8">
      <t:TipButton id="btnRecast" label="Recast"/><t:TipButton id="btnSwitch" label="Camp"/>${inside}
    </t:Row>`,

  /** Soul slot `n` of an ancient rune, with or without a soul. */
  SoulSlot: ({ n }) => `
    <s:Group id="g_soul${n}" width="288" height="120">
      <t:Dark ${fill}/>
      <s:Group id="Loaded${n}" ${fill}>
        <s:Image id="icon${n}" left="12" top="10" width="48" height="48"/>
        <t:RuneSkill id="skill${n}" size="52" left="10" top="60"/>
        <t:Text id="text${n}" tone="gold" size="20" left="72" top="10" maxWidth="208" maxLines="1"/>
        <t:Stars id="g${n}_star" to="5" size="20" left="72" top="36"/>
        <t:Button id="btnUnload${n}" small="1" label="Unload" width="130" height="48" right="12" bottom="10"/>
      </s:Group>
      <t:Row id="Unloaded${n}" down="1" gap="10" horizontalCenter="0" verticalCenter="0">
        <t:Text id="g${n}_u_t1" tone="mist" size="20"/>
        <t:Button id="btnLoad${n}" small="1" label="Load" width="130" height="48"/>
      </t:Row>
      <t:Anchor id="ani${n}" x="60" y="60"/>
    </s:Group>`,

  /** The tip of a rune's item type, for runes that the player does not own. */
  RuneTypeTip: () =>
    frame(
      QUALITY_LIGHT,
      'g_skillList',
      section(undefined, `<t:Text id="attrNum" tone="gold" size="23"/>${attributes}`) +
        section(
          'g_skill',
          '<t:Text id="skillNum" tone="gold" size="23"/><t:Times to="2"><t:Text id="skill{n}" tone="light" size="22" height="34"/></t:Times>',
        ),
    ),
};

export const content: FeatureContent = {
  templates,
  effects: () => ({
    ...Object.fromEntries(CAMP_LIGHTS.map((colour, i) => [`cshs_${i + 1}`, { d_show: shine(colour) }])),
    hlzb: { d_show: hitBurst('#7af0dc') },
  }),
};
