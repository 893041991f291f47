import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { EffectBase } from '#game/data/EffectBase';
import { s_card } from '#game/data/tables/s_card';
import { s_card_clergy } from '#game/data/tables/s_card_clergy';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { clergyLevelsOf, clergyTotals } from './clergyRules';
import { WndClergyPreview_tbl1 } from './WndClergyPreview_tbl1';
import { CLERGY_LEVEL, type ClergyLine, WndClergyPreview_tbl2 } from './WndClergyPreview_tbl2';

const ROW_HEIGHT = 96;

const parts = {
  clergyName: Label,
  clergyLev: Label,
  DataList1: rows(WndClergyPreview_tbl1),
  noDesc: Label,
  DataList2: rows(WndClergyPreview_tbl2),
};

/** All clergy levels of a hero, and the sum of those that he has reached. */
export class WndClergyPreview extends UIBase<typeof parts> {
  static get Ins(): WndClergyPreview {
    return singleton(this);
  }

  private idCard = 0;

  Open(idCard: number): void {
    this.idCard = idCard;
    UIMgr.Ins.OpenWindow(WND.WndClergyPreview);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const card = ZxCardMgr.Ins.GetCInfo(this.idCard);
    if (!card) return;
    const { idCardType, u16ClergyLev: level } = card;
    const names = [s_card_clergy.Ins.QueryLev(idCardType, level)?.sk_name, s_card.Ins.Query(idCardType)?.sk_name];
    item.SetParamName(ui.clergyName, tmpItemParam.get().SetCardInfo(card).SetName(names.filter(Boolean).join('·')));
    ui.clergyLev.text = strFormat(CLERGY_LEVEL, level);

    const totals = [...clergyTotals(idCardType, level)].sort(([a], [b]) => a - b);
    ui.DataList1.dataProvider = new ArrayCollection(totals.map(([kind, sum]) => new EffectBase(kind, sum)));
    MoveListFocus(ui.DataList1, 0, 0);
    visible(ui.noDesc, !level);

    const levels = clergyLevelsOf(idCardType);
    const lines = levels.map((row): ClergyLine => ({ row, isReached: row.sk_lev <= level, isLast: row === levels.at(-1) }));
    ui.DataList2.dataProvider = new ArrayCollection(lines);
    MoveListFocus(ui.DataList2, Math.max(0, level - 1), ROW_HEIGHT);
  }

  ReloginClearData(): void {
    this.idCard = 0;
  }
}

registerWindow('WndClergyPreview', WndClergyPreview, parts, DIALOG);
