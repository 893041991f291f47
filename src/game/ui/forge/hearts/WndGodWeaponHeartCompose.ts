import { strGet } from '#core/base/strings';
import { Observer } from '#core/host/Observer';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { item } from '#game/ui/common/item';
import { SetTextWithQua } from '#game/ui/common/main/colours';
import { Pager } from '#game/ui/common/Pager';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { TabPanel } from '../godWeapon/TabPanel';
import { ZXGodWeaponMgr } from '../godWeapon/ZXGodWeaponMgr';
import { type HeartRow, HeartTbl } from './HeartTbl';
import { heartLineParts, heartParam, heartsInOrder, showHeartLines } from './heartViews';
import { type UserGodWeaponHeartInfo, ZxGodWeaponHeartMgr } from './ZxGodWeaponHeartMgr';

const IS_FREE = 20004139;
const IS_SET_IN = 20004140;

const PAGE_SIZE = 15;

const parts = {
  ...heartLineParts,
  list_item: rows(HeartTbl),
  paging: Group,
  btnDec0: Button,
  lbl_page0: Label,
  btnAdd0: Button,
  not_get: Group,
  g_heart: Group,
  rune_new0: Component,
  Artifact_name: Label,
  btnRedflag: Button,
};

/** The tab of the god weapon window with all hearts: the selected one is shown, and can be composed. */
export class WndGodWeaponHeartCompose extends TabPanel<typeof parts> {
  private mItemId = 0;
  private readonly pager = new Pager<UserGodWeaponHeartInfo>(PAGE_SIZE);
  private readonly mList = new ArrayCollection<HeartRow>();

  /** The selected heart. If it is gone or none was selected, the first one of the page. */
  GetMItem(): UserGodWeaponHeartInfo | undefined {
    return ZxGodWeaponHeartMgr.Ins.QueryGodWeaponHeart(this.mItemId) ?? this.pager.shown[0];
  }

  GetComposeWeaponHeartId(): number {
    return this.GetMItem()?.idCard ?? 0;
  }

  SetMItemInfo(heart: UserGodWeaponHeartInfo | undefined): void {
    if (!heart || !this.visible) return;
    this.mItemId = heart.idCard;
    this.OnUpdateUI();
  }

  protected OnBind(): void {
    const { ui } = this;
    ui.list_item.dataProvider = this.mList;
    this.tap(ui.btnDec0, () => this.pager.turn(-1) && this.OnUpdateUI());
    this.tap(ui.btnAdd0, () => this.pager.turn(1) && this.OnUpdateUI());
    this.tap(ui.btnRedflag, () => getWnd('WndGodWeaponHeartComposeMain').OnOpen(this.GetComposeWeaponHeartId()));
  }

  protected OnBuild(): void {
    for (const event of [Evt.weaponHeartComposeAnswered, Evt.weaponHeartSetAnswered])
      this.subscriptions.on(Observer, event, this.OnUpdateUI);
  }

  protected OnUpdateUI(): void {
    const { ui, pager } = this;
    pager.items = heartsInOrder();
    const selected = this.GetMItem();
    this.mItemId = selected?.idCard ?? 0;
    this.mList.source = pager.shown.map((heart) => ({ heart, isPicked: heart === selected, onTap: () => this.SetMItemInfo(heart) }));
    pager.draw(ui.btnDec0, ui.lbl_page0, ui.btnAdd0);
    ui.not_get.visible = !selected;
    ui.g_heart.visible = ui.paging.visible = ui.btnRedflag.visible = !!selected;
    if (!selected) return;
    const weapon = ZXGodWeaponMgr.Ins.QueryGodWeapon(selected.idOwner);
    const words = weapon ? strGet(IS_SET_IN) + item.GetName(weapon.nType) : strGet(IS_FREE);
    SetTextWithQua(ui.Artifact_name, words, ZX_GLOBAL.Star2Qua(weapon?.nStar ?? 1));
    item.SetParam(ui.rune_new0, heartParam(selected));
    showHeartLines(ui, selected);
  }

  protected OnEmpty(): void {
    this.mItemId = 0;
    this.pager.reset();
    this.mList.removeAll();
  }
}

registerView('WndGodWeaponHeartCompose', WndGodWeaponHeartCompose, parts, 'Artifact_heartSkin');
