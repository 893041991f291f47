import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { s_en_activity_config } from '#game/data/tables/s_en_activity_config';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { dailyBundle, savingOfBundle } from '#game/ui/shop/recharge/dailyBundle';
import { WND } from '#game/ui/windows';
import { DAY_MS, HOUR_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { SpareAct } from '#wire/SpareAct';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { buyInAct, diamondsOfPack, hasPackage } from '../frame/page/offers';
import { priceOfPack } from '../frame/page/packs';
import { registerActs } from '../frame/registry';
import { type DailyPack, FREE_PACKS, WndAct_CyclicEeveryDayPay_tbl } from './WndAct_CyclicEeveryDayPay_tbl';

const ENDS_IN = 500000421;
const RULES = 560015772;
const GROUP = 201;
const BANNER = 'Xyw008_9_jpg';

const groupActs = (): number[] => s_en_activity_config.Ins.QueryArr(GROUP).map(({ sk_actID }) => sk_actID);
const knownActs = (): ActInfo[] => groupActs().flatMap((actId) => ActInfoMgr.Ins.QueryActInfo(actId) ?? []);

/** Compares prices as texts, so 12 comes before 6. */
const byPriceText = (a: DailyPack, b: DailyPack): number => Number(a.rmb > b.rmb) - Number(a.rmb < b.rmb);

const parts = { list: rows(WndAct_CyclicEeveryDayPay_tbl), img_bg: Image, btn0: ToggleButton, btnBuy: Button };

/** The daily packs of the cyclic activities, and a button that buys their bundle. It has one tab, which is always chosen. */
export class WndAct_CyclicEeveryDayPay extends ActPage<typeof parts> {
  static get Ins(): WndAct_CyclicEeveryDayPay {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_CyclicEeveryDayPay,
    countdown: {
      to: 'end',
      label: 'end_time',
      form: (left) => strFormat(ENDS_IN, Math.floor(left / DAY_MS), Math.floor((left % DAY_MS) / HOUR_MS)),
    },
    atEnd: 'stay',
    rule: RULES,
    redraw: {
      get acts() {
        return [...groupActs(), ...ZX_GLOBAL.AllDailySinglePay];
      },
    },
  };

  /** The page counts down with the last activity of the group. */
  override get info(): ActInfo | undefined {
    return knownActs().at(-1);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btn0, () => this.OnBtnSwich());
    this.tap(this.ui.btnBuy, () => buyInAct(this.info?.ActID ?? 0, dailyBundle()));
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const packs = knownActs()
      .filter(({ u32Param2, ArrActItem }) => hasPackage(u32Param2) && ArrActItem.length)
      .map((actInfo) => ({ actInfo, rmb: priceOfPack(actInfo.u32Param2), emoney: diamondsOfPack(actInfo.u32Param2).itemNum }));
    fillList(ui.list, packs.sort(byPriceText));
    MoveListFocus(ui.list, 0, 0);
    ui.img_bg.source = BANNER;
    ui.btnBuy.label = priceOfPack(dailyBundle());
    ui.btnBuy.enabled = savingOfBundle() > 0;
    this.OnBtnSwich();
  }

  private OnBtnSwich(): void {
    this.ui.btn0.selected = true;
  }
}

registerWindow('WndAct_CyclicEeveryDayPay', WndAct_CyclicEeveryDayPay, parts);
registerActs([...FREE_PACKS, SpareAct.smallDailyPack, SpareAct.largeDailyPack, SpareAct.grandDailyPack], {
  page: 'WndAct_CyclicEeveryDayPay',
});
