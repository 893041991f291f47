/** How the rows of both guides reach the windows that they name. */
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import type { WindowClass } from '#core/window/WND_INFO';
import type { ControlPath, GuideAction } from '#game/data/tables/s_guide';
import { WND } from '#game/ui/windows';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { getDefinitionByName } from '#platform/registry';
import type { UIComponent } from '#platform/ui/UIComponent';

/** A window's class by its registered name. Nothing else that is registered can be reached. */
export function GetWndCls(name: string): WindowClass | undefined {
  const cls = getDefinitionByName(name);
  return typeof cls === 'function' && cls.prototype instanceof UIBase ? (cls as WindowClass) : undefined;
}

export function GetWndClsIns(name: string): UIBase | undefined {
  const cls = GetWndCls(name);
  return cls && singleton(cls);
}

/** Returns what the method returns, or false when there is no such method. */
export function DoGuideAction(action: GuideAction | undefined): unknown {
  const method = action && methodOf(action);
  return method ? method.call(GetWndClsIns(action.cls), ...(action.param ?? [])) : false;
}

/** What every object inherits is no method of a window. */
export function methodOf({ cls, func }: GuideAction): ((...args: readonly unknown[]) => unknown) | undefined {
  const window = GetWndClsIns(cls);
  const method = window && !(func in Object.prototype) && Reflect.get(window, func);
  return typeof method === 'function' ? method : undefined;
}

/** Finds only controls that are on the stage. */
export function findControl(cls: string, path: ControlPath): UIComponent | undefined {
  const control = GetWndClsIns(cls)?.GetTouchCtrl(...path);
  return control?.stage ? control : undefined;
}

/** Whether a window that lies higher keeps fingers from the control. */
export function isCovered(control: UIComponent | undefined): boolean {
  const windows = UIMgr.Ins;
  let own: DisplayObject | undefined = control;
  while (own && own.parent !== windows) own = own.parent;
  if (!control || !own) return false;
  const middle = control.localToGlobal(control.width / 2, control.height / 2);
  const above = windows.children.slice(windows.getChildIndex(own) + 1);
  return above.some((window) => window !== windows.QuerySkin(WND.WndGuide2) && !!window.hitTest(middle.x, middle.y));
}
