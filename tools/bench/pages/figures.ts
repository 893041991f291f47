/** Runs in a page. It reads the files of fighters and shows them on a stage, to measure their memory. */
import { skeletons } from '#platform/anim/skeleton/SkeletonFactory';
import { Stage } from '#platform/display/Stage';
import { host, useHost } from '#platform/host/Host';
import { pageHost } from '#platform/host/page/pageHost';
import { Renderer } from '#platform/render/Renderer';
import { frameLoop } from '#platform/time/FrameLoop';
import { heroFiles } from '#world/anim/body/heroFiles';
import { cast } from '#world/content/figures/cast';
import { picture } from '../../gallery/samples';
import { newCanvas } from './canvas';

const FRAME_MS = 1000 / 30;

/** The pictures lie outside of the measured memory, so all figures can share this one. */
const sheetPicture = picture(1024, 1024, () => {});
const files = Object.values(cast).map(({ colours, wears }) => heroFiles(colours, wears));

let time = 0;
let stage: Stage;

async function start(): Promise<void> {
  host.clock = { now: () => time, wall: () => Date.now() };
  const canvas = newCanvas();
  stage = new Stage();
  const renderer = await Renderer.create(stage, canvas);
  renderer.resize(canvas.width, canvas.height);
  frameLoop.on('draw', () => renderer.draw());
}

/** Draws some frames, in which the game also cleans up. */
function draw(): void {
  for (let i = 0; i < 60; i++) {
    time += FRAME_MS;
    frameLoop.step();
  }
}

/** Reads and shows the figures from one index to another. */
function show(from: number, to: number): void {
  for (let i = from; i < to; i++) {
    const name = `figure${i}`;
    skeletons.parseSkeleton(name, files[i].skeleton);
    skeletons.parseSheet(name, files[i].sheet, sheetPicture);
    const figure = skeletons.build('armatureName', name);
    if (!figure) throw new Error('there is no such figure');
    Object.assign(figure, { x: 60 + 30 * i, y: 300 });
    stage.addChild(figure).gotoAndPlay('d_attack', 1, 0);
  }
  draw();
}

useHost(pageHost());
Object.assign(window, { bench: { start, show } });
