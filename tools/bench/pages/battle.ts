/** Runs in a page. It shows the skill that needs the most work in a battle, and the same moving pictures drawn directly with PixiJS. */
import { Container, Matrix, Texture as PixiTexture, Sprite, Ticker, Transform, WebGLRenderer } from 'pixi.js';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { Matrix as OwnMatrix } from '#platform/display/geometry';
import { Stage } from '#platform/display/Stage';
import { host, useHost } from '#platform/host/Host';
import { pageHost } from '#platform/host/page/pageHost';
import { Renderer } from '#platform/render/Renderer';
import type { RenderNode } from '#platform/render/RenderNode';
import { frameLoop } from '#platform/time/FrameLoop';
import { loadSamples } from '../../gallery/samples';
import { Battlefield, type Order, usualOrder } from '../../gallery/skills/Battlefield';
import { loadBattleContent } from '../../gallery/skills/battleContent';

const FRAME_MS = 1000 / 30;
/** The length of the recording, which is repeated. */
const FRAMES = 240;
/** A skill with stones that fall on nine targets, with all places on the field taken. */
const busiest: Order = { ...usualOrder, skillType: 1005, left: 9, right: 9, targets: 9, change: 10 };

/** A small canvas. The processor draws the pictures, but only the script is measured. */
function newCanvas(): HTMLCanvasElement {
  return Object.assign(document.createElement('canvas'), { width: 72, height: 128 });
}

/** A visible object, with its position in each frame. */
interface Track {
  readonly above?: Track;
  /** The textures with which it was drawn. */
  readonly textures: readonly unknown[];
  readonly places: Map<number, Matrix>;
}

let time = 0;
let field: Battlefield;
/** Draws the next frame of the recording. */
let drawDirectly: () => void;
const tracks = new Map<string, Track>();

/** Records an object and its children. */
function track(object: DisplayObject, frame: number, above?: Track): void {
  if (!object.visible || !object.alpha) return;
  const all = (object.rendered as RenderNode | undefined)?.pieces ?? [];
  const pieces = all.filter((piece) => !(piece.packAsQuad && piece.part));
  const key = `${object.hashCode} ${object.parent?.hashCode} ${pieces.length}`;
  const own = tracks.get(key) ?? { above, textures: pieces.map(({ texture }) => texture.source), places: new Map<number, Matrix>() };
  tracks.set(key, own);
  const { a, b, c, d, tx, ty } = object.localMatrix(new OwnMatrix());
  own.places.set(frame, new Matrix(a, b, c, d, tx, ty));
  for (const [i, piece] of all.entries()) {
    if (!piece.packAsQuad || !piece.part?.texture) continue;
    const name = `${key} part ${i}`;
    const part = tracks.get(name) ?? { above: own, textures: [piece.texture.source], places: new Map<number, Matrix>() };
    tracks.set(name, part);
    const { a, b, c, d, tx, ty } = piece.part.place;
    part.places.set(frame, new Matrix(a, b, c, d, tx, ty));
  }
  for (const child of object.children) track(child, frame, own);
}

/** Prepares the battle, with all fighters on the field. */
async function startBattle(): Promise<void> {
  host.clock = { now: () => time, wall: () => Date.now() };
  await loadSamples();
  await loadBattleContent(() => {});
  const canvas = newCanvas();
  const stage = new Stage();
  const renderer = await Renderer.create(stage, canvas);
  renderer.resize(canvas.width, canvas.height);
  frameLoop.on('draw', () => renderer.draw());
  field = stage.addChild(new Battlefield());
  field.start();
  field.setUp(busiest);
}

function apart(matrix: Matrix): Transform {
  const place = new Transform();
  matrix.decompose(place);
  return place;
}

/** Moves a node to its place. Without a place the node is hidden. */
function put(node: Container, place: Transform | undefined): void {
  node.visible = !!place;
  if (!place) return;
  node.position.copyFrom(place.position);
  node.scale.copyFrom(place.scale);
  node.skew.copyFrom(place.skew);
  node.rotation = place.rotation;
}

function step(): void {
  if (!field.isBusy) field.cast(busiest);
  time += FRAME_MS;
  frameLoop.step();
}

function record(): void {
  for (let frame = 0; frame < FRAMES; frame++) {
    step();
    track(field, frame);
  }
}

/** Prepares the recorded pictures for PixiJS alone. */
async function startDirect(): Promise<void> {
  const canvas = newCanvas();
  const renderer = new WebGLRenderer();
  await renderer.init({ canvas, width: canvas.width, height: canvas.height, gcActive: false });
  Ticker.system.autoStart = false;
  Ticker.system.stop();
  const stage = new Container();
  stage.scale.set(0.1);

  const newTexture = () => PixiTexture.from(Object.assign(document.createElement('canvas'), { width: 32, height: 32 }));
  const textures = new Map([...tracks.values()].flatMap((one) => one.textures).map((source) => [source, newTexture()]));
  const nodes = new Map<Track, Container>();
  const changes: [node: Container, place: Transform | undefined][][] = Array.from({ length: FRAMES }, () => []);
  for (const one of tracks.values()) {
    const node = new Container();
    nodes.set(one, node);
    for (const source of one.textures) node.addChild(new Sprite(textures.get(source)));
    ((one.above && nodes.get(one.above)) ?? stage).addChild(node);
    let before = one.places.get(FRAMES - 1);
    put(node, before && apart(before));
    for (const [frame, change] of changes.entries()) {
      const now = one.places.get(frame);
      if (before !== now && !(before && now?.equals(before))) change.push([node, now && apart(now)]);
      before = now;
    }
  }
  let frame = 0;
  drawDirectly = () => {
    for (const [node, place] of changes[frame++ % FRAMES]) put(node, place);
    renderer.render(stage);
  };
}

useHost(pageHost());
Object.assign(window, {
  bench: {
    async start() {
      await startBattle();
      record();
      await startDirect();
    },
    /** Draws one frame in its own task, so that the browser counts it as script time. */
    draw: (scene: 'battle' | 'direct') =>
      new Promise<void>((done) => {
        setTimeout(() => {
          if (scene === 'battle') step();
          else drawDirectly();
          done();
        });
      }),
    pictures: () => [...tracks.values()].reduce((sum, { textures, places }) => sum + textures.length * places.size, 0) / FRAMES,
  },
});
