import type { ICacheAble } from '#core/base/CacheMgr';
import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import type { ItemBase } from '#game/data/ItemBase';
import { s_item_type } from '#game/data/tables/s_item_type';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { item } from '../../common/item';

export const FLY_SKIN = 'FlyGetItem_tblSkin';

const parts = { Item: Component, text: Label };

/** An item that flies into the bag. */
export class UIFlyItem extends ComponentEx<typeof parts> implements ICacheAble {
  /** Items won together share a group. */
  group = 0;
  isFlying = false;
  private mItem?: ItemBase;

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = this.visible = false;
    this.addEventListener(Events.RESIZE, this.OnResized, this);
  }

  /** Moves the anchor, so that the item's position is that of its middle. */
  private OnResized(): void {
    this.anchorOffsetX = this.width / 2;
    this.anchorOffsetY = this.height / 2;
  }

  SetItem(entry: ItemBase): void {
    this.mItem = entry;
    this.visible = true;
    if (this.skin) this.OnCreate();
  }

  override OnCreate(): void {
    const { ui, mItem: entry } = this;
    if (!entry) return;
    item.SetType(ui.Item, entry.itemType, entry.itemNum);
    ui.text.text = s_item_type.Ins.QueryName(entry.itemType);
  }

  CAOnRelease(): void {
    this.mItem = undefined;
    this.visible = false;
  }
}
registerView('UIFlyItem', UIFlyItem, parts, FLY_SKIN);
