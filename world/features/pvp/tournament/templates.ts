import type { SkinTemplate } from '#core/skin/templates';
import { rest } from '#world/content/kit';

type Point = readonly [x: number, y: number];

const WIDTH = 688;
const HEIGHT = 840;
/** The distances from the middle of a head to the top and to the side of its slot, and to the end of the name below it. */
const [HEAD_MIDDLE, HALF_SLOT, NAME_END] = [44, 80, 80];

/** The heads in the upper half of the bracket, each with its slot. The lower half is the same, turned by 180 degrees. */
const UPPER: readonly (readonly [slot: number, lowerSlot: number, at: Point])[] = [
  [1, 8, [92, 64]],
  [2, 7, [260, 64]],
  [3, 6, [428, 64]],
  [4, 5, [596, 64]],
  [12, 78, [176, 222]],
  [34, 56, [512, 222]],
  [1234, 5678, [110, 404]],
];

/** The lines in the upper half, as lists of corners. */
const PATHS: readonly (readonly Point[])[] = [
  [
    [92, 64],
    [260, 64],
  ],
  [
    [428, 64],
    [596, 64],
  ],
  [
    [512, 222],
    [24, 222],
    [24, 404],
    [WIDTH / 2, 404],
  ],
];

/** The places of the lines from the first matches to their winners, and their ends. */
const [STEMS, FIRST_MATCHES, WINNERS] = [[176, 512], 64, 222];

/** Turns a point by 180 degrees. The centre is a little above the middle, since the names are below the heads. */
const turned = ([x, y]: Point): Point => [WIDTH - x, HEIGHT - 32 - y];

function line([x1, y1]: Point, [x2, y2]: Point): string {
  const box = `x="${Math.min(x1, x2) - 2}" y="${Math.min(y1, y2) - 2}" width="${Math.abs(x2 - x1) + 4}" height="${Math.abs(y2 - y1) + 4}"`;
  return `<s:Rect fillColor="0xC9A24A" ${box}/>`;
}

const slot = (n: number, [x, y]: Point) => `
  <s:BracketSlot id="h${n}" x="${x - HALF_SLOT}" y="${y - HEAD_MIDDLE}"/>
  <t:Tag group="w${n}" text="Winner" horizontalCenter="${x - WIDTH / 2}" top="${y + HEAD_MIDDLE + 2}" visible="false"/>`;

export const templates: Record<string, SkinTemplate> = {
  Bracket: () => {
    const paths = [...PATHS, ...PATHS.map((path) => path.map(turned))];
    const lines = paths.flatMap((path) => path.slice(1).map((corner, n) => line(path[n], corner)));
    for (const x of STEMS) {
      const [lowerX, winner] = turned([x, WINNERS]);
      // In the lower half these lines begin below the winner's name.
      lines.push(line([x, FIRST_MATCHES], [x, WINNERS]), line([lowerX, winner + NAME_END], turned([x, FIRST_MATCHES])));
    }
    return [...lines, ...UPPER.flatMap(([upper, lower, at]) => [slot(upper, at), slot(lower, turned(at))])].join('');
  },

  PodiumPlace: ({ n, ...values }) => `
    <s:Group width="228" height="470"${rest(values)}>
      <s:Image source="ui_glow_png" horizontalCenter="0" top="70" width="260" height="280" alpha="0.5"/>
      <s:Image source="ui_pedestal_png" horizontalCenter="0" top="302" width="220" height="72"/>
      <t:Text tone="title" size="38" text="No. ${n}" horizontalCenter="0" top="0"/>
      <s:Group id="g_pos${n}" left="0" right="0" top="0" bottom="0" touchEnabled="false" touchChildren="false">
        <s:UIMapRole id="pos_role${n}" horizontalCenter="0" top="102" width="200" height="320" scaleX="0.74" scaleY="0.74"/>
        <t:Text id="pos_name${n}" tone="light" size="25" left="4" right="4" top="48" textAlign="center" maxLines="1"/>
      </s:Group>
      <t:Text id="pos_none${n}" tone="light" size="24" text="Nobody yet" horizontalCenter="0" top="200"/>
      <s:Button id="pos_like${n}" skinName="btn_likeSkin" width="170" height="68" horizontalCenter="0" top="400"/>
    </s:Group>`,
};
