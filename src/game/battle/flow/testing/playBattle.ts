import '#core/controls/elements';
import { Observer } from '#core/host/Observer';
import { TBDataMgr } from '#game/data/reader/TBDataMgr';
import type { TestLink } from '#game/msg/testing/TestLink';
import { setLogSink } from '#platform/log';
import { seedRandom } from '#platform/random';
import type { Fields } from '#platform/resource/checked';
import { Evt } from '#wire/Evt';
// biome-ignore-start lint/style/noRestrictedImports: tests may use the local world
import { type BattleReport, fightBattle } from '#world/battle/battleReport';
import type { Fight } from '#world/battle/Fight';
import { sampleBattle } from '#world/battle/samples';
import { documents } from '#world/content/tables/documents';

// biome-ignore-end lint/style/noRestrictedImports: tests may use the local world
import { BattleFunc, PAYED_SPD_INDEX } from '../../role/BattleFunc';
import { publishEffects } from '../../skill/testing/content';
import { BattleMgr } from '../BattleMgr';
import type { BtlTypeBase } from '../BtlTypeBase';
import { BtlTypeMgr } from '../BtlTypeMgr';
import { BtlNormalReqParam } from '../params';
import { BtlPha } from '../phases';
import { battlefield, known, seen, until } from './battlefield';

export const WAYS = ['at the first speed', 'at the highest speed', 'and is skipped', 'and is left now and then'] as const;
export type Way = (typeof WAYS)[number];

let archive: ReturnType<typeof documents> | undefined;

/** The tables, with the shows of all skills; looks stay as they are. */
function readContent(): void {
  const { roleInfo_json, s_ani_key_json, ...tables } = (archive ??= documents());
  for (const [key, reader] of TBDataMgr.readers()) if (key in tables) reader.Init(key, tables[key] as Fields);
  publishEffects();
}

/** Asks for a battle and gets this report. */
function request({ frames }: BattleReport, link: TestLink): BtlTypeBase {
  const battle = BtlTypeMgr.Ins.ReqBtl(Object.assign(new BtlNormalReqParam(), { mapId: 100001 }));
  if (!battle) throw new Error('refused');
  for (const frame of frames) link.socket.receive(frame);
  return battle;
}

/** Who ends otherwise than the server says. Nobody sees any more how a skipped battle leaves buffs and summoned units. */
function differences(fight: Fight, isSkipped: boolean): string[] {
  const short = (line: string) => (isSkipped ? line.split(' ', 2).join(' ') : line);
  const ends = known(fight).map(short);
  return seen(fight)
    .map(short)
    .flatMap((line, i) => (line === ends[i] || (isSkipped && line.endsWith('nobody')) ? [] : [`${line} in place of ${ends[i]}`]));
}

/**
 * Plays a sample battle from its request to its award, with the real shows of all skills. Answers what was wrong: errors in the log,
 * and everybody who did not end as the server says.
 */
export async function playBattle(seed: number, way: Way): Promise<string[]> {
  const link = await battlefield();
  readContent();
  const problems: string[] = [];
  setLogSink((level, line) => {
    if (level === 'error') problems.push(line);
  });
  seedRandom(seed);
  BattleFunc.setBtlFR_STD_Index(way === 'at the first speed' ? 1 : PAYED_SPD_INDEX);
  const report = fightBattle(sampleBattle(seed));
  const battle = request(report, link);
  const isOver = () => battle.GetEPha() === BtlPha.ended;
  const pass = (ms: number) => {
    let left = ms / 100;
    until(() => isOver() || left-- <= 0);
  };

  let shown = report.fights.length - 1;
  const isSkipped = way === 'and is skipped';
  Observer.addEventListener(Evt.battleShowCleanedUp, () => problems.push(...differences(report.fights[shown], isSkipped)));
  if (isSkipped) {
    pass(3000 + (seed % 100) * 300);
    shown = battle.Data.Info.GetCurUnitIdx();
    BtlTypeMgr.Ins.SkipBtl(battle);
  }
  while (way === 'and is left now and then' && !isOver()) {
    pass(2000 + seed * 50);
    BattleMgr.Ins.BackGroundAllBtl();
    pass((seed % 5) * 1300);
    if (battle.GetPhaFight().IsBackGrounded()) BattleMgr.Ins.StartBtl(battle);
  }
  until(isOver);
  const awards = link.taken().filter(([name]) => name === 'MsgVD.CreateBattleAwardReq').length;
  return awards === 1 ? problems : [...problems, `${awards} requests for the award`];
}
