import { Effect2CardAttr } from '#game/data/tables/s_effect';
import type { FeatureContent } from '#world/content/kit';
import { effects, PLAIN_EFFECTS } from '#world/content/tables/effects';

/** The four plain attributes already include the bonuses in percent. */
const BONUSES = [8, 9, 11, 12];

const others = Object.keys(effects)
  .map(Number)
  .filter((effect) => ![...PLAIN_EFFECTS, ...BONUSES].includes(effect));

const line = (effect: number) => `
  <s:Group id="shuxing${effect}" width="300" height="40" touchChildren="false">
    <s:Image source="ui_pill_png" left="0" right="0" top="0" bottom="0"/>
    <s:Image source="effect_${effect}_png" left="6" verticalCenter="0" width="28" height="28"/>
    <t:Text tone="mist" size="20" text="${effects[effect][0]}" left="40" verticalCenter="0"/>
    <t:Text id="attr${Effect2CardAttr(effect)}" tone="light" size="21" right="12" verticalCenter="0"/>
  </s:Group>`;

export const content: FeatureContent = {
  templates: {
    /** A hero's attributes in two columns: the four plain ones with `plain="1"`, otherwise all others. */
    HeroAttributes: ({ plain }) => `
      <s:Group>
        <s:layout><s:TileLayout requestedColumnCount="2" horizontalGap="10" verticalGap="6"/></s:layout>
        ${(plain ? PLAIN_EFFECTS : others).map(line).join('')}
      </s:Group>`,
  },
};
