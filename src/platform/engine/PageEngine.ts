import { Stage } from '../display/Stage';
import { host } from '../host/Host';
import { pageScreen } from '../host/page/PageScreen';
import { Renderer } from '../render/Renderer';
import { frameLoop } from '../time/FrameLoop';
import { setTimeOut } from '../time/Ticker';

/** Decides how large the stage is on a screen of a certain size, and which part of the screen shows it. */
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
  /**
   * The number of canvas pixels for each pixel of the page at the start. It is adjusted when the page is zoomed or moves to another screen.
   */
  canvasScaleFactor: number;
  onPause?(): void;
  onResume?(): void;
}

/** The pixels for each unit in which mouse wheels count: pixels, lines and pages. */
const WHEEL_UNITS = [1, 40, 800];
const MAX_FINGERS = 2;
/** The time in which a phone's keyboard disappears. */
const KEYBOARD_MS = 500;

function isWriting(): boolean {
  const { activeElement } = document;
  return activeElement instanceof HTMLInputElement || activeElement instanceof HTMLTextAreaElement;
}

/** Shows a stage on a page. It draws the stage frame by frame, fits it to the screen, and passes touches and the mouse on to it. */
export class PageEngine {
  readonly stage = new Stage();
  private readonly canvas = document.createElement('canvas');
  renderer?: Renderer;
  /** How far the page was scrolled when each finger came. Phones scroll it for their keyboard, and a touch can close that. */
  private readonly fingers = new Map<number, { x: number; y: number }>();
  /** The screen has changed while the player was writing, so the stage still has to be fitted. */
  private unfitted = false;
  /** The width of the player element when the stage was last fitted. */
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

  /** Fits the stage to the screen, and centres its canvas. */
  private fit(): void {
    const { player, screenAdapter, canvasScaleFactor } = this.settings;
    const { clientWidth, clientHeight } = player;
    // A phone's keyboard only reduces the height, and the game should keep its layout then. Turning the phone changes the width, too.
    this.unfitted = isWriting();
    if ((this.unfitted && clientWidth === this.fittedWidth) || !clientWidth || !clientHeight) return;
    this.fittedWidth = clientWidth;
    const size = screenAdapter.calculateStageSize('showAll', clientWidth, clientHeight, 720, 1280);
    const { stageWidth, stageHeight, displayWidth: width, displayHeight: height } = size;
    const left = Math.round((clientWidth - width) / 2);
    const top = Math.round((clientHeight - height) / 2);
    Object.assign(this.canvas.style, { left: `${left}px`, top: `${top}px`, width: `${width}px`, height: `${height}px` });
    const box = player.getBoundingClientRect();
    const corner = { left: box.left + window.scrollX + left, top: box.top + window.scrollY + top };
    Object.assign(pageScreen, { ...corner, width, height, stageWidth, stageHeight });
    this.stage.resize(stageWidth, stageHeight);
    const pixels = (canvasScaleFactor * (window.devicePixelRatio || 1)) / this.firstPixelRatio;
    this.renderer?.resize(Math.round(width * pixels), Math.round(height * pixels));
    // A resized canvas is black, and the page may show it before the next frame.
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
    const at = ({ clientX, clientY, pointerId }: PointerEvent) => {
      const scrolled = fingers.get(pointerId);
      return pageScreen.toStage(clientX + (scrolled?.x ?? 0), clientY + (scrolled?.y ?? 0));
    };
    canvas.addEventListener('pointerdown', (event) => {
      if (event.button !== 0 || fingers.size >= MAX_FINGERS) return;
      fingers.set(event.pointerId, { x: window.scrollX, y: window.scrollY });
      // The canvas also receives the further events of a finger that leaves it.
      canvas.setPointerCapture(event.pointerId);
      host.sounds.unlock();
      stage.touch.begin(...at(event), event.pointerId);
    });
    canvas.addEventListener('pointermove', (event) => stage.touch.move(...at(event), event.pointerId));
    canvas.addEventListener('pointerup', (event) => {
      const place = at(event);
      fingers.delete(event.pointerId);
      // Some browsers allow sound only when a touch ends.
      host.sounds.unlock();
      stage.touch.end(...place, event.pointerId);
    });
    canvas.addEventListener('pointercancel', () => this.loseFingers());
    // Browsers send mouse events after those of a touch. They would take the focus from a text field that the touch has just opened.
    canvas.addEventListener('mousedown', (event) => isWriting() && event.preventDefault());
    canvas.addEventListener(
      'wheel',
      (event) => {
        const unit = WHEEL_UNITS[event.deltaMode] / pageScreen.scale;
        stage.touch.wheel(...pageScreen.toStage(event.pageX, event.pageY), event.deltaX * unit, event.deltaY * unit);
        event.preventDefault();
      },
      { passive: false },
    );
  }
}
