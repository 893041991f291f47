import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { BagHeatrSort } from '#game/flag/sort';
import { Pager } from '#game/ui/common/Pager';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { ZXGodWeaponMgr } from '../godWeapon/ZXGodWeaponMgr';
import { type HeartRow, HeartTbl } from './HeartTbl';
import { heartParam } from './heartViews';
import { type UserGodWeaponHeartInfo, ZxGodWeaponHeartMgr } from './ZxGodWeaponHeartMgr';

const TITLE = 440000612;
const NO_HEARTS = 440000613;

const PAGE_SIZE = 25;

const parts = { title: Label, list: rows(HeartTbl), tip_none: Group, tip_lbl: Label, btnDec: Button, lbl_page: Label, btnAdd: Button };

/** All hearts, for setting one into a god weapon: a tap opens its tip. */
export class WndGodHeartList extends UIBase<typeof parts> {
  static get Ins(): WndGodHeartList {
    return singleton(this);
  }

  /** The type of the god weapon. */
  CardID = 0;
  private readonly pager = new Pager<UserGodWeaponHeartInfo>(PAGE_SIZE);
  private readonly mList = new ArrayCollection<HeartRow>();

  Open(godWeapon: number): void {
    this.CardID = godWeapon;
    UIMgr.Ins.OpenWindow(WND.WndGodHeartList);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.list.dataProvider = this.mList;
    this.tap(ui.btnDec, () => this.pager.turn(-1) && this.OnUpdateUI());
    this.tap(ui.btnAdd, () => this.pager.turn(1) && this.OnUpdateUI());
  }

  override OnInit(): void {
    this.AddObserver(Evt.weaponHeartsChanged, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui, pager } = this;
    ui.title.text = strGet(TITLE);
    ui.tip_lbl.text = strGet(NO_HEARTS);
    pager.items = ZxGodWeaponHeartMgr.Ins.GetAllArr().sort(BagHeatrSort);
    this.mList.source = pager.shown.map((heart) => ({ heart, onTap: () => this.OnBtnHeart(heart) }));
    pager.draw(ui.btnDec, ui.lbl_page, ui.btnAdd);
    visible(ui.tip_none, !pager.items.length);
  }

  override OnHideWindow(): void {
    this.CardID = 0;
    this.pager.reset();
    this.mList.removeAll();
  }

  private OnBtnHeart(heart: UserGodWeaponHeartInfo): void {
    const godWeapon = ZXGodWeaponMgr.Ins.QueryGodWeapon(this.CardID)?.nType ?? 0;
    getWnd('WndTipGodHeart').Open(heartParam(heart), heart.idCard, godWeapon, true);
  }
}

registerWindow('WndGodHeartList', WndGodHeartList, parts, DIALOG);
