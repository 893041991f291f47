/*
 * Shows the player's and the enemy's line-ups side by side, one pair for each field, and lets the
 * player reorder his own before the fight. Open stores the target and the first formation type,
 * and field n uses the type that is n higher. That first type also decides whether this is a
 * contest, and with it where line-ups are read, where swaps go and what the main button does. The
 * enemy's line-ups are requested one after another, each answer triggering the next request, and
 * are drawn when none is missing. Subclasses supply a ReadyMode with the differences between the
 * windows.
 */
import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { each, optional } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { FormInfo } from '#game/model/FormInfo';
import type { PlayerInfo } from '#game/model/PlayerInfo';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { Msgh5new } from '#game/msg/Msgh5new';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { MainCommon } from '#game/ui/common/MainCommon';
import type { MultiFieldForm } from '#game/ui/formation/fields/MultiFieldForm';
import { getWnd } from '#game/ui/getWnd';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { showMe, showNobody, showPerson } from '#game/ui/reports/portraits';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Ranking } from '#wire/Ranking';
import { shownHeroOf } from '../arena/heroSlots';
import { ContestMgr } from './ContestMgr';
import { FieldCard, type FieldLineUp } from './FieldCard';
import type { SwapRule } from './swapRules';

const FIGHT = 550020908;
const DONE = 600000118;
const SWAP_WAITS = 320000239;
const ENEMY_HAS_NOBODY = 320000241;
const PLAYER_HAS_NOBODY = 320000242;

/**
 * The cards are optional because the window for three fields uses the same parts as the one for
 * five. The swap buttons differ between the windows and are looked up by name in swapButton.
 */
export const readyParts = {
  own_form: each(optional(FieldCard), 0, 4),
  enemy_form: each(optional(FieldCard), 0, 4),
  own_power: Label,
  own_head: Component,
  own_name: Label,
  enemy_power: Label,
  enemy_head: Component,
  enemy_name: Label,
  btnForm: Button,
  btnFight: Button,
  btnReturn: Button,
};

/** The differences between the windows for three and for five fields. */
export interface ReadyMode {
  readonly window: number;
  /** The game mode whose maps are shown, and the window in which the line-ups for them are edited. */
  readonly mapType: number;
  readonly editor: () => MultiFieldForm;
  /**
   * Receives the target's id, since the number of fields can depend on the map.
   */
  readonly fieldsOf: (idTarget: number) => number;
  /** The two fields that each swap button exchanges: [0, 1] belongs to "btnSwitch01". */
  readonly swaps: readonly (readonly [number, number])[];
  /**
   * Gets the open fields, a field and the one it should be exchanged with. Returns the field to
   * exchange it with, or undefined if no swap is possible, which also hides the button.
   */
  readonly swapRule: SwapRule;
}

/**
 * One shared object stands for every empty line-up, so it must not be changed. Its power of 0 is
 * what startContest relies on to find a side without heroes.
 */
const NOBODY: FieldLineUp = { power: 0, style: 0, heroes: [] };
const powerOf = (fields: readonly FieldLineUp[]): number => fields.reduce((sum, { power }) => sum + power, 0);

/**
 * Both sides of a fight on several fields. The player can change the order of his line-ups. In a contest the enemy is a player, and the
 * server saves each swap. Otherwise the enemy is a map, and swaps are made in the window in which the line-ups are edited.
 */
export abstract class ContestReady extends UIBase<typeof readyParts> {
  protected abstract readonly mode: ReadyMode;

  /** The id of a player or of a map. */
  private mTargetID = 0;
  /** The formation type of the first field. */
  private mBegForm = 0;
  /** Whether the player has tried to swap line-ups since the window has opened. */
  private mBtnSwitchTeam = false;
  /**
   * While a swap is unanswered, saveSwap refuses another one, which would otherwise be worked out
   * from line-ups that may be about to change.
   */
  private readonly mSwitchMsg = new RequestGuard(Evt.multiFormationAnswered);

  Open(idTarget: number, begForm: number): void {
    this.mTargetID = idTarget;
    this.mBegForm = begForm;
    // A swap that was left unanswered earlier must not block swaps in the newly opened window.
    this.mSwitchMsg.free();
    UIMgr.Ins.OpenWindow(this.mode.window);
    UIMgr.Ins.CloseWindow(WND.WndBarrageTalk2);
  }

