/** Runs in the page of the client: enters the game, opens windows, waits until they are still, and says what is wrong with them. */
import type { UIBase } from '#core/window/UIBase';
import type { UISkinBase } from '#core/window/UISkinBase';
import type { WndLogin } from '#loader/login/WndLogin';
import type { WndNoneLogin } from '#loader/login/WndNoneLogin';
import { Dirty } from '#platform/display/DisplayObject';
import { Rectangle } from '#platform/display/geometry';
import type { TextFace } from '#platform/host/Host';
import { faultsOf } from './faults';
import { ids } from './ids';
import { home, openers, passing, type Step, skipBattle } from './openers';
import { shutter } from './shutter';
import { sightsOf } from './sights';

const LOOK_MS = 100;
/** So many looks without a change. */
const STILL = 4;
/** So many looks at a window that fades in. */
const APPEARED = 3;
/** Something that never comes to rest is looked at anyway. */
const RESTLESS_MS = 6000;
/** For what has to come, however busy the machine is. */
const PATIENCE_MS = 20_000;
const LOADING_MS = 120_000;

function core() {
  if (!globalThis.zx) throw new Error('the game has not loaded yet');
  return globalThis.zx.core;
}

const windows = () => core().UIMgr.Ins;

function reach<W extends UIBase = UIBase>(name: string): W {
  const cls = globalThis.zx?.game[name];
  if (!cls) throw new Error(`${name} is not in the game's script`);
  return cls.Ins as W;
}

async function until<T>(find: () => T | undefined | false, ms = PATIENCE_MS): Promise<T | undefined> {
  for (const end = performance.now() + ms; ; ) {
    const found = find();
    if (found || performance.now() > end) return found || undefined;
    // Where the game has had no frame, nothing can have changed.
    await Promise.all([new Promise((resolve) => setTimeout(resolve, LOOK_MS)), new Promise(requestAnimationFrame)]);
  }
}

const idOf = (name: string): number => ids[name] ?? 0;

const isOpen = (name: string) => windows().IsWndVisible(idOf(name)) && !!reach(name).curSkin;

function isShown(name: string): boolean {
  const host = isOpen(name) && reach(name).curSkin;
  return !!host && sightsOf(host).length > 0;
}

async function tap(name: string, ...control: (string | number)[]): Promise<void> {
  const found = await until(() => isOpen(name) && reach(name).GetTouchCtrl(...control));
  if (!found) throw new Error(`there is no ${[name, ...control].join(' ')} to tap`);
  reach(name).TouchCtrl(...control);
}

async function take(step: Step): Promise<void> {
  if ('underTopBar' in step) {
    openUnderTopBar(idOf(step.underTopBar));
    return;
  }
  if ('func' in step) {
    const wnd = reach(step.cls) as unknown as Record<string, (...values: unknown[]) => unknown>;
    await until(() => wnd[step.func](...step.param) || !step.awaited);
    return;
  }
  const [name, ...control] = step;
  if (control.length) await tap(name, ...control);
  else windows().OpenWindow(idOf(name));
}

/** What `close` has to put back. */
const undo: (() => void)[] = [];

function openUnderTopBar(id: number): void {
  const { WND_INFO } = core();
  const usual = WND_INFO[id];
  WND_INFO[id] = usual && { ...usual, showTop: true };
  undo.push(() => (WND_INFO[id] = usual));
  windows().OpenWindow(id);
}

/** Into the game, from the login window. */
async function enter(name: string): Promise<void> {
  await until(() => globalThis.zx && isOpen('WndNoneLogin'), LOADING_MS);
  reach<WndNoneLogin>('WndNoneLogin').ui.idtext.text = name;
  await tap('WndNoneLogin', 'Btn_Yes2');
  await until(() => reach<WndLogin>('WndLogin').ui.Name.text, LOADING_MS);
  await tap('WndLogin', 'btnBegin');
  await until(() => isOpen('WndBarrageTalkBattle'), LOADING_MS);
  hideNotices();
}

/** What the account achieves meanwhile would float over whichever window has its turn. */
function hideNotices(): void {
  core().UIFlyWndMgr.Ins.fy.visible = false;
}

// ---- what a window looks like

const hasPictures = (host: UISkinBase) => !sightsOf(host).some(({ isMissing }) => isMissing);

/** No window that will close by itself lies over it. */
const isClear = (host: UISkinBase) =>
  !passing.some((name) => isOpen(name) && (reach(name).curSkin?.uiZIndex ?? Number.NaN) < host.uiZIndex);

/** Nothing but numbers has changed for a while. */
async function comesToRest(host: UISkinBase): Promise<void> {
  let before = '';
  let unchanged = 0;
  await until(() => {
    const now = sightsOf(host)
      .map(({ text, source }) => text.replace(/\d+/g, '0') || source)
      .join();
    unchanged = now === before ? unchanged + 1 : 0;
    before = now;
    return unchanged >= STILL && isClear(host);
  }, RESTLESS_MS);
  await until(() => hasPictures(host));
}

/** It has faded in. A window that closes by itself cannot be waited for longer. */
async function hasAppeared(host: UISkinBase): Promise<void> {
  let looks = 0;
  await until(() => sightsOf(host).length > 0 && hasPictures(host) && ++looks >= APPEARED, RESTLESS_MS);
}

const ruler = document.createElement('canvas').getContext('2d');

/** What the game's own typefaces lack is drawn as if they had not been named. */
function hasGlyph(character: string, { family }: TextFace): boolean {
  const measure = (families: string) => {
    if (!ruler) return families;
    ruler.font = `100px ${families}`;
    const { width, actualBoundingBoxAscent, actualBoundingBoxRight } = ruler.measureText(character);
    return [width, actualBoundingBoxAscent, actualBoundingBoxRight].join();
  };
  return measure(family) !== measure('sans-serif');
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
  await (passing.includes(name) ? hasAppeared(host) : comesToRest(host));
  const { stageWidth = 0, stageHeight = 0 } = host.stage ?? {};
  return faultsOf({ sights: sightsOf(host), screen: new Rectangle(0, 0, stageWidth, stageHeight), hasGlyph });
}

/** Puts what there is on the screen, and stops the game until `close`. */
async function pose(): Promise<void> {
  windows().invalidate(Dirty.LOOK);
  await shutter.press();
}

/** Back to the main screen. */
async function close(): Promise<void> {
  shutter.release();
  for (const step of undo.splice(0)) step();
  windows().CloseAllWindow();
  if (isOpen('WndBattleLineUp')) {
    if (!isOpen('WndBattleRes')) for (const step of skipBattle) await take(step);
    const result = await until(() => ['WndBattleRes', 'WndVideoRes'].find(isOpen));
    if (result) reach(result).SimpleClose();
    await until(() => isOpen('WndBarrageTalkBattle'));
  }
  await take(home);
  if (!(await until(() => isShown('WndBarrageTalkBattle')))) throw new Error('nothing leads back to the main screen');
  await new Promise(requestAnimationFrame);
}

export const guide = { enter, open, pose, close };
Object.assign(globalThis, { guide });
