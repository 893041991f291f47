/** Runs in the page of the client: enters the game, opens windows, waits until they are still, and says what is wrong with them. */
import type { UIBase } from '#core/window/UIBase';
import type { UIMgr } from '#core/window/UIMgr';
import type { UISkinBase } from '#core/window/UISkinBase';
import type { WndLogin } from '#loader/login/WndLogin';
import type { WndNoneLogin } from '#loader/login/WndNoneLogin';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { ids } from './ids';
import { home, openers, passing, type Step, skipBattle } from './openers';

const LOOK_MS = 100;
/** So many looks without a change. */
const STILL = 4;
/** Something that never comes to rest is looked at anyway. */
const PATIENCE_MS = 6000;
const LOADING_MS = 120_000;

const windows = (): UIMgr => {
  if (!globalThis.zx) throw new Error('the game has not loaded yet');
  return globalThis.zx.core.UIMgr.Ins;
};

function reach<W extends UIBase = UIBase>(name: string): W {
  const cls = globalThis.zx?.game[name];
  if (!cls) throw new Error(`${name} is not in the game's script`);
  return cls.Ins as W;
}

async function until<T>(find: () => T | undefined | false, ms = PATIENCE_MS): Promise<T | undefined> {
  for (const end = performance.now() + ms; ; ) {
    const found = find();
    if (found || performance.now() > end) return found || undefined;
    await new Promise((resolve) => setTimeout(resolve, LOOK_MS));
  }
}

const idOf = (name: string): number => ids[name] ?? 0;

const isOpen = (name: string) => windows().IsWndVisible(idOf(name)) && !!reach(name).curSkin;

async function tap(name: string, ...control: (string | number)[]): Promise<void> {
  const found = await until(() => isOpen(name) && reach(name).GetTouchCtrl(...control));
  if (!found) throw new Error(`there is no ${[name, ...control].join(' ')} to tap`);
  reach(name).TouchCtrl(...control);
}

async function take(step: Step): Promise<void> {
  if ('func' in step) {
    const wnd = reach(step.cls) as unknown as Record<string, (...values: unknown[]) => void>;
    wnd[step.func](...step.param);
    return;
  }
  const [name, ...control] = step;
  if (control.length) await tap(name, ...control);
  else windows().OpenWindow(idOf(name));
}

/** Into the game, from the login window. */
async function enter(name: string): Promise<void> {
  await until(() => globalThis.zx && isOpen('WndNoneLogin'), LOADING_MS);
  reach<WndNoneLogin>('WndNoneLogin').ui.idtext.text = name;
  await tap('WndNoneLogin', 'Btn_Yes2');
  await until(() => reach<WndLogin>('WndLogin').ui.Name.text, LOADING_MS);
  await tap('WndLogin', 'btnBegin');
  await until(() => isOpen('WndBarrageTalkBattle'), LOADING_MS);
}

// ---- what a window looks like

interface Look {
  readonly texts: string[];
  readonly missing: string[];
  /** Pictures, texts and shapes. */
  drawn: number;
}

type Shown = DisplayObject & { text?: unknown; source?: unknown; texture?: unknown };

function lookAt(object: Shown, look: Look = { texts: [], missing: [], drawn: 0 }): Look {
  if (!object.visible || !object.alpha || !object.scaleX || !object.scaleY) return look;
  const { text, source, texture } = object;
  if (typeof text === 'string' && text) look.texts.push(text);
  if (typeof source === 'string' && source && !texture) look.missing.push(source);
  if (texture || text || (object.drawing && source === undefined && text === undefined)) look.drawn++;
  for (const child of object.children) lookAt(child, look);
  return look;
}

/** Nothing but numbers has changed for a while, and every picture is there. */
async function stillLook(host: UISkinBase): Promise<Look> {
  let before = '';
  let unchanged = 0;
  await until(() => {
    const look = lookAt(host);
    const now = JSON.stringify(look).replace(/\d+/g, '0');
    unchanged = now === before && !look.missing.length ? unchanged + 1 : 0;
    before = now;
    return unchanged >= STILL;
  });
  return lookAt(host);
}

/** What is there at once; pictures may still be on their way. */
async function firstLook(host: UISkinBase): Promise<Look> {
  await until(() => lookAt(host).drawn);
  return { ...lookAt(host), missing: [] };
}

/** Opens a window and answers what is wrong with it. */
async function open(name: string): Promise<string[]> {
  reach(name);
  const steps = (openers as Record<string, readonly Step[] | undefined>)[name];
  if (steps) for (const step of steps) await take(step);
  else windows().OpenWindow(idOf(name));
  const host = await until(() => isOpen(name) && reach(name).curSkin);
  if (!host) return ['does not show'];
  // The log tells of each declared part that the skin lacks, as soon as somebody asks for it.
  const { ui } = reach(name);
  for (const part of Object.getOwnPropertyNames(ui)) Reflect.get(ui, part);
  const { texts, missing, drawn } = await (passing.includes(name) ? firstLook(host) : stillLook(host));
  return [
    ...texts.filter((text) => /ERROR \d/.test(text)).map((text) => `missing text: ${text}`),
    ...missing.map((source) => `missing picture: ${source}`),
    ...(!drawn ? ['looks empty'] : []),
  ];
}

/** Back to the main screen. */
async function close(): Promise<void> {
  windows().CloseAllWindow();
  if (isOpen('WndBattleLineUp')) {
    if (!isOpen('WndBattleRes')) for (const step of skipBattle) await take(step);
    await until(() => isOpen('WndBattleRes'));
    reach('WndBattleRes').SimpleClose();
    await until(() => isOpen('WndBarrageTalkBattle'));
  }
  await take(home);
  if (!(await until(() => isOpen('WndBarrageTalkBattle')))) throw new Error('nothing leads back to the main screen');
  await new Promise(requestAnimationFrame);
}

export const guide = { enter, open, close };
Object.assign(globalThis, { guide });
