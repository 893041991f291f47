import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { s_skin_lottery_award } from '#game/data/tables/s_skin_lottery_award';
import { msUntil } from '#game/model/packedTimes';
import { countdownText } from '#game/model/timeTexts';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { setText } from '#game/ui/common/fill';
import { FlySkinLotteryMgr } from '#game/ui/common/flights/FlySkinLotteryMgr';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { openWaysTo } from '#game/ui/common/openTips';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { showHeld } from '../draws/holdings';
import { PrizeFlights } from '../draws/PrizeFlights';
import { showPrizes } from '../draws/showPrizes';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { SKIN_LOTTERY, USER_SKIN_LOTTERY_AWARD_NUM as SLOTS, type UserSkinLotteryInfo } from './UserSkinLotteryInfo';
import { WndAct_SkinLotteryAward } from './WndAct_SkinLotteryAward';
import { WndAct_SkinLotteryChoice } from './WndAct_SkinLotteryChoice';
import { ZxSkinLotteryMgr } from './ZxSkinLotteryMgr';

const RULES = 440000657;
const ALL_DRAWN = 440000662;
const NO_BOARD = 440000666;
const RESET_FREE = 440000667;
const RESET_PAID = 33000000001;
const DRAW = 440000671;
const CHOOSE_PRIZES = 440000672;
const PLAIN_SLOT = 'ywbg878_1_png';
const CHOSEN_SLOT = 'ywbg878_2_png';

const parts = {
  btnitem: each(Image, 1, SLOTS),
  eft: each(Group, 1, SLOTS),
  icon_item: each(Image, 1, SLOTS),
  num: each(Label, 1, SLOTS),
  pick: each(UIComponent, 1, SLOTS),
  eftes: Group,
  my_icon: Image,
  my_num: Label,
  btnAdd: Button,
  award: Button,
  btnLotteryfree: Button,
  flag_lottery: Image,
  btnReset: Button,
  flush: Label,
  btnCost: Button,
};

const ticket = (): number => s_config.Ins.QueryVal('SKIN_LOTTERY_COST_ITEM_TYPE');
const ticketsADraw = (): number => s_config.Ins.QueryVal('SKIN_LOTTERY_COST_ITEM_NUM');
const resetPrice = (): number => s_config.Ins.QueryVal('SKIN_LOTTERY_REFRESH_COST_EMONEY2');

function prizeOf(id: number): ItemBase | undefined {
  const row = s_skin_lottery_award.Ins.Query(id);
  return row && new ItemBase(row.sk_item_type, row.sk_item_num);
}

/** The skin lottery: a board of sixteen prizes, some of them chosen by the player. Each draw takes one off it. */
export class WndAct_SkinLottery extends ActPage<typeof parts> {
  static get Ins(): WndAct_SkinLottery {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_SkinLottery,
    act: SKIN_LOTTERY,
    countdown: { to: 'end', onTick: () => this.PartUI_Reset() },
    redraw: { acts: 'any', events: [Evt.skinCandidatesChanged1, Evt.skinCandidatesChanged2] },
    rule: RULES,
  };
  /** The prize ids on the board when the draw was requested. */
  private board: readonly number[] = [];
  private readonly flights = new PrizeFlights(() => FlySkinLotteryMgr.Ins);
  private readonly rolling = new RequestGuard(Evt.skinLotteryChanged);

  Open(): void {
    this.OpenWnd();
  }

  /** Slots that are still to be drawn; 0 while the page is hidden. */
  GetLeftLoNum(): number {
    return (this.curSkin && this.record?.undrawnSlots) || 0;
  }

  GetFlag(): boolean {
    const { record } = this;
    return !!record?.hasBoard && record.undrawnSlots > 0 && CheckItemNum(ticket(), ticketsADraw());
  }

