import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ItemBase } from '#game/data/ItemBase';
import { UIFlyWndMgr2 } from '#game/ui/common/notices/UIFlyWndMgr2';
import { getWnd } from '#game/ui/getWnd';
import { Evt } from '#wire/Evt';
import { GainGroup } from '#wire/GainGroup';
import { showGains } from './gainDisplays';

/**
 * Collects the gains of one operation, so that they are shown together. The server sends the number of a group before the changes and 0
 * after them. Between these, every module that changes the model reports the gains here.
 */
export class AMDynInfoMgr {
  static get Ins(): AMDynInfoMgr {
    return singleton(this);
  }

  /** The open group; 0 for none. */
  private mLock = 0;
  /** Item type → amount. What the player spends is negative. */
  private readonly mStackObj = new Map<number, number>();
  /** Items with an id of their own, which have one entry each. */
  private mUnStackList: ItemBase[] = [];
  /** The gains of the group. The list is built when somebody asks for it. */
  private mItmekList: ItemBase[] = [];
  /** Gains that a window will show later. */
  private mCacheList: ItemBase[] = [];

  /** The number of items in use for which the server has not answered yet. */
  private mUseCount = 0;
  /** Whether the player uses several of them with one tap. */
  private mAuto = false;

  private mMapID = 0;
  /** Nothing depends on this. */
  mNeedFly = true;

  constructor() {
    Observer.addEventListener(Evt.missedMessagesArrived, this.OnMissedArrived, this);
  }

  // ---- the group

  LockGroup(group: number): void {
    this.mLock = group;
  }

  /** Removes what was collected. Lists that were passed on stay as they are. */
  DestroyGroup(): void {
    this.mStackObj.clear();
    this.mUnStackList = [];
    this.mItmekList = [];
  }

  /** Shows the gains. They can be read until the next group starts. */
  UNLockGroup(): void {
    const group = this.mLock;
    this.mLock = 0;
    this.mNeedFly = true;
    // An end without a start would show the last gains again.
    if (group) showGains(group, this.GetItemArr());
  }

  IsLockGroup(): boolean {
    return this.mLock !== 0;
  }

  GetLock(): number {
    return this.mLock;
  }

  AddItem(itemType: number, amount: number): void {
    if (this.mLock && itemType && amount) this.mStackObj.set(itemType, (this.mStackObj.get(itemType) ?? 0) + amount);
  }

  AddUnStack(itemType: number, id: number): void {
    if (this.mLock && itemType) this.mUnStackList.push(new ItemBase(itemType, 1, 0, id));
  }

  /** What goes into the temporary bag of an expedition counts as a gain only when it leaves the bag. */
  AddRoguelike(itemType: number, amount: number): void {
    if (this.mLock === GainGroup.roguelikeBag || this.mLock === GainGroup.roguelikeBattle) this.AddItem(itemType, amount);
  }

  /** Single items first, then the sums, by item type. */
  GetItemArr(): ItemBase[] {
    if (!this.mItmekList.length) {
      const sums = [...this.mStackObj].sort(([a], [b]) => a - b).map(([itemType, amount]) => new ItemBase(itemType, amount));
      this.mItmekList = [...this.mUnStackList, ...sums];
    }
    return this.mItmekList;
  }

  // ---- the cache

  SetCache(items: readonly ItemBase[], fly = false): void {
    this.mCacheList = [...items];
    if (fly) this.FlyCache();
  }

  GetCache(): ItemBase[] {
    return this.mCacheList;
  }

  /** Empties the cache, so that an operation without gains does not show those of the one before. */
  TakeCache(): ItemBase[] {
    return this.mCacheList.splice(0);
  }

  FlyCache(): void {
    for (const { itemType, itemNum } of this.mCacheList) if (itemType && itemNum > 0) UIFlyWndMgr2.Ins.openItemWindow(itemType, itemNum);
    this.mCacheList = [];
  }

  // ---- items in use

  UseReq(): void {
    this.mUseCount++;
  }

  UseRet(): void {
    this.mUseCount = Math.max(0, this.mUseCount - 1);
    if (!this.mUseCount) this.mAuto = false;
  }

  SetAuto(): void {
    this.mAuto = true;
  }

  get UsesPending(): number {
    return this.mUseCount;
  }

  get IsAuto(): boolean {
    return this.mAuto;
  }

  /** A group that is still open has no end, and would collect the gains of later operations. Uses without an answer never arrived. */
  private OnMissedArrived(): void {
    this.mLock = 0;
    // The gains of the other uses have waited for theirs.
    if (this.mUseCount) getWnd('WndFlyGetItem2').AddItem([], [], false);
    this.ForgetUses();
  }

  private ForgetUses(): void {
    this.mUseCount = 0;
    this.mAuto = false;
  }

  /** The main line map on which the heroes run. */
  SetMapID(map: number): void {
    this.mMapID = map;
  }
  GetMapID(): number {
    return this.mMapID;
  }

  SetNeedFly(need: boolean): void {
    this.mNeedFly = need;
  }

  /** If a group stayed open, everything that the next login brings would count as a gain. */
  ReloginClearData(): void {
    this.mLock = 0;
    this.mMapID = 0;
    this.mNeedFly = true;
    this.mCacheList = [];
    this.DestroyGroup();
    this.ForgetUses();
  }
}
