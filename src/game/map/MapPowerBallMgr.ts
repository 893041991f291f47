/*
 * Keeps the flying balls in one list that also decides when this manager is updated: AddBall
 * registers it with RhythmMgr, and DelBall unregisters it once the list is empty. Release calls on
 * each ball to end and leaves the list itself to DelBall.
 */
import { CacheMgr } from '#core/base/CacheMgr';
import { type IUpdate, RhythmMgr } from '#core/base/RhythmMgr';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import type { MapRoleBase } from '#game/battle/role/MapRoleBase';
import { Evt } from '#wire/Evt';
import { EudemonPowerBall } from './EudemonPowerBall';

/** The power balls that are flying. They are removed when the next battle begins. */
export class MapPowerBallMgr implements IUpdate {
  static get Ins(): MapPowerBallMgr {
    return singleton(this);
  }

  private balls: EudemonPowerBall[] = [];

  constructor() {
    Observer.addEventListenerGroup([Evt.battleGroundCreated, Evt.relogin], this.Release, this);
  }

  AddBall(role: MapRoleBase, eudemonPos: number): void {
    const ball = CacheMgr.Ins.New(EudemonPowerBall);
    ball.Create(role, eudemonPos);
    ball.Load();
    this.balls.push(ball);
    RhythmMgr.Ins.Register(this);
  }

  OnUpdate(dt: number): void {
    // Walks a copy, so that DelBall can shorten the list meanwhile without a ball being skipped.
    for (const ball of [...this.balls].reverse()) ball.OnUpdate(dt);
  }

  DelBall(ball: EudemonPowerBall): void {
    const at = this.balls.indexOf(ball);
    // A repeated call for the same ball stops here, so it is not handed to CacheMgr twice.
    if (at < 0) return;
    this.balls.splice(at, 1);
    CacheMgr.Ins.Delete(ball);
    if (!this.balls.length) RhythmMgr.Ins.UnRegister(this);
  }

  Release(): void {
    for (const ball of [...this.balls]) ball.CollecteRelease();
  }
}
