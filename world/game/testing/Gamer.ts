import { gGameCfg } from '#core/host/GameCfg';
import { UIMgr } from '#core/window/UIMgr';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { WndBattleLineUp } from '#game/ui/hub/overlay/WndBattleLineUp';
import { keepWnds } from '#game/ui/windows';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { testHost } from '#platform/host/testing/TestHost';
import { GetTime } from '#platform/time/clock';
import { Component } from '#platform/ui/Component';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { TextInput } from '#platform/ui/TextInput';
import type { GameServer } from '../GameServer';
import { runCommand } from '../operator';
import type { Player } from '../Player';
import type { Session } from '../Session';
import { aimAt, freeSpotOfMask, middleOf, type Spot } from './aim';
import { type Backstage, entriesOf, type Goods, type Somebody } from './Backstage';
import { type Moment, type Span, stopsUntil } from './calendar';
import { follow, itemsOf, Missing, type Path, pathText, type ViewName } from './paths';
import type { RawClient } from './RawClient';
import { describe, findView, isFoldedConsole, isMask, isShown, openWindows, shownIn, stage, textsIn, viewName } from './screen';
import type { TestChannel } from './TestChannel';
import type { TestWorld } from './TestWorld';
import type { Witness } from './Witness';

// All times here are the game's, not the real ones.
const STEP_MS = 50;
/** The wait after each action. By then the server has answered and a window has grown to its size. */
const REACTION_MS = 250;
/** How long a road waits for something that should come by itself, such as the end of an animation or of a button's countdown. */
const PATIENCE_MS = 15_000;
const LONGEST_BATTLE_MS = 600_000;
/** While time passes, the screen is checked for faults at this interval. */
const CHECK_MS = 500;
const DRAG_STEPS = 8;

export const RED_DOT = 'ui_dot_png';
/** The buttons that close a window. */
export const CLOSERS = ['btnClose', 'btnReturn', 'btnReturn0'];
const DIALOG_YES = ['Btn_Yes', 'Btn_Yes0', 'Btn_Yes1', 'Btn_Yes2'];
const DIALOG_NO = ['Btn_No', 'Btn_No0', 'Btn_No1'];
const MAIN_SCREENS = ['WndBarrageTalkBattle', 'WndBattleInfo', 'WndBattle', 'WndBattleLineUp', 'WndMapEntrance'];
const REVEAL: ViewName = 'WndLotteryGetSR';
const REWARDS = ['WndFlyGetItem2', 'WndFlyGetItemSwitch'];
const RESULTS = ['WndBattleRes', 'WndVideoRes'];

/** Somebody who follows the road. This is the tour, which takes pictures. */
export interface Onlooker {
  /** A moment has passed. */
  step(): void;
  /** The road asks for a picture. */
  picture(title: string): void;
}

/**
 * The person who walks a road. He has one finger and two eyes: he taps through the hit test, waits for what is not there yet, and
 * reads what the screen shows. `docs/roads.md` tells how a road is written.
 *
 * ```ts
 * await player.tap('WndBattle', 'btnBagNew');
 * await player.tap('WndBagNew', 'list', { TypeID: CHEST });
 * await player.tap(/Open/);
 * expect(player.gains()).toEqual({ [CHEST]: -1, [Attr.gold]: 5000 });
 * ```
 */
export class Gamer {
  /** Set by `pass`, which moves the clock past the client's timers. */
  hasSkippedTime = false;
  private goodsBefore: Goods = {};
  private uncheckedMs = 0;

  constructor(
    readonly world: TestWorld,
    private readonly backstage: Backstage,
    private readonly witness: Witness,
    private readonly account: string,
    private readonly onlooker?: Onlooker,
  ) {}

  // ---- the finger

  /** Taps a control as soon as it is there, stands still and is not covered. */
  async tap(...path: Path): Promise<void> {
    await this.hold(0, ...path);
  }

