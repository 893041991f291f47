import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { head } from '#game/ui/common/head';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { leadTo } from '#game/ui/leadTo';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { bothSides, SIDES, sideOf } from '../guessing/matchSides';
import { payoutOf } from '../guessing/stakes';
import type { UserServerPkGuessLogInfo } from './records';
import { SidePlayers } from './SidePlayers';
import { duellistParts, loggedLookOf, showDuellist } from './sides';
import { Step } from './steps';
import { WndServerPKMain } from './WndServerPKMain';
import { LOST_PICTURE, WON_PICTURE } from './words';
import { ZXServerPKMgr } from './ZXServerPKMgr';

const GUESS_FAILED = 320000109;
const GUESS_PAYS = 30000000333;
const RESULT = { button: 30000000331, heading: 'ywwd516_1_png' };
const INVITATION = { button: 30000000332, heading: 'ywwd516_2_png' };

const EVENTS = [
  Evt.serverPkStepChanged,
  Evt.serverPkGuessLogArrived,
  Evt.serverPkGuessArrived,
  Evt.serverPkMatchesArrived,
  Evt.serverPkLatestGuess,
  Evt.playerDetailsArrived,
];

const parts = { ...bothSides(duellistParts), g_main: UIComponent, left_time: Label, betStatus: Image, betResult: Label, btnYes: Button };

/** Invites the player to bet on a match. When the match is over, it tells him whether his guess was right. */
export class WndServerPKDuel extends UIBase<typeof parts> {
  static get Ins(): WndServerPKDuel {
    return singleton(this);
  }

  private mIsReady = false;
  private isInviting = false;
  private readonly players = new SidePlayers();

  /** `isReady`: whether it shows the player's own match, and not the one on which he can bet. */
  open(isReady: boolean): void {
    this.mIsReady = isReady;
    UIMgr.Ins.OpenWindow(WND.WndServerPKDuel);
  }

  OnTimer(): void {
    visible(this.ui.left_time, ZXServerPKMgr.Ins.GetStep() !== Step.preparing);
    this.ui.left_time.text = ZXServerPKMgr.Ins.GetRoundTime().left;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
  }

  override OnInit(): void {
    for (const event of EVENTS) this.AddObserver(event, this.OnUpdateUI);
  }

  override AskServer(): void {
    ZXServerPKMgr.Ins.QueryPKGuessLogInfo();
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const model = ZXServerPKMgr.Ins;
    const hasStake = model.GetGuessUserData().u32BetsNum > 0 || model.GetPKGuessLogInfo().nBetsNum > 0;
    this.isInviting = model.GetStep() === Step.guessing && !hasStake;
    const { button, heading } = this.isInviting ? INVITATION : RESULT;
    ui.btnYes.label = strGet(button);
    ui.betStatus.source = heading;

    const decided = this.isInviting ? undefined : model.decidedGuess;
    if (decided) this.showDecided(decided);
    else this.showMatch();
    this.OnTimer();
  }

  override OnHideWindow(): void {
    this.mIsReady = this.isInviting = false;
    this.players.forgetAsked();
  }

  private showMatch(): void {
    const match = ZXServerPKMgr.Ins.GetBatterInfo(this.mIsReady);
    visible(this.ui.g_main, !!match);
    this.ui.betResult.text = '';
    for (const [n, side] of SIDES.entries()) {
      const ui = sideOf(this.ui, side, duellistParts);
      showDuellist(ui, this.players.get(match?.GetInfoIdx(n).idUser), this.isInviting ? 0 : (match?.nWinUser ?? 0));
      ui.win.source = WON_PICTURE;
    }
  }

  private showDecided({ players, idWinner, idBetUser, nBetsNum }: UserServerPkGuessLogInfo): void {
    const payout = payoutOf(nBetsNum, ZXServerPKMgr.Ins.winRate);
    visible(this.ui.g_main, true);
    this.ui.betResult.text = idBetUser === idWinner ? strFormat(GUESS_PAYS, payout) : strGet(GUESS_FAILED);
    for (const [n, side] of SIDES.entries()) {
      const ui = sideOf(this.ui, side, duellistParts);
      const { face, name, growthVip } = loggedLookOf(players[n]);
      ui.head.visible = !!face;
      if (face) head.SetHead(ui.head, face);
      SetUserNameWithGrowthVip(ui.name, name, growthVip);
      ui.win.source = players[n].idUser === idWinner ? WON_PICTURE : LOST_PICTURE;
      visible(ui.win, true);
      visible(ui.gPower, false);
    }
  }

  private OnBtnYes(): void {
    if (this.isInviting) leadTo(() => WndServerPKMain.Ins.Open());
    else this.SimpleClose();
  }
}

/** Above all pages, like the notices of the server battle, since it comes wherever the player is. */
const WITH_NOTICES = WND.WndServerBattleGo - 0.5;
registerWindow('WndServerPKDuel', WndServerPKDuel, parts, {
  uiZIndex: WITH_NOTICES,
  need_black: WITH_NOTICES,
  ani: true,
  opensByItself: true,
});
