import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { s_crazy_lottery, type s_crazy_lottery_item } from '#game/data/tables/s_crazy_lottery';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { NormalMap, TeamLev, TrialTower } from '#game/flag/check';
import { BitTest } from '#game/model/bits';
import { msUntilSrvDay } from '#game/model/time';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { tmpCardParam } from '#game/ui/common/CardParam';
import { CardPortrait } from '#game/ui/common/CardPortrait';
import { partOf, setImage, show } from '#game/ui/common/fill';
import { setComponentGray } from '#game/ui/common/main/colours';
import { hasPaid } from '#game/ui/common/money';
import { openRules } from '#game/ui/common/openTips';
import { getWnd } from '#game/ui/getWnd';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { MapType } from '#wire/MapType';
import { UserRecord } from '#wire/UserRecord';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { tellOver } from '../frame/page/ending';
import { WndActBack } from '../frame/WndActBack';
import { bestOf, CrazyUnlock, crazyRow, crazyState, DAYS, PAID_TYPE, ROUNDS } from './crazyRounds';
import { Wnd_ShowGetCard } from './Wnd_ShowGetCard';
import { ChooseKind, WndChooseConfirm } from './WndChooseConfirm';

const RULES = 510000404;
const ROUND_NOT_OPEN = 320000087;
const DRAW = 320000156;
const TAKE = 310000519;
const CLAIMED = 10100606;
const RECHARGE = 20008226;
const ROUND_PICTURES = { current: 'ywbg816_1_png', ahead: 'ywbg816_2_png', passed: 'ywbg816_3_png' };
const MET = 0x007a01;
const NOT_MET = 0xff0000;

const parts = {
  prg0: ProgressBar,
  round: each(Image, 0, ROUNDS - 1),
  desc3: Label,
  desc4: Label,
  /** Each of these has the parts "btn", "card", "bg" and "img_type". */
  lottery: each(Component, 0, 4),
  rule: Button,
  checkSkip: CheckBox,
};

/** The crazy ten-draw of a new server: in each of five rounds the player looks at five ten-draws, and keeps one. */
export class Wnd_Crazy_Ten extends ActPage<typeof parts> {
  static get Ins(): Wnd_Crazy_Ten {
    return singleton(this);
  }

  static override readonly keptAtRelogin = [...ActPage.keptAtRelogin, 'skipsShow'];

  protected readonly spec: PageSpec = {
    window: WND.Wnd_Crazy_Ten,
    act: 0,
    countdown: { to: () => msUntilSrvDay(DAYS + 1), label: 'left_time0' },
    atEnd: 'stay',
  };
  /** The round that the player looks at; 0 for the current one. */
  private viewed = 0;
  private giftType = 0;
  private skipsShow = false;
  private readonly drawing = new RequestGuard([Evt.userRecordArrived, UserRecord.crazyLottery]);

  /** The ten-draw has no record among the activities. */
  override get info(): undefined {
    return undefined;
  }

  /** The draw type of the last request; 0 for none. */
  GetGiftType(): number {
    return this.giftType;
  }

  /** The current round. */
  GetPro(): number {
    return crazyState().round;
  }