  PlayAni(results: readonly ItemBase[]): void {
    if (!this.curSkin || !this.record) return;
    const slots = this.board.map((id, index) => ({ prize: prizeOf(id), control: this.ui.eft[index + 1] }));
    this.flights.play({ results, slots, from: this.ui.eftes }, () => {
      if (results.length) showPrizes(results);
      this.redraw();
    });
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnLotteryfree, () => this.OnBtnLottery());
    this.tap(ui.btnitem, (slot) => this.OnBtnSlot(slot - 1));
    this.tap(ui.btnReset, () => this.OnBtnFreeReset());
    this.tap(ui.btnCost, () => this.OnBtnPaidReset());
    this.tap(ui.btnAdd, () => openWaysTo(ticket()));
    this.tap(ui.award, () => WndAct_SkinLotteryAward.Ins.Open());
  }

  override OnInit(): void {
    this.AddObserver(Evt.skinLotteryChanged, this.PartUI_Cost);
    this.subscriptions.on(AttrObser, ticket(), this.PartUI_Cost);
  }

  override OnUpdateUI(): void {
    this.PartUI_Slots();
    this.PartUI_Cost();
  }

  override OnHideWindow(): void {
    this.flights.cancel();
    this.board = [];
    // They may be open when the lottery ends.
    for (const dialog of [WND.WndBuyLotteryCost, WND.WndAct_SkinLotteryChoice]) UIMgr.Ins.CloseWindow(dialog);
  }

  private get record(): UserSkinLotteryInfo | undefined {
    return ZxSkinLotteryMgr.Ins.GetUserSkinLotteryInfo();
  }

  private PartUI_Slots(): void {
    const { ui, record } = this;
    if (!record) return;
    for (const [slot, ground] of ui.btnitem.entries()) {
      const id = record.idAwardsArr[slot - 1];
      const prize = prizeOf(id);
      for (const part of [ui.eft[slot], ui.icon_item[slot], ui.num[slot]]) visible(part, !!id);
      ground.source = id && record.idChoiceAwards.includes(id) ? CHOSEN_SLOT : PLAIN_SLOT;
      visible(ui.pick[slot], record.isDrawn(slot - 1));
      if (!prize) continue;
      ui.icon_item[slot].source = IconInfoMgr.Ins.QueryAny(prize.itemType);
      ui.num[slot].text = String(prize.itemNum);
    }
  }

  private PartUI_Cost(): void {
    const { ui, record } = this;
    if (!record) return;
    showHeld(ui.my_icon, ui.my_num, ticket());
    setText(ui.btnCost, 'cost_num', resetPrice());
    ui.btnLotteryfree.label = strGet(record.hasBoard ? DRAW : CHOOSE_PRIZES);
    visible(ui.flag_lottery, this.GetFlag());
    this.PartUI_Reset();
  }

  private PartUI_Reset(): void {
    const { ui, record } = this;
    if (!record) return;
    const wait = record.hasBoard ? ZxSkinLotteryMgr.Ins.GetLeftRefreshTime() : 0;
    ui.btnReset.enabled = !wait;
    visible(ui.flush, wait > 0);
    ui.flush.text = countdownText(wait);
  }

  private OnBtnLottery(): void {
    const { record } = this;
    if (!record || this.flights.busy) return;
    if (!record.hasBoard) WndAct_SkinLotteryChoice.Ins.OpenForBoard(true);
    else if (!record.undrawnSlots) errorTip_strGet(ALL_DRAWN);
    else if (CheckItemNum(ticket(), ticketsADraw(), true)) {
      this.board = record.idAwardsArr;
      const mostDraws = Math.min(record.undrawnSlots, Math.floor(amountHeld(ticket()) / ticketsADraw()));
      getWnd('WndBuyLotteryCost').Open(ticket(), ticketsADraw(), mostDraws * ticketsADraw(), ticketsADraw());
    }
  }

  private OnBtnSlot(index: number): void {
    const { record } = this;
    if (!record) return;
    if (record.hasBoard) {
      const prize = prizeOf(record.idAwardsArr[index]);
      if (prize) getWnd('WndTipItemInfo').OpenFor(prize.itemType);
      return;
    }
    WndAct_SkinLotteryChoice.Ins.OpenForBoard(!record.idChoiceAwards[index]);
  }

  private OnBtnFreeReset(): void {
    if (!this.mayReset() || ZxSkinLotteryMgr.Ins.GetLeftRefreshTime()) return;
    askToReset(RESET_FREE, () => this.roll())
      .SetCheckType(ConfirmKey.skinLotteryReset)
      .OpenWnd();
  }

  private OnBtnPaidReset(): void {
    if (this.mayReset()) askToReset(RESET_PAID, () => CheckItemNum(Item.diamonds, resetPrice(), true) && this.roll(true)).OpenWnd();
  }

  /** Whether the player can reset the board. If there is none, he is told. */
  private mayReset(): boolean {
    const { record } = this;
    if (!record || this.flights.busy) return false;
    if (!record.hasBoard) errorTip_strGet(NO_BOARD);
    return record.hasBoard;
  }

  private roll(paid = false): void {
    this.rolling.send(MsgCommon.UserRandomSkinAwardReq(Number(paid)));
  }
}

const askToReset = (question: number, reset: () => void) => tmpConfirmInfo.get().SetBtnNum(2).SetContent(strGet(question)).SetCbFunc(reset);

function hasHubDot(): boolean {
  const { Ins: page } = WndAct_SkinLottery;
  return !!page.info && msUntil(page.info.endTime) > 0 && page.GetFlag();
}

registerWindow('WndAct_SkinLottery', WndAct_SkinLottery, parts);
registerActs(SKIN_LOTTERY, { page: 'WndAct_SkinLottery', passDot: hasHubDot });
