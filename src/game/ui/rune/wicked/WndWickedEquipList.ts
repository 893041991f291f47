import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_card } from '#game/data/tables/s_card';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { WND } from '#game/ui/windows';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import type { WickedEquipInfo } from './WickedEquipInfo';
import { WickedEquipMgr } from './WickedEquipMgr';
import { WndWickedEquipListTbl } from './WndWickedEquipListTbl';
import { onSuccess, POPUP_WITH_ITEMS } from './wickedWindows';

const TITLE = 10100033;
const NOTHING_FITS = 10100036;

const parts = { title: Label, tip_lbl: Label, tip_none: Group, list: rows(WndWickedEquipListTbl) };

/** The pieces of the bag that a hero can wear at a position, the best first. */
export class WndWickedEquipList extends UIBase<typeof parts> {
  static get Ins(): WndWickedEquipList {
    return singleton(this);
  }

  private mIDCard = 0;
  private mPos = 0;
  private mExceptID = 0;
  private readonly mList = new ArrayCollection<WickedEquipInfo>();

  Open(idCard: number, pos: number, exceptId = 0): void {
    this.mIDCard = idCard;
    this.mPos = pos;
    this.mExceptID = exceptId;
    UIMgr.Ins.OpenWindow(WND.WndWickedEquipList);
  }

  GetIDCard(): number {
    return this.mIDCard;
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
  }

  override OnInit(): void {
    for (const event of [Evt.wickedEquipWornAnswered, Evt.inscriptionSetAnswered, Evt.wickedEquipDecomposed])
      onSuccess(this, event, () => this.OnUpdateUI());
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    ui.title.text = strGet(TITLE);
    ui.tip_lbl.text = strGet(NOTHING_FITS);
    fillList(ui.list, this.candidates());
    visible(ui.tip_none, !this.mList.length);
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
    this.mIDCard = this.mPos = this.mExceptID = 0;
  }

  private candidates(): WickedEquipInfo[] {
    const hero = ZxCardMgr.Ins.GetCInfo(this.mIDCard);
    if (!hero) return [];
    const profession = s_card.Ins.Query(hero.idCardType)?.sk_profession;
    return WickedEquipMgr.Ins.GetFreeWEInfo()
      .filter(({ idEquip, neededLev }) => idEquip !== this.mExceptID && neededLev <= hero.CrystalLev)
      .filter(({ row }) => row?.sk_pos === this.mPos && (!profession || row.sk_profession === profession))
      .sort((a, b) => b.score - a.score);
  }
}

registerWindow('WndWickedEquipList', WndWickedEquipList, parts, POPUP_WITH_ITEMS);
