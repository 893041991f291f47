import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { singleton } from '#core/host/singleton';
import { IsPayClosed } from '#core/host/ZXGameAdp';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { BattleFormate, MoneyFormate } from '#game/data/text/numberTexts';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { ZxVoidMgr } from '#game/ui/pve/voidTower/ZxVoidMgr';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { MainCommon } from '../common/MainCommon';
import { UIEffect } from '../common/UIEffect';
import { tmpEft } from '../common/UIEftParam';
import { WndTipItemGetway } from './tips/WndTipItemGetway';

const parts = {
  g_item: each(Group, 0, 3),
  numItem: each(Label, 0, 3),
  imgItem: each(Image, 0, 3),
  flagItem: each(UIComponent, 0, 3),
  btnItem: each(Button, 0, 3),
  eftItem: each(Group, 0, 3),
  g_power: Group,
  img_battle: UIComponent,
  Player_Battle: Label,
};

const REFRESH_MS = 500;

/** What a window wants the bar to show. */
interface Wish {
  readonly items: readonly number[];
  readonly showPower: boolean;
}

const USUAL: Wish = { items: [Item.diamonds, Item.gold], showPower: true };
/** With more items, there is no room for the icon of the battle power. */
const MOST_BESIDE_SIGN = 2;
const GLOW: Readonly<Record<number, string>> = { [Item.gold]: 'ui_jjb', [Item.diamonds]: 'ui_jzs' };

/** The bar at the top of windows, with the amounts of some items and the battle power. */
export class WndTop2 extends UIBase<typeof parts> {
  static get Ins(): WndTop2 {
    return singleton(this);
  }

  /** What the open windows want, in the order of their opening. The last one counts. */
  private readonly wishes = new Map<UIBase, Wish>();
  private readonly subscriptions = new Subscriptions(this);

  private get wish(): Wish {
    return [...this.wishes.values()].at(-1) ?? USUAL;
  }

  /** Sets the items, at most four, that the bar shows while this window is the last one that wants any. */
  SetShowItem(window: UIBase, items = USUAL.items, showPower = true): void {
    if (window.curSkin) this.wishes.set(window, { items, showPower });
    this.OnUpdateUI();
  }

  /** Shows again what the other windows want. A window that hides calls this. */
  RecoverShow(window: UIBase): void {
    this.wishes.delete(window);
    this.OnUpdateUI();
  }

  // ---- the window

  override OnCreateWindow(): void {
    if (this.curSkin) this.curSkin.touchEnabled = false;
    this.tap(this.ui.btnItem, (n) => this.OnBtnItem(n));
  }

  override OnInit(): void {
    this.AddObserver(Evt.mapProgressChanged, this.PartUI_Num);
    this.AddObserver(Evt.battlePowerReported, this.PartUI_Power);
    this.subscriptions.every(REFRESH_MS, this.PartUI_Num);
  }

  override OnUpdateUI(): void {
    const { ui, wish } = this;
    const { items, showPower } = wish;
    for (const [n, group] of ui.g_item.entries()) {
      const type = items[n];
      visible(group, !!type && (!n || !gRemoteGameCfg.hideMoney));
      if (!type) continue;
      ui.imgItem[n].source = IconInfoMgr.Ins.QueryItem(type);
      visible(ui.flagItem[n], false);
      visible(ui.btnItem[n], type !== Item.diamonds || !IsPayClosed());
      UIEffect.DelSeqAni(ui.eftItem[n]);
      if (GLOW[type]) UIEffect.AddEffectFront(ui.eftItem[n], tmpEft.get().SetEft(GLOW[type]));
    }
    visible(ui.g_power, showPower);
    visible(ui.img_battle, items.length <= MOST_BESIDE_SIGN);
    this.PartUI_Num();
  }

  private PartUI_Num(): void {
    for (const [n, type] of this.wish.items.entries()) if (this.ui.numItem[n]) this.ui.numItem[n].text = amountText(type);
    this.PartUI_Power();
  }

  private PartUI_Power(): void {
    this.ui.Player_Battle.text = BattleFormate(ZXComAttrMgr.Ins.Query(Attr.battlePower, 0));
  }

  /** A player who is exchanging talents would lose the result, so he is asked first. */
  private OnBtnItem(n: number): void {
    const type = this.wish.items[n];
    const go = () => (type === Item.diamonds ? MainCommon.OpenAddRmb() : WndTipItemGetway.Ins.Open(type));
    if (getWnd('WndCompTalentSwitch').OnCheckSwapEnd(go)) go();
  }
}

const amountText = (type: number): string =>
  type === Item.voidEnergy ? String(ZxVoidMgr.Ins.GetCurZxNum()) : MoneyFormate(amountHeld(type));

registerWindow('WndTop2', WndTop2, parts, { opensByItself: true });
