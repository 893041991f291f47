import { CacheMgr } from '#core/base/CacheMgr';
import type { Point } from '#core/base/geometry';
import { RhythmMgr, TimeOutData } from '#core/base/RhythmMgr';
import { isInReview } from '#core/host/isInReview';
import { Observer } from '#core/host/Observer';
import type { NumParam } from '#game/battle/buff/NumParam';
import type { ZXBuffMgr } from '#game/battle/buff/ZXBuffMgr';
import type { ZXDamageNumberMgr } from '#game/battle/buff/ZXDamageNumberMgr';
import type { ZXEudemonUIHead } from '#game/battle/buff/ZXEudemonUIHead';
import type { ZXRoleUIFoot } from '#game/battle/buff/ZXRoleUIFoot';
import type { ZXRoleUIHead } from '#game/battle/buff/ZXRoleUIHead';
import { IsAtkMiss } from '#game/battle/report/attacks';
import type { FTRoleTarget } from '#game/battle/report/FTRoleTarget';
import type { FTSkillInfo } from '#game/battle/report/FTSkillInfo';
import { ReportEvt } from '#game/battle/report/ReportEvt';
import type { ZXRoleBuffSkillMgr } from '#game/battle/skill/ZXRoleBuffSkillMgr';
import type { ZXRoleSkillMgrBase } from '#game/battle/skill/ZXRoleSkillMgrBase';
import type { ZXSkillManager } from '#game/battle/skill/ZXSkillManager';
import { TRANSFORMED } from '#game/data/tables/buff_special_type';
import { s_card_star } from '#game/data/tables/s_card_star';
import { s_skill } from '#game/data/tables/s_skill';
import { s_skill_convert_show, type s_skill_convert_show_item } from '#game/data/tables/s_skill_convert_show';
import { above } from '#game/map/above';
import { type GameEftParam, tmpGameEft } from '#game/map/GameEftParam';
import { MapLayerName } from '#game/map/MapLayerName';
import { MapLayers } from '#game/map/MapLayers';
import { MapFrontEffect } from '#game/map/mapEffects';
import { RoleEvt, RoleObser } from '#game/msg/RoleObser';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { setTimeOut } from '#platform/time/Ticker';
import { Evt } from '#wire/Evt';
import { BattleFunc } from './BattleFunc';
import { ZXCmdMgr } from './cmd/ZXCmdMgr';
import { RoleAttr, ZXAttrMgr } from './RoleAttr';
import { RoleBody } from './RoleBody';
import { RoleHpParam } from './RoleHpParam';
import { type RoleInfo, RoleInfoMgr } from './RoleInfoMgr';
import { tmpRoleObsData } from './RoleObserData';
import { RoleSpeech } from './RoleSpeech';
import { ActionTag, RoleAct, RoleStatus } from './roleConst';
import { DEATH_SHOWS, SystemShow } from './systemShows';
import { ZXRoleEffectMgr } from './ZXRoleEffectMgr';
import { ZXRoleRebornMgr } from './ZXRoleRebornMgr';
import { ZXSuperShowMgr } from './ZXSuperShowMgr';

/** Kinds of effects of which a role has at most one each. */
export enum RoleEftCate {
  shadow = 1,
  front = 2,
  back = 3,
}

/** The statuses that the replay waits for. */
const BUSY = (1 << RoleStatus.dying) | (1 << RoleStatus.reborn) | (1 << RoleStatus.moved);

/** Milliseconds from the deadly hit to the effect at the place of death. */
const DIE_EFFECT_MS = 500;

/** Kinds of skill managers, by their `Type`. */
const PLAIN_MANAGER = 0;
const CONVERT_MANAGER = 3;

/**
 * One fighter on the map: a hero, a monster, a eudemon. It comes from the pool and goes back to it.
 *
 * The replay tells it what has happened (`SetHP`, `OnBeHit`, `CastSkill`) and waits while it `IsInBusy`. So every busy state
 * ends by itself: what has nothing to show any more is settled at the next update.
 */
