import { strFormat } from '#core/base/strings';
import { each, optional } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import type { ActItem } from '#game/model/ActItem';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { setComponentGray } from '#game/ui/common/main/colours';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { ActPage } from '../frame/page/ActPage';
import { barePriceOfPack, fullPriceOfPack, goodsParts, showGoods } from '../frame/page/offers';
import { priceOfPack } from '../frame/page/packs';
import { MOST_TIERS } from './tiers';

const PERCENT_OFF = 35000000001;

/** The daily cash's skin has `discount_num0`, `dis0` and `price0`, and four tabs. */
export const tierParts = {
  ...goodsParts,
  g: each(optional(UIComponent), 0, MOST_TIERS - 1),
  btnTab: each(optional(ToggleButton), 0, MOST_TIERS - 1),
  flag: each(optional(UIComponent), 0, 3),
  btnGet: Button,
  dis_G: UIComponent,
  dis: optional(UIComponent),
  dis0: optional(UIComponent),
  discount_num: optional(Label),
  discount_num0: optional(Label),
  price: optional(Label),
  price0: optional(Label),
  needNum: optional(Label),
  /** Says that earlier tiers come first. */
  lb_tip: optional(UIComponent),
};

/** What the window shows of the chosen tier. */
export interface TierLook {
  readonly goods: readonly ItemBase[];
  readonly percentOff: number;
  readonly label: string;
  readonly fullPrice: string;
  readonly barePrice?: string;
  readonly canBuy: boolean;
  readonly comesLater?: boolean;
}

/** The look of a line that names a package and a discount. */
export const moneyTier = ({ u32Param2: packageId, u32Param3: percentOff }: ActItem) => ({
  percentOff,
  label: priceOfPack(packageId),
  fullPrice: fullPriceOfPack(packageId, percentOff),
  barePrice: barePriceOfPack(packageId),
});

/** Packs behind tabs that show their prices, each with a discount. */
export abstract class TierWindow extends ActPage<typeof tierParts> {
  protected mTab = 0;

  /** A label for each tab. Undefined leaves that tab out. */
  protected abstract tabLabels(): (string | undefined)[];
  /** The look of the chosen tab; undefined while it is not known. */
  protected abstract look(): TierLook | undefined;
  protected abstract OnBtnGet(): void;

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (n) => this.OnBtnTab(n));
    this.tap(this.ui.btnGet, () => this.OnBtnGet());
  }

  override OnInit(): void {
    if (this.mActID) MsgCard2.CheckSendActContentQuery(this.mActID);
  }

  override OnUpdateUI(): void {
    const look = this.look();
    if (!look) return;
    const labels = this.tabLabels();
    for (const [n, tab] of this.ui.btnTab.entries()) {
      visible(this.ui.g[n], labels[n] !== undefined);
      tab.label = labels[n] ?? '';
      tab.selected = n === this.mTab;
    }
    this.showTier(look);
  }

  ReloginClearData(): void {
    this.mTab = 0;
  }

  private showTier({ goods, percentOff, label, fullPrice, barePrice = '', canBuy, comesLater = false }: TierLook): void {
    const { ui } = this;
    const [discount, price] = [ui.discount_num ?? ui.discount_num0, ui.price ?? ui.price0];
    showGoods(ui, goods);
    if (discount) discount.text = strFormat(PERCENT_OFF, percentOff);
    if (price) price.text = fullPrice;
    if (ui.needNum) ui.needNum.text = barePrice;
    visible(ui.dis_G, percentOff > 0);
    visible(ui.dis ?? ui.dis0, percentOff > 0 && !!fullPrice);
    visible(ui.lb_tip, comesLater);
    ui.btnGet.label = label;
    ui.btnGet.enabled = canBuy;
    setComponentGray(ui.btnGet, !canBuy);
  }

  /** Also redraws when the chosen tab is tapped again, for its button has toggled itself. */
  private OnBtnTab(n: number): void {
    this.mTab = n;
    this.OnUpdateUI();
  }
}
