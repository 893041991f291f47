import { CacheMgr } from '#core/base/CacheMgr';
import { gGameCfg } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import { IsEudemon } from '#game/data/itemKinds';
import { s_skill } from '#game/data/tables/s_skill';
import { s_skill_roar } from '#game/data/tables/s_skill_roar';
import { above } from '#game/map/above';
import { number } from '#platform/resource/checked';
import type { FTRoleTarget } from '../report/FTRoleTarget';
import type { FTSkillInfo } from '../report/FTSkillInfo';
import { BattleFunc } from '../role/BattleFunc';
import type { MapRoleBase } from '../role/MapRoleBase';
import { RoleStatus } from '../role/roleConst';
import { SystemShow } from '../role/systemShows';
import { ZXRoleRebornMgr } from '../role/ZXRoleRebornMgr';
import type { EventRecord } from './data/SkillEventMgr';
import { SkillInfoMgr } from './data/SkillInfoMgr';
import { type ShowEntry, SkillShowMgr } from './data/SkillShowMgr';
import type { ZXSkillEvtBase } from './evt/ZXSkillEvtBase';
import { SC_Data } from './SC_Data';
import { SkillCastParam, type SkillEnded } from './SkillCastParam';

/**
 * Plays the shows of a role: those of its skills, and others such as its death or its way back. They play one after another. Only those
 * that were requested without a queue play beside them.
 *
 * ```ts
 * role.SkillMgr.CastRunBack();
 * role.LastSkillMgr?.CastSkill(new SkillCastParam().SetData(skill));
 * ```
 */
export abstract class ZXRoleSkillMgrBase {
  abstract readonly Type: number;
  protected roleOwner?: MapRoleBase;
  /** Shows that wait, and shows that play, both in their order. */
  protected deqSkillCache: SC_Data[] = [];
  protected deqCastInfo: SC_Data[] = [];
  /** The show whose end takes effect right now. */
  protected mEndCastInfo?: SC_Data;
  private readonly mEndCallBack = new Map<number, SkillEnded>();
  private readonly dicSkillData = new Map<number, readonly ShowEntry[]>();
  /** The role's own shows, by category. */
  private skillMap?: readonly number[];

  SetOwner(role: MapRoleBase | undefined): void {
    this.$Clear();
    this.roleOwner = role;
  }

  GetOwner(): MapRoleBase | undefined {
    return this.roleOwner;
  }

  SetSkillMap(shows: readonly number[] | undefined): void {
    this.skillMap = shows;
  }

  /** Called when this becomes the role's current manager. */
  SetSkillMgr(): void {}

  // ---- what it is doing

  IsCastSkill(): boolean {
    return this.deqSkillCache.length + this.deqCastInfo.length > 0;
  }

  GetDeqCastInfo(): readonly SC_Data[] {
    return this.deqCastInfo;
  }

  /** The skill whose show began last, or the next one if none plays; 0 for none. */
  GetCastSkillID(): number {
    const [next] = this.deqSkillCache;
    return (this.deqCastInfo[this.deqCastInfo.length - 1] ?? next)?.Data?.mSkillID ?? 0;
  }

  /** The targets of the show that has played longest. */
  GetTargets(): readonly FTRoleTarget[] | undefined {
    return this.deqCastInfo[0]?.targets;
  }

  GetUTargets(): readonly FTRoleTarget[] | undefined {
    return this.deqCastInfo[0]?.uTargets;
  }

  /** Whether the skill may begin. It may not while another fighter is being revived. */
  CheckImmCast(): boolean {
    return !!this.roleOwner && (!ZXRoleRebornMgr.Ins.IsAnyReborning() || this.roleOwner.CheckStatus(RoleStatus.reborn));
  }

  // ---- casting

  /** Returns false if the skill will not be shown. */
  CastSkill(request: SkillCastParam): boolean {
    const { Data: skill } = request;
    return !!skill && this.CastSkillEx(s_skill.getSkillType(skill.mSkillID), request);
  }

