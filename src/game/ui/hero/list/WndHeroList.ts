import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { EudemonFlag } from '#game/flag/eudemon/EudemonFlag';
import { EquipFlag } from '#game/flag/forge/EquipFlag';
import { GodWeaponFlag } from '#game/flag/forge/GodWeaponFlag';
import { GodWeaponGemFlag } from '#game/flag/forge/GodWeaponGemFlag';
import { HeroFlag } from '#game/flag/hero/HeroFlag';
import { HeroSaintFlag } from '#game/flag/hero/HeroSaintFlag';
import { TotemFlag } from '#game/flag/hero/TotemFlag';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { RuneFlag } from '#game/flag/rune/RuneFlag';
import { WickedEquipFlag } from '#game/flag/rune/WickedEquipFlag';
import { DoUpdateSrvOpenDay } from '#game/model/time';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import type { Heard } from '#game/msg/EventData';
import { WndGodWeaponActive } from '#game/ui/forge/godWeapon/WndGodWeaponActive';
import { WndGodWeaponList } from '#game/ui/forge/godWeapon/WndGodWeaponList';
import { UNLOCKING_HEROES, unlockingHeroes } from '#game/ui/forge/godWeapon/weaponRules';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { ALL_CAMPS, CampBar } from '../common/CampBar';
import { mayOpenContract } from '../contract/contractRules';
import { ZXUserCardHandBookMgr } from '../handbook/ZXUserCardHandBookMgr';
import type { HeroTab } from '../main/heroTabs';
import { saintOfItem } from '../saints/saintRules';
import { WndHeroSaint } from '../saints/WndHeroSaint';
import { WndHeroSaintList } from '../saints/WndHeroSaintList';
import { WndHerototem } from '../totems/WndHerototem';
import { heroBagPlaces, offerPlaces } from './bagPlaces';
import { HeroInfo } from './HeroInfo';
import { BagTab, handbookHeroes, ownedHeroes } from './heroLists';
import { WndChoiceHeroRedFlag } from './WndChoiceHeroRedFlag';
import { CONTRACT_RECORD, HEROES_A_ROW, WndHeroList_tbl } from './WndHeroList_tbl';

const parts = {
  btnEnt: each(ToggleButton, 0, 4),
  g_totem: Group,
  g_artifact: Group,
  flag_hero: Image,
  flag_handbook: Image,
  flag_totem: Image,
  flag_saint: Image,
  flag_artifact: Image,

  gMain: Group,
  btnCamp: each(ToggleButton, 0, 6),
  campFlag: each(Image, 0, 6),
  list: rows(WndHeroList_tbl),
  noCard: Group,
  txt_handbook: Label,
  /** Controls that only the tab of the player's own heroes has. */
  g_hero: Group,
  bagNum: Label,
  btnAdd: Button,
  btnRedflag: Button,
  btnForm: Button,
  flagForm: Image,

  compTotem: WndHerototem,
  compSaint: WndHeroSaint,
  compSaintList: WndHeroSaintList,
  compGodWeapon: WndGodWeaponActive,
  compGodWeaponList: WndGodWeaponList,
};

/** The camps of the buttons. */
const HERO_CAMPS = [0, 1, 2, 3, 4, 7, 8];
const HANDBOOK_CAMPS = [1, 2, 3, 4, 7, 8, 0];
/** Functions that must be open before their tab can be entered. */
const TAB_FUNCTIONS: Readonly<Record<number, number>> = { [BagTab.totems]: Func.totems, [BagTab.saints]: Func.saints };
const ROW_HEIGHT = 225;
const FIGHT_TAB = 0;

/** Opens the hero bag, and over it the window of this hero. */
export interface openCardParasImple {
  readonly card: HeroInfo;
  readonly funTab?: HeroTab;
}

/** The hero bag: the player's heroes and the handbook as grids, and the tabs of totems, saints and god weapons. */
export class WndHeroList extends UIBase<typeof parts> {
  static get Ins(): WndHeroList {
    return singleton(this);
  }

