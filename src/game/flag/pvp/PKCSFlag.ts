import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_cs_arena_award } from '#game/data/tables/s_cs_arena_award';
import { AttrObser } from '#game/msg/AttrObser';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { ZXPKCSMgr } from '#game/ui/pvp/crossArena/ZXPKCSMgr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { FuncOpen } from '../check';
import { AdventureFlag } from '../pve/AdventureFlag';
import { ZXFlagBase } from '../ZXFlagBase';

/** Before this hour the tab shows no dot. */
const FIRST_HOUR = 10;

/** The dots of the cross-server arena: a fight is possible, or a tier's gift can be claimed. */
export class PKCSFlag extends ZXFlagBase {
  static get Ins(): PKCSFlag {
    return singleton(this);
  }

  FlagFight = false;
  FlagReward = false;

  get FlagOut(): boolean {
    return this.FlagFight || this.FlagReward;
  }

  /** The dot of its tab, for which tickets count, too. */
  get FlagCache(): boolean {
    return TimeSeviceGet.Ins.clock.hour >= FIRST_HOUR && (this.FlagOut || ZXPKCSMgr.Ins.tickets > 0);
  }

  override Init(): boolean {
    this.DoUpdate();
    Observer.addEventListenerGroup([Evt.newHour, Evt.csArenaRecordArrived, Evt.csArenaSeasonArrived], this.Notify, this);
    AttrObser.addEventListener(Item.duelTicket, this.Notify, this);
    return super.Init();
  }

  override DoUpdate(): void {
    const arena = ZXPKCSMgr.Ins;
    const isOn = FuncOpen(Func.csArena) && arena.InSeason();
    this.FlagFight = isOn && arena.isOpen && arena.canPayFight;
    this.FlagReward =
      isOn && s_cs_arena_award.Ins.QuerySeason(arena.GetSeason()).some(({ sk_rank }) => arena.GetUserInfo().hasGiftAt(sk_rank));
    AdventureFlag.Ins.Notify();
  }
}
