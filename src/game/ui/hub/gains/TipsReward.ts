import { singleton } from '#core/host/singleton';
import { SceneLayerName, SceneMgr } from '#core/scene/SceneMgr';
import { ComponentEx } from '#core/ui/ComponentEx';
import { ctr } from '#core/ui/controls';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import type { ItemBase } from '#game/data/ItemBase';
import { getWnd } from '#game/ui/getWnd';
import { Events, type GameEvent } from '#platform/events/GameEvent';
import { TouchEvents, type TouchPoint } from '#platform/input/TouchEvent';
import { Component } from '#platform/ui/Component';
import { UIComponent } from '#platform/ui/UIComponent';
import { item } from '../../common/item';

const PLACES = 4;
const parts = { item: each(Component, 0, PLACES - 1) };

/** A bubble over a button that shows what the button will bring. There is one for all of them. */
export class TipsReward extends ComponentEx<typeof parts> {
  static get Ins(): TipsReward {
    return singleton(this);
  }

  private mItemArr: readonly ItemBase[] = [];
  private mBtnName = '';

  /** Shows the bubble at the named button of a skin. If that skin has the bubble already, it is closed. */
  Create(items: readonly ItemBase[], buttonName: string, parent: Component): void {
    const isThere = this.parent === parent;
    this.Close();
    this.mItemArr = items;
    this.mBtnName = buttonName;
    this.name = `${buttonName}${parent.name}_TipsReward`;
    if (isThere) return;
    parent.addChild(this);
    this.PartUI_Items();
    this.place();
    SceneMgr.Ins.GetLayer(SceneLayerName.UILayer)?.addEventListener(TouchEvents.END, this.OnTouchEnd, this);
    this.addEventListener(Events.RESIZE, this.place, this);
  }

  Close(): void {
    SceneMgr.Ins.GetLayer(SceneLayerName.UILayer)?.removeEventListener(TouchEvents.END, this.OnTouchEnd, this);
    this.removeEventListener(Events.RESIZE, this.place, this);
    this.parent?.removeChild(this);
  }

  override OnCreate(): void {
    this.PartUI_Items();
  }

  private PartUI_Items(): void {
    if (this.skin) item.SetArrItemBase(this.mItemArr, 'item', PLACES, this);
  }

  private get button(): UIComponent | undefined {
    const button = this.parent instanceof Component ? ctr(this.parent, this.mBtnName) : undefined;
    return button instanceof UIComponent ? button : undefined;
  }

  /** Places the bubble above the middle of the button. If it reaches beyond the screen, it is moved back by half of that. */
  private place(): void {
    const { parent, stage, width, button } = this;
    if (!button || !parent || !stage) return;
    this.anchorOffsetX = width / 2;
    this.anchorOffsetY = this.height;
    const middle = button.localToGlobal(button.width / 2, button.height / 2);
    const beyondRight = Math.max(0, middle.x + width / 2 - stage.stageWidth);
    const x = middle.x - beyondRight / 2;
    const beyondLeft = Math.max(0, width / 2 - x);
    Object.assign(this, parent.globalToLocal(x + beyondLeft / 2, middle.y));
  }

  /**
   * Closes the bubble after a touch elsewhere. The button closes it by itself when it is tapped again. While the tip of an item is open,
   * the touch closes that tip only.
   */
  private OnTouchEnd(event: GameEvent): void {
    const touch = event as TouchPoint;
    const isOurs = [this, this.button].some((place) => place && covers(place, touch));
    if (!isOurs && !getWnd('WndTipItemInfo').IsOpen) this.Close();
  }
}

function covers(place: UIComponent, { stageX, stageY }: TouchPoint): boolean {
  const { x, y } = place.globalToLocal(stageX, stageY);
  return x >= 0 && y >= 0 && x <= place.width && y <= place.height;
}

registerView('TipsReward', TipsReward, parts, 'Tips_rewardSkin');
