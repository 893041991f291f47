import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ServerPKGuessFlag } from '#game/flag/pvp/ServerPKGuessFlag';
import type { PlayerInfo } from '#game/model/PlayerInfo';
import type { Heard } from '#game/msg/EventData';
import { SetUserNameWithGrowthVip, setComponentGray } from '#game/ui/common/main/colours';
import { IsMe } from '#game/ui/common/main/players';
import { SetLeagueMedalIcon } from '#game/ui/family/league/leagueMedal';
import type { CardTypes } from '#game/ui/formation/bonds/campBonds';
import { showBond } from '#game/ui/formation/bonds/showBond';
import { OnLeagueInfo } from '#game/ui/formation/lineUp/leagueBadges';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import {
  bothSides,
  lineUpParts,
  matchPageParts,
  SIDES,
  type Side,
  shareParts,
  showLineUp,
  showShares,
  sideOf,
} from '../guessing/matchSides';
import { guessRefusal } from './guessRefusal';
import type { ServerPKMatchInfo } from './records';
import { replayMatch } from './replay';
import { SidePlayers } from './SidePlayers';
import { duellistParts, showDuellist } from './sides';
import { Step } from './steps';
import { WndPK_Master_Record } from './WndPK_Master_Record';
import { WndServerPKBets } from './WndServerPKBets';
import { WndServerPKGuessRecord } from './WndServerPKGuessRecord';
import { roundName, vacantName } from './words';
import { ZXServerPKMgr } from './ZXServerPKMgr';

const GUESS_PLACED = 320000104;
const GUESS = 320000105;
const BEATEN_IN = 320000122;

const GUESS_EVENTS = [Evt.serverPkGuessCountsArrived, Evt.serverPkLatestGuess, Evt.serverPkGuessLogArrived, Evt.serverPkGuessArrived];

const sideParts = {
  ...duellistParts,
  ...lineUpParts,
  name2: Label,
  btnGay: Button,
  job: UIComponent,
  jobIcon: Image,
  btnGuess: Button,
  btnGuessFlag: UIComponent,
};

const parts = {
  ...bothSides(sideParts),
  ...matchPageParts,
  ...shareParts,
  gRound: UIComponent,
  btnReocrd: Button,
  btnForm: Button,
  btnGuessRecord: Button,
  guess_point: Label,
  guess_point_icon: Image,
};

/** Two tabs of the server PK use this window: the player's own latest match, and the latest match on which he can bet. */
export class WndServerPKBatter extends UIBase<typeof parts> {
  static get Ins(): WndServerPKBatter {
    return singleton(this);
  }

  private mIsReady = false;
  private mPosObj: Partial<Record<Side, CardTypes>> = {};
  private readonly players = new SidePlayers();
  private readonly subscriptions = new Subscriptions(this);

  /** `isReady`: whether it shows the player's own match. */
  Open(isReady: boolean): void {
    this.mIsReady = isReady;
    UIMgr.Ins.OpenWindow(WND.WndServerPKBatter);
  }

  OnTimer(): void {
    const { ui } = this;
    const { name, step, left, isEnd } = ZXServerPKMgr.Ins.GetRoundTime();
    visible(ui.btnForm, ZXServerPKMgr.Ins.ShowForm());
    visible(ui.gRound, !isEnd);
    ui.cur_round.text = isEnd ? '' : name;
    ui.left_time.text = isEnd ? left : step + left;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    for (const side of SIDES) {
      this.tap(ui[`${side}btnGay`], () => getWnd('WndFormGay').Open(this.mPosObj[side] ?? {}));
      this.tap(ui[`${side}jobIcon`], () => OnLeagueInfo(this.playerOf(side)?.medalLev ?? 0));
      this.tap(ui[`${side}btnGuess`], () => this.OnBtnGuess(side));
    }
    this.tap(ui.btnReocrd, () => WndPK_Master_Record.Ins.Open());
    this.tap(ui.btnReplay, () => replayMatch(this.mInfo));
    this.tap(ui.btnForm, () => getWnd('WndForm').Open(FormType.serverPk));
    this.tap(ui.btnGuessRecord, () => this.OnBtnGuessRecord());
  }

  override OnInit(): void {
    this.players.forgetAsked();
    for (const event of [Evt.serverPkMatchesArrived, Evt.playerDetailsArrived]) this.AddObserver(event, this.OnUpdateUI);
    for (const event of GUESS_EVENTS) this.AddObserver(event, this.PartUI_Guess);
    this.AddObserver(Evt.formationRead, this.OnFormSaved);
    this.subscriptions.onFlag(ServerPKGuessFlag.Ins, this.OnFlag);
  }

