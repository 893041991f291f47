import { Events } from '#platform/events/GameEvent';
import { TouchEvents, type TouchPoint } from '#platform/input/TouchEvent';
import { Tween } from '#platform/tween/Tween';
import { Component, type SkinClass } from '#platform/ui/Component';
import type { Renderer } from '#platform/ui/list/renderers';
import { defineProperties, describeProperties, registerComponent } from '#platform/ui/properties';
import { UIComponent } from '#platform/ui/UIComponent';
import { ItemGroup } from './ItemGroup';
import { outward } from './outward';

/** How many items are placed. More would not be visible in an overlapping strip. */
const MAX_PLACED = 20;
const MIN_SCALE = 0.4;

/**
 * A strip of overlapping items with the selected one in the middle of the parent. Items farther from there are smaller. The player drags
 * the strip, and the item nearest to the middle is then selected.
 *
 * `CHANGE` is only sent when `selectIndex` is written. Renderers learn about every selection, because they get their item again.
 */
export class ZXMoveGroup extends ItemGroup {
  declare itemRendererSkinName: string | SkinClass | undefined;

  private selected = -1;
  private between = -100;
  private loss = 0.0015;
  /** Whether the item nearest to the middle is selected. */
  private selecting = true;
  private dragging = false;
  private startX = 0;
  private lastX = 0;
  private holder?: UIComponent;
  private room = { width: 0, height: 0 };

  constructor() {
    super();
    this.layout = undefined;
    this.addEventListener(Events.ADDED_TO_STAGE, this.OnAdded, this);
    this.addEventListener(Events.REMOVED_FROM_STAGE, this.OnRemoved, this);
  }

  /** The renderer of an item. */
  override getElementAt(index: number): Renderer | undefined {
    return this.renderers[index];
  }

  override get numElements(): number {
    return this.itemCount;
  }

  /** The pixels between neighbours, negative if they overlap. A change takes effect when the items are placed again. */
  get gap(): number {
    return this.between;
  }
  set gap(value: number) {
    this.between = Math.trunc(Number(value)) || 0;
  }

  /** By how much the scale decreases with each pixel of distance from the middle. */
  get scaleFactor(): number {
    return this.loss;
  }
  set scaleFactor(value: number) {
    const loss = Number(value) || 0;
    if (this.loss === loss) return;
    this.loss = loss;
    this.UpdateRenderScale();
  }

  // ---- selection

  get selectIndex(): number {
    return this.selected;
  }
  set selectIndex(value: number) {
    const index = Math.trunc(Number(value));
    if (index === this.selected || !(index >= 0 && index < this.itemCount)) return;
    const old = this.selected;
    this.selected = index;
    this.selecting = false;
    const drawn = this.updateSelRender(old, index);
    this.resetRenderPos();
    this.selecting = true;
    if (drawn) this.emit(Events.CHANGE);
    else this.invalidateProperties();
  }

  /** Selects the item in the middle. `force` also places the strip around it. */
  adjustSelect(value: number, force = false): void {
    const index = Math.trunc(value);
    if (!this.selecting || (index === this.selected && !force)) return;
    const old = this.selected;
    this.selected = index;
    const drawn = this.updateSelRender(old, index);
    if (force) this.resetRenderPos();
    if (drawn) this.selecting = false;
    else this.invalidateProperties();
  }

  /** Updates the old and the new selected item. Returns false if the new one has no renderer yet. */
  updateSelRender(oldIndex: number, newIndex: number): boolean {
    if (!this.dataProvider || oldIndex === newIndex) return true;
    this.updateItem(oldIndex);
    return this.updateItem(newIndex);
  }

  /** Slides an item to the middle and selects it. */
  MoveToIndex(index: number, duration: number): void {
    const to = this.renderers[index];
    const from = this.renderers[this.selected];
    if (index === this.selected || index >= this.itemCount || !to || !from) return;
    const way = to.x - from.x;
    // The first item's tween is added last, because it scales all items, whose positions must be updated before.
    for (let i = Math.min(MAX_PLACED, this.itemCount) - 1; i >= 0; i--) {
      const renderer = this.renderers[i];
      if (!renderer) continue;
      Tween.removeTweens(renderer);
      const tween = Tween.get(renderer, i ? {} : { onChange: () => this.UpdateRenderScale() });
      tween.to({ x: renderer.x - way }, duration);
      if (!i) tween.call(() => void (this.selected = index));
    }
  }

  // ---- places

  /** Places the items around the selected one. */
  resetRenderPos(): void {
    if (!this.dataProvider) return;
    const centre = Math.max(0, this.selected);
    for (const [index, renderer] of this.visit(centre)) {
      const x = this.room.width / 2 + (index - centre) * (renderer.width + this.gap);
      renderer.setLayoutTransform(x, this.room.height / 2, renderer.scaleX);
    }
    this.UpdateRenderScale();
  }

  /** Scales the items by their distance from the middle, and puts nearer ones above those farther away. */
  UpdateRenderScale(): void {
    if (!this.dataProvider || !this.renderers[0]) return;
    let nearest = 0;
    let least = Number.POSITIVE_INFINITY;
    this.renderers.slice(0, MAX_PLACED).forEach((renderer, i) => {
      if (!renderer) return;
      const distance = Math.abs(renderer.x - this.room.width / 2);
      renderer.setLayoutTransform(renderer.x, renderer.y, Math.max(MIN_SCALE, 1 - distance * this.scaleFactor));
      if (distance >= least) return;
      least = distance;
      nearest = i;
    });
    const top = Math.min(MAX_PLACED, this.itemCount) - 1;
    const order = this.visit(nearest);
    for (let k = order.length - 1; k >= 0; k--) this.setChildIndex(order[k][1], top - k);
    this.adjustSelect(nearest);
  }

