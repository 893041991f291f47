import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ActInfo } from '#game/model/ActInfo';
import type { ActItem } from '#game/model/ActItem';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { WND } from '#game/ui/windows';
import { Item } from '#wire/Item';
import type { PageSpec } from '../frame/page/ActPage';
import { checkNotOver } from '../frame/page/ending';
import { operateAct } from '../frame/page/requests';
import { actRange, registerActs } from '../frame/registry';
import { OrderedTiers } from './OrderedTiers';
import { tierParts } from './TierWindow';
import { fullPrice, isFinished, MOST_TIERS, nextTier } from './tiers';

const IN_DIAMONDS = 35000000006;
const BOUGHT = 35000000007;

const ACTS = actRange(1900, 1999);
const BUY = 1;

/** Tiers that are bought for diamonds. After a purchase it shows the next one. */
export class Wnd_LevelSingleCharge extends OrderedTiers {
  static get Ins(): Wnd_LevelSingleCharge {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.Wnd_LevelSingleCharge, redraw: { acts: 'any' } };

  protected override get stepsDone(): number {
    return this.info?.curPrg ?? 0;
  }

  protected override OnStepDone(): void {
    this.mTab = nextTier(this.info);
  }

  protected get acts(): readonly number[] {
    return ACTS;
  }

  protected priceOf({ u32Param2 }: ActItem): string {
    return strFormat(IN_DIAMONDS, u32Param2);
  }

  protected lookOf(tier: ActItem, { curPrg }: ActInfo) {
    const { ArrItem: goods, u32Param2: price, u32Param3: percentOff, maxPrg } = tier;
    return { goods, percentOff, label: curPrg >= maxPrg ? strGet(BOUGHT) : this.priceOf(tier), fullPrice: fullPrice(price, percentOff) };
  }

  protected isBoughtOut(info: ActInfo): boolean {
    return isFinished(info);
  }

  protected OnBtnGet(): void {
    const { info, tier } = this;
    if (!info || !tier || info.curPrg >= MOST_TIERS || !checkNotOver(info.ActID)) return;
    if (CheckItemNum(Item.diamonds, tier.u32Param2, true)) operateAct(info.ActID, [BUY, tier.id]);
  }
}

registerWindow('Wnd_LevelSingleCharge', Wnd_LevelSingleCharge, tierParts, DIALOG);
registerActs(ACTS[0], { ownWindow: () => Wnd_LevelSingleCharge.Ins.Open() });
