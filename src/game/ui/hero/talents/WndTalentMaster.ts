import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_card } from '#game/data/tables/s_card';
import { s_card_talent_fetter } from '#game/data/tables/s_card_talent_fetter';
import { s_talent_fetter } from '#game/data/tables/s_talent_fetter';
import { s_talent_fetter_attr } from '#game/data/tables/s_talent_fetter_attr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { showNeededTalent, tipNeededTalent } from './talentSets';
import { TALENT_SLOTS } from './UserTalentInfo';
import { WndTalentMasterQuaTbl } from './WndTalentMasterQuaTbl';

const parts = {
  imgBg: Image,
  lbl_name: Label,
  needTalnet: each(Component, 0, 3),
  talent_name: each(Label, 1, 4),
  DataList: rows(WndTalentMasterQuaTbl),
  btnGo: Button,
};

/** A master set for a hero: which of its talents he wears, and what its tiers add. */
export class WndTalentMaster extends UIBase<typeof parts> {
  static get Ins(): WndTalentMaster {
    return singleton(this);
  }

  private mTalentMaster = 0;
  private mIdCard = 0;
  private readonly mList = new ArrayCollection<number>();

  get TalentMasterId(): number {
    return this.mTalentMaster;
  }

  get IdCard(): number {
    return this.mIdCard;
  }

  private get cardType(): number {
    return ZxCardMgr.Ins.GetCInfo(this.mIdCard)?.idCardType ?? 0;
  }

  Open(fetter: number, idCard: number): void {
    this.mTalentMaster = fetter;
    this.mIdCard = idCard;
    this.mList.removeAll();
    UIMgr.Ins.OpenWindow(WND.WndTalentMaster);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.DataList.dataProvider = this.mList;
    this.tap(ui.needTalnet, (n) => tipNeededTalent(this.mIdCard, this.mTalentMaster, n + 1));
    this.tap(ui.btnGo, () => {
      this.SimpleClose();
      getWnd('WndTalentMasterShow').Open(this.cardType, this.mIdCard);
    });
  }

  override OnUpdateUI(): void {
    const { ui, mTalentMaster: fetter, cardType } = this;
    visible(ui.btnGo, s_card_talent_fetter.Ins.QueryArrMaster(cardType).length > 1);
    this.mList.source = s_talent_fetter_attr.Ins.QueryQua(fetter).sort((a, b) => a - b);
    MoveListFocus(ui.DataList, 0, 0);
    ui.imgBg.source = `ywbg531_${s_card.Ins.QueryProfession(cardType) || 1}_png`;
    ui.lbl_name.text = s_talent_fetter.Ins.Query(fetter)?.sk_fetter_name ?? '';
    for (const slot of TALENT_SLOTS) showNeededTalent(ui.needTalnet[slot - 1], ui.talent_name[slot], this.mIdCard, fetter, slot);
  }

  ReloginClearData(): void {
    this.mTalentMaster = this.mIdCard = 0;
    this.mList.removeAll();
  }
}

registerWindow('WndTalentMaster', WndTalentMaster, parts, DIALOG);
