import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { WndFinger } from '#game/guide/WndFinger';
import type { Message } from '#game/msg/Message';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { aimAt, freeSpotOfMask, type Spot } from '#world/game/testing/aim';
import type { Gamer } from '#world/game/testing/Gamer';
import { follow, Missing, type Path } from '#world/game/testing/paths';
import { findView, isShown, shownIn, stage } from '#world/game/testing/screen';
import { allOpen, nameOf } from '../shared/looks';
import { count, type Diary } from './Diary';

/** What a tap and a battle cost a person, in seconds. The simulated ones take less. */
const [TAP_S, BATTLE_S] = [1.5, 15];
/** How long he looks for a control before he gives up, in milliseconds. */
const [PATIENCE_MS, GLANCE_MS] = [1000, 250];
/** The time after which a request is answered. */
const ON_ITS_WAY_MS = 100;
/** He never answers more than this at a time. */
const MOST_ANSWERS = 40;
/** More windows than this never lie over each other. */
const MOST_WINDOWS = 12;

const RESULTS = ['WndBattleRes', 'WndVideoRes'];
const AFTER_BATTLE = ['btnConfirm', 'btnFailConfirm', 'btnWinBack', 'Back'];
export const CLOSERS = [
  'btnClose',
  'btnReturn',
  'btnReturn0',
  'btnback',
  'btnBack',
  'btnLeave',
  'btnActBack',
  'btnClose1',
  'btnClose2',
  'g_all',
  'btnSkip',
];
const [YES, NO] = [
  ['Btn_Yes', 'Btn_Yes0', 'Btn_Yes1', 'Btn_Yes2', 'BtnOK1', 'btn_yes'],
  ['Btn_No', 'Btn_No0', 'Btn_No1'],
];
const DIALOG = /Conf|Knapsack|ConBase/;
/** It floats over whatever he is looking at, until he takes it. */
const ENVELOPE = 'WndGuildRedPackageButton';
/** Windows that only show what has happened. */
const NEWS =
  /^Wnd(FlyGetItem|GuildRedPackageOpen|TeamLevUp|BattleProfitUp|LotteryGet|SkillUp|StarUp|PowerUp|LevUp|OfflineIncome|MoreIncome|FuncOpen|Gain)/;
/** Notices that float over a window and go by themselves. */
const NOTICE = /^Wnd(TipPower|Barrage)/;
/** A price in real money. "A day counts from a recharge of 6 CNY" is none. */
export const REAL_MONEY = /(?<!a recharge of \S+ )CNY|[¥￥]|\d\.\d{3}\b/i;

/**
 * Somebody who plays without knowing what comes next: he taps what can be tapped, answers what the game asks, and finds his way back to the
 * road.
 */
export class Visitor {
  /** Whether he would pay with diamonds now. */
  mayPay = false;
  private seconds = 0;

  constructor(
    readonly player: Gamer,
    readonly diary: Diary,
    private readonly visitS: number,
  ) {}

  get isTired(): boolean {
    return this.seconds >= this.visitS;
  }

  rest(): void {
    this.seconds = 0;
  }

  /** The topmost window over the main screens. */
  get front(): string | undefined {
    return this.player.popups.find((name) => !NOTICE.test(name));
  }

  /** Notes what the game asked for and did not let him do. */
  complain(why: string): void {
    count(this.diary.today.stuck, why);
  }

  lostAt(place: string): number {
    return this.diary.today.fights[place]?.[1] ?? 0;
  }

  // ---- eyes and finger

  /** The control if it is shown. */
  find(...path: Path): DisplayObject | undefined {
    const found = unlessMissing(() => follow(path));
    return found && isShown(found) ? found : undefined;
  }

  text(...path: Path): string {
    return this.find(...path) ? this.player.text(...path).trim() : '';
  }

  /** The data behind the rows of a list; none if it is not shown. */
  items<T>(...path: Path): T[] {
    return this.find(...path) ? this.player.items<T>(...path) : [];
  }

  /** Taps a control if that is possible within a moment. */
  async tap(...path: Path): Promise<boolean> {
    for (let waited = 0; waited <= PATIENCE_MS; waited += GLANCE_MS) {
      const spot = spotOf(this.find(...path));
      if (spot) {
        await this.press(spot);
        return true;
      }
      await this.player.wait(GLANCE_MS);
    }
    return false;
  }

  async press({ x, y }: Spot): Promise<void> {
    this.seconds += TAP_S;
    await this.player.tapAt(x, y);
  }

  /** Sends a request as a button would, where the way to the button is long and always the same. */
  async send(request: Message): Promise<void> {
    this.seconds += TAP_S;
    request.send();
    await this.player.wait(ON_ITS_WAY_MS);
  }

  // ---- what follows a tap

  /** Answers questions, sits through battles and follows guides, until he can choose again. `place` is where he would fight. */
  async settle(place = 'elsewhere'): Promise<void> {
    for (let n = 0; n < MOST_ANSWERS && (await this.answer(place)); n++);
  }

