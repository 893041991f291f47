import { singleton } from '#core/host/singleton';
import { FuncOpen } from '#game/flag/check';
import { AttrObser } from '#game/msg/AttrObser';
import { ZXPVPMgr } from '#game/ui/pvp/arena/ZXPVPMgr';
import { freeTries } from '#game/ui/rune/plunder/plunderRules';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { Ranking } from '#wire/Ranking';
import { UserData } from '#wire/UserData';
import { LastLook } from '../pvp/LastLook';
import { RecordFlag } from '../pvp/RecordFlag';

/**
 * The dots of the plunder. Unlike in the arena, `FlagDefFail` stands for any attack that the player has not seen, and `flagNew` for one
 * that he has lost.
 */
export class RobPkFlag extends RecordFlag {
  static get Ins(): RobPkFlag {
    return singleton(this);
  }

  FlagTimes = false;

  readonly lastLook = new LastLook(UserData.talentLastLookMillions, UserData.talentLastLookThousands, UserData.talentLastLookRest);

  get FlagCache(): boolean {
    return this.FlagTimes || this.FlagDefFail || this.flagNew;
  }

  override Init(): boolean {
    for (const attribute of [Attr.talentPlunderFreeTries, Item.plunderToken]) AttrObser.addEventListener(attribute, this.Notify, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    const isOpen = FuncOpen(Func.talentPlunder);
    this.FlagRecordCache &&= isOpen;
    this.FlagTimes = isOpen && freeTries() > 0;
    [this.FlagDefFail, this.flagNew] = this.unseenDefences(isOpen ? ZXPVPMgr.Ins.GetEventList(Ranking.talentRob) : []);
  }
}
