import { singleton } from '#core/host/singleton';
import { UIFlyWndMgr } from '#core/tips/UIFlyWndMgr';
import { UIMgr } from '#core/window/UIMgr';
import type { DisplayObject } from '#platform/display/DisplayObject';
import type { Stage } from '#platform/display/Stage';
import { Group } from '#platform/ui/Group';
import { type SCR_SIZE_OBJ, ZXScreenAdapter } from './ZXScreenAdapter';
import { ZXScrObserver } from './ZXScrObserver';

/** The layers of the game from bottom to top: the map scene, which the game adds, then the first loading screen and so on. */
export const SceneLayerName = {
  MapSCR: 'MapSCR',
  LoadingUI: 'LoadingUI',
  UILayer: 'UILayer',
  /** Floating tips. */
  Top1: 'TOP1',
  Top2: 'TOP2',
  /** A name that no layer has. */
  MapLayer: 'MapLayer',
} as const;

/** Differences in the aspect ratio up to this value are not visible. */
const SAME_SHAPE = 0.0005;

/**
 * The position and scale of the game layer. The engine stretches the stage to the display area, and this keeps the game undistorted, with
 * margins on two sides.
 */
function letterbox({ stageWidth, stageHeight, displayWidth, displayHeight, top }: SCR_SIZE_OBJ) {
  const stretch = (stageHeight / stageWidth) * (displayWidth / displayHeight);
  const scale = Math.min(stretch, 1 / stretch);
  const side = stretch < 1 ? stageHeight : stageWidth;
  const margin = (side * (1 - scale)) / 2;
  const placed = { x: 0, y: 0, scaleX: 1, scaleY: 1 };
  if (Math.abs(stretch - 1) <= SAME_SHAPE || margin < 1) return placed;
  return stretch < 1 ? { ...placed, y: top || margin, scaleY: scale } : { ...placed, x: margin, scaleX: scale };
}

/** The root of everything that the client draws: a game layer with a fixed stack of layers. */
export class SceneMgr {
  static get Ins(): SceneMgr {
    return singleton(this);
  }

  GameLayer?: Group;
  Stage?: Stage;

  Init(stage: Stage): boolean {
    const layer = new Group();
    layer.name = 'GameLayer';
    layer.touchEnabled = false;
    this.GameLayer = stage.addChild(layer);
    this.Stage = stage;
    this.SetLayer(new Group(), SceneLayerName.LoadingUI);
    this.SetLayer(UIMgr.Ins, SceneLayerName.UILayer);
    UIMgr.Ins.Init(stage);
    const tips = new Group();
    this.SetLayer(tips, SceneLayerName.Top1);
    this.SetLayer(new Group(), SceneLayerName.Top2);
    UIFlyWndMgr.Ins.Init(tips);
    this.OnSizeChg();
    ZXScrObserver.addEventListener(ZXScrObserver.SIZE_CHG, this.OnSizeChg, this);
    return true;
  }

  /** Adds a layer. Without a position, it is added on top. */
  SetLayer(container: DisplayObject, name = '', position = -1): void {
    const layer = this.GameLayer;
    if (!layer) return;
    layer.addChildAt(container, position < 0 ? layer.numChildren : position);
    if (name) container.name = name;
  }

  GetLayer(name: string): DisplayObject | undefined {
    return this.GameLayer?.getChildByName(name);
  }

  OnSizeChg(): void {
    const { GameLayer, Stage } = this;
    if (!GameLayer || !Stage) return;
    const size = ZXScreenAdapter.Ins.sizeObj;
    Object.assign(GameLayer, { width: Stage.stageWidth, height: Stage.stageHeight }, size ? letterbox(size) : { y: 0 });
  }
}
