/** Runs in a page: the busiest skill of a battle, and as many moving pictures drawn directly with PixiJS. */
import { Container, Texture as PixiTexture, Sprite, Ticker, WebGLRenderer } from 'pixi.js';
import type { DisplayObject } from '#platform/display/DisplayObject';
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
const WARM_UP = 60;
const FRAMES = 240;
/** Stones fall on nine, with everybody on the field. */
const busiest: Order = { ...usualOrder, skillType: 1005, left: 9, right: 9, targets: 9, change: 10 };

/** Small, since the pictures are computed by the processor and only the script is measured. */
function newCanvas(): HTMLCanvasElement {
  return Object.assign(document.createElement('canvas'), { width: 72, height: 128 });
}

/** Milliseconds of script in each frame. */
async function timed(run: (frame: number) => void): Promise<number[]> {
  const times: number[] = [];
  for (let frame = 0; frame < WARM_UP + FRAMES; frame++) {
    await new Promise(requestAnimationFrame);
    const start = performance.now();
    run(frame);
    if (frame >= WARM_UP) times.push(performance.now() - start);
  }
  return times;
}

/** The textures of everything that is drawn of an object and what is in it, in that order. */
function texturesOf(object: DisplayObject, into: unknown[] = []): unknown[] {
  if (!object.visible || !object.alpha) return into;
  for (const piece of (object.rendered as RenderNode | undefined)?.pieces ?? []) into.push(piece.texture.source);
  for (const child of object.children) texturesOf(child, into);
  return into;
}

let time = 0;
let field: Battlefield;
/** What the fullest frame has drawn. */
let pictures: unknown[] = [];

async function start(): Promise<void> {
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

function battle(): Promise<number[]> {
  return timed((frame) => {
    if (!field.isBusy) field.cast(busiest);
    time += FRAME_MS;
    frameLoop.step();
    const drawn = frame < WARM_UP ? texturesOf(field) : [];
    if (drawn.length > pictures.length) pictures = drawn;
  });
}

/** As many pictures, which change between as many textures, and all of them move. */
async function direct(): Promise<number[]> {
  const canvas = newCanvas();
  const renderer = new WebGLRenderer();
  await renderer.init({ canvas, width: canvas.width, height: canvas.height, gcActive: false });
  Ticker.system.autoStart = false;
  Ticker.system.stop();
  const stage = new Container();
  stage.scale.set(0.1);
  const newTexture = () => PixiTexture.from(Object.assign(document.createElement('canvas'), { width: 32, height: 32 }));
  const textures = new Map([...new Set(pictures)].map((source) => [source, newTexture()]));
  const sprites = pictures.map((source) => stage.addChild(new Sprite(textures.get(source))));
  const times = await timed((frame) => {
    for (const [i, sprite] of sprites.entries()) {
      sprite.position.set(360 + 300 * Math.sin(i * 0.37 + frame * 0.01), 640 + 500 * Math.cos(i * 0.73 + frame * 0.013));
      sprite.rotation = i + frame * 0.02;
    }
    renderer.render(stage);
  });
  renderer.destroy();
  return times;
}

useHost(pageHost());
Object.assign(window, { bench: { start, battle, direct, pictures: () => pictures.length } });
