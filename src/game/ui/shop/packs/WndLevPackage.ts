import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import type { s_level_package_item } from '#game/data/tables/s_level_package';
import { s_level_package } from '#game/data/tables/s_level_package';
import { FuncPreShow } from '#game/flag/check';
import { AchieveUpdater } from '#game/model/AchieveUpdater';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { ItemTbl } from '#game/ui/common/items/ItemTbl';
import { setComponentGray } from '#game/ui/common/main/colours';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { showPrice } from '../goods/prices';
import { WndLevPackage_tbl } from './WndLevPackage_tbl';
import { hasCost, lacksTeamLevel, lacksVipLevel, ZXLevPackageMgr } from './ZXLevPackageMgr';

const AT_LEVEL = 420000402;
const AT_VIP = 420000403;
const FREE = 420000404;
const FOR_PRICE = 420000405;
const TAKEN = 420000406;

const parts = { tabs: rows(WndLevPackage_tbl), list: rows(ItemTbl), btnGet: Button, flag: Image };

/** The level packages that the player can take, and the next one. */
export class WndLevPackage extends UIBase<typeof parts> {
  static get Ins(): WndLevPackage {
    return singleton(this);
  }

  /** The level of the package that is shown; 0 before one is chosen. */
  mShowLev = 0;
  private readonly tabs = new ArrayCollection<s_level_package_item>();
  private readonly items = new ArrayCollection<ItemBase>();
  private readonly taking = new RequestGuard(Evt.levelPackageChanged);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndLevPackage);
  }

  SetShowLev(row: s_level_package_item): void {
    this.mShowLev = row.sk_level;
    this.OnUpdateUI();
  }

  override OnCreateWindow(): void {
    this.ui.tabs.dataProvider = this.tabs;
    this.ui.list.dataProvider = this.items;
    this.tap(this.ui.btnGet, () => this.OnBtnGet());
  }

  override OnInit(): void {
    ZXLevPackageMgr.Ins.DoUpd(false);
    this.mShowLev = 0;
    this.AddObserver(Evt.levelPackageChanged, this.OnUpdateUI);
    AchieveUpdater.Ins.RegAchieveType([AchieveType.levelPackages], this.OnUpdateUI, this);
  }

  override OnUpdateUI(): void {
    const offered = s_level_package.Ins.QueryNextArr();
    if (!offered.length) {
      this.SimpleClose();
      return;
    }
    const shown = offered.find(({ sk_level }) => sk_level === this.mShowLev) ?? offered[0];
    this.mShowLev = shown.sk_level;
    this.tabs.replaceAll(offered);
    fillList(this.ui.list, s_gift.Ins.Query(shown.sk_gift), shown.sk_level);
    if (shown === offered[0]) MoveListFocus(this.ui.tabs, 0, 0);
    this.PartUI_Button(shown);
  }

  override OnHideWindow(): void {
    this.mShowLev = 0;
    this.tabs.removeAll();
    this.items.removeAll();
    AchieveUpdater.Ins.UnRegAchieveType([AchieveType.levelPackages], this.OnUpdateUI, this);
  }

  private PartUI_Button(row: s_level_package_item): void {
    const { btnGet, flag } = this.ui;
    const isTaken = ZXLevPackageMgr.Ins.GetIsReach(row);
    visible(flag, ZXLevPackageMgr.Ins.GetCanReach(row));
    setComponentGray(btnGet, isTaken);
    if (isTaken) showPrice(btnGet, strGet(TAKEN));
    else if (lacksTeamLevel(row)) showPrice(btnGet, strFormat(AT_LEVEL, row.sk_level));
    else if (lacksVipLevel(row)) showPrice(btnGet, strFormat(AT_VIP, row.sk_vip_lev));
    else if (hasCost(row)) showPrice(btnGet, strFormat(FOR_PRICE, row.sk_item_num), row.sk_item_type);
    else showPrice(btnGet, strGet(FREE));
  }

  private OnBtnGet(): void {
    const { mShowLev } = this;
    if (ZXLevPackageMgr.Ins.GetCanReach(s_level_package.Ins.Query(mShowLev), true, this))
      this.taking.send(MsgT7VQ2.CreateGetUserLevPackage(mShowLev));
  }
}

registerWindow('WndLevPackage', WndLevPackage, parts, DIALOG);
registerEntrance(Func.levelPackages, {
  open: () => WndLevPackage.Ins.Open(),
  shown: (func) => FuncPreShow(func) && ZXLevPackageMgr.Ins.IsShowLevGift(),
  dot: () => ZXLevPackageMgr.Ins.GetIsOneCanReach(),
});
