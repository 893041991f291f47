import { MC_STAGE, SeqAnimation } from '#core/anim/SeqAnimation';
import type { AniType, ZXAnimation } from '#core/anim/ZXAnimation';
import { CacheMgr } from '#core/base/CacheMgr';
import { log } from '#core/host/log';
import { hasAnimation } from '#game/map/animations';
import { MapObject } from '#game/map/MapObject';
import { MapTrailObj } from '#game/map/MapTrailObj';
import type { DisplayObject } from '#platform/display/DisplayObject';
import type { RoleInfo } from './RoleInfoMgr';
import { RoleObjLayer } from './RoleObjLayer';
import { ActionTag, ROLE_ACT_MAP, ROLE_ACTION_PART, ROLE_COMMON_H, ROLE_COMMON_W, ROLE_LAYERS, RoleAct, RoleDir } from './roleConst';
import { type ActionGroup, ZXActionInfoMgr } from './ZXActionInfoMgr';
import { ZXActionParseMgr } from './ZXActionParseMgr';

/** The space between the head and the bar over it. */
const BAR_GAP = 6;

/** A fighter's animations have this before the names of their actions. */
const ACTION_PREFIX = 'd_';

/** The body of a role: its layers, what it does, where it looks and how large it is. */
export abstract class RoleBody extends MapObject {
  /** Calls the listeners that wait for the end of an action. */
  readonly ActEventMgr = new ZXActionParseMgr();
  protected mBaseInfo?: RoleInfo;
  /** Another picture for the same body. */
  protected mSubImg = '';
  private readonly mLayers: readonly RoleObjLayer[];
  private mActionDatas: ActionGroup = {};
  private m_curAct = RoleAct.die;
  private m_curIdelAct = RoleAct.die;
  private m_roleActionTag = '';
  private m_eRoleDir = 0;
  /** Bodies are drawn looking to the right. */
  private m_mirrorSign: 1 | -1 = 1;
  private actScaleX = 1;
  private actScaleY = 1;
  private modelScale = 1;

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
    this.mLayers = Array.from({ length: ROLE_LAYERS.end }, (_, type) => this.addChild(new RoleObjLayer(type)));
  }

  abstract IsDead(): boolean;

  /** The looks of the role. */
  get BaseInfo(): RoleInfo | undefined {
    return this.mBaseInfo;
  }

  get SubImg(): string {
    return this.mSubImg;
  }

  override get lookTag(): string {
    return this.mBaseInfo?.look ?? '';
  }

  // ---- layers

  GetLayer(layer: ROLE_LAYERS): RoleObjLayer {
    return this.mLayers[layer];
  }

  override AddFrontEffectObj(object: DisplayObject): void {
    this.GetLayer(ROLE_LAYERS.front_effect).addChild(object);
  }

  override AddBackEffectObj(object: DisplayObject): void {
    this.GetLayer(ROLE_LAYERS.back_effect).addChild(object);
  }

  AddFrontestEffectObj(object: DisplayObject): void {
    this.GetLayer(ROLE_LAYERS.frontest_effect).addChild(object);
  }

  AddRoleFrontEffObj(object: DisplayObject): void {
    this.GetLayer(ROLE_LAYERS.front_role_eff).addChild(object);
  }

  override LoadDisplayObj(): void {
    this.curAction.x = this.curAction.y = 0;
    this.GetLayer(ROLE_LAYERS.action).addChildAt(this.curAction, 0);
  }

  /** Resets everything that was changed in its looks. */
  protected ResetDisplay(): void {
    this.rotation = 0;
    this.alpha = 1;
    this.visible = true;
    this.mask = this.colorMatrix = undefined;
    for (const layer of this.mLayers) layer.ResetDisplay();
    this.scaleBody();
  }

  protected resetBody(): void {
    this.ResetDisplay();
    this.m_curAct = this.m_curIdelAct = RoleAct.die;
    this.m_roleActionTag = this.actionTag = this.mSubImg = '';
    this.actionTimes = -1;
    this.m_eRoleDir = 0;
    this.m_mirrorSign = 1;
    this.actScaleX = this.actScaleY = this.modelScale = 1;
    this.SetActionData({});
    this.UpdFRateSTD(1);
  }

  protected SetBaseInfo(info: RoleInfo, subImg: string): void {
    this.mBaseInfo = info;
    this.mSubImg = subImg;
    this.SetActionData(ZXActionInfoMgr.Ins.Query(info.look));
  }

  /** Data of its actions other than the frames, such as their size. */
  private SetActionData(actions: ActionGroup): void {
    this.mActionDatas = actions;
  }

  // ---- facing

  get ROLE_DIR(): number {
    return this.m_eRoleDir;
  }
  set ROLE_DIR(code: number) {
    this.m_eRoleDir = code;
    const sign = code === RoleDir.left ? -1 : 1;
    const isTurned = sign !== this.m_mirrorSign;
    this.m_mirrorSign = sign;
    this.scaleBody();
    if (isTurned) this.OnDirUpd();
  }

  /** 0 looks to the left, 1 to the right. */
  override get DIR(): number {
    return this.m_mirrorSign === 1 ? 1 : 0;
  }
  override set DIR(dir: number) {
    this.ROLE_DIR = dir ? RoleDir.right : RoleDir.left;
  }

  get MirrorSign(): 1 | -1 {
    return this.m_mirrorSign;
  }

  /** Looks where a vector points; straight up and down it keeps its side. */
  RoleDirTo(dx: number, _dy: number): void {
    if (Math.abs(dx) > 0.01) this.ROLE_DIR = dx > 0 ? RoleDir.right : RoleDir.left;
  }

  /** Both directions use the same body, which is only mirrored. */
  override OnDirUpd(): void {
    this.ActEventMgr.OnDirUpd();
  }

  // ---- size

  private scaleBody(): void {
    const body = this.GetLayer(ROLE_LAYERS.action);
    body.scaleX = this.m_mirrorSign * this.bodyScaleX;
    body.scaleY = this.bodyScaleY;
    this.rectObj.width = this.GetRelRoleW();
    this.rectObj.height = this.GetRelRoleH();
    this.rectObj.SetX(this.worldX, 1);
    this.rectObj.SetY(this.worldY, 2);
  }

  private get bodyScaleX(): number {
    return this.actScaleX * this.modelScale * this.figureScale;
  }

  private get bodyScaleY(): number {
    return this.actScaleY * this.modelScale * this.figureScale;
  }

  /** The scale of the figure on the map. Windows have their own scales. */
  private get figureScale(): number {
    return this.m_eRoleDir === RoleDir.window ? 1 : (this.mBaseInfo?.scaleMap ?? 1);
  }

  protected scaleRole(scale: number): void {
    this.Scale = scale;
    this.scaleBody();
  }

  /** Scales the body only. */
  SetActScale(scaleX: number, scaleY: number): void {
    this.actScaleX = scaleX;
    this.actScaleY = scaleY;
    this.scaleBody();
  }

  /** How large this model is in a battle. */
  SetBtlModelScale(scale: number): void {
    this.modelScale = scale;
    this.scaleBody();
  }

  /** The factor by which everything on the role's layers is scaled. */
  GetRelXScale(): number {
    return this.scaleX || 1;
  }

  GetRelYScale(): number {
    return this.scaleY || 1;
  }

  /** The size of the standing role on the map. */
  GetRelRoleW(): number {
    const width = this.mActionDatas[ActionTag.stand]?.boxRole.w || ROLE_COMMON_W;
    return width * Math.abs(this.bodyScaleX * this.scaleX);
  }

  GetRelRoleH(): number {
    const height = this.mActionDatas[ActionTag.stand]?.boxRole.h || ROLE_COMMON_H;
    return height * Math.abs(this.bodyScaleY * this.scaleY);
  }

  /** How high the bar stands over its feet. */
  GetRoleHpH(): number {
    return this.GetRelRoleH() + BAR_GAP;
  }

  /** The height of the head within the role. */
  GetHeadUIOFFY(): number {
    return this.GetRoleHpH() / this.GetRelYScale();
  }

  /** The scale with which bars are equally large over all roles. */
  GetUIScale(): number {
    return 1 / this.GetRelYScale();
  }

  // ---- actions

  /** Actions are called by their bare names, whatever the animation calls them. */
  override SetSeqAction(tag: string): boolean {
    const name = tag.includes(ACTION_PREFIX) ? tag : ACTION_PREFIX + tag;
    if (!hasAnimation(this.lookTag, name)) return false;
    this.PreSetSeqActionChgType(name);
    return this.curAction.SetAction(this.lookTag, name, '', false, this.mSubImg);
  }

  override SetAction(action: string, times = -1): boolean {
    return this.SetActionRel(RoleAct.named, action, times);
  }

  SetActionByType(type: RoleAct, times = -1): boolean {
    return this.SetActionRel(type, ROLE_ACT_MAP[type], times);
  }

  protected SetActionRel(type: RoleAct, action: string, times: number): boolean {
    if (!action) return false;
    const before = this.m_curAct;
    this.m_curAct = type;
    this.ActEventMgr.SetActionInfo(this.mActionDatas[action]);
    if (!super.SetAction(action, times)) {
      this.m_curAct = before;
      return false;
    }
    this.m_roleActionTag = action;
    return true;
  }

  protected noteIdle(type: RoleAct): void {
    this.m_curIdelAct = type;
  }

  /** Records an action that other objects play for this role. */
  protected noteAct(type: RoleAct, action: string, times: number): void {
    this.m_curAct = type;
    this.m_roleActionTag = this.actionTag = action;
    this.actionTimes = times;
  }

  CheckAct(type: RoleAct): boolean {
    return this.m_curAct === type;
  }

  /** Sets the action that the role plays when it is idle. With `now` it also replaces the current action. */
  SetIdleAction(type: RoleAct, now = true): boolean {
    this.m_curIdelAct = type;
    return this.DoIdleAct(now);
  }

  /** A fallen role stays down. */
  DoIdleAct(now = true): boolean {
    if (this.IsDead()) return false;
    const isActing = this.actionTag && (this.CheckAct(RoleAct.named) || this.CheckAct(RoleAct.hit) || this.CheckAct(RoleAct.appear));
    if (isActing && !now) return false;
    return this.SetActionByType(this.m_curIdelAct === RoleAct.die ? RoleAct.stand : this.m_curIdelAct, -1);
  }

  /** Called when an action is over. */
  UpdateIdleAct(): void {
    this.DoIdleAct();
  }

  StopAction(frame: number): void {
    this.curAction.GotoAndStop(frame);
  }

  /** Plays the same action as another role, from the same frame. */
  CopyAction(role: RoleBody): void {
    if (!this.SetActionRel(role.m_curAct, role.m_roleActionTag, role.actionTimes)) return;
    this.PlayAction(role.curAction.CurFrame || 1, role.actionTimes);
    this.m_curIdelAct = role.m_curIdelAct;
  }

  protected changeLook(info: RoleInfo, action = this.m_roleActionTag || ActionTag.stand): void {
    this.SetBaseInfo(info, '');
    // The new body starts its action from the beginning.
    this.actionTag = '';
    const type = ROLE_ACT_MAP.indexOf(action);
    this.SetActionRel(type < 0 ? RoleAct.named : type, action, -1);
    this.scaleBody();
  }

  /** Replaces the animation by one of this kind. */
  ChgActionPartType(part: ROLE_ACTION_PART, kind: AniType): ZXAnimation | undefined {
    if (part !== ROLE_ACTION_PART.main) return undefined;
    if (kind !== 0 && kind !== 1) log.error('unexpected ani type!');
    else this.useAnimation(kind);
    return this.curAction;
  }

  protected override useAnimation(kind: AniType): boolean {
    const isNew = super.useAnimation(kind);
    this.curAction.name = ROLE_ACTION_PART[ROLE_ACTION_PART.main];
    return isNew;
  }

  override OnActionChg(looped: boolean): void {
    super.OnActionChg(looped);
    this.ActEventMgr.OnActionChg(looped);
  }

  override OnActionKFUpd(): void {
    this.ActEventMgr.OnKFUpdate(this.curAction.CurFrame);
  }

  override OnActionEnd(): void {
    super.OnActionEnd();
    this.ActEventMgr.OnActionEnd();
  }

  /** Leaves an image of itself behind that fades; `stay` and `fade` are milliseconds. Only pictures can do that, not skeletons. */
  CutAction(alpha: number, stay = 0, fade = 0): boolean {
    const ani = this.curAction;
    const key = ani instanceof SeqAnimation ? ani.movieClipData?.getKeyFrameData(ani.CurFrame) : undefined;
    if (!key?.texture) return true;
    const trail = CacheMgr.Ins.New(MapTrailObj);
    trail.Create(key.texture, MC_STAGE.WIDTH - key.x, MC_STAGE.HEIGHT - key.y, alpha * this.alpha, stay, fade, this.worldX, this.worldY);
    const body = this.GetLayer(ROLE_LAYERS.action);
    trail.scaleX = this.scaleX * body.scaleX;
    trail.scaleY = this.scaleY * body.scaleY;
    trail.Load();
    return true;
  }
}
