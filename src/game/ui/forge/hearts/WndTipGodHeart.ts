import { strGet, strHtmlFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import type { ItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { WndTipItemInfo } from '#game/ui/hub/tips/WndTipItemInfo';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { ZXGodWeaponMgr } from '../godWeapon/ZXGodWeaponMgr';
import { playRaised } from '../workbench/effects';
import { heartLineParts, heartPicture, showHeartLines } from './heartViews';
import { WndGodHeartList } from './WndGodHeartList';
import { WndGodWeaponHeartComposeMain } from './WndGodWeaponHeartComposeMain';
import { type UserGodWeaponHeartInfo, ZxGodWeaponHeartMgr } from './ZxGodWeaponHeartMgr';

const SET_IN = 440000614;
const TAKE_OUT = 440000615;
const REALLY_MOVE = 440000617;

const parts = {
  ...heartLineParts,
  attr_type: each(Label, 1, 4),
  god_name: Label,
  gem: Image,
  rect: Group,
  wear_txt: Label,
  btn_g: Group,
  btnWash: Button,
  btnStar: Button,
  btnIdx0: Button,
};

/** The tip of a heart. Opened for a god weapon, it sets the heart in, takes it out, replaces it or leads to composing. */
export class WndTipGodHeart extends UIBase<typeof parts> {
  static get Ins(): WndTipGodHeart {
    return singleton(this);
  }

  private mHeartId = 0;
  private mGodWeapon = 0;
  private mIsEquip = false;
  private readonly guard = new RequestGuard(Evt.weaponHeartSetAnswered);

  private get heart(): UserGodWeaponHeartInfo | undefined {
    return ZxGodWeaponHeartMgr.Ins.QueryGodWeaponHeart(this.mHeartId);
  }

  /** A heart that the player does not own, such as one in a shop, has no attributes yet. It gets the tip of an ordinary item. */
  Open(param: ItemParam | undefined, heartId = 0, godWeapon = 0, isEquip = false): void {
    if (!param) return;
    this.mHeartId = heartId;
    this.mGodWeapon = godWeapon;
    this.mIsEquip = isEquip;
    if (this.heart) UIMgr.Ins.OpenWindow(WND.WndTipGodHeart);
    else WndTipItemInfo.Ins.OpenFor(param.itemType);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnWash, () => this.OnBtnSet());
    this.tap(ui.btnStar, () => {
      if (this.heart) WndGodHeartList.Ins.Open(this.heart.idOwner);
      this.SimpleClose();
    });
    this.tap(ui.btnIdx0, () => {
      WndGodWeaponHeartComposeMain.Ins.OnOpen(this.mHeartId);
      this.SimpleClose();
    });
  }

  override OnInit(): void {
    for (const event of [Evt.weaponHeartsChanged, Evt.bagRecordChanged]) this.AddObserver(event, this.OnUpdateUI);
    this.AddObserver(Evt.weaponHeartComposeAnswered, ({ data: ok }) => ok && playRaised(this.ui.rect));
  }

  override OnUpdateUI(): void {
    const { ui, heart } = this;
    if (!heart) return;
    const isInThis = !!heart.idOwner && heart.idOwner === this.mGodWeapon;
    item.SetTypeName(ui.god_name, heart.nType);
    ui.gem.source = heartPicture(heart);
    showHeartLines(ui, heart, ui.attr_type, ui.attr_value);
    ui.wear_txt.visible = !isInThis;
    visible(ui.btn_g, this.mIsEquip);
    ui.btnWash.label = strGet(isInThis ? TAKE_OUT : SET_IN);
    for (const button of [ui.btnStar, ui.btnIdx0]) visible(button, isInThis);
  }

  override OnHideWindow(): void {
    this.mHeartId = this.mGodWeapon = 0;
    this.mIsEquip = false;
  }

  private OnBtnSet(): void {
    const { heart } = this;
    if (!heart) return;
    const weapon = ZXGodWeaponMgr.Ins.QueryGodWeapon(this.mGodWeapon);
    const setInto = (godWeapon: number) => {
      if (!this.guard.send(MsgCommon.UserGodWeaponHeartSetReq(heart.idCard, godWeapon))) return;
      this.SimpleClose();
      WndGodHeartList.Ins.SimpleClose();
    };
    if (!weapon || !heart.idOwner || heart.idOwner === weapon.nType)
      setInto(weapon && weapon.idGodWeaponHeart !== heart.idCard ? weapon.nType : 0);
    else if (ZXGodWeaponMgr.Ins.QueryGodWeapon(heart.idOwner))
      tmpConfirmInfo
        .get()
        .SetBtnNum(2)
        .SetContent(strHtmlFormat(REALLY_MOVE, item.GetName(heart.idOwner)))
        .SetCbFunc(() => setInto(weapon.nType))
        .OpenWnd();
  }
}

registerWindow('WndTipGodHeart', WndTipGodHeart, parts, DIALOG);
