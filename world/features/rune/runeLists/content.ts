import { type FeatureContent, fill } from '#world/content/kit';

export const content: FeatureContent = {
  templates: {
    /** A rune above a check box, for a row of 130 by 170 pixels. */
    RunePick: () => `
      <t:Cell/>
      <t:Slot id="item" size="100" horizontalCenter="0" top="12"/>
      <s:Image id="img_frame" source="ui_check_png" width="42" height="42" horizontalCenter="0" bottom="8"/>
      <s:Image id="img_sel" source="ui_check_on_png" width="42" height="42" horizontalCenter="0" bottom="8"/>
      <s:Rect id="black" fillColor="0" fillAlpha="0.5" ellipseWidth="24" ellipseHeight="24" ${fill} touchEnabled="false"/>`,
  },
};
