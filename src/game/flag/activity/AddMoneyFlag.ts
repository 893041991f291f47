import { singleton } from '#core/host/singleton';
import { s_achieve } from '#game/data/tables/s_achieve';
import { AchieveUpdater } from '#game/model/AchieveUpdater';
import { AttrObser } from '#game/msg/AttrObser';
import { touchesMade } from '#game/ui/activity/goldTouch/goldTouches';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { ZXFlagBase } from '../ZXFlagBase';

/** The red dot of the gold touch: today's free touch is left, or a chest can be opened. */
export class AddMoneyFlag extends ZXFlagBase {
  static get Ins(): AddMoneyFlag {
    return singleton(this);
  }

  private somethingWaits = false;

  override Init(): boolean {
    AttrObser.addEventListener(Attr.goldTouches, this.Notify, this);
    AchieveUpdater.Ins.RegAchieveType([AchieveType.goldTouches], this.Notify, this);
    this.DoUpdate();
    return super.Init();
  }

  override GetBaseFlag(): boolean {
    return this.somethingWaits;
  }

  override DoUpdate(): void {
    this.somethingWaits = !touchesMade() || !!s_achieve.Ins.QueryCanGet(AchieveType.goldTouches);
  }

  ReloginClearData(): void {
    this.somethingWaits = false;
  }
}
