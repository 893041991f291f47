import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_wish_lottery_award } from '#game/data/tables/s_wish_lottery_award';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { WND } from '#game/ui/windows';
import type { PrizeChance } from '../draws/ChanceTbl';
import { ChanceWindow } from '../draws/ChanceWindow';
import { isMainPrize } from './wishRules';

const WITHIN_DRAWS = 714060001;
const MAIN_TAB = 1;

/** All that can be wished for: main prizes, and normal ones. */
export class WndActWishLottery_List extends ChanceWindow {
  static get Ins(): WndActWishLottery_List {
    return singleton(this);
  }

  OpenWnd(): void {
    UIMgr.Ins.OpenWindow(WND.WndActWishLottery_List);
  }

  protected prizesOn(tab: number): PrizeChance[] {
    const { arr: tiers, normal_award_base_num } = ZX_GLOBAL.WISH_LOTTERY_DATA;
    const isMain = tab === MAIN_TAB;
    const chance = strFormat(WITHIN_DRAWS, isMain ? tiers.at(-1)?.num : normal_award_base_num);
    return Object.values(s_wish_lottery_award.Ins.QueryAll())
      .filter((prize) => isMainPrize(prize) === isMain)
      .map(({ sk_item_type: itemType, sk_item_num: amount }) => ({ itemType, amount, chance }));
  }
}

registerWindow('WndActWishLottery_List', WndActWishLottery_List, {}, DIALOG);
