import { type FeatureContent, fill, rest } from '#world/content/kit';

export const content: FeatureContent = {
  skins: {
    Activity_ChestSkin: `<s:Skin states="up,down,disabled"><s:Image id="_Image1" source="chest_1_png" ${fill}/></s:Skin>`,
  },
  templates: {
    /** Chest `n` of a `ChestRow` with its goal below it, 100 by 132 pixels. `button` is the name of its button without the number. */
    Chest: (values) => {
      const { n, button = 'btnBox', tone = 'gold' } = values;
      return `
        <s:Group width="100" height="132"${rest(values, 'n', 'button', 'tone')}>
          <s:Group id="BoxEft${n}" left="0" right="0" top="0" height="92" touchChildren="false"/>
          <s:Button id="${button}${n}" skinName="Activity_ChestSkin" width="92" height="92" horizontalCenter="0" top="4"/>
          <t:Dot id="flagBox${n}" right="0" top="0"/>
          <t:Text id="num${n}" tone="${tone}" size="24" horizontalCenter="0" bottom="0"/>
        </s:Group>`;
    },
  },
};
