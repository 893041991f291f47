import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import type { s_shop_unlock_show_item } from '#game/data/tables/s_shop_unlock_show';
import { s_shop_unlock_show } from '#game/data/tables/s_shop_unlock_show';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { MapType } from '#wire/MapType';
import { ShopType } from '../goods/ShopType';
import { WndShopUnlockNextTbl } from './WndShopUnlockNextTbl';

/** Shop type → text ids, and the map type on which the steps depend. Those of the guild shop depend on the guild's level. */
const WORDS: Readonly<Record<number, { title: number; desc: number; mapType?: number } | undefined>> = {
  [ShopType.arena]: { title: 560015689, desc: 560015685, mapType: MapType.mainLine },
  [ShopType.guild]: { title: 560015688, desc: 20010054 },
  [ShopType.contract]: { title: 320000671, desc: 320000672, mapType: MapType.trialTower },
};

const parts = { title: Label, desc: Label, list: rows(WndShopUnlockNextTbl), btnPre: Button, btnNext: Button };

/** Shows what opens in a shop with each step. There is one page for each step. */
export class WndShopUnlockNext extends UIBase<typeof parts> {
  static get Ins(): WndShopUnlockNext {
    return singleton(this);
  }

  private mShopType = 0;
  private mArr: readonly s_shop_unlock_show_item[] = [];
  private mIdx = 0;
  private readonly mList = new ArrayCollection<ItemBase>();

  Open(shopType: number): void {
    this.mShopType = shopType;
    UIMgr.Ins.OpenWindow(WND.WndShopUnlockNext);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
    this.tap(this.ui.btnPre, () => this.turn(-1));
    this.tap(this.ui.btnNext, () => this.turn(1));
  }

  override OnInit(): void {
    this.mArr = s_shop_unlock_show.Ins.QueryShop(this.mShopType).filter(({ sk_gift }) => sk_gift);
    const lastClosed = this.mArr.findLastIndex(({ bOpen }) => !bOpen);
    this.mIdx = Math.max(0, lastClosed);
  }

  override OnUpdateUI(): void {
    const { ui, mIdx } = this;
    const step = this.mArr[mIdx];
    if (!step) return;
    const words = WORDS[this.mShopType];
    const needed = words?.mapType === undefined ? step.sk_param_val : s_sgmap.Ins.numberOf(step.sk_param_val, words.mapType);
    ui.title.text = words ? strGet(words.title) : '';
    ui.desc.text = words ? strFormat(words.desc, needed) : '';
    this.mList.source = [...s_gift.Ins.Query(step.sk_gift)];
    MoveListFocus(ui.list, 0, 0);
    visible(ui.btnPre, mIdx > 0);
    visible(ui.btnNext, mIdx < this.mArr.length - 1);
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
  }

  private turn(pages: number): void {
    if (!this.mArr[this.mIdx + pages]) return;
    this.mIdx += pages;
    this.OnUpdateUI();
  }
}

registerWindow('WndShopUnlockNext', WndShopUnlockNext, parts, DIALOG);