  ReloginClearData(): void {
    this.mTargetID = 0;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnForm, () => getWnd('WndForm').Open(FormType.contest1));
    this.tap(this.ui.btnFight, () => (this.isContest ? this.startContest() : this.backToEditor()));
    // Outside a contest, an attempted swap may have changed the order in the editor, so the editor
    // is redrawn. In other cases this handler does nothing.
    this.tap(this.ui.btnReturn, () => this.mBtnSwitchTeam && !this.isContest && this.backToEditor());
    for (const [a, b] of this.mode.swaps) {
      const button = this.swapButton(a, b);
      if (button) this.tap(button, () => this.OnSwap(a, b));
    }
  }

  override OnInit(): void {
    this.AddObserver(Evt.multiFormationAnswered, ({ data: isSaved }) => isSaved && this.PartUI_Own());
    // Answers about other players or maps are ignored. Each matching one requests the next missing
    // line-up, and the enemy is drawn only when askForEnemy finds none left.
    this.AddObserver(Evt.playerDetailsArrived, ({ data }) => data === this.mTargetID && !this.askForEnemy() && this.PartUI_Enemy());
  }

  override AskServer(): void {
    this.askForEnemy();
  }

  override OnUpdateUI(): void {
    const { ui, openFields } = this;
    visible(ui.btnForm, this.isContest);
    ui.btnFight.label = strGet(this.isContest ? FIGHT : DONE);
    for (const cards of [ui.own_form, ui.enemy_form])
      for (const [field, card] of cards.entries()) {
        // In a window with more cards than the target has fields, the surplus ones are hidden.
        visible(card, field < openFields.length);
        card.ShowFinished(!openFields[field], cards === ui.own_form);
      }
    for (const [a, b] of this.mode.swaps) visible(this.swapButton(a, b), this.mode.swapRule(openFields, a, b) !== undefined);
    this.PartUI_Own();
    this.PartUI_Enemy();
  }

  override OnHideWindow(): void {
    this.mBtnSwitchTeam = false;
  }

  // ---- the fields

  private get isContest(): boolean {
    // Rests on the formation type alone, so callers of Open choose the mode with `begForm`.
    return this.mBegForm === FormType.contest1;
  }

  private get fields(): number[] {
    return Array.from({ length: this.mode.fieldsOf(this.mTargetID) }, (_, field) => field);
  }

  /** For each field, whether it is still to be won. */
  private get openFields(): boolean[] {
    const won = this.isContest ? 0 : (ZXActivityMapMgr.Ins.GetInfo(this.mode.mapType)?.nMultiFieldFlag ?? 0);
    // Bit n of the flag stands for field n. With three fields and a flag of 5, which is binary
    // 101, the result is [false, true, false]. Without map data the flag is 0 and all fields are
    // open.
    return this.fields.map((field) => !(won & (1 << field)));
  }

  private ownField(field: number): FieldLineUp {
    // Outside a contest the editor's line-up comes before the saved one, so swaps made there are
    // visible at once.
    const edited = this.isContest ? undefined : this.mode.editor().GetFData(field);
    if (edited) return { power: edited.power, style: edited.style, heroes: edited.cards.map(shownHeroOf) };
    const saved = ZxFormMgr.Ins.GetFInfo(this.mBegForm + field);
    if (!saved) return NOBODY;
    // Ids without a card are dropped, so the remaining heroes move up and their index is no longer
    // their place in the formation.
    const cards = saved.posObj.flatMap((id) => ZxCardMgr.Ins.GetCInfo(id) ?? []);
    return { power: saved.nBattlePower, style: saved.style, heroes: cards.map(shownHeroOf) };
  }

  /** Details of the enemy that have become old while the window is open are still used. */
  private detailsOf(form: number): PlayerInfo | undefined {
    return ZXPlayerMgr.Ins.QueryPlayer(this.mTargetID, form, false);
  }

  private enemyField(field: number): FieldLineUp {
    const details = this.detailsOf(this.mBegForm + field);
    return details ? { power: details.power, style: details.style, heroes: details.CardList } : NOBODY;
  }

  /** Requests the first of the enemy's line-ups that is missing. Returns false if none is. */
  private askForEnemy(): boolean {
    const { mTargetID, mBegForm, isContest } = this;
    const field = this.fields.find((n) => !ZXPlayerMgr.Ins.QueryPlayer(mTargetID, mBegForm + n));
    if (field === undefined) return false;
    const queryType = isContest ? E_QUERY_INFO_TYPE.eQIT_USER : E_QUERY_INFO_TYPE.eQIT_MAP;
    // The last argument is the field counted from 1 for a map, and 0 for a player.
    MsgT7VQ2.CreateUserDetailInfoReq(mTargetID, mBegForm + field, queryType, 0, isContest ? 0 : field + 1).send();
    return true;
  }

  // ---- drawing

  private PartUI_Own(): void {
    const { ui } = this;
    const lineUps = this.fields.map((field) => this.ownField(field));
    for (const [field, lineUp] of lineUps.entries()) ui.own_form[field]?.Show(field, lineUp);
    ui.own_power.text = MainCommon.NumValFormate(powerOf(lineUps));
    showMe({ head: ui.own_head, name: ui.own_name });
  }

  private PartUI_Enemy(): void {
    const { ui } = this;
    // In a contest the portrait and name come from the details of the player's main formation.
    // Without them the whole side is drawn empty, even if line-ups for the fields are there.
    const enemy = this.detailsOf(this.isContest ? FormType.main : this.mBegForm);
    const lineUps = this.fields.map((field) => (enemy ? this.enemyField(field) : NOBODY));
    for (const [field, lineUp] of lineUps.entries()) ui.enemy_form[field]?.Show(field, lineUp);
    ui.enemy_power.text = MainCommon.NumValFormate(powerOf(lineUps));
    const portrait = { head: ui.enemy_head, name: ui.enemy_name };
    if (!enemy) {
      showNobody(portrait);
      return;
    }
    const face = tmpHeadParam.get().SetCardType(enemy.lookface).SetPlayerID(enemy.id).SetSvip(enemy.vip).SetDecorate(enemy.nHeadFrame);
    showPerson(portrait, face, enemy.name, enemy.growthVip);
  }

  // ---- taps

  private swapButton(a: number, b: number): Button | undefined {
    return this.ctr(`btnSwitch${a}${b}`, Button);
  }

  private OnSwap(a: number, towards: number): void {
    this.mBtnSwitchTeam = true;
    // The rule has the last word on the partner, so `b` can differ from the field that the button
    // names.
    const b = this.mode.swapRule(this.openFields, a, towards);
    if (b === undefined) return;
    if (this.isContest) this.saveSwap(this.mBegForm + a, this.mBegForm + b);
    else {
      // Nothing is sent here. The editor holds the new order, and ownField reads it back for the
      // redraw.
      this.mode.editor().SwitchForm(a, b);
      this.PartUI_Own();
    }
  }

  private saveSwap(...kinds: [number, number]): void {
    if (this.mSwitchMsg.busy) {
      errorTip_strGet(SWAP_WAITS);
      return;
    }
    // A field without a saved formation takes part as an empty one, so a line-up can be moved to
    // it.
    const [first, second] = kinds.map((kind) => (ZxFormMgr.Ins.GetFInfo(kind) ?? new FormInfo(kind)).Record);
    // Equal styles and the same heroes in the same places would make the swap pointless, so no
    // request is spent on it.
    if (first.style === second.style && first.posObj.every((id, place) => id === second.posObj[place])) return;
    // The contents change places while the types stay: the first entry has the second line-up's
    // heroes under the first type. The spread makes copies, so the records that were read keep
    // their own type.
    const swapped = [second, first].map((form, n) => ({ ...form, eForm: kinds[n] }));
    this.mSwitchMsg.send(Msgh5new.CreateContest3v3FormSet(swapped));
  }

  private startContest(): void {
    const enemy = this.detailsOf(FormType.main);
    if (!enemy) return;
    // A total of 0 means that no field has a line-up with power. One filled field on each side is
    // enough to start.
    if (!powerOf(this.fields.map((field) => this.enemyField(field)))) errorTip_strGet(ENEMY_HAS_NOBODY);
    else if (!powerOf(this.fields.map((field) => this.ownField(field)))) errorTip_strGet(PLAYER_HAS_NOBODY);
    else {
      ContestMgr.Ins.CreateContestMsg(enemy, Ranking.contest3v3);
      this.SimpleClose();
    }
  }

  private backToEditor(): void {
    const editor = this.mode.editor();
    // The editor stayed as it was drawn before the swaps, so it is refreshed before this window
    // closes.
    editor.PartUI_MyForm(true);
    editor.Refresh();
    this.SimpleClose();
  }
}
