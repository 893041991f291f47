/** Runs in a page. It draws the same scenes with this client's display list, and directly with PixiJS. */
import { Container, Texture as PixiTexture, Sprite, Text, Ticker, WebGLRenderer } from 'pixi.js';
import { Bitmap } from '#platform/display/Bitmap';
import { Stage } from '#platform/display/Stage';
import { BitmapData, Texture } from '#platform/display/Texture';
import { useHost } from '#platform/host/Host';
import { pageHost } from '#platform/host/page/pageHost';
import { Renderer } from '#platform/render/Renderer';
import { Label } from '#platform/ui/Label';
import { validator } from '#platform/ui/Validator';
import { median } from '../../Figure';

const BITMAPS = 2000;
const LABELS = 200;
const CHANGING = 10;
const WARM_UP = 100;
const ROUNDS = 12;
/** The frames of a round. */
const FRAMES = 25;

/** The work of one frame. The parameter is the frame's number. */
type Frame = (frame: number) => void;

const canvas = document.createElement('canvas');
// The canvas is small. The processor draws the pictures, but only the script is measured.
canvas.width = 72;
canvas.height = 128;
/**
 * PixiJS scenes are laid out on 720 by 1280 units, which this factor brings to the canvas's 72 by
 * 128 pixels.
 */
const SCALE = 0.1;

const pictures = ['#e0605e', '#58c27d', '#4d8df0', '#f2b544'].map((color) => {
  const picture = document.createElement('canvas');
  picture.width = picture.height = 32;
  const context = picture.getContext('2d') as CanvasRenderingContext2D;
  context.fillStyle = color;
  context.fillRect(0, 0, 32, 32);
  return picture;
});

/**
 * The frame number is part of both formulas, so the pictures move from frame to frame. x stays
 * within 60 to 660 and y within 140 to 1140, inside the 720 by 1280 units. Both clients use the
 * same formulas and so get the same work.
 */
const x = (i: number, frame: number) => 360 + 300 * Math.sin(i * 0.37 + frame * 0.01);
const y = (i: number, frame: number) => 640 + 500 * Math.cos(i * 0.73 + frame * 0.013);
const textOf = (i: number, frame: number) => `Power ${i * 1000 + frame}`;

async function ownStage(): Promise<[Stage, () => void]> {
  const stage = new Stage();
  const renderer = await Renderer.create(stage, canvas);
  renderer.resize(canvas.width, canvas.height);
  const draw = () => {
    // Validation runs inside the measured frame and before the drawing, so its time counts for
    // this client.
    validator.validateAll();
    renderer.draw();
  };
  return [stage, draw];
}

async function pixiStage(): Promise<[Container, () => void]> {
  const renderer = new WebGLRenderer();
  await renderer.init({ canvas, width: canvas.width, height: canvas.height, gcActive: false });
  // The system ticker would otherwise run on its own between the measured frames. Drawing happens
  // only through the returned function.
  Ticker.system.autoStart = false;
  Ticker.system.stop();
  const stage = new Container();
  stage.scale.set(SCALE);
  return [stage, () => renderer.render(stage)];
}

async function ownLabels(changing: number): Promise<Frame> {
  const [stage, draw] = await ownStage();
  const labels = Array.from({ length: LABELS }, (_, i) =>
    stage.addChild(Object.assign(new Label(), { text: textOf(i, 0), size: 24, x: (i % 4) * 180, y: Math.floor(i / 4) * 25 })),
  );
  return (frame) => {
    for (let k = 0; k < changing; k++) {
      // The changed labels move on through the list and wrap around. With 10 changing, frame 3
      // takes labels 30 to 39, and frame 20 starts again at label 0. With 0 changing, the loop
      // does nothing and the frame only draws.
      const i = (frame * changing + k) % LABELS;
      // The frame number makes the text new, as unchanged text could cost nothing: label 30 goes
      // from "Power 30000" to "Power 30003" in frame 3.
      labels[i].text = textOf(i, frame);
    }
    draw();
  };
}

async function pixiLabels(changing: number): Promise<Frame> {
  const [stage, draw] = await pixiStage();
  const style = { fontSize: 24, fontFamily: 'sans-serif', fill: 0xffffff };
  const labels = Array.from({ length: LABELS }, (_, i) => {
    // The text is rasterised at the scale of the stage, so a size of 24 units takes 2.4 pixels, as
    // on the canvas.
    const label = new Text({ text: textOf(i, 0), style, x: (i % 4) * 180, y: Math.floor(i / 4) * 25, resolution: SCALE });
    return stage.addChild(label);
  });
  return (frame) => {
    for (let k = 0; k < changing; k++) {
      const i = (frame * changing + k) % LABELS;
      labels[i].text = textOf(i, frame);
    }
    draw();
  };
}

/**
 * A scene's function builds its objects outside the measured time and returns the work of one
 * frame. Nothing is built until a scene is chosen.
 */
const scenes: Record<string, () => Promise<Frame>> = {
  async 'bitmaps own'() {
    const [stage, draw] = await ownStage();
    const textures = pictures.map((source) => new Texture(new BitmapData({ width: 32, height: 32, source })));
    // Neighbours in the drawing order have different textures, because the four take turns.
    const bitmaps = Array.from({ length: BITMAPS }, (_, i) => stage.addChild(new Bitmap(textures[i % 4])));
    return (frame) => {
      for (let i = 0; i < BITMAPS; i++) {
        bitmaps[i].x = x(i, frame);
        bitmaps[i].y = y(i, frame);
      }
      draw();
    };
  },

  async 'bitmaps pixi'() {
    const [stage, draw] = await pixiStage();
    const textures = pictures.map((picture) => PixiTexture.from(picture));
    const sprites = Array.from({ length: BITMAPS }, (_, i) => stage.addChild(new Sprite(textures[i % 4])));
    return (frame) => {
      for (let i = 0; i < BITMAPS; i++) {
        sprites[i].x = x(i, frame);
        sprites[i].y = y(i, frame);
      }
      draw();
    };
  },

  'labels own': () => ownLabels(CHANGING),
  'labels pixi': () => pixiLabels(CHANGING),
  'still own': () => ownLabels(0),
  'still pixi': () => pixiLabels(0),
};

/**
 * The script time of a typical frame, in milliseconds, in the best round. The frames follow one another at once: a processor that rests between
 * them takes twice as long, sometimes more.
 */
async function measure(scene: string): Promise<number> {
  const run = await scenes[scene]();
  const times: number[] = [];
  // This makes 100 + 12 × 25 = 400 frames. The numbers run on through the warm-up, so movement and
  // label changes continue without a jump.
  for (let frame = 0; frame < WARM_UP + ROUNDS * FRAMES; frame++) {
    // The wait ends before the clock is read, so it is not part of the frame's time.
    await new Promise((resolve) => setTimeout(resolve));
    const start = performance.now();
    run(frame);
    times.push(performance.now() - start);
  }
  // The warm-up frames are dropped here: round 0 covers frames 100 to 124, and round 11 covers 375
  // to 399.
  const rounds = Array.from({ length: ROUNDS }, (_, i) => times.slice(WARM_UP + i * FRAMES, WARM_UP + (i + 1) * FRAMES));
  // The median ignores single slow frames within a round, and the minimum then picks the round
  // that was disturbed least.
  return Math.min(...rounds.map(median));
}

useHost(pageHost());
// The name passed to it must be a key of the scenes, otherwise the promise is rejected.
Object.assign(window, { measure });
