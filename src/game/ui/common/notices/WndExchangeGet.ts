import { FlyWnd, MAX_STEP_MS } from '#core/tips/FlyWnd';
import { registerView } from '#core/ui/views';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { SetType } from '../items/icons';
import { SetTypeName } from '../items/labels';

const parts = { item: Component, ename: Label };

/** Notices that were opened together appear one after the other, at this distance in milliseconds. */
const TURN_MS = 1500;
const RISE_MS = 300;
const STAY_MS = 2000;
const FADE_MS = 200;

/** What the player has got in exchange; it rises from the lower edge. */
export class WndExchangeGet extends FlyWnd<typeof parts> {
  private _itemType = 0;
  private _wait_time = 0;
  private _passTime = 0;

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
    this.addEventListener(Events.RESIZE, this.UpdatePos, this);
  }

  override GetFlyType(): number {
    return 100;
  }

  override Reset(): void {
    super.Reset();
    this.alpha = this._wait_time = this._passTime = 0;
  }

  SetInfo(itemType: number): void {
    this._itemType = itemType;
  }

  override OnCreate(): void {
    this.SetUI();
    this.UpdatePos();
  }

  SetUI(): void {
    SetType(this.ui.item, this._itemType);
    SetTypeName(this.ui.ename, this._itemType);
  }

  override SetWaitTime(index: number): void {
    this._wait_time = index * TURN_MS;
  }

  private get screenHeight(): number {
    return this.mgr?.stage?.stageHeight ?? 0;
  }

  override AddToFly(): void {
    super.AddToFly();
    this.y = this.screenHeight - this.height / 2;
  }

  /** Other notices do not change where it goes. */
  override GetOffToY(_offset = 0): number {
    return this.screenHeight / 2 - this.height;
  }

  /** Other notices cannot push it off the screen. */
  override SetToY(_y: number): void {
    this.upY = this.screenHeight / 2 + this.height;
  }

  UpdatePos(): void {
    const stage = this.mgr?.stage;
    if (!stage) return;
    this.x = stage.stageWidth / 2;
    this.y = stage.stageHeight;
    this.SetToY(this.GetOffToY());
    this.mgr?.SetWndNewFly();
  }

  override OnUpdate(elapsed: number): void {
    if (this.isEnd) return;
    const step = Math.min(elapsed, MAX_STEP_MS);
    this._passTime += step;
    if (this._passTime < this._wait_time) return;
    this.alpha = 1;
    const slot = this.GetOffToY();
    if (this.toUpTime < RISE_MS) {
      this.toUpTime = Math.min(this.toUpTime + step, RISE_MS);
      this.y = Math.max(slot, this.y - (this.upY * step) / RISE_MS);
      return;
    }
    this.y = slot;
    this.stayAndFade(step, STAY_MS, FADE_MS);
  }
}
registerView('WndExchangeGet', WndExchangeGet, parts, 'ExchangeSuccessSkin');
