import { CacheMgr, type ICacheAble } from '#core/base/CacheMgr';
import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import type { EventDispatcher, Listener } from '#platform/events/EventDispatcher';
import { TouchEvents } from '#platform/input/TouchEvent';
import type { Component } from '#platform/ui/Component';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { DataGroup } from '#platform/ui/list/DataGroup';
import type { TweenGroup } from '#platform/ui/TweenGroup';
import { ResetAnimationGroup } from './animations';

type EventId = string | number;

/** One listener on a control. */
export class ComponetEvt implements ICacheAble {
  componet?: EventDispatcher;
  evtName: EventId = '';
  cbFunc?: Listener;
  cbObj: unknown;

  SetComponent(componet: EventDispatcher): this {
    this.componet = componet;
    return this;
  }

  SetEvent(evtName: EventId): this {
    this.evtName = evtName;
    return this;
  }

  SetCB(func: Listener, obj: unknown): this {
    this.cbFunc = func;
    this.cbObj = obj;
    return this;
  }

  equal(componet: EventDispatcher, func: Listener, evtName: EventId, obj: unknown): boolean {
    return this.componet === componet && this.cbFunc === func && this.evtName === evtName && this.cbObj === obj;
  }

  CAOnRelease(): void {
    this.componet = this.cbFunc = this.cbObj = undefined;
  }
}

/** One subscription on the event bus. */
export class ObserverEvt implements ICacheAble {
  event: EventId = 0;
  cbFunc?: Listener;
  cbObj: unknown;

  SetEvent(event: EventId): this {
    this.event = event;
    return this;
  }

  SetCB(func: Listener, obj: unknown): this {
    this.cbFunc = func;
    this.cbObj = obj;
    return this;
  }

  equal(event: EventId, func: Listener, obj: unknown): boolean {
    return this.event === event && this.cbFunc === func && this.cbObj === obj;
  }

  CAOnRelease(): void {
    this.cbFunc = this.cbObj = undefined;
  }
}

/** An object that uses a `ZXCompEvt` for its listeners, animations and lists. */
export interface SkinOwner {
  /** The view with the skin; undefined while it is not visible. */
  readonly curSkin: Component | undefined;
}

/** The row class of a list, its items, and a function that chooses a row class for an item. */
export type ListSetup = [
  itemRenderer?: DataGroup['itemRenderer'],
  dataProvider?: DataGroup['dataProvider'],
  itemRendererFunction?: DataGroup['itemRendererFunction'],
];

/**
 * Records what a view has registered, so that it can be removed in one step: listeners on controls, subscriptions on the event bus,
 * playing animations and filled lists.
 *
 * Hiding a window ends its subscriptions and animations. Its listeners, and what its lists hold, stay until its skin is destroyed. A
 * sub-view or row that leaves the stage gives the record back to the pool, which ends all but the contents of its lists.
 */
export class ZXCompEvt implements ICacheAble {
  readonly CAMaxCount = 20;
  mComp?: SkinOwner;
  readonly mCompEvts: ComponetEvt[] = [];
  readonly mObservers: ObserverEvt[] = [];
  readonly mUITweens: TweenGroup[] = [];
  readonly mReserveDataGroups: string[] = [];

  SetComponent(owner: SkinOwner): void {
    this.mComp = owner;
  }

  // ---- listeners on controls

  /** Registers a listener on a control. Returns false for repeated registrations and for controls that the skin does not have. */
  AddCtrlLsn(
    ctrl: EventDispatcher | string | undefined,
    cbFunc: Listener | undefined,
    evtName: EventId = TouchEvents.TAP,
    cbObj?: unknown,
  ): boolean {
    const skin = this.mComp?.curSkin;
    if (!cbFunc || !skin) return false;
    const control = typeof ctrl === 'string' ? (skin.parts[ctrl] as EventDispatcher | undefined) : ctrl;
    if (!control || this.mCompEvts.some((e) => e.equal(control, cbFunc, evtName, cbObj))) {
      log.warn(`${control ? 'equal' : 'null'}: ${skin.skinName}-${nameOf(ctrl)}`);
      return false;
    }
    control.addEventListener(evtName, cbFunc, cbObj);
    this.mCompEvts.push(CacheMgr.Ins.New(ComponetEvt).SetComponent(control).SetEvent(evtName).SetCB(cbFunc, cbObj));
    return true;
  }

