import type { MiniGameRect } from '#core/host/MiniGameApi';
import type { UIComponent } from '#platform/ui/UIComponent';
import { SceneMgr } from './SceneMgr';
import { ZXScreenAdapter } from './ZXScreenAdapter';

/**
 * Converts coordinates of the game layer to display pixels. This is for buttons that a mini-game host draws itself and that must lie over a
 * control of the game.
 */
const perStageUnit = (): { x: number; y: number } => {
  const size = ZXScreenAdapter.Ins.sizeObj;
  return size ? { x: size.displayWidth / size.stageWidth, y: size.displayHeight / size.stageHeight } : { x: 1, y: 1 };
};

export function ScrToMGScr_X(x: number): number {
  const layer = SceneMgr.Ins.GameLayer;
  return ((layer?.x ?? 0) + x * (layer?.scaleX ?? 1)) * perStageUnit().x;
}

export function ScrToMGScr_Y(y: number): number {
  const layer = SceneMgr.Ins.GameLayer;
  return ((layer?.y ?? 0) + y * (layer?.scaleY ?? 1)) * perStageUnit().y;
}

export function ScrWToMGW(width: number): number {
  return width * perStageUnit().x;
}

/** Converts a height. The offset of the layer is subtracted from the display height. */
export function ScrHToMGH(height: number): number {
  const size = ZXScreenAdapter.Ins.sizeObj;
  if (!size) return height;
  return (height * (size.displayHeight - ScrToMGScr_Y(SceneMgr.Ins.GameLayer?.y ?? 0))) / size.stageHeight;
}

/** The rectangle for a host's button over a control. It begins `down` stage units below the control's top. */
export function hostRectOver(control: UIComponent, down = 0): MiniGameRect {
  control.validateNow();
  const { x, y } = perStageUnit();
  const start = control.localToGlobal(0, down);
  const end = control.localToGlobal(control.width, down + control.height);
  return { left: start.x * x, top: start.y * y, width: (end.x - start.x) * x, height: (end.y - start.y) * y };
}
