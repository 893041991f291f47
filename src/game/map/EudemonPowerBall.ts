import type { ZXAnimation } from '#core/anim/ZXAnimation';
import { CacheMgr } from '#core/base/CacheMgr';
import { BattleFunc } from '#game/battle/role/BattleFunc';
import type { MapRoleBase } from '#game/battle/role/MapRoleBase';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { above } from './above';
import { aniKind, newAnimation } from './animations';
import { MapLayerName } from './MapLayerName';
import { MapLayers } from './MapLayers';
import { MapPowerBallMgr } from './MapPowerBallMgr';
import { WorldObject } from './WorldObject';

const EFFECT = 'powerball';
const UNKNOWN_RATE = 1.3;

/** Flies from a role to the eudemon of its camp, faster and faster, and gives it a point of power. */
export class EudemonPowerBall extends WorldObject {
  private glow?: ZXAnimation;
  private startX = 0;
  private startY = 0;
  private camp = 0;
  private eudemonPos = 0;
  private passed = 0;
  private time = 0;

  Create(role: MapRoleBase, eudemonPos: number): void {
    const rate = ZX_GLOBAL.GetSwtSpdInfoByIndex(BattleFunc.getBtlFR_STD_Index())?.[5] || UNKNOWN_RATE;
    this.time = Math.floor(ZX_GLOBAL.EUDEMON_POWER_BALL_TIME / rate);
    this.passed = 0;
    this.camp = role.Camp;
    this.eudemonPos = eudemonPos;
    this.startX = role.worldX;
    this.startY = role.worldY - role.GetRoleHpH();
    this.SetPos(this.startX, this.startY);
    this.glow = this.addChild(newAnimation(aniKind(EFFECT)));
    if (this.glow.SetAction(EFFECT)) this.glow.GotoAndPlay(1, -1);
  }

  /** Only adds the ball to its layer, because `MapPowerBallMgr` updates it. */
  override Load(): void {
    MapLayers.Ins.GetLayer(MapLayerName.Ground_FEft).addChild(this);
  }

  /** Runs in real time. The battle speed counted only when the flight time was set. */
  override OnUpdate(dt: number): void {
    this.passed += dt;
    const target = above().RoleMgr.Ins.GetRole(this.camp, this.eudemonPos);
    if (!target || this.passed >= this.time) {
      target?.EudemonUI?.AddPower();
      this.CollecteRelease();
      return;
    }
    const way = (this.passed / this.time) ** 2;
    const endY = target.worldY - target.GetRoleHpH();
    this.SetPos(this.startX + (target.worldX - this.startX) * way, this.startY + (endY - this.startY) * way);
  }

  override Release(): void {
    this.glow?.Release();
    CacheMgr.Ins.Delete(this.glow);
    this.glow = undefined;
    this.parent?.removeChild(this);
  }

  CollecteRelease(): void {
    this.Release();
    MapPowerBallMgr.Ins.DelBall(this);
  }
}
