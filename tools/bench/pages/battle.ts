/** Runs in a page. It shows the skill that needs the most work in a battle, and records the pictures that it consists of. */
import type { DisplayObject } from '#platform/display/DisplayObject';
import { Matrix } from '#platform/display/geometry';
import { Stage } from '#platform/display/Stage';
import { host, useHost } from '#platform/host/Host';
import { pageHost } from '#platform/host/page/pageHost';
import { Renderer } from '#platform/render/Renderer';
import type { RenderNode } from '#platform/render/RenderNode';
import { frameLoop } from '#platform/time/FrameLoop';
import { loadSamples } from '../../gallery/samples';
import { Battlefield, type Order, usualOrder } from '../../gallery/skills/Battlefield';
import { loadBattleContent } from '../../gallery/skills/battleContent';
import { newCanvas, publish } from './canvas';
import type { Place, Recording } from './Recording';

const FRAME_MS = 1000 / 30;
/** A skill with stones that fall on nine targets, with all places on the field taken. */
const busiest: Order = { ...usualOrder, skillType: 1005, left: 9, right: 9, targets: 9, change: 10 };

/** A visible object, with its position in each frame. */
interface Track {
  readonly index: number;
  readonly above: number;
  /** The textures with which it was drawn. */
  readonly textures: readonly unknown[];
  readonly places: Map<number, Place>;
}

let time = 0;
let field: Battlefield;
/** How long the last drawing took. */
let drawingMs = 0;

/** Prepares the battle, with all fighters on the field. */
async function start(): Promise<void> {
  host.clock = { now: () => time, wall: () => Date.now() };
  await loadSamples();
  await loadBattleContent(() => {});
  const canvas = newCanvas();
  const stage = new Stage();
  const renderer = await Renderer.create(stage, canvas);
  renderer.resize(canvas.width, canvas.height);
  frameLoop.on('draw', () => {
    const begin = performance.now();
    renderer.draw();
    drawingMs = performance.now() - begin;
  });
  field = stage.addChild(new Battlefield());
  field.start();
  field.setUp(busiest);
}

function draw(): number {
  if (!field.isBusy) field.cast(busiest);
  time += FRAME_MS;
  frameLoop.step();
  return drawingMs;
}

const numbers = ({ a, b, c, d, tx, ty }: Pick<Matrix, 'a' | 'b' | 'c' | 'd' | 'tx' | 'ty'>): Place => [a, b, c, d, tx, ty];

/** Records the skill from its first frame to its last. */
function record(): Recording {
  const tracks = new Map<string, Track>();
  const note = (key: string, frame: number, place: Place, textures: readonly unknown[], above = -1): number => {
    const one = tracks.get(key) ?? { index: tracks.size, above, textures, places: new Map<number, Place>() };
    tracks.set(key, one);
    one.places.set(frame, place);
    return one.index;
  };
  const follow = (object: DisplayObject, frame: number, above?: number): void => {
    if (!object.visible || !object.alpha) return;
    const node = object.rendered as RenderNode | undefined;
    const all = node?.pieces ?? [];
    const pieces = all.filter((piece) => !(piece.packAsQuad && piece.part));
    const key = `${object.hashCode} ${object.parent?.hashCode} ${pieces.length}`;
    // The node's matrix also has what the object has scrolled.
    const place = numbers(node?.localTransform ?? object.localMatrix(new Matrix()));
    const textures = pieces.map(({ texture }) => texture.source);
    const index = note(key, frame, place, textures, above);
    for (const [i, piece] of all.entries())
      if (piece.packAsQuad && piece.part?.texture)
        note(`${key} part ${i}`, frame, numbers(piece.part.place), [piece.texture.source], index);
    for (const child of object.children) follow(child, frame, index);
  };
  let count = 0;
  do {
    draw();
    follow(field, count++);
  } while (field.isBusy);
  return toRecording([...tracks.values()], count);
}

function toRecording(tracks: readonly Track[], count: number): Recording {
  const sources = [...new Set(tracks.flatMap(({ textures }) => textures))];
  return {
    nodes: tracks.map(({ above, textures, places }) => ({
      above,
      textures: textures.map((source) => sources.indexOf(source)),
      place: places.get(count - 1),
    })),
    frames: Array.from({ length: count }, (_, frame) =>
      tracks.flatMap(({ index, places }) => {
        const now = places.get(frame);
        const before = places.get((frame || count) - 1);
        return String(now) === String(before) ? [] : [[index, now] as const];
      }),
    ),
    pictures: tracks.reduce((sum, { textures, places }) => sum + textures.length * places.size, 0) / count,
  };
}

useHost(pageHost());
publish({ start, record, draw });
