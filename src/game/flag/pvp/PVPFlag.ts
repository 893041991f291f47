import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_achieve } from '#game/data/tables/s_achieve';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { AttrObser } from '#game/msg/AttrObser';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { ZXPVP_PkData } from '#game/ui/pvp/arena/ZXPVP_PkData';
import { ZXPVPMgr } from '#game/ui/pvp/arena/ZXPVPMgr';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { Ranking } from '#wire/Ranking';
import { UserData } from '#wire/UserData';
import { FuncOpen } from '../check';
import { LastLook } from './LastLook';
import { RecordFlag } from './RecordFlag';

const hasFreeFight = (): boolean => FuncOpen(Func.arena) && ZXPVP_PkData.GetLeftFightTimes() > 0;

/** The dots of the arena: a free fight, a full chest, or attacks that the player has not seen. */
export class PVPFlag extends RecordFlag {
  static get Ins(): PVPFlag {
    return singleton(this);
  }

  FlagTimes = false;
  FlagAchi = false;
  private hasTicket = false;

  readonly lastLook = new LastLook(UserData.arenaLastLookMillions, UserData.arenaLastLookThousands, UserData.arenaLastLookRest);

  get FlagOut(): boolean {
    return this.FlagTimes || this.FlagDefFail || this.FlagAchi || this.flagNew;
  }

  /** The dot of the arena's own tab, for which tickets count, too. */
  FlagCache(): boolean {
    return this.FlagOut || this.hasTicket;
  }

  override Init(): boolean {
    Observer.addEventListener(Evt.serverTimeApplied, this.CheckFightNum, this);
    AttrObser.addEventListener(Item.arenaTicket, this.CheckFightNum, this);
    AchieveObserver.addEventListener(AchieveType.arenaWins, this.Notify, this);
    this.UpdateOp();
    return super.Init();
  }

  CheckFightNum(): void {
    const before = this.FlagTimes;
    this.FlagTimes = hasFreeFight();
    if (this.FlagTimes !== before) this.Notify();
  }

  override DoUpdate(): void {
    this.UpdateOp();
  }

  private UpdateOp(): void {
    const isOpen = FuncOpen(Func.arena);
    this.FlagRecordCache &&= isOpen;
    this.FlagTimes = hasFreeFight();
    this.hasTicket = CheckItemNum(Item.arenaTicket, 1);
    this.FlagAchi = isOpen && !!s_achieve.Ins.QueryCanGet(AchieveType.arenaWins);
    [this.flagNew, this.FlagDefFail] = this.unseenDefences(isOpen ? ZXPVPMgr.Ins.GetEventList(Ranking.arena) : []);
  }
}