export class MapRoleBase extends RoleBody {
  readonly AttrMgr = new ZXAttrMgr();
  readonly EffectMgr = new ZXRoleEffectMgr();
  readonly BuffMgr: ZXBuffMgr = new (above().ZXBuffMgr)();
  readonly SuperShowMgr = new ZXSuperShowMgr();
  protected mSkillManager?: ZXSkillManager;
  protected mBuffSkillMgr?: ZXRoleBuffSkillMgr;
  protected mCmdMgr?: ZXCmdMgr;
  protected m_uiHead?: ZXRoleUIHead;
  protected m_uiFoot?: ZXRoleUIFoot;
  private readonly m_hpParam = new RoleHpParam();
  private m_damageNumberMgr?: ZXDamageNumberMgr;
  private speech?: RoleSpeech;

  private camp = 1;
  private campPos = 0;
  private readonly mPosBorn: Point = { x: 0, y: 0 };
  private statusTagCur = 0;
  private readonly m_cateEft = new Map<RoleEftCate, number>();
  private mLastAtker?: MapRoleBase;
  private mDmgReRole?: MapRoleBase;
  /** Whether the role is released as soon as it has nothing left to show. */
  private tryToRelease = false;
  /** Between `Release` and the next `Create`. */
  private isReleased = false;
  /** Counts the fighters that this object has been. */
  private life = 0;
  /** Set from the request to die until the death has been shown. */
  private m_wait_die = false;
  private isDeathShown = false;
  private readonly mWaitDieTime = new TimeOutData(this.AddDieEft, this, DIE_EFFECT_MS);

  get Camp(): number {
    return this.camp;
  }

  /** The role's position in the formation. */
  get CampPos(): number {
    return this.campPos;
  }

  get CardType(): number {
    return this.AttrMgr.GetAttr(RoleAttr.cardType);
  }

  /** The place in its line-up, to which it returns after each move. */
  get PosBorn(): Readonly<Point> {
    return this.mPosBorn;
  }

  get IsRunMap(): boolean {
    return this.AttrMgr.GetAttr(RoleAttr.runMap) === 1;
  }

  // ---- life

  Create(info: RoleInfo | undefined, camp: number, subImg = ''): boolean {
    if (!info) return false;
    this.Release();
    this.Reset();
    this.isReleased = false;
    this.SetBaseInfo(info, subImg);
    this.camp = camp;
    return true;
  }

  Reset(): void {
    this.Scale = 1;
    this.resetBody();
    this.tryToRelease = false;
    this.mDmgReRole = undefined;
    this.m_uiHead?.Release();
    this.m_uiFoot?.Release();
    this.AttrMgr.Reset();
    this.SuperShowMgr.Reset();
    this.m_cateEft.clear();
    this.ResetStatus();
  }

  override Load(): void {
    this.DoLoad(MapLayers.Ins.GetLayer(MapLayerName.GroundObj));
    this.ShowUIInfo(3);
  }

  /** Puts the role on any other layer of the map. */
  DoLoad(parent: DisplayObject, _kind = 0, withShadow = true): void {
    this.BaseLoader(withShadow);
    parent.addChild(this);
    if (!this.actionTag) this.SetIdleAction(RoleAct.stand);
  }

  /** Puts the figure into a window, at the window's own coordinates. */
  LoadForShow(container: DisplayObject): void {
    this.DoLoad(container);
  }

  BaseLoader(withShadow = true): void {
    super.Load();
    this.BaseLoaderInit(withShadow);
  }

  protected BaseLoaderInit(withShadow: boolean): void {
    this.EffectMgr.SetOwner(this);
    this.CmdMgr.SetOwner(this);
    this.SkillMgr.SetOwner(this);
    this.BuffSkillMgr.SetOwner(this);
    this.ActEventMgr.SetOwner(this);
    this.BuffMgr.SetOwner(this);
    this.m_hpParam.SetOwner(this);
    this.scaleRole(this.AttrMgr.GetAttr(RoleAttr.modelScale, 100) / 100);
    if (!withShadow) this.DelRoleCateEft(RoleEftCate.shadow);
    else this.AddRoleEff(RoleEftCate.shadow, tmpGameEft.get().SetTag('shadow').SetTimes(-1).SetEftLayer(3).SetCanRepeat(false), 2);
  }