  /** Taps this point of the stage, whatever is there. */
  async tapAt(x: number, y: number): Promise<void> {
    this.witness.deeds.push(`tap at ${Math.round(x)}, ${Math.round(y)}`);
    await this.press({ x, y }, 0);
  }

  async hold(ms: number, ...path: Path): Promise<void> {
    const deed = `${ms ? 'hold' : 'tap'} ${pathText(path)}`;
    const spot = await this.aim(deed, path);
    this.witness.deeds.push(deed);
    await this.press(spot, ms);
  }

  /** Drags a control onto another one, or by `dx` and `dy` stage units. The finger rests before it lifts, so that no scroller glides on. */
  async drag(from: Path, to: Path | { readonly dx?: number; readonly dy?: number }): Promise<void> {
    const deed = `drag ${pathText(from)}`;
    const start = await this.aim(deed, from);
    const end = 'length' in to ? middleOf(follow(to)) : { x: start.x + (to.dx ?? 0), y: start.y + (to.dy ?? 0) };
    this.witness.deeds.push(deed);
    const { touch } = stage();
    touch.begin(start.x, start.y);
    for (let step = 1; step <= DRAG_STEPS; step++) {
      await this.step();
      touch.move(start.x + ((end.x - start.x) * step) / DRAG_STEPS, start.y + ((end.y - start.y) * step) / DRAG_STEPS);
    }
    await this.wait(REACTION_MS);
    touch.end(end.x, end.y);
    await this.wait(REACTION_MS);
  }

  /** Taps a text field and replaces its text. A "\n" at the end presses Enter. */
  async type(text: string, ...path: Path): Promise<void> {
    await this.tap(...path);
    const input = testHost.inputs.findLast(({ closed }) => !closed);
    if (!input) throw new Error(`${pathText(path)} opens no keyboard`);
    input.field.text = text.replace(/\n$/, '');
    input.onInput(input.field.text);
    if (text.endsWith('\n')) input.onEnter();
    if (!input.closed) input.onBlur();
    await this.wait(REACTION_MS);
  }

  private async press({ x, y }: Spot, ms: number): Promise<void> {
    stage().touch.begin(x, y);
    if (ms) await this.wait(ms);
    stage().touch.end(x, y);
    await this.wait(REACTION_MS);
  }

  /** Waits until the control stands still. One that keeps moving, because it pulses or falls, is tapped on its way. */
  private async aim(deed: string, path: Path): Promise<Spot> {
    let last: Spot | undefined;
    let moves = 0;
    return this.poll(`cannot ${deed}`, PATIENCE_MS, () => {
      const [before, spot] = [last, aimAt(follow(path))];
      last = spot;
      return (before && Math.hypot(spot.x - before.x, spot.y - before.y) < 1) || ++moves > DRAG_STEPS ? spot : undefined;
    });
  }

  // ---- what every player does

  /** Says yes to the dialog, and returns the dialog's text. */
  async confirm(): Promise<string> {
    return this.answerDialog(DIALOG_YES);
  }

  async decline(): Promise<string> {
    return this.answerDialog(DIALOG_NO);
  }

  private async answerDialog(buttons: readonly string[]): Promise<string> {
    const path = await this.poll('no dialog asks', PATIENCE_MS, () =>
      this.windows.flatMap((name) => buttons.map((button): Path => [name, button])).find((one) => this.shows(...one)),
    );
    const question = this.text(path[0]);
    // He reads it first. The dialog ignores a tap that may have been meant for what was there before.
    await this.until(() => GetTime() - UIMgr.Ins.changedAt >= REACTION_MS);
    await this.tap(...path);
    return question;
  }

