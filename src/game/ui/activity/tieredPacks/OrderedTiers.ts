import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import type { ActItem } from '#game/model/ActItem';
import { type TierLook, TierWindow } from './TierWindow';
import { firstKnownAct, isTierOpen, nextTier } from './tiers';

/** The tiers of one activity, which are bought in order. The window closes when none is left. */
export abstract class OrderedTiers extends TierWindow {
  protected abstract get acts(): readonly number[];
  protected abstract priceOf(tier: ActItem): string;
  protected abstract lookOf(tier: ActItem, info: ActInfo): Omit<TierLook, 'canBuy'>;
  protected abstract isBoughtOut(info: ActInfo): boolean;

  /** The activity that runs; 0 for none. */
  get ActType(): number {
    return firstKnownAct(this.acts);
  }

  override get info(): ActInfo | undefined {
    return ActInfoMgr.Ins.QueryActInfo(this.ActType);
  }

  Open(): void {
    this.mTab = nextTier(this.info);
    this.OpenWnd(this.ActType);
  }

  override OnUpdateUI(): void {
    super.OnUpdateUI();
    const { info } = this;
    if (info && this.isBoughtOut(info)) this.SimpleClose();
  }

  protected get tier(): ActItem | undefined {
    return this.info?.ArrActItem[this.mTab];
  }

  protected tabLabels(): string[] {
    return this.info?.ArrActItem.map((tier) => this.priceOf(tier)) ?? [];
  }

  protected look(): TierLook | undefined {
    const { info, tier } = this;
    if (!info || !tier) return undefined;
    const canBuy = this.mTab === info.curPrg && isTierOpen(info, tier);
    return { ...this.lookOf(tier, info), canBuy, comesLater: !canBuy && tier.maxPrg > info.curPrg };
  }
}
