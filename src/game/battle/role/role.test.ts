/*
 * Checks a role as a whole: its actions, its reuse through the pool, death and rebirth, HP lost
 * over several hits, and the commands in its slots. `newRole` puts a role with 1000 HP on the run
 * map that `beforeEach` creates, and `step` lets time pass in small pieces. The checks then read
 * position, action, status and callbacks. Many expected numbers rest on this set-up, such as the
 * birth at x = 300 and the HP of 1000.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { AniType } from '#core/anim/ZXAnimation';
import { CacheMgr } from '#core/base/CacheMgr';
import { skinText, useTestSkins } from '#core/window/testing/testWindows';
import { MapMgr } from '#game/map/MapMgr';
import { startMap } from '#game/map/testing/startMap';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { RoleEvt, RoleObser } from '#game/msg/RoleObser';
import { testHost } from '#platform/host/testing/TestHost';
import type { Group } from '#platform/ui/Group';
import { FocusWnd } from './cmd/ZXCmdFocus';
import { ZXCmdMgr } from './cmd/ZXCmdMgr';
import { MapRoleBase } from './MapRoleBase';
import { RoleAttr } from './RoleAttr';
import { RoleInfoMgr } from './RoleInfoMgr';
import { ROLE_LAYERS, RoleAct, RoleDir, RoleStatus } from './roleConst';
import { SystemShow } from './systemShows';
import { publishLooks } from './testing/looks';
import { ZXRoleRebornMgr } from './ZXRoleRebornMgr';

const HERO = 100001;

beforeEach(async () => {
  startMap();
  await publishLooks(HERO);
  MapMgr.Ins.CreateRunMap('');
});

/**
 * The role comes from the pool, so a call after a release can return the same object; the test of
 * the pool relies on that.
 */
function newRole(camp = 1, x = 300, y = 600): MapRoleBase {
  const role = CacheMgr.Ins.New(MapRoleBase);
  role.Create(RoleInfoMgr.Ins.Query(HERO), camp);
  role.ROLE_DIR = camp === 1 ? RoleDir.right : RoleDir.left;
  role.AttrMgr.SetAttr(RoleAttr.maxHp, 1000);
  role.AttrMgr.SetAttr(RoleAttr.hp, 1000);
  role.Load();
  role.Born(x, y, 1);
  return role;
}

/**
 * Time passes in whole pieces, so it is rounded up: 120 by 30 makes four pieces, but 120 by 50
 * would make 150 ms.
 */
const step = (ms: number, each = 50) => {
  for (let passed = 0; passed < ms; passed += each) {
    testHost.advance(each, 10);
  }
};