  /** Sets the role's position. With `offsetX` it starts beside it and has to run in. */
  Born(x: number, y: number, pos: number, _flag = true, offsetX = 0): void {
    Object.assign(this.mPosBorn, { x, y });
    this.campPos = pos;
    this.SetPos(x + offsetX, y);
  }

  /** Moves the role and its place in the line-up, because the screen has changed its size. */
  MoveWithPlace(dx: number, dy: number): void {
    this.MovePlace(dx, dy);
    this.SetPos(this.worldX + dx, this.worldY + dy);
  }

  /** Moves the role's place, and with it the end of its way. */
  MovePlace(dx: number, dy: number): void {
    this.mPosBorn.x += dx;
    this.mPosBorn.y += dy;
    this.CmdMgr.MoveEnds(dx, dy);
  }

  ChgLook(info: RoleInfo, camp: number, action?: string): void {
    this.camp = camp;
    this.changeLook(info, action);
    this.UpdateUIScale();
  }

  /** The role's maker returns it to the pool. */
  override Release(): void {
    super.Release();
    this.BaseRelease();
  }

  protected BaseRelease(): void {
    this.isReleased = true;
    this.life++;
    this.ActEventMgr.SetOwner(undefined);
    this.EffectMgr.SetOwner(undefined);
    this.CmdMgr.SetOwner(undefined);
    this.SkillManager.ClearOwner();
    this.RestSkillManager();
    this.BuffSkillMgr.SetOwner(undefined);
    this.BuffMgr.SetOwner(undefined);
    this.m_damageNumberMgr?.OnRelease();
    this.m_hpParam.SetOwner(undefined);
    this.m_uiFoot?.OnRoleRelease();
    this.m_uiHead?.OnRoleRelease();
    this.Speak('');
    this.mLastAtker = this.mDmgReRole = undefined;
    this.m_cateEft.clear();
    this.m_wait_die = false;
    RhythmMgr.Ins.delTimeOut(this.mWaitDieTime);
    ZXRoleRebornMgr.Ins.UnRegister(this);
    this.parent?.removeChild(this);
    if (this.tryToRelease) CacheMgr.Ins.Delete(this);
    this.tryToRelease = false;
  }

  /** Lets the role leave by itself once it has nothing left to show. */
  TryToRelease(): void {
    this.tryToRelease = true;
  }

  get IsLeaving(): boolean {
    return this.tryToRelease;
  }

  get IsReleased(): boolean {
    return this.isReleased;
  }

  /**
   * Runs something after `ms` milliseconds of real time, unless the role was released by then. The pool may have made another fighter of
   * the object.
   */
  After(ms: number, run: () => void): void {
    const { life } = this;
    setTimeOut(() => life === this.life && !this.isReleased && run(), undefined, ms);
  }

  override OnUpdate(dt: number): void {
    super.OnUpdate(dt);
    if (this.tryToRelease && !this.IsInBusy()) {
      this.Release();
      return;
    }
    this.CmdMgr.OnUpdate(dt);
    this.SkillMgr.OnUpdate(dt);
    this.BuffSkillMgr.OnUpdate(dt);
    this.EffectMgr.OnUpdate(dt);
    if (!this.isReleased) this.settle();
  }

  // ---- status

  SetStatus(status: RoleStatus, on: boolean): void {
    this.statusTagCur = on ? this.statusTagCur | (1 << status) : this.statusTagCur & ~(1 << status);
  }

  CheckStatus(status: RoleStatus): boolean {
    return (this.statusTagCur & (1 << status)) !== 0;
  }

  ResetStatus(): void {
    this.statusTagCur = 0;
    this.m_wait_die = this.isDeathShown = false;
  }

  IsDead(): boolean {
    return this.CheckStatus(RoleStatus.dead);
  }

