import { gGameCfg, gPlatform } from '#core/host/GameCfg';
import { singleton } from '#core/host/singleton';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { ZXScrObserver } from './ZXScrObserver';

/** The size of the stage, and the size of the area in which the engine shows it. */
export class SCR_SIZE_OBJ {
  constructor(
    readonly stageWidth: number,
    readonly stageHeight: number,
    readonly displayWidth: number,
    readonly displayHeight: number,
    /** The space for a status bar in stage units. */
    readonly top: number,
  ) {}
}

const ANNOUNCE_AFTER_MS = 100;
const evenUp = (n: number): number => (n % 2 ? n + 1 : n);

type ScreenSettings = Pick<
  typeof gGameCfg,
  'minWidth' | 'maxWidth' | 'minHeight' | 'maxHeight' | 'statusBarH' | 'statusBarHRate' | 'screenHDelta' | 'useMaxSize'
>;

/** Computes the stage for a screen of this size. Its aspect ratio is as close to the screen's as the limits allow. */
function fitStage(width: number, height: number, cfg: ScreenSettings, keepsShape: boolean): SCR_SIZE_OBJ {
  const { minWidth, maxWidth, minHeight, maxHeight } = cfg;
  const thinScale = maxHeight / minWidth;
  const midMaxScale = maxHeight / maxWidth;
  const midMinScale = minHeight / minWidth;
  const fatScale = minHeight / maxWidth;

  const statusBar = cfg.statusBarH || height * cfg.statusBarHRate;
  // If the screen is taller than the tallest stage, there is enough space for the status bar.
  const hasRoom = statusBar <= height - width * thinScale;
  const offset = hasRoom ? 0 : Math.floor(statusBar / 2);
  const unused = hasRoom ? statusBar : offset;

  const shape = (height - unused - cfg.screenHDelta) / width;
  const byHeight = (h: number): [number, number] => [Math.trunc(h / shape), h];
  const byWidth = (w: number): [number, number] => [w, Math.trunc(w * shape)];
  const [w, h] = ((): [number, number] => {
    if (shape < fatScale) return [maxWidth, minHeight];
    if (shape > thinScale) return [minWidth, maxHeight];
    if (cfg.useMaxSize) return shape >= midMaxScale ? byHeight(maxHeight) : byWidth(maxWidth);
    return shape < midMinScale ? byHeight(minHeight) : byWidth(minWidth);
  })();

  const stageWidth = evenUp(w);
  const stageHeight = evenUp(h);
  const top = (offset / height) * h || 0;
  if (!keepsShape) return new SCR_SIZE_OBJ(stageWidth, stageHeight, width, height, top);
  const [fx, fy] = [width / stageWidth, height / stageHeight];
  const [displayWidth, displayHeight] = fy > fx ? [width, Math.trunc(stageHeight * fx)] : [Math.trunc(stageWidth * fy), height];
  return new SCR_SIZE_OBJ(stageWidth, stageHeight, evenUp(displayWidth), evenUp(displayHeight), top);
}

/** Computes the stage size for the engine, at the start and whenever the screen changes. */
export class ZXScreenAdapter {
  static get Ins(): ZXScreenAdapter {
    return singleton(this);
  }

  /** The last computed size; undefined before the first call. */
  sizeObj?: SCR_SIZE_OBJ;
  private timeoutX = -1;

  /** The screen's size is already in the orientation of the stage. The other parameters are not used. */
  calculateStageSize(_scaleMode: string, screenWidth: number, screenHeight: number, _contentWidth = 0, _contentHeight = 0): SCR_SIZE_OBJ {
    const keepsShape = gPlatform.MidPlatform === 0 && !gGameCfg.fullAdp;
    this.sizeObj = fitStage(screenWidth, screenHeight, gGameCfg, keepsShape);
    if (this.timeoutX >= 0) clearTimeOut(this.timeoutX);
    this.timeoutX = setTimeOut(this.OnScreeChg, this, ANNOUNCE_AFTER_MS);
    return this.sizeObj;
  }

  OnScreeChg(): void {
    this.timeoutX = -1;
    ZXScrObserver.dispatchEvent(ZXScrObserver.SIZE_CHG);
  }
}
