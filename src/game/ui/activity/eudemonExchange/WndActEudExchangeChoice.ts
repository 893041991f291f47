import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { s_eudemon_exchange_item } from '#game/data/tables/s_eudemon_exchange';
import { askToLeaveFormations } from '#game/ui/eudemon/picker/EudemonPicker';
import type { CardLook } from '#game/ui/eudemon/store/EudemonCard';
import { isPlaced, ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { OVER_HUBS } from '../draws/overHubs';
import { leaveFor } from '../frame/page/requests';
import { WndActBack } from '../frame/WndActBack';
import { candidatesFor, type Offer } from './candidates';
import { WndActEudemonExchangeChoice_tbl } from './WndActEudemonExchangeChoice_tbl';

const TITLE = 440000211;
const CHOSEN_OF_NEEDED = 410000541;
const REALLY_AWAKENED = 31000000054;

const parts = {
  title: Label,
  DataList: rows(WndActEudemonExchangeChoice_tbl),
  g_none: Group,
  text_sel: Label,
  btnConfirm: Button,
  btnGo: Button,
};

/** Chooses the eudemon to hand in. */
export class WndActEudExchangeChoice extends UIBase<typeof parts> {
  static get Ins(): WndActEudExchangeChoice {
    return singleton(this);
  }

  private offer?: Offer;
  private selected = 0;
  /** The eudemon that is selected as soon as it has left its formations, unless the player selects another one first; 0 for none. */
  private pending = 0;
  private readonly ids = new ArrayCollection<number>();

  get rowLook(): CardLook {
    return {};
  }

  Open(group: number, row: s_eudemon_exchange_item): void {
    this.offer = { group, row };
    this.selected = 0;
    UIMgr.Ins.OpenWindow(WND.WndActEudExchangeChoice);
    WndActBack.Ins.OpenWnd(WND.WndActEudExchangeChoice);
  }

  IsSel(id: number): boolean {
    return id === this.selected;
  }

  OnRowTapped(id: number): void {
    if (this.IsSel(id)) this.select(0);
    else if (isPlaced(id)) askToLeaveFormations(id, () => (this.pending = id))?.OpenWnd();
    else this.choose(id);
    // The tap has ticked the box already, though the player may still answer no.
    this.ids.itemUpdated(id);
  }

  override OnCreateWindow(): void {
    this.ui.DataList.dataProvider = this.ids;
    this.tap(this.ui.btnConfirm, () => this.OnBtnConfirm());
    this.tap(this.ui.btnGo, () => this.OnBtnGo());
  }

  override OnInit(): void {
    this.ui.title.text = strGet(TITLE);
    for (const part of ['tips', 'gMain']) visible(this.ctr(part), false);
    this.AddObserver(Evt.formationRead, this.OnFormation);
  }

  override OnUpdateUI(): void {
    this.ids.source = this.offer ? candidatesFor(this.offer).map(({ idEudemon }) => idEudemon) : [];
    visible(this.ui.g_none, !this.ids.length);
    MoveListFocus(this.ui.DataList, 0, 0);
    this.select(this.selected);
  }

  override OnHideWindow(): void {
    this.offer = undefined;
    this.selected = this.pending = 0;
    this.ids.removeAll();
  }

  /** Selects a eudemon that is in no formation. If it is awakened, the player is asked first. */
  private choose(id: number): void {
    this.pending = 0;
    if (ZxEudemonMgr.Ins.GetEudemonByID(id)?.IsAwake()) askThen(strGet(REALLY_AWAKENED), () => this.select(id));
    else this.select(id);
  }

  private select(id: number): void {
    const changed = [this.selected, id];
    this.selected = id;
    this.pending = 0;
    for (const one of changed) if (one) this.ids.itemUpdated(one);
    this.ui.text_sel.text = strFormat(CHOSEN_OF_NEEDED, id ? 1 : 0, 1);
  }

  private OnFormation(): void {
    if (this.pending && !isPlaced(this.pending)) this.choose(this.pending);
  }

  private OnBtnConfirm(): void {
    getWnd('WndActEudExchange').OnSel(this.selected);
    this.SimpleClose();
  }

  private OnBtnGo(): void {
    leaveFor(Func.eudemons);
    this.SimpleClose();
  }
}

registerWindow('WndActEudExchangeChoice', WndActEudExchangeChoice, parts, OVER_HUBS);
