import { type FeatureContent, fill, hitBurst, idOf, lettering, rest, shine } from '#world/content/kit';
import { heroes } from '#world/content/tables/heroes';
import { pictures } from './pictures';

const godKings = Object.values(heroes).filter(({ subCamp }) => subCamp);

export const content: FeatureContent = {
  templates: {
    /** The buttons of a `CampBar` with the numbers `from` to `to`. `dot` adds a numbered red dot to each. */
    CampBar: (values) => {
      const { id = 'btnCamp', from = '0', to = '6', dot } = values;
      return `
        <t:Row${rest({ gap: '14', ...values }, 'id', 'from', 'to', 'dot')}><t:Times from="${from}" to="${to}">
          <s:Group width="66" height="66">
            <s:ToggleButton id="${id}{n}" skinName="campButtonSkin" ${fill}/>${dot ? `<t:Dot id="${dot}{n}" right="-8" top="-6"/>` : ''}
          </s:Group>
        </t:Times></t:Row>`;
    },

    /** The parts for `showHeroPlate`: the camp and the name, and below them the quality. What is inside follows the quality. */
    HeroPlate: (values, inside) => `
      <s:Group width="380" height="112" touchEnabled="false"${rest(values)}>
        <s:Image source="ui_tip_png" left="20" right="0" top="6" height="60"/>
        <s:Image id="nameBg" left="0" right="0" top="0" height="72"/>
        <t:Text id="card_name" tone="light" size="28" left="64" right="40" top="19" textAlign="center" maxLines="1"/>
        <s:Group id="g_country" left="0" top="2" width="68" height="68" touchChildren="false">
          <s:Image id="img_camp_bg" ${fill}/><s:Image id="img_country_icon" left="7" right="7" top="7" bottom="7"/>
        </s:Group>
        <t:Row gap="10" horizontalCenter="0" top="72" height="40" touchEnabled="false" touchChildren="false">
          <s:Group><t:Anchor id="qua_eff" horizontalCenter="0" verticalCenter="0"/><s:Image id="quaName"/></s:Group>
          <t:Row id="g_hur_star" gap="2"><s:Image source="ui_star_png" width="30" height="30"/><t:Text id="hur_star_num" tone="gold" size="24"/></t:Row>
          ${inside}
        </t:Row>
      </s:Group>`,

    /** The parts for `showHeroModel`: a figure on a pedestal, with its power below. The animation "ani_powerUP" moves "g_power". */
    HeroStage: (values) => `
      <s:Group id="g_main" width="420" height="470" touchEnabled="false" touchChildren="false"${rest(values)}>
        <s:Image source="ui_pedestal_png" horizontalCenter="0" bottom="34"/>
        <t:Anchor id="shadow_eff" horizontalCenter="0" bottom="96"/>
        <s:UIMapRole id="card_role" x="60" y="54" width="300" height="320"/>
        <s:Group id="g_power" x="210" y="444" width="250" height="52" anchorOffsetX="125" anchorOffsetY="26">
          <s:Image source="ui_tip_png" ${fill}/>
          <t:Anchor id="effect_power" horizontalCenter="0" verticalCenter="0"/>
          <t:Row horizontalCenter="0" verticalCenter="0">
            <s:Image source="sign_crossed_swords_png" width="38" height="38"/><t:Text id="power" tone="gold" size="30"/>
          </t:Row>
        </s:Group>
      </s:Group>`,

    /** The animation for a higher power, for the declarations of a skin with a `t:HeroStage`. */
    PowerFlash: () => `
      <s:TweenGroup id="ani_powerUP">
        <s:TweenItem target="g_power"><s:To duration="120" scaleX="1.2" scaleY="1.2"/><s:To duration="200" scaleX="1" scaleY="1"/></s:TweenItem>
      </s:TweenGroup>`,

    /** The amount "12/20" of an item, on a background on which green and red can be read. */
    Price: (values) => `
      <s:Group${idOf(values.group)}${rest({ width: '190', height: '42', ...values }, 'id', 'group', 'icon', 'iconId', 'dark')}>
        <s:Rect fillColor="${values.dark ? '0x121940' : '0xE4D0A6'}" ellipseWidth="36" left="14" right="0" top="2" bottom="2"/>
        <s:Image${idOf(values.iconId)} source="${values.icon ?? ''}" verticalCenter="0" width="44" height="44"/>
        <t:Text id="${values.id}" tone="${values.dark ? 'light' : 'ink'}" size="25" horizontalCenter="18" verticalCenter="0"/>
      </s:Group>`,

    /** Turns to the next hero, or with `back="1"` to the previous one. */
    HeroSwitch: (values) => `<s:Button skinName="${values.back ? 'back' : 'next'}Skin" width="56" height="56"${rest(values, 'back')}/>`,
  },
  pictures: () => ({ ...pictures(), growth_max_png: lettering('Highest reached', 'gold', 36) }),
  effects: () => ({
    slcf_sj: { d_show: hitBurst('#9be8ff') },
    ui_hbsj: { ui_hbsj: hitBurst('#ffd24a') },
    ...Object.fromEntries(godKings.map(({ look }) => [`${look}_dy`, { d_show: shine('#ffe08a') }])),
  }),
};