describe('a role', () => {
  it('stands, acts, and goes back to what it does by itself', () => {
    const role = newRole();
    expect([role.ActionTag, role.curAction.GetType(), role.CheckAct(RoleAct.stand)]).toEqual(['stand', AniType.bones, true]);
    const heard: boolean[] = [];
    const listen = (looped: boolean) => heard.push(looped);
    role.SetAction('attack', 1);
    role.ActEventMgr.AddActChgLsn(listen);
    step(400);
    expect([role.ActionTag, heard]).toEqual(['attack', []]);
    step(300);
    expect([role.ActionTag, heard]).toEqual(['stand', [false]]);
    role.ActEventMgr.DelActChgLsn(listen);
    role.SetIdleAction(RoleAct.run);
    role.SetAction('attack', 1);
    // With false, the new idle action does not break off the attack. It only decides what follows,
    // so the role ends up in `stand` and not in the `run` set before.
    role.SetIdleAction(RoleAct.stand, false);
    expect(role.ActionTag).toBe('attack');
    step(700);
    expect([role.ActionTag, heard.length]).toEqual(['stand', 1]);
  });

  it('does not wait for ever for an action without pictures', () => {
    const role = newRole();
    expect([role.SetAction('dance', 1), role.ActionTag]).toEqual([false, 'stand']);
    // The attack must end even when its animation is no longer on display and so cannot be relied
    // on to finish it.
    role.curAction.parent?.removeChild(role.curAction);
    role.SetAction('attack', 1);
    step(2500);
    expect(role.ActionTag).toBe('stand');
  });

  it('mirrors its body and nothing else', () => {
    const role = newRole(2);
    const sides = () => [role.DIR, role.GetLayer(ROLE_LAYERS.action).scaleX, role.GetLayer(ROLE_LAYERS.ui).scaleX, role.scaleX];
    expect(sides()).toEqual([0, -1, 1, 1]);
    // A way straight down has no horizontal part, so the role keeps its side.
    role.RoleDirTo(0, 50);
    expect(role.DIR).toBe(0);
    role.RoleDirTo(5, 0);
    role.SetScale(1.5);
    // The scale of 1.5 makes the height 160 * 1.5 = 240 and puts the centre at 600 - 120 = 480.
    // The UI scale is the inverse, which cancels that of the role.
    expect([...sides(), role.GetRelRoleH(), role.worldCY, role.GetUIScale()]).toEqual([1, 1, 1, 1.5, 240, 480, 1 / 1.5]);
  });

  it('comes out of the pool as if it were new', () => {
    const role = newRole();
    // Leaves traces on the body, the scale and the HP, so that the checks below fail if any of
    // them survives the pool.
    role.GetLayer(ROLE_LAYERS.action).rotation = 90;
    role.GetLayer(ROLE_LAYERS.action).alpha = 0;
    role.SetScale(2);
    role.SetHP(0);
    role.Release();
    CacheMgr.Ins.Delete(role);
    const again = newRole();
    expect(again).toBe(role);
    const body = again.GetLayer(ROLE_LAYERS.action);
    expect([body.rotation, body.alpha, again.scaleX, again.IsDead(), again.IsInBusy(), again.ActionTag]).toEqual([
      0,
      1,
      1,
      false,
      false,
      'stand',
    ]);
  });

  it('goes by itself when it has nothing left to show', () => {
    const role = newRole();
    role.SetStatus(RoleStatus.protecting, true);
    // The way of 100 pixels takes about a second at the run map's speed, so the role is still
    // there after 100 ms and gone well after the run.
    role.CmdMgr.RunTo(400, 600);
    role.TryToRelease();
    step(100);
    expect(role.parent).toBeDefined();
    step(1500);
    expect([role.parent, CacheMgr.Ins.GetFreeAmount(MapRoleBase)]).toEqual([undefined, 1]);
  });
});

describe('life and death', () => {
  const events: number[] = [];
  beforeEach(() => {
    events.length = 0;
    for (const id of Object.values(RoleEvt)) RoleObser.addEventListener(id, () => events.push(id));
  });

  it('ends once, and busy states end with it even when there is no show', () => {
    const role = newRole();
    role.SetHP(0);
    role.SetHP(0);
    // Event 13 comes once, with the death, though the HP are set to 0 twice; 15 comes with each
    // `SetHP`. The guarded role below gets only 15.
    expect([role.IsDead(), role.IsInBattle(), role.IsInBusy(), events]).toEqual([true, false, true, [13, 15, 15]]);
    step(100);
    expect(role.IsInBusy()).toBe(false);
  });

  it('does not end while it is guarded', () => {
    const role = newRole();
    role.AttrMgr.SetAttr(RoleAttr.guard, 2);
    role.SetHP(0);
    expect([role.IsDead(), events]).toEqual([false, [15]]);
  });

  it('comes back where it belongs', () => {
    const role = newRole();
    role.AttrMgr.SetAttr(RoleAttr.reborn, 400);
    role.SetPos(500, 500);
    role.SetHP(0);
    expect([role.CheckStatus(RoleStatus.reborn), ZXRoleRebornMgr.Ins.IsAnyReborning()]).toEqual([true, true]);
    step(200);
    expect([role.IsInBattle(), role.IsInBusy(), ZXRoleRebornMgr.Ins.IsAnyReborning()]).toEqual([true, false, false]);
    // The role comes back with the 400 of its `reborn` attribute as HP, and at its birthplace x =
    // 300 instead of 500, where it fell.
    expect([role.AttrMgr.GetAttr(RoleAttr.hp), role.worldX, role.ActionTag]).toEqual([400, 300, 'stand']);
  });

  it('is told by the end of the show that belongs to it', () => {
    const role = newRole();
    role.AttrMgr.SetAttr(RoleAttr.reborn, 1);
    role.SetHP(0);
    // No time passes here: the end of the show alone must finish the rebirth, and that of
    // `outBattle` must release the role.
    role.OnSkillEnd(SystemShow.reborn, false);
    expect([role.CheckStatus(RoleStatus.reborn), role.IsDead(), ZXRoleRebornMgr.Ins.IsAnyReborning()]).toEqual([false, true, false]);
    role.OnSkillEnd(SystemShow.outBattle, false);
    expect(role.IsReleased).toBe(true);
  });
});