  CastSkillEx(skillType: number, request: SkillCastParam): boolean {
    const { roleOwner: role } = this;
    const showData = role && this.timelineOf(skillType, request, role.Camp);
    if (!showData) return false;
    if (!showData.length) {
      // The caller is told now, and not after the shows that play before.
      tellEmpty(skillType);
      return false;
    }
    const show = CacheMgr.Ins.New(SC_Data);
    show.Reset({ skillType, data: request.Data, showData, collaSkType: request.collaType, updateLayer: request.UpdateLayer });
    show.SetOwner(role);
    request.SetRetSCID(show.idCast);
    if (request.EndCallBack) this.mEndCallBack.set(show.idCast, request.EndCallBack);
    const mustWait = request.Queue && (this.IsCastSkill() || (!request.ShowData && !this.CheckImmCast()));
    if (!mustWait) return this.CastSkillAtom(show);
    this.deqSkillCache.push(show);
    return true;
  }

  private timelineOf(skillType: number, request: SkillCastParam, camp: number): readonly ShowEntry[] | undefined {
    const known = this.dicSkillData.get(skillType);
    if (known) return known;
    const type = request.collaType || skillType;
    const show = request.ShowData ? type : this.showOf(type, camp);
    const timeline = show ? SkillShowMgr.Ins.Query(show) : undefined;
    if (timeline) this.dicSkillData.set(skillType, timeline);
    else if (gGameCfg.sdkType === 0) log.Alert(show ? `skillshow: ${show} not exsit` : `skill: ${skillType} not exsit`, true);
    return timeline;
  }

  private showOf(skillType: number, camp: number): number {
    const category = this.skillMap && SkillInfoMgr.Ins.GetSSCate(skillType);
    return (category && this.skillMap?.[category - 1]) || SkillInfoMgr.Ins.Query(skillType, camp);
  }

  /** Begins a show. Its steps follow from the next update on. */
  CastSkillAtom(show: SC_Data): boolean {
    const { roleOwner: role } = this;
    if (!role) return false;
    const roar = s_skill_roar.Ins.Query(show.skillType);
    if (roar) role.Speak(roar);
    if (show.IsEmptySkill()) {
      tellEmpty(show.skillType);
      return false;
    }
    this.deqCastInfo.push(show);
    role.OnCastSkillBegin(show.RawSkillType, show.UpdateLayer);
    show.ActPreAttr(role);
    return true;
  }

  /** Creates the step that a record describes; undefined for an unknown type. */
  CreateEvt(show: SC_Data, record: EventRecord): ZXSkillEvtBase | undefined {
    const cls = above().skillEvents[number(record[1])];
    const event = cls && CacheMgr.Ins.New(cls);
    event?.Reset(show, this.roleOwner, record);
    return event;
  }

  // ---- time

  OnUpdate(dt: number): void {
    if (!this.roleOwner) return;
    if (!this.deqCastInfo.length) this.beginNext();
    else this.moveOn(dt, this.roleOwner);
  }

  private beginNext(): void {
    const [next] = this.deqSkillCache;
    if (!next) {
      // Its shows were removed, and other managers wait for it to end.
      this.leave();
      return;
    }
    if (!this.CheckImmCast()) return;
    this.deqSkillCache.shift();
    if (this.CastSkillAtom(next)) return;
    this.deqCastInfo.push(next);
    this.OnSkillEvtEnd(next.idCast);
  }

  /** Updates the newest show first, so that no other show misses its update when one ends. */
  private moveOn(dt: number, role: MapRoleBase): void {
    const rate = BattleFunc.getFR_STD_TimePassRateByRole(role);
    for (let i = this.deqCastInfo.length - 1; i >= 0; i--) {
      const show = this.deqCastInfo[i];
      show?.Process(show.mIsEudemonInit ? dt : dt * rate, this);
    }
  }

  /** Every show ends at its next update. */
  Interrupt(): void {
    for (const show of this.deqCastInfo) show.Interrupt();
  }

  /** Removes all shows. */
  Stop(): void {
    for (const show of [...this.deqCastInfo]) show.Stop();
    this.$Clear();
  }