  IsInBattle(): boolean {
    return !this.isReleased && !this.IsDead() && !this.CheckStatus(RoleStatus.reborn);
  }

  IsOnProtecting(): boolean {
    return this.CheckStatus(RoleStatus.protecting);
  }

  get IsInBornPos(): boolean {
    return Math.abs(this.worldX - this.mPosBorn.x) < 1 && Math.abs(this.worldY - this.mPosBorn.y) < 1;
  }

  /** Whether the role still shows something that the playback must wait for. */
  IsInBusy(): boolean {
    return this.m_wait_die || this.isShowingSkill || this.CmdMgr.IsMoving() || (this.statusTagCur & BUSY) !== 0;
  }

  private get isShowingSkill(): boolean {
    return this.SkillMgr.IsCastSkill() || !!this.LastSkillMgr?.IsCastSkill();
  }

  /** Ends what should have ended with a skill: its show was refused, or thrown away before its end. */
  private settle(): void {
    if (!this.statusTagCur || this.isShowingSkill) return;
    if (this.m_wait_die || this.CheckStatus(RoleStatus.dying)) {
      // Its death was not shown.
      this.visible = this.CheckStatus(RoleStatus.dying);
      this.OnPlayDieEnd(false);
    } else if (this.CheckStatus(RoleStatus.reborn)) {
      if (this.IsDead()) this.playReborn();
      else this.onRebornEnd();
    }
    this.SetStatus(RoleStatus.moved, false);
  }

  // ---- HP and death

  /** `immediate`: the replay is not showing this. */
  SetHP(hp: number, immediate = false): void {
    this.AttrMgr.SetAttr(RoleAttr.hp, hp);
    this.m_uiHead?.UpdateHP();
    if (hp <= 0 && this.AttrMgr.GetAttr(RoleAttr.guard) <= 0 && !this.BuffMgr.HasBuff(TRANSFORMED)) {
      this.SetStatus(RoleStatus.dead, true);
      if (this.AttrMgr.GetAttr(RoleAttr.reborn) > 0) this.awaitReborn();
      this.PlayDie(false, immediate);
    }
    this.tell(RoleEvt.hpChanged);
  }

  SetMP(mp: number): void {
    this.AttrMgr.SetAttr(RoleAttr.mp, mp);
    this.tell(RoleEvt.mpChanged);
  }

  OnBeSetMp(_change: number, _fromEvt: number): void {}

  SetRagePoint(points: number): void {
    this.AttrMgr.SetAttr(RoleAttr.ragePoint, points);
    this.m_uiHead?.UpdateRagePoint();
  }

  private tell(event: number): void {
    RoleObser.dispatchEvent(event, tmpRoleObsData.get().SetCamp(this.camp).SetPosShow(this.AttrMgr.GetAttr(RoleAttr.posShow)));
  }

  /** Shows the death once, however often the role is killed. */
  PlayDie(variant = false, immediate = false): void {
    if (this.m_wait_die || this.isDeathShown) return;
    this.m_wait_die = true;
    this.tell(RoleEvt.died);
    RhythmMgr.Ins.setTimeOut(this.mWaitDieTime);
    // A refused show is settled at the next update.
    if (immediate) this.SkillMgr.CastSkipDie();
    else if (this.IsRunMap) this.SkillMgr.CastRunMapDie();
    else this.SkillMgr.CastDie(variant);
  }

  /** `variant`: whether the other death animation was shown. */
  OnPlayDieEnd(_variant: boolean): void {
    this.m_wait_die = false;
    this.isDeathShown = true;
    this.SetStatus(RoleStatus.dying, false);
    if (!this.CheckStatus(RoleStatus.reborn)) this.OnDiedEnd();
  }

  /** Called when the role has fallen for good. */
  protected OnDiedEnd(): void {}

  AddDieEft(): void {
    const tag = this.mBaseInfo?.dieEffect;
    if (!tag) return;
    const effect = CacheMgr.Ins.New(MapFrontEffect);
    effect.Create(tmpGameEft.get().SetTag(tag).SetPosX(this.worldX).SetPosY(this.worldY).SetSX(1).SetSY(1));
    effect.Load();
  }