describe('HP', () => {
  const hpOf = (role: MapRoleBase) => role.AttrMgr.GetAttr(RoleAttr.hp);

  // Each row holds the whole change, the HP at the end and the shares in percent. In the first,
  // 30% of -900 takes 270, so 1000 becomes 730. In the second, 60 + 70 exceeds 100, so the last
  // hit takes only what is left. In the third, 1000 - 600 = 400, the next 480 would kill but leave
  // 1, and the last share brings 0.
  it.each([
    ['three hits that add up', -900, 100, [30, 30, 40], [730, 460, 100]],
    ['shares beyond the whole', -900, 100, [60, 70], [460, 100]],
    ['a kill: nobody falls before the last hit', -1200, 0, [50, 40, 10], [400, 1, 0]],
  ])('%s', (_what, change, end, rates, expected) => {
    const role = newRole();
    const seen = rates.map((rate) => {
      role.GetHPParam().AddRate(7, rate, change, 0, end);
      return hpOf(role);
    });
    expect(seen).toEqual(expected);
  });

  it('of a combined cast runs out only when all casts have been seen', () => {
    const role = newRole();
    const hp = role.GetHPParam();
    const casts = [7, 8];
    hp.AddRate(7, 50, -600, 0, 0, 0, [], casts);
    // Half of cast 7 and all of cast 8 take 300 + 600, which leaves 100. The other half of cast 7
    // is still to come, and only that kills.
    hp.AddRate(8, 100, -600, 0, 0, 1, [], casts);
    expect([hpOf(role), role.IsDead()]).toEqual([100, false]);
    hp.AddRate(7, 50, -600, 0, 0, 0, [], casts);
    expect([hpOf(role), role.IsDead()]).toEqual([0, true]);
  });
});

