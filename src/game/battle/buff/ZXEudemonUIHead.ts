import { ImmUITween2End } from '#core/ui/animations';
import { each, optional } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { s_item_type } from '#game/data/tables/s_item_type';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { loopWhile } from '#game/ui/common/loopWhile';
import { SetTextWithQua } from '#game/ui/common/main/colours';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import type { MapRoleBase } from '../role/MapRoleBase';
import { RoleAttr } from '../role/RoleAttr';
import { RoleBar } from './RoleBar';

const parts = {
  /** The eudemon's life: a slot with a picture for each skill point, and a place for the effect when points are lost. */
  sp: each(UIComponent, 1, 7),
  bs: each(Image, 1, 7),
  ab: each(optional(UIComponent), 0, 7),
  szName: Label,
  Eudemons_rank: UIComponent,
  power: Label,
  ui_nlc: UIComponent,
  ani1: optional(TweenGroup),
};

const LAST_RANK = 6;
/** The effect of a change ends after this time at the latest. */
const LONGEST_CHANGE_MS = 1000;

/** What stands over a eudemon: its skill points, which are its life, its power and its name. */
export class ZXEudemonUIHead extends RoleBar<typeof parts> {
  /** The skill points that are shown. */
  private mSkillPoint = 0;
  /** A change of them that is not shown yet. */
  private mSpChg?: { beg: number; end: number };
  /** The timer that ends the effect; 0 while none plays. */
  private mTimeOut2 = 0;

  private mPower = 0;
  /** Values that wait for a ball to arrive, the oldest first. */
  private mPowerCache: number[] = [];
  private mPowerChg?: { beg: number; end: number };
  private mTimeOut = 0;

  Create(role: MapRoleBase): void {
    this.Release();
    this.mSkillPoint = role.AttrMgr.GetAttr(RoleAttr.skillPoint);
    this.bind(role);
  }

  override OnCreate(): void {
    ImmUITween2End(this.ui.ani1);
    super.OnCreate();
  }

  override Release(): void {
    if (this.skin) UIEffect.DelSeqAni(this.ui.ui_nlc);
    super.Release();
    this.stopCounting();
    if (this.mTimeOut2) clearTimeOut(this.mTimeOut2);
    this.mSkillPoint = this.mTimeOut2 = this.mPower = 0;
    this.mPowerCache = [];
    this.mSpChg = this.mPowerChg = undefined;
  }

  UpdatePos(): void {
    this.placeOverHead();
  }

  OnUpdateUI(): void {
    const role = this.shownRole;
    const item = role && s_item_type.Ins.Query(role.CardType);
    if (!role || !item || !s_eudemon.Ins.Query(role.CardType)) return;
    for (const image of this.ui.bs) image.source = `ywbattlebg067_${item.sk_quantity}_png`;
    if (this.mSpChg) this.beginSpChange(this.mSpChg.beg);
    else this.showSlots();
    this.showName(role, item.sk_name, item.sk_quantity);
    this.UpdatePos();
    this.showPower();
  }

  // ---- skill points

  SetSkillPoint(points: number, immediate: boolean): void {
    this.mSpChg = points === this.mSkillPoint ? undefined : { beg: this.mSkillPoint, end: points };
    if (immediate) this.endSpChange();
    this.OnUpdateUI();
  }

  UpdMaxSp(_maximum: number): void {
    if (!this.shownRole) return;
    if (!this.mSpShow) this.showSlots();
    this.PlayTw();
  }

  /** Slots for points that the eudemon has lost are invisible, but keep their space. */
  private showSlots(): void {
    const maximum = this.roleOwner?.AttrMgr.GetAttr(RoleAttr.maxSkillPoint) ?? 0;
    for (const [n, slot] of this.ui.sp.entries()) visible(slot, this.mSkillPoint >= n, maximum >= n);
  }

