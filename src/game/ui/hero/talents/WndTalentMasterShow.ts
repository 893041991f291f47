import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_card_talent_fetter } from '#game/data/tables/s_card_talent_fetter';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { WND } from '#game/ui/windows';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { type SetInUse, WndTalentMasterShowTbl } from './WndTalentMasterShowTbl';
import { ZxTalentMgr } from './ZxTalentMgr';

const parts = { DataList: rows(WndTalentMasterShowTbl) };

/** All master sets for a type of hero, and how many players use each. */
export class WndTalentMasterShow extends UIBase<typeof parts> {
  static get Ins(): WndTalentMasterShow {
    return singleton(this);
  }

  private mCardType = 0;
  private mIdCard = 0;
  private readonly mList = new ArrayCollection<SetInUse>();

  Open(cardType: number, idCard: number): void {
    this.mCardType = cardType;
    this.mIdCard = idCard;
    UIMgr.Ins.OpenWindow(WND.WndTalentMasterShow);
  }

  override OnCreateWindow(): void {
    this.ui.DataList.dataProvider = this.mList;
  }

  override OnInit(): void {
    this.AddObserver(Evt.talentFettersArrived, this.OnUpdateUI);
  }

  override AskServer(): void {
    MsgT7VQ2.CreateCardSuitStatisInfo(this.mCardType).send();
  }

  override OnUpdateUI(): void {
    const sets = s_card_talent_fetter.Ins.QueryArrMaster(this.mCardType);
    const uses = sets.map((fetter) => ZxTalentMgr.Ins.GetSuitUseNum(this.mCardType, fetter));
    const total = uses.reduce((sum, count) => sum + count, 0);
    this.mList.source = sets.map((fetter, i) => ({ fetter, idCard: this.mIdCard, percent: total && (100 * uses[i]) / total }));
  }

  override OnHideWindow(): void {
    this.mCardType = this.mIdCard = 0;
    this.mList.removeAll();
  }
}

registerWindow('WndTalentMasterShow', WndTalentMasterShow, parts, DIALOG);
