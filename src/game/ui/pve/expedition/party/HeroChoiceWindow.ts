import { errorTip_strGet } from '#core/base/tips';
import { MoveListFocus } from '#core/ui/listFocus';
import { type NoParts, type Parts, rows, type Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { s_card } from '#game/data/tables/s_card';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { type ChoiceEntry, WndMSExpeditionSelCard_Tbl_Bottom, WndMSExpeditionSelCard_Tbl_Top } from './HeroChoiceRow';
import { automaticChoice, inListOrder, MOST_HEROES, type Offer } from './partyRules';

const NOBODY_CHOSEN = 320000155;
const PARTY_FULL = 420000219;
const ALL_CAMPS = 0;

const choiceParts = {
  list_card: rows(WndMSExpeditionSelCard_Tbl_Top),
  list_sel: rows(WndMSExpeditionSelCard_Tbl_Bottom),
  no_card: UIComponent,
  sel_num: Label,
  btnAuto: Button,
  btnYes: Button,
};

/** A window in which the player chooses heroes, at most ten unless a subclass changes that. Its skin uses the template `HeroChoice`. */
export abstract class HeroChoiceWindow<P extends Parts = NoParts> extends UIBase<P & typeof choiceParts> {
  /** The camp whose heroes are listed. Lent heroes are listed for every camp. */
  protected mCamp = ALL_CAMPS;
  protected readonly mostHeroes: number = MOST_HEROES;
  /** The ids of the chosen heroes, in the order in which they were chosen. */
  protected mSel: readonly number[] = [];
  private readonly mListTop = new ArrayCollection<ChoiceEntry>();
  private readonly mListBottom = new ArrayCollection<ChoiceEntry>();

  /** All heroes who can be chosen, from every camp. */
  protected abstract offers(): Offer[];

  /** Called when the player has confirmed his choice in `mSel`. At least one hero is chosen then. */
  protected abstract OnConfirm(): void;

  CheckSel(idCard: number): boolean {
    return this.mSel.includes(idCard);
  }

  SetSel(idCard: number): void {
    if (this.CheckSel(idCard)) this.choose(this.mSel.filter((id) => id !== idCard));
    else if (this.mSel.length >= this.mostHeroes) errorTip_strGet(PARTY_FULL);
    else this.choose([...this.mSel, idCard]);
  }

  override OnCreateWindow(): void {
    const ui = this.choiceUi;
    ui.list_card.dataProvider = this.mListTop;
    ui.list_sel.dataProvider = this.mListBottom;
    this.tap(ui.btnAuto, () => this.choose(this.mTop10));
    this.tap(ui.btnYes, () => this.OnBtnYes());
  }

  override OnUpdateUI(): void {
    this.PartUI_ListCard();
  }

  override OnHideWindow(): void {
    this.ReloginClearData();
  }

  ReloginClearData(): void {
    this.mSel = [];
    this.mListTop.removeAll();
    this.mListBottom.removeAll();
  }

  protected OnBtnYes(): void {
    if (this.mSel.length) this.OnConfirm();
    else errorTip_strGet(NOBODY_CHOSEN);
  }

  protected inOrder(offers: readonly Offer[]): Offer[] {
    return inListOrder(offers);
  }

  protected PartUI_ListCard(): void {
    const ui = this.choiceUi;
    const isListed = ({ card, isLent }: Offer) => isLent || s_card.Ins.Query(card.idCardType)?.CheckCamp(this.mCamp);
    this.mListTop.source = this.inOrder(this.offers().filter(isListed)).map((offer) => ({ ...offer, chooser: this }));
    visible(ui.no_card, !this.mListTop.length);
    this.choose(this.mSel);
    for (const list of [ui.list_card, ui.list_sel]) MoveListFocus(list, 0, 0);
  }

  /** The heroes whom the button for an automatic choice selects. */
  private get mTop10(): number[] {
    return automaticChoice(this.offers(), this.mostHeroes);
  }

  private get choiceUi(): Ui<typeof choiceParts> {
    return this.ui as Ui<typeof choiceParts>;
  }

  private choose(ids: readonly number[]): void {
    const changed = new Set([...this.mSel, ...ids]);
    const offers = new Map(this.offers().map((offer) => [offer.card.idCard, offer]));
    const chosen = ids.flatMap((id) => offers.get(id) ?? []);
    this.mSel = chosen.map(({ card }) => card.idCard);
    this.mListBottom.source = chosen.map((offer) => ({ ...offer, chooser: this }));
    for (const entry of this.mListTop.source) if (changed.has(entry.card.idCard)) this.mListTop.itemUpdated(entry);
    this.choiceUi.sel_num.text = `${chosen.length}/${this.mostHeroes}`;
  }
}

registerView('HeroChoiceWindow', HeroChoiceWindow, choiceParts);
