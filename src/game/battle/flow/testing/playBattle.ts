import '#core/controls/elements';
import { Observer } from '#core/host/Observer';
import { TBDataMgr } from '#game/data/reader/TBDataMgr';
import { testHost, useTestHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { seedRandom } from '#platform/random';
import { resetAll } from '#platform/reset';
import type { Fields } from '#platform/resource/checked';
import { GetTime } from '#platform/time/clock';
import { Evt } from '#wire/Evt';
// biome-ignore-start lint/style/noRestrictedImports: tests may use the local world
import { type BattleReport, fightBattle } from '#world/battle/battleReport';
import { Dice } from '#world/battle/Dice';
import { sampleBattle } from '#world/battle/samples';
import { documents } from '#world/content/tables/documents';

// biome-ignore-end lint/style/noRestrictedImports: tests may use the local world
import { BattleReportTurn } from '../../report/records';
import { BattleFunc, PAYED_SPD_INDEX } from '../../role/BattleFunc';
import { publishEffects } from '../../skill/testing/content';
import { BattleMgr } from '../BattleMgr';
import type { BtlTypeBase } from '../BtlTypeBase';
import { BtlTypeMgr } from '../BtlTypeMgr';
import { E_BATTLE_EVENT_EVENT } from '../E_BATTLE_EVENT_EVENT';
import { BtlNormalReqParam } from '../params';
import { BtlPha } from '../phases';
import { battlefield, known, seen, until } from './battlefield';

interface Way {
  readonly speed: number;
  /** What the player does while the battle runs. */
  readonly meddle?: (battle: BtlTypeBase, dice: Dice) => void;
}

const WAYS: Readonly<Record<string, Way>> = {
  'at the first speed': { speed: 1 },
  'at the highest speed': { speed: PAYED_SPD_INDEX },
  skipped: { speed: PAYED_SPD_INDEX, meddle: skip },
  'in the background': { speed: PAYED_SPD_INDEX, meddle: lookAway },
};

/**
 * Plays a sample battle in all four ways, each in a fresh game, from its request to its award and with the real shows of all skills.
 * Returns what was wrong: errors in the log, and everybody whose HP, buffs or death at the end of a fight were not the server's.
 */
export async function playBattle(seed: number): Promise<string[]> {
  const report = fightBattle(sampleBattle(seed));
  const problems: string[] = [];
  for (const [name, way] of Object.entries(WAYS)) {
    const found = await play(report, way, seed).catch((error: Error) => [error.stack]);
    problems.push(...found.map((problem) => `battle ${seed} ${name}: ${problem}`));
  }
  return problems;
}

async function play({ frames, fights }: BattleReport, { speed, meddle }: Way, seed: number): Promise<string[]> {
  useTestHost();
  resetAll();
  const link = await battlefield();
  readContent();
  const problems: string[] = [];
  setLogSink((level, line) => {
    if (level === 'error') problems.push(line);
  });
  seedRandom(seed);
  BattleFunc.setBtlFR_STD_Index(speed);
  const battle = BtlTypeMgr.Ins.ReqBtl(Object.assign(new BtlNormalReqParam(), { mapId: 100001 }));
  if (!battle) return ['refused'];

  let compared = 0;
  const compare = () => {
    const fight = fights[battle.Data.Info.GetCurUnitIdx()];
    const ends = known(fight);
    problems.push(...seen(fight).flatMap((line, i) => (line === ends[i] ? [] : `${line} in place of ${ends[i]}`)));
    compared++;
  };
  // This listens before the show does, because the show clears the field for the next fight. After the last fight the field stays for a
  // while, and must not change.
  battle.GetPhaFight().EvtMgr.addEventListener(E_BATTLE_EVENT_EVENT.END, () => isInLastFight(battle) || compare());
  Observer.addEventListener(Evt.battleShowCleanedUp, compare);

  for (const frame of frames) link.socket.receive(frame);
  meddle?.(battle, new Dice(seed));
  until(() => isOver(battle));
  const awards = link.taken().filter(([name]) => name === 'MsgVD.CreateBattleAwardReq').length;
  if (awards !== 1) problems.push(`${awards} requests for the award`);
  if (compared !== fights.length) problems.push(`${compared} of ${fights.length} fights were seen to end`);
  return problems;
}

let archive: ReturnType<typeof documents> | undefined;

/** The tables, with the shows of all skills; looks stay as they are. */
function readContent(): void {
  const { roleInfo_json, s_ani_key_json, ...tables } = (archive ??= documents());
  for (const [key, reader] of TBDataMgr.readers()) if (key in tables) reader.Init(key, tables[key] as Fields);
  publishEffects();
}

const isOver = (battle: BtlTypeBase) => battle.GetEPha() === BtlPha.ended;
const isInLastFight = ({ Data: { Info: info } }: BtlTypeBase) => info.GetCurUnitIdx() === info.GetTotalUnit() - 1;

/** Lets time pass, unless something comes first. */
function wait(ms: number, comesFirst: () => boolean): void {
  const end = GetTime() + ms;
  until(() => GetTime() >= end || comesFirst());
}

/** Skips the battle at a random moment of its last fight. */
function skip(battle: BtlTypeBase, dice: Dice): void {
  const { Info: info } = battle.Data;
  until(() => isInLastFight(battle) && battle.GetPhaFight().IsFightShowing());
  const record = dice.between(0, info.GetCurUnitReports().length - 1);
  until(() => info.GetCurReportIndex() >= record);
  wait(dice.between(0, 1000), () => !info.GetCurReport());
  BtlTypeMgr.Ins.SkipBtl(battle);
}

/** Most turns pass behind another screen. A fight that ends there has no roles to look at, so the player is back for each last turn. */
function lookAway(battle: BtlTypeBase, dice: Dice): void {
  const { Info: info } = battle.Data;
  const isLastTurnNext = () => {
    const rest = info.GetCurUnitReports().slice(info.GetCurReportIndex());
    return new Set(rest.flatMap((record) => (record instanceof BattleReportTurn ? record.mUserPos : []))).size <= 1;
  };
  while (!isOver(battle)) {
    wait(dice.between(100, 4000), () => isOver(battle));
    if (isLastTurnNext()) continue;
    BattleMgr.Ins.BackGroundAllBtl();
    wait(dice.between(0, 30_000), isLastTurnNext);
    // If the player comes back a little later, the next turn is over as well, and perhaps the whole battle.
    if (isInLastFight(battle)) testHost.advance(dice.between(0, 1000));
    BattleMgr.Ins.StartBtl(battle);
  }
}