  mENT = BagTab.heroes;
  /** The heroes in the grid, without the entry of the god-king contract. */
  shownHeroes: readonly HeroInfo[] = [];
  private readonly mList = new ArrayCollection<readonly HeroInfo[]>();
  private readonly camps = new CampBar(HERO_CAMPS, (hasChanged) => (hasChanged ? this.OnUpdateUI() : this.PartUI_Buttons()));
  private mRetToPre = false;
  private mCardOpen?: openCardParasImple;
  private mOpenSaintItemId = 1;
  private readonly subscriptions = new Subscriptions(this);

  get BagMaxNum(): number {
    return heroBagPlaces();
  }

  /** Opens a tab, or a hero. With `retToPre`, closing the bag returns to the screen from which it was opened. */
  Open(where: BagTab | readonly [tab: BagTab, retToPre: boolean] | openCardParasImple = BagTab.heroes): void {
    OpenNewFlag.Ins.SetFlag(Func.heroList);
    this.mCardOpen = typeof where === 'object' && 'card' in where ? where : undefined;
    [this.mENT, this.mRetToPre] = typeof where === 'number' ? [where, false] : 'card' in where ? [BagTab.heroes, false] : where;
    UIMgr.Ins.OpenWindow(WND.WndHeroList);
  }

  override SimpleClose(): void {
    const tabBar = getWnd('WndBattle');
    if (this.mRetToPre) tabBar.RetToLastTab();
    else tabBar.OnBtnTab(FIGHT_TAB);
  }

  OnBtnAdd(): void {
    offerPlaces();
  }

  /** The guide asks for the cell of a hero by ("getCtrl", card type). */
  override GetTouchCtrl(...steps: (string | number)[]): UIComponent | undefined {
    if (steps[0] !== 'getCtrl') return super.GetTouchCtrl(...steps);
    const at = this.mList.source.flat().findIndex(({ idCardType }) => idCardType === Number(steps[1]));
    if (!this.curSkin || at < 0) return undefined;
    const line = Math.floor(at / HEROES_A_ROW);
    MoveListFocus(this.ui.list, line, ROW_HEIGHT);
    return super.GetTouchCtrl('list', line, `item${at % HEROES_A_ROW}`);
  }

  // ---- for the panels of the other tabs

  /** Shows the saint that an item belongs to. */
  OpenTbSaint(itemType: number): void {
    this.Open(BagTab.saints);
    const saint = hasOpened(Attr.saintsOpen) ? saintOfItem(itemType) : undefined;
    if (saint) this.SetCurSId(saint.sk_id);
  }

  /** If the skin is not there yet, the saint is chosen when the new skin raises `saintItemChosen`. */
  OnSelSaint(saint: number | { data?: number }): void {
    if (!this.curSkin) {
      Observer.addEventListener(Evt.saintItemChosen, this.OnSelSaint, this);
      return;
    }
    Observer.removeEventListener(Evt.saintItemChosen, this.OnSelSaint, this);
    this.ui.compSaintList.SelSaintInfo(typeof saint === 'number' ? saint : (saint.data ?? 0));
  }

  GetCurSId(): number {
    return this.curSkin ? this.ui.compSaintList.Curid : 0;
  }

  SetCurSId(id: number): void {
    this.mOpenSaintItemId = id;
    this.OnSelSaint(id);
  }

  GetLastActCurSId(): number {
    return this.curSkin ? this.ui.compSaintList.lastActCid : 0;
  }

  GetLastStarCurSId(): number {
    return this.curSkin ? this.ui.compSaintList.lastActStarUpCid : 0;
  }

