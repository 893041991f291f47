import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { IsEudemonEgg, IsEudemonHammer } from '#game/data/itemKinds';
import { s_config } from '#game/data/tables/s_config';
import { s_eudemon_egg } from '#game/data/tables/s_eudemon_egg';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { OnUSEITEMRet } from '#wire/MsgCard2';
import { UserData } from '#wire/UserData';
import { BAG_FULL, isBagFull } from '../store/bag';
import { ZxEudemonMgr } from '../store/ZxEudemonMgr';
import { WndEudemonsFasthatch_tbl } from './eggRows';
import { FIRST_HAMMER } from './eggs';
import { showHatched } from './HatchCollector';
import { WndEudemonsAward } from './WndEudemonsAward';

const EUDEMONS_CLOSED = 30000000285;
const OPEN_SO_MANY = 410000576;
const CHOOSE_AN_EGG = 410000577;
/** New eudemons from this overall grade on are presented one by one. */
const NOTABLE = 3;

const parts = {
  item: each(ToggleButton, 0, 3),
  DataList: rows(WndEudemonsFasthatch_tbl),
  none: Group,
  btnSkip: CheckBox,
  btnOne: Button,
  btnFast: Button,
};

/** Opens eggs at once, each with a hammer of its kind. */
export class WndEudemonsFasthatch extends UIBase<typeof parts> {
  static get Ins(): WndEudemonsFasthatch {
    return singleton(this);
  }

  private mTab = 0;
  /** The type of the chosen egg; 0 for none. */
  private mEgg = 0;
  private readonly eggs = new ArrayCollection<number>();
  /** A refused use raises no event, so its message frees the guard too. */
  private readonly guard = new RequestGuard(Evt.itemUsed, OnUSEITEMRet);

  Open(hammer: number, egg = 0): void {
    if (!FuncOpen(Func.fastHatch, true)) return;
    if (!FuncPreShow(Func.eudemons) || !FuncOpen(Func.eudemons, true)) {
      errorTip_strGet(EUDEMONS_CLOSED);
      return;
    }
    this.mTab = hammer - FIRST_HAMMER;
    this.mEgg = egg;
    UIMgr.Ins.OpenWindow(WND.WndEudemonsFasthatch);
  }

  get CurHammer(): number {
    return FIRST_HAMMER + this.mTab;
  }

  IsSel(egg: number): boolean {
    return egg === this.mEgg;
  }

  OnSel(egg: number): void {
    const before = this.mEgg;
    this.mEgg = egg;
    for (const changed of [before, egg]) this.eggs.itemUpdated(changed);
    this.PartUI_Hammers();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.DataList.dataProvider = this.eggs;
    this.tap(ui.item, (tab) => this.OnBtnTab(tab));
    this.tap(ui.btnOne, () => this.hatch(1));
    this.tap(ui.btnFast, () => this.hatch(this.mTimes));
    this.AddCtrlLsn(ui.btnSkip, () => UserDataMgr.Ins.SetData(UserData.eudemonRevealShown, ui.btnSkip.selected ? 0 : 1), Events.CHANGE);
    this.guard.onFree = () => ZxEudemonMgr.Ins.LogNewEInfoEnd();
  }

  override OnInit(): void {
    this.AddObserver(Evt.bagRecordChanged, this.OnItemChanged);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const fitting = Object.values(s_eudemon_egg.Ins.QueryAll()).filter(
      (row) => row.sk_fast_hatch_item === this.CurHammer && amountHeld(row.sk_id) > 0,
    );
    this.mEgg ||= fitting[0]?.sk_id ?? 0;
    this.eggs.source = fitting.map(({ sk_id }) => sk_id);
    MoveListFocus(ui.DataList, 0, 0);
    visible(ui.none, !fitting.length);
    ui.btnSkip.selected = this.mSkipTw;
    this.PartUI_Hammers();
  }

  /** A eudemon that arrives later is presented like any other new one. */
  override OnHideWindow(): void {
    this.guard.free();
    this.mTab = this.mEgg = 0;
    this.eggs.removeAll();
  }

  /** Whether the player has switched off the presentation of new eudemons. */
  private get mSkipTw(): boolean {
    return !UserDataMgr.Ins.GetData(UserData.eudemonRevealShown);
  }

  /** How many eggs the fast button opens. */
  private get mTimes(): number {
    return Math.max(1, Math.min(amountHeld(this.CurHammer), amountHeld(this.mEgg), s_config.Ins.QueryVal('EUDEMONS_FASTHATCHSKIN_NUM')));
  }

  private PartUI_Hammers(): void {
    const { ui, mTimes: times } = this;
    for (const [tab, button] of ui.item.entries()) {
      button.label = String(amountHeld(FIRST_HAMMER + tab));
      button.icon = IconInfoMgr.Ins.QueryItem(FIRST_HAMMER + tab);
      button.selected = tab === this.mTab;
    }
    ui.btnFast.label = strFormat(OPEN_SO_MANY, times, times);
    ui.btnFast.icon = ui.btnOne.icon = IconInfoMgr.Ins.QueryItem(this.CurHammer);
  }

  private OnItemChanged({ data: itemType }: Heard<'bagRecordChanged'>): void {
    if (IsEudemonHammer(itemType)) this.PartUI_Hammers();
    if (!IsEudemonEgg(itemType)) return;
    if (!amountHeld(this.mEgg)) this.mEgg = 0;
    this.OnUpdateUI();
  }

  private OnBtnTab(tab: number): void {
    if (tab !== this.mTab) {
      this.mTab = tab;
      this.mEgg = 0;
      this.OnUpdateUI();
    } else this.PartUI_Hammers();
  }

  private hatch(count: number): void {
    const { CurHammer: hammer, mEgg: egg } = this;
    if (ZxEudemonMgr.Ins.IsLogNewEInfo()) return;
    if (!egg) {
      errorTip_strGet(CHOOSE_AN_EGG);
      return;
    }
    if (![hammer, egg].every((itemType) => MainCommon.CheckItemNum(itemType, count, true))) return;
    if (isBagFull()) errorTip_strGet(BAG_FULL);
    else if (this.guard.send(MsgCard2.CreateUSEITEM_REQ(hammer, count, 0, egg), () => this.OnRetHatched()))
      ZxEudemonMgr.Ins.LogNewEInfoBegin();
  }

  private OnRetHatched(): void {
    const hatched = ZxEudemonMgr.Ins.LogNewEInfoList();
    if (!this.mSkipTw) WndEudemonsAward.Ins.Open(hatched.filter(({ TotalInt }) => TotalInt >= NOTABLE));
    showHatched(hatched, AMDynInfoMgr.Ins.TakeCache());
  }
}

registerWindow('WndEudemonsFasthatch', WndEudemonsFasthatch, parts, DIALOG);