  private awaitReborn(): void {
    this.SetStatus(RoleStatus.reborn, true);
    ZXRoleRebornMgr.Ins.Register(this);
  }

  /** Revives the role during another role's turn. */
  RebornOnOthersTurn(): void {
    if (this.IsDead()) this.awaitReborn();
  }

  /** Brings a fallen role back at once, without its animation. */
  ImmReborn(): void {
    if (!this.IsDead()) return;
    this.SkillMgr.Stop();
    this.revive();
    this.onRebornEnd();
  }

  private playReborn(): void {
    this.revive();
    this.awaitReborn();
    this.SkillMgr.CastReborn();
  }

  /** Puts the role back in its place, with the HP from the report. */
  private revive(): void {
    const hp = this.AttrMgr.GetAttr(RoleAttr.reborn);
    this.AttrMgr.SetAttr(RoleAttr.reborn, 0);
    this.ResetStatus();
    RhythmMgr.Ins.delTimeOut(this.mWaitDieTime);
    this.ResetDisplay();
    this.SetPos(this.mPosBorn.x, this.mPosBorn.y);
    this.SetHP(Math.max(hp, 1));
    this.SetIdleAction(RoleAct.stand);
  }

  private onRebornEnd(): void {
    this.SetStatus(RoleStatus.reborn, false);
    this.OnRebornEvent();
    ZXRoleRebornMgr.Ins.UnRegister(this);
  }

  OnRebornEvent(): void {
    this.BuffMgr.OnRebornEvent();
  }

  GetHPParam(): RoleHpParam {
    return this.m_hpParam;
  }

  // ---- blows

  get LastAtker(): MapRoleBase | undefined {
    return this.mLastAtker;
  }

  UpdLastAtker(role: MapRoleBase | undefined): void {
    this.mLastAtker = role;
  }

  /** Sets a role that also shows every hit on this one. */
  UpdDmgReRole(role: MapRoleBase | undefined): void {
    this.mDmgReRole = role;
  }

  get DamageNumberMgr(): ZXDamageNumberMgr {
    return (this.m_damageNumberMgr ??= new (above().ZXDamageNumberMgr)(this));
  }

  /** Shows a change of HP as a number and with the hit action. `SetHP` makes the change itself. */
  OnBeHit(param: NumParam, index: number, noNumber = false): void {
    const isMiss = IsAtkMiss(param.AtkType);
    if (!isMiss && param.ChgNum === 0) return;
    this.mDmgReRole?.OnBeHit(param, index);
    const numbers = this.DamageNumberMgr;
    if (!noNumber && (isMiss || param.FromEvt === ReportEvt.shield)) {
      numbers.AddComp(param, index);
      return;
    }
    this.AttrMgr.SetAttr(RoleAttr.lastHit, param.ChgNum);
    if (param.ChgNum >= 0 && this.CheckAct(RoleAct.stand) && !this.IsDead()) this.SetActionByType(RoleAct.hit, 1);
    if (!noNumber) numbers.AddComp(param, index);
  }

  /** Called when the role is thrown off the field. */
  OnKickOff(): void {
    this.SetActionByType(RoleAct.hit, -1);
  }

  // ---- moves

  get CmdMgr(): ZXCmdMgr {
    return (this.mCmdMgr ??= new ZXCmdMgr());
  }

  StopCmd(interrupt = false): void {
    this.CmdMgr.StopAll(interrupt);
  }

  /** After a skill: goes back to its place if it has left it. */
  CanRunBack(): void {
    if (this.IsInBattle() && !this.IsInBornPos && !this.IsOnProtecting()) this.SkillMgr.CastRunBack();
  }

  /** Returns whether the size has changed. */
  SetScale(scale: number): boolean {
    const isNew = scale !== this.Scale;
    this.AttrMgr.SetAttr(RoleAttr.modelScale, scale * 100);
    this.scaleRole(scale);
    this.UpdateUIScale();
    return isNew;
  }