  override AskServer(): void {
    ZXServerPKMgr.Ins.QueryPkGuessNumInfo();
    ZXServerPKMgr.Ins.QueryPKGuessLogInfo();
  }

  override OnUpdateUI(): void {
    const { ui, mInfo: match } = this;
    const isBeaten = this.mIsReady && !!match?.nWinUser && !IsMe(match.nWinUser);
    visible(ui.btnReplay, !!match?.nWinUser);
    visible(ui.g_ready, this.mIsReady);
    ui.tip_fail.text = isBeaten ? strFormat(BEATEN_IN, roundName(match.nRound)) : '';
    visible(ui.g_main, !!match);
    visible(ui.no_data, !match);
    for (const side of SIDES) this.showSide(side);
    this.PartUI_Guess();
    this.OnTimer();
  }

  ReloginClearData(): void {
    this.mIsReady = false;
    this.mPosObj = {};
    this.players.forgetAsked();
  }

  private get mInfo(): ServerPKMatchInfo | undefined {
    return ZXServerPKMgr.Ins.GetBatterInfo(this.mIsReady);
  }

  private idOf(side: Side): number {
    const { mInfo: match } = this;
    return (this.mIsReady ? match?.GetInfo(side === 'L_') : match?.GetInfoIdx(SIDES.indexOf(side)))?.idUser ?? 0;
  }

  private playerOf(side: Side): PlayerInfo | undefined {
    return this.players.get(this.idOf(side));
  }

  private showSide(side: Side): void {
    const ui = sideOf(this.ui, side, sideParts);
    const player = this.playerOf(side);
    const cardTypes = showLineUp(ui, player);
    this.mPosObj[side] = cardTypes;
    showDuellist(ui, player, this.mInfo?.nWinUser ?? 0);
    SetUserNameWithGrowthVip(ui.name2, player?.name ?? vacantName(), player?.growthVip);
    SetLeagueMedalIcon(player?.medalLev ?? 0, ui.jobIcon, ui.job);
    visible(ui.btnGay, !!player);
    showBond(ui.btnGay, cardTypes);
  }

  private PartUI_Guess(): void {
    const { ui } = this;
    const model = ZXServerPKMgr.Ins;
    visible(ui.g_guess, !this.mIsReady);
    if (this.mIsReady) return;
    const { u32PossessNum, u32BetsNum, idBetsUser } = model.GetGuessUserData();
    const { nBetUserNum1, nBetUserNum2 } = model.GetGuessNumInfo();
    const isPlaced = model.GetStep() === Step.guessing && u32BetsNum > 0;
    visible(ui.btnGuessRecord, model.GetPKGuessLogList().length > 0);
    ui.guess_point.text = String(u32PossessNum);
    ui.guess_point_icon.source = model.pointIcon;
    for (const side of SIDES) {
      const isBacked = isPlaced && this.idOf(side) === idBetsUser;
      ui[`${side}btnGuess`].label = strGet(isBacked ? GUESS_PLACED : GUESS);
      setComponentGray(ui[`${side}btnGuess`], isPlaced && !isBacked);
    }
    showShares(ui, nBetUserNum1, nBetUserNum2);
    this.OnFlag();
  }

  private OnFlag(): void {
    for (const side of SIDES) visible(this.ui[`${side}btnGuessFlag`], ServerPKGuessFlag.Ins.GetFlag());
  }

  private OnFormSaved({ data: form }: Heard<'formationRead'>): void {
    if (form !== FormType.serverPk || !this.mIsReady || !this.mInfo) return;
    this.players.ask(this.idOf('L_'));
    ZXServerPKMgr.Ins.QueryPkGuessNumInfo();
  }

  private OnBtnGuess(side: Side): void {
    const state = ZXServerPKMgr.Ins.GetGuessUserData();
    const player = this.playerOf(side);
    const refusal = guessRefusal(ZXServerPKMgr.Ins.GetStep(), state, !!player);
    if (refusal) errorTip_strGet(refusal);
    else if (refusal === undefined && player) WndServerPKBets.Ins.OpenGuess(state, player);
  }

  private OnBtnGuessRecord(): void {
    ZXServerPKMgr.Ins.QueryPKGuessLogInfo();
    WndServerPKGuessRecord.Ins.OpenGuess();
  }
}

registerWindow('WndServerPKBatter', WndServerPKBatter, parts);
