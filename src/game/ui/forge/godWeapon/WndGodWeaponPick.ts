/*
 * Lists the god weapons for one hero and sends the choice to the server. `Open` stores the hero, a
 * tapped row reports its weapon to `OnBtnWear`, and the present wearer decides whether the request
 * goes out at once or after a question. Both ways end in `handTo`, which announces success and
 * closes the window only when the answer names the weapon.
 */
import { strHtmlFormat } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { cardRowOf } from '../equipment/pieces';
import { ArtifactCultivate_tbl2 } from './ArtifactCultivate_tbl';
import { WeaponGroups, weaponGroupParts } from './WeaponGroups';
import { ZXGodWeaponMgr } from './ZXGodWeaponMgr';

const NOT_ACTIVATED = 440000186;
const REALLY_MOVE = 440000187;
const REALLY_TAKE_OFF = 440000188;
const TAKEN_OFF = 440000189;
const GIVEN = 440000190;

const parts = { ...weaponGroupParts, DataList: rows(ArtifactCultivate_tbl2) };

/** Gives a hero a god weapon, moves it over from another, or takes it off. */
export class WndGodWeaponPick extends UIBase<typeof parts> {
  static get Ins(): WndGodWeaponPick {
    return singleton(this);
  }

  private mCardID = 0;
  private readonly groups = new WeaponGroups();
  private readonly guard = new RequestGuard(Evt.godWeaponsRead);

  Open(idCard: number): void {
    this.mCardID = idCard;
    UIMgr.Ins.OpenWindow(WND.WndGodWeaponPick);
  }

  OnBtnWear(type: number): void {
    const wearer = ZXGodWeaponMgr.Ins.QueryGodWeapon(type)?.idWearCard;
    const name = item.GetName(type);
    // Undefined means that the weapon is not activated, 0 that nobody wears it. This test has to
    // come first, since `!wearer` would take both for a free weapon.
    if (wearer === undefined) errorTip_strGet(NOT_ACTIVATED);
    else if (!wearer) this.handTo(this.mCardID, type);
    else if (wearer === this.mCardID) this.ask(strHtmlFormat(REALLY_TAKE_OFF, name), 0, type);
    else this.ask(strHtmlFormat(REALLY_MOVE, name, cardRowOf(wearer)?.sk_name ?? ''), this.mCardID, type);
  }

  override OnCreateWindow(): void {
    this.ui.DataList.dataProvider = this.groups.mList;
    this.tap(this.ui.gBtn, (group) => this.groups.choose(group, this.ui));
  }

  override OnInit(): void {
    this.AddObserver(Evt.godWeaponsRead, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    this.groups.draw(this.ui);
  }

  override OnHideWindow(): void {
    this.groups.reset();
    this.mCardID = 0;
  }

  /**
   * Hero and weapon are fixed when the question is asked, so a later reset of `mCardID` cannot
   * turn a move into a take-off.
   */
  private ask(question: string, idCard: number, type: number): void {
    tmpConfirmInfo
      .get()
      .SetBtnNum(2)
      .SetContent(question)
      .SetCbFunc(() => this.handTo(idCard, type))
      .OpenWnd();
  }

  private handTo(idCard: number, type: number): void {
    const close = this.thenClose();
    this.guard.send(MsgCommon.CreateUserGodWeaponSetReq(type, idCard), (types) => {
      // A refusal brings an empty list, so it gives no success message and leaves the window open.
      if (!types?.includes(type)) return;
      successTip_strGet(idCard ? GIVEN : TAKEN_OFF);
      close();
    });
  }
}

registerWindow('WndGodWeaponPick', WndGodWeaponPick, parts, DIALOG);
