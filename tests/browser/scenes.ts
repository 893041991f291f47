/**
 * The scenes of the drawing tests, which run in a page. Each returns colours from the screen, as eighths of red, green and blue, so that
 * rounding doesn't matter: "800" is red. Time only passes when a scene advances it.
 */

import { Bitmap } from '#platform/display/Bitmap';
import { type ColorMatrix, DisplayObject } from '#platform/display/DisplayObject';
import { Rectangle } from '#platform/display/geometry';
import { Shape } from '#platform/display/Shape';
import { Stage } from '#platform/display/Stage';
import { snapshotToPng, takeSnapshot } from '#platform/display/snapshot';
import { TextDrawing } from '#platform/display/TextDrawing';
import { BitmapData, onBitmapDataUploaded, Texture } from '#platform/display/Texture';
import { useHost } from '#platform/host/Host';
import { pageHost } from '#platform/host/page/pageHost';
import { Renderer } from '#platform/render/Renderer';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { validator } from '#platform/ui/Validator';
import { asOnPhones } from './asOnPhones';

const SIDE = 100;
const canvas = document.createElement('canvas');
const stage = new Stage(SIDE, SIDE);
let renderer: Renderer;
let gl: WebGLRenderingContext;
let time = 0;

// ---- helpers

/** A picture that consists of coloured squares, given row by row. */
function squares(side: number, ...rows: string[][]): Texture {
  // With an address, `asOnPhones` takes it for a loaded picture.
  const picture = Object.assign(document.createElement('canvas'), { src: '' });
  picture.width = rows[0].length * side;
  picture.height = rows.length * side;
  const context = picture.getContext('2d') as CanvasRenderingContext2D;
  rows.forEach((row, y) => {
    row.forEach((color, x) => {
      context.fillStyle = color;
      context.fillRect(x * side, y * side, side, side);
    });
  });
  return new Texture(new BitmapData({ width: picture.width, height: picture.height, source: picture }));
}

const RED = '#ff0000';
const GREEN = '#00ff00';
const BLUE = '#0000ff';
const WHITE = '#ffffff';
const red = squares(SIDE, [RED]);
const box = (color: number, x: number, y: number, width: number, height: number) =>
  new Shape().draw((g) => g.rect(x, y, width, height, { color }));

class Writing extends DisplayObject {
  constructor(text: TextDrawing) {
    super();
    this.write(text);
  }

  write(text: DisplayObject['drawing']): void {
    this.drawing = text;
  }
}

function draw(): void {
  validator.validateAll();
  renderer.draw();
}

