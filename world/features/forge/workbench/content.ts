import type { ClipSource } from '#world/anim/clipFiles';
import { gold, night } from '#world/content/art/palette';
import { type FeatureContent, fill, hitBurst, idOf, rest, Sketch } from '#world/content/kit';
import { chime } from '#world/content/sounds/effects';

/** The slots are on a circle around the centre of the bench. */
const RADIUS = 150;
/** The angle of the first slot's stream, by the number of slots. At 0 a stream runs upwards. */
const FIRST_TURN: Readonly<Record<string, number>> = { '3': 120, '5': 180 };

/** A light that runs from a slot to the centre. */
const stream = (colour: string): ClipSource => ({
  frameRate: 24,
  frames: 9,
  draw(share) {
    const tip = -Math.round(RADIUS * (0.2 + 0.8 * share));
    const trail = `<path d="M-14,${tip} L0,${Math.min(0, tip + 90)} L14,${tip}Z" fill="${colour}"/>`;
    return {
      box: [-20, -RADIUS - 20, 20, 4],
      svg: `${trail}<circle cy="${tip}" r="13" fill="#fff6d8" stroke="${colour}" stroke-width="5"/>`,
    };
  },
});

const forging = (name: string, colour: string) => ({
  [`${name}01`]: { show: stream(colour) },
  [`${name}02`]: { show: hitBurst(colour) },
  [`${name}03`]: { show: hitBurst('#fff6cf') },
});

/** The circle on which the slots are. */
function circle(): Sketch {
  const s = new Sketch(400, 400);
  s.circle(200, 200, 196, { fill: s.round([0.5, 0.5, 0.5], '#ffb43a70', '#0d1330b0', '#0d133000') });
  s.circle(200, 200, RADIUS, { stroke: gold.line, line: 12 });
  s.circle(200, 200, RADIUS, { stroke: gold.base, line: 6 });
  return s.circle(200, 200, 82, { stroke: gold.light, line: 3, opacity: 0.7 });
}

function emptySlot(): Sketch {
  const s = new Sketch(110, 110);
  s.box(4, 4, 102, 102, 16, { fill: s.down(night.deep, night.base), stroke: gold.dark, line: 4 });
  return s.path('M55,38 V72 M38,55 H72', { stroke: night.mist, line: 8 });
}

const TICK = 'M8,26 L20,38 L41,10';
const tick = () => new Sketch(48, 48).path(TICK, { stroke: '#1d4c12', line: 13 }).path(TICK, { stroke: '#8ee63c', line: 7 });

const picked = () =>
  new Sketch(120, 120).box(4, 4, 112, 112, 20, { stroke: gold.line, line: 8 }).box(4, 4, 112, 112, 20, { stroke: gold.light, line: 5 });

export const content: FeatureContent = {
  templates: {
    /**
     * A tab of the forge, with at least 720 by 844 pixels inside. The hub puts its tabs and its back button on the board below. Parts that
     * belong together are placed in a `t:Bench`, which stays together on a wide screen.
     */
    ForgePage: (values, inside) => `
      <t:ModePage topBar="1" close=""${rest({ mood: 'ember', ...values })}>
        <s:Group left="0" right="0" top="0" bottom="124" touchEnabled="false">${inside}</s:Group>
      </t:ModePage>`,
    Bench: (values, inside) => `
      <s:Group width="720" horizontalCenter="0" top="0" bottom="0" touchEnabled="false"${rest(values)}>${inside}</s:Group>`,

    /**
     * 3 or 5 `slots` in a circle, 420 by 420 pixels: groups `group` and slots `id` with their numbers, the result `centre`, and the effects
     * `eft` over that.
     */
    Workbench: (values) => {
      const { slots = '3', group = 'g_item', id = 'item', centre = 'item_center', eft = 'eft' } = values;
      const places = Array.from({ length: Number(slots) }, (_, n) => {
        const turn = ((FIRST_TURN[slots] + (360 / Number(slots)) * n) * Math.PI) / 180;
        const [x, y] = [-Math.sin(turn), Math.cos(turn)].map((share) => Math.round(share * RADIUS));
        return `
          <s:Group id="${group}${n}" width="100" height="100" horizontalCenter="${x}" verticalCenter="${y}" touchChildren="false">
            <s:Image source="forge_empty_png" ${fill}/><t:Slot id="${id}${n}" size="100"/>
          </s:Group>`;
      });
      return `
        <s:Group width="420" height="420"${rest(values, 'slots', 'group', 'id', 'centre', 'eft')}>
          <s:Image source="forge_circle_png" horizontalCenter="0" verticalCenter="0"/>
          <s:Image source="sign_anvil_png" horizontalCenter="0" verticalCenter="0" alpha="0.6"/>
          <t:Slot id="${centre}" horizontalCenter="0" verticalCenter="0"/>
          ${places.join('')}<t:Anchor id="${eft}" horizontalCenter="0" verticalCenter="0"/>
        </s:Group>`;
    },

    /** The mark of a chosen slot. */
    Ticked: (values) => `
      <s:Group ${fill} touchEnabled="false" touchChildren="false"${rest(values)}>
        <s:Rect fillColor="0" fillAlpha="0.45" ellipseWidth="28" ${fill}/><s:Image source="forge_tick_png" horizontalCenter="0" verticalCenter="0"/>
      </s:Group>`,

    /** The buttons of a `Pager`, with its text `id` between them. */
    Pager: (values) => `
      <t:Row${idOf(values.group)} gap="14"${rest(values, 'id', 'group', 'back', 'forward')}>
        <t:Button id="${values.back}" small="1" label="Previous" width="126" height="54"/><t:Count id="${values.id}" width="100"/>
        <t:Button id="${values.forward}" small="1" label="Next" width="126" height="54"/>
      </t:Row>`,
  },
  pictures: () => ({ forge_circle_png: circle(), forge_empty_png: emptySlot(), forge_tick_png: tick(), forge_picked_png: picked() }),
  effects: () => ({ ...forging('ui_dazao', '#ffb43a'), ...forging('ui_dzbj', '#ff6ad8') }),
  sounds: { duanzao_mp3: () => chime([88, 88, 95], 0.09, 0.4), hecheng_mp3: () => chime([67, 72, 76, 79], 0.06, 0.6) },
};