  /** Sets the view's tap handler for a control. It replaces the previous one. */
  SetTap(control: EventDispatcher, cbFunc: Listener): void {
    const at = this.mCompEvts.findIndex((e) => e.componet === control && e.cbObj === BY_TAP);
    if (at >= 0) this.drop(this.mCompEvts.splice(at, 1));
    this.AddCtrlLsn(control, cbFunc, TouchEvents.TAP, BY_TAP);
  }

  /** Called when the control was removed with its skin. */
  ForgetCtrl(control: unknown): void {
    for (let at = this.mCompEvts.length - 1; at >= 0; at--)
      if (this.mCompEvts[at].componet === control) this.drop(this.mCompEvts.splice(at, 1));
  }

  RemoveAllCtrlLsns(): void {
    this.drop(this.mCompEvts.splice(0));
  }

  private drop(listeners: ComponetEvt[]): void {
    for (const { componet, evtName, cbFunc, cbObj } of listeners) if (cbFunc) componet?.removeEventListener(evtName, cbFunc, cbObj);
    CacheMgr.Ins.Clear(listeners);
  }

  // ---- the event bus

  AddObserver(event: EventId, cbFunc: Listener, cbObj?: unknown): boolean {
    if (this.mObservers.some((o) => o.equal(event, cbFunc, cbObj))) return false;
    Observer.addEventListener(event, cbFunc, cbObj);
    this.mObservers.push(CacheMgr.Ins.New(ObserverEvt).SetEvent(event).SetCB(cbFunc, cbObj));
    return true;
  }

  RemoveAllObserver(): void {
    for (const { event, cbFunc, cbObj } of this.mObservers) if (cbFunc) Observer.removeEventListener(event, cbFunc, cbObj);
    CacheMgr.Ins.Clear(this.mObservers);
  }

  // ---- animations

  /** Plays an animation from a position. Without one, it continues from its current position. */
  PlayUITween(group: TweenGroup, position?: number): boolean {
    if (position !== undefined && !gRemoteGameCfg.oldTwLogic) ResetAnimationGroup(group);
    group.play(position);
    if (!this.mUITweens.includes(group)) this.mUITweens.push(group);
    return true;
  }

  StopUITween(group: TweenGroup): void {
    const at = this.mUITweens.indexOf(group);
    if (at < 0) return;
    this.mUITweens.splice(at, 1);
    group.stop();
  }

  StopAllUITweens(): void {
    for (let group = this.mUITweens.pop(); group; group = this.mUITweens.pop()) group.stop();
  }

  // ---- lists

  /** Sets up a list. Missing arguments leave the settings of the skin unchanged. Returns whether the list exists. */
  InitTbl(name: string, ...[itemRenderer, dataProvider, itemRendererFunction]: ListSetup): boolean {
    const list = this.mComp?.curSkin?.parts[name];
    if (!(list instanceof DataGroup)) return false;
    if (itemRenderer) list.itemRenderer = itemRenderer;
    if (dataProvider) list.dataProvider = dataProvider;
    if (itemRendererFunction) list.itemRendererFunction = itemRendererFunction;
    if (!this.mReserveDataGroups.includes(name)) this.mReserveDataGroups.push(name);
    return true;
  }

  /** Empties the lists when their skin is destroyed. */
  DestoryTbl(skin: Component | undefined): void {
    for (const name of this.mReserveDataGroups.splice(0)) {
      const list = skin?.parts[name];
      if (!(list instanceof DataGroup)) continue;
      if (list.dataProvider instanceof ArrayCollection) list.dataProvider.removeAll();
      list.dataProvider = undefined;
      list.itemRendererFunction = undefined;
    }
  }

  CAOnRelease(): void {
    this.StopAllUITweens();
    this.RemoveAllCtrlLsns();
    this.RemoveAllObserver();
    this.mReserveDataGroups.length = 0;
    this.mComp = undefined;
  }
}

/** Marks the handlers that were set by `SetTap`. */
const BY_TAP = {};

/** A control as the log tells of it: the name by which it was asked for, or its own. */
const nameOf = (ctrl: EventDispatcher | string | undefined) =>
  typeof ctrl === 'string' ? ctrl : (ctrl as { name?: string } | undefined)?.name;
