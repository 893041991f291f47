import type { ICacheAble } from '#core/base/CacheMgr';
import { getScreenWidth } from '#core/scene/screenSize';
import { FrmEuiPath } from '#core/skin/skinFiles';
import { ComponentEx } from '#core/ui/ComponentEx';
import { ctr } from '#core/ui/controls';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_skill, type s_skill_item } from '#game/data/tables/s_skill';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MapLayerName } from '#game/map/MapLayerName';
import { MapLayers } from '#game/map/MapLayers';
import { WorldInfoMgr } from '#game/map/WorldInfoMgr';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { Events } from '#platform/events/GameEvent';
import { GetTime } from '#platform/time/clock';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { BattleFunc } from '../../role/BattleFunc';
import type { MapRoleBase } from '../../role/MapRoleBase';

/** No banner makes a skill wait longer than this. */
const LONGEST_MS = 3000;

/** How much faster banners move at the chosen battle speed than at the first one, rounded to a tenth. */
function bannerRate(): number {
  const rateAt = (index: number) => ZX_GLOBAL.GetSwtSpdInfoByIndex(index)?.[0] || 1;
  return Math.round((rateAt(BattleFunc.getBtlFR_STD_Index()) / rateAt(1)) * 10) / 10;
}

/**
 * A banner over the battlefield with the name of a skill and its caster. It comes from the pool, and `CheckIsEnd` tells when it has played.
 * The parts of its skins are named after the side that they are for, so they are looked up by name.
 */
export abstract class CastWnd extends ComponentEx implements ICacheAble {
  readonly CAMaxCount: number = 2;
  protected pRole?: MapRoleBase;
  private normalBtl = false;
  private showTween?: TweenGroup;
  private isShown = false;
  private startTime = 0;

  protected abstract readonly skinOfWnd: string;

  SetNormalBtl(runMap: boolean): void {
    this.normalBtl = runMap;
  }

  /** Shows the banner for a role. Without a role it is removed. */
  SetOwner(role: MapRoleBase | undefined): void {
    this.stopTween();
    if (!role) {
      this.Release();
      return;
    }
    this.pRole = role;
    this.isShown = false;
    this.startTime = GetTime();
    this.Init();
    this.Load();
  }

  SetSkin(): void {
    this.skinName = FrmEuiPath(this.skinOfWnd);
  }

  private Init(): void {
    this.touchEnabled = this.touchChildren = false;
    this.SetSkin();
    this.UpdatePos();
  }

  private Load(): void {
    MapLayers.Ins.GetLayer(MapLayerName.Ground_F).addChild(this);
    this.fill();
  }

  private Release(): void {
    this.parent?.removeChild(this);
  }

  /** Called when the skin has loaded, which may be late. */
  override OnCreate(): void {
    this.fill();
  }

  private fill(): void {
    const { pRole: role } = this;
    if (!role || !this.skin) return;
    this.UpdatePos();
    this.OnUpdateUI(role, s_skill.Ins.Query(role.SkillMgr.GetCastSkillID()));
  }

  /** `skill` is undefined if the skill has no row. */
  protected abstract OnUpdateUI(role: MapRoleBase, skill: s_skill_item | undefined): void;

  // ---- place

  protected placeY(runMap: boolean): number {
    return BattleFunc.GetBtlPos_CastWndPos(runMap);
  }

  /** Puts the middle of its lower edge in the middle of the screen, at the height `placeY`. */
  UpdatePos(): void {
    if (!this.skin) return;
    this.anchorOffsetX = this.width / 2;
    this.anchorOffsetY = this.height;
    this.x = WorldInfoMgr.Ins.ScrToWorld_X(getScreenWidth() / 2);
    this.y = WorldInfoMgr.Ins.ScrToWorld_Y(this.placeY(this.normalBtl));
  }

  protected override updateDisplayList(width: number, height: number): void {
    super.updateDisplayList(width, height);
    this.UpdatePos();
  }

  // ---- its animation

  /** The banner ends when this animation ends. */
  protected SetShowTween(name: string): void {
    const group = this.parts[name];
    this.stopTween();
    if (!(group instanceof TweenGroup)) return;
    this.showTween = group;
    this.isShown = false;
    group.addEventListener(Events.COMPLETE, this.RemoveTween, this);
    group.rate = bannerRate();
    group.play(0);
  }

  private RemoveTween(): void {
    this.stopTween();
    this.isShown = true;
  }

  private stopTween(): void {
    this.showTween?.stop();
    this.showTween?.removeEventListener(Events.COMPLETE, this.RemoveTween, this);
    this.showTween = undefined;
  }

  CheckIsEnd(): boolean {
    return this.isShown || GetTime() - this.startTime >= LONGEST_MS;
  }

  // ---- its parts, by name. A skin may lack any of them.

  protected setText(name: string, text: string): void {
    const label = ctr(this, name);
    if (label instanceof Label) label.text = text;
  }

  protected setImage(name: string, source: string | undefined): void {
    const image = ctr(this, name);
    if (!(image instanceof Image) || image.source === source) return;
    // Until the new picture has come, that of another caster would stay.
    image.source = '';
    image.source = source ?? '';
  }

  protected setHead(name: string, cardType: number): void {
    if (ctr(this, name)) this.setImage(name, IconInfoMgr.Ins.QuerySkillHead(cardType));
  }

  protected show(name: string, shown: boolean): void {
    const part = ctr(this, name);
    if (part instanceof UIComponent) visible(part, shown);
  }

  /** Replaces the effects of the part. */
  protected setEffect(name: string, effect: string, times = -1): void {
    const part = ctr(this, name);
    if (!(part instanceof UIComponent)) return;
    UIEffect.DelSeqAni(part);
    if (effect) UIEffect.AddEffectFront(part, tmpEft.get().SetEft(effect).SetPlayCount(times), true);
  }

  CAOnRelease(): void {
    this.pRole = undefined;
  }
}
