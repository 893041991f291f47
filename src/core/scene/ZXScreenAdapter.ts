import { gGameCfg, gPlatform } from '#core/host/GameCfg';
import { singleton } from '#core/host/singleton';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { ZXScrObserver } from './ZXScrObserver';

/** What the engine is told: how large the stage is, and which area of the screen it is shown in. */
export class SCR_SIZE_OBJ {
  constructor(
    readonly stageWidth: number,
    readonly stageHeight: number,
    readonly displayWidth: number,
    readonly displayHeight: number,
    /** Room left for a status bar, in stage units. */
    readonly top: number,
  ) {}
}

const ANNOUNCE_AFTER_MS = 100;
const evenUp = (n: number): number => (n % 2 ? n + 1 : n);

type ScreenSettings = Pick<
  typeof gGameCfg,
  'minWidth' | 'maxWidth' | 'minHeight' | 'maxHeight' | 'statusBarH' | 'statusBarHRate' | 'screenHDelta' | 'useMaxSize'
>;

/** Fits the stage to a screen of this size: within its limits, and as near to the screen's shape as they allow. */
function fitStage(width: number, height: number, cfg: ScreenSettings, keepsShape: boolean): SCR_SIZE_OBJ {
  const { minWidth, maxWidth, minHeight, maxHeight } = cfg;
  const thinScale = maxHeight / minWidth;
  const midMaxScale = maxHeight / maxWidth;
  const midMinScale = minHeight / minWidth;
  const fatScale = minHeight / maxWidth;

  const statusBar = cfg.statusBarH || height * cfg.statusBarHRate;
  // A screen that is taller than any stage has room for the status bar anyway.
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

/** The engine asks it for the stage size, at start and whenever the screen changes. */
export class ZXScreenAdapter {
  static get Ins(): ZXScreenAdapter {
    return singleton(this);
  }

  /** The last answer; none before the first question. */
  sizeObj?: SCR_SIZE_OBJ;
  private timeoutX = -1;

  /** The screen's size comes turned to the orientation of the stage; the rest is not needed here. */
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
