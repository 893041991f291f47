/*
 * Provides the window for switching camps, with its places set in a ring around the central slot.
 * The ring is worked out once, when the module loads, and joined into the skin, while the light is
 * drawn when `pictures` is called.
 */
import { SPIN_PLACES } from '#game/ui/forge/campSpin/spin';
import { Sketch } from '#world/content/art/Sketch';
import type { FeatureContent } from '#world/content/kit';

const RADIUS = 150;

const places = Array.from({ length: SPIN_PLACES }, (_, n) => {
  // Place 0 is at the top, at (0, -150), and the places go on clockwise: a quarter turn gives
  // (150, 0).
  const turn = (2 * Math.PI * n) / SPIN_PLACES;
  const at = `horizontalCenter="${Math.round(RADIUS * Math.sin(turn))}" verticalCenter="${Math.round(-RADIUS * Math.cos(turn))}"`;
  // The light comes before the camp at the same spot, so it lies beneath it.
  return `<s:Image id="img_sel${n}" source="camp_light_png" ${at}/><s:Image id="img_camp${n}" width="84" height="84" ${at}/>`;
});

function light(): Sketch {
  const s = new Sketch(150, 150);
  // A radius of 74 leaves a margin of 1 in the square of 150, and the last colour has an alpha of
  // 00, so the glow fades out before the edge.
  return s.circle(75, 75, 74, { fill: s.round([0.5, 0.5, 0.5], '#ffffff', ['#ffe08a', 0.65], '#ffb43a00') });
}

export const content: FeatureContent = {
  pictures: () => ({ camp_light_png: light() }),
  skins: {
    CampSwitchSkin: `
      <s:Skin>
        <t:Window title="Switch Camp" width="600" height="740">
          <t:Panel dark="1" left="28" right="28" top="64" height="450">
            <s:Image source="forge_circle_png" horizontalCenter="0" verticalCenter="0"/>
            <t:Slot id="item" horizontalCenter="0" verticalCenter="0"/>${places.join('')}
          </t:Panel>
          <t:Text tone="mist" size="22" text="One of the other camps is drawn by chance." horizontalCenter="0" top="534"/>
          <t:Action id="btnSwitch" label="Switch" costId="lbl_cost" iconId="img_cost" wide="240" horizontalCenter="0" bottom="36"/>
        </t:Window>
      </s:Skin>`,
  },
};
