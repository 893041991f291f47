/*
 * Lets the player throw dice and plays the result as a walk over the track. `throwDice` notes the
 * starting count and sends the request; the player's record then holds the final count, and `walk`
 * and `OnCellReached` call each other until `mLogStep` has caught up with it. An event cell halts
 * this loop until `Playing_EventEnd` resumes it. Several throws at once are not walked:
 * `OnRecordArrived` ends them as soon as the count changes. Rewards are collected on the side, and
 * each way ends in `finish`, which brings the page back in line with the record.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { DICE_GAME_RANDOM_EVENT_TYPE, s_dice_game_random_event } from '#game/data/tables/s_dice_game_random_event';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { UserDataMgr } from '#game/model/UserDataMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { setImage } from '#game/ui/common/fill';
import { UIFlyWndMgr2 } from '#game/ui/common/notices/UIFlyWndMgr2';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Evt } from '#wire/Evt';
import { UserRecord } from '#wire/UserRecord';
import { askBefore } from '../draws/questions';
import { showPrizes } from '../draws/showPrizes';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { WndActMain } from '../frame/WndActMain';
import { cellAfter, DICE_GAME, DICE_RANKING, DiceSlot, MOST_THROWS } from './board';
import { DiceTrack, giftOfCell, isEventCell, trackParts } from './DiceTrack';
import { checkOpen, msToClose } from './opening';
import { WndAct_DiceGameBuy } from './WndAct_DiceGameBuy';
import { WndAct_DiceGameEvent } from './WndAct_DiceGameEvent';

const DIAMONDS_TO_NEXT = 320000491;
const NO_THROW_LEFT = 320000492;
const STILL_WALKING = 320000493;
const RULES = 320000494;
const THROW_WITHOUT_PACK = 320000497;
const CLOSED = 320000610;

const parts = {
  ...trackParts,
  eft_touzi: each(UIComponent, 1, 2),
  ani_again: TweenGroup,
  dice_num: Label,
  next_desc: Label,
  left_time: Label,
  g_addrmb: UIComponent,
  btnAddrmb: UIComponent,
  btnThrow: Button,
  checkTen: CheckBox,
  checkSkip: CheckBox,
  g_total: UIComponent,
  total_num: Label,
};

type Thrown = { readonly p1: number; readonly p2: number; readonly event: number };

/**
 * Reads the record at each call, so a value can change between two steps of the same walk.
 */
const slot = (n: number) => UserDataMgr.Ins.GetUserDataInfo(UserRecord.diceGame).GetData(n);
const givesThrowBack = (event: number) => s_dice_game_random_event.Ins.Query(event)?.sk_type === DICE_GAME_RANDOM_EVENT_TYPE.eDGRET_AGAIN;

/** The dice game: the server throws, and the page plays the walk back cell by cell. */
export class WndAct_DiceGame extends ActPage<typeof parts> {
  static get Ins(): WndAct_DiceGame {
    return singleton(this);
  }

  /**
   * The fields are listed by name as strings, so renaming `mSkip` or `isTen` means changing them
   * here too.
   */
  static override readonly keptAtRelogin = [...ActPage.keptAtRelogin, 'mSkip', 'isTen'];

  protected readonly spec: PageSpec = {
    window: WND.WndAct_DiceGame,
    act: DICE_GAME,
    countdown: { to: (info) => info && msToClose(info), onTick: (left) => this.OnTimer(left) },
    atEnd: 'stay',
    rule: RULES,
  };

  /**
   * Holds the skip box's choice while the page is closed: `OnHideWindow` reads it from the box and
   * `OnInit` puts it back. `isTen` follows its box at each tap instead.
   */
  private mSkip = false;
  private isTen = false;
  private readonly throwing = new RequestGuard(Evt.diceThrown);
  /** Whether the request under way is for several throws, which are not played back. */
  private awaitsMany = false;
  private isWalking = false;
  /** The count of steps at which the walk on the screen has arrived. */
  private mLogStep = 0;
  /** The event of the throw, until it has been shown. */
  private mLogEventID = 0;
  private mStepItem: ItemBase[] = [];
  private mEventItem: ItemBase[] = [];

  /**
   * Covers both the wait for the answer and the walk after it. While it is true, no new throw is
   * accepted and `PartUI_Runner` leaves the runner alone.
   */
  private get mPlaying(): boolean {
    return this.throwing.busy || this.isWalking;
  }

  private get track(): DiceTrack {
    return new DiceTrack(this.ui);
  }

  SetStepItem(items: readonly ItemBase[]): void {
    // Rewards that come while the page has no skin are dropped, as there is nothing to play them
    // on.
    if (this.curSkin) this.mStepItem.push(...items);
  }

  SetEvevtItem(items: readonly ItemBase[]): void {
    if (this.curSkin) this.mEventItem.push(...items);
  }

