import { gold } from '#world/content/art/palette';
import { sign } from '#world/content/art/signs';
import { hitBurst, Sketch } from '#world/content/kit';
import type { ClipSource } from '../../../anim/clipFiles';

const LIGHT_RED = '#ff7a5c';
const RED = '#e0342c';
const DARK_RED = '#9c1620';

const body = (s: Sketch) => s.box(4, 4, 182, 242, 20, { fill: s.down(LIGHT_RED, RED, DARK_RED), stroke: gold.line, line: 5 });

function closedPacket(): Sketch {
  const s = body(new Sketch(190, 250));
  s.path('M7 76 Q95 134 183 76', { stroke: gold.base, line: 6 });
  s.circle(95, 106, 36, { fill: s.down(gold.shine, gold.base, gold.dark), stroke: gold.line, line: 3 });
  sign(s, 'clover', 71, 82, 48, { light: LIGHT_RED, base: RED, dark: DARK_RED });
  return s;
}

/** An open packet, with a card for the prize and its name. */
function openPacket(): Sketch {
  const s = body(new Sketch(190, 250));
  s.box(14, 14, 162, 200, 14, { fill: s.down('#fffaea', '#ffe9b8'), stroke: gold.dark, line: 3 });
  return s.path('M7 196 Q95 236 183 196 V226 Q183 243 166 243 H24 Q7 243 7 226 Z', {
    fill: s.down(RED, DARK_RED),
    stroke: gold.base,
    line: 3,
  });
}

export const pictures = () => ({ rain_packet_png: closedPacket(), rain_packet_open_png: openPacket() });

/** Red packets that fall and turn across the screen. */
const rain: ClipSource = {
  frameRate: 20,
  frames: 18,
  draw(share) {
    const packets = Array.from({ length: 14 }, (_, i) => {
      const [x, y] = [-150 + ((i * 83) % 300), -260 - ((i * 137) % 320) + Math.round(860 * share)];
      const turn = ((i * 47) % 60) - 30 + Math.round(40 * share);
      return `<g transform="translate(${x} ${y}) rotate(${turn})"><rect x="-17" y="-23" width="34" height="46" rx="5" fill="${RED}" stroke="${gold.base}" stroke-width="2"/><circle cy="-4" r="7" fill="${gold.light}"/></g>`;
    });
    return { box: [-180, -320, 180, 320], svg: packets.join('') };
  },
};

/** A small hooded traveller who hops on the spot, with a present above his head. */
const giftBearer: ClipSource = {
  frameRate: 10,
  frames: 10,
  draw(share) {
    const hop = Math.round(-6 * Math.abs(Math.sin(share * Math.PI)));
    return {
      box: [-44, -72, 44, 68],
      svg: `<ellipse cy="58" rx="28" ry="7" fill="#000000" opacity="0.3"/>
        <g transform="translate(0 ${hop})" stroke="#2a1a2e" stroke-width="3" stroke-linejoin="round">
          <path d="M-14 46v11h10v-11M4 46v11h10v-11" fill="#7a4a2a"/>
          <path d="M-14 16L-27 -20M14 16L27 -20" stroke-width="11" stroke-linecap="round"/>
          <path d="M-14 16L-27 -20M14 16L27 -20" stroke="#3fae5a" stroke-width="6" stroke-linecap="round"/>
          <path d="M-16 10L-24 48H24L16 10Z" fill="#3fae5a"/><path d="M-20 32H20" stroke="${gold.base}" stroke-width="5"/>
          <circle cy="-2" r="20" fill="#2e8f48"/><circle r="14" fill="#ffd9b0" stroke-width="2"/>
          <path d="M-5 -3v3M5 -3v3M-4 6q4 4 8 0" fill="none" stroke-width="2.5" stroke-linecap="round"/>
          <rect x="-28" y="-52" width="56" height="31" rx="4" fill="${RED}"/><path d="M-5 -52h10v31h-10Z" fill="${gold.light}" stroke-width="2"/>
          <path d="M0 -52q-20 -16 -16 -2ZM0 -52q20 -16 16 -2Z" fill="${gold.light}" stroke-width="2"/>
        </g>`,
    };
  },
};

export const effects = () => ({ hby: { d_show: rain }, tjhb: { d_show: hitBurst('#ffd23c') }, npc_gift: { d_show: giftBearer } });
