import { singleton } from '#core/host/singleton';
import { optional } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { FuncOpen } from '#game/flag/check';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import { Func } from '#wire/Func';
import { ShopType } from '../goods/ShopType';
import { WndShopCamp } from '../modes/WndShopCamp';
import { WndShopPK } from '../modes/WndShopPK';
import { WndShopNew } from './WndShopNew';

const EQUIPMENT_SHOP = 30;
const LEAST_COLUMNS = 3;
const MOST_COLUMNS = 5;

const parts = {
  btnsLayout: Group,
  btnCard: Button,
  btnPvp: Button,
  btnFamily: Button,
  btnIngot: Button,
  btnCamp: Button,
  g_Family: Group,
  g_Ingot: Group,
  g_Camp: Group,
  CardFlag: Image,
  PvpFlag: Image,
  EquipFlag: optional(Image),
};

/** The player chooses a kind of shop. There is one button for each. */
export class WndButtonShop extends UIBase<typeof parts> {
  static get Ins(): WndButtonShop {
    return singleton(this);
  }

  private readonly subscriptions = new Subscriptions(this);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndButtonShop);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.leadsTo(ui.btnCard, () => WndShopNew.Ins.Open(ShopType.heroes));
    this.leadsTo(ui.btnPvp, () => WndShopPK.Ins.Open());
    this.leadsTo(ui.btnFamily);
    this.leadsTo(ui.btnIngot, () => WndShopNew.Ins.Open(ShopType.ingots));
    this.leadsTo(ui.btnCamp, () => WndShopCamp.Ins.Open());
  }

  override OnInit(): void {
    this.subscriptions.onFlag(ShopFlag.Ins, this.OnFlag);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const gated = [
      [ui.g_Family, FuncOpen(Func.league)],
      [ui.g_Ingot, FuncOpen(Func.ingotShops)],
      [ui.g_Camp, FuncOpen(Func.campShops)],
    ] as const;
    for (const [group, isOpen] of gated) visible(group, isOpen);
    const { layout } = ui.btnsLayout;
    const columns = LEAST_COLUMNS + gated.filter(([, isOpen]) => isOpen).length;
    if (layout instanceof TileLayout) layout.requestedColumnCount = Math.min(columns, MOST_COLUMNS);
    this.OnFlag();
  }

  private OnFlag(): void {
    const { ui } = this;
    visible(ui.CardFlag, ShopFlag.Ins.GetFlag(ShopType.treasure));
    visible(ui.PvpFlag, ShopFlag.Ins.GetFlag(ShopType.arena));
    visible(ui.EquipFlag, ShopFlag.Ins.GetFlag(EQUIPMENT_SHOP));
  }

  private leadsTo(button: Button, open?: () => void): void {
    this.tap(button, () => {
      open?.();
      this.SimpleClose();
    });
  }
}

registerWindow('WndButtonShop', WndButtonShop, parts, DIALOG);