  /** Whether the effect of a change is playing. */
  private get mSpShow(): boolean {
    return this.mTimeOut2 !== 0;
  }

  private beginSpChange(from: number): void {
    if (this.mSpShow) return;
    this.mTimeOut2 = setTimeOut(this.endSpChange, this, LONGEST_CHANGE_MS);
    const param = tmpEft.get().SetEft('hsjn').SetAction('d_show').SetPlayCount(1);
    UIEffect.AddEffectFront(this.ui.ab[from], param.SetCB(this.endSpChange, this));
  }

  /** Shows the newest value, because there may have been more changes meanwhile. */
  private endSpChange(): void {
    if (this.mTimeOut2) clearTimeOut(this.mTimeOut2);
    this.mTimeOut2 = 0;
    this.mSkillPoint = this.mSpChg?.end ?? this.mSkillPoint;
    this.mSpChg = undefined;
    if (this.shownRole) this.showSlots();
  }

  // ---- name

  private showName({ Camp: camp, CampPos: pos }: MapRoleBase, usual: string, quality: number): void {
    const battle = BattleMgr.Ins.GetBtlType();
    if (!battle) return;
    const { ui } = this;
    const reported = battle.Data.Info.GetEudemonExtInfo(camp, pos);
    SetTextWithQua(ui.szName, reported?.GetName() || usual, quality);
    const rank = reported?.u16ToptenzPos ?? 0;
    loopWhile(rank >= 1 && rank <= LAST_RANK, ui.Eudemons_rank, 'paiming', `ani_${rank}`);
  }

  // ---- power

  /** The new power is shown when the power ball arrives, or at once with `immediate`. */
  SetPower(power: number, immediate = false): void {
    if (!immediate) {
      this.mPowerCache.push(power);
      return;
    }
    this.stopCounting();
    this.mPowerChg = undefined;
    this.mPowerCache = [];
    this.mPower = power;
    this.OnUpdateUI();
  }

  /** Called when a ball has arrived. */
  AddPower(): void {
    const power = this.mPowerCache.shift();
    if (!power) return;
    this.settlePower();
    this.mPowerChg = { beg: this.mPower, end: power };
    this.count(0);
  }

  /** Called when the eudemon's skill ends; a power value that is still counting up jumps to its end. */
  OnShowEnd(): void {
    this.settlePower();
    this.mPower = this.mPowerCache.pop() ?? this.mPower;
    this.mPowerCache = [];
    this.OnUpdateUI();
  }

  private settlePower(): void {
    this.stopCounting();
    this.mPower = this.mPowerChg?.end ?? this.mPower;
    this.mPowerChg = undefined;
  }

  private count(step: number): void {
    const { EUDEMON_POWER_SHOW_TIME: ms, EUDEMON_POWER_SHOW_TOTAL: total } = ZX_GLOBAL;
    const steps = ms ? Math.ceil(total / ms) : 0;
    const { beg, end } = this.mPowerChg ?? { beg: 0, end: 0 };
    if (step >= steps) this.settlePower();
    else {
      this.mPower = beg + Math.ceil((step / steps) * (end - beg));
      this.mTimeOut = setTimeOut(() => this.count(step + 1), undefined, ms);
    }
    this.showPower();
  }

  private stopCounting(): void {
    if (this.mTimeOut) clearTimeOut(this.mTimeOut);
    this.mTimeOut = 0;
  }

  private showPower(): void {
    if (this.shownRole) this.ui.power.text = String(this.mPower || 1);
  }

  // ---- steps of its show

  PlayTw(): void {
    if (this.shownRole) this.PlayUITween(this.ui.ani1, 0);
  }

  AddEft(): void {
    if (this.shownRole) UIEffect.AddEffectFront(this.ui.ui_nlc, tmpEft.get().SetEft('ui_nlc').SetPlayCount(1));
  }
}
registerView('ZXEudemonUIHead', ZXEudemonUIHead, parts, 'Battle_EudemonsInfo');
