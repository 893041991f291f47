import { singleton } from '#core/host/singleton';
import type { Parts, Ui } from '#core/ui/parts';
import { registerView, skinsInside } from '#core/ui/views';
import { getDefinitionByName, registerDefinition } from '#platform/registry';
import { onReset } from '#platform/reset';
import type { UIBase } from './UIBase';

export type WindowClass = new () => UIBase;

/** The options of a window. */
export interface WindowOptions {
  /** The skin's name. By default it is the class name without "Wnd" at the beginning and with "Skin" at the end. */
  skin?: string;
  /**
   * Further skins that must be loaded before the window is shown. The skins of declared rows and sub-views, and those that the window's skin
   * names, are included automatically.
   */
  needSkins?: readonly string[];
  /** The order in the stack, by default the window id. */
  uiZIndex?: number;
  /**
   * Whether the window needs the dark mask below it. If several do, the one with the smallest number gets it. `true` means the window id.
   */
  need_black?: number | true;
  /** Whether the window stays open when the mask is tapped. */
  need_black_not_close?: boolean;
  /** Whether the window goes below the mask while there is one, so that it covers no button of a dialog. */
  belowMask?: boolean;
  /** Whether the window needs the top bar above it. */
  showTop?: boolean;
  /** The window covers the screen. All windows below it are hidden except these. */
  fullScr?: { keepWnds: readonly number[] };
  /** Whether the window hides the one that was opened before it until it is closed. */
  AddToRetOp?: boolean;
  /**
   * Whether the game opens the window without a tap. It then retries until its skins are loaded, because the player would not open it
   * again. Keep windows always do this.
   */
  opensByItself?: boolean;
  /** Whether the window shows how something has ended. If it cannot be loaded, the game goes on without it, and there is nothing to try again. */
  tellsResult?: boolean;
  /** Whether the window grows when it opens and fades when it closes. */
  ani?: boolean;
}

/** The options of a dialog: a window on the dark mask that grows when it opens. */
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

/** The classes that declare the parts of a window's skin. */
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
 * Registers a window's class by its name, with its parts and options. This is called directly after the class.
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

/** Adds a window to the registry under its id. Returns false if no class with this name is registered. */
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
