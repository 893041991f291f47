import { type FeatureContent, medal, rest } from '#world/content/kit';

const arrow = (id: string, side: string, direction: number): string =>
  `<s:Group ${side} verticalCenter="0" width="56" height="84"><s:Button id="${id}" skinName="carouselArrowSkin" x="28" anchorOffsetX="28" scaleX="${direction}"/></s:Group>`;

export const content: FeatureContent = {
  settings: { WXCLUB_BUTTON_OFF_X: 14, WXCLUB_BUTTON_OFF_Y: 690 },
  pictures: () => ({ ywbattlewd030_1_png: medal('rose', 'share') }),
  templates: {
    /** A window with the pictures of a guide that the player can turn. What is inside is placed below them, `foot` pixels high. */
    Carousel: (values, inside) => `
      <t:Window${rest({ width: '640', height: String(570 + Number(values.foot ?? 0)), ...values }, 'foot')}>
        <s:Group left="34" right="34" top="68" height="430">
          <s:Image id="tip_img" left="5" right="5" top="5" bottom="5"/>
          <s:Image source="ui_frame_png" left="0" right="0" top="0" bottom="0"/>
          ${arrow('btn_pre', 'left="-22"', -1)}${arrow('btn_next', 'right="-22"', 1)}
        </s:Group>
        <t:Row gap="12" horizontalCenter="0" top="512" touchEnabled="false" touchChildren="false">
          <t:Times to="3"><s:ToggleButton id="r{n}" skinName="carouselDotSkin"/></t:Times>
        </t:Row>${inside}
      </t:Window>`,
  },
};