  /**
   * Closes a window with its close or return button, or with a tap beside it if it has none. Without a name, closes the topmost window that
   * is no main screen.
   */
  async close(name: ViewName | undefined = this.popups[0]): Promise<void> {
    if (!name) throw new Error('there is nothing to close');
    await this.sees(name);
    // He looks at a new hero first. Earlier taps don't close the reveal.
    if (name === REVEAL) await this.settle(name);
    const button = CLOSERS.find((part) => this.shows(name, part));
    if (button) await this.tap(name, button);
    else {
      // The mask ignores the second tap of a double tap.
      await this.wait(REACTION_MS);
      const isGone = () => !findView(name) && 'gone';
      // Some windows close by themselves after a while.
      const spot = await this.poll(`${name} has neither a close button nor a mask`, PATIENCE_MS, () => isGone() || freeSpotOfMask());
      if (spot !== 'gone') await this.tapAt(spot.x, spot.y);
    }
    await this.poll(`${name} does not close`, PATIENCE_MS, () => !findView(name));
  }

  /** Waits for the window of rewards, closes it, and returns its text. Closes the windows that reveal new heroes before it. */
  async closeRewards(): Promise<string> {
    const name = await this.poll('no rewards are shown', PATIENCE_MS, () => [REVEAL, ...REWARDS].find(findView));
    if (name === REVEAL) {
      await this.close(name);
      return this.closeRewards();
    }
    await this.settle(name);
    const text = this.text(name);
    await this.close(name);
    return text;
  }

  /** Closes whatever lies over the main screens. */
  async closeAll(): Promise<void> {
    for (let closed = 0; this.popups.length; closed++) {
      if (closed > 20) throw new Error('windows keep coming');
      await this.close();
    }
  }

  /** Sits through the battle until its result shows. */
  async watchBattle(): Promise<void> {
    await this.sees('WndBattleLineUp');
    await this.until(() => RESULTS.some(findView) || !BtlTypeMgr.Ins.HasBtl(), LONGEST_BATTLE_MS);
    await this.wait(REACTION_MS);
  }

  /** Ends the battle at once, even if the player may not skip it. A road that tests whether he may taps `btnSkip` instead. */
  async skipBattle(): Promise<void> {
    await this.until(() => findView('WndBattleLineUp') && BattleMgr.Ins.IsInBattle());
    await this.settle('WndBattleLineUp');
    this.witness.deeds.push('skip the battle');
    const { battle } = WndBattleLineUp.Ins;
    if (battle) BtlTypeMgr.Ins.SkipBtl(battle);
    await this.until(() => RESULTS.some(findView) || !BtlTypeMgr.Ins.HasBtl(), LONGEST_BATTLE_MS);
    await this.wait(REACTION_MS);
  }

  // ---- the eyes

  /** The open windows, the topmost first. */
  get windows(): string[] {
    return openWindows()
      .filter((host) => !isMask(host) && !isFoldedConsole(host))
      .map(viewName);
  }

  /** The open windows that are no main screens. */
  get popups(): string[] {
    const hosts = openWindows().filter((host) => !UIMgr.Ins.IsTopOrBlackWnd(host) && !keepWnds.some((id) => id === host.ID));
    return hosts.map(viewName).filter((name) => !MAIN_SCREENS.includes(name));
  }

  /** Whether the control exists and is visible now. */
  shows(...path: Path): boolean {
    try {
      return isShown(follow(path));
    } catch (error) {
      if (error instanceof Missing) return false;
      throw error;
    }
  }

  /** Waits until the control exists and is visible. */
  async sees(...path: Path): Promise<void> {
    await this.poll(`does not see ${pathText(path)}`, PATIENCE_MS, () => this.visible(path));
  }

  /** All texts in the control, joined by blanks. */
  text(...path: Path): string {
    return this.texts(...path).join(' ');
  }

  texts(...path: Path): string[] {
    const control = this.visible(path);
    return control instanceof TextInput ? [control.text] : textsIn(control);
  }

  /** The text of each row of a list, from the first to the last. */
  rows(...path: Path): string[] {
    return this.items(...path).map((_, index) => this.text(...path, index));
  }

  /** The data behind the rows of a list. */
  items<T = unknown>(...path: Path): T[] {
    const list = follow(path);
    if (!(list instanceof DataGroup)) throw new Error(`${describe(list)} is no list`);
    return itemsOf(list) as T[];
  }