describe('commands', () => {
  it('run to a point at the speed of the battle, and say so', () => {
    const ends: boolean[] = [];
    const role = newRole();
    const run = (to: number) => {
      const command = ZXCmdMgr.CreateCmd(0);
      command.InitParam(to, 600, { onRunToEnd: (arrived) => ends.push(arrived) });
      role.CmdMgr.AddCmd(2, command);
    };
    run(400);
    step(500);
    expect([role.worldX > 340 && role.worldX < 360, role.IsInBusy(), role.ActionTag]).toEqual([true, true, 'run']);
    // A named action started during the run ends it at the next update. The callback gets false,
    // and the attack goes on.
    role.SetAction('attack', 1);
    step(50);
    expect([ends, role.IsInBusy(), role.ActionTag]).toEqual([[false], false, 'attack']);
    run(200);
    expect(role.DIR).toBe(0);
    // Adding a run interrupts the one in the slot, which reports false at once, before any time
    // passes.
    run(400);
    expect(ends).toEqual([false, false]);
    // The pace is worked out anew in each update, so the run already under way speeds up: over 35
    // pixels in 200 ms, where it made about 20 before.
    MapMgr.Ins.CreateBattleMap('');
    vi.spyOn(UserDataMgr.Ins, 'GetData').mockReturnValue(4);
    const from = role.worldX;
    step(200);
    expect(role.worldX - from).toBeGreaterThan(35);
    step(1000);
    expect([ends, role.worldX, role.ActionTag]).toEqual([[false, false, true], 400, 'stand']);
  });

  it('push a role back, and bring it home from wherever a second push finds it', () => {
    const role = newRole();
    // A push with a move time of 29 ms does not begin, so `AddCmd` leaves the slot empty. The next
    // one, with 100 ms, is kept.
    role.CmdMgr.HitBack(40, 29, 100, 100);
    expect(role.CmdMgr.HasCmd(0)).toBe(false);
    role.CmdMgr.HitBack(40, 100, 50, 100);
    step(120, 30);
    expect([role.worldX, role.ActionTag]).toEqual([260, 'hit']);
    // This push finds the role at 260, but the place noted at the first one stays, so the role
    // returns to 300 and not to 260.
    role.CmdMgr.HitBack(40, 100, 50, 100);
    step(1500);
    expect([role.worldX, role.ActionTag, role.IsInBusy()]).toEqual([300, 'stand', false]);
  });

  it('wait for the lowest slot', () => {
    const role = newRole();
    const body = role.GetLayer(ROLE_LAYERS.action);
    let ended = 0;
    const shake = ZXCmdMgr.CreateCmd(8);
    shake.InitParam(10, 0, 100, 200, { onShakeEnd: () => ended++ });
    role.CmdMgr.RunTo(310, 600);
    role.CmdMgr.AddCmd(6, shake);
    // Only the run in slot 2 is updated, so the shake in slot 6 does not move the body and loses
    // none of its time.
    role.CmdMgr.OnUpdate(25);
    expect(body.x).toBe(0);
    role.CmdMgr.StopRun();
    role.CmdMgr.OnUpdate(25);
    // The first 25 ms of the shake are a quarter of its period of 100, where the swing reaches its
    // full 10.
    expect(body.x).toBe(10);
    role.CmdMgr.OnUpdate(300);
    expect([body.x, ended]).toEqual([0, 1]);
  });

  it('take the mark of a role away for good', () => {
    const skin = `
      <w:Declarations>
        <s:TweenGroup id="g1"><s:TweenItem target="mark" loop="true"><s:Set alpha="1"/><s:To duration="100" alpha="0.7"/></s:TweenItem></s:TweenGroup>
        <s:TweenGroup id="g3"><s:TweenItem target="mark"><s:To duration="300" alpha="0"/></s:TweenItem></s:TweenGroup>
      </w:Declarations>
      <s:Group id="mark"/>`;
    useTestSkins({ Battle_CurrentShip_ShowSkin: skinText(skin) });
    const role = newRole();
    const marks = () =>
      role.GetLayer(ROLE_LAYERS.back_effect).children.flatMap((wnd) => (wnd instanceof FocusWnd ? (wnd.parts.mark as Group).alpha : []));
    role.CmdMgr.OnFocus();
    step(350);
    expect(marks()[0]).toBeGreaterThan(0.6);
    // The farewell lasts 500 ms and its fade 300. After 350 ms the mark is invisible but still
    // there, and after 650 ms its window is gone.
    role.CmdMgr.UnFocus();
    step(350);
    expect(marks()).toEqual([0]);
    step(300);
    expect(marks()).toEqual([]);
  });

  it('follow another role, and keep away from it', () => {
    const [leader, role] = [newRole(1, 300), newRole(1, 240)];
    const follow = ZXCmdMgr.CreateCmd(5);
    follow.InitParam(leader);
    role.CmdMgr.AddCmd(2, follow);
    step(500);
    // At 60 pixels from the leader the role has no need to move. Once the leader stands at 600, it
    // comes up to 530 and stops 70 away.
    expect(role.worldX).toBe(240);
    leader.SetPos(600, 600);
    step(6000);
    expect([role.worldX, role.ActionTag]).toEqual([530, 'stand']);
  });
});
