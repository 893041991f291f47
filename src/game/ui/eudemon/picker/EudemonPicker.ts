import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { MoveListFocus } from '#core/ui/listFocus';
import type { NoParts, Parts, Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIBase } from '#core/window/UIBase';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { List } from '#platform/ui/list/List';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { type CardLook, EudemonCard } from '../store/EudemonCard';
import type { EudemonInfo } from '../store/EudemonInfo';
import { isPlaced, ZxEudemonMgr } from '../store/ZxEudemonMgr';
import { CallType, IsOneAttrBig, NO_SKILL_KIND } from './materials';

export const ENOUGH_CHOSEN = 410000536;
const LEAVE_FORMATIONS = 410000550;

/** The windows that take the chosen materials, with the question that they ask before an awakened eudemon is given up. */
const receivers = {
  [CallType.fuse]: { window: () => getWnd('WndEudemonsFuse'), warning: { text: 440000608, key: ConfirmKey.fuseAwakened } },
  [CallType.skillUp]: { window: () => getWnd('WndEudemonsMain'), warning: undefined },
  [CallType.transfer]: { window: () => getWnd('WndEudemonsMain'), warning: undefined },
  [CallType.swallow]: {
    window: () => getWnd('WndEudemonsDevour'),
    warning: { text: 440000607, key: ConfirmKey.swallowAwakened },
  },
};

/**
 * Returns the question whether to take a eudemon out of its formations. A "Yes" runs `agreed` and then sends the requests. If the eudemon must
 * stay in one of them, there is no question, and the player is told so.
 */
export function askToLeaveFormations(idEudemon: number, agreed?: () => void): typeof tmpConfirmInfo | undefined {
  const forms = ZxFormMgr.Ins.GetCardForm(idEudemon);
  if (!ZxFormMgr.Ins.mayLeave(forms)) return undefined;
  const leave = () => {
    agreed?.();
    ZxFormMgr.Ins.SetCardOffForm(idEudemon, forms);
  };
  return tmpConfirmInfo.get().SetBtnNum(2).SetContent(strGet(LEAVE_FORMATIONS)).SetCbFunc(leave);
}

const parts = { title: Label, mainEudemon: EudemonCard, g_none: Group, btnConfirm: Button, btnGo: Button };

/** A window in which the player chooses the eudemons to give up for a main one, and hands them to the window that asked. */
export abstract class EudemonPicker<P extends Parts = NoParts> extends UIBase<P & typeof parts> {
  protected mMainEudemon?: EudemonInfo;
  protected mCallType = CallType.fuse;
  protected mSkillType = NO_SKILL_KIND;
  /** Ids, in the order in which they were chosen. */
  protected mSelList: number[] = [];
  protected mNeedNum = 0;
  protected readonly candidates = new ArrayCollection<number>();
  /** The eudemon that is chosen as soon as it has left its formations, unless the player replaces it before; 0 for none. */
  private mTmpEudemon = 0;

  protected abstract get list(): List;

  /** The eudemon that the rows compare themselves with. */
  get MainInfo(): EudemonInfo | undefined {
    return this.mMainEudemon;
  }

  get rowLook(): CardLook {
    return { compared: this.MainInfo };
  }

  IsOneAttrBig(main?: EudemonInfo, candidate?: EudemonInfo): boolean {
    return IsOneAttrBig(main, candidate);
  }

  IsSel(id: number): boolean {
    return this.mSelList.includes(id);
  }

  SetTmpEudemon(id: number): void {
    this.mTmpEudemon = id;
  }

  /** The box of a row was tapped. A eudemon has to leave its formations before it is chosen. If there is no room for it, it stays in them. */
  OnRowTapped(id: number): void {
    if (this.IsSel(id) || !isPlaced(id) || this.isFull) this.OnSel(id);
    else askToLeaveFormations(id, () => this.SetTmpEudemon(id))?.OpenWnd();
    this.candidates.itemUpdated(id);
  }

  /** If only one eudemon is needed, the new choice replaces the old one. */
  OnSel(id: number): void {
    const before = this.mSelList;
    if (this.mNeedNum === 1) {
      this.mSelList = [id];
      this.mTmpEudemon = 0;
    } else if (this.IsSel(id)) this.mSelList = before.filter((other) => other !== id);
    else if (this.isFull) errorTip_strGet(ENOUGH_CHOSEN);
    else this.mSelList = [...before, id];
    for (const changed of this.mNeedNum === 1 ? [...before, id] : [id]) this.candidates.itemUpdated(changed);
  }

  override OnCreateWindow(): void {
    this.list.dataProvider = this.candidates;
    this.tap(this.shared.btnConfirm, () => this.OnBtnConfirm());
    this.tap(this.shared.btnGo, () => this.OnBtnGo());
  }

  override OnInit(): void {
    this.AddObserver(Evt.formationRead, this.OnFormation);
  }

  override OnHideWindow(): void {
    this.mMainEudemon = undefined;
    this.mSelList = [];
    this.mNeedNum = this.mTmpEudemon = 0;
    this.candidates.removeAll();
  }

  /** If only one eudemon is needed, there is always room for the next one. */
  private get isFull(): boolean {
    return this.mNeedNum !== 1 && this.mSelList.length >= this.mNeedNum;
  }

  protected prepare(kind: number, main: EudemonInfo, selected: readonly EudemonInfo[], callType: CallType): void {
    this.mSkillType = kind;
    this.mMainEudemon = main;
    this.mSelList = selected.map(({ idEudemon }) => idEudemon);
    this.mCallType = callType;
  }

  protected showCandidates(main: EudemonInfo, ids: number[]): void {
    this.shared.mainEudemon.show(main, { isMain: true, forFusion: this.mCallType === CallType.fuse });
    this.candidates.source = ids;
    MoveListFocus(this.list, 0, 0);
    visible(this.shared.g_none, !ids.length);
  }

  private OnFormation(): void {
    const id = this.mTmpEudemon;
    if (!id || isPlaced(id)) return;
    this.mTmpEudemon = 0;
    this.OnSel(id);
  }

  private OnBtnConfirm(): void {
    const chosen = this.mSelList.flatMap((id) => ZxEudemonMgr.Ins.GetEudemonByID(id) ?? []);
    const { window, warning } = receivers[this.mCallType];
    const handOver = () => {
      window().SetSelList(chosen);
      this.SimpleClose();
    };
    if (warning && chosen.some((eudemon) => eudemon.IsAwake()))
      tmpConfirmInfo.get().SetBtnNum(2).SetContent(strGet(warning.text)).SetCheckType(warning.key).SetCbFunc(handOver).OpenWnd();
    else handOver();
  }

  /** Leads to the hatching of eggs, where new eudemons come from. */
  private OnBtnGo(): void {
    getWnd('WndEudemonsFuse').SimpleClose();
    getWnd('WndEudemonsDevour').SimpleClose();
    getWnd('WndEudemonsMain').SimpleClose();
    getWnd('WndEudemonsList').Open(Func.eudemons);
    this.SimpleClose();
  }

  /** The parts that all such windows have. */
  private get shared(): Ui<typeof parts> {
    return this.ui as Ui<typeof parts>;
  }
}

registerView('EudemonPicker', EudemonPicker, parts);
