import type { SkinTemplate } from '#core/skin/templates';
import type { ClipSource } from '#world/anim/clipFiles';
import { type FeatureContent, fill, hitBurst } from '#world/content/kit';

/** Two rings of sparks that turn in opposite directions. A round takes `frames` frames. */
const circle = (colour: string, frames: number): ClipSource => ({
  frameRate: 15,
  frames,
  draw(share) {
    const ring = (radius: number, count: number, turn: number) => {
      const step = (2 * Math.PI * radius) / count;
      return `<circle r="${radius}" stroke-dasharray="${step * 0.55} ${step * 0.45}" transform="rotate(${(turn * 360) / count})"/>`;
    };
    const rings = ring(92, 8, share) + ring(108, 16, -share);
    return {
      box: [-116, -116, 116, 116],
      svg: `<g fill="none" stroke="${colour}" stroke-width="5" stroke-linecap="round" opacity="0.8">${rings}</g>`,
    };
  },
});

const IDLE_FRAMES = 16;
const WORKING_FRAMES = 4;

const raiseEffects = (name: string, colour: string): Record<string, Record<string, ClipSource>> => ({
  [`${name}_hc`]: { ani1: circle(colour, IDLE_FRAMES), ani2: circle(colour, WORKING_FRAMES) },
  [`${name}_xs`]: { d_show: hitBurst(colour) },
});

/** The window for raising a rune and the one for awakening it. What is inside is the second half of the price. */
const RuneRaise: SkinTemplate = ({ title, mood, button }, inside) => `
  <t:Window title="${title}" width="660" height="940">
    <s:Group left="28" right="28" top="64" height="270">
      <s:Image source="banner_${mood}_jpg" fillMode="cover" left="5" right="5" top="5" bottom="5"/><s:Image source="ui_frame_png" ${fill}/>
      <t:Anchor id="ani" horizontalCenter="0" verticalCenter="0"/>
      <t:Slot id="item" horizontalCenter="0" verticalCenter="0"/>
      <t:Anchor id="item_ani" horizontalCenter="0" verticalCenter="0"/>
      <t:Button id="btnPre" small="1" label="Preview" width="140" height="54" right="18" bottom="18"/>
    </s:Group>
    <t:Figure id="battle_power" name="Power gained, without skills" icon="sign_crossed_swords_png" horizontalCenter="0" top="346"/>
    <t:Panel left="28" right="28" top="410" height="214">
      <t:Heading text="Skills rise by a level" top="20"/>
      <t:Row gap="14" horizontalCenter="0" top="74">
        <t:Times to="2">
          <s:Group width="180" height="110">
            <t:Cell/><t:RuneSkill id="pre{n}" size="68" left="10" top="20"/><t:RuneSkill id="next{n}" size="68" right="10" top="20"/>
            <s:Image source="ui_arrow_png" width="24" height="22" horizontalCenter="0" verticalCenter="0"/>
          </s:Group>
        </t:Times>
      </t:Row>
    </t:Panel>
    <t:Row gap="30" horizontalCenter="0" top="648"><t:RuneCost id="item3" nameId="itemName3" countId="materialNum2"/>${inside}</t:Row>
    <t:Button id="btnUpQua" dye="gold" label="${button}" width="280" horizontalCenter="0" bottom="36"/>
    <t:Rule left="0" top="-4"/>
  </t:Window>`;

export const content: FeatureContent = {
  templates: { RuneRaise },
  effects: () => ({ ...raiseEffects('cz', '#ff9ad8'), ...raiseEffects('yg', '#7af0dc') }),
};
