import { CacheMgr, type ICacheAble } from '#core/base/CacheMgr';
import { page } from '#core/host/page';
import { DataAsyncMgr, type IDataAsync } from '#core/res/DataAsyncMgr';
import { s_card_superskillshow, type s_card_superskillshow_item } from '#game/data/tables/s_card_superskillshow';
import { tmpGameEft } from '#game/map/GameEftParam';
import { Bitmap } from '#platform/display/Bitmap';
import { DisplayObject } from '#platform/display/DisplayObject';
import { Texture } from '#platform/display/Texture';
import { Tween } from '#platform/tween/Tween';
import { Label } from '#platform/ui/Label';
import type { MapRoleBase } from '../role/MapRoleBase';
import { RoleAttr } from '../role/RoleAttr';
import type { SuperShow } from '../role/ZXSuperShowMgr';

/** The row that gives texts their background. */
const TEXT_ROW = 1;
/** Banners of one role begin this many milliseconds apart. After `SLOTS` of them the delay starts again from 0. */
const APART_MS = 100;
const SLOTS = 9;

/** A banner over a role's head: it grows, stays for a moment and shrinks. */
export class ZXRoleSuperSkillShow extends DisplayObject implements SuperShow, ICacheAble, IDataAsync {
  private m_pOwner?: MapRoleBase;
  private m_pData?: s_card_superskillshow_item;
  private readonly m_pLabel = new Label();
  private readonly m_pbg = new Bitmap();
  /** The name of the background picture. */
  private mBgStr = '';
  private m_pShowTween?: Tween;
  /** Whether the banner has not begun to shrink yet. As long as that is so, the next one waits a little. */
  private isCounted = false;

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
    Object.assign(this.m_pLabel, { fontFamily: page.ZX_FONT, size: 16, textAlign: 'center', verticalAlign: 'middle' });
    Object.assign(this.m_pLabel, { textColor: 0xffae00, strokeColor: 0x452609, stroke: 2 });
  }

  SetOwner(role: MapRoleBase | undefined): void {
    this.Clear();
    this.m_pOwner = role;
  }

  /** Shows a row, or a text on the background of the first row. A `frame` is appended to the name of the picture. */
  Init(what: number | string, frame?: number): void {
    const row = s_card_superskillshow.Ins.GetItem(typeof what === 'number' ? what : TEXT_ROW);
    const { m_pOwner: role } = this;
    this.m_pData = row;
    if (!row || !role) {
      this.end();
      return;
    }
    this.mBgStr = frame === undefined ? row.sk_bg : `${row.sk_bg}${String(frame).padStart(3, '0')}_png`;
    this.addChild(this.m_pbg);
    DataAsyncMgr.Ins.GetRes(this.mBgStr, this);
    if (typeof what === 'string') this.addText(what);
    this.grow(role, row, this.takeSlot(role));
    this.y = -(role.GetRelRoleHWithHeadUI() + row.sk_offsety);
    const effect = (tag: string) => {
      const param = tmpGameEft.get().SetTag(tag).SetOY(this.y).SetScaleX(role.scaleX).SetScaleY(role.scaleY);
      if (tag) role.AddEffect(param.SetEftLayer(1).SetCanRepeat(false));
    };
    effect(row.sk_back_effect);
    role.AddFrontestEffectObj(this);
    effect(row.sk_front_effect);
    role.SuperShowMgr.AddShow(this);
  }

  private addText(text: string): void {
    const { m_pLabel: label } = this;
    label.text = text;
    label.validateNow();
    label.anchorOffsetX = label.width / 2;
    label.anchorOffsetY = label.height / 2;
    this.addChild(label);
  }

  /** A picture that arrives late belongs to an earlier banner, so it is ignored. */
  OnRCLoadedAsync(resource: unknown, key: string): void {
    if (!this.m_pData || key !== this.mBgStr || !(resource instanceof Texture)) return;
    this.m_pbg.texture = resource;
    this.m_pbg.anchorOffsetX = this.m_pbg.width / 2;
    this.m_pbg.anchorOffsetY = this.m_pbg.height / 2;
  }

  /** Banners that overlap begin one after another. Returns the place of this one in their order. */
  private takeSlot({ AttrMgr: attr }: MapRoleBase): number {
    const others = Math.max(0, attr.GetAttr(RoleAttr.superShows));
    const slot = others ? (attr.GetAttr(RoleAttr.superShowSlot) + 1) % SLOTS : 0;
    attr.SetAttr(RoleAttr.superShows, others + 1);
    attr.SetAttr(RoleAttr.superShowSlot, slot);
    this.isCounted = true;
    return slot;
  }

  private uncount(): void {
    const attr = this.isCounted ? this.m_pOwner?.AttrMgr : undefined;
    attr?.SetAttr(RoleAttr.superShows, attr.GetAttr(RoleAttr.superShows) - 1);
    this.isCounted = false;
  }

  private grow(role: MapRoleBase, row: s_card_superskillshow_item, slot: number): void {
    const [unitX, unitY] = [Math.abs(role.GetRelXScale()), Math.abs(role.GetRelYScale())];
    const sized = (scale: number) => Math.abs(scale / unitX);
    this.x = 0;
    this.scaleX = row.sk_begin_scale / unitX;
    this.scaleY = row.sk_begin_scale / unitY;
    this.alpha = row.sk_begin_alpha;
    const [mid, end] = [sized(row.sk_mid_scale), sized(row.sk_end_scale)];
    this.m_pShowTween = Tween.get(this)
      .wait(APART_MS * slot)
      .to({ scaleX: mid, scaleY: mid, alpha: row.sk_mid_alpha }, row.sk_mid_time)
      .wait(row.sk_mid_pause)
      .call(this.uncount, this)
      .to({ scaleX: end, scaleY: end, alpha: row.sk_end_alpha }, row.sk_end_time)
      .call(this.end, this);
  }

  OffY(dy: number): void {
    this.y -= dy;
  }

  private end(): void {
    this.m_pOwner?.SuperShowMgr.DelShow(this);
    CacheMgr.Ins.Delete(this);
  }

  Clear(): void {
    this.m_pShowTween?.stop();
    this.uncount();
    DataAsyncMgr.Ins.DelCBObj(this.mBgStr, this);
    this.parent?.removeChild(this);
    this.removeChildren();
    this.m_pbg.texture = undefined;
    this.m_pShowTween = this.m_pData = this.m_pOwner = undefined;
    this.mBgStr = '';
  }

  CAOnRelease(): void {
    this.Clear();
  }
}
