import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { HBdropMgr } from './HBdropMgr';
import { showOpened } from './openEnvelope';
import { keysHeld, openedTodayText } from './openings';
import { WndRedEnvelopes_tbl } from './WndRedEnvelopes_tbl';

const A_PAGE = 4;

const parts = {
  DataList: rows(WndRedEnvelopes_tbl),
  g_none: Group,
  leftTime: Label,
  keyIcon: Image,
  leftHbItem: Label,
  txt_page: Label,
  btnPreview: Button,
  btnNext: Button,
};

/** The red envelopes of the server, in pages. The newest one comes first. */
export class WndHBKList extends UIBase<typeof parts> {
  static get Ins(): WndHBKList {
    return singleton(this);
  }

  private mCurPage = 1;
  private readonly ids = new ArrayCollection<number>();

  Open(): void {
    if (!HBdropMgr.Ins.GetRedPackageList()) return;
    HBdropMgr.Ins.VisiteHBList();
    UIMgr.Ins.OpenWindow(WND.WndHBKList);
  }

  override OnCreateWindow(): void {
    this.ui.DataList.dataProvider = this.ids;
    this.tap(this.ui.btnPreview, () => this.turn(-1));
    this.tap(this.ui.btnNext, () => this.turn(1));
  }

  override OnInit(): void {
    this.AddObserver(Evt.redEnvelopeOpened, showOpened);
    for (const event of [Evt.redEnvelopeTaken, Evt.takenEnvelopesArrived, Evt.redEnvelopeChanged]) this.AddObserver(event, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    if (!this.curSkin) return;
    const { ui } = this;
    const ids = [...(HBdropMgr.Ins.GetRedPackageList()?.keys() ?? [])].sort((a, b) => b - a);
    const mMaxPage = Math.max(1, Math.ceil(ids.length / A_PAGE));
    this.mCurPage = Math.max(1, Math.min(this.mCurPage, mMaxPage));
    this.ids.source = ids.slice(A_PAGE * (this.mCurPage - 1), A_PAGE * this.mCurPage);
    visible(ui.g_none, !ids.length);
    ui.txt_page.text = `${this.mCurPage}/${mMaxPage}`;
    ui.leftTime.text = openedTodayText();
    ui.keyIcon.source = IconInfoMgr.Ins.QueryItem(Item.envelopeKey);
    ui.leftHbItem.text = String(keysHeld());
  }

  override OnHideWindow(): void {
    this.mCurPage = 1;
    this.ids.removeAll();
    HBdropMgr.Ins.VisiteHBList();
  }

  private turn(pages: number): void {
    this.mCurPage += pages;
    this.OnUpdateUI();
  }
}

registerWindow('WndHBKList', WndHBKList, parts, { need_black: true, ani: true, needSkins: ['envelopeButtonSkin'] });
