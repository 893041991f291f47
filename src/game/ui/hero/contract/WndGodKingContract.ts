import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { s_achieve } from '#game/data/tables/s_achieve';
import type { Heard } from '#game/msg/EventData';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { MsgCommon } from '#game/msg/MsgCommon';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { CardParam } from '#game/ui/common/CardParam';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { TipsReward } from '#game/ui/hub/gains/TipsReward';
import { WndTipRule } from '#game/ui/hub/tips/WndTipRule';
import { WndTips_HeroInfo } from '#game/ui/hub/tips/WndTips_HeroInfo';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { OnGetRet } from '#wire/MsgAchieve2';
import { showHeroModel, showHeroPlate } from '../common/heroPlate';
import { openSpecialSkill, showSpecialSkill, specialSkillParts } from '../godKing/specialSkill';
import { ContractSelectPanel } from './ContractSelectPanel';
import { CONTRACT_ACHIEVE, type Contract, ContractTaskType, currentContract, mayOpenContract, stateOfTask } from './contractRules';
import { ThrottledGuard } from './ThrottledGuard';
import { WndGodKingContractSubmit } from './WndGodKingContractSubmit';

const RULES = 320000674;
const GREETING = 320000679;
const HAVE_OF_NEED = 320000681;
const CLIMB_FIRST = 320000689;
const NONE_CHOSEN = 320000690;
const FAILED = 320000693;
const REPORT = 320000694;
const HAND_IN = 320000695;

const parts = {
  ...specialSkillParts,
  btnRule: Button,
  g_open: Group,
  btnOpen: Button,
  g_select: ContractSelectPanel,
  g_godking: Group,
  btnCardInfo: Button,
  card_speak: Label,
  achieve_gift: Button,
  g_task: Group,
  task_prg: ZXProgressBar,
  task_num: Label,
  btnTaskBox: Button,
  taskBoxPos: Group,
  g_submit: Group,
  submit_desc: Label,
  submit_has: Label,
  submit_item: each(Component, 0, 2),
  btnSubmit: Button,
  g_contract_done: Group,
  btnTaskDone: Button,
};

/** The god-king contract: the player opens it, chooses a god king, does his tasks one by one, and receives him. */
export class WndGodKingContract extends UIBase<typeof parts> {
  static get Ins(): WndGodKingContract {
    return singleton(this);
  }

