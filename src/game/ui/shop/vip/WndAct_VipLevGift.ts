import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { IsCard } from '#game/data/itemKinds';
import { s_gift } from '#game/data/tables/s_gift';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { s_vip_treasure, type s_vip_treasure_item } from '#game/data/tables/s_vip_treasure';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { item } from '#game/ui/common/item';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { sk_relRmb } from '#game/ui/common/money';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { UserRecord } from '#wire/UserRecord';
import { DoAddRmb } from '../pay/DoAddRmb';
import { PayWindow } from '../pay/PayWindow';
import { showHeroAtHisBest } from './showcase';

const BOUGHT = 10000343;
const SLOTS = 4;

const parts = {
  txt_vip: Label,
  txt_desc: Label,
  left_time: Label,
  img: Image,
  card_role: UIMapRole,
  btnHeroInfo: Button,
  item_emoney: Component,
  item: each(Component, 0, SLOTS - 1),
  btnBuy: Button,
};

/** A treasure that the player can buy for some time after he has reached a VIP level. The window closes when the time is over. */
export class WndAct_VipLevGift extends PayWindow<typeof parts> {
  static get Ins(): WndAct_VipLevGift {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndAct_VipLevGift);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, () => DoAddRmb(offer().treasure?.sk_goods_type ?? 0));
    this.tap(this.ui.btnHeroInfo, () => this.OnBtnHeroInfo());
  }

  override OnInit(): void {
    this.AddObserver(Evt.userRecordArrived, this.OnUpdateUI);
    this.everySecond(this.OnSecond);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const { level, isBought, treasure } = offer();
    ui.txt_vip.text = String(level);
    ui.txt_desc.text = treasure?.sk_desc ?? '';
    this.PartUI_Time();

    const row = treasure && s_rmbpackage_lev.Ins.Query(treasure.sk_goods_type);
    if (!row) return;
    ui.btnBuy.enabled = !isBought;
    ui.btnBuy.label = isBought ? strGet(BOUGHT) : sk_relRmb(row);
    const diamonds = row.sk_rmb / 10;
    visible(ui.item_emoney, diamonds > 0);
    item.SetType(ui.item_emoney, Item.diamonds, diamonds);
    ui.img.source = treasure.sk_img;
    this.PartUI_Gifts(giftsOf(treasure));
  }

  /** If the first gift is a hero, his figure is shown. */
  private PartUI_Gifts(gifts: readonly ItemBase[]): void {
    const { ui } = this;
    const hero = gifts[0] && IsCard(gifts[0].itemType) ? gifts[0].itemType : 0;
    item.SetArrItemBase(hero ? gifts.slice(1) : gifts, 'item', SLOTS, this.curSkin);
    visible(ui.btnHeroInfo, !!hero);
    UIEffect.DelModel(ui.card_role);
    if (hero) UIEffect.SetModel(ui.card_role, tmpMdParams.get().CardType(hero));
  }

  private PartUI_Time(): void {
    this.ui.left_time.text = getTimeLeft2Str(offer().leftMs);
  }

  private OnSecond(): void {
    this.PartUI_Time();
    if (!offer().leftMs) this.SimpleClose();
  }

  private OnBtnHeroInfo(): void {
    const [hero] = giftsOf(offer().treasure);
    if (!hero) return;
    showHeroAtHisBest(hero.itemType);
    this.SimpleClose();
  }
}

function offer() {
  const record = UserDataMgr.Ins.GetUserDataInfo(UserRecord.vipLevelGift);
  const [level, start, bought] = [0, 1, 2].map((slot) => record.GetData(slot));
  const treasure = s_vip_treasure.Ins.QueryByLev(level).at(0);
  const endMs = (start + (treasure?.sk_valid_time ?? 0)) * SECOND_MS;
  return { level, treasure, isBought: !!bought, leftMs: Math.max(0, endMs - TimeSeviceGet.Ins.now) };
}

const giftsOf = (treasure?: s_vip_treasure_item): ItemBase[] => s_gift.Ins.Query(treasure?.sk_package_id ?? 0);

registerWindow('WndAct_VipLevGift', WndAct_VipLevGift, parts, DIALOG);
