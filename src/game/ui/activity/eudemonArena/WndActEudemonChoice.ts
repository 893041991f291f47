import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { hide, partOf } from '#game/ui/common/fill';
import { setComponentGray } from '#game/ui/common/main/colours';
import { CandidateRow, candidateParts } from '#game/ui/eudemon/picker/rows';
import { mayEnterArena } from '#game/ui/eudemon/store/arena';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Act } from '#wire/Act';
import { Evt } from '#wire/Evt';
import { checkNotOver } from '../frame/page/ending';

const CANNOT_BE_CHANGED = 320000484;

/** A eudemon that may be entered. One that stands in a formation may be, too. */
export class WndActEudemonChoice_tbl extends CandidateRow {
  override OnDataChg(): void {
    super.OnDataChg();
    hide(this.ui.card, 'img_battle');
    setComponentGray(partOf(this.ui.card, 'cardHead'), false);
  }

  protected get picker() {
    const choice = WndActEudemonChoice.Ins;
    return { rowLook: {}, IsSel: (id: number) => choice.IsSel(id), OnRowTapped: (id: number) => choice.OnSel(id) };
  }
}

registerView('WndActEudemonChoice_tbl', WndActEudemonChoice_tbl, candidateParts, 'Eudemons_choicetblSkin');

const parts = { DataList: rows(WndActEudemonChoice_tbl), g_none: Group, btnYes: Button };

/** Chooses the eudemon for the arena. */
export class WndActEudemonChoice extends UIBase<typeof parts> {
  static get Ins(): WndActEudemonChoice {
    return singleton(this);
  }

  private selected = 0;
  private readonly ids = new ArrayCollection<number>();
  private readonly entering = new RequestGuard(Evt.eudemonArenaAnswered);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndActEudemonChoice);
  }

  IsSel(idEudemon: number): boolean {
    return idEudemon === this.selected;
  }

  OnSel(idEudemon: number): void {
    const before = this.selected;
    this.selected = idEudemon;
    for (const id of [before, idEudemon]) if (id) this.ids.itemUpdated(id);
  }

  override OnCreateWindow(): void {
    this.ui.DataList.dataProvider = this.ids;
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
  }

  override OnUpdateUI(): void {
    const arena = ActInfoMgr.Ins.QueryActInfo(Act.eudemonArena);
    if (!arena) return;
    const eligible = ZxEudemonMgr.Ins.all.filter((eudemon) => mayEnterArena(eudemon, arena));
    this.ids.source = eligible.sort((a, b) => b.u32Score - a.u32Score || a.idEudemon - b.idEudemon).map(({ idEudemon }) => idEudemon);
    MoveListFocus(this.ui.DataList, 0, 0);
    visible(this.ui.g_none, !eligible.length);
  }

  override OnHideWindow(): void {
    this.ids.removeAll();
    this.selected = 0;
  }

  private OnBtnYes(): void {
    const { selected } = this;
    if (!ZxEudemonMgr.Ins.GetEudemonByID(selected)?.u8PassiveLev) return;
    const enter = () => this.entering.send(MsgT7VQ2.CreateActEudemonArenaSet(selected), this.thenClose());
    if (checkNotOver(Act.eudemonArena)) askThen(strGet(CANNOT_BE_CHANGED), enter);
  }
}

registerWindow('WndActEudemonChoice', WndActEudemonChoice, parts, DIALOG);
