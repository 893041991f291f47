import { CacheMgr, type ICacheAble } from '#core/base/CacheMgr';
import { ComponentEx } from '#core/ui/ComponentEx';
import { optional } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { BuffShowMgr } from '#game/battle/skill/data/BuffShowMgr';
import { IsBoss } from '#game/data/itemKinds';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { tmpGameEft } from '#game/map/GameEftParam';
import { MapLayerName } from '#game/map/MapLayerName';
import { MapLayers } from '#game/map/MapLayers';
import { WorldInfoMgr } from '#game/map/WorldInfoMgr';
import { Events } from '#platform/events/GameEvent';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Tween } from '#platform/tween/Tween';
import { BitmapLabel } from '#platform/ui/BitmapLabel';
import { TweenGroup } from '#platform/ui/TweenGroup';
import type { MapRoleBase } from '../role/MapRoleBase';
import { NumType, numberText, settleNumber } from './damageNumber';
import type { NumParam } from './NumParam';

const parts = {
  bitmapLabel3: BitmapLabel,
  // How it comes and goes; the second ones are for thorns.
  DMG: optional(TweenGroup),
  DMG2: optional(TweenGroup),
  Disappear: optional(TweenGroup),
  Disappear2: optional(TweenGroup),
};

/** The time limit for an animation that has no end. */
const LONGEST_WAY_OUT_MS = 1000;

/** One number over a role. */
export class DamageNumberComp extends ComponentEx<typeof parts> implements ICacheAble {
  idCast = -1;
  index = 0;
  private role?: MapRoleBase;
  private nParam?: NumParam;
  /** Where it stands while no newer number has pushed it. */
  private startX = 0;
  private startY = 0;
  private twCount = 0;
  private twDis?: TweenGroup;
  private twMove?: Tween;
  /** The timer until the number disappears, and then until it is removed at the latest. */
  private timeOut = 0;

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
  }

  /** From now on `param` belongs to this number, which returns it to the pool. */
  Create(role: MapRoleBase, param: NumParam, idCast: number, index: number): void {
    this.role = role;
    this.nParam = param;
    this.idCast = idCast;
    this.index = index;
    settleNumber(param);
    this.wait(this.disappear, ZX_GLOBAL.DAMAGE_NUMBER_TIME);
    MapLayers.Ins.GetLayer(MapLayerName.Ground_F).addChild(this);
    this.playBuffShow(role, param.TriggerId);
  }

  /** Some buffs also show an effect on the role. */
  private playBuffShow(role: MapRoleBase, trigger: number): void {
    const [, tag, scale = 1, height = 0] = BuffShowMgr.Ins.QueryByBuff(trigger);
    if (!tag) return;
    const up = role.GetRelRoleH() * height;
    role.AddEffect(tmpGameEft.get().SetTag(tag).SetScaleX(scale).SetScaleY(scale).SetOY(-up), 2);
  }

  /** Called when the skin is there. */
  override OnCreate(): void {
    const { role, nParam: param } = this;
    if (!role || !param) return;
    this.wait(this.disappear, ZX_GLOBAL.DAMAGE_NUMBER_TIME);
    const { bitmapLabel3: label, DMG, DMG2 } = this.ui;
    const { fnt, space } = ZX_GLOBAL.GetDamageFnt(param.Type);
    // While the new font is loading, the number must not appear in the old one.
    if (label.font !== fnt) label.font = undefined;
    label.font = fnt;
    label.letterSpacing = space;
    label.text = numberText(param);
    this.PlayUITween(this.isThorns ? DMG2 : DMG, 0);
    this.invalidateDisplayList();
  }

  private get isThorns(): boolean {
    return this.nParam?.Type === NumType.thorns;
  }

  // ---- its place

  protected override updateDisplayList(width: number, height: number): void {
    super.updateDisplayList(width, height);
    this.anchorOffsetX = width / 2;
    this.anchorOffsetY = height / 2;
    this.UpdatePos();
  }

  private UpdatePos(): void {
    const { role } = this;
    if (!role) return;
    const g = ZX_GLOBAL;
    const isTall = IsBoss(role.CardType) && g.DMG_BOSS_MAP.includes(BattleMgr.Ins.GetBtlMap()?.sk_activity_type ?? -1);
    this.startX = this.onScreen(role.worldX + (role.Camp === 1 ? -g.DAMAGE_NUM_X : g.DAMAGE_NUM_X));
    this.startY = role.worldY - g.DAMAGE_NUM_Y - role.GetRoleHpH() * (isTall ? g.DAMAGE_PER_Y_BOSS : g.DAMAGE_PER_Y);
    this.move();
  }

  /** A long text over a role at the edge of the screen is moved in, so that all of it can be read. */
  private onScreen(x: number): number {
    const camera = WorldInfoMgr.Ins.GetCameraRect();
    const half = this.skin ? this.ui.bitmapLabel3.preferredWidth / 2 : 0;
    return Math.max(camera.x + half, Math.min(x, camera.right - half));
  }

  /** Called when a newer number has come. */
  UpdateCombPos(): void {
    this.twCount++;
    this.move();
  }

  private move(): void {
    const { startX, startY, twCount } = this;
    this.twMove?.stop();
    if (!twCount) {
      this.x = startX;
      this.y = startY;
      return;
    }
    const [x, y] = [startX + ZX_GLOBAL.DAMAGE_NUM_COMB_X * twCount, startY - ZX_GLOBAL.DAMAGE_NUM_COMB_Y * twCount];
    this.twMove = Tween.get(this).to({ x, y }, ZX_GLOBAL.DAMAGE_NUM_COMB_TIME);
  }

  // ---- its end

  private wait(next: () => void, ms: number): void {
    if (this.timeOut) clearTimeOut(this.timeOut);
    this.timeOut = setTimeOut(next, this, ms);
  }

  private disappear(): void {
    this.timeOut = 0;
    if (!this.skin) {
      this.OnRelease();
      return;
    }
    const { Disappear, Disappear2 } = this.ui;
    this.twDis = this.isThorns ? Disappear2 : Disappear;
    if (!this.twDis) return;
    this.twDis.addEventListener(Events.COMPLETE, this.onGone, this);
    this.PlayUITween(this.twDis, 0);
    this.wait(this.onGone, LONGEST_WAY_OUT_MS);
  }

  private onGone(): void {
    this.OnRelease();
  }

  /** `notify`: whether its manager still has to be told. */
  OnRelease(notify = true): void {
    const { role, nParam } = this;
    if (!role) return;
    if (notify) role.DamageNumberMgr.DelComp(this);
    this.role = this.nParam = undefined;
    CacheMgr.Ins.Delete(nParam);
    if (this.timeOut) clearTimeOut(this.timeOut);
    this.twDis?.removeEventListener(Events.COMPLETE, this.onGone, this);
    this.twMove?.stop();
    this.twDis = this.twMove = undefined;
    if (this.skin) this.ui.bitmapLabel3.text = '';
    // Leaving the screen stops its animations.
    this.parent?.removeChild(this);
    CacheMgr.Ins.Delete(this);
  }

  CAOnRelease(): void {
    this.idCast = -1;
    this.index = this.startX = this.startY = this.twCount = this.timeOut = 0;
  }
}
registerView('DamageNumberComp', DamageNumberComp, parts, 'Damage_NumberSkin');
