import { singleton } from '#core/host/singleton';
import type { NoParts, Parts } from '#core/ui/parts';
import type { Listener } from '#platform/events/EventDispatcher';
import { UIBase } from './UIBase';
import type { UISkinBase } from './UISkinBase';

/**
 * A window with several controllers, each for a part of its skin.
 *
 * ```ts
 * registerDefinition('WndBattle', new WndSet([WndBattleTask, WndBattleChat])); // registered instead of a class
 * ```
 */
export class WndSet extends UIBase {
  constructor(private readonly wndSet: readonly (new () => UISubBase)[]) {
    super();
    this.subs();
  }

  get Ins(): this {
    return this;
  }

  GetWndSet(): readonly (new () => UISubBase)[] {
    return this.wndSet;
  }

  private subs(): UISubBase[] {
    return this.wndSet.map((cls) => Object.assign(singleton(cls), { parentUIC: this }));
  }

  override initDeclaredLists(): void {
    for (const sub of this.subs()) sub.initDeclaredLists();
  }

  override OnSkinChange(): void {
    for (const sub of this.subs()) sub.OnSkinChange();
  }

  override OnCreateWindow(): void {
    for (const sub of this.subs()) sub.OnCreateWindow();
  }

  override OnInit(): void {
    for (const sub of this.subs()) sub.OnInit();
  }

  override AskServer(): void {
    for (const sub of this.subs()) sub.AskServer();
  }

  override OnUpdateUI(): void {
    for (const sub of this.subs()) sub.OnUpdateUI();
  }

  override OnHideWindow(): void {
    for (const sub of this.subs()) sub.OnHideWindow();
  }

  override OnNeverShown(): void {
    for (const sub of this.subs()) sub.OnNeverShown();
  }
}

/** A controller for a part of a window's skin, usually in a `WndSet`. It must remove its registrations itself. */
export class UISubBase<P extends Parts = NoParts> extends UIBase<P> {
  parentUIC?: UIBase;

  override get curSkin(): UISkinBase | undefined {
    return this.parentUIC?.curSkin;
  }

  override setCurState(state: string, changed?: Listener): void {
    this.parentUIC?.setCurState(state, changed);
  }
}
