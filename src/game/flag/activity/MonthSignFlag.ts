import { singleton } from '#core/host/singleton';
import { AchieveUpdater } from '#game/model/AchieveUpdater';
import { AttrObser } from '#game/msg/AttrObser';
import { hasSignDot } from '#game/ui/activity/monthSignIn/signIn';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { ZXFlagBase } from '../ZXFlagBase';

/** The red dot of the monthly sign-in: the player can sign in, sign in for a missed day, or claim an extra reward or an award. */
export class MonthSignFlag extends ZXFlagBase {
  static get Ins(): MonthSignFlag {
    return singleton(this);
  }

  private somethingWaits = false;

  override Init(): boolean {
    for (const attribute of [Attr.flags, Attr.rechargedToday, Attr.teamLevel]) AttrObser.addEventListener(attribute, this.Notify, this);
    AchieveUpdater.Ins.RegAchieveType([AchieveType.dailyPoints], this.Notify, this);
    this.DoUpdate();
    return super.Init();
  }

  override GetBaseFlag(): boolean {
    return this.somethingWaits;
  }

  override DoUpdate(): void {
    this.somethingWaits = hasSignDot();
  }

  ReloginClearData(): void {
    this.somethingWaits = false;
  }
}