  $Clear(): void {
    const shows = [...this.deqCastInfo, ...this.deqSkillCache];
    this.deqCastInfo = [];
    this.deqSkillCache = [];
    this.mEndCallBack.clear();
    this.dicSkillData.clear();
    this.skillMap = undefined;
    for (const show of shows) CacheMgr.Ins.Delete(show);
  }

  // ---- the end of a show

  /** Tells the role first, and then the caller who has requested the show. Both may cast again at once. */
  OnSkillEvtEnd(showId: number): boolean {
    const { roleOwner: role } = this;
    const show = this.deqCastInfo.findLast(({ idCast }) => idCast === showId);
    if (!show || !role) return false;
    const ended = this.mEndCallBack.get(showId);
    this.mEndCallBack.delete(showId);
    this.deqCastInfo = this.deqCastInfo.filter((other) => other !== show);
    this.mEndCastInfo = show;
    this.DoSkillEvtEnd(show, role);
    ended?.(show, this);
    this.mEndCastInfo = undefined;
    role.SkillManager.OnSkillEnd(this);
    CacheMgr.Ins.Delete(show);
    return true;
  }

  protected DoSkillEvtEnd(show: SC_Data, role: MapRoleBase): void {
    this.tellRole(role, show.skillType, !show.IsShowEnd() && show.EndShow(role));
  }

  protected tellRole(role: MapRoleBase, skillType: number, hasAnswer: boolean): void {
    role.OnSkillEnd(skillType, hasAnswer);
  }

  /** Lets the next manager take over when there is nothing left to show. */
  protected leave(): void {
    this.roleOwner?.SkillManager.OnSkillEnd(this);
  }

  // ---- what a role shows beside its skills

  private castShow(show: SystemShow, data?: FTSkillInfo, ended?: SkillEnded): boolean {
    return this.CastSkillEx(show, new SkillCastParam().SetData(data).SetShowData(true).SetEndCallBack(ended));
  }

  private get hasNoDeath(): boolean {
    return !!this.roleOwner?.BaseInfo?.noneDie;
  }

  CastRunBack(): boolean {
    return this.castShow(SystemShow.runBack);
  }

  CastPreBtlRun(): boolean {
    return this.castShow(SystemShow.preBtlRun);
  }

  CastBackUpRun(): boolean {
    return this.castShow(SystemShow.backUpRun);
  }

  CastDie(variant = false): boolean {
    if (IsEudemon(this.roleOwner?.CardType ?? 0)) return this.CastEudemonDie();
    return this.castShow(this.hasNoDeath ? SystemShow.dieNone : variant ? SystemShow.die2 : SystemShow.die);
  }

  /** Shows the death at once, whatever the role is doing. */
  CastSkipDie(): boolean {
    this.roleOwner?.CmdMgr.StopAll();
    this.Stop();
    return this.castShow(this.hasNoDeath ? SystemShow.skipDieNone : SystemShow.skipDie);
  }

  CastForceDie(): boolean {
    return this.castShow(this.hasNoDeath ? SystemShow.forceDieNone : SystemShow.forceDie);
  }

  CastRunMapDie(): boolean {
    return this.castShow(SystemShow.runMapDie);
  }

  CastReborn(): boolean {
    return this.castShow(SystemShow.reborn);
  }

  /** `appear`: it replaces another eudemon. */
  CastEudemonInit(appear = false, data?: FTSkillInfo): boolean {
    if (appear) this.castShow(SystemShow.eudemonAppear);
    const born = this.roleOwner?.PosBorn;
    if (born) this.roleOwner?.SetPos(born.x, born.y);
    return this.castShow(SystemShow.eudemonEnter, data);
  }

  CastEudemonDie(): boolean {
    return this.castShow(SystemShow.eudemonDie);
  }

  CastProtect(ended: SkillEnded, data: FTSkillInfo): boolean {
    return this.castShow(SystemShow.protect, data, ended);
  }

  CastOutBattle(): boolean {
    return this.castShow(SystemShow.outBattle);
  }
}

function tellEmpty(skillType: number): void {
  log.error(`技能: ${skillType}skillinfo中未配置`);
}
