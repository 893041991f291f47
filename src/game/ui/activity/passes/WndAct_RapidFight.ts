/*
 * Shows the steps that a pair of activities share, each with a free and possibly a paid line, and
 * sells the paid track. The page derives its pair from the activity it was opened with and gives
 * each row one step. A row first looks for a line that is due: that decides both the look of its
 * button and what a tap does, so OnDataChg, `idleButton` and OnBtnGet have to be changed together.
 * The dot of the activities rests on the same check.
 */
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { setComponentGray } from '#game/ui/common/main/colours';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { toTheMinute } from '../draws/drawTimes';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { ButtonSkin } from '../frame/page/ButtonSkin';
import { checkNotOver } from '../frame/page/ending';
import { isClaimedLine } from '../frame/page/lines';
import { claimLine, goToAct } from '../frame/page/requests';
import { registerActs } from '../frame/registry';
import { LadderTbl, type StepButton } from '../ladder/LadderTbl';
import { numberedParts, numberedSlots, showTrack } from '../ladder/tracks';
import { WndRewardOrderBuy } from '../orders/WndRewardOrderBuy';
import { ACT_PAIRS, type ActPair, dueLineOf, isPairBought, isStepFinished, type PairStep, pairOf, stepsOfPair } from './actPairs';

const CLAIM = 420000071;
const CLAIMED = 420000073;
const GO = 420000074;
const PROGRESS = 420000075;
const UNLOCK = 420000076;
const ROW_HEIGHT = 158;

/**
 * The end of `act2` alone decides whether the sale may open, though the window is given both
 * activities.
 */
function sellPair({ act1, act2 }: ActPair): void {
  if (checkNotOver(act2)) WndRewardOrderBuy.Ins.OpenAct(act1, act2);
}

const rowParts = { ...numberedParts, title: Label, prg_num: Label };

/** The free line and the paid line of one step. */
export class WndAct_RapidFightTbl extends LadderTbl<typeof rowParts, PairStep> {
  OnDataChg(): void {
    const { ui } = this;
    const { pair, free, paid } = this.data;
    const slots = numberedSlots(ui);
    const hasDue = !!dueLineOf(this.data);
    ui.title.text = free.AItem.title;
    ui.prg_num.text = strFormat(PROGRESS, this.progress, free.AItem.maxPrg);
    showTrack(slots.free, { items: free.AItem.ArrItem, isTaken: isClaimedLine(free) });
    // A step may lack its paid line; the track is then drawn without items.
    showTrack(slots.paid, { items: paid?.AItem.ArrItem ?? [], isTaken: isClaimedLine(paid), isLocked: !isPairBought(pair) });
    // `idleButton` is evaluated only when nothing is due, so it has no case for a claim.
    this.showButton(hasDue ? { label: CLAIM, skin: ButtonSkin.main } : this.idleButton, hasDue, hasDue);
  }

  /**
   * The order matters. A due line comes first, and one tap claims one line, so a step with both
   * lines due takes two taps. Otherwise, on a step with a paid line, progress decides: 7 of 10
   * leads to the activity, 10 of 10 offers the paid track.
   */
  protected OnBtnGet(): void {
    const { pair, free, paid } = this.data;
    const due = dueLineOf(this.data);
    if (due) claimLine(due.AItem.id);
    else if (paid && this.progress < free.AItem.maxPrg) goToAct(pair.act1);
    else if (paid) sellPair(pair);
  }

  /**
   * The free line's progress stands for the whole step. A line without a progress record counts as
   * 0.
   */
  private get progress(): number {
    const { ActID, AItem } = this.data.free;
    return ActInfoMgr.Ins.QueryActItemPrg(ActID, AItem.id)?.curPrg ?? 0;
  }

  private get idleButton(): StepButton {
    const { pair, free, paid } = this.data;
    // Has to come first: a finished step has its free line claimed too, and would otherwise get an
    // enabled button.
    if (isStepFinished(this.data)) return { label: CLAIMED, skin: ButtonSkin.main, enabled: false };
    // The paid line counts as open only if it exists, the pair is bought and there is a progress
    // record for it. With the free line claimed and the pair not bought, the button therefore
    // reads UNLOCK; while the free line is unclaimed it reads GO.
    const isPaidOpen = paid && isPairBought(pair) && ActInfoMgr.Ins.QueryActItemPrg(paid.ActID, paid.AItem.id);
    return { label: isClaimedLine(free) && !isPaidOpen ? UNLOCK : GO, skin: ButtonSkin.other };
  }
}

/**
 * Holds both activities of each pair, so that a change in either one redraws the page.
 */
const ACTS = ACT_PAIRS.flatMap(({ act1, act2 }) => [act1, act2]);

const parts = { list: rows(WndAct_RapidFightTbl), g_pay: UIComponent, btnBuy: Button, btnRule: Button, time: Label };

/** The order of a pair of activities. */
export class WndAct_RapidFight extends ActPage<typeof parts> {
  static get Ins(): WndAct_RapidFight {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_RapidFight,
    // The page is registered for both activities of a pair, and settles on `act1` whichever id is
    // given. An id without a pair keeps the current one.
    act: (given) => (pairOf(given) ?? this.mData).act1,
    countdown: { to: 'end', label: 'time', form: toTheMinute },
    atEnd: 'stay',
    redraw: { acts: ACTS },
    // A function, because the rules depend on the pair on show. A plain value would be fixed when
    // the singleton is constructed.
    rule: () => this.mData.rule,
  };

  get mActID2(): number {
    return this.mData.act2;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, () => sellPair(this.mData));
  }

  override OnInit(): void {
    MoveListFocus(this.ui.list, 0, ROW_HEIGHT);
  }

  override OnUpdateUI(): void {
    const isBought = isPairBought(this.mData);
    fillList(this.ui.list, stepsOfPair(this.mData));
    setComponentGray(this.ui.g_pay, !isBought);
    visible(this.ui.btnBuy, !isBought);
  }

  override OnHideWindow(): void {
    fillList(this.ui.list, []);
  }

  /**
   * Worked out from `mActID` at each use and never stored, so it cannot lag behind a change of
   * activity. If the id belongs to no pair, the first pair is used.
   */
  private get mData(): ActPair {
    return pairOf(this.mActID) ?? ACT_PAIRS[0];
  }
}

registerView('WndAct_RapidFightTbl', WndAct_RapidFightTbl, rowParts, 'Reward_battle_tblSkin');
registerWindow('WndAct_RapidFight', WndAct_RapidFight, parts);
// Each callback holds on to its own pair, so the dot does not depend on the pair that the page
// currently shows.
for (const pair of ACT_PAIRS)
  registerActs([pair.act1, pair.act2], { page: 'WndAct_RapidFight', sharedTab: true, onlyDot: () => stepsOfPair(pair).some(dueLineOf) });
