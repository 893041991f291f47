import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { priceOfPack } from '#game/ui/activity/frame/page/packs';
import { MainCommon } from '#game/ui/common/MainCommon';
import { GetStrIDBySDK, hasPaid } from '#game/ui/common/money';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { DoAddRmb } from '../pay/DoAddRmb';
import { PayWindow } from '../pay/PayWindow';
import { type ActPack, actPack, barePrice, purchasesLeft } from './actPacks';
import { WndActEssenseDayTbl } from './WndActEssenseDayTbl';

const PRICE_ONE_BY_ONE = 410000151;
const PRICE_TOGETHER = 410000152;

const FREE_GIFT = 10464;
const PACKS = [20112, 20113, 20114];
/** The recharge package that contains all three packs. */
const BUNDLE = 115;

const packageOf = (activity: number) => activity % 1000;
const packOf = (activity: number) => actPack(activity, packageOf(activity));

const parts = { DataList: rows(WndActEssenseDayTbl), former: Label, now: Label, btn_buy: Button, left_time0: Label };

/** The daily essence packs: a free one, three for money, and the three together for less. */
export class WndAct_EssenseDay extends PayWindow<typeof parts> {
  static get Ins(): WndAct_EssenseDay {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndAct_EssenseDay);
  }

  /** Whether the player can claim the free gift. He must have paid at least once. */
  CheckFlag(): boolean {
    return hasPaid() && !!ActInfoMgr.Ins.QueryActInfo(FREE_GIFT) && !ActInfoMgr.Ins.QueryIsDone(FREE_GIFT);
  }

  /** Whether the bundle can be bought. It cannot once the player has bought one of its packs. */
  GetAllGift(): boolean {
    return PACKS.every((activity) => !packOf(activity)?.info.curPrg);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btn_buy, () => this.GetAllGift() && DoAddRmb(BUNDLE));
  }

  override OnInit(): void {
    this.AddObserver(Evt.activityChanged, this.OnUpdateUI);
    this.AddObserver(Evt.activityLineClaimed, this.OnUpdateUI);
    this.everySecond(this.PartUI_Time);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const packs = [actPack(FREE_GIFT), ...PACKS.map(packOf)].filter((pack) => !!pack);
    const isOut = (pack: ActPack) => Number(!purchasesLeft(pack));
    fillList(
      ui.DataList,
      packs.sort((a, b) => isOut(a) - isOut(b)),
    );

    const oneByOne = PACKS.reduce(
      (sum, activity) => sum + barePrice(packageOf(activity)) * (packOf(activity)?.info.ArrActItem.length ?? 1),
      0,
    );
    ui.former.text = strFormat(PRICE_ONE_BY_ONE, strFormat(GetStrIDBySDK(), Number(oneByOne.toFixed(2))));
    ui.now.text = strFormat(PRICE_TOGETHER, priceOfPack(BUNDLE));
    ui.btn_buy.enabled = this.GetAllGift();
    MainCommon.setComponentGray(ui.btn_buy, !ui.btn_buy.enabled);
    this.PartUI_Time();
  }

  /** Shows the time until midnight, when the packs can be bought again. */
  private PartUI_Time(): void {
    this.ui.left_time0.text = getTimeLeft2Str(TimeSeviceGet.Ins.GetCurToNextDayTm(), true, true);
  }
}

registerWindow('WndAct_EssenseDay', WndAct_EssenseDay, parts, DIALOG);
