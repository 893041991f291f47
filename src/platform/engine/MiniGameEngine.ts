import { Stage } from '../display/Stage';
import { host } from '../host/Host';
import type { MiniGameServices, MiniGameTouch } from '../host/miniGame/MiniGameServices';
import { report } from '../log';
import { useCanvases } from '../render/canvas';
import { Renderer } from '../render/Renderer';
import { frameLoop } from '../time/FrameLoop';
import type { ScreenAdapter } from './PageEngine';

export interface MiniGameEngineSettings {
  api: MiniGameServices;
  screenAdapter: ScreenAdapter;
  onPause?(): void;
  onResume?(): void;
}

const FRAME_MS = 1000 / 60;

/** Shows a stage on the whole screen of a mini-game host, and passes the host's touches on to it. */
export async function startMiniGameEngine({ api, screenAdapter, onPause, onResume }: MiniGameEngineSettings): Promise<Stage> {
  const { requestAnimationFrame: nextFrame = (step: () => void) => setTimeout(step, FRAME_MS) } = globalThis as Partial<typeof globalThis>;
  // On these hosts, the first canvas that is created is the screen.
  const canvas = api.createCanvas?.();
  // Before the first frame, WeChat can give a wrong size for an Android phone's screen.
  await new Promise<void>((done) => nextFrame(() => done()));
  const { screenWidth = 720, screenHeight = 1280, pixelRatio = 1 } = api.getSystemInfoSync?.() ?? {};
  const { stageWidth, stageHeight } = screenAdapter.calculateStageSize('showAll', screenWidth, screenHeight, 720, 1280);
  const stage = new Stage(stageWidth, stageHeight);
  // Dense screens are drawn without smoothing. The renderer asks for this in the way of a page.
  (globalThis as { devicePixelRatio?: number }).devicePixelRatio ??= pixelRatio;

  try {
    if (!canvas) throw new Error('the host has no canvas');
    // PixiJS listens for the loss of the graphics device, of which these canvases don't tell.
    canvas.addEventListener ??= () => {};
    useCanvases(() => api.createCanvas?.() as HTMLCanvasElement);
    // Hosts promise all of WebGL 1, but not of WebGL 2.
    const renderer = await Renderer.create(stage, canvas, 1);
    renderer.resize(screenWidth * pixelRatio, screenHeight * pixelRatio);
    frameLoop.on('draw', () => renderer.draw());
  } catch (error) {
    report('error', `nothing can be drawn: ${String(error)}`);
  }

  const onTouch = (tell: (x: number, y: number, id: number) => void) => (event: { changedTouches: readonly MiniGameTouch[] }) => {
    for (const { identifier, screenX = 0, screenY = 0, clientX = screenX, clientY = screenY } of event.changedTouches)
      tell((clientX * stageWidth) / screenWidth, (clientY * stageHeight) / screenHeight, identifier);
  };
  api.onTouchStart?.(
    onTouch((x, y, id) => {
      host.sounds.unlock();
      stage.touch.begin(x, y, id);
    }),
  );
  api.onTouchMove?.(onTouch((x, y, id) => stage.touch.move(x, y, id)));
  api.onTouchEnd?.(onTouch((x, y, id) => stage.touch.end(x, y, id)));
  api.onTouchCancel?.(() => stage.touch.cancelAll());
  api.onHide?.(() => {
    frameLoop.paused = true;
    // The host may not report the end of a touch that the player makes elsewhere.
    stage.touch.cancelAll();
    onPause?.();
  });
  api.onShow?.(() => {
    frameLoop.paused = false;
    onResume?.();
  });

  const step = () => {
    frameLoop.step();
    nextFrame(step);
  };
  nextFrame(step);
  return stage;
}
