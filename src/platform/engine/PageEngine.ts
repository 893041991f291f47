import { Stage } from '../display/Stage';
import { host } from '../host/Host';
import { pageScreen } from '../host/page/PageScreen';
import { Renderer } from '../render/Renderer';
import { frameLoop } from '../time/FrameLoop';
import { setTimeOut } from '../time/Ticker';

/** How large the stage is on a screen of some size, and which part of the screen shows it. */
export interface ScreenAdapter {
  calculateStageSize(
    scaleMode: string,
    screenWidth: number,
    screenHeight: number,
    contentWidth: number,
    contentHeight: number,
  ): { stageWidth: number; stageHeight: number; displayWidth: number; displayHeight: number };
}

export interface EngineSettings {
  /** The element that the game fills. */
  player: HTMLElement;
  screenAdapter: ScreenAdapter;
  /** Canvas pixels for each pixel of the page, at the start. It follows when the page is zoomed or comes to another screen. */
  canvasScaleFactor: number;
  onPause?(): void;
  onResume?(): void;
}

/** Wheels count in pixels, in lines or in pages. */
const WHEEL_UNITS = [1, 40, 800];
const MAX_FINGERS = 2;
/** Until a phone's keyboard has gone. */
const KEYBOARD_MS = 500;

function isWriting(): boolean {
  const { activeElement } = document;
  return activeElement instanceof HTMLInputElement || activeElement instanceof HTMLTextAreaElement;
}

/** Shows a stage on a page: draws it frame by frame, fits it to the screen, and hands fingers and mouse to it. */
export class PageEngine {
  readonly stage = new Stage();
  private readonly canvas = document.createElement('canvas');
  renderer?: Renderer;
  private readonly fingers = new Set<number>();
  /** The screen has changed while somebody was writing. */
  private unfitted = false;
  /** How wide the player element was when the stage was fitted last. */
  private fittedWidth = 0;
  private readonly firstPixelRatio = window.devicePixelRatio || 1;

  static async start(settings: EngineSettings): Promise<PageEngine> {
    const engine = new PageEngine(settings);
    await engine.begin();
    return engine;
  }

  private constructor(private readonly settings: EngineSettings) {}

  private async begin(): Promise<void> {
    const { canvas, settings, stage } = this;
    canvas.style.cssText = 'position:absolute;touch-action:none';
    settings.player.append(canvas);
    this.fit();
    this.renderer = await Renderer.create(stage, canvas);
    this.fit();
    frameLoop.on('draw', () => this.renderer?.draw());
    window.addEventListener('resize', () => this.fit());
    document.addEventListener('focusout', () => {
      if (this.unfitted) setTimeOut(this.fit, this, KEYBOARD_MS);
    });
    document.addEventListener('visibilitychange', () => this.onVisibility());
    this.listenToFingers();
    const step = () => {
      frameLoop.step();
      requestAnimationFrame(step);
    };
    requestAnimationFrame(step);
  }

  /** The stage takes its size from the screen; its picture stands in the middle. */
  private fit(): void {
    const { player, screenAdapter, canvasScaleFactor } = this.settings;
    const { clientWidth, clientHeight } = player;
    // A phone's keyboard takes height only, and is no reason to lay the game out anew. Turning the phone is one.
    this.unfitted = isWriting();
    if ((this.unfitted && clientWidth === this.fittedWidth) || !clientWidth || !clientHeight) return;
    this.fittedWidth = clientWidth;
    const size = screenAdapter.calculateStageSize('showAll', clientWidth, clientHeight, 720, 1280);
    const { stageWidth, stageHeight, displayWidth: width, displayHeight: height } = size;
    const left = Math.round((clientWidth - width) / 2);
    const top = Math.round((clientHeight - height) / 2);
    Object.assign(this.canvas.style, { left: `${left}px`, top: `${top}px`, width: `${width}px`, height: `${height}px` });
    const box = player.getBoundingClientRect();
    Object.assign(pageScreen, { left: box.left + left, top: box.top + top, width, height, stageWidth, stageHeight });
    this.stage.resize(stageWidth, stageHeight);
    const pixels = (canvasScaleFactor * (window.devicePixelRatio || 1)) / this.firstPixelRatio;
    this.renderer?.resize(Math.round(width * pixels), Math.round(height * pixels));
    // A canvas of a new size is black, and the page may show it before our next frame.
    frameLoop.drawSoon();
  }

  private onVisibility(): void {
    frameLoop.paused = document.hidden;
    if (document.hidden) {
      this.loseFingers();
      this.settings.onPause?.();
    } else this.settings.onResume?.();
  }

  private loseFingers(): void {
    this.fingers.clear();
    this.stage.touch.cancelAll();
  }

  private listenToFingers(): void {
    const { canvas, stage, fingers } = this;
    const at = (event: PointerEvent | WheelEvent) => pageScreen.toStage(event.clientX, event.clientY);
    canvas.addEventListener('pointerdown', (event) => {
      if (event.button !== 0 || fingers.size >= MAX_FINGERS) return;
      fingers.add(event.pointerId);
      // A finger that leaves the picture still belongs to it.
      canvas.setPointerCapture(event.pointerId);
      host.sounds.unlock();
      stage.touch.begin(...at(event), event.pointerId);
    });
    canvas.addEventListener('pointermove', (event) => stage.touch.move(...at(event), event.pointerId));
    canvas.addEventListener('pointerup', (event) => {
      fingers.delete(event.pointerId);
      // Some browsers count a touch only when it ends.
      host.sounds.unlock();
      stage.touch.end(...at(event), event.pointerId);
    });
    canvas.addEventListener('pointercancel', () => this.loseFingers());
    // Browsers send the events of a mouse after those of a finger, and would take the focus from a field that the finger has just opened.
    canvas.addEventListener('mousedown', (event) => isWriting() && event.preventDefault());
    canvas.addEventListener(
      'wheel',
      (event) => {
        const unit = WHEEL_UNITS[event.deltaMode] / pageScreen.scale;
        stage.touch.wheel(...at(event), event.deltaX * unit, event.deltaY * unit);
        event.preventDefault();
      },
      { passive: false },
    );
  }
}