/** The colours at these points of the last drawn frame. */
function colorsAt(...points: [x: number, y: number][]): string[] {
  const pixel = new Uint8Array(4);
  return points.map(([x, y]) => {
    gl.readPixels(x, canvas.height - 1 - y, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
    return [...pixel.subarray(0, 3)].map((value) => Math.round(value / 32)).join('');
  });
}

function show(...objects: DisplayObject[]): void {
  stage.removeChildren();
  for (const object of objects) stage.addChild(object);
}

/** Draws a frame, and returns the number of draw calls. */
function countCalls(): number {
  const original = gl.drawElements;
  let calls = 0;
  gl.drawElements = (...args) => {
    calls++;
    original.apply(gl, args);
  };
  draw();
  gl.drawElements = original;
  return calls;
}

// ---- scenes

const scenes = {
  masks() {
    const found: Record<string, string[]> = {};
    const look = (name: string) => {
      draw();
      found[name] = colorsAt([10, 20], [50, 20], [90, 20]);
    };
    const masked = new Bitmap(red);
    show(masked);
    masked.mask = new Rectangle(30, 0, 40, SIDE);
    look('rectangle');

    // The mask's left third is half transparent, its middle opaque, and its right third empty.
    const soft = new Bitmap(squares(40, ['rgba(0,0,0,0.5)', '#000', 'rgba(0,0,0,0)']));
    stage.addChild(soft);
    masked.mask = soft;
    look('picture');

    const disc = stage.addChild(new Shape().draw((g) => g.circle(90, 20, 8, { color: 0 })));
    masked.mask = disc;
    stage.removeChild(soft);
    look('shape');
    disc.x = -40;
    look('moved shape');
    const other = stage.addChildAt(new Bitmap(squares(SIDE, [BLUE])), 0);
    other.mask = disc;
    draw();
    other.mask = undefined;
    look('given up by another');
    stage.removeChild(other);
    masked.mask = undefined;
    stage.removeChild(disc);
    look('none');
    masked.visible = false;
    const former = stage.addChild(new Bitmap(red));
    draw();
    masked.mask = former;
    look('of a hidden object');

    const room = new DisplayObject();
    const veil = room.addChild(new Bitmap(squares(40, [RED, GREEN])));
    veil.mask = room.addChild(new Bitmap(squares(40, [RED])));
    masked.visible = true;
    masked.mask = veil;
    show(masked, room);
    look('itself masked');
    room.visible = false;
    look('in a hidden group');
    room.visible = true;
    look('in a group that is back');

    const outer = new DisplayObject();
    const inner = outer.addChild(new Bitmap(squares(50, [GREEN, BLUE, RED])));
    show(outer);
    outer.scrollRect = new Rectangle(50, 0, 60, SIDE);
    look('scrolled');
    inner.mask = new Rectangle(100, 0, 5, SIDE);
    look('mask within it');

    const picture = squares(10, [RED, GREEN, RED]);
    picture.scale9Grid = new Rectangle(10, 0, 10, 10);
    const bar = Object.assign(new Image(picture), { width: 100, height: SIDE, mask: new Rectangle(30, 0, 40, SIDE) });
    show(bar);
    look('bar');
    bar.addChild(new Bitmap(squares(SIDE, [BLUE])));
    look('bar with a sign');
    return found;
  },

  slices() {
    const grid = new Rectangle(10, 10, 10, 10);
    const picture = squares(10, [RED, GREEN, RED], [BLUE, '#ffffff', BLUE], [RED, GREEN, RED]);
    picture.scale9Grid = grid;
    const image = Object.assign(new Image(picture), { width: 90, height: 60 });
    show(image);
    draw();
    const nine = colorsAt([5, 5], [15, 5], [75, 5], [85, 5], [45, 30], [5, 45], [85, 55], [45, 55]);

    // Only the green and white middle column of the picture was kept.
    const trimmed = new Texture(picture.data, new Rectangle(10, 0, 10, 20), 10, 0, 30, 30);
    trimmed.scale9Grid = grid;
    image.source = trimmed;
    draw();
    const trimmedNine = colorsAt([5, 5], [15, 5], [75, 5], [85, 5], [45, 30], [45, 55]);

    trimmed.scale9Grid = undefined;
    image.fillMode = 'repeat';
    draw();
    const repeated = colorsAt([5, 5], [15, 5], [25, 5], [45, 5], [45, 15], [45, 25], [45, 35]);

    // The picture is shown at twice its size, with 45 cut off on each side.
    Object.assign(image, { source: squares(30, [RED, GREEN, BLUE]), fillMode: 'cover' });
    draw();
    const covered = colorsAt([10, 30], [20, 30], [70, 30], [80, 30], [95, 30]);
    return { nine, trimmedNine, repeated, covered };
  },

  async erasing() {
    const dark = new DisplayObject();
    dark.addChild(box(0x0000ff, 0, 0, SIDE, SIDE));
    dark.addChild(Object.assign(box(0, 40, 0, 20, SIDE), { blendMode: 'erase' }));
    const cover = takeSnapshot(dark, new Rectangle(20, 0, 80, SIDE));
    const shown = Object.assign(new Bitmap(cover), { alpha: 0.5 });
    show(new Bitmap(red), shown);
    draw();
    const seen = colorsAt([10, 50], [30, 50], [70, 50]);

    const half = takeSnapshot(Object.assign(box(0xff8000, 0, 0, 4, 4), { alpha: 0.5, x: 70, rotation: 45 }));
    const file = await createImageBitmap(new Blob([(await snapshotToPng(half)) as Uint8Array<ArrayBuffer>], { type: 'image/png' }));
    const context = document.createElement('canvas').getContext('2d') as CanvasRenderingContext2D;
    context.drawImage(file, 0, 0);
    const [r, g, b, a] = context.getImageData(1, 1, 1, 1).data;

    const before = renderer.load.textures;
    cover.data.dispose();
    half.data.dispose();
    draw();
    const whileShown = renderer.load.textures;
    // The device's last target was `half`, which is gone.
    shown.colorMatrix = [0, 0, 1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 1, 0];
    draw();
    stage.removeChild(shown);
    draw();
    draw();
    return {
      seen,
      png: [file.width, ...[r, g, b, a].map((n) => Math.round(n / 16))],
      freed: [before - whileShown, before - renderer.load.textures],
    };
  },

  colorMatrices() {
    const grey: ColorMatrix = [0.25, 0.5, 0.25, 0, 0, 0.25, 0.5, 0.25, 0, 0, 0.25, 0.5, 0.25, 0, 0, 0, 0, 0, 1, 0];
    const brighter: ColorMatrix = [1, 0, 0, 0, 51, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0];
    const bitmap = new Bitmap(squares(50, [RED, GREEN], [BLUE, 'rgba(255,255,255,0.5)']));
    const group = new DisplayObject();
    group.addChild(bitmap);
    show(group);
    const look = () => {
      draw();
      return colorsAt([25, 25], [75, 25], [25, 75], [75, 75]);
    };
    bitmap.colorMatrix = grey;
    const own = look();
    group.colorMatrix = brighter;
    const both = look();
    bitmap.colorMatrix = undefined;
    group.alpha = 0.5;
    const inherited = look();
    group.colorMatrix = undefined;
    group.alpha = 1;
    const none = look();

    const slots = Array.from({ length: 60 }, (_, i) => {
      const slot = Object.assign(new Bitmap(red), { x: (i % 10) * 10, y: Math.floor(i / 10) * 10, width: 8, height: 8 });
      if (i % 2) slot.colorMatrix = [...grey];
      return slot;
    });
    show(...slots);
    return { own, both, inherited, none, calls: countCalls(), slots: colorsAt([4, 4], [14, 4], [24, 4]) };
  },

  /** More different texts than a device can use textures at once. Some of them are in a scrolled area inside another. */
  crowd() {
    const write = (i: number) => Object.assign(new Label(), { text: `text ${'abcdefgh'[i % 8]}${'ijklmnop'[i >> 3]}`, size: 12, y: i });
    const [outer, inner] = [new DisplayObject(), new DisplayObject()];
    outer.scrollRect = new Rectangle(0, 0, 60, SIDE);
    inner.scrollRect = new Rectangle(20, 0, SIDE, 50);
    for (let i = 0; i < 64; i += 2) inner.addChild(write(i));
    inner.addChild(new Bitmap(red));
    outer.addChild(inner);
    show(outer, ...Array.from({ length: 64 }, (_, i) => Object.assign(write(i), { x: SIDE })));
    return { calls: countCalls(), clipped: colorsAt([55, 45], [65, 45], [55, 55]) };
  },

  /**
   * A hidden object changes after the others were arranged for drawing. It must not overwrite them, and neither must a hidden object's
   * mask.
   */
  hiddenChanges() {
    const square = (color: string, x: number) => Object.assign(new Bitmap(squares(10, [color])), { x });
    const hidden = new DisplayObject();
    const inside = hidden.addChild(square(BLUE, 80));
    const mask = box(0, 0, 0, SIDE, SIDE);
    const holder = Object.assign(new DisplayObject(), { mask });
    holder.addChild(square('#00ffff', 60));
    show(holder, mask, hidden, square(GREEN, 40));
    draw();
    holder.visible = hidden.visible = false;
    stage.addChildAt(square(RED, 10), 0);
    draw();
    mask.x = 1;
    inside.x = 70;
    inside.texture = squares(10, ['#ffff00']);
    draw();
    const meanwhile = colorsAt([15, 5], [45, 5], [65, 5], [75, 5]);
    holder.visible = hidden.visible = true;
    draw();
    return { meanwhile, after: colorsAt([15, 5], [45, 5], [65, 5], [75, 5]) };
  },

  /** One object is removed, one hidden and one emptied, and nothing else changes. Then the hidden one comes back, and an empty one is filled. */
  leaving() {
    const parts = [RED, GREEN, BLUE, WHITE].map((color, i) => Object.assign(new Bitmap(squares(10, [color])), { x: i * 10 }));
    const [removed, hidden, emptied, above] = parts;
    const filled = Object.assign(new DisplayObject(), { x: 30 });
    const look = () => colorsAt([5, 5], [15, 5], [25, 5], [35, 5], [45, 5]);
    show(removed, hidden, emptied, filled, above);
    draw();
    stage.removeChild(removed);
    hidden.visible = false;
    emptied.texture = undefined;
    draw();
    const left = look();
    time += 5000;
    draw();
    const lastSeen = hidden.texture?.data.upload?.lastDrawn;
    hidden.visible = true;
    filled.addChild(new Bitmap(squares(20, [RED])));
    draw();
    return { left, unseenFor: time - (lastSeen ?? time), back: look() };
  },

  order() {
    const parts = [RED, GREEN, BLUE].map((color, i) => Object.assign(new Bitmap(squares(60, [color])), { x: i * 10 }));
    const [a, b, c] = parts;
    show(...parts);
    const look = () => {
      draw();
      return colorsAt([5, 5], [15, 5], [25, 5], [65, 5])
        .map((color) => ['800', '080', '008'].indexOf(color))
        .join('');
    };
    const found = [look()];
    stage.setChildIndex(a, 2);
    found.push(look());
    stage.swapChildren(b, c);
    found.push(look());
    const group = stage.addChildAt(new DisplayObject(), 0);
    group.addChild(a);
    found.push(look());
    stage.removeChild(c);
    stage.addChild(c);
    found.push(look());
    return found;
  },

  /** A circle that is stretched to an ellipse, like a hole that fits over a control. */
  stretchedShape() {
    const hole = new Shape().draw((g) => g.circle(20, 10, 10, { color: 0xff0000 }));
    Object.assign(hole, { width: 40, height: 40 });
    show(hole);
    draw();
    return [hole.width, hole.contentBounds().y, ...colorsAt([40, 20], [22, 20], [58, 20], [40, 38], [18, 20])];
  },

  gradient() {
    const gradient = {
      colors: [0xff0000, 0x0000ff],
      alphas: [1, 0.5],
      ratios: [0, 255],
      box: { x: 0, y: 0, width: SIDE, height: SIDE, rotation: 0 },
    };
    show(new Shape().draw((g) => g.rect(0, 0, SIDE, SIDE, { gradient })));
    draw();
    return colorsAt([0, 50], [50, 50], [99, 50]);
  },

  stretched() {
    show(box(0xff0000, 50, 50, 50, 50));
    canvas.width = 200;
    renderer.resize(200, SIDE);
    draw();
    const seen = colorsAt([90, 60], [110, 60], [110, 40], [199, 99]);
    renderer.resize(SIDE, SIDE);
    return seen;
  },

  texts() {
    const face = { family: 'sans-serif', size: 40, bold: true, italic: false };
    const write = (text: string, x: number) => {
      const span = { text, x: 0, y: 36, width: 40, face, color: 0x00ff00, stroke: 3, strokeColor: 0xff0000, underline: false };
      return new Writing(new TextDrawing([span], 40, 48, x, 0));
    };
    const before = renderer.load.shared;
    const labels = [write('I', 10), write('I', 60), write('-', 0)];
    show(...labels);
    draw();
    const shared = renderer.load.shared - before;
    const pixels = new Uint8Array(SIDE * SIDE * 4);
    gl.readPixels(0, 0, SIDE, SIDE, gl.RGBA, gl.UNSIGNED_BYTE, pixels);
    const count = (channel: number) => pixels.filter((value, i) => i % 4 === channel && value > 150).length > 20;
    const inked = [count(0), count(1), count(2)];

    // One text takes over the other's picture. Its own picture is removed, while everything else stays as it was arranged.
    const [a, b] = [write('A', 10), write('B', 60)];
    show(a, b);
    draw();
    a.write(b.drawing);
    draw();
    a.x = 1;
    draw();
    draw();
    const taken = renderer.load.shared - before;
    show();
    draw();
    draw();
    return { shared, inked, taken, left: renderer.load.shared - before };
  },

  changingText() {
    const label = Object.assign(new Label(), { size: 60, bold: true, stroke: 20 });
    show(label);
    // From the third text on, each reuses the texture of an earlier one of the same size, larger or smaller.
    const looks = [
      ['I', 0xff0000],
      ['I', 0x00ff00],
      ['I', 0x0000ff],
      ['WW', 0xffffff],
      ['WW', 0x00ff00],
      ['I', 0xff0000],
    ] as const;
    const seen = looks.map(([text, color]) => {
      Object.assign(label, { text, textColor: color, strokeColor: color });
      draw();
      return colorsAt([8, 30], [80, 30]).join();
    });
    show();
    return seen;
  },

  scaledText() {
    const face = { family: 'sans-serif', size: 40, bold: true, italic: false };
    const write = (text: string, width: number, color: number) => {
      const span = { text, x: 0, y: 36, width, face, color, stroke: 8, strokeColor: color, underline: false };
      return new Writing(new TextDrawing([span], width, 48, 0, 0));
    };
    // The short text takes the place of the long one on the page that all texts share. The last one keeps the page.
    const [long, short, last] = [write('WWWWW', 200, 0x00ff00), write('I', 12, 0xff0000), write('I', 12, 0x0000ff)];
    show(long, last);
    draw();
    show(last);
    draw();
    draw();
    show(short, last);
    last.y = SIDE;
    short.scaleX = short.scaleY = 0.55;
    const pixels = new Uint8Array(SIDE * SIDE * 4);
    let green = 0;
    for (let x = 10; x < 11; x += 0.1) {
      short.x = x;
      draw();
      gl.readPixels(0, 0, SIDE, SIDE, gl.RGBA, gl.UNSIGNED_BYTE, pixels);
      for (let i = 1; i < pixels.length; i += 4) green = Math.max(green, pixels[i]);
    }
    show();
    return green;
  },

  longText() {
    // The text is higher than the largest texture of any device.
    const label = Object.assign(new Label(), { text: `${'I\n'.repeat(499)}I`, size: 80, bold: true, stroke: 30, strokeColor: 0x00ff00 });
    label.textColor = 0x00ff00;
    show(label);
    const seen = [0, -2000, -39_920].flatMap((y) => {
      label.y = y;
      draw();
      return colorsAt([10, 40], [90, 40]);
    });
    show();
    return seen;
  },

  stillness() {
    const picture = squares(SIDE, [GREEN]);
    const uploads: BitmapData[] = [];
    const stop = onBitmapDataUploaded((data) => uploads.push(data));
    const bitmap = new Bitmap(picture);
    show(bitmap);
    draw();
    const drawings = renderer.drawings;
    time = 5000;
    draw();
    draw();
    const still = renderer.drawings - drawings;
    const shownSince = picture.data.upload?.lastDrawn;

    const context = (picture.data.image.source as HTMLCanvasElement).getContext('2d') as CanvasRenderingContext2D;
    context.fillStyle = BLUE;
    context.fillRect(0, 0, SIDE, SIDE);
    picture.data.version++;
    draw();
    const changed = colorsAt([50, 50]);

    show(box(0xff0000, 0, 0, 10, 10));
    time = 6000;
    draw();
    time = 9000;
    const leftAt = picture.data.upload?.lastDrawn;
    picture.data.upload?.release();
    const released = picture.data.upload === undefined;
    show(bitmap);
    draw();
    stop();
    return {
      still,
      shownSince,
      changed,
      leftAt,
      released,
      again: colorsAt([50, 50]),
      uploads: uploads.filter((data) => data === picture.data).length,
    };
  },

  async lostDevice() {
    const swapped = Object.assign(box(0xff0000, 60, 0, 40, 20), {
      colorMatrix: [0, 0, 1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 1, 0],
    });
    const clipped = Object.assign(box(0xffffff, 0, 0, SIDE, SIDE), { x: 60, y: 80, scrollRect: new Rectangle(0, 0, 20, 20) });
    const look = { x: 70, y: 22, size: 20, stroke: 8, textColor: 0x0000ff, strokeColor: 0x0000ff };
    const snapshot = Object.assign(new Bitmap(takeSnapshot(box(0x0000ff, 0, 0, 10, 10))), { x: 90 });
    show(new Bitmap(squares(SIDE, [GREEN])), swapped, clipped, Object.assign(new Label(), { text: 'I', ...look }), snapshot);
    draw();
    const loss = gl.getExtension('WEBGL_lose_context');
    const heard = (event: string) => new Promise((done) => canvas.addEventListener(event, done, { once: true }));
    const lost = heard('webglcontextlost');
    loss?.loseContext();
    await lost;
    stage.addChild(box(0xff0000, 0, 0, 50, SIDE));
    draw();
    const restored = heard('webglcontextrestored');
    setTimeout(() => loss?.restoreContext());
    await restored;
    draw();
    return {
      plain: colorsAt([25, 50], [75, 60]),
      recoloured: colorsAt([75, 5]),
      text: colorsAt([72, 32]),
      clipped: colorsAt([70, 90], [90, 90]),
      snapshot: colorsAt([95, 5]),
    };
  },
};

export type Scenes = typeof scenes;

/** Must be called before any scene. It prepares the renderer with this version of WebGL; the first is that of phones. */
async function start(webGL: 1 | 2): Promise<void> {
  useHost({ ...pageHost(), clock: { now: () => time, wall: () => time } });
  canvas.width = canvas.height = SIDE;
  document.body.append(canvas);
  const contextOf = canvas.getContext.bind(canvas) as (type: string, options?: object) => WebGLRenderingContext;
  const getContext = (type: string, options?: object) =>
    (gl = webGL === 1 ? asOnPhones(contextOf(type, options)) : contextOf(type, options));
  renderer = await Renderer.create(stage, Object.assign(canvas, { getContext }), webGL);
  renderer.resize(SIDE, SIDE);
}

Object.assign(window, { scenes, start });
