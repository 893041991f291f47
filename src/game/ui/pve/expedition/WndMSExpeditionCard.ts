import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { GetTime } from '#platform/time/clock';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { closeOnNewDay } from './expeditionWindows';
import { loanParts, showLoan } from './loanLine';
import { MSLoanCardInfo } from './MSLoanCardInfo';
import { WndMSExpeditionCard_Tbl } from './WndMSExpeditionCard_Tbl';
import { ZXMSExpeditionMgr } from './ZXMSExpeditionMgr';

const LENDING_FAILED = 420000202;
const ALREADY_HIRED = 420000205;
const HIRING_FAILED = 420000206;
const TEAM_FULL = 420000219;
const REMINDER = { text: 420000203, colour: 0x9c4705 };
const THANKS = { text: 420000204, colour: 0x1f4a01 };
const HIRE = 0;
const ASK_AGAIN_MS = 10_000;
const WHOLE = 10_000;

const parts = {
  ...loanParts,
  g_cardinfo: UIComponent,
  player_from: UIComponent,
  tip: each(UIComponent, 0, 1),
  sel: each(Label, 0, 1),
  list: rows(WndMSExpeditionCard_Tbl),
  btnTab: each(ToggleButton, 0, 1),
  flag1: UIComponent,
};

const ownCards = (): CardInfo[] => [...ZxCardMgr.Ins.GetCInfoAll().values()];
const strongFirst = (a: CardInfo, b: CardInfo): number => b.nBattlePower - a.nBattlePower || a.idCardType - b.idCardType;

/** On one tab the player hires a hero from others, on the other he lends one of his own. */
export class WndMSExpeditionCard extends UIBase<typeof parts> {
  static get Ins(): WndMSExpeditionCard {
    return singleton(this);
  }

  /** The highest power that a hired hero may have. */
  mMaxPower = 0;
  private mTab = HIRE;
  /** When the heroes for hire were last requested, in milliseconds of the engine's clock. */
  private mMsgTime?: number;
  /** No `ClaimGuard`: whom he has lent or hired, the player cannot change. */
  private readonly asking = new RequestGuard(Evt.expeditionRecordArrived, Evt.expeditionLendingAnswered);

  Open(tab = HIRE): void {
    this.mTab = tab;
    UIMgr.Ins.OpenWindow(WND.WndMSExpeditionCard);
  }

  OnBtnSelect(card: CardInfo): void {
    const expedition = ZXMSExpeditionMgr.Ins;
    if (!expedition.isRunning(true)) return;
    const team = expedition.GetUserInfo()?.mPersonInfo;
    if (!(card instanceof MSLoanCardInfo)) this.asking.send(MsgVD.CreateLoanCard(card.idCard));
    else if (team?.idHireCard) errorTip_strGet(ALREADY_HIRED);
    else if (team?.bLockCard && team.idCard.every(Boolean)) errorTip_strGet(TEAM_FULL);
    else
      this.asking.send(MsgVD.CreateHireCard(card.idUser, card.idCard), () => expedition.GetHireLCInfo() || errorTip_strGet(HIRING_FAILED));
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (tab) => this.OnBtnTab(tab));
  }

  override OnInit(): void {
    this.AddObserver(Evt.expeditionHiresArrived, this.PartUI_List);
    this.AddObserver(Evt.expeditionRecordArrived, this.OnUpdateUI);
    this.AddObserver(Evt.expeditionLoanArrived, this.PartUI_Tab);
    this.AddObserver(Evt.expeditionLendingAnswered, ({ data: ok }) => (ok ? this.OnUpdateUI() : errorTip_strGet(LENDING_FAILED)));
    this.AddObserver(Evt.linkLost, () => (this.mMsgTime = undefined));
    closeOnNewDay(this);
  }

  override AskServer(): void {
    if (this.mTab !== HIRE || (this.mMsgTime !== undefined && GetTime() - this.mMsgTime < ASK_AGAIN_MS)) return;
    this.mMsgTime = GetTime();
    ZXMSExpeditionMgr.Ins.QueryLoanCard();
  }

  override OnUpdateUI(): void {
    this.PartUI_Tab();
    this.PartUI_MyTbl();
    this.PartUI_List();
  }

  /** The list of heroes for hire has been cleared as well, so `mMsgTime` must not delay the next request. */
  ReloginClearData(): void {
    this.mMsgTime = undefined;
    this.mMaxPower = 0;
    this.mTab = HIRE;
  }

  private OnBtnTab(tab: number): void {
    const isOther = tab !== this.mTab;
    this.mTab = tab;
    if (isOther) this.OnUpdateUI();
    else this.PartUI_Tab();
  }

  private PartUI_Tab(): void {
    selectOnly(this.ui.btnTab, this.mTab);
    visible(this.ui.flag1, ZXMSExpeditionMgr.Ins.GetFlagNeedSend());
  }

  private PartUI_MyTbl(): void {
    const { ui, mTab } = this;
    const expedition = ZXMSExpeditionMgr.Ins;
    const card = mTab === HIRE ? expedition.GetHireLCInfo() : expedition.GetUserLCInfo();
    for (const part of [ui.card, ui.g_cardinfo]) visible(part, !!card);
    for (const part of [ui.player_name, ui.player_from]) visible(part, mTab === HIRE);
    for (const [tab, part] of [...ui.tip.entries(), ...ui.sel.entries()]) visible(part, tab === mTab);
    if (card) showLoan(ui, card);
    const { text, colour } = expedition.GetFlagNeedSend() ? REMINDER : THANKS;
    ui.sel[1].text = strGet(text);
    ui.sel[1].textColor = colour;
  }

  private PartUI_List(): void {
    fillList(this.ui.list, this.mTab === HIRE ? this.forHire() : ownCards().sort(strongFirst));
    MoveListFocus(this.ui.list, 0, 0);
  }

  /** Heroes who are too strong to be hired come last. */
  private forHire(): CardInfo[] {
    const strongest = Math.max(0, ...ownCards().map((card) => card.nBattlePower));
    this.mMaxPower = (strongest * s_config.Ins.QueryVal('MS_EXPEDITION_HELP_BP_LIMIT')) / WHOLE;
    const isAbove = (card: CardInfo) => Number(card.nBattlePower > this.mMaxPower);
    return ZXMSExpeditionMgr.Ins.GetLCInfoList().toSorted((a, b) => isAbove(a) - isAbove(b) || strongFirst(a, b));
  }
}

registerWindow('WndMSExpeditionCard', WndMSExpeditionCard, parts, DIALOG);
