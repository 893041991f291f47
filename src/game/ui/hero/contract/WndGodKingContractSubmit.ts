import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { FormationLeave } from '../choose/FormationLeave';
import { giveAway } from '../crystal/giveAway';
import { PickList } from '../picking/PickList';
import { currentContract, type HandIn } from './contractRules';
import { ThrottledGuard } from './ThrottledGuard';
import { WndGodKingContractSubmit_tbl } from './WndGodKingContractSubmit_tbl';

const TOO_FEW = 320000691;
const ENOUGH_CHOSEN = 320000692;
const MORE_STARS_THAN_NEEDED = 320000697;

const parts = { list: rows(WndGodKingContractSubmit_tbl), g_none: Group, need_num: Label, btnSubmit: Button, btnAuction: Button };

/** The player chooses the heroes or the equipment that a task of the contract asks for. */
export class WndGodKingContractSubmit extends UIBase<typeof parts> {
  static get Ins(): WndGodKingContractSubmit {
    return singleton(this);
  }

  private candidates: readonly HandIn[] = [];
  private needed = 0;
  private isEquipment = false;
  /** The star that heroes need; 0 for equipment. */
  private star = 0;
  /** The chosen items, in the order in which they were chosen. */
  private chosen: number[] = [];
  private readonly list = new PickList<HandIn>({ IsSel: ({ id }) => this.CheckID(id), OnSel: (thing) => this.OnTap(thing) });
  private readonly leave = new FormationLeave();
  private readonly guard = new ThrottledGuard(Evt.godKingTaskAnswered);

  Open(candidates: readonly HandIn[], needed: number, isEquipment: boolean, star: number): void {
    Object.assign(this, { candidates: [...candidates], needed, isEquipment, star });
    UIMgr.Ins.OpenWindow(WND.WndGodKingContractSubmit);
  }

  CheckID(id: number): boolean {
    return this.chosen.includes(id);
  }

  SetID(id: number): void {
    if (this.CheckID(id)) this.chosen = this.chosen.filter((other) => other !== id);
    else if (this.chosen.length < this.needed) this.chosen.push(id);
    else errorTip_strGet(ENOUGH_CHOSEN);
    this.PartUI_Choice();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnSubmit, () => this.OnBtnSubmit());
    this.tap(this.ui.btnAuction, () =>
      ZXGoFuncMgr.Ins.OnGoFunc(Func.godKingAuction, [WND.WndGodKingContractSubmit, WND.WndGodKingContractMain]),
    );
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    this.list.show(ui.list, this.candidates, ui.g_none);
    visible(ui.btnAuction, this.isEquipment);
    this.PartUI_Choice();
  }

  override OnHideWindow(): void {
    this.leave.cancel();
    this.list.clear();
    this.candidates = [];
    this.chosen = [];
    this.needed = this.star = 0;
  }

  /** A hero is chosen when he has left his formations. If there is no room for him, he stays in them. */
  private OnTap({ id, CInfo }: HandIn): void {
    if (CInfo && this.chosen.length < this.needed) this.leave.ask(id, () => this.SetID(id));
    else this.SetID(id);
  }

  private PartUI_Choice(): void {
    this.list.redraw();
    this.ui.need_num.text = `${this.chosen.length}/${this.needed}`;
  }

  private OnBtnSubmit(): void {
    const ids = [...this.chosen];
    if (ids.length < this.needed) errorTip_strGet(TOO_FEW);
    else if (this.star && ids.some((id) => (ZxCardMgr.Ins.GetCInfo(id)?.u32Star ?? 0) > this.star))
      askThen(strGet(MORE_STARS_THAN_NEEDED), () => this.send(ids));
    else this.send(ids);
  }

  private send(ids: number[]): void {
    const submit = () => this.guard.send(MsgCommon.GodKingContractSubmitTaskReq(currentContract().mIDTask + 1, ids), this.thenClose());
    if (this.isEquipment) submit();
    else giveAway(ids, submit);
  }
}

registerWindow('WndGodKingContractSubmit', WndGodKingContractSubmit, parts, DIALOG);
