import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_wicked_equip } from '#game/data/tables/s_wicked_equip';
import { s_wicked_equip_recipe } from '#game/data/tables/s_wicked_equip_recipe';
import { s_wicked_equip_suit, type s_wicked_equip_suit_item } from '#game/data/tables/s_wicked_equip_suit';
import { s_wicked_equip_word, type s_wicked_equip_word_item } from '#game/data/tables/s_wicked_equip_word';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { List } from '#platform/ui/list/List';
import { WndWickedEquipWordTbl_Attr } from './WndWickedEquipWordTbl_Attr';
import { WndWickedEquipWordTbl_Suit } from './WndWickedEquipWordTbl_Suit';

export enum WIECKED_EQUIP_WORD {
  attr,
  suit,
}

const parts = { btnAttrWord: ToggleButton, btnSuitWord: ToggleButton, list: List };

/** What pieces of a recipe or of a type can have: their random attributes, and the suits for their level and profession. */
export class WndWickedEquipWord extends UIBase<typeof parts> {
  static get Ins(): WndWickedEquipWord {
    return singleton(this);
  }

  private mTab = WIECKED_EQUIP_WORD.attr;
  private mIDRecipe = 0;
  private mItemType = 0;
  private mIDSuit = 0;
  private mAllAttr: s_wicked_equip_word_item[] = [];
  /** The suits, each with its tiers. */
  private mAllSuit: s_wicked_equip_suit_item[][] = [];
  private readonly mList = new ArrayCollection<s_wicked_equip_word_item | s_wicked_equip_suit_item[]>();

  Open(tab: WIECKED_EQUIP_WORD, idRecipe: number, itemType: number, idSuit: number): void {
    this.mTab = tab;
    this.mIDRecipe = idRecipe;
    this.mItemType = itemType;
    this.mIDSuit = idSuit;
    UIMgr.Ins.OpenWindow(WND.WndWickedEquipWord);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnAttrWord, () => this.OnBtnTab(WIECKED_EQUIP_WORD.attr));
    this.tap(ui.btnSuitWord, () => this.OnBtnTab(WIECKED_EQUIP_WORD.suit));
    ui.list.itemRendererFunction = (entry: unknown) => (Array.isArray(entry) ? WndWickedEquipWordTbl_Suit : WndWickedEquipWordTbl_Attr);
    ui.list.dataProvider = this.mList;
  }

  override OnInit(): void {
    const type = s_wicked_equip.Ins.Query(this.mItemType);
    const recipe = s_wicked_equip_recipe.Ins.Query(this.mIDRecipe);
    if (type) this.collect(type.sk_id, type.sk_lev, type.sk_profession);
    else if (recipe) this.collect(recipe.sk_id, recipe.lev, recipe.profession);
  }

  override OnUpdateUI(): void {
    this.PartUI_Tab();
    visible(this.ui.btnSuitWord, this.mAllSuit.length > 0 && (!this.mItemType || this.mIDSuit > 0));
    fillList(this.ui.list, this.mTab === WIECKED_EQUIP_WORD.attr ? [...this.mAllAttr] : [...this.mAllSuit], this.mTab);
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
    this.mAllAttr = [];
    this.mAllSuit = [];
    this.mTab = WIECKED_EQUIP_WORD.attr;
    this.mIDRecipe = this.mItemType = this.mIDSuit = 0;
  }

  private collect(id: number, level: number, profession: number): void {
    this.mAllAttr = s_wicked_equip_word.Ins.Query(id);
    this.mAllSuit = Object.values(s_wicked_equip_suit.Ins.Query(0, level, 0, profession)).sort(([a], [b]) => a.sk_id - b.sk_id);
  }

  private PartUI_Tab(): void {
    this.ui.btnAttrWord.selected = this.mTab === WIECKED_EQUIP_WORD.attr;
    this.ui.btnSuitWord.selected = this.mTab === WIECKED_EQUIP_WORD.suit;
  }

  private OnBtnTab(tab: WIECKED_EQUIP_WORD): void {
    const isOther = tab !== this.mTab;
    this.mTab = tab;
    if (isOther) this.OnUpdateUI();
    else this.PartUI_Tab();
  }
}

registerWindow('WndWickedEquipWord', WndWickedEquipWord, parts, {
  need_black: true,
  ani: true,
  needSkins: ['Equip_Word_1tblSkin', 'Equip_Word_2tblSkin'],
});
