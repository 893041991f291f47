/*
 * Measures what a frame costs in the platform's renderer and in PixiJS, with the same 2000 moving
 * pictures. It puts two functions on window, ours and theirs, which build their scene and return
 * the timings. Both draw on the one small canvas and use the same positions, so that their results
 * can be compared.
 */
import { Stage } from '#platform/display/Stage';
import { Bitmap } from '#platform/display/Bitmap';
import { BitmapData, Texture } from '#platform/display/Texture';
import { useHost } from '#platform/host/Host';
import { Renderer } from '#platform/render/Renderer';
import * as PIXI from 'pixi.js';
useHost({ clock: { now: () => performance.now(), wall: () => Date.now() } });
function pic(color: string) { const c = document.createElement('canvas'); c.width = c.height = 32; const x = c.getContext('2d')!; x.fillStyle = color; x.fillRect(0,0,32,32); return c; }
const N = 2000, FRAMES = 300;
const colors = ['red','green','blue','yellow'];
/**
 * Depends on nothing but index and frame, so both renderers get equal work. Values stay within 60
 * to 660 and 140 to 1140; picture 0 starts at 360, 1140.
 */
function place(i: number, t: number): [number, number] { return [360 + 300*Math.sin(i*0.37 + t*0.01), 640 + 500*Math.cos(i*0.73 + t*0.013)]; }
const sums: Record<string, number> = {}; (window as any).sums = sums;
// Adds the time since a to the total under this key.
(window as any).mark = (k: string, a: number) => { sums[k] = (sums[k] ?? 0) + performance.now() - a; };
async function measure(frame: (t: number) => void) {
  const times: number[] = [];
  for (let t = 0; t < FRAMES; t++) { 
    await new Promise((r) => requestAnimationFrame(r));
    // Times the script's own work in the frame, not the wait for the next one.
    const a = performance.now(); frame(t); times.push(performance.now() - a);
  }
  // Drops the first 100 frames as a warm-up. Of the 200 left, sorted by number, entry 100 serves
  // as the median; the mean and the totals follow it.
  times.splice(0, 100); times.sort((a, b) => a - b);
  return [times[times.length >> 1], times.reduce((a, b) => a + b) / times.length, JSON.stringify(sums)];
}
const canvas = document.createElement('canvas'); canvas.width = 72; canvas.height = 128; document.body.append(canvas);
(window as any).ours = async () => {
  const stage = new Stage(); const r = await Renderer.create(stage, canvas); r.resize(72,128);
  const tex = colors.map((c) => { const p = pic(c); return new Texture(new BitmapData({ width: 32, height: 32, source: p })); });
  // Neighbours always differ in texture, which tests how well draws are batched.
  const list: Bitmap[] = []; for (let i = 0; i < N; i++) list.push(stage.addChild(new Bitmap(tex[i % 4])));
  return measure((t) => { const tt = performance.now(); for (let i = 0; i < N; i++) { const [x, y] = place(i, t); list[i].x = x; list[i].y = y; } (window as any).mark('set', tt); const t2 = performance.now(); r.draw(); (window as any).mark('draw', t2); });
};
(window as any).theirs = async () => {
  const pixi = new PIXI.WebGLRenderer(); await pixi.init({ canvas, width: 72, height: 128, gcActive: false, antialias: true, skipExtensionImports: true } as any);
  // Positions are meant for 720 by 1280, so a tenth fits the canvas: 360, 640 lands at 36, 64.
  const root = new PIXI.Container(); root.scale.set(0.1);
  const tex = colors.map((c) => PIXI.Texture.from(pic(c)));
  const list: PIXI.Sprite[] = []; for (let i = 0; i < N; i++) list.push(root.addChild(new PIXI.Sprite(tex[i % 4])));
  return measure((t) => { const tt = performance.now(); for (let i = 0; i < N; i++) { const [x, y] = place(i, t); list[i].x = x; list[i].y = y; }  (window as any).mark('set', tt); const t2 = performance.now(); pixi.render(root); (window as any).mark('draw', t2); });
};