  /**
   * Whether a red dot shows in the control, or beside it if the two have a group of their own. The path may also lead to the dot itself.
   */
  hasDot(...path: Path): boolean {
    const control = follow(path);
    const isDot = (object: DisplayObject) => (object as { source?: unknown }).source === RED_DOT;
    if (isDot(control) || !isShown(control)) return isShown(control);
    const siblings = control.parent?.children ?? [];
    const isAlone = !siblings.some((other) => other !== control && other instanceof Component);
    return shownIn(control).some(isDot) || (isAlone && siblings.some((other) => isDot(other) && other.visible));
  }

  /** The control itself, to check what its text doesn't tell: `player.control<Button>('WndMail', 'btnAll').enabled`. */
  control<T extends DisplayObject = Component>(...path: Path): T {
    return follow(path) as T;
  }

  /** The tips that have floated by since the last call. */
  tips(): string[] {
    return this.witness.tips.splice(0);
  }

  /** Lets the tour take a picture of this state. The tour takes one picture of each window by itself. */
  async picture(title: string): Promise<void> {
    await this.wait(CHECK_MS);
    this.onlooker?.picture(title);
  }

  private visible(path: Path): DisplayObject {
    const control = follow(path);
    if (!isShown(control)) throw new Missing(`${describe(control)} is hidden`);
    return control;
  }

  // ---- time

  /** Lets time pass frame by frame. This suits seconds; use `pass` for hours and days. */
  async wait(ms: number): Promise<void> {
    for (let waited = 0; waited < ms; waited += STEP_MS) await this.step();
    this.witness.check();
  }

  /** Waits until `holds` returns something true, and returns that. */
  async until<T>(holds: () => T, mostMs = PATIENCE_MS): Promise<NonNullable<T>> {
    return this.poll(`waited in vain for ${holds}`, mostMs, holds);
  }

  /** Waits until a view stops changing, but only some seconds. Texts may go on changing. */
  async settle(name: ViewName): Promise<void> {
    const look = () => {
      const view = findView(name);
      return view && shownIn(view).filter(({ drawing, alpha }) => drawing && alpha === 1).length;
    };
    for (let waited = 0, before: unknown; waited < PATIENCE_MS / 5 && before !== look(); waited += CHECK_MS) {
      before = look();
      await this.wait(CHECK_MS);
    }
  }

  /**
   * Moves the world's clock forward while the player is in the game: by `{ days: 1 }`, or to the next `'Mon 05:00'` or `'20:00'` of the
   * server's zone.
   */
  async pass(time: Span | Moment): Promise<void> {
    this.witness.deeds.push(`let time pass: ${JSON.stringify(time)}`);
    this.hasSkippedTime = true;
    // The client notices a new week only if it sees a Monday.
    for (const stop of stopsUntil(time, this.backstage.now)) {
      this.backstage.moveClockTo(stop);
      await this.wait(REACTION_MS);
    }
  }

  private async step(): Promise<void> {
    await this.world.pass(STEP_MS);
    this.witness.readTips();
    this.onlooker?.step();
    this.uncheckedMs += STEP_MS;
    if (this.uncheckedMs < CHECK_MS) return;
    this.uncheckedMs = 0;
    this.server.world.catchUp();
    this.witness.check();
  }

  /**
   * Calls `look` until it returns something true. `look` may throw `Missing`; the last such reason becomes part of the failure's message.
   */
  private async poll<T>(failure: string, mostMs: number, look: () => T): Promise<NonNullable<T>> {
    let reason = '';
    for (let waited = 0; waited <= mostMs; waited += STEP_MS) {
      try {
        const found = look();
        if (found) return found;
      } catch (error) {
        if (!(error instanceof Missing)) throw error;
        reason = `: ${error.message}`;
      }
      await this.step();
    }
    throw new Error(failure + reason);
  }

  // ---- coming and going