  /** Set while the player claims the contract's achievement, whose rewards are shown in the popup. */
  mGetAchi = false;
  private readonly guard = new ThrottledGuard(
    Evt.godKingOpenAnswered,
    Evt.godKingChoiceAnswered,
    Evt.godKingTaskAnswered,
    Evt.godKingReceiveAnswered,
  );
  private readonly claiming = new ClaimGuard(Evt.achievementClaimed, OnGetRet);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndGodKingContract);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnRule, () => WndTipRule.Ins.OpenFor(RULES));
    this.tap(ui.btnOpen, () => (mayOpenContract() ? this.guard.send(MsgCommon.GodKingContractOpenReq()) : errorTip_strGet(CLIMB_FIRST)));
    this.tap(ui.g_select.ui.btnSelect, () => this.OnBtnSelect());
    this.tap(
      ui.btnTaskBox,
      () => this.curSkin && TipsReward.Ins.Create([new ItemBase(currentContract().mCardType, 1)], 'taskBoxPos', this.curSkin),
    );
    this.tap(ui.gSkill, () => openSpecialSkill(currentContract().mCardType));
    this.tap(ui.btnCardInfo, () => WndTips_HeroInfo.Ins.OpenCardType(currentContract().mCardType));
    this.tap(ui.btnSubmit, () => this.OnBtnSubmit());
    this.tap(ui.btnTaskDone, () => this.guard.send(MsgCommon.GodKingContractReceiveReq()));
    this.tap(ui.achieve_gift, () => this.OnBtnAchieve());
  }

  override OnInit(): void {
    this.mGetAchi = false;
    this.viewCurrentGroup();
    for (const answer of [Evt.godKingOpenAnswered, Evt.godKingChoiceAnswered, Evt.godKingReceiveAnswered])
      this.AddObserver(answer, this.OnAnswer);
    this.AddObserver(Evt.godKingTaskAnswered, this.OnTaskAnswer);
    this.AddObserver(Evt.achievementClaimed, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const contract = currentContract();
    ui.g_open.visible = !contract.mGroup;
    ui.g_select.visible = !!contract.mGroup && !contract.mCardType;
    ui.g_godking.visible = !!contract.mCardType;
    if (contract.mCardType) this.PartUI_GodKing(contract);
  }

  override OnHideWindow(): void {
    this.mGetAchi = false;
    UIEffect.DelSeqAni(this.ui.task_prg);
  }

  private viewCurrentGroup(): void {
    this.ui.g_select.chosen = 0;
    this.ui.g_select.view(currentContract().mGroup);
  }

  private PartUI_GodKing(contract: Contract): void {
    const { ui } = this;
    const hero = new CardParam().SetType(contract.mCardType).SetAttr_Init(false);
    const hasGift = !!s_achieve.Ins.QueryCanGet(CONTRACT_ACHIEVE);
    showHeroPlate(this.curSkin, hero);
    showHeroModel(this.curSkin, hero);
    showSpecialSkill(ui, contract.mCardType);
    visible(ui.achieve_gift, hasGift);
    ui.card_speak.text = hasGift ? '' : strGet(GREETING);
    this.PartUI_GodKingTask(contract);
  }

  private PartUI_GodKingTask({ mCardType, mIDTask: done, taskCount, task }: Contract): void {
    const { ui } = this;
    ui.g_task.visible = ui.g_submit.visible = done < taskCount;
    ui.g_contract_done.visible = done >= taskCount;
    ui.task_prg.value = taskCount && (done / taskCount) * 100;
    ui.task_num.text = `${done}/${taskCount}`;
    if (!task) return;
    const { text, have, need } = stateOfTask(task, mCardType);
    item.SetGifts(task.sk_gift, 'submit_item', 3, this.curSkin);
    ui.submit_desc.text = text;
    ui.submit_has.text = strFormat(HAVE_OF_NEED, have, need);
    MainCommon.SetCommonTextColor(ui.submit_has, have >= need);
    ui.btnSubmit.label = strGet(task.sk_task_type === ContractTaskType.floor ? REPORT : HAND_IN);
  }

  private OnBtnSelect(): void {
    const { chosen } = this.ui.g_select;
    if (chosen) this.guard.send(MsgCommon.GodKingContractSelectReq(chosen));
    else errorTip_strGet(NONE_CHOSEN);
  }

  private OnBtnSubmit(): void {
    const { task, mCardType } = currentContract();
    if (!task) return;
    const { have, need, candidates } = stateOfTask(task, mCardType);
    const takesHeroes = task.sk_task_type === ContractTaskType.heroes;
    if (candidates) WndGodKingContractSubmit.Ins.Open(candidates, need, !takesHeroes, takesHeroes ? task.sk_task_val3 : 0);
    else if (have >= need) this.guard.send(MsgCommon.GodKingContractSubmitTaskReq(task.sk_task_id, []));
    else if (task.sk_task_type === ContractTaskType.item) MainCommon.ItemUnEnoughTips(task.sk_task_val1);
    else errorTip_strGet(CLIMB_FIRST);
  }

  private OnBtnAchieve(): void {
    const goal = s_achieve.Ins.QueryCanGet(CONTRACT_ACHIEVE);
    if (goal && this.claiming.send(MsgAchieve2.CreateGet(goal.sk_id))) this.mGetAchi = true;
  }

  private OnAnswer({ data: ok }: Heard<'godKingOpenAnswered' | 'godKingChoiceAnswered' | 'godKingReceiveAnswered'>): void {
    if (!ok) {
      errorTip_strGet(FAILED);
      return;
    }
    this.viewCurrentGroup();
    this.OnUpdateUI();
  }

  private OnTaskAnswer({ data: ok }: Heard<'godKingTaskAnswered'>): void {
    if (ok) playOnce(this.ui.task_prg, 'fmjd', { onEnd: () => this.OnUpdateUI() });
    else errorTip_strGet(FAILED);
  }
}

registerWindow('WndGodKingContract', WndGodKingContract, parts);
