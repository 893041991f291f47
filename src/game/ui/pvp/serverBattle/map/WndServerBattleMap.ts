/*
 * Shows one group's map with its two servers, the holders of the positions, the skill console and
 * the timers. Open picks the group, the arrows move to its neighbours, and both ways request the
 * positions, whose arrival redraws the map. Controls are numbered by slot and data by position,
 * and positionIn translates between them for drawing, tapping and scrolling. The view is scrolled
 * to the player's front line once the content has its height.
 */
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_server_battle_pos } from '#game/data/tables/s_server_battle_pos';
import { MsgCommon } from '#game/msg/MsgCommon';
import { openRules, openSkillTip } from '#game/ui/common/openTips';
import { WND } from '#game/ui/windows';
import { callLater } from '#platform/time/Ticker';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { watch } from '#platform/ui/skin/watch';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { bothSides, SIDES, sideOf } from '../../guessing/matchSides';
import { showServer, timeLeftText } from '../drawing';
import { POSITIONS } from '../positions';
import { type ServerBattleGroupRecord, serversOf } from '../records';
import { ServerBattleMgr } from '../ServerBattleMgr';
import { WndServerBattleBuff } from '../team/WndServerBattleBuff';
import { MapSlot } from './MapSlot';
import { consoleParts, showConsole } from './skillConsole';
import { WndServerBattleCenter } from './WndServerBattleCenter';
import { WndServerBattlePos } from './WndServerBattlePos';

const RULES = 320000617;
const POSITIONS_HELD = 320000631;
const NEXT_ATTACK = 320000635;

const sideParts = { svr_icon: Image, svr_name: Label, myself: UIComponent, pos_num: Label };
const parts = {
  ...bothSides(sideParts),
  ...consoleParts,
  scr: Scroller,
  p: each(MapSlot, 1, POSITIONS),
  g_console: UIComponent,
  tw_show: TweenGroup,
  tw_hide: TweenGroup,
  personal_win_num: Label,
  g_atk_time: UIComponent,
  atk_time: Label,
  left_time: Label,
  btnL: Button,
  btnR: Button,
  btnRule: Button,
  btnMyCenter: Button,
  btnConsoleStretch: Button,
};

/** The map of a group. The player's own server is always at the bottom: the map is turned if it is the group's second server. */
export class WndServerBattleMap extends UIBase<typeof parts> {
  static get Ins(): WndServerBattleMap {
    return singleton(this);
  }

  /**
   * 0 means no group. Drawing, requests and taps all read this, so it must change before they run.
   */
  private mIDGroup = 0;
  private mShowConsole = true;
  /**
   * Stops the watch on the content height; undefined while none is running.
   */
  private endWatch?: () => void;

