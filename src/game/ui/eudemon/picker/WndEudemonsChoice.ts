import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Label } from '#platform/ui/Label';
import type { List } from '#platform/ui/list/List';
import type { CardLook } from '../store/EudemonCard';
import type { EudemonInfo } from '../store/EudemonInfo';
import { EudemonPicker } from './EudemonPicker';
import { CallType, IsCanSwallow, materialsFor, skillUpOf } from './materials';
import { WndEudemonsChoice_tbl } from './rows';

const CHOSEN_OF_NEEDED = 410000541;
const texts = {
  [CallType.fuse]: { title: 410000538, tips: 410000540 },
  [CallType.skillUp]: { title: 410000537, tips: 410000539 },
  [CallType.transfer]: { title: 410000570, tips: 410000571 },
  [CallType.swallow]: { title: 410000580, tips: 410000581 },
};

const parts = { DataList: rows(WndEudemonsChoice_tbl), tips: Label, text_sel: Label };

/** Chooses as many eudemons as one operation takes. */
export class WndEudemonsChoice extends EudemonPicker<typeof parts> {
  static get Ins(): WndEudemonsChoice {
    return singleton(this);
  }

  Open(kind: number, main: EudemonInfo | undefined, selected: readonly EudemonInfo[], callType: CallType): void {
    if (!main) return;
    this.prepare(kind, main, selected, callType);
    UIMgr.Ins.OpenWindow(WND.WndEudemonsChoice);
  }

  IsCanSwallow(main?: EudemonInfo, candidate?: EudemonInfo): boolean {
    return IsCanSwallow(main, candidate);
  }

  /** Attributes do not matter for a transfer. */
  override get MainInfo(): EudemonInfo | undefined {
    return this.mCallType === CallType.transfer ? undefined : this.mMainEudemon;
  }

  override get rowLook(): CardLook {
    return this.mCallType === CallType.swallow ? {} : { compared: this.MainInfo, forFusion: this.mCallType === CallType.fuse };
  }

  override OnSel(id: number): void {
    super.OnSel(id);
    this.PartUI_Count();
  }

  override OnUpdateUI(): void {
    const { ui, mMainEudemon: main, mCallType: callType, mSkillType: kind } = this;
    ui.title.text = strGet(texts[callType].title);
    ui.tips.text = strGet(texts[callType].tips);
    if (!main?.row) return;
    this.mNeedNum = callType === CallType.skillUp ? (skillUpOf(main, kind)?.sk_eudemon_num ?? 0) : 1;
    this.showCandidates(main, materialsFor(main, callType, kind, this.mSelList));
    this.PartUI_Count();
  }

  protected get list(): List {
    return this.ui.DataList;
  }

  private PartUI_Count(): void {
    this.ui.text_sel.text = strFormat(CHOSEN_OF_NEEDED, this.mSelList.length, this.mNeedNum);
  }
}

registerWindow('WndEudemonsChoice', WndEudemonsChoice, parts, DIALOG);