  /** Whether the player has reached what unlocks the draw. */
  AchieveGet({ sk_unlock_type, sk_unlock_val }: s_crazy_lottery_item): boolean {
    const tests = { [CrazyUnlock.mainLine]: NormalMap, [CrazyUnlock.teamLevel]: TeamLev, [CrazyUnlock.trialTower]: TrialTower };
    return sk_unlock_type in tests && tests[sk_unlock_type as CrazyUnlock](sk_unlock_val).bOpen;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.round, (i) => this.OnBtnRound(i + 1));
    this.tap(ui.rule, () => openRules(RULES));
    this.AddCtrlLsn(ui.checkSkip, this.OnSkipChanged, Events.CHANGE);
    for (const [c, column] of ui.lottery.entries()) {
      this.tap(partOf(column, 'btn'), () => this.OnBtnDraw(c + 1));
      this.tap(partOf(column, 'card'), () => this.OnBtnCard(c + 1));
    }
  }

  override OnInit(): void {
    this.ui.checkSkip.selected = this.skipsShow;
    this.AddObserver(Evt.userRecordArrived, this.OnRecord);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const { round } = crazyState();
    this.viewed ||= Math.min(round, ROUNDS);
    const rows = s_crazy_lottery.Ins.QueryByRound(this.viewed);
    if (!rows?.length) return;
    ui.prg0.value = (100 / ROUNDS) * round;
    for (const [i, button] of ui.round.entries())
      button.source = ROUND_PICTURES[i + 1 < round ? 'passed' : i + 1 > round ? 'ahead' : 'current'];
    this.PartUI_Unlock(rows[0]);
    for (const [c, column] of ui.lottery.entries()) if (rows[c]) this.PartUI_Column(column, rows[c]);
  }

  override OnHideWindow(): void {
    this.viewed = this.giftType = 0;
  }

  /** Odd rounds are unlocked by floors of the trial tower, even ones by stages of the main line. */
  private PartUI_Unlock(row: s_crazy_lottery_item): void {
    const { desc3, desc4 } = this.ui;
    const mapType = row.sk_round % 2 ? MapType.trialTower : MapType.mainLine;
    desc3.text = row.sk_desc;
    desc4.text = `${s_sgmap.Ins.numberOf(ZXActivityMapMgr.Ins.GetPassMapbyAType(mapType), mapType)}/${row.sk_desc_num}`;
    desc3.textColor = desc4.textColor = this.AchieveGet(row) ? MET : NOT_MET;
  }

  private PartUI_Column(column: Component, { sk_type: type, sk_package }: s_crazy_lottery_item): void {
    const { btn, card } = column.parts;
    if (!(btn instanceof Button && card instanceof Component) || !s_gift.Ins.Query(sk_package).length) return;
    const { round, drawnBits, taken } = crazyState();
    const isPast = this.viewed < round;
    const isRevealed = isPast || BitTest(drawnBits, type);
    const isClosed = isPast || !!taken;
    visible(card, isRevealed);
    for (const part of ['bg', 'img_type']) show(column, part, !isRevealed);
    setImage(column, 'img_type', `ywbg815_${type}_png`);
    if (isRevealed) {
      const { itemType, quality } = bestOf(sk_package);
      CardPortrait.SetParam(
        card,
        tmpCardParam.get().SetType(itemType).SetStar(quality).SetLev(1).SetName(s_item_type.Ins.QueryName(itemType)),
      );
    }
    btn.label = strGet(isClosed ? CLAIMED : type === PAID_TYPE && !hasPaid() ? RECHARGE : isRevealed ? TAKE : DRAW);
    btn.touchEnabled = !isClosed;
    setComponentGray(btn, isClosed);
  }

  private OnRecord(): void {
    this.viewed = 0;
    this.OnUpdateUI();
  }

  private OnSkipChanged(): void {
    this.skipsShow = this.ui.checkSkip.selected;
  }

  private OnBtnRound(round: number): void {
    if (round > this.GetPro()) errorTip_strGet(ROUND_NOT_OPEN);
    else {
      this.viewed = round;
      this.OnUpdateUI();
    }
  }

  private OnBtnCard(type: number): void {
    WndActBack.Ins.SlipBack(false);
    Wnd_ShowGetCard.Ins.OpenGift(type, this.viewed);
  }

  private OnBtnDraw(type: number): void {
    const { round, drawnBits, taken } = crazyState();
    const row = crazyRow(round, type);
    if (msUntilSrvDay(DAYS + 1) <= 0) tellOver();
    else if (type === PAID_TYPE && !hasPaid()) getWnd('WndRmbMain').Open();
    else if (taken || this.viewed !== round) return;
    else if (!BitTest(drawnBits, type)) this.draw(type);
    else if (row && this.AchieveGet(row)) WndChooseConfirm.Ins.Open(ChooseKind.take, type, taken);
    else if (row) WndChooseConfirm.Ins.Open(ChooseKind.locked, row.sk_unlock_type);
  }

  /**
   * The server need not send the result, which is the package of this type: an empty list of the lottery manager fills itself from there.
   */
  private draw(type: number): void {
    if (!this.drawing.send(MsgCommon.CreateUserCrazyLotteryReqReq(type, 0))) return;
    ZXLotteryMgr.Ins.ClsMLInfoList();
    this.giftType = type;
    if (this.skipsShow) {
      WndActBack.Ins.SlipBack(false);
      getWnd('WndLotteryGet2').Open(true, false);
    } else getWnd('WndLotteryShow').Open(false);
  }
}

registerWindow('Wnd_Crazy_Ten', Wnd_Crazy_Ten, parts, { need_black: true, ani: true });