  /** The placed renderers around an item, with the nearest first. */
  private visit(centre: number): [number, Renderer][] {
    const found: [number, Renderer][] = [];
    for (const index of outward(centre, this.itemCount)) {
      const renderer = this.renderers[index];
      if (!renderer || found.length === MAX_PLACED) break;
      found.push([index, renderer]);
    }
    return found;
  }

  /** Selects the item nearest to the middle and places the strip around it. */
  scrollerToNear(): void {
    const middle = this.room.width / 2;
    let near: Renderer | undefined;
    for (const renderer of this.renderers)
      if (renderer && (!near || Math.abs(renderer.x - middle) < Math.abs(near.x - middle))) near = renderer;
    if (!near) return;
    this.selecting = true;
    this.adjustSelect(near.itemIndex, true);
  }

  // ---- touch

  OnTouchBegin(event: TouchPoint): void {
    this.dragging = true;
    this.startX = this.lastX = event.stageX;
    this.stage?.addEventListener(TouchEvents.MOVE, this.OnTouchMove, this);
  }

  OnTouchMove(event: TouchPoint): void {
    if (!this.dragging) return;
    const dx = event.stageX - this.lastX;
    this.lastX = event.stageX;
    for (const renderer of this.renderers) renderer?.setLayoutTransform(renderer.x + dx, renderer.y, renderer.scaleX);
    this.UpdateRenderScale();
  }

  OnTouchEnd(): void {
    this.stage?.removeEventListener(TouchEvents.MOVE, this.OnTouchMove, this);
    if (this.lastX !== this.startX) this.scrollerToNear();
    this.dragging = false;
    this.startX = this.lastX = 0;
  }

  /** Does nothing, because the items handle taps themselves. */
  OnTouchTap(): void {}

  // ---- life

  OnAdded(): void {
    this.addEventListener(TouchEvents.BEGIN, this.OnTouchBegin, this);
    this.addEventListener(TouchEvents.TAP, this.OnTouchTap, this);
    this.addEventListener(TouchEvents.END, this.OnTouchEnd, this);
    this.addEventListener(TouchEvents.RELEASE_OUTSIDE, this.OnTouchEnd, this);
    this.layout = undefined;
    if (!(this.parent instanceof UIComponent)) return;
    this.holder = this.parent;
    this.holder.addEventListener(Events.RESIZE, this.OnParentResize, this);
    this.OnParentResize();
  }

  OnRemoved(): void {
    this.OnTouchEnd();
    this.removeEventListener(TouchEvents.BEGIN, this.OnTouchBegin, this);
    this.removeEventListener(TouchEvents.TAP, this.OnTouchTap, this);
    this.removeEventListener(TouchEvents.END, this.OnTouchEnd, this);
    this.removeEventListener(TouchEvents.RELEASE_OUTSIDE, this.OnTouchEnd, this);
    this.holder?.removeEventListener(Events.RESIZE, this.OnParentResize, this);
    this.holder = undefined;
  }

  OnParentResize(): void {
    if (this.holder) this.room = { width: this.holder.width, height: this.holder.height };
    this.resetRenderPos();
  }

  // ---- renderers

  protected override dress(renderer: Renderer): void {
    if (this.itemRendererSkinName && renderer instanceof Component) renderer.skinName = this.itemRendererSkinName;
  }

  protected override createRenderers(): void {
    if (this.selected >= this.itemCount) this.selected = -1;
    super.createRenderers();
    this.centreAnchors();
    this.selecting = false;
    this.resetRenderPos();
    this.selecting = true;
  }

  protected override rebuilt(dataChanged: boolean): void {
    if (this.selecting) this.adjustSelect(this.selected, true);
    if (dataChanged) this.scrollH = this.scrollV = 0;
  }

  protected override itemsAdded(location: number, count: number): void {
    super.itemsAdded(location, count);
    const first = this.selected === -1;
    if (first || this.selected >= location) this.selected += count;
    if (first) this.updateItem(this.selected);
    this.centreAnchors();
    this.resetRenderPos();
  }

  protected override itemsRemoved(location: number, count: number): void {
    super.itemsRemoved(location, count);
    const lost = this.selected >= location && this.selected < location + count;
    if (this.selected >= location) this.selected = Math.max(-1, this.selected - count);
    if (lost) this.updateItem(this.selected);
  }

  /** Sets the anchors of the items to their centres. Returns whether an anchor has changed. */
  private centreAnchors(): boolean {
    let moved = false;
    for (const renderer of this.renderers) {
      if (!renderer) continue;
      renderer.setLayoutSize(Number.NaN, Number.NaN);
      if (renderer.anchorOffsetX === renderer.width / 2 && renderer.anchorOffsetY === renderer.height / 2) continue;
      renderer.anchorOffsetX = renderer.width / 2;
      renderer.anchorOffsetY = renderer.height / 2;
      moved = true;
    }
    return moved;
  }

  protected override updateDisplayList(width: number, height: number): void {
    super.updateDisplayList(width, height);
    if (!this.centreAnchors()) return;
    const { selecting } = this;
    this.selecting = false;
    this.resetRenderPos();
    this.selecting = selecting;
  }

  /** Called by `defineProperties`. */
  dressAll(): void {
    for (const renderer of this.renderers) if (renderer instanceof Component) renderer.skinName = this.itemRendererSkinName;
  }
}

defineProperties(ZXMoveGroup, (group) => group.dressAll(), { itemRendererSkinName: undefined }, { itemRendererSkinName: 'Class' });
describeProperties(ZXMoveGroup, { selectIndex: 'number', gap: 'number', scaleFactor: 'number' });
registerComponent('ZXMoveGroup', ZXMoveGroup);
