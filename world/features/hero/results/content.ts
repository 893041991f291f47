import { type FeatureContent, fill, lettering, rest } from '#world/content/kit';
import { chime } from '#world/content/sounds/effects';

export const content: FeatureContent = {
  templates: {
    /** The old skill, an arrow and the new one. What is inside is placed over the new one. */
    SkillChange: (values, inside) => {
      const skill = (group: string, n: string, frame: string, extras = '') => `
        <s:Group id="${group}" width="110" height="110" touchChildren="false">
          <s:Image id="img_skill${n}" left="7" right="7" top="7" bottom="7"/><s:Image id="${frame}" ${fill}/>
          <t:Text id="lev_skill${n}" tone="light" size="26" right="16" bottom="12"/>${extras}
        </s:Group>`;
      return `
        <t:Row down="1" gap="8"${rest(values, 'tone')}>
          <t:Row gap="24">
            ${skill('g_skillLeft', '', 'pic_left')}
            <s:Group id="g_skillMiddle"><s:Image source="ui_arrow_png" width="56" height="46"/></s:Group>
            ${skill('g_skillRight', '2', 'pic_right', inside)}
          </t:Row>
          <t:Text id="skill_name2" tone="${values.tone ?? 'accent'}" size="28"/>
        </t:Row>`;
    },

    /** For a tween group: a line of a result that appears after `after` milliseconds. */
    FadeIn: ({ target, after }) =>
      `<s:TweenItem target="${target}"><s:Set alpha="0"/><s:Wait duration="${after}"/><s:To duration="160" alpha="1"/></s:TweenItem>`,
  },
  pictures: () => ({
    ywwd089_1_png: lettering('Skill raised'),
    ywwd089_2_png: lettering('New skill'),
    ywwd089_8_png: lettering('Skill transferred'),
  }),
  sounds: { tupo_mp3: () => chime([67, 72, 76, 79, 84, 91], 0.09, 0.9) },
};