  /** Goes from the login window into the game. */
  async enter(account = this.account): Promise<void> {
    // The game may greet him with a question in its first moment.
    const isIn = () => ['game', 'question'].includes(this.world.shows) && BattleMgr.Ins.IsEnteredGame() && this.backstage.isIn(account);
    await this.poll('the login does not come', PATIENCE_MS, () => isIn() || findView('WndLogin'));
    if (!gGameCfg.sdkType) {
      await this.type(account, 'WndNoneLogin', 'idtext');
      await this.tap('WndNoneLogin', 'Btn_Yes2');
    }
    await this.poll('no server is offered', PATIENCE_MS, () => this.world.shows !== 'login' || this.shows('WndLogin', 'Name'));
    await this.wait(REACTION_MS);
    if (this.world.shows === 'login') await this.tap('WndLogin', 'btnBegin');
    await this.poll('the game does not begin', PATIENCE_MS, isIn);
    await this.wait(2 * CHECK_MS);
  }

  /** Logs out and in again, if wanted after some time away. `gains` goes on counting. */
  async relogin(away?: Span | Moment): Promise<void> {
    this.witness.deeds.push('log in again');
    await this.world.logOut();
    if (away) for (const stop of stopsUntil(away, this.backstage.now)) this.backstage.moveClockTo(stop);
    await this.enter();
  }

  /** Loses everything that is sent from now on, without either side noticing. `reconnect` mends the connection. */
  cutLink(): void {
    this.witness.deeds.push('cut the link');
    this.expectFault(/not recved/);
    this.world.gameLine.cut();
  }

  /** Waits until the client notices the lost connection and asks, and agrees to reconnect. */
  async reconnect(): Promise<void> {
    await this.until(() => this.world.shows === 'reconnect', 4 * PATIENCE_MS);
    await this.confirm();
    await this.until(() => this.world.shows === 'game');
  }

  /** From now on a fault that matches the pattern does not fail the road, until the returned function is called. */
  expectFault(pattern: RegExp): () => void {
    const { expected } = this.witness;
    expected.push(pattern);
    return () => void expected.splice(expected.indexOf(pattern), 1);
  }

  // ---- behind the scenes

  get server(): GameServer {
    return this.backstage.server;
  }

  /** The player's session, for the server's own functions: `give(player.session, …)`. */
  get session(): Session {
    return this.backstage.sessionOf(this.account);
  }

  /** The server's record of another account. */
  recordOf(account: string): Player {
    return this.backstage.actorOf(account).player;
  }

  /** The server's record of the player. If a road changes it, the client hears of that only at the next login. */
  get record(): Player {
    return this.recordOf(this.account);
  }

  /** Runs lines of the operator's console, such as "additem 101 5000". `gains` leaves out what they bring. */
  async command(...lines: string[]): Promise<void> {
    this.witness.deeds.push(lines.join('; '));
    const before = this.backstage.goodsOf(this.account);
    for (const line of lines) runCommand(this.session, line);
    for (const [type, amount] of entriesOf(difference(this.backstage.goodsOf(this.account), before)))
      this.goodsBefore[type] = (this.goodsBefore[type] ?? 0) + amount;
    await this.wait(REACTION_MS);
  }

  /** How many the player has of an item type, which may be a currency, a stack, equipment or a hero. */
  has(itemType: number): number {
    return this.backstage.goodsOf(this.account)[itemType] ?? 0;
  }

  /** What the player has gained (above 0) and lost (below 0) since the last call, by item type. */
  gains(): Goods {
    const before = this.goodsBefore;
    this.goodsBefore = this.backstage.goodsOf(this.account);
    return difference(this.goodsBefore, before);
  }

  /** The channel of a road that starts with `channel: true`. */
  get channel(): TestChannel {
    return this.backstage.channel;
  }

  /** Logs in another account, which the road plays by messages instead of a client. */
  meet(name: string, who: Somebody = {}): RawClient {
    return this.backstage.meet(name, who);
  }
}

function difference(now: Goods, before: Goods): Goods {
  const changes = Object.keys({ ...before, ...now }).map((type) => [type, (now[Number(type)] ?? 0) - (before[Number(type)] ?? 0)]);
  return Object.fromEntries(changes.filter(([, change]) => change));
}
