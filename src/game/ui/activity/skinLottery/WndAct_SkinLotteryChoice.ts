import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_skin_lottery_award, type s_skin_lottery_award_item } from '#game/data/tables/s_skin_lottery_award';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MsgCommon } from '#game/msg/MsgCommon';
import { ClaimGuard, RequestGuard } from '#game/msg/RequestGuard';
import { checkNeeded } from '#game/ui/shop/goods/needless';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { nextStep } from './choiceSteps';
import { SkinCandidateTbl } from './SkinCandidateTbl';
import { ZxSkinLotteryMgr } from './ZxSkinLotteryMgr';

const CHOOSE = 440000659;
const CHOOSE_SOON_MORE = 440000669;
const TOO_FEW = 440000660;
const REALLY_THESE = 440000661;
const ENOUGH_CHOSEN = 440000663;

const parts = { DataList: rows(SkinCandidateTbl), num: Label, btnConfirm: Button };

/** Chooses the prizes that the next board of the skin lottery is sure to hold. */
export class WndAct_SkinLotteryChoice extends UIBase<typeof parts> {
  static get Ins(): WndAct_SkinLotteryChoice {
    return singleton(this);
  }

  /** Ids, in the order in which they were chosen. */
  private chosen: readonly number[] = [];
  private need = 0;
  /** Asks for the candidates. The window opens at the same tap. */
  private readonly asking = new ClaimGuard(Evt.skinLotteryChanged);
  private readonly choosing = new RequestGuard(Evt.skinLotteryChanged);
  private readonly candidates = new ArrayCollection<s_skin_lottery_award_item>();

  /**
   * Opens for a new board, and asks for its candidates if `ask` is set. That request is also the free reset, so call this only while there
   * is no board. While one is being laid, nothing happens.
   */
  OpenForBoard(ask: boolean): void {
    if (this.choosing.busy) return;
    if (ask) this.asking.send(MsgCommon.UserRandomSkinAwardReq());
    this.Open();
  }

  Open(): void {
    this.chosen = [];
    UIMgr.Ins.OpenWindow(WND.WndAct_SkinLotteryChoice);
  }

  IsSel(id: number): boolean {
    return this.chosen.includes(id);
  }

  OnRowTapped(prize: s_skin_lottery_award_item): void {
    if (this.IsSel(prize.sk_id)) this.chosen = this.chosen.filter((id) => id !== prize.sk_id);
    else if (this.chosen.length >= this.need) errorTip_strGet(ENOUGH_CHOSEN);
    else if (checkNeeded([{ itemType: prize.sk_item_type }])) this.chosen = [...this.chosen, prize.sk_id];
    this.candidates.itemUpdated(prize);
  }

  override OnCreateWindow(): void {
    this.ui.DataList.dataProvider = this.candidates;
    this.tap(this.ui.btnConfirm, () => this.OnBtnConfirm());
  }

  override OnInit(): void {
    for (const event of [Evt.skinCandidatesChanged1, Evt.skinCandidatesChanged2]) this.AddObserver(event, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const record = ZxSkinLotteryMgr.Ins.GetUserSkinLotteryInfo();
    if (!record) return;
    const { GetSkinChoiceNum, SKIN_LOTTERY_ADDNUM_ARR } = ZX_GLOBAL;
    const round = record.nRound + 1;
    const step = nextStep(SKIN_LOTTERY_ADDNUM_ARR, round);
    this.need = GetSkinChoiceNum(record.nRound);
    this.chosen = this.chosen.filter((id) => record.idChoiceAwards.includes(id));
    this.candidates.source = record.idChoiceAwards
      .flatMap((id) => s_skin_lottery_award.Ins.Query(id) ?? [])
      .sort((a, b) => a.sk_sort - b.sk_sort || b.sk_item_num - a.sk_item_num);
    this.ui.num.text = step
      ? strFormat(CHOOSE_SOON_MORE, this.need, step - round, GetSkinChoiceNum(step - 1))
      : strFormat(CHOOSE, this.need);
  }

  override OnHideWindow(): void {
    this.need = 0;
    this.chosen = [];
    this.candidates.removeAll();
  }

  private OnBtnConfirm(): void {
    const { chosen, need } = this;
    const choose = () => {
      // Both requests have the same answer. A late one with the candidates must not look as if the board were laid.
      if (!this.asking.busy && this.choosing.send(MsgCommon.UserChoiceSkinLotteryAwardReq(chosen.length, chosen))) this.SimpleClose();
    };
    if (chosen.length < need) errorTip_strFormat(TOO_FEW, need);
    else askThen(strGet(REALLY_THESE), choose);
  }
}

registerWindow('WndAct_SkinLotteryChoice', WndAct_SkinLotteryChoice, parts, DIALOG);