  // ---- skills

  /** All its skill managers. */
  get SkillManager(): ZXSkillManager {
    return (this.mSkillManager ??= new (above().ZXSkillManager)());
  }

  /** The manager whose shows the role plays now. */
  get SkillMgr(): ZXRoleSkillMgrBase {
    return this.SkillManager.GetSkillMgr();
  }

  SetSkillMgr(mgr: ZXRoleSkillMgrBase): void {
    this.SkillManager.SetMgr(mgr);
  }

  /** The manager that takes the next skill. */
  get LastSkillMgr(): ZXRoleSkillMgrBase | undefined {
    return this.SkillManager.GetLastMgr();
  }

  get BuffSkillMgr(): ZXRoleBuffSkillMgr {
    return (this.mBuffSkillMgr ??= new (above().ZXRoleBuffSkillMgr)());
  }

  GetDefSkillMgr(): ZXRoleSkillMgrBase {
    return this.SkillManager.GetDefSkillMgr();
  }

  /** A manager for its ordinary skills. */
  NewSkillMgr(): ZXRoleSkillMgrBase {
    const mgr = new (above().ZXRoleSkillMgr)();
    mgr.SetOwner(this);
    return mgr;
  }

  RestSkillManager(): void {
    this.SkillManager.ResetToDefSkillMgr();
  }

  /** The targets of the skill that is being shown. */
  get Targets(): readonly FTRoleTarget[] | undefined {
    return this.SkillMgr.GetTargets();
  }

  /** Returns false if the skill cannot be shown. */
  CastSkill(info: FTSkillInfo): boolean {
    return this.castReported(info, false);
  }

  protected castReported(info: FTSkillInfo, updateLayer: boolean): boolean {
    this.UpdateSkillMgr(s_skill_convert_show.Ins.Query(s_skill.getSkillType(info.mSkillID)));
    return this.castOnLast(info, updateLayer);
  }

  protected castOnLast(info: FTSkillInfo, updateLayer: boolean): boolean {
    const mgr = this.LastSkillMgr;
    const isCast = !!mgr?.CastSkill(new (above().SkillCastParam)().SetData(info).SetQueue(true).SetUpdateLayer(updateLayer));
    // A manager without a show would stay in the way of all others.
    if (mgr && !isCast) this.SkillManager.OnSkillEnd(mgr);
    this.OnCastSkill(info, isCast);
    return isCast;
  }

  /** Makes sure that the last manager fits the next skill: an ordinary one, or one for skills that are cast together. */
  UpdateSkillMgr(row?: s_skill_convert_show_item): void {
    const last = this.LastSkillMgr;
    if (!row) {
      if (last?.Type !== PLAIN_MANAGER) this.pushSkillMgr(this.NewSkillMgr());
    } else {
      const { ZXConvertSkillMgr, RoleMgr } = above();
      let convert = last?.Type === CONVERT_MANAGER && last instanceof ZXConvertSkillMgr ? last : undefined;
      if (!convert) {
        convert = new ZXConvertSkillMgr();
        convert.SetOwner(this);
        this.pushSkillMgr(convert);
      }
      convert.AddMgr(this.GetDefSkillMgr());
      for (const [i, card] of (row.sk_comb_card_group ?? []).entries()) {
        const skillType = row.sk_comb_skilltype_group?.[i];
        const partner = card && skillType ? RoleMgr.Ins.GetRoleByType(this.camp, card) : undefined;
        if (!partner || !skillType) continue;
        convert.AddMgr(partner.GetDefSkillMgr());
        convert.SetSkill2Map(row.sk_comb_skill, card, skillType);
      }
    }
    this.OnUpdateSkillMgrEnd();
  }

  private pushSkillMgr(mgr: ZXRoleSkillMgrBase): void {
    const isFirst = !this.LastSkillMgr;
    this.SkillManager.AddMgr(mgr);
    if (isFirst) this.SkillManager.SetMgr(mgr);
  }

  protected OnUpdateSkillMgrEnd(): void {}

