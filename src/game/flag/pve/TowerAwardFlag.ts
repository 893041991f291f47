import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { ZXFlagBase } from '../ZXFlagBase';
import type { TowerAwards } from './TowerAwards';

/**
 * The red dots of a tower. This base class reads the model only through `TowerAwards`, because its module must not be part of the model's
 * import circle.
 */
export abstract class TowerAwardFlag extends ZXFlagBase {
  /** Whether a reward of the fight order can be claimed. */
  FlagOrder = false;
  private mFlagAll = false;
  protected abstract readonly awards: TowerAwards;

  /** Whether a clearance step can be claimed. */
  get FlagAll(): boolean {
    return this.mFlagAll;
  }

  GetRelAll(): boolean {
    return this.FlagAll || this.GetConfig() || this.FlagOrder;
  }

  GetConfig(): boolean {
    return this.awards.isAlwaysLit;
  }

  GetShowAchi(): s_achieve_item | undefined {
    return this.awards.GetShowAchi();
  }

  override Init(): boolean {
    this.awards.Init_ArrSpe();
    this.awards.watchFor(this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    this.mFlagAll = this.awards.hasStep;
    this.FlagOrder = this.awards.hasOrderReward;
    this.awards.tellAdventure();
  }

  ReloginClearData(): void {
    this.mFlagAll = this.FlagOrder = false;
  }
}
