import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { AttrObser } from '#game/msg/AttrObser';
import { closeWithGuild } from '#game/ui/guild/home/guildWindows';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { WndTipItemGetway } from '#game/ui/hub/tips/WndTipItemGetway';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { SHOP_PAGE } from '../base/ShopWindow';
import { WndShopUnlockBase } from '../base/WndShopUnlockBase';
import { refreshCostOf } from '../goods/prices';
import { ShopType } from '../goods/ShopType';
import { msToGuildRefresh } from '../goods/shopTimes';
import { guildShopPurchases, WndShopGuild_Tbl } from './WndShopGuild_Tbl';

const PURCHASES_TODAY = 20010059;

const parts = {
  DataList: rows(WndShopGuild_Tbl),
  leftNum: Label,
  g_next: Group,
  refresh_time: Label,
  refresh_point: Label,
  refresh_need_num: Label,
  btnGetRefresh: Button,
};

/** The guild's shop. Its members share one stock, which grows with the guild's level. */
export class WndShopGuild extends WndShopUnlockBase<typeof parts> {
  static get Ins(): WndShopGuild {
    return singleton(this);
  }

  protected readonly mShopType = ShopType.guild;
  protected readonly preview = { next: 20010056, allOpen: 20010055 };
  protected override mRuleStrID = 21000306;
  protected override readonly topItems = [Item.diamonds, Item.contribution];

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndShopGuild);
  }

  /** The milliseconds until the next goods. This also works while the window is closed. */
  GetRefreshLeftTime(): number {
    return msToGuildRefresh();
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnGetRefresh, () => WndTipItemGetway.Ins.Open(Attr.guildShopPoints));
  }

  override OnInit(): void {
    super.OnInit();
    closeWithGuild(this, this.OnUpdateUI);
    this.subscriptions.on(AttrObser, Attr.guildShopPurchases, this.PartUI_BuyNum);
    visible(this.ui.gGuildShop, true);
    visible(this.ui.leftNum, true);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    this.PartUI_BuyNum();
    visible(ui.g_next, !!guild);
    if (!guild) return;
    ui.refresh_point.text = String(guild.i64ShopRefreshPoint);
    ui.refresh_need_num.text = String(refreshCostOf(this.mShopType)?.num ?? 0);
    super.OnUpdateUI();
  }

  protected override PartUI_List(): void {
    super.PartUI_List();
    ShopFlag.Ins.SetGuildShopSeen();
  }

  protected override OnTimer(): void {
    this.countDown(this.ui.refresh_time, this.GetRefreshLeftTime());
  }

  private PartUI_BuyNum(): void {
    this.ui.leftNum.text = strFormat(PURCHASES_TODAY, ...guildShopPurchases());
  }
}

registerWindow('WndShopGuild', WndShopGuild, parts, SHOP_PAGE);