  /** Does the next thing that the game waits for. Returns false if it waits for nothing. */
  private async answer(place: string): Promise<boolean> {
    const isOpen = (name: string) => this.player.windows.includes(name);
    const result = RESULTS.find(isOpen);
    if (result) {
      const button = AFTER_BATTLE.find((part) => spotOf(this.find(result, part)));
      return button ? this.tap(result, button) : this.close(result);
    }
    if (spotOf(this.find(ENVELOPE, 'group'))) return this.tap(ENVELOPE, 'group');
    if (isOpen('WndForm')) return this.lineUp();
    if (isOpen('WndBattleLineUp') && BtlTypeMgr.Ins.HasBtl()) return this.fight(place);
    const { front } = this;
    if (!front) return false;
    if (front === 'WndGuide2') return this.followGuide();
    const yes = DIALOG.test(front) && YES.find((part) => this.find(front, part));
    if (yes) return this.decide(front, yes);
    return NEWS.test(front) && this.close(front);
  }

  private async decide(dialog: string, yes: string): Promise<boolean> {
    const question = this.text(dialog);
    count(this.diary.today.questions, question.replace(/\d+/g, '#').slice(0, 100));
    const isDear = REAL_MONEY.test(question) || (/diamond/i.test(question) && !this.mayPay);
    const no = NO.find((part) => this.find(dialog, part));
    if (isDear && no) return this.tap(dialog, no);
    return (!isDear && (await this.tap(dialog, yes))) || this.close(dialog);
  }

  /** Chooses the best line-up, and outside a battle also the one that defends him in the arena. */
  private async lineUp(): Promise<boolean> {
    await this.placeBest();
    if (this.find('WndForm', 'btnTab1') && (await this.tap('WndForm', 'btnTab1'))) {
      await this.placeBest();
      await this.tap('WndForm', 'btnTab0');
    }
    await this.player.wait(500);
    // Before a battle the line-up closes when it is saved. Otherwise it stays open.
    return !findView('WndForm') || BtlTypeMgr.Ins.HasBtl() || this.close('WndForm');
  }

  /** Lets the game choose the heroes and eudemons of the line-up that is shown. */
  private async placeBest(): Promise<void> {
    if (this.find('WndForm', 'btnCard')) await this.tap('WndForm', 'btnCard');
    await this.tap('WndForm', 'btnAutoSet');
    if (this.find('WndForm', 'flagForm') && (await this.tap('WndForm', 'btnEudemon'))) {
      await this.tap('WndForm', 'btnAuto');
      await this.tap('WndForm', 'btnCard');
    }
    await this.tap('WndForm', 'btnSave');
  }

  private async fight(place: string): Promise<boolean> {
    this.seconds += BATTLE_S;
    await this.player.skipBattle();
    const result = RESULTS.find(findView);
    if (!result) return true;
    const isWon = !!this.find(result, 'g_Suc') || !!this.find(result, 'g_Win');
    (this.diary.today.fights[place] ??= [0, 0])[isWon ? 0 : 1]++;
    return true;
  }

  private async followGuide(): Promise<boolean> {
    const pointed = this.pointed();
    if (pointed) await this.press(pointed);
    else await this.player.wait(500);
    return true;
  }

  /** Where the guide's hand points. */
  pointed(): Spot | undefined {
    const hands = shownIn(stage()).filter((object) => object instanceof WndFinger);
    return hands.reverse().flatMap(({ posCtr }) => spotOf(posCtr) ?? [])[0];
  }

  // ---- the way back

  /** Closes a window, or the frame around it, by whatever closes it. */
  async close(name: string): Promise<boolean> {
    const { player } = this;
    const open = player.popups.length;
    const isOpen = () => player.windows.includes(name) && player.popups.length >= open;
    for (const from of new Set([name, ...player.popups]))
      for (const part of CLOSERS) {
        const spot = spotOf(this.find(from, part));
        if (!spot) continue;
        await this.press(spot);
        if (!isOpen()) return true;
      }
    // The mask ignores the second tap of a double tap.
    await player.wait(GLANCE_MS);
    const beside = freeSpotOfMask();
    if (beside) await this.press(beside);
    await player.wait(GLANCE_MS);
    return !isOpen();
  }

  /** Closes what has opened over a window, or over the main screens. Returns whether it is in front then. It may have closed by itself. */
  async returnTo(window?: string): Promise<boolean> {
    const isOpen = () => !window || allOpen().some((host) => nameOf(host) === window);
    for (let n = 0; n < MOST_WINDOWS && this.front && this.front !== window && isOpen(); n++) {
      // Some windows ask whether he really wants to leave.
      if (!(await this.close(this.front))) await this.settle();
    }
    return this.front === window;
  }

  /** Goes back to the road, through whatever is open. */
  async home(): Promise<void> {
    for (let n = 0; n < MOST_ANSWERS; n++) {
      await this.settle();
      const { front } = this;
      if (!front) break;
      if (!(await this.close(front))) await this.tap('WndBattle', 'btnFight');
    }
    if (this.front) this.complain(`${this.front} does not close`);
    if (!spotOf(this.find('WndBarrageTalkBattle', 'btnForm'))) await this.tap('WndBattle', 'btnFight');
  }
}

/** Where a control can be tapped now; nothing if it cannot. */
export const spotOf = (object: DisplayObject | undefined): Spot | undefined => object && unlessMissing(() => aimAt(object));

function unlessMissing<T>(look: () => T): T | undefined {
  try {
    return look();
  } catch (error) {
    if (error instanceof Missing) return undefined;
    throw error;
  }
}
