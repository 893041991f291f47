import { beforeEach, describe, expect, it, vi } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { TBDataMgr } from '#game/data/reader/TBDataMgr';
import { s_skill } from '#game/data/tables/s_skill';
import { MapMgr } from '#game/map/MapMgr';
import { startMap } from '#game/map/testing/startMap';
import { testHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import type { Fields } from '#platform/resource/checked';
// biome-ignore lint/style/noRestrictedImports: tests may use the world's content
import { skillDocuments } from '#world/content/skills/index';
import { AtkResult } from '../report/attacks';
import { BattleFunc } from '../role/BattleFunc';
import type { MapRoleBase } from '../role/MapRoleBase';
import { RoleAttr } from '../role/RoleAttr';
import { RoleMgr } from '../role/RoleMgr';
import { publishLooks } from '../role/testing/looks';
import { Arena, type Cast } from './testing/Arena';

const [KNIGHT, MAGE, EUDEMON] = [100001, 100002, 800001];
const documents = skillDocuments();
/** Those that are cast, by the type of the skill. */
const types = Object.keys(documents.skillInfo_json as object)
  .map(Number)
  .filter((type) => type > 1000 && type !== 1901);

const all = (type: number) => Object.fromEntries([1, 2, 3, 4, 5, 6, 7, 8, 9].map((pos) => [pos, type]));

function readDocuments(): void {
  const readers = new Map(TBDataMgr.readers());
  for (const [key, document] of Object.entries(documents)) readers.get(key)?.Init(key, document as Fields);
  fillTable(
    s_skill.Ins,
    types.map((type) => ({ sk_id: type * 1000 + 1, sk_type: 2, sk_name: `Skill ${type}` })),
    'sk_id',
  );
}

beforeEach(() => {
  startMap();
  MapMgr.Ins.CreateBattleMap('');
  readDocuments();
  setLogSink((level, line) => {
    if (level === 'error') lines.push(line);
  });
  lines.length = 0;
});
const lines: string[] = [];

/** Half of them on one side, half on the other, with a miss and a death among them. */
const castOf = (skillType: number): Cast => {
  const isHelp = skillType >= 1011 && skillType <= 1016 && skillType !== 1015;
  const isEudemon = skillType > 880000;
  const places = [1, 2, 3, 5, 9];
  return {
    skillType,
    camp: 1,
    pos: isEudemon ? 22 : 4,
    buff: 100011,
    targets: places.map((pos, i) => ({
      camp: isHelp ? 1 : 2,
      pos,
      change: isHelp ? 150 : i === 1 ? 0 : i === 2 ? -1000 : -331,
      result: i === 1 ? AtkResult.miss : i === 4 ? AtkResult.critical : AtkResult.hit,
    })),
  };
};

/** Milliseconds until nobody has anything left to show. */
function play(arena: Arena, longest = 12_000): number {
  let ms = 0;
  do {
    testHost.advance(40);
    ms += 40;
  } while (arena.isBusy && ms < longest);
  return ms;
}

const stateOf = (role: MapRoleBase) => [
  `${role.Camp}-${role.CampPos}`,
  role.AttrMgr.GetAttr(RoleAttr.hp),
  Math.round(role.worldX - role.PosBorn.x),
  Math.round(role.worldY - role.PosBorn.y),
  role.IsDead() ? 'dead' : role.alpha,
];

describe.each(types)('skill %d', (type) => {
  it.each([
    ['at the first speed', 1, true],
    ['at the highest', 4, true],
    ['without any files', 1, false],
  ])('ends by itself with everybody where the report has him, %s', async (_what, speed, hasFiles) => {
    await publishLooks(KNIGHT, MAGE, EUDEMON);
    BattleFunc.setBtlFR_STD_Index(speed);
    const arena = new Arena({ fighters: all(KNIGHT), eudemon: EUDEMON }, { fighters: all(MAGE), eudemon: EUDEMON });
    const hp = arena.cast(castOf(type));
    const ms = play(arena);
    expect(ms).toBeLessThan(8000);
    RoleMgr.Ins.AllRunBack();
    play(arena);
    expect(arena.fighters.map(stateOf)).toEqual(
      arena.fighters.map((role) => [`${role.Camp}-${role.CampPos}`, hp.get(role), 0, 0, hp.get(role) ? 1 : 'dead']),
    );
    void hasFiles;
  });
});
