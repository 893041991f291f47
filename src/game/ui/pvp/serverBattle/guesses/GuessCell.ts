import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { ComponentEx } from '#core/ui/ComponentEx';
import type { Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { NumValFormate } from '#game/data/text/numberTexts';
import { setComponentGray } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import { showNobody } from '#game/ui/reports/portraits';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { bothSides, SIDES, sideOf } from '../../guessing/matchSides';
import { showParticipant, showServer } from '../drawing';
import { type ServerBattleGroupRecord, serversOf } from '../records';
import { ServerBattleMgr } from '../ServerBattleMgr';
import { Step } from '../steps';

export const GUESSING_CLOSED = 420000563;
const MEMBERS = 420000553;
const SHARE = 420000555;

const sideParts = {
  g_team: UIComponent,
  svr_icon: Image,
  svr_name: Label,
  svr_member: Label,
  svr_power: Label,
  leader_head: Component,
  leader_name: Label,
  leader_power: Label,
  btnGuess: Button,
  Flag: UIComponent,
  rate: Label,
};
const parts = { ...bothSides(sideParts), bar_guess: ProgressBar };

const leaderOf = (idSvr: number) => ServerBattleMgr.Ins.teamOf(idSvr).find(({ bLeader }) => bLeader);

/** A group on the page of guesses: both servers, and the share of the bets that each one has. */
export class GuessCell extends ComponentEx<typeof parts> {
  private idGroup = 0;

  override OnCreate(): void {
    for (const [n, side] of SIDES.entries()) {
      const { btnGuess, g_team, leader_head } = sideOf(this.ui, side, sideParts);
      this.tap(btnGuess, () => this.OnBtnGuess(this.servers[n]));
      this.tap(g_team, () => getWnd('WndServerBattleTeam').Open(this.servers[n]));
      this.tap(leader_head, () => this.OnBtnLeader(this.servers[n]));
    }
  }

  /** The cell is hidden unless the group has two servers. */
  Show(group: ServerBattleGroupRecord | undefined): void {
    this.idGroup = group?.idSvr1 && group.idSvr2 ? group.idGroup : 0;
    visible(this, this.idGroup !== 0);
    if (!this.idGroup) return;
    const { nSvrUserNum1: first = 0, nSvrUserNum2: second = 0 } = ServerBattleMgr.Ins.GetGuessInfo(this.idGroup) ?? {};
    const share = first + second ? Math.floor((100 * first) / (first + second)) : 50;
    this.ui.bar_guess.value = share;
    for (const [n, idSvr] of this.servers.entries()) {
      const side = sideOf(this.ui, SIDES[n], sideParts);
      showTeam(side, idSvr);
      this.PartUI_Guess(side, idSvr);
      side.rate.text = strFormat(SHARE, n ? 100 - share : share);
    }
  }

  private get servers(): number[] {
    const group = ServerBattleMgr.Ins.GetGroupInfo(this.idGroup);
    return group ? serversOf(group) : [];
  }

  private PartUI_Guess({ btnGuess, Flag }: Ui<typeof sideParts>, idSvr: number): void {
    const model = ServerBattleMgr.Ins;
    const backed = this.servers.filter((one) => model.GetUserGuessInfo(this.idGroup, one));
    const isGuessing = model.GetStep() === Step.guessing;
    const isOpen = !backed.length && isGuessing;
    // Before and after the guessing a tap tells the player that it is closed.
    btnGuess.enabled = isOpen || !isGuessing;
    setComponentGray(btnGuess, !isOpen);
    visible(btnGuess, !backed.length || backed.includes(idSvr));
    visible(Flag, isOpen && model.GetUserGuessItem() > 0);
  }

  private OnBtnGuess(idSvr: number): void {
    const step = ServerBattleMgr.Ins.GetStep();
    if (step === Step.guessing) getWnd('WndServerBattleBets').OpenGuess(this.idGroup, idSvr);
    else errorTip_strGet(GUESSING_CLOSED);
    if (step === Step.battle) getWnd('WndServerBattleMap').Open(this.idGroup);
  }

  private OnBtnLeader(idSvr: number): void {
    const leader = leaderOf(idSvr);
    if (leader) getWnd('WndServerBattlePlayer').Open(leader.idUser);
  }
}

function showTeam(ui: Ui<typeof sideParts>, idSvr: number): void {
  const model = ServerBattleMgr.Ins;
  const leader = leaderOf(idSvr);
  const portrait = { head: ui.leader_head, name: ui.leader_name };
  showServer(idSvr, ui.svr_icon, ui.svr_name);
  ui.svr_member.text = strFormat(MEMBERS, model.GetSvrUserList(idSvr).length);
  ui.svr_power.text = NumValFormate(model.powerOfTeam(idSvr));
  ui.leader_power.text = leader ? NumValFormate(leader.nBattlePower) : '';
  if (leader) showParticipant(portrait, leader);
  else showNobody(portrait);
}

registerView('GuessCell', GuessCell, parts, 'ServerBattle_Guess_compSkin');
