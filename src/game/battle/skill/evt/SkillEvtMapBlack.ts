/*
 * Puts one object at the bottom of the `Ground_BEft` layer and fades it: a coloured rectangle, or
 * a skinned component if `param.scene` is a key of `BgBattleMap`. `Beg` chooses between them,
 * `OnUpdate` derives the alpha from the time passed, and `OnFadeEnd` takes the object off the
 * layer. `Release` goes through `OnFadeEnd` too, so a step that is stopped early leaves nothing on
 * the map.
 */
import { getScreenHeight, getScreenWidth } from '#core/scene/screenSize';
import { FrmEuiPath } from '#core/skin/skinFiles';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MapLayerName } from '#game/map/MapLayerName';
import { MapLayers } from '#game/map/MapLayers';
import { WorldInfoMgr } from '#game/map/WorldInfoMgr';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { Shape } from '#platform/display/Shape';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { BattleFunc, PAYED_SPD_INDEX } from '../../role/BattleFunc';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

/** By how many pixels the veil is larger than the screen on each side, because the screen may shake. */
const MARGIN = 15;

/** Darkens the ground behind the roles for a while, or shows another one. */
export class SkillEvtMapBlack extends ZXSkillEvtBase<'mapBlack'> {
  private veil?: Shape;
  private ground?: Component;
  private passed = 0;

  private get scene(): { skinName: string; tweenGroup?: string } | undefined {
    // Only own keys count, so a name that every object inherits, such as `toString`, gives no
    // scene and the veil is drawn.
    const scenes = ZX_GLOBAL.BgBattleMap;
    return Object.hasOwn(scenes, this.param.scene) ? scenes[this.param.scene] : undefined;
  }

  get BgBattleSkin(): string {
    return this.scene?.skinName ?? '';
  }

  get BgTweenGroup(): string {
    return this.scene?.tweenGroup ?? 'sT';
  }

  /** Does nothing at the highest speed, where it would only flicker. */
  override Beg(): boolean {
    super.Beg();
    if (BattleFunc.getBtlFR_STD_Index() === PAYED_SPD_INDEX) return false;
    this.passed = 0;
    if (this.BgBattleSkin) this.showGround();
    else this.drawVeil(this.param.from);
    return true;
  }

  private show(object: DisplayObject, margin: number): void {
    object.x = WorldInfoMgr.Ins.ScrToWorld_X(-margin);
    object.y = WorldInfoMgr.Ins.ScrToWorld_Y(-margin);
    MapLayers.Ins.GetLayer(MapLayerName.Ground_BEft).addChildAt(object, 0);
  }

  private showGround(): void {
    this.ground = new Component();
    this.ground.width = getScreenWidth();
    this.ground.height = getScreenHeight();
    // The listener comes before the skin name, so that a skin that completes at once is not
    // missed.
    this.ground.addEventListener(Events.SKIN_COMPLETE, this.OnLoadSuc, this);
    this.show(this.ground, 0);
    this.ground.skinName = FrmEuiPath(this.BgBattleSkin);
  }

  private get tween(): TweenGroup | undefined {
    const group = this.ground?.parts[this.BgTweenGroup];
    return group instanceof TweenGroup ? group : undefined;
  }

  OnLoadSuc(): void {
    this.tween?.play(0);
  }

  private drawVeil(alpha: number): void {
    this.veil ??= new Shape();
    // A screen of 640 by 1136 gives 670 by 1166; `show` moves the corner by the margin, so 15
    // pixels stick out on each side.
    const [width, height] = [getScreenWidth() + 2 * MARGIN, getScreenHeight() + 2 * MARGIN];
    this.veil.draw((shape) => shape.clear().rect(0, 0, width, height, { color: this.param.colour }));
    this.veil.alpha = alpha;
    this.show(this.veil, MARGIN);
  }

  override OnUpdate(dt: number): void {
    const { fade, stay, from, to } = this.param;
    this.passed += dt;
    // Stays 0 until `stay` is over and reaches 1 after `fade`. With a stay of 300 and a fade of
    // 200, 400 ms give 0.5: a veil going from 0.6 to 0 is then at 0.3.
    const share = Math.max(0, this.passed - stay) / fade;
    if (this.veil) this.veil.alpha = from + (to - from) * Math.min(share, 1);
    if (this.ground) this.ground.alpha = 1 - Math.min(share, 1);
    if (share >= 1) this.OnFadeEnd();
  }

  OnFadeEnd(): void {
    this.tween?.stop();
    for (const object of [this.veil, this.ground]) object?.parent?.removeChild(object);
    this.ground = undefined;
    this.isEnd = true;
  }

  override Release(): void {
    // Must come before `super.Release`, which drops the record from which `OnFadeEnd` gets the
    // name of the tween group.
    this.OnFadeEnd();
    super.Release();
  }
}
