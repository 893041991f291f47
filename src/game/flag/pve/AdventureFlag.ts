import { singleton } from '#core/host/singleton';
import { FuncOpen } from '#game/flag/check';
import { E_LEAGUE_FUNC_TYPE, LeagueFlag } from '#game/flag/family/LeagueFlag';
import { PKCSFlag } from '#game/flag/pvp/PKCSFlag';
import { PKMasterFlag } from '#game/flag/pvp/PKMasterFlag';
import { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { AttrObser } from '#game/msg/AttrObser';
import { AchieveGroup } from '#wire/AchieveGroup';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { DailyBattleFlag } from './DailyBattleFlag';
import { ElementTowerFlag } from './ElementTowerFlag';
import { HeroicBiographyFlag } from './HeroicBiographyFlag';
import { TrialTowerAwardFlag } from './TrialTowerAwardFlag';
import { VoidTowerAwardFlag } from './VoidTowerAwardFlag';

/** The red dot of the whole adventure tab. It combines the last results of the flags of its modes. */
export class AdventureFlag extends ZXFlagBase {
  static get Ins(): AdventureFlag {
    return singleton(this);
  }

  private mFlagAll?: boolean;

  get FlagAll(): boolean {
    if (this.mFlagAll === undefined) this.DoUpdate();
    return !!this.mFlagAll;
  }

  get FlagDaily(): boolean {
    return DailyBattleFlag.Ins.FlagAll;
  }

  override Init(): boolean {
    AttrObser.addEventListener(Attr.teamLevel, this.OnLevel, this);
    AchieveObserver.addEventListenerGroup(AchieveGroup.biography, this.Notify, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    this.mFlagAll =
      FuncOpen(Func.dailyBattles) &&
      (DailyBattleFlag.Ins.FlagAll ||
        TrialTowerAwardFlag.Ins.GetRelAll() ||
        PKMasterFlag.Ins.GetAll() ||
        LeagueFlag.Ins.GetFlag(E_LEAGUE_FUNC_TYPE.e_league_king) ||
        ElementTowerFlag.Ins.GetAllFlag() ||
        HeroicBiographyFlag.Ins.GetAllFlag() ||
        VoidTowerAwardFlag.Ins.GetRelAll() ||
        PKCSFlag.Ins.FlagOut);
  }

  ReloginClearData(): void {
    this.mFlagAll = undefined;
  }

  private OnLevel(): void {
    DailyBattleFlag.Ins.Notify();
    this.Notify();
  }
}
