import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_skill_convert_show } from '#game/data/tables/s_skill_convert_show';
import type { FormInfo } from '#game/model/FormInfo';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { getWnd } from '#game/ui/getWnd';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import { FormData } from '../lineUp/FormData';
import { FieldFamily, familyOf, kindsOf, MOST_FIELDS, voidFieldsOf } from '../lineUp/fieldFamilies';
import { GetFormCInfo } from '../lineUp/formCards';
import { CheckCanSetCard, joinsCombination } from '../lineUp/placement';
import { EditorTab, firstTabOf } from './editorTabs';
import { nextMapOf } from './fights';

const announce = (skillType: number, { posObj }: FormData) => getWnd('WndFormSkillComb').Open(skillType, posObj);

/** What the editor is working on: the open tab, and the copies of its formations that the player changes. */
export class FormDraft {
  /** An `EditorTab`. While a single field is edited, this is the field's index. */
  mTab: number;
  /** The family of the field that is edited alone. */
  mEdit3v3Type = FieldFamily.none;
  /** The overview uses one copy for each field, everything else only the first. */
  readonly mArrFData = Array.from({ length: MOST_FIELDS }, () => new FormData());

  /** `mInitForm` is the kind that the editor was opened for. */
  constructor(readonly mInitForm: number = FormType.main) {
    this.mTab = firstTabOf(mInitForm);
  }

  get mFData(): FormData {
    return this.mArrFData[0];
  }

  get isEditingField(): boolean {
    return this.mEdit3v3Type !== FieldFamily.none;
  }

  get IsContestTotal(): boolean {
    return this.mTab === EditorTab.contest && !this.isEditingField;
  }

  /** The fields that the overview shows. */
  get family(): FieldFamily {
    return familyOf(this.mInitForm) || FieldFamily.contest;
  }

  get fieldKinds(): readonly number[] {
    return kindsOf(this.family).slice(0, this.family === FieldFamily.voidTower ? this.GetVoidBattleNum() : undefined);
  }

  /** The copies that are on the screen. */
  get shown(): FormData[] {
    return this.mArrFData.slice(0, this.IsContestTotal ? this.fieldKinds.length : 1);
  }

  /** If one field is edited alone: the other fields of its family, as they were saved. */
  get savedSiblings(): FormInfo[] {
    if (this.IsContestTotal || !familyOf(this.mFData.eForm)) return [];
    return this.fieldKinds.flatMap((kind) => (kind === this.mFData.eForm ? [] : (ZxFormMgr.Ins.GetFInfo(kind) ?? [])));
  }

  /** The number of fields on the next floor of the void tower, or on its last floor if all are passed. */
  GetVoidBattleNum(): number {
    const next = nextMapOf(MapType.voidTower) ?? s_sgmap.Ins.GetBeginMapId(MapType.voidTower);
    return voidFieldsOf(s_sgmap.Ins.Query(next) ? next : next - 1);
  }

  /** Loads the saved formations of the tab; edits that were not saved are lost. */
  OnInitFData(): void {
    const own = this.mTab === EditorTab.defence ? FormType.defence : this.mInitForm;
    const kinds = this.IsContestTotal ? kindsOf(this.family) : [this.isEditingField ? kindsOf(this.mEdit3v3Type)[this.mTab] : own];
    for (const data of this.mArrFData) data.Clear();
    for (const [i, kind] of kinds.entries()) this.OnSetFData(this.mArrFData[i], kind);
  }

  /** Call when one hero has come or gone. If he completes a combination, that is announced. */
  OnSetComb(data: FormData, idCard: number, isPlaced: boolean): void {
    data.Recount();
    const row = s_skill_convert_show.Ins.QueryByCard(GetFormCInfo(idCard, data.eForm)?.idCardType ?? 0);
    if (isPlaced && row && data.completeCombinations.includes(row.sk_comb_skill)) announce(row.sk_comb_skill, data);
  }

  /** Call when many heroes have changed. Combinations that were not complete before are announced. */
  OnInitComb(data: FormData, completeBefore: readonly number[]): void {
    data.Recount();
    for (const skillType of data.completeCombinations) if (!completeBefore.includes(skillType)) announce(skillType, data);
  }

  holds(id: number, isEudemon: boolean): boolean {
    return [...this.shown, ...this.savedSiblings].some((data) => (isEudemon ? data.posEudemon : data.posObj).includes(id));
  }

  /** In the overview the hero would join the first field that has room. */
  CheckShowComb(idCard: number): boolean {
    const hasRoom = (data: FormData) => data.openPositions.some((position) => !data.posObj[position]);
    const data = this.IsContestTotal ? this.shown.find(hasRoom) : this.mFData;
    return !!data && joinsCombination(data, idCard);
  }

  private OnSetFData(data: FormData, kind: number): void {
    data.Load(kind, (idCard) => CheckCanSetCard(data, idCard));
  }
}
