/** The pages that sell the special packs of draws. A draw's own tab shows the draw, so its packs have tabs under spare ids. */

import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import type { WindowName } from '#game/ui/windows';
import { WND } from '#game/ui/windows';
import { Act } from '#wire/Act';
import { BuyType } from '#wire/BuyType';
import { SpareAct } from '#wire/SpareAct';
import { registerActs } from '../frame/registry';
import { DiamondPackPage, diamondPackParts } from './DiamondPackPage';
import { RechargePackPage, rechargePackParts } from './RechargePackPage';

const SOUL_TREE = 636;
const TALENT_BOX = 638;
const WISHES = 2730;

export class WndAct_SoulTreeRecharge extends RechargePackPage {
  static get Ins(): WndAct_SoulTreeRecharge {
    return singleton(this);
  }

  constructor() {
    super(WND.WndAct_SoulTreeRecharge, SOUL_TREE);
  }
}

export class WndAct_ArcaneRecharge extends RechargePackPage {
  static get Ins(): WndAct_ArcaneRecharge {
    return singleton(this);
  }

  constructor() {
    super(WND.WndAct_ArcaneRecharge, TALENT_BOX);
  }
}

export class WndAct_MagicRecharge extends RechargePackPage {
  static get Ins(): WndAct_MagicRecharge {
    return singleton(this);
  }

  constructor() {
    super(WND.WndAct_MagicRecharge, Act.magicCall);
  }
}

export class WndAct_SoulTreeBuy extends DiamondPackPage {
  static get Ins(): WndAct_SoulTreeBuy {
    return singleton(this);
  }

  constructor() {
    super(WND.WndAct_SoulTreeBuy, SOUL_TREE, BuyType.soulTreePack);
  }
}

export class WndAct_TalentBoxGift extends DiamondPackPage {
  static get Ins(): WndAct_TalentBoxGift {
    return singleton(this);
  }

  constructor() {
    super(WND.WndAct_TalentBoxGift, TALENT_BOX, BuyType.talentBoxPack);
  }
}

export class WndAct_MagicLotteryGift extends DiamondPackPage {
  static get Ins(): WndAct_MagicLotteryGift {
    return singleton(this);
  }

  constructor() {
    super(WND.WndAct_MagicLotteryGift, Act.magicCall, BuyType.magicCallPack);
  }
}

export class WndAct_WishRecharge extends DiamondPackPage {
  static get Ins(): WndAct_WishRecharge {
    return singleton(this);
  }

  constructor() {
    super(WND.WndAct_WishRecharge, WISHES, BuyType.wishPack);
  }
}

registerWindow('WndAct_SoulTreeRecharge', WndAct_SoulTreeRecharge, rechargePackParts);
registerWindow('WndAct_ArcaneRecharge', WndAct_ArcaneRecharge, rechargePackParts);
registerWindow('WndAct_MagicRecharge', WndAct_MagicRecharge, rechargePackParts);
registerWindow('WndAct_SoulTreeBuy', WndAct_SoulTreeBuy, diamondPackParts);
registerWindow('WndAct_TalentBoxGift', WndAct_TalentBoxGift, diamondPackParts);
registerWindow('WndAct_MagicLotteryGift', WndAct_MagicLotteryGift, diamondPackParts);
registerWindow('WndAct_WishRecharge', WndAct_WishRecharge, diamondPackParts);

const tabs: readonly (readonly [tab: number, page: WindowName, shows: number])[] = [
  [SpareAct.soulTreeRecharge, 'WndAct_SoulTreeRecharge', SOUL_TREE],
  [SpareAct.soulTreeBuy, 'WndAct_SoulTreeBuy', SOUL_TREE],
  [SpareAct.arcaneRecharge, 'WndAct_ArcaneRecharge', TALENT_BOX],
  [SpareAct.talentBoxGift, 'WndAct_TalentBoxGift', TALENT_BOX],
  [SpareAct.magicRecharge, 'WndAct_MagicRecharge', Act.magicCall],
  [SpareAct.magicLotteryGift, 'WndAct_MagicLotteryGift', Act.magicCall],
  [WISHES, 'WndAct_WishRecharge', WISHES],
];
for (const [tab, page, shows] of tabs) registerActs(tab, { page, hasTab: () => ActInfoMgr.Ins.IsOpen(shows) });
