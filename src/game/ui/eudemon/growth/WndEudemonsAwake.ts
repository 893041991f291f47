/*
 * Shows what awakening would do to a eudemon and carries it out. A tap on the button checks the
 * state and the cost, then settles up to two doubts through WndConfirmWake, whose answers return
 * to SetUseAwakeStone. Once both agreements hold, awaken sends the request through grow of
 * GrowthWindow, which plays the effect after a success and then calls openResult. The agreements
 * and the time of the last request belong to one opening and are reset on hiding.
 */
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_eudemon_awake } from '#game/data/tables/s_eudemon_awake';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { WND } from '#game/ui/windows';
import { GetTime } from '#platform/time/clock';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { arenaEntrant, isArenaOpen } from '../store/arena';
import { showCost, showFigure } from '../store/display';
import type { EudemonInfo } from '../store/EudemonInfo';
import { EudemonSkill } from '../store/EudemonSkill';
import { SkillKind } from '../store/traits';
import { awakeningLines } from './attributeLines';
import { GrowthWindow } from './GrowthWindow';
import { WakeDoubt, WndConfirmWake } from './WndConfirmWake';
import { WndEudemonsAwakeSuc } from './WndEudemonsAwakeSuc';

const AWAKENED_SKIN = '1';
const PAUSE_MS = 5000;

const parts = {
  card_role: UIMapRole,
  pre_ani: Group,
  showSkill: EudemonSkill,
  endPreScore: Label,
  endScore: Label,
  endAddScore: Label,
  activeCostItem: Image,
  activeCostNum: Label,
  btnwake: Button,
  flag_wake: Image,
};

/** Awakens a eudemon, once: all its attributes rise, and it gains a skill and a skin. */
export class WndEudemonsAwake extends GrowthWindow<typeof parts> {
  static get Ins(): WndEudemonsAwake {
    return singleton(this);
  }

  protected readonly guard = new RequestGuard(Evt.eudemonAwakeningAnswered);
  private mEudemon?: EudemonInfo;
  /** When the last request went out; 0 for none. */
  private lastClickTime = 0;
  // The player has agreed although it has no passive skill, and although it is not his entrant in the eudemon arena.
  private useAwakeStone1 = false;
  private useAwakeStone2 = false;

  /**
   * The eudemon is stored before the window opens, because drawing reads it. If CheckDistalk
   * refuses, the eudemon of an earlier call stays.
   */
  Open(eudemon: EudemonInfo): void {
    if (!MainCommon.CheckDistalk()) return;
    this.mEudemon = eudemon;
    UIMgr.Ins.OpenWindow(WND.WndEudemonsAwake);
  }

  /** Goes on with what the player has agreed to; without the first agreement nothing happens. */
  SetUseAwakeStone(first = false, second = false): void {
    const eudemon = this.mEudemon;
    this.useAwakeStone1 = first;
    // The second doubt also falls away when the arena is closed or this eudemon is already the
    // entrant. In those cases a single yes is enough.
    this.useAwakeStone2 = second || !isArenaOpen() || arenaEntrant() === eudemon?.idEudemon;
    if (!eudemon || !this.useAwakeStone1) return;
    if (this.useAwakeStone2) this.awaken(eudemon);
    else WndConfirmWake.Ins.Open(WakeDoubt.notInArena);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnwake, () => this.OnBtnWake());
    this.tap(this.ui.showSkill, () => this.mEudemon && MainCommon.OnEudemonSkill(this.mEudemon, SkillKind.awake));
  }

  override OnUpdateUI(): void {
    const { ui, mEudemon: eudemon } = this;
    if (!eudemon) return;
    const row = s_eudemon_awake.Ins.Query(eudemon.GroupType);
    // A table value of 15 gives a rise of 0.15. Without a row the rise is 0, and the flag below
    // stays hidden.
    const rise = (row?.sk_attr_quality_up ?? 0) / 100;
    const [score, predicted] = [eudemon.GetScore(), eudemon.awakenedScore(rise)];
    showFigure(ui.card_role, eudemon, AWAKENED_SKIN);
    ui.showSkill.show(eudemon, SkillKind.awake);
    ui.attributes.show(awakeningLines(eudemon, rise));
    ui.endPreScore.text = String(score);
    ui.endScore.text = String(predicted);
    // A prediction below the present score shows 0: 1180 against 1200 gives 0, not -20.
    ui.endAddScore.text = String(Math.max(0, predicted - score));
    visible(ui.flag_wake, !!row && showCost(ui.activeCostItem, ui.activeCostNum, row.sk_cost_item, row.sk_cost_num));
  }

  override OnHideWindow(): void {
    // The base class forgets its snapshot here, so an answer that comes after closing leads to the
    // result without the effect.
    super.OnHideWindow();
    this.mEudemon = undefined;
    this.lastClickTime = 0;
    this.useAwakeStone1 = this.useAwakeStone2 = false;
  }

  protected get target(): EudemonInfo | undefined {
    return this.mEudemon;
  }

  /**
   * Because there is an effect, GrowthWindow holds the result back until it has played, and counts
   * as busy until then.
   */
  protected override get effect(): { name: string; place: Group } {
    return { name: 'hsjx', place: this.ui.pre_ani };
  }

  protected openResult(now: EudemonInfo, before: EudemonInfo): void {
    WndEudemonsAwakeSuc.Ins.Open(now, before);
  }

  private OnBtnWake(): void {
    const eudemon = this.mEudemon;
    const row = eudemon && s_eudemon_awake.Ins.Query(eudemon.GroupType);
    // After a request at 10000, taps do nothing until 15000. The 0 of a fresh opening skips this
    // test, so the first tap isn't held back; a request that still waits is caught by isBusy.
    if (this.isBusy || (this.lastClickTime && GetTime() - this.lastClickTime < PAUSE_MS)) return;
    if (!row || !MainCommon.CheckItemNum(row.sk_cost_item, row.sk_cost_num, true)) return;
    // The first question is skipped if there is a passive skill, or if the player has said yes
    // before and left the arena question unanswered. SetUseAwakeStone then decides whether that
    // one must be asked.
    if (eudemon.u8PassiveLev || this.useAwakeStone1) this.SetUseAwakeStone(true);
    else WndConfirmWake.Ins.Open(WakeDoubt.noPassiveSkill);
  }

  private awaken(eudemon: EudemonInfo): void {
    // The pause starts only when the request went out, so a refusal by grow doesn't hold back the
    // next tap.
    if (this.grow(eudemon, MsgCommon.UserEudemonAwakeReq(eudemon.idEudemon, eudemon.nType))) this.lastClickTime = GetTime();
    // Agreements count for one attempt, sent or not; the next one asks again.
    this.useAwakeStone1 = this.useAwakeStone2 = false;
  }
}

registerWindow('WndEudemonsAwake', WndEudemonsAwake, parts, DIALOG);