  OnCastSkill(_info: FTSkillInfo, _isCast: boolean): void {}

  /** Called when a skill begins to be shown. `updateLayer` brings the caster in front of all other roles. */
  OnCastSkillBegin(skillType: number, updateLayer: boolean): void {
    if (this.m_wait_die && DEATH_SHOWS.includes(skillType)) this.SetStatus(RoleStatus.dying, true);
    if (updateLayer) this.toLayer(MapLayerName.GroundObj, MapLayerName.GroundObj_Caster);
  }

  OnCastSkillEnd(_skillType: number): void {
    this.toLayer(MapLayerName.GroundObj_Caster, MapLayerName.GroundObj);
  }

  private toLayer(from: MapLayerName, to: MapLayerName): void {
    if (this.parent !== MapLayers.Ins.GetLayer(from)) return;
    MapLayers.Ins.GetLayer(to).addChild(this);
    // Effects in a bar end when it leaves the screen, even for a moment.
    this.m_uiHead?.UpdateEffect();
  }

  /** Called when a skill has been shown. `hasAnswer`: a counterattack follows at once. */
  OnSkillEnd(skillType: number, hasAnswer: boolean): void {
    this.Speak('');
    this.OnCastSkillEnd(skillType);
    if (skillType === SystemShow.preBtlRun) Observer.dispatchEvent(Evt.preBattleRunFinished);
    if (skillType === SystemShow.reborn) this.onRebornEnd();
    else if (this.CheckStatus(RoleStatus.dying)) {
      this.SetStatus(RoleStatus.dying, false);
      this.OnPlayDieEnd(skillType === SystemShow.die2);
    } else if (this.CheckStatus(RoleStatus.leaving) || skillType === SystemShow.outBattle) {
      this.SetStatus(RoleStatus.leaving, false);
      this.Release();
    } else if (!hasAnswer && skillType !== SystemShow.runBack && !this.SkillMgr.IsCastSkill()) this.CanRunBack();
    if (s_skill.Ins.IsActSkill(s_skill.getSkillFirstId(skillType))) this.tell(RoleEvt.skillDone);
  }

  /** Plays the show of a buff, independently of the role's skills. */
  CastBuffSkill(skillId: number): boolean {
    return this.BuffSkillMgr.CastSkillEx(s_skill.getSkillType(skillId), new (above().SkillCastParam)());
  }

  OnBuffSkillEnd(_skillType: number): void {}

  /** Shows a text in a speech bubble. An empty text removes it. */
  Speak(text: string): void {
    if (!text) {
      this.speech?.parent?.removeChild(this.speech);
      return;
    }
    this.speech ??= new RoleSpeech();
    this.speech.say(text);
    this.speech.scaleX = this.speech.scaleY = this.GetUIScale();
    this.speech.y = -this.GetHeadUIOFFY() - this.GetHeadUIH() * this.GetUIScale();
    this.AddFrontestEffectObj(this.speech);
  }

  // ---- effects

  override OnDirUpd(): void {
    super.OnDirUpd();
    this.EffectMgr.OnDirUpd();
  }

  /** The speed of the role's effects, which follows the battle speed. */
  GetEftFrameRateSTD(): number {
    return this.IsRunMap ? 1 : BattleFunc.getFR_STD_ANI_RATE();
  }

  AddEffect(param: GameEftParam, _kind?: number): number {
    return this.EffectMgr.AddEffect(param);
  }

  DelEffectByTag(tag: string): void {
    this.EffectMgr.DelEffectByTag(tag);
  }

  /** Replaces the effect of its kind. `order` 2 puts it beneath all others of its layer. */
  AddRoleEff(category: RoleEftCate, param: GameEftParam, order = 1): void {
    this.DelRoleCateEft(category);
    const id = this.EffectMgr.AddEffect(param);
    if (!id) return;
    this.m_cateEft.set(category, id);
    const effect = this.EffectMgr.GetEffectById(id);
    if (order === 2) effect?.parent?.setChildIndex(effect, 0);
  }

