/** Runs in a page. It draws the moving pictures of a recording directly with PixiJS. */
import 'pixi.js/unsafe-eval';
import { Container, Matrix, Sprite, Texture, Ticker, Transform, WebGLRenderer } from 'pixi.js';
import { newCanvas, publish } from './canvas';
import type { Place, Recording } from './Recording';

/**
 * Unset until `start` has finished. The published wrapper looks it up at each call, so calling
 * `draw` earlier throws.
 */
let draw: () => number;

/**
 * Splits the matrix into position, scale, skew and rotation ahead of time, so that the timed `put`
 * only copies values.
 */
function apart(place: Place): Transform {
  const transform = new Transform();
  new Matrix(...place).decompose(transform);
  return transform;
}

/** Moves a node to its place, or hides it. */
function put(node: Container, place: Transform | undefined): void {
  node.visible = !!place;
  if (!place) return;
  node.position.copyFrom(place.position);
  node.scale.copyFrom(place.scale);
  node.skew.copyFrom(place.skew);
  node.rotation = place.rotation;
}

async function start({ nodes: recorded, frames }: Recording): Promise<void> {
  const canvas = newCanvas();
  const renderer = new WebGLRenderer();
  await renderer.init({ canvas, width: canvas.width, height: canvas.height, gcActive: false });
  // With the system ticker stopped, it adds no work of its own between or during the timed draws.
  Ticker.system.autoStart = false;
  Ticker.system.stop();
  const stage = new Container();
  stage.scale.set(0.1);
  const textures: Texture[] = [];
  const nodes: Container[] = [];
  for (const { above, textures: shown, place } of recorded) {
    const node = new Container();
    for (const i of shown) {
      textures[i] ??= Texture.from(Object.assign(document.createElement('canvas'), { width: 32, height: 32 }));
      node.addChild(new Sprite(textures[i]));
    }
    put(node, place && apart(place));
    // A parent must come before its children in the recording: an index not yet built falls back
    // to the stage.
    (nodes[above] ?? stage).addChild(node);
    nodes.push(node);
  }
  const changes = frames.map((frame) => frame.map(([node, place]) => ({ node: nodes[node], place: place && apart(place) })));
  let frame = 0;
  draw = () => {
    const begin = performance.now();
    // The frames repeat: with 3 of them, the calls apply 0, 1, 2, then 0 again. Nodes a frame
    // doesn't list keep their last place.
    for (const { node, place } of changes[frame++ % changes.length]) put(node, place);
    renderer.render(stage);
    return performance.now() - begin;
  };
}

publish({ start, draw: () => draw() });
