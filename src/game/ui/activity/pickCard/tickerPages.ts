/** The rune mine and the talent box: lotteries with a shop, whose logs run by on the page. */

import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { type NoParts, type Parts, rows, type Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import { msUntil } from '#game/model/packedTimes';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { UIEffect } from '#game/ui/common/UIEffect';
import { WND } from '#game/ui/windows';
import { HOUR_S, SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { List } from '#platform/ui/list/List';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { DrawLog } from '../draws/DrawLog';
import { toTheMinute } from '../draws/drawTimes';
import { showHeld } from '../draws/holdings';
import { LogTicker } from '../draws/LogTicker';
import { askForLog, newestFirst } from '../draws/publicLog';
import type { PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { WndActMain } from '../frame/WndActMain';
import { WndShopSingleActivity } from '../shops/bannerShopPages';
import { BOX_EFFECT, type DrawEffect, playIdle, playResultOnce } from './DrawEffect';
import { WndAct_RunemineLog, WndAct_TalentBoxLog } from './logWindows';
import { PickCardPage } from './PickCardPage';
import { IsFree, isCovered, isFreeNow, Lottery, paymentOf, showFreeDraws, showPayment, type Ways, WITH_FREE_BUTTON } from './payment';
import { WndAct_RunemineTbl, WndAct_TalentBox_LogTbl, WndAct_TalentBox_tbl } from './rows';
import { ENDS_SOON } from './WndActLoopConfirm';

interface TickerLottery {
  readonly window: number;
  readonly act: number;
  readonly lottery: number;
  readonly logType: number;
  readonly logWindow: () => { Open(): void };
  /** The item whose amount is shown, and the activity that brings more of it. */
  readonly itemType: number;
  readonly source: number;
  readonly shopType: number;
  readonly rule: number;
  readonly effect: DrawEffect;
}

const RUNE_MINE: TickerLottery = {
  window: WND.WndAct_Runemine,
  act: 636,
  lottery: Lottery.runeMine,
  logType: DrawLog.runeMine,
  logWindow: () => WndAct_RunemineLog.Ins,
  itemType: Item.runePick,
  source: 160,
  shopType: 203,
  rule: 10000273,
  effect: { name: 'hsqy', idle: 'hsqy1', result: 'hsqy2' },
};

const TALENT_BOX: TickerLottery = {
  window: WND.WndAct_TalentBox,
  act: 638,
  lottery: Lottery.talentBox,
  logType: DrawLog.talentBox,
  logWindow: () => WndAct_TalentBoxLog.Ins,
  itemType: Item.talentKey,
  source: 162,
  shopType: 207,
  rule: 10000222,
  effect: BOX_EFFECT,
};

const parts = {
  ani: Group,
  ListLog: List,
  btnMoreLog: Button,
  my_icon: Image,
  my_num: Label,
  btnAdd: Button,
  btnShop: Button,
  flag_shop: Image,
  free_time: Label,
  btnLottery1: Button,
  btnLottery10: Button,
  flag_lottery1: Image,
  flag_lottery10: Image,
};

abstract class TickerPage<P extends Parts = NoParts> extends PickCardPage<P & typeof parts> {
  protected readonly spec: PageSpec;
  private readonly ticker = new LogTicker();

  constructor(private readonly page: TickerLottery) {
    super();
    const { window, act, rule } = page;
    this.spec = { window, act, rule, countdown: { to: 'end', form: toTheMinute, onTick: () => this.PartUI_Btn() } };
  }

  protected get lottery(): number {
    return this.page.lottery;
  }

  protected override get ways(): Ways {
    return { isFree: IsFree(this.lottery) };
  }

  protected override get waitsForResultShow(): boolean {
    return false;
  }

  override OnCreateWindow(): void {
    const { common: ui, page } = this;
    this.tap(ui.btnLottery1, () => this.OnBtnLottery(false));
    this.tap(ui.btnLottery10, () => this.OnBtnLottery(true));
    this.tap(ui.btnAdd, () => WndActMain.Ins.OpenForAct(page.source));
    this.tap(ui.btnShop, () => WndShopSingleActivity.Ins.Open(page.act, page.shopType));
    this.tap(ui.btnMoreLog, () => page.logWindow().Open());
  }

  override OnInit(): void {
    const { common: ui, page } = this;
    this.AddObserver(Evt.recordLogChanged, this.PartUI_Log);
    this.subscriptions.on(AttrObser, page.itemType, this.OnUpdateUI);
    this.PartUI_Log();
    playIdle(ui.ani, page.effect);
  }

  override AskServer(): void {
    askForLog(this.page.logType);
  }

  override OnUpdateUI(): void {
    showHeld(this.common.my_icon, this.common.my_num, this.page.itemType);
    visible(this.common.flag_shop, false);
    this.PartUI_Btn();
  }

  override OnHideWindow(): void {
    UIEffect.DelSeqAni(this.common.ani);
    this.ticker.stop();
  }

  protected override askFirst(_payment: unknown, draw: () => void): void {
    const endsSoon = !!this.info && Math.floor(msUntil(this.info.endTime) / SECOND_MS) <= HOUR_S;
    if (endsSoon) askThen(strGet(ENDS_SOON), draw);
    else draw();
  }

  protected playResult(_results: unknown, done: () => void): void {
    playResultOnce(this.common.ani, this.page.effect, done);
  }

  protected override OnResultShown(): void {
    this.OnUpdateUI();
  }

  private PartUI_Log(): void {
    this.ticker.show(this.common.ListLog, newestFirst(this.page.logType));
  }

  /** A tap draws free one second before the button says "Free". */
  private PartUI_Btn(): void {
    const { common: ui, row, lottery } = this;
    if (!row) return;
    const isFree = isFreeNow(lottery);
    const ten = paymentOf(row, true, {});
    if (ZXLotteryMgr.Ins.GetFreeNum(lottery) > 0) showFreeDraws(ui.free_time, row, isFree);
    else ui.free_time.text = '';
    showPayment(ui.btnLottery1, paymentOf(row, false, { isFree }));
    showPayment(ui.btnLottery10, ten);
    visible(ui.flag_lottery1, isCovered(paymentOf(row, false, this.ways)));
    visible(ui.flag_lottery10, isCovered(ten));
  }

  private get common(): Ui<typeof parts> {
    return this.ui as Ui<typeof parts>;
  }
}

export class WndAct_Runemine extends TickerPage {
  static get Ins(): WndAct_Runemine {
    return singleton(this);
  }

  constructor() {
    super(RUNE_MINE);
  }
}

const boxParts = { ListLog: rows(WndAct_TalentBox_LogTbl), DataLsit: rows(WndAct_TalentBox_tbl) };

export class WndAct_TalentBox extends TickerPage<typeof boxParts> {
  static get Ins(): WndAct_TalentBox {
    return singleton(this);
  }

  constructor() {
    super(TALENT_BOX);
  }

  override OnInit(): void {
    super.OnInit();
    fillList(this.ui.DataLsit, s_gift.Ins.Query(s_config.Ins.QueryVal('TalentBox_gift')));
    MoveListFocus(this.ui.DataLsit, 0, 0);
  }
}

registerView('TickerPage', TickerPage, parts);
registerWindow('WndAct_Runemine', WndAct_Runemine, { ListLog: rows(WndAct_RunemineTbl) }, WITH_FREE_BUTTON);
registerWindow('WndAct_TalentBox', WndAct_TalentBox, boxParts, WITH_FREE_BUTTON);
registerActs(RUNE_MINE.act, { page: 'WndAct_Runemine' });
registerActs(TALENT_BOX.act, { page: 'WndAct_TalentBox' });