  /** Opens the map of a group. By default this is the player's own group, or the first one of the round. */
  Open(idGroup = 0): void {
    const model = ServerBattleMgr.Ins;
    // A 0 falls through to the player's own group, then to the first group. If there is neither,
    // the result is 0 and the window is not opened.
    this.mIDGroup = idGroup || ((model.ownGroup ?? model.groupsOf().at(0))?.idGroup ?? 0);
    this.mShowConsole = true;
    if (this.mIDGroup) UIMgr.Ins.OpenWindow(WND.WndServerBattleMap);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnRule, () => openRules(RULES));
    this.tap(ui.btnL, () => this.OnBtnGroup(-1));
    this.tap(ui.btnR, () => this.OnBtnGroup(1));
    this.tap(ui.btnMyCenter, () => WndServerBattleCenter.Ins.Open());
    this.tap(ui.btnConsoleStretch, () => this.OnBtnConsoleStretch());
    this.tap(ui.btnbuff, () => WndServerBattleBuff.Ins.Open());
    this.tap(ui.btnExtraBuff, (n) => openSkillTip(ServerBattleMgr.Ins.extraSkills[n]));
    // A slot's number is not its position when the map is turned, so it is translated at the tap.
    this.tap(ui.p, (slot) => WndServerBattlePos.Ins.Open(this.mIDGroup, this.positionIn(slot)));
  }

  override OnInit(): void {
    const { ui } = this;
    this.AddObserver(Evt.serverBattlePositionsArrived, this.OnUpdateUI);
    this.AddObserver(Evt.serverBattleSkillsChanged, this.PartUI_Console);
    this.AddObserver(Evt.serverBattleOwnRecordRead, this.PartUI_Wins);
    this.askForGroup();
    // Ends an earlier watch first, so that two never run at once.
    this.endWatch?.();
    // The height can still change after opening, as the content is laid out. Each change moves the
    // view again, because the scroll limit depends on it.
    this.endWatch = ui.scr.viewport && watch(ui.scr.viewport, 'contentHeight', () => this.focusView());
    this.focusView();
    // Puts the hiding animation back to its start, in keeping with mShowConsole, which Open sets
    // to true.
    ui.tw_hide.seek(0);
  }

  override OnUpdateUI(): void {
    this.PartUI_Header();
    this.PartUI_Console();
    this.PartUI_Wins();
    // Each control asks for the position it stands for, so turning the map changes the data shown
    // and not the layout.
    for (const [slot, control] of this.ui.p.entries()) control.Show(this.mIDGroup, this.positionIn(slot));
    this.OnTimer();
  }

  OnTimer(): void {
    const { ui } = this;
    const cooldown = ServerBattleMgr.Ins.GetTimeAckCD();
    // The cooldown is visible just while time is left; at 0 the old text stays, but hidden.
    visible(ui.g_atk_time, cooldown > 0);
    if (cooldown > 0) ui.atk_time.text = strFormat(NEXT_ATTACK, cooldown);
    ui.left_time.text = timeLeftText(ServerBattleMgr.Ins.GetTimeBattleLeft());
  }

  override OnHideWindow(): void {
    // Without this, changes of height would go on scrolling a closed window.
    this.endWatch?.();
    this.endWatch = undefined;
  }

  ReloginClearData(): void {
    this.mIDGroup = 0;
    this.mShowConsole = true;
  }

  private PartUI_Header(): void {
    const { ui, mIDGroup } = this;
    const model = ServerBattleMgr.Ins;
    const group = model.GetGroupInfo(mIDGroup);
    visible(ui.btnL, !!this.groupBeside(-1));
    visible(ui.btnR, !!this.groupBeside(1));
    // While the group is unknown the list is empty and both headers keep what they showed.
    // Otherwise index 0 is the group's first server and 1 its second.
    for (const [n, idSvr] of (group ? serversOf(group) : []).entries()) {
      const { svr_icon, svr_name, myself, pos_num } = sideOf(ui, SIDES[n], sideParts);
      showServer(idSvr, svr_icon, svr_name, myself);
      pos_num.text = strFormat(POSITIONS_HELD, model.positionsOf(mIDGroup, idSvr).length);
    }
  }

  private PartUI_Console(): void {
    // The console belongs to players who can fight in the group on display, so moving to another
    // group can hide it.
    visible(this.ui.g_console, ServerBattleMgr.Ins.IsCanBattle(this.mIDGroup));
    showConsole(this.ui);
  }

  private PartUI_Wins(): void {
    this.ui.personal_win_num.text = String(ServerBattleMgr.Ins.GetSelfInfo().nWinCount);
  }

  private OnBtnGroup(step: number): void {
    const beside = this.groupBeside(step);
    if (!beside) return;
    // The new group is stored first, since both the request and the drawing read it.
    this.mIDGroup = beside.idGroup;
    this.askForGroup();
    this.OnUpdateUI();
    // Scrolls later rather than at once, after the work of this tap is done.
    callLater(this.focusView, this);
  }

  private OnBtnConsoleStretch(): void {
    const { tw_show, tw_hide } = this.ui;
    // Flipped first, so below it already means the new state. The first tap after opening makes it
    // false: the showing animation is stopped and the hiding one plays.
    this.mShowConsole = !this.mShowConsole;
    this.StopUITween(this.mShowConsole ? tw_hide : tw_show);
    this.PlayUITween(this.mShowConsole ? tw_show : tw_hide, 0);
  }

  private askForGroup(): void {
    ServerBattleMgr.Ins.QueryAllUserInfo();
    MsgCommon.ServerBattlePosInfoList(this.mIDGroup).send();
  }

  private groupBeside(step: number): ServerBattleGroupRecord | undefined {
    const groups = ServerBattleMgr.Ins.groupsOf();
    // Before the first group or after the last one the index leaves the array and the result is
    // undefined, which hides the arrow. In a list of three, the last group has index 2, and 2 + 1
    // finds nothing.
    return groups[groups.findIndex(({ idGroup }) => idGroup === this.mIDGroup) + step];
  }

  private positionIn(slot: number): number {
    const model = ServerBattleMgr.Ins;
    // True if the player's server is the group's second one. The slots are then exchanged for
    // their mirror positions.
    const isMirrored = model.isOwnServer(model.GetGroupInfo(this.mIDGroup)?.idSvr2 ?? 0);
    return isMirrored ? s_server_battle_pos.Ins.QueryMirrorPos(slot) : slot;
  }

  /** Scrolls until the front line of the player's server is in the middle of the screen. */
  private focusView(): void {
    const { scr, p } = this.ui;
    const { viewport, stage } = scr;
    const model = ServerBattleMgr.Ins;
    // Players who cannot fight in this group have no front line here, so their scroll position is
    // left alone.
    if (!viewport || !stage || !model.IsCanBattle(this.mIDGroup)) return;
    const own = model.positionsOf(this.mIDGroup, model.GetSelfInfo().nSvrID);
    // Slot 1 is included even if it is not held. Math.min of an empty list would be Infinity and
    // spoil the scroll position.
    const front = [...p.entries()].filter(([slot]) => slot === 1 || own.includes(this.positionIn(slot)));
    // A smaller y is higher up, so this is the foremost of the slots held.
    const top = Math.min(...front.map(([, control]) => control.y));
    // Keeps the result within the content. With a content of 2000 and a scroller and stage of 1000
    // each, a top of 900 scrolls to 400, 300 gives -200 and so 0, and 1800 is cut from 1300 to
    // 1000.
    viewport.scrollV = Math.max(0, Math.min(viewport.contentHeight - scr.height, top - stage.stageHeight / 2));
  }
}

registerWindow('WndServerBattleMap', WndServerBattleMap, parts);
