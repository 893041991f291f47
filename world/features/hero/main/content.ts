/*
 * Supplies what the hero window needs besides its own code: two settings, a function with the
 * level that opens it, markup templates, pictures, fonts, effects and a sound. The templates are
 * functions that put their values into markup, and numbers in the ids keep repeated parts apart,
 * so a part can be reached by its name plus its number. Pictures, effects and sounds are made in
 * functions too, so loading this module draws and plays nothing.
 */
import { Func } from '#wire/Func';
import { type FeatureContent, fill, rest, shine } from '#world/content/kit';
import { chime } from '#world/content/sounds/effects';
import { pictures } from './pictures';

/**
 * The two level fonts below have these letters and no others, so a text in them has to be a bare
 * number, without a sign or a space.
 */
const DIGITS = '0123456789';

export const content: FeatureContent = {
  settings: { CARD_CLERGY_OPEN_NEED_LEV: 40, CARD_CLERGY_OPEN_NEED_STAR: 5 },
  functions: { [Func.runeSlot2]: { name: 'Second Rune', desc: 'Two runes form a bond.', icon: 'rune-stone', level: 45 } },
  templates: {
    /** A tab that can be hidden together with its red dot. */
    HeroTab: ({ n, label }) => `
      <s:Group id="g_tab${n}" width="120" height="64">
        <s:ToggleButton id="tab${n}" skinName="tabSkin" label="${label}" ${fill}/><t:Dot id="flagTab${n}" right="-2" top="-6"/>
      </s:Group>`,

    /** The parts of a skill's slot. Their names end with `n`. */
    HeroSkill: ({ n = '' }) => `
      <s:Image source="ui_round_png" left="2" width="96" height="96"/>
      <s:Image id="img_skill${n}" left="16" top="14" width="68" height="68"/>
      <t:Text id="lbl_skill${n}" tone="light" size="22" left="14" top="60"/>
      <s:Component id="skill_target${n}" skinName="SkillAttackPositionSkin" left="84" top="62" scaleX="0.42" scaleY="0.42"/>`,

    /** One of the four places of equipment. */
    EquipPlace: (values) => `
      <s:Group id="g_equip${values.n}" width="96" height="96" touchChildren="false"${rest(values, 'n')}>
        <s:Image id="img_equip_pos${values.n}" ${fill}/>
        <s:Image id="img_wicked_bg${values.n}" left="-10" right="-10" top="-10" bottom="-10"/>
        <t:Slot id="Equip${values.n}" size="96"/>
        <t:Dot id="EquipFlag${values.n}" right="-8" top="-8"/>
      </s:Group>`,

    // A place for a rune. Later parts lie above earlier ones: the text `ROpen` is written over the
    // lock, which is faint for that reason, and a rune in the slot covers both. The red dot comes
    // last, so nothing hides it.
    RunePlace: (values) => `
      <s:Group id="g_rune${values.n}" width="96" height="96" touchChildren="false"${rest(values, 'n')}>
        <s:Image id="rune_bg${values.n}" source="ui_glow_blue_png" left="-30" right="-30" top="-30" bottom="-30"/>
        <s:Image id="acc_bg${values.n}" source="ui_glow_png" left="-30" right="-30" top="-30" bottom="-30"/>
        <s:Image source="hero_rune_place_png" ${fill}/>
        <s:Image id="RAdd${values.n}" source="ui_plus_png" right="-4" bottom="-4" width="36" height="36"/>
        <s:Image id="RClose${values.n}" source="ui_lock_png" horizontalCenter="0" verticalCenter="0" width="50" height="60" alpha="0.25"/>
        <t:Text id="ROpen${values.n}" tone="light" size="20" left="4" right="4" verticalCenter="0" textAlign="center" maxLines="3"/>
        <t:Slot id="Rune${values.n}" size="96"/>
        <t:Dot id="RuneFlag${values.n}" right="-8" top="-8"/>
      </s:Group>`,

    /** A line that compares two stars: `id` with 0 and with 1 are the names of its values, and `n` is the number of its arrow. */
    StarLine: (values) => {
      // With `id` "x" and `n` 2 the parts are `x0`, `rightIcon2` and `x1`. Of the width of 314,
      // the old value ends at 198, the arrow reaches from 204 to 230, and the new value starts at
      // 236, so a long old value grows to the left and never into the arrow.
      const { id, n, group, name, icon } = values;
      return `
        <s:Group${group ? ` id="${group}"` : ''} width="314" height="36" touchChildren="false"${rest(values, 'id', 'n', 'group', 'name', 'icon')}>
          <s:Image source="${icon}" verticalCenter="0" width="28" height="28"/>
          <t:Text tone="quiet" size="20" text="${name}" left="32" verticalCenter="0"/>
          <t:Text id="${id}0" size="21" right="116" verticalCenter="0"/>
          <s:Image id="rightIcon${n}" source="ui_arrow_png" right="84" verticalCenter="0" width="26" height="22"/>
          <t:Text id="${id}1" tone="good" size="21" left="236" verticalCenter="0"/>
        </s:Group>`;
    },
  },
  pictures,
  fonts: {
    hero_level_fnt: { letters: DIGITS, fill: ['#fffbe0', '#ffc23c'], line: '#6b3208' },
    hero_level_crystal_fnt: { letters: DIGITS, fill: ['#e8ffff', '#44f8ff'], line: '#004264' },
  },
  // The index starts at 0 and the names at 1, so the three colours become `ui_mfpzk01` to
  // `ui_mfpzk03`.
  effects: () => Object.fromEntries(['#ffb43a', '#ff5a4a', '#ff9af0'].map((colour, i) => [`ui_mfpzk0${i + 1}`, { shine: shine(colour) }])),
  sounds: { LvUP_mp3: () => chime([72, 76, 79, 84], 0.05, 0.4) },
};
