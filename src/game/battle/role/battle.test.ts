import { beforeEach, describe, expect, it, vi } from 'vitest';
import { CacheMgr } from '#core/base/CacheMgr';
import { gGameCfg } from '#core/host/GameCfg';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { ZXScreenAdapter } from '#core/scene/ZXScreenAdapter';
import { BattleCard } from '#game/battle/report/BattleCard';
import type { FTRoleTarget } from '#game/battle/report/FTRoleTarget';
import { BattleEudemon } from '#game/battle/report/sides';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_colla } from '#game/data/tables/s_colla';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MapMgr } from '#game/map/MapMgr';
import { startMap } from '#game/map/testing/startMap';
import type { Stage } from '#platform/display/Stage';
import { testHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { BattleFunc } from './BattleFunc';
import { BattleHelper } from './BattleHelper';
import { MapRoleBase } from './MapRoleBase';
import type { MapRoleCollab } from './MapRoleCollab';
import { MapRoleEudemon } from './MapRoleEudemon';
import { RoleAttr } from './RoleAttr';
import { RoleInfoMgr } from './RoleInfoMgr';
import { type BattleSource, RoleMgr } from './RoleMgr';
import { RoleAct } from './roleConst';
import { SkillEvtColRowHelper, Walk } from './SkillEvtColRowHelper';
import { publishLooks } from './testing/looks';

const KNIGHT = 100001;
const MAGE = 100002;
const TWINS = 100003;
const EUDEMON = 800001;
let stage: Stage;

beforeEach(async () => {
  stage = startMap();
  await publishLooks(KNIGHT, MAGE, EUDEMON);
  MapMgr.Ins.CreateBattleMap('');
});

const card = (type: number, pos: number, more: Partial<BattleCard> = {}) =>
  Object.assign(new BattleCard(), { mCardType: type, pos, mHp: 100, mMaxHP: 100, ...more });
const eudemon = (type: number, nIdx: number) => Object.assign(new BattleEudemon(), { nEudemonType: type, nIdx });

/** A battle on a map; `phase` 3 is one that is entered again. */
function battle(
  [own, foes]: [own: BattleCard[], foes: BattleCard[]],
  { map = 0, phase = 2, eudemons = [] as BattleEudemon[] } = {},
): BattleSource {
  return {
    Data: {
      GetData: (slot) => (slot === 4 ? map : 0),
      Info: {
        GetCamp: (camp) => Object.fromEntries((camp === 1 ? own : foes).map((unit) => [unit.pos, unit])),
        GetECamp: (camp) => (camp === 1 ? { ...eudemons } : {}),
        GetEudemonExtInfo: () => undefined,
      },
    },
    GetEPha: () => 2,
    GetPhaFight: () => ({ GetEPha: () => phase }),
  };
}

describe('the roles of a battle', () => {
  const mgr = () => RoleMgr.Ins;

  it('come from outside the screen, or stand in their places when the fight is on', () => {
    const units: [BattleCard[], BattleCard[]] = [[card(KNIGHT, 1)], [card(MAGE, 1, { isBoss: 1, capName: 'Boss' })]];
    mgr().InitBattle(battle(units));
    const xs = () => [mgr().GetRole(1, 1), mgr().GetRole(2, 1)].map((role) => role?.worldX ?? 0);
    expect([xs()[0] < -50, xs()[1] > stage.stageWidth + 50]).toEqual([true, true]);
    const front = ([1, 2] as const).map((camp) => ZX_GLOBAL.BATTLE_POS_2[camp][0].x);
    // A role whose run cannot be shown stands in its place at once, and nothing waits for it.
    expect([mgr().AllPreBtlRun(), xs(), mgr().AllPreBtlRun(), mgr().IsAnyRoleInBusy()]).toEqual([0, front, 0, false]);
    mgr().InitBattle(battle(units, { phase: 3 }));
    expect(xs()).toEqual(front);
    const boss = mgr().GetRole(2, 1);
    expect([boss?.DIR, boss?.scaleX, boss?.AttrMgr.GetText(RoleAttr.name), mgr().GetRole(1, 1)?.DIR]).toEqual([0, 1.35, 'Boss', 1]);
    expect(CacheMgr.Ins.GetFreeAmount(MapRoleBase)).toBe(0);
    mgr().DestroyBattle();
    expect([mgr().GetRole(1, 1, false), CacheMgr.Ins.GetFreeAmount(MapRoleBase)]).toEqual([undefined, 2]);
  });

  it('leave out who has no look, and show one look for all enemies under review', () => {
    const lines: string[] = [];
    setLogSink((_level, line) => lines.push(line));
    mgr().InitBattle(battle([[card(999, 1), card(KNIGHT, 2), card(KNIGHT, 3, { mHp: 0 })], [card(KNIGHT, 10)]]));
    expect([mgr().GetRole(1, 1, false), !!mgr().GetRole(1, 2), mgr().GetRole(1, 3), !!mgr().GetRole(1, 3, false)]).toEqual([
      undefined,
      true,
      undefined,
      true,
    ]);
    expect(lines.filter((line) => line.includes('：') || line.includes('阵位'))).toEqual(['阵位信息不存在: 10', '模型未配置：999']);
    RoleInfoMgr.Ins.Init('', { roles: { 100118: { look: 'figure', noneDie: 1 } } });
    gRemoteGameCfg.quenta_sh = true;
    mgr().InitBattle(battle([[card(KNIGHT, 1)], [card(MAGE, 1)]]));
    expect([1, 2].map((camp) => [mgr().GetRole(camp, 1)?.BaseInfo?.id, mgr().GetRole(camp, 1)?.CardType])).toEqual([
      [KNIGHT, KNIGHT],
      [100118, MAGE],
    ]);
  });

  it('have the first eudemon that there is, where the map allows any', () => {
    const eudemons = [eudemon(0, 1), eudemon(EUDEMON, 2), eudemon(EUDEMON, 3)];
    mgr().InitBattle(battle([[], []], { eudemons }));
    expect([mgr().GetEudemon(1)?.CampPos, mgr().GetEudemon(2)]).toEqual([23, undefined]);
    vi.spyOn(s_sgmap, 'MapID2MapType').mockReturnValue(30);
    vi.spyOn(s_activity_map.Ins, 'Query').mockReturnValue({ sk_allow_eudemon: 0 } as never);
    mgr().InitBattle(battle([[], []], { eudemons }));
    expect(mgr().GetEudemon(1)).toBeUndefined();
    vi.restoreAllMocks();
  });

  it('give way when somebody else takes their place', () => {
    mgr().InitBattle(battle([[card(KNIGHT, 1)], []]));
    const old = mgr().GetRole(1, 1);
    mgr().CreateRole(1, card(MAGE, 1, { isCallee: true }), battle([[], []]));
    testHost.advance(100);
    expect([old?.parent, mgr().GetRole(1, 1)?.CardType, mgr().GetRoleByType(1, MAGE)]).toEqual([undefined, MAGE, undefined]);
  });

  it('move with their places when the screen changes its size, also where they are running to', () => {
    mgr().InitBattle(battle([[card(KNIGHT, 1), card(KNIGHT, 5)], [card(MAGE, 7)]], { phase: 3, eudemons: [eudemon(EUDEMON, 1)] }));
    const roles = () => [mgr().GetRole(1, 1), mgr().GetRole(1, 5), mgr().GetRole(2, 7), mgr().GetEudemon(1)];
    const [away, runner] = roles();
    const { x = 0, y = 0 } = runner?.PosBorn ?? {};
    away?.SetPos(away.PosBorn.x + 50, away.PosBorn.y);
    runner?.SetPos(x - 100, y);
    runner?.CmdMgr.RunTo(x, y);
    ZXScreenAdapter.Ins.calculateStageSize('', 960, 1280);
    stage.resize(960, 1280);
    testHost.advance(5000);
    const { BATTLE_POS_2: places, BATTLE_EUDEMON_POS: eudemonPlaces } = ZX_GLOBAL;
    const spots = [places[1][0], places[1][4], places[2][6], eudemonPlaces[1]];
    expect(roles().map((role) => role?.PosBorn)).toEqual(spots.map((spot) => ({ x: Math.trunc((spot.x * 960) / 720), y: spot.y })));
    expect(roles().map((role) => (role ? role.worldX - role.PosBorn.x : NaN))).toEqual([50, 0, 0, 0]);
  });

  it('leave with the battle, also those who were still on their way out', () => {
    mgr().InitBattle(battle([[card(KNIGHT, 1)], []]));
    const old = mgr().GetRole(1, 1);
    old?.CmdMgr.RunTo(2000, 600);
    mgr().CreateRole(1, card(MAGE, 1), battle([[], []]));
    testHost.advance(100);
    expect(old?.parent).toBeDefined();
    mgr().DestroyBattle();
    expect([old?.parent, CacheMgr.Ins.GetFreeAmount(MapRoleBase)]).toEqual([undefined, 2]);
  });
});

describe('a eudemon', () => {
  it('lives by its skill points, and dies once', () => {
    RoleMgr.Ins.InitBattle(battle([[], []], { eudemons: [eudemon(EUDEMON, 1)] }));
    const role = RoleMgr.Ins.GetEudemon(1);
    if (!(role instanceof MapRoleEudemon)) throw new Error('no eudemon');
    const die = vi.spyOn(role, 'PlayDie');
    role.SetSkillPoint(2);
    expect([role.IsInBattle(), role.AttrMgr.GetAttr(RoleAttr.hp)]).toEqual([true, 2]);
    role.SetSkillPoint(0);
    role.SetSkillPoint(0);
    expect([role.IsDead(), die.mock.calls.length]).toEqual([true, 1]);
  });
});

describe('a fighter of two bodies', () => {
  function newTwins(known = true): MapRoleCollab {
    RoleInfoMgr.Ins.Init('', { roles: { [TWINS]: { look: 'figure', collab: true } } });
    const offsets = { sk_cid1_off: [-30, 0], sk_cid2_off: [30, 10] };
    vi.spyOn(s_colla.Ins, 'Query').mockReturnValue(known ? ({ sk_cid1: KNIGHT, sk_cid2: MAGE, ...offsets } as never) : undefined);
    vi.spyOn(s_colla.Ins, 'GetCardCollaOff').mockImplementation((_id, part) => (part ? [30, 10] : [-30, 0]));
    RoleMgr.Ins.InitBattle(battle([[], [card(TWINS, 1)]], { phase: 3 }));
    vi.restoreAllMocks();
    return RoleMgr.Ins.GetRole(2, 1) as MapRoleCollab;
  }

  it('stands in two places, and acts until the last body is done', () => {
    const role = newTwins();
    const parts = [0, 1].map((i) => role.GetRole(i) as MapRoleBase);
    expect(parts.map((part) => [part.worldX - role.worldX, part.worldY - role.worldY, part.x])).toEqual([
      [-30, 0, 30],
      [30, 10, -30],
    ]);
    const heard: boolean[] = [];
    role.SetAction('attack', 1);
    role.ActEventMgr.AddActChgLsn((looped) => heard.push(looped));
    // The role is still playing its action.
    expect(role.SetIdleAction(RoleAct.stand, false)).toBe(false);
    parts[0].SetAction('hit', 1);
    parts[0].OnActionEnd();
    expect([heard, role.ActionTag]).toEqual([[], 'attack']);
    parts[1].OnActionEnd();
    expect([heard, role.ActionTag]).toEqual([[false], 'stand']);
    role.Release();
    expect(role.GetRole(0)).toBeUndefined();
  });

  it('is empty when nobody knows what it is made of', () => {
    expect(newTwins(false).GetRole(0)).toBeUndefined();
  });
});

describe('places', () => {
  it('move with the screen', () => {
    const { x, y } = ZX_GLOBAL.BATTLE_POS_2[1][3];
    expect(BattleFunc.GetBtlPosInfo(1, 4, false)).toEqual({ x, y: y - 80 });
    ZXScreenAdapter.Ins.calculateStageSize('', 600, 948);
    stage.resize(600, 1280);
    testHost.advance(200);
    expect([BattleFunc.GetBtlPosInfo(1, 4, false), BattleFunc.SC_RUNMAP_H_ADD]).toEqual([{ x: (x * 600) / 720, y }, 0]);
    gGameCfg.stdWidth = 0;
    expect([BattleFunc.GetWorldFixedX(70), BattleFunc.GetDirCamp(3, -3), BattleFunc.GetBtlPosInfo(1, 10, true)]).toEqual([
      70,
      0,
      undefined,
    ]);
  });

  it.each([
    ['a row', 1, [5, 8], [2, 5, 8], [0, 5, 8]],
    ['a column', 2, [7], [7, 8, 9], [7, 0, 0]],
    ['the targets, front to back', 0, [8, 1, 5], [1, 5, 8], [1, 5, 8]],
    ['everything', 3, [2], [1, 2, 3, 4, 5, 6, 7, 8, 9], [0, 2, 0, 0, 0, 0, 0, 0, 0]],
  ])('are walked by %s', (_what, walk, targets, places, reached) => {
    RoleMgr.Ins.InitBattle(battle([[], targets.map((pos) => card(KNIGHT, pos))]));
    const helper = new SkillEvtColRowHelper();
    helper.SetInfo(
      targets.map((pos) => RoleMgr.Ins.GetRole(2, pos)),
      walk,
      true,
    );
    expect([[...helper.TarPos], helper.TarCamp]).toEqual([places, 2]);
    const found: number[] = [];
    while (!helper.IsEnd()) found.push(helper.GetTargetInfo(false)?.info?.CampPos ?? 0);
    expect([found, helper.GetTargetInfo(false)]).toEqual([reached, undefined]);
  });

  it('are walked in order after a random walk, and each hit of a role gets its turn', () => {
    const helper = new SkillEvtColRowHelper();
    const hit = (CampPos: number) => ({ Camp: 2, CampPos, GetMapRole: () => undefined }) as unknown as FTRoleTarget;
    helper.SetInfo([], Walk.all, false, true);
    helper.SetInfo([], Walk.all, false);
    expect(helper.TarPos).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9]);
    const [first, other, second] = [hit(5), hit(1), hit(5)];
    helper.SetInfo([first, other, second], Walk.targets, false);
    helper.SortRC(Walk.rows);
    expect([1, 2, 3].map(() => helper.GetTargetInfo(false)?.info)).toEqual([other, first, second]);
  });

  it('to attack from lie in the middle of the heroes', () => {
    RoleMgr.Ins.InitBattle(battle([[], [card(KNIGHT, 1), card(KNIGHT, 3)]], { phase: 3 }));
    const targets = [1, 3].map((pos) => RoleMgr.Ins.GetRole(2, pos));
    targets[0]?.CmdMgr.RunTo(0, 0);
    expect(BattleHelper.Ins.GetAtkPos(targets)).toEqual({ pt: BattleFunc.GetBtlPosInfo(2, 2, false), eCamp: 2 });
    expect([targets[0]?.CmdMgr.IsMoving(), BattleHelper.Ins.GetRunForPos(0, 0, 50, 0, 50)]).toEqual([false, undefined]);
    expect(BattleHelper.Ins.GetRunForPos(0, 0, 100, 0, 30)).toEqual({ x: 70, y: 0 });
  });
});
