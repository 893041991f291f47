/*
 * Supplies the layout for one rune in a comparison of two: a title, three camp attributes and four
 * skills. Each id starts with `side`, so the template can stand twice in one window without a
 * clash, as `left_skill0` and `right_skill0`.
 */
import { type FeatureContent, fill } from '#world/content/kit';

/**
 * The fourth skill wraps to a second row, since the grid has three columns. The lock comes last in
 * its cell and so covers the skill and the tag.
 */
export const content: FeatureContent = {
  templates: {
    /** The camp attributes and the skills of one rune. The names of its parts begin with `side`. */
    MasterRune: ({ side, title }) => `
      <t:Row down="1" gap="6" width="284">
        <t:Text tone="gold" size="22" text="${title}"/>
        <t:Times to="3">
          <t:CampAttribute group="${side}_g_camp{n}" ground="${side}_camp_bg{n}" mark="${side}_camp_icon{n}" id="${side}_camp_attr{n}"/>
        </t:Times>
        <s:Group>
          <s:layout><s:TileLayout horizontalGap="6" verticalGap="6" requestedColumnCount="3"/></s:layout>
          <t:Times to="4">
            <s:Group id="${side}_g_skill{n}" width="86" height="86">
              <t:RuneSkill id="${side}_skill{n}" left="3" top="3"/>
              <t:Tag group="${side}_skill_repeat{n}" text="Twice" scaleX="0.8" scaleY="0.8" left="0" bottom="0"/>
              <s:Group id="${side}_g_skill_lock{n}" ${fill}>
                <s:Image source="ui_pill_png" ${fill}/><s:Image source="ui_lock_png" horizontalCenter="0" verticalCenter="0" width="50" height="60" alpha="0.25"/>
                <t:Text id="${side}_lbl_open{n}" tone="mist" size="20" left="2" right="2" verticalCenter="0" textAlign="center"/>
              </s:Group>
            </s:Group>
          </t:Times>
        </s:Group>
      </t:Row>`,
  },
};
