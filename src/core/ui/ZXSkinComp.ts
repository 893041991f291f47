import { CacheMgr } from '#core/base/CacheMgr';
import type { EventData, Heard } from '#core/host/Observer';
import type { EventDispatcher, Listener } from '#platform/events/EventDispatcher';
import { Tween } from '#platform/tween/Tween';
import type { AnyClass } from '#platform/ui/properties';
import type { Skin } from '#platform/ui/skin/Skin';
import type { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { bindParts, Numbered, type Parts, RowsPart, type Ui } from './parts';
import { partsOfView } from './views';
import { type ListSetup, type SkinOwner, ZXCompEvt } from './ZXCompEvt';

// biome-ignore lint/suspicious/noExplicitAny: a class that is extended in passing may take any arguments
export type Constructor<T = object> = new (...args: any[]) => T;

/** The common part of windows, sub-views and list rows: access to the parts of a skin, and registrations that are removed automatically. */
export function ZXSkinComp<B extends Constructor>(Base: B) {
  abstract class Owner extends Base implements SkinOwner {
    abstract readonly curSkin: SkinOwner['curSkin'];
    mCompMgr?: ZXCompEvt;
    private boundTo?: { skin: Skin | undefined; ui: Ui<Parts> };

    get CompMgr(): ZXCompEvt {
      if (!this.mCompMgr) {
        this.mCompMgr = CacheMgr.Ins.New(ZXCompEvt);
        this.mCompMgr.SetComponent(this);
      }
      return this.mCompMgr;
    }

    /** Removes all registrations. */
    protected releaseCompMgr(): void {
      CacheMgr.Ins.Delete(this.mCompMgr);
      this.mCompMgr = undefined;
    }

    /** Removes the references to the parts. They would keep the whole skin in memory. */
    protected forgetParts(): void {
      this.boundTo = undefined;
    }

    /** The declared parts of the current skin. Without a skin, these are invisible stand-ins that can still be written to. */
    protected boundParts(): Ui<Parts> {
      const skin = this.curSkin?.skin;
      if (!this.boundTo || this.boundTo.skin !== skin)
        this.boundTo = { skin, ui: bindParts(partsOfView(this.constructor), skin && this.curSkin) };
      return this.boundTo.ui;
    }

    /** Sets the row classes of the lists that were declared with `rows`. */
    initDeclaredLists(): void {
      for (const [name, part] of Object.entries(partsOfView(this.constructor))) if (part instanceof RowsPart) this.InitTbl(name, part.row);
    }

    /** A part by its name; undefined without a skin, or if the part has another class. */
    ctr(name: string): UIComponent | undefined;
    ctr<T extends object>(name: string, cls: AnyClass<T>): T | undefined;
    ctr(name: string, cls: AnyClass = UIComponent): object | undefined {
      const part = this.curSkin?.parts[name];
      return part instanceof cls ? part : undefined;
    }

    /** Sets the tap handler of a control, or of several numbered ones. A later call for the same control replaces the handler. */
    tap(control: UIComponent | undefined, handler: () => void): void;
    tap<T extends UIComponent>(controls: Numbered<T, T | undefined>, handler: (n: number) => void): void;
    tap(control: UIComponent | Numbered<UIComponent, undefined> | undefined, handler: (n: number) => void): void {
      const controls: [number, UIComponent][] = control instanceof Numbered ? control.entries() : control ? [[0, control]] : [];
      for (const [n, one] of controls) this.CompMgr.SetTap(one, () => handler(n));
    }

    /** Registers a listener on a control, by default for taps and with this object as `this`. */
    AddCtrlLsn(ctrl: EventDispatcher | string | undefined, cbFunc: Listener, evtName?: string, cbObj: unknown = this): boolean {
      return this.CompMgr.AddCtrlLsn(ctrl, cbFunc, evtName, cbObj);
    }

    AddObserver<const Id extends number | string>(
      event: Id,
      cbFunc: (event: Heard<EventData, Id>) => void,
      cbObj: unknown = this,
    ): boolean {
      return this.CompMgr.AddObserver(event, cbFunc, cbObj);
    }

    /** Plays an animation. `loop` replaces the setting of the skin. */
    PlayUITween(group: TweenGroup | undefined, position?: number, stopOld = true, loop?: boolean): void {
      if (!group?.items.length) return;
      for (const item of group.items) {
        if (loop !== undefined) item.loop = loop;
        if (stopOld && item.target) Tween.removeTweens(item.target);
      }
      this.CompMgr.PlayUITween(group, position);
    }

    StopUITween(group: TweenGroup): void {
      this.CompMgr.StopUITween(group);
    }

    InitTbl(name: string, ...setup: ListSetup): boolean {
      return this.CompMgr.InitTbl(name, ...setup);
    }
  }
  return Owner;
}