  /** Called when the player has dismissed the event. */
  Playing_EventEnd(): void {
    // The id is 0 once the page has been hidden or the throw has ended. An event window that
    // closes after that must not set the walk going again.
    if (!this.mLogEventID) return;
    if (givesThrowBack(this.mLogEventID)) this.ui.ani_again.play(0);
    // Cleared before the walk goes on, so a further event cell on the way does not open the same
    // event again.
    this.mLogEventID = 0;
    // `splice(0)` hands over the collected items and empties the list in one step, so they are not
    // shown twice.
    showAny(this.mEventItem.splice(0));
    this.walk();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnThrow, () => this.OnBtnThrow());
    this.tap(ui.btnAddrmb, () => WndAct_DiceGameBuy.Ins.Open());
    this.tap(ui.g_total, () => WndActMain.Ins.OpenForAct(DICE_RANKING));
    this.tap(ui.checkTen, () => {
      this.isTen = !this.isTen;
    });
  }

  override OnInit(): void {
    const { ui } = this;
    this.AddObserver(Evt.userRecordArrived, this.OnRecordArrived);
    this.AddObserver(Evt.dicePoolArrived, this.OnPoolArrived);
    // When the animation for a returned throw ends, the number of throws is redrawn from the
    // record. `finish` relies on this and leaves the number alone while the animation plays.
    this.subscriptions.on(ui.ani_again, Events.COMPLETE, this.PartUI_Info);
    // A new size of the scroller changes what is in view, so the runner is placed and focused
    // again, unless a walk is under way.
    this.subscriptions.on(ui.scroller_map, Events.RESIZE, this.PartUI_Runner);
    ui.ani_again.reset();
    ui.checkSkip.selected = this.mSkip;
    ui.checkTen.selected = this.isTen;
    this.curSkin?.validateNow();
    this.track.build();
  }

  override AskServer(): void {
    MsgCommon.DiceGamePrizePool().send();
  }

  override OnUpdateUI(): void {
    this.PartUI_Info();
    this.PartUI_Runner();
  }

  override OnHideWindow(): void {
    this.mSkip = this.ui.checkSkip.selected;
    this.ui.ani_again.stop();
    this.track.stop();
    // The start of the walk stays known, as the answer to a throw may come when the page is open again.
    this.isWalking = false;
    // Must be 0 before the event window reports its end, or `Playing_EventEnd` would resume a walk
    // on a hidden page.
    this.mLogEventID = 0;
    [this.mStepItem, this.mEventItem] = [[], []];
  }

  private PartUI_Info(): void {
    const { ui } = this;
    // A missing or zero setting becomes 1, which keeps the remainder in `next_desc` from being
    // taken by 0.
    const perThrow = s_config.Ins.QueryVal('DICE_GAME_ONE_CHANCE_EMONEY') || 1;
    const hasPack = !!slot(DiceSlot.hasPack);
    ui.dice_num.text = String(slot(DiceSlot.throws));
    // With 100 diamonds per throw, 250 spent gives 100 - 50 = 50 to go. At exactly 300 it gives
    // 100, not 0, as the next throw starts afresh.
    ui.next_desc.text = strFormat(DIAMONDS_TO_NEXT, perThrow - (slot(DiceSlot.diamonds) % perThrow));
    visible(ui.g_addrmb, !hasPack);
    setImage(ui.btnThrow, 'iconDisplay', hasPack ? 'ywbg762_2_png' : 'ywbg762_1_png');
  }

  private PartUI_Runner(): void {
    // During a walk the record already holds the final count, so placing the runner now would make
    // him jump to the end.
    if (!this.mPlaying) this.track.standAt(slot(DiceSlot.steps));
  }

  /**
   * `left` runs to the closing of the game, which is an hour before the activity ends. The page
   * stays open, so it has to show the closed text itself.
   */
  private OnTimer(left: number): void {
    visible(this.ui.next_desc, left > 0);
    if (left > 0) return;
    this.ui.left_time.text = strGet(CLOSED);
    if (ActInfoFlag.Ins.GetNormal(DICE_GAME)) ActInfoFlag.Ins.Notify();
  }

  private OnPoolArrived({ data: mPoolNum }: Heard<'dicePoolArrived'>): void {
    this.ui.total_num.text = String(mPoolNum);
  }

  /**
   * The order of the checks decides which message the player sees: a walk under way comes first,
   * then closing time, then the lack of throws. Without the pack a question comes up first.
   * `checkOpen` is asked again after the answer, since the game may have closed while the question
   * stood open.
   */
  private OnBtnThrow(): void {
    const { info } = this;
    if (this.mPlaying) errorTip_strGet(STILL_WALKING);
    else if (!info) return;
    else if (!checkOpen(info)) return;
    else if (slot(DiceSlot.throws) <= 0) errorTip_strGet(NO_THROW_LEFT);
    else if (slot(DiceSlot.hasPack)) this.throwDice();
    else askBefore(strGet(THROW_WITHOUT_PACK), () => checkOpen(info) && this.throwDice(), ConfirmKey.diceWithoutPack);
  }

  private throwDice(): void {
    // With the box ticked and 7 throws left, 7 are sent; with 25 left, 10. If only 1 is left it
    // counts as a single throw and is played back.
    const throws = this.isTen ? Math.min(slot(DiceSlot.throws), MOST_THROWS) : 1;
    // Has to be noted before sending, because the record is the only source of the count and will
    // move on with the throw.
    this.mLogStep = slot(DiceSlot.steps);
    this.awaitsMany = throws > 1;
    [this.mStepItem, this.mEventItem] = [[], []];
    this.throwing.send(MsgCommon.DiceGameThrow(throws), (thrown) => this.OnThrown(thrown));
  }

  private OnRecordArrived({ data: type }: Heard<'userRecordArrived'>): void {
    if (type !== UserRecord.diceGame) return;
    this.PartUI_Info();
    // Other changes to the same record can arrive first. Only a changed count of steps shows that
    // the throws have been carried out.
    if (!this.awaitsMany || slot(DiceSlot.steps) === this.mLogStep) return;
    this.awaitsMany = false;
    // The guard must be freed before `finish`, as `PartUI_Runner` does nothing while the request
    // counts as busy.
    this.throwing.free();
    this.finish(this.mStepItem);
  }

  /** The answer to a throw. After a refusal both dice are 0. */
  private OnThrown({ p1, p2, event }: Thrown): void {
    const { ui } = this;
    // Cleared on a refusal too, so that a later change of the record is not taken for the result
    // of this request.
    this.awaitsMany = false;
    if (!p1 || !this.curSkin) return;
    this.isWalking = true;
    this.mLogEventID = event;
    this.track.focus(this.mLogStep);
    // When the event gives a throw back, the label shows one less than the record, say 4 for 5,
    // until `PartUI_Info` redraws it.
    if (givesThrowBack(event)) ui.dice_num.text = String(slot(DiceSlot.throws) - 1);
    // The second die is only for show. The walk waits for the first one, which is thrown each
    // time, while `p2` may be 0.
    if (p2) playOnce(ui.eft_touzi[2], 'touzi', { action: `ani${p2}` });
    playOnce(ui.eft_touzi[1], 'touzi', { action: `ani${p1}`, onEnd: () => this.OnDiceStopped() });
  }

  private OnDiceStopped(): void {
    // Skipping shows both kinds of reward together. `finish` clears the event, so its window does
    // not open.
    if (this.ui.checkSkip.selected) {
      this.finish([...this.mStepItem, ...this.mEventItem]);
      return;
    }
    for (const holder of this.ui.eft_touzi) UIEffect.DelSeqAni(holder);
    this.track.run();
    this.walk();
  }

  /**
   * The goal is read from the record at each hop, so the new record has to be there before the
   * walk begins; otherwise the walk ends where it started. From 25 to 28 the runner hops to cells
   * 26, 1 and 2, and `mLogStep` grows only on arrival.
   */
  private walk(): void {
    if (this.mLogStep >= slot(DiceSlot.steps)) this.finish([]);
    else this.track.hopFrom(this.mLogStep, () => this.OnCellReached(cellAfter(++this.mLogStep)));
  }

  /**
   * Runs for each cell on the way, not just the last, so gifts passed are shown too. When an event
   * opens, `walk` is not called here: `Playing_EventEnd` does that once the window is gone.
   */
  private OnCellReached(cell: number): void {
    const gift = giftOfCell(cell);
    if (gift) UIFlyWndMgr2.Ins.openItemWindow(gift.itemType, gift.itemNum);
    if (isEventCell(cell) && this.mLogEventID) WndAct_DiceGameEvent.Ins.Open(this.mLogEventID);
    else this.walk();
  }

  /** Ends a throw. `unseen` are its rewards that the player has not been shown yet. */
  private finish(unseen: readonly ItemBase[]): void {
    // Must come before `PartUI_Runner`, which otherwise takes the walk as still going on and does
    // not set the runner on his final cell.
    this.isWalking = false;
    this.mLogEventID = 0;
    if (!this.ui.ani_again.isPlaying) this.PartUI_Info();
    this.PartUI_Runner();
    MsgCommon.DiceGamePrizePool().send();
    showAny(unseen);
  }
}

function showAny(rewards: readonly ItemBase[]): void {
  if (rewards.length) showPrizes(rewards);
}

registerWindow('WndAct_DiceGame', WndAct_DiceGame, parts, { needSkins: ['Activity_DiceGame_PosSkin'] });
registerActs(DICE_GAME, { page: 'WndAct_DiceGame' });
