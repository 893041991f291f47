import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_inscription_attr } from '#game/data/tables/s_inscription_attr';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { WickedEquipMgr } from '../wicked/WickedEquipMgr';
import { onSuccess, POPUP_WITH_ITEMS } from '../wicked/wickedWindows';
import { bagInscriptions, isExcluded } from './inscriptionRules';
import { WndInscriptionChoiceTbl } from './WndInscriptionChoiceTbl';

const EXCLUDED = 320000701;
const WILL_BE_BOUND = 320000702;
const WILL_BE_REPLACED = 320000703;
const NONE = -1;

const parts = { list: rows(WndInscriptionChoiceTbl), g_none: Group, btnYes: Button };

/** The inscriptions in the player's bag. He chooses one for an inscription slot of his wicked equipment. */
export class WndInscriptionChoice extends UIBase<typeof parts> {
  static get Ins(): WndInscriptionChoice {
    return singleton(this);
  }

  private mIDEquip = 0;
  private mPos = 0;
  private mIdx = NONE;
  private readonly mList = new ArrayCollection<ZXItemInfo>();
  private readonly inlaying = new RequestGuard(Evt.inscriptionSetAnswered);

  Open(idEquip: number, slot: number): void {
    this.mIDEquip = idEquip;
    this.mPos = slot;
    this.mIdx = NONE;
    UIMgr.Ins.OpenWindow(WND.WndInscriptionChoice);
  }

  get chosen(): ZXItemInfo | undefined {
    return this.mList.source[this.mIdx];
  }

  Choose(inscription: ZXItemInfo): void {
    const before = this.chosen;
    this.mIdx = this.mList.source.indexOf(inscription);
    if (before) this.mList.itemUpdated(before);
    this.mList.itemUpdated(inscription);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
  }

  override OnInit(): void {
    onSuccess(this, Evt.inscriptionSetAnswered, () => this.OnUpdateUI());
  }

  override OnUpdateUI(): void {
    const { chosen } = this;
    const offered = bagInscriptions();
    this.mIdx = chosen ? offered.indexOf(chosen) : NONE;
    fillList(this.ui.list, offered);
    visible(this.ui.g_none, !offered.length);
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
    this.mIDEquip = this.mPos = 0;
    this.mIdx = NONE;
  }

  private OnBtnYes(): void {
    const { mPos: slot } = this;
    const type = this.chosen?.TypeID;
    const piece = WickedEquipMgr.Ins.GetWEInfo(this.mIDEquip);
    if (!type || !piece || piece.arrInscriptio[slot] === type) return;
    const close = this.thenClose();
    const inlay = () => this.inlaying.send(MsgCommon.InscriptionInlay(type, piece.idEquip, slot), close);
    if (isExcluded(piece.arrInscriptio, slot, type, (one) => s_inscription_attr.Ins.Query(one)?.sk_special ?? 0)) errorTip_strGet(EXCLUDED);
    else if (!piece.bind) askThen(strGet(WILL_BE_BOUND), inlay);
    else if (piece.arrInscriptio[slot]) askThen(strGet(WILL_BE_REPLACED), inlay);
    else inlay();
  }
}

registerWindow('WndInscriptionChoice', WndInscriptionChoice, parts, POPUP_WITH_ITEMS);
