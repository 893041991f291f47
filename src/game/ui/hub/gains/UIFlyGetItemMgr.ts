import { CacheMgr } from '#core/base/CacheMgr';
import { singleton } from '#core/host/singleton';
import { LoadSkin } from '#core/ui/skins';
import type { ItemBase } from '#game/data/ItemBase';
import { IsHeadIcon } from '#game/data/itemKinds';
import { UISoundEftMgr } from '#game/sound/UISoundEftMgr';
import { getWnd } from '#game/ui/getWnd';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { resources } from '#platform/resource/ResourceManager';
import { Ease } from '#platform/tween/Ease';
import { Tween } from '#platform/tween/Tween';
import { Group } from '#platform/ui/Group';
import { FLY_SKIN, UIFlyItem } from './UIFlyItem';

/** The space between two items. It is negative, because they overlap. */
const GAP = -55;
/** Older groups move up by this much when a new one appears. */
const RISE = 110;
const SCALE = 0.8;

const APPEAR_MS = 150;
const HOLD_MS = 1000;
const FLIGHT_MS = 300;

const LANDING_SOUND = 'gold_mp3';

/** Items that the player has just won: they appear in the middle of the screen and fly into the bag, one group after another. */
export class UIFlyGetItemMgr extends Group {
  static get Ins(): UIFlyGetItemMgr {
    return singleton(this);
  }

  /** The number of the latest group; 0 when nothing is on its way. */
  private mGroup = 0;
  /** Flying items by group, the oldest first. */
  private readonly groups = new Map<number, UIFlyItem[]>();

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
  }

  Load(parent: DisplayObject | undefined): void {
    parent?.addChild(this);
  }

  async AddItemArr(items: readonly ItemBase[] | undefined): Promise<void> {
    if (!items?.length) return;
    // A sound that is not there at the landing is not played.
    resources.load(LANDING_SOUND, () => {});
    await LoadSkin(FLY_SKIN);
    if (!this.stage) return;
    const group = ++this.mGroup;
    const icons = items.flatMap((entry, place) => (IsHeadIcon(entry.itemType) ? [] : [this.show(entry, place, items.length)]));
    if (icons.length) this.groups.set(group, icons);
    this.raiseOlder(group);
    this.forgetEmpty();
  }

  /** How many items of a group are still visible. */
  GetGroupNum(group: number): number {
    return this.groups.get(group)?.length ?? 0;
  }

  /** `place` also counts the items that are not shown, so their places stay empty. */
  private show(entry: ItemBase, place: number, places: number): UIFlyItem {
    const icon = CacheMgr.Ins.New(UIFlyItem);
    icon.group = this.mGroup;
    icon.SetItem(entry);
    this.addChild(icon);
    icon.validateNow();
    const { width } = icon;
    const row = places * width + (places - 1) * GAP;
    const { stageWidth = 0, stageHeight = 0 } = this.stage ?? {};
    const x = stageWidth / 2 - row / 2 + width / 2 + place * (width + GAP);
    Object.assign(icon, this.globalToLocal(x, stageHeight / 2));

    Tween.removeTweens(icon);
    Tween.get(icon)
      .set({ alpha: 0, scaleX: 1.3 * SCALE, scaleY: 1.3 * SCALE })
      .wait(APPEAR_MS * place)
      .to({ scaleX: SCALE, scaleY: SCALE, alpha: 1 }, APPEAR_MS)
      .wait(HOLD_MS)
      .call(() => this.fly(icon));
    return icon;
  }

  private raiseOlder(group: number): void {
    for (let older = group - 1; this.GetGroupNum(older); older--)
      for (const icon of this.groups.get(older) ?? []) if (!icon.isFlying) icon.y -= RISE;
  }

  private fly(icon: UIFlyItem): void {
    // The tab bar has one button for the bag, and the map's display may have another.
    const bag = getWnd('WndBattle').GetTouchCtrl('btnBag') ?? getWnd('WndBattle').GetTouchCtrl('btnBagNew');
    const middle = bag?.localToGlobal(bag.width / 2, bag.height / 2);
    if (!middle) {
      this.land(icon);
      return;
    }
    icon.isFlying = true;
    Tween.get(icon)
      .to({ ...this.globalToLocal(middle.x, middle.y), scaleX: 0.7 * SCALE, scaleY: 0.7 * SCALE, alpha: 0.7 }, FLIGHT_MS, Ease.quadIn)
      .call(() => this.land(icon));
  }

  private land(icon: UIFlyItem): void {
    icon.alpha = 0;
    icon.isFlying = false;
    this.removeChild(icon);
    this.groups.get(icon.group)?.shift();
    CacheMgr.Ins.Delete(icon);
    if (this.forgetEmpty()) UISoundEftMgr.Ins.PlayEft(LANDING_SOUND);
  }

  /** Returns whether no items are left. */
  private forgetEmpty(): boolean {
    for (const [group, icons] of this.groups) if (!icons.length) this.groups.delete(group);
    if (!this.groups.size) this.mGroup = 0;
    return !this.groups.size;
  }
}