  DelRoleCateEft(category: RoleEftCate): void {
    const id = this.m_cateEft.get(category);
    this.m_cateEft.delete(category);
    if (id) this.EffectMgr.DelEffect(id);
  }

  /** Adds the effects of a god weapon of this rank to the body. Without a rank, or with a negative slot, they are removed. */
  AddVEffect(rank: number, slot: number): void {
    const info = slot >= 0 ? RoleInfoMgr.Ins.QueryGodWeapon(rank) : undefined;
    if (info) this.EffectMgr.AddVEffect(info);
    else this.EffectMgr.OnClearVEffect();
  }

  /** Shows the glow of a hero's star while he plays a show action. Returns whether there is one. */
  SetStarEft(cardType: number, star: number, ox = 0, oy = 0, scaleX = 1, scaleY = 1): boolean {
    const row = this.actionTag.includes(ActionTag.show) ? s_card_star.Ins.Query(cardType, star) : undefined;
    const glow = (category: RoleEftCate, tag: string | undefined, layer: number) => {
      if (!row || !tag) {
        this.DelRoleCateEft(category);
        return;
      }
      const scale = row.sk_role_eft_sacle;
      const param = tmpGameEft.get().SetTag(tag).SetTimes(-1).SetEftLayer(layer).SetCanRepeat(false);
      this.AddRoleEff(
        category,
        param
          .SetScaleX(scale * scaleX)
          .SetScaleY(scale * scaleY)
          .SetOX(ox)
          .SetOY(oy),
      );
    };
    glow(RoleEftCate.front, row?.sk_role_eft, 1);
    glow(RoleEftCate.back, row?.sk_role_backeft, 3);
    return !!row;
  }

  // ---- bars

  /** The bar over a eudemon; other roles have none. */
  get EudemonUI(): ZXEudemonUIHead | undefined {
    return undefined;
  }

  // Only eudemons have points and power.
  SetSkillPoint(_points: number, _immediate = false): void {}
  SetMaxSkillPoint(_maximum: number): void {}
  SetPower(_power: number, _immediate = false): void {}

  /** The role to which the report's changes for this one belong. */
  get Reported(): MapRoleBase {
    return this;
  }

  /** 0 shows the head's bar, 1 none, anything else both; 3 with the HP. */
  ShowUIInfo(mode: number): void {
    const inReview = isInReview();
    if (mode !== 1 && !inReview) {
      this.m_uiHead ??= new (above().ZXRoleUIHead)();
      this.m_uiHead.visible = true;
      this.m_uiHead.Create(this, mode);
    } else this.m_uiHead?.Release();
    if (mode > 1) {
      this.m_uiFoot ??= new (above().ZXRoleUIFoot)();
      this.m_uiFoot.visible = true;
      this.m_uiFoot.Create(this, mode);
    } else this.m_uiFoot?.Release();
    this.UpdateUIScale();
  }

  UpdateUIScale(): void {
    for (const bar of [this.m_uiHead, this.m_uiFoot]) bar?.Fit(this.GetUIScale());
  }

  /** Height of the head's bar itself; 0 without one. */
  GetHeadUIH(): number {
    return this.m_uiHead?.parent ? this.m_uiHead.height : 0;
  }

  GetRelRoleHWithHeadUI(): number {
    const bar = this.GetHeadUIH();
    return bar ? this.GetRoleHpH() + bar : this.GetRelRoleH();
  }

  OnHeadUIUpdate(): void {
    this.EffectMgr.OnHeadUIHUpdate();
  }

  OnBuffAdded(type: number, rounds: number): void {
    this.m_uiHead?.OnBuffAdded(type, rounds);
  }

  OnBuffCount(type: number, count: number, rounds?: number): void {
    this.m_uiHead?.OnBuffCount(type, count, rounds);
  }

  OnBuffDeled(type: number): void {
    this.m_uiHead?.OnBuffDeled(type);
  }

  OnBuffRoundDec(): void {
    this.m_uiHead?.OnBuffRoundDec();
  }
}