  OnSelTotem(slot: number, ids: number[]): void {
    if (this.curSkin) this.ui.compTotem.OnSel(slot, ids);
  }

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.list.dataProvider = this.mList;
    this.tap(ui.btnEnt, (tab) => this.OnBtnEnt(tab));
    this.tap(ui.btnCamp, (n) => this.camps.choose(n));
    this.tap(ui.btnAdd, () => this.OnBtnAdd());
    this.tap(ui.btnForm, () => getWnd('WndForm').Open(FormType.main));
    this.tap(ui.btnRedflag, () => WndChoiceHeroRedFlag.Ins.Open());
    Observer.dispatchEvent(Evt.saintItemChosen, this.mOpenSaintItemId);
  }

  override OnInit(): void {
    this.AddObserver(Evt.bagRecordChanged, this.UI_Flag);
    for (const event of [Evt.cardLevelUpAnswered, Evt.cardStarUpAnswered, Evt.cardResetAnswered])
      this.AddObserver(event, this.OnHeroRaised);
    for (const event of [Evt.formationRead, Evt.handbookEntryChanged]) this.AddObserver(event, this.OnUpdateUI);
    this.AddObserver(Evt.skinWornAnswered, this.redrawCells);
    this.AddObserver(Evt.heroBagPlacesChanged, this.PartUI_BagNum);
    this.AddObserver(Evt.cardAttrChanged, this.OnCardAttr);
    this.AddObserver(Evt.userRecordArrived, this.OnUserRecord);
    const flags = [HeroFlag, EquipFlag, WickedEquipFlag, RuneFlag, EudemonFlag, TotemFlag, HeroSaintFlag, GodWeaponFlag, GodWeaponGemFlag];
    for (const flag of flags) this.subscriptions.onFlag(flag.Ins, this.UI_Flag);
    this.camps.index = 0;
    MoveListFocus(this.ui.list, 0, 0);
  }

  override OnUpdateUI(): void {
    if (!this.curSkin) return;
    this.PartUI_Entries();
    this.PartUI_Buttons();
    this.PartUI_Panel();
    this.PartUI_List();
    this.UI_Flag();
  }

  override OnHideWindow(): void {
    this.mCardOpen = undefined;
    this.shownHeroes = [];
    this.mList.removeAll();
  }

  ReloginClearData(): void {
    this.mENT = BagTab.heroes;
  }

  private PartUI_Entries(): void {
    const { ui } = this;
    DoUpdateSrvOpenDay();
    visible(ui.g_totem, FuncPreShow(Func.totems));
    visible(ui.g_artifact, FuncPreShow(Func.godWeapons));
    visible(ui.btnRedflag, FuncOpen(Func.heroDotChoice));
  }

  private PartUI_Buttons(): void {
    selectOnly(this.ui.btnEnt, this.mENT);
    this.camps.camps = this.mENT === BagTab.handbook ? HANDBOOK_CAMPS : HERO_CAMPS;
    this.camps.show(this.ui.btnCamp);
  }

  private PartUI_Panel(): void {
    const { ui, mENT: tab } = this;
    const panels = [ui.compTotem, ui.compSaint, ui.compSaintList, ui.compGodWeapon, ui.compGodWeaponList];
    const byTab: Partial<Record<BagTab, (typeof panels)[number]>> = {
      [BagTab.totems]: ui.compTotem,
      [BagTab.saints]: hasOpened(Attr.saintsOpen) ? ui.compSaintList : ui.compSaint,
      [BagTab.godWeapons]: hasOpened(Attr.godWeaponsOpen) ? ui.compGodWeaponList : ui.compGodWeapon,
    };
    const shown = byTab[tab];
    for (const panel of panels) {
      if (panel.visible && panel !== shown) panel.OnClear();
      panel.visible = panel === shown;
    }
    shown?.UpdSkinName();
    ui.gMain.visible = !shown;
    ui.g_hero.visible = tab === BagTab.heroes;
    ui.txt_handbook.visible = tab === BagTab.handbook;
  }

  private PartUI_List(): void {
    const { camp } = this.camps;
    const isOwn = this.mENT === BagTab.heroes;
    this.shownHeroes = isOwn ? ownHeroesOf(camp) : this.mENT === BagTab.handbook ? handbookHeroes(camp) : [];
    const hasContract = isOwn && camp === ALL_CAMPS && mayOpenContract();
    const cells = hasContract ? [Object.assign(new HeroInfo(), { godkingContract: true }), ...this.shownHeroes] : this.shownHeroes;
    const lines = Array.from({ length: Math.ceil(cells.length / HEROES_A_ROW) }, (_, line) =>
      cells.slice(line * HEROES_A_ROW, (line + 1) * HEROES_A_ROW),
    );
    fillList(this.ui.list, lines, `${this.mENT} ${camp}`);
    visible(this.ui.noCard, !lines.length);
    // The handbook stays at the hero whose story has just been read. The bag shows its best heroes first.
    if (isOwn) MoveListFocus(this.ui.list, 0, 0);
    this.PartUI_BagNum();
    if (isOwn) this.openPendingCard();
  }

  private openPendingCard(): void {
    const wanted = this.mCardOpen;
    this.mCardOpen = undefined;
    const card = wanted && this.shownHeroes.find(({ idCard }) => idCard === wanted.card.idCard);
    if (card) getWnd('WndHeroMain').Open({ card, funTab: wanted.funTab });
  }

  private PartUI_BagNum(): void {
    this.ui.bagNum.text = `${ZxCardMgr.Ins.AllCardNum}/${this.BagMaxNum}`;
  }

  private UI_Flag(): void {
    const { ui } = this;
    const handbook = ZXUserCardHandBookMgr.Ins;
    const gems = GodWeaponGemFlag.Ins;
    ui.flag_hero.visible = HeroFlag.Ins.GetAllFlag();
    ui.flag_handbook.visible = handbook.GetAllPreFlag();
    ui.flag_totem.visible = TotemFlag.Ins.GetFlag();
    ui.flag_saint.visible = HeroSaintFlag.Ins.GetAllFlag();
    const weaponWaits = GodWeaponFlag.Ins.GetAllFlag() || gems.GetAllFlag() || gems.GetAllComposeFlagFlag() || gems.GetAllHeart();
    // Shards and gems are of no use to a player who cannot unlock god weapons yet.
    ui.flag_artifact.visible = weaponWaits && (hasOpened(Attr.godWeaponsOpen) || unlockingHeroes().length === UNLOCKING_HEROES);
    ui.flagForm.visible = FuncOpen(Func.arena) && (EudemonFlag.Ins.GetFormFlag() || ZxFormMgr.Ins.CheckPKFormLowPower());
    for (const [n, dot] of ui.campFlag.entries())
      dot.visible = this.mENT === BagTab.handbook && HANDBOOK_CAMPS[n] !== ALL_CAMPS && handbook.GetCampPreFlag(HANDBOOK_CAMPS[n]);
    this.redrawCells();
  }

  /** The dots also change when heroes have been given away, in a window above this one or by a late answer. */
  private redrawCells(): void {
    if (this.mENT !== BagTab.heroes) return;
    if (this.shownHeroes.some(({ idCard }) => !ZxCardMgr.Ins.GetCInfo(idCard))) this.PartUI_List();
    else this.mList.allUpdated();
  }

  private OnBtnEnt(tab: BagTab): void {
    if (tab === this.mENT || (tab in TAB_FUNCTIONS && !FuncOpen(TAB_FUNCTIONS[tab], true))) {
      this.PartUI_Buttons();
      return;
    }
    this.mENT = tab;
    this.camps.index = 0;
    this.OnUpdateUI();
  }

  private OnHeroRaised(): void {
    if (this.mENT === BagTab.heroes) this.PartUI_List();
    this.UI_Flag();
  }

  private OnCardAttr({ data }: Heard<'cardAttrChanged'>): void {
    const hero = this.shownHeroes.find(({ CInfo }) => CInfo && CInfo.idCard === data?.idCard);
    const row = hero && this.mList.source.find((cells) => cells.includes(hero));
    hero?.UpdateCInfo();
    if (row) this.mList.itemUpdated(row);
  }

  private OnUserRecord({ data: type }: Heard<'userRecordArrived'>): void {
    if (type === CONTRACT_RECORD && this.mList.length) this.mList.itemUpdated(this.mList.source[0]);
  }
}

const hasOpened = (attribute: number): boolean => !!ZXComAttrMgr.Ins.Query(attribute, 0);

function ownHeroesOf(camp: number): HeroInfo[] {
  const choice = WndChoiceHeroRedFlag.Ins;
  choice.InitArrShow();
  return ownedHeroes(camp, (idCard) => choice.GetSelIdCard(idCard));
}

registerWindow('WndHeroList', WndHeroList, parts);
