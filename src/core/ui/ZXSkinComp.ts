import { CacheMgr } from '#core/base/CacheMgr';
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

/**
 * What windows, sub-views and list rows have in common: they reach the parts of a skin, and whatever they register through
 * the operations here is dropped for them.
 */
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

    /** Gives the record back, and with it all that was registered; and lets go of the parts, which would keep a whole skin. */
    protected releaseCompMgr(): void {
      CacheMgr.Ins.Delete(this.mCompMgr);
      this.mCompMgr = undefined;
      this.boundTo = undefined;
    }

    /** The declared parts of the skin in force. Without one they can be written to all the same, and nobody sees it. */
    protected boundParts(): Ui<Parts> {
      const skin = this.curSkin?.skin;
      if (!this.boundTo || this.boundTo.skin !== skin)
        this.boundTo = { skin, ui: bindParts(partsOfView(this.constructor), skin && this.curSkin) };
      return this.boundTo.ui;
    }

    /** Gives the lists that were declared with their rows the class for them. */
    initDeclaredLists(): void {
      for (const [name, part] of Object.entries(partsOfView(this.constructor))) if (part instanceof RowsPart) this.InitTbl(name, part.row);
    }

    /** A part whose name comes from data; none without a skin, or when the part is of another class. */
    ctr(name: string): UIComponent | undefined;
    ctr<T extends object>(name: string, cls: AnyClass<T>): T | undefined;
    ctr(name: string, cls: AnyClass = UIComponent): object | undefined {
      const part = this.curSkin?.parts[name];
      return part instanceof cls ? part : undefined;
    }

    /**
     * Has a control, or each of several numbered ones, call back when it is tapped. Asked again for the same control, it
     * calls the new handler only.
     */
    tap(control: UIComponent | undefined, handler: () => void): void;
    tap<T extends UIComponent>(controls: Numbered<T, T | undefined>, handler: (n: number) => void): void;
    tap(control: UIComponent | Numbered<UIComponent, undefined> | undefined, handler: (n: number) => void): void {
      const controls: [number, UIComponent][] = control instanceof Numbered ? control.entries() : control ? [[0, control]] : [];
      for (const [n, one] of controls) this.CompMgr.SetTap(one, () => handler(n));
    }

    /** Listens to taps by default, and calls the function on this object. */
    AddCtrlLsn(ctrl: EventDispatcher | string | undefined, cbFunc: Listener, evtName?: string, cbObj: unknown = this): boolean {
      return this.CompMgr.AddCtrlLsn(ctrl, cbFunc, evtName, cbObj);
    }

    AddObserver(event: number | string, cbFunc: Listener, cbObj: unknown = this): boolean {
      return this.CompMgr.AddObserver(event, cbFunc, cbObj);
    }

    /** `loop` replaces what the skin says about playing without end. */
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
