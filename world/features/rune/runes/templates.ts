import { type FeatureContent, fill, idOf, rest } from '#world/content/kit';

/** The skin parts that the rune windows share. */
export const runeTemplates: FeatureContent['templates'] = {
  /** The icon of a rune's skill. Its skin is 110 pixels wide, and is scaled to `size`. */
  RuneSkill: (values) => {
    const scale = Number(values.size ?? 80) / 110;
    return `<s:Component skinName="TalentSkin" scaleX="${scale}" scaleY="${scale}" touchChildren="false"${rest(values, 'size')}/>`;
  },

  /**
   * A camp attribute on its background. `group`, `ground`, `mark` and `id` are the names of the whole, the background, the icon and the
   * text.
   */
  CampAttribute: (values) => `
    <s:Group id="${values.group}" width="270" height="42"${rest(values, 'id', 'group', 'ground', 'mark')}>
      <s:Image id="${values.ground}" ${fill}/>
      <s:Image id="${values.mark}" left="10" verticalCenter="0"/>
      <t:Text id="${values.id}" tone="bar" size="20" left="42" verticalCenter="0"/>
    </s:Group>`,

  /** A cost in a slot, with its name and the amount below. `dot` is the name of a red dot. */
  RuneCost: (values) => `
    <s:Group${idOf(values.group)} width="200" height="156"${rest(values, 'id', 'group', 'nameId', 'countId', 'dot')}>
      <t:Slot id="${values.id}" size="92" horizontalCenter="0" top="0"/>
      <t:Text id="${values.nameId}" tone="mist" size="20" horizontalCenter="0" top="98"/>
      <t:Text id="${values.countId}" tone="light" size="23" horizontalCenter="0" top="124"/>
      ${values.dot ? `<t:Dot id="${values.dot}" right="42" top="-10"/>` : ''}
    </s:Group>`,

  /**
   * A result that closes with a tap: a heading over a board that holds what is inside. `titleId` is the name of a picture as the heading,
   * `title` a text instead.
   */
  RuneResult: ({ titleId, title }, inside) => `
    <s:Group id="g_all" width="660" height="780" horizontalCenter="0" verticalCenter="-50" touchEnabled="false" touchChildren="false">
      <t:Board id="board" top="210"><s:Group height="24"/>${inside}<t:Text tone="mist" size="21" text="Tap to continue"/></t:Board>
      <t:Outcome won="1" raysId="rays">
        ${titleId ? `<s:Image id="${titleId}"` : `<t:Text tone="title" size="40" text="${title}"`} horizontalCenter="0" verticalCenter="0"/>
      </t:Outcome>
    </s:Group>`,
};
