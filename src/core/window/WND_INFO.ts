import { singleton } from '#core/host/singleton';
import type { Parts, Ui } from '#core/ui/parts';
import { registerView, skinsInside } from '#core/ui/views';
import { getDefinitionByName, registerDefinition } from '#platform/registry';
import { onReset } from '#platform/reset';
import type { UIBase } from './UIBase';

export type WindowClass = new () => UIBase;

/** How a window stands among the others. */
export interface WindowOptions {
  /** By default the class's name with "Skin" instead of the leading "Wnd". */
  skin?: string;
  /** Further skins that must be there before the window shows. Those of declared rows and sub-views count in by themselves. */
  needSkins?: readonly string[];
  /** Order in the stack; the window id when there is none. */
  uiZIndex?: number;
  /** Wants the dark mask under it. Of several windows the smallest number gets it; `true` stands for the window id. */
  need_black?: number | true;
  /** A tap on the mask does not close the window. */
  need_black_not_close?: boolean;
  /** Wants the top bar above it. */
  showTop?: boolean;
  /** Covers the screen: windows below it are hidden, except these. */
  fullScr?: { keepWnds: readonly number[] };
  /** Hides the window that was opened before it until it is closed. */
  AddToRetOp?: boolean;
  /** No tap opens it, so nobody would try again: it waits until its skins are to be had. The keep windows do so anyway. */
  opensByItself?: boolean;
  /** Grows when it opens and fades when it closes. */
  ani?: boolean;
}

/** A window over the others: on the dark mask, growing as it opens. */
export const DIALOG = { need_black: true, ani: true } as const satisfies WindowOptions;

/** One entry of the window registry. */
export interface WND_INFO_DATA extends WindowOptions {
  /** The controller's class, or the set of controllers that share the window. */
  readonly cls: WindowClass | WindowSet;
  readonly skin: string;
  readonly need_black?: number;
}

export interface WindowSet {
  readonly Ins: UIBase;
  GetWndSet(): readonly WindowClass[];
}

/** The classes that say what a window expects of its skin. */
export function viewsOf(cls: WindowClass | WindowSet): readonly WindowClass[] {
  return typeof cls === 'function' ? [cls] : cls.GetWndSet();
}

interface Registry {
  [id: number]: WND_INFO_DATA | undefined;
  /** The window that is the top bar. */
  TopID: number;
  /** The window that is the mask. */
  BlackID: number;
}

/** Every window by its id. */
export const WND_INFO: Registry = { TopID: 0, BlackID: 0 };
registerDefinition('zx.core.WND_INFO', WND_INFO);

onReset(() => {
  for (const id of Object.keys(WND_INFO)) delete WND_INFO[Number(id)];
  WND_INFO.TopID = WND_INFO.BlackID = 0;
});

const optionsOfClass = new Map<unknown, WindowOptions>();

/**
 * Makes a window's class known by name, with its parts and how it stands among the others. Stands as one line under the class.
 *
 * ```ts
 * registerWindow('WndMail', WndMail, parts, DIALOG);
 * ```
 */
export function registerWindow<P extends Parts>(
  name: string,
  cls: new () => UIBase & { readonly ui: Ui<NoInfer<P>> },
  parts: P,
  options: WindowOptions = {},
): void {
  registerView(name, cls, parts);
  optionsOfClass.set(cls, options);
}

/** Enters a window under its id, with a class that is registered under this name. False while there is none. */
export function enterWindow(id: number, name: string, options: WindowOptions = {}): boolean {
  const cls = getDefinitionByName(name) as WindowClass | WindowSet | undefined;
  if (!cls) return false;
  const all = { skin: `${name.replace(/^Wnd_?/, '')}Skin`, ...optionsOfClass.get(cls), ...options };
  const needSkins = [...viewsOf(cls).flatMap((view) => [...skinsInside(view)]), ...(all.needSkins ?? [])];
  WND_INFO[id] = { ...all, cls, needSkins, need_black: all.need_black === true ? id : all.need_black };
  return true;
}

export function controllerOf({ cls }: WND_INFO_DATA): UIBase {
  return typeof cls === 'function' ? singleton(cls) : cls.Ins;
}
