import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { Pager } from '#game/ui/common/Pager';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { type HeartRow, HeartTbl } from './HeartTbl';
import { heartsInOrder } from './heartViews';
import { WndComposeConfirm } from './WndComposeConfirm';
import type { UserGodWeaponHeartInfo } from './ZxGodWeaponHeartMgr';

const PAGE_SIZE = 25;
const FIRST_PAGE = 20004142;
const LAST_PAGE = 20004143;

const parts = { list: rows(HeartTbl), tip_none: Group, paging: Group, btnDec1: Button, lbl_page1: Label, btnAdd1: Button, btnStar: Button };

const composing = () => getWnd('WndGodWeaponHeartComposeMain');

/** Picks the heart that composing consumes. */
export class WndGodWeaponHeartSelection extends UIBase<typeof parts> {
  static get Ins(): WndGodWeaponHeartSelection {
    return singleton(this);
  }

  private mMainId = 0;
  private mChosen?: UserGodWeaponHeartInfo;
  private readonly pager = new Pager<UserGodWeaponHeartInfo>(PAGE_SIZE);
  private readonly mList = new ArrayCollection<HeartRow>();

  Open(mainHeartId = 0): void {
    this.mMainId = mainHeartId;
    UIMgr.Ins.OpenWindow(WND.WndGodWeaponHeartSelection);
  }

  OnInitSelItem(heart: UserGodWeaponHeartInfo | undefined): void {
    this.mChosen = heart ?? this.mChosen;
    this.OnUpdateUI();
  }

  GetSelItemId(): number {
    return this.mChosen?.idCard ?? 0;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.list.dataProvider = this.mList;
    this.tap(ui.btnDec1, () => (this.pager.turn(-1) ? this.OnUpdateUI() : errorTip_strGet(FIRST_PAGE)));
    this.tap(ui.btnAdd1, () => (this.pager.turn(1) ? this.OnUpdateUI() : errorTip_strGet(LAST_PAGE)));
    this.tap(ui.btnStar, () => {
      composing().OnInitAddItem(this.mChosen);
      this.SimpleClose();
    });
  }

  override OnInit(): void {
    this.AddObserver(Evt.weaponHeartsChanged, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui, pager } = this;
    const picked = this.GetSelItemId() || composing().GetSelItemId();
    pager.items = heartsInOrder().filter(({ idCard }) => idCard !== this.mMainId);
    this.mList.source = pager.shown.map((heart) => ({
      heart,
      isPicked: heart.idCard === picked,
      onTap: () => WndComposeConfirm.Ins.Open(heart),
    }));
    pager.draw(ui.btnDec1, ui.lbl_page1, ui.btnAdd1);
    ui.paging.visible = pager.items.length > 0;
    ui.tip_none.visible = !ui.paging.visible;
  }

  override OnHideWindow(): void {
    this.mMainId = 0;
    this.mChosen = undefined;
    this.pager.reset();
    this.mList.removeAll();
  }
}

registerWindow('WndGodWeaponHeartSelection', WndGodWeaponHeartSelection, parts, DIALOG);
