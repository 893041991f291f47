/** The path through the maps of a chapter. */

import { MAPS_A_TEMPLE_CHAPTER } from '#game/ui/pve/temple/temple';
import { Sketch } from '#world/content/art/Sketch';

const WIDTH = 720;
const NODE = 120;
const RISE = 140;
const SWING = 220;
const MARGIN = 190;
const HEIGHT = MARGIN * 2 + RISE * (MAPS_A_TEMPLE_CHAPTER - 1);
const LINK_WIDTH = 200;
const LINK_HEIGHT = 20;

/** The stones between two maps. */
export function stones(colour: string): Sketch {
  const s = new Sketch(LINK_WIDTH, LINK_HEIGHT);
  for (let x = 12; x < LINK_WIDTH; x += 25) s.circle(x, LINK_HEIGHT / 2, 7, { fill: colour, stroke: '#0d1330', line: 2 });
  return s;
}

/** Each look has a different path. */
export function waySkin(look: number): string {
  const centre = (n: number) => ({
    x: Math.round(WIDTH / 2 + SWING * Math.sin(look + n * (0.8 + look / 20))),
    y: HEIGHT - MARGIN - RISE * n,
  });
  const nodes = Array.from({ length: MAPS_A_TEMPLE_CHAPTER }, (_, n) => n);
  const links = nodes.map((n) => {
    const [from, to] = [centre(n), centre(n + 1)];
    const [dx, dy] = [to.x - from.x, to.y - from.y];
    const turn = Math.round((Math.atan2(dy, dx) * 180) / Math.PI);
    return `<s:Image id="link${n}" x="${from.x}" y="${from.y}" width="${Math.round(Math.hypot(dx, dy))}" height="${LINK_HEIGHT}" anchorOffsetY="${LINK_HEIGHT / 2}" rotation="${turn}" touchEnabled="false"/>`;
  });
  const maps = nodes.map(
    (n) =>
      `<s:TempleNode id="m${n}" skinName="TempleNodeSkin" x="${centre(n).x - NODE / 2}" y="${centre(n).y - NODE / 2}" width="${NODE}" height="${NODE}" touchChildren="false"/>`,
  );
  return `
    <s:Skin width="${WIDTH}" height="${HEIGHT}">
      <w:Declarations>
        <s:TweenGroup id="arrowtween">
          <s:TweenItem target="pointer" loop="true"><s:Set y="-64"/><s:To duration="500" y="-52"/><s:To duration="500" y="-64"/></s:TweenItem>
        </s:TweenGroup>
      </w:Declarations>
      ${links.join('')}${maps.join('')}
      <s:Group id="arrow" width="1" height="1" touchEnabled="false" touchChildren="false">
        <s:Image id="pointer" source="sign_plain_arrow_png" x="-30" y="-64" width="60" height="60"/>
      </s:Group>
    </s:Skin>`;
}
