/*
 * Decides which game modes carry a red dot, and names the flags that can change the answer. Each
 * entry of `modeDots` is a function, so a flag is asked when a card is drawn and not when the
 * module loads. The adventure window subscribes to what `hubFlags` returns and then redraws the
 * dots. A flag that is used in a new entry must therefore be added to `hubFlags` too, or its dot
 * would not follow the change.
 */
import { FuncOpen } from '#game/flag/check';
import { DailyFirstLoginTimeFlag } from '#game/flag/DailyFirstLoginTimeFlag';
import { E_LEAGUE_FUNC_TYPE, LeagueFlag } from '#game/flag/family/LeagueFlag';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { DailyBattleFlag } from '#game/flag/pve/DailyBattleFlag';
import { ElementTowerFlag } from '#game/flag/pve/ElementTowerFlag';
import { HeroicBiographyFlag } from '#game/flag/pve/HeroicBiographyFlag';
import { MineFlag } from '#game/flag/pve/MineFlag';
import { MSExpeditionFlag } from '#game/flag/pve/MSExpeditionFlag';
import { TrialTowerAwardFlag } from '#game/flag/pve/TrialTowerAwardFlag';
import { VoidTowerAwardFlag } from '#game/flag/pve/VoidTowerAwardFlag';
import { PKCSFlag } from '#game/flag/pvp/PKCSFlag';
import { PKMasterFlag } from '#game/flag/pvp/PKMasterFlag';
import { PVPFlag } from '#game/flag/pvp/PVPFlag';
import { RobPkFlag } from '#game/flag/rune/RobPkFlag';
import type { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { Func } from '#wire/Func';

/**
 * Both master modes share `PKMasterFlag`; these numbers tell it which of them is meant.
 */
const MASTER_IN_SERVER = 3;
const MASTER_CROSS_SERVER = 4;

/** Function of a game mode → whether it has a red dot. */
export const modeDots: Readonly<Record<number, () => boolean>> = {
  [Func.arena]: () => PVPFlag.Ins.FlagOut,
  [Func.dailyDungeons]: () => DailyBattleFlag.Ins.FlagAll,
  // The holy land asks this same flag with another type, so one subscription serves both.
  [Func.familyKing]: () => LeagueFlag.Ins.GetFlag(E_LEAGUE_FUNC_TYPE.e_league_king),
  // The check comes first, so the awards are not even asked for while the mode is closed.
  [Func.trialTower]: () => FuncOpen(Func.trialTower) && TrialTowerAwardFlag.Ins.GetRelAll(),
  [Func.voidTower]: () => FuncOpen(Func.voidTower) && VoidTowerAwardFlag.Ins.GetRelAll(),
  [Func.heroicBiography]: () => HeroicBiographyFlag.Ins.GetAllFlag(),
  [Func.masterServer]: () => PKMasterFlag.Ins.GetAny(MASTER_IN_SERVER),
  [Func.masterCrossServer]: () => PKMasterFlag.Ins.GetAny(MASTER_CROSS_SERVER),
  [Func.talentPlunder]: () => RobPkFlag.Ins.FlagCache,
  [Func.mine]: () => FuncOpen(Func.mine) && MineFlag.Ins.GetAllFlag(),
  // Both expeditions ask the same flag, so when both are open they show their dots together.
  [Func.easyExpedition]: () => FuncOpen(Func.easyExpedition) && MSExpeditionFlag.Ins.GetAll(),
  [Func.hardExpedition]: () => FuncOpen(Func.hardExpedition) && MSExpeditionFlag.Ins.GetAll(),
  [Func.elementTowers]: () => ElementTowerFlag.Ins.GetAllFlag(),
  [Func.holyLand]: () => LeagueFlag.Ins.GetFlag(E_LEAGUE_FUNC_TYPE.e_league_holyland),
  [Func.csArena]: () => PKCSFlag.Ins.FlagOut,
};

/** The flags that these dots and the "new" marks of the modes depend on. */
export const hubFlags = (): ZXFlagBase[] =>
  [
    MineFlag,
    TrialTowerAwardFlag,
    VoidTowerAwardFlag,
    DailyBattleFlag,
    PVPFlag,
    PKMasterFlag,
    OpenNewFlag,
    DailyFirstLoginTimeFlag,
    ElementTowerFlag,
    HeroicBiographyFlag,
    MSExpeditionFlag,
    PKCSFlag,
    LeagueFlag,
    RobPkFlag,
  ].map((flag) => flag.Ins);
