import { strGet } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { ResetAnimationGroup } from '#core/ui/animations';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { BtlPKCSReqParam } from '#game/battle/flow/params';
import { s_formation_limit } from '#game/data/tables/s_formation_limit';
import { PowerFormate } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { EudemonFlag } from '#game/flag/eudemon/EudemonFlag';
import { E_Finger_Ani_Type, type WndFinger } from '#game/guide/WndFinger';
import { WndFingerMgr } from '#game/guide/WndFingerMgr';
import type { PlayerInfo } from '#game/model/PlayerInfo';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import type { Heard } from '#game/msg/EventData';
import { Msgh5new } from '#game/msg/Msgh5new';
import { tmpCardParam } from '#game/ui/common/CardParam';
import { setComponentGray } from '#game/ui/common/main/colours';
import { SetLeagueMedalIcon } from '#game/ui/family/league/leagueMedal';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { WND } from '#game/ui/windows';
import { TouchEvents } from '#platform/input/TouchEvent';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import type { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { showBond } from '../bonds/showBond';
import { WndFormGay } from '../bonds/WndFormGay';
import { ALL_CAMPS, ALL_TYPES, cardCandidates, eudemonCandidates, idsOfCamp } from '../lineUp/candidates';
import type { FormData } from '../lineUp/FormData';
import { FieldFamily } from '../lineUp/fieldFamilies';
import { OnLeagueInfo, ownMedalLev } from '../lineUp/leagueBadges';
import { cardSourceOf, type Enemy, type FormCard } from '../lineUp/modes';
import { PlaceDrag } from '../lineUp/PlaceDrag';
import * as placement from '../lineUp/placement';
import { cardPlaces, type Place, showGrid, typesOf } from '../lineUp/places';
import { type LineUpEditor, refreshMarks, showCandidates } from '../lineUp/WndForm_tbl';
import { WndRecommendLineup } from '../recommended/WndRecommendLineup';
import { showStyle } from '../styles/showStyle';
import { WndFormStyle } from '../styles/WndFormStyle';
import { type CSTarget, EnemyPane } from './EnemyPane';
import { editorParts } from './editorParts';
import { EditorTab, FIELD_TABS, lineUpTabsOf, TAB_FUNCTIONS } from './editorTabs';
import { FormDraft } from './FormDraft';
import { battleOf, enemyOf, fightModeOf, isRoadDone } from './fights';

const FIGHT = 550020908;
const SAVE = 550020909;
const TO_OVERVIEW = 320000234;
const AUTO_PLACE = 320000235;
const SAVED = 320009001;
const NOT_SAVED = 320009002;
const OLD_TEAM_FIGHTS = 320009003;
const ENEMY_IS_SHOWN = 10000177;
const NOBODY_PLACED = 440000172;
const NO_EUDEMON_TO_PLACE = 410000505;
const NO_HEROES = 410000512;
const NO_EUDEMONS = 410000513;
const EUDEMONS_LOCKED = 420000242;

const NONE = -1;
const GOD_KINGS = 8;
const PANE_WIDTH = 670;
const ROW_HEIGHT = 120;
const ROW_HEIGHT_WITH_HEALTH = 147;

const campLimitOf = (form: number) => s_formation_limit.Ins.QueryLimit(form);

/** Whether a new player is shown the button for automatic placement, or has his heroes placed for him. */
const helpForNewcomers = () =>
  ZX_GLOBAL.GET_FORM_AUTOSET(ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0), ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.mainLine));

/**
 * The formation editor. In edit mode it saves line-ups; in fight mode it also shows the enemy and starts the battle, both as the
 * mode has registered them in `lineUp/modes.ts`.
 */
export class WndForm extends UIBase<typeof editorParts> implements LineUpEditor {
  static get Ins(): WndForm {
    return singleton(this);
  }

  mIsEudemon = false;
  private draft = new FormDraft();
  private mForFight = false;
  private mMapType = NONE;
  /** Whom the mode fought when the editor opened. */
  private chosen?: Enemy;

  // The candidates
  private mTopCard: readonly FormCard[] = [];
  private mList: readonly number[] = [];
  private mCamp = ALL_CAMPS;
  private mEudemonType = ALL_TYPES;

  private enemy = new EnemyPane(this);
  private mOnceAutoSet = false;
  private mFinger?: WndFinger;
  /** What the player has asked to be saved, until the server has answered. */
  private saving?: FormData;

  private readonly subscriptions = new Subscriptions(this);
  private readonly drag = new PlaceDrag({
    places: () => cardPlaces(this.mFData, this.ui.g_pos, this.ui.card),
    ghost: () => this.ui.pick_card,
    mayPick: ({ data }) => this.CheckOwnSide() && placement.mayChange(data),
    dropped: (from, to) => this.OnPosDrop(from, to),
    tapped: ({ id }) => this.OnSetCard(id),
  });

  Open(form: number, mapType = NONE, isEudemon = false): void {
    this.begin(form, mapType);
    this.mIsEudemon = isEudemon && !this.IsContestTotal;
    UIMgr.Ins.OpenWindow(WND.WndForm);
  }

  OpenForFight(mapType: number = MapType.mainLine, form: number = FormType.main, target?: CSTarget | PlayerInfo): void {
    this.begin(fightModeOf(mapType)?.form ?? form, mapType);
    this.chosen = enemyOf(mapType);
    // Behind the last map nobody waits, so the line-up is only saved.
    this.mForFight = mapType !== MapType.mainLine || !isRoadDone();
    this.enemy = new EnemyPane(this, target);
    UIMgr.Ins.OpenWindow(WND.WndForm);
  }

  OpenPKCS(target: CSTarget): void {
    this.OpenForFight(MapType.csArena, FormType.main, target);
  }

  GetInitForm(): number {
    return this.draft.mInitForm;
  }

  get mFData(): FormData {
    return this.draft.mFData;
  }

  get mForm(): number {
    return this.mFData.eForm;
  }

  get IsContestTotal(): boolean {
    return this.draft.IsContestTotal;
  }

  /** The fields of the overview. */
  get fields(): readonly FormData[] {
    return this.draft.shown;
  }

  /** The tutorial finds a hero in the list by "getCtrl" and his card type. */
  override GetTouchCtrl(...steps: (string | number)[]): UIComponent | undefined {
    if (steps[0] !== 'getCtrl') return super.GetTouchCtrl(...steps);
    const row = this.mList.findIndex((id) => ZxCardMgr.Ins.GetCInfo(id)?.idCardType === Number(steps[1]));
    return row < 0 ? undefined : super.GetTouchCtrl('list_card', row, 'card_head');
  }

  // ---- the window's life

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(ui.btnCamp, (camp) => this.filter(camp, this.mEudemonType));
    this.tap(ui.btnType, (type) => this.filter(this.mCamp, type));
    this.tap(ui.btnStyle, () => this.OnBtnStyle2(NONE));
    this.tap(ui.btnGay, () => this.OnBtnGay2(0));
    this.tap(ui.btnEudemon, () => this.OnBtnEudemon(true));
    this.tap(ui.btnRecommend, () => WndRecommendLineup.Ins.Open(this.mCamp || undefined));
    this.tap(ui.btnAutoSet, () => this.OnBtnAutoSet());
    this.tap(ui.btnEnemy, () => this.OnBtnEnemy());
    this.tap(ui.btnOwn, () => this.OnBtnOwn());
    this.tap(ui.btnEnemyGay, () => WndFormGay.Ins.Open(typesOf(this.enemy.lineUp.cards)));
    this.tap(ui.g_EnemyJob, () => OnLeagueInfo(this.enemy.lineUp.medalLev));
    for (const badge of [ui.btnOwnLeague, ui.g_OwnJob]) this.tap(badge, () => OnLeagueInfo(ownMedalLev()));
    for (const button of [ui.btnSave, ui.btnChallenge]) this.tap(button, () => this.OnBtnSave());
    this.AddCtrlLsn(ui.g_touchPos, this.drag.Begin, TouchEvents.BEGIN, this.drag);
  }

  override OnInit(): void {
    const { ui } = this;
    this.AddObserver(Evt.multiFormationAnswered, this.OnRetContest3v3FormSet);
    this.AddObserver(Evt.formationRead, this.OnRetFormUpdate);
    this.AddObserver(Evt.playerDetailsArrived, this.OnRetEnemyInfo);
    this.AddObserver(Evt.newDay, this.OnDayPass);
    this.subscriptions.onFlag(EudemonFlag.Ins, this.OnFlag);

    ResetAnimationGroup(ui.OwnToEnemy);
    ui.Own.x = 0;
    ui.Enemy.x = PANE_WIDTH;
    ui.btnSave.label = strGet(this.mForFight ? FIGHT : SAVE);
    this.InitTopCard();
    if (helpForNewcomers().finger && !this.mFinger) this.showFinger();
  }

  override OnUpdateUI(): void {
    if (!this.curSkin) return;
    this.PartUI_List();
    this.PartUI_Tab();
    this.PartUI_ShowHied();
    this.PartUI_CampTab();
    this.PartUI_OwnLeague();
    this.PartUI_LineUp(false);
    this.OnFlag();
    if (this.mOnceAutoSet) return;
    this.mOnceAutoSet = true;
    if (helpForNewcomers().do) this.OnBtnAutoSet(false);
  }

  override OnHideWindow(): void {
    fightModeOf(this.mMapType)?.closed?.([...this.mFData.posObj]);
    for (const { drag } of [{ drag: this.drag }, this.ui.compEudemon, this.ui.comp_contest3v3]) drag.Cancel();
    this.reset();
  }

  override OnNeverShown(): void {
    this.reset();
  }

  private begin(form: number, mapType: number): void {
    this.reset();
    this.mMapType = mapType;
    this.draft = new FormDraft(form);
    this.draft.OnInitFData();
  }

  private reset(): void {
    this.draft = new FormDraft();
    this.enemy = new EnemyPane(this);
    this.mForFight = this.mIsEudemon = this.mOnceAutoSet = false;
    this.mMapType = NONE;
    this.chosen = undefined;
    this.mCamp = this.mEudemonType = 0;
    this.saving = undefined;
    this.mTopCard = this.mList = [];
    this.releaseFinger();
  }

  private showFinger(): void {
    this.mFinger = WndFingerMgr.GetNewFinger();
    if (WndFingerMgr.ShowFinger(this.mFinger, this.ui.btnAutoSet, this.ui.g_buttons)) this.mFinger.PlayAni(E_Finger_Ani_Type.RB);
  }

  private releaseFinger(): void {
    WndFingerMgr.DeleteFinger(this.mFinger);
    this.mFinger = undefined;
  }

  // ---- tabs and filters

  OnBtnContestEdit(field: number): void {
    this.turnTo(field, this.draft.family);
  }

  OnBtnEudemon(on: boolean): void {
    if (!FuncOpen(Func.eudemons, true)) return;
    if (this.eudemonsLocked) {
      errorTip_strGet(EUDEMONS_LOCKED);
      return;
    }
    this.mIsEudemon = on;
    this.mCamp = this.firstCamp;
    this.OnUpdateUI();
  }

  private get eudemonsLocked(): boolean {
    return !!cardSourceOf(this.GetInitForm())?.eudemonsLocked?.();
  }

  private OnBtnTab(tab: number): void {
    const { mTab, mEdit3v3Type } = this.draft;
    if (tab === mTab) this.PartUI_Tab();
    else this.turnTo(tab, mEdit3v3Type);
  }

  private turnTo(tab: number, editedFamily: FieldFamily): void {
    this.draft.mTab = tab;
    this.draft.mEdit3v3Type = editedFamily;
    this.draft.OnInitFData();
    this.mIsEudemon &&= !this.IsContestTotal;
    this.InitTopCard();
    this.OnUpdateUI();
  }

  private get firstCamp(): number {
    return campLimitOf(this.draft.family === FieldFamily.voidTower ? this.GetInitForm() : this.mForm)?.[0] ?? ALL_CAMPS;
  }

  private InitTopCard(): void {
    this.mTopCard = cardCandidates(this.mForm, campLimitOf(this.mForm));
    this.mCamp = this.firstCamp;
  }

  private filter(camp: number, eudemonType: number): void {
    this.mCamp = camp;
    this.mEudemonType = eudemonType;
    this.PartUI_CampTab();
    this.PartUI_List();
  }

  private OnDayPass(): void {
    const { mCamp: chosen } = this;
    this.InitTopCard();
    if (this.mayShow(chosen)) this.mCamp = chosen;
    this.OnUpdateUI();
  }

  private mayShow(camp: number): boolean {
    const limit = campLimitOf(this.mForm);
    return camp === GOD_KINGS || !limit || limit.includes(camp);
  }

  // ---- placing

  CheckInTmpForm(id: number): boolean {
    return this.draft.holds(id, this.mIsEudemon);
  }

  CheckShowComb(idCard: number): boolean {
    return this.draft.CheckShowComb(idCard);
  }

  /** Nobody can be placed while the enemy is in view. The player is told so. */
  CheckOwnSide(): boolean {
    if (this.enemy.mTabEnemy) errorTip_strGet(ENEMY_IS_SHOWN);
    return !this.enemy.mTabEnemy;
  }

  /** Places a candidate, or takes him out. */
  OnSetCard(id: number): void {
    if (!this.CheckOwnSide()) return;
    if (this.mIsEudemon) {
      this.OnSetEudemon(id);
      return;
    }
    const { draft, mFData: data } = this;
    const mayJoin = () => placement.CheckCanSetCard(data, id, true);
    const changed = draft.IsContestTotal
      ? placement.toggleCardInFields(draft.shown, id)
      : placement.toggleCard(data, id, draft.savedSiblings, mayJoin) && data;
    if (!changed) return;
    draft.OnSetComb(changed, id, changed.posObj.includes(id));
    this.PartUI_LineUp();
  }

  OnSetEudemon(idEudemon: number, slot = 0): void {
    if (slot) placement.moveEudemon(this.mFData, idEudemon, slot);
    else placement.toggleEudemon(this.mFData, idEudemon, this.draft.savedSiblings, placement.openEudemonSlots());
    this.PartUI_LineUp();
  }

  OnPosDrop(from: Place, to: Place): void {
    if (!placement.exchange(from, to)) return;
    const areTwoFields = from.data !== to.data;
    this.draft.OnSetComb(to.data, from.id, areTwoFields);
    this.draft.OnSetComb(from.data, to.id, areTwoFields);
    this.PartUI_LineUp();
  }

  /** Places the strongest heroes. While a single field is edited, the button leads back to the overview instead. */
  OnBtnAutoSet(fromButton = true): void {
    if (fromButton) this.releaseFinger();
    if (this.draft.isEditingField) {
      this.turnTo(EditorTab.contest, FieldFamily.none);
      return;
    }
    const { mFData: data } = this;
    if (!data.openPositions.length || this.IsContestTotal || !this.CheckOwnSide()) return;
    const completeBefore = data.completeCombinations;
    const fit = this.mTopCard.filter(({ idCard }) => placement.CheckCanSetCard(data, idCard));
    placement.AdjustToStyle(fit, data.posObj, data.style);
    this.draft.OnInitComb(data, completeBefore);
    this.PartUI_LineUp();
  }

  /** Fills the eudemon slots. Unlike every other edit, this one is saved at once. */
  OnBtnAutoEudemon(): void {
    if (!this.mList.length) errorTip_strGet(NO_EUDEMON_TO_PLACE);
    else if (placement.fillEudemons(this.mFData, this.mList, this.draft.savedSiblings, placement.openEudemonSlots())) {
      // The server refuses a line-up without heroes. If they were only taken out here, the saved ones stay.
      const saved = this.mFData.GetArrCardID().length ? undefined : ZxFormMgr.Ins.GetFInfo(this.mForm);
      const { style, posObj } = saved ?? this.mFData;
      Msgh5new.CreateFormSet(Object.assign(this.mFData.Copy(), { style, posObj }).Record).send();
      this.PartUI_LineUp();
    }
  }

  OnBtnContestSwitch(a: number, b: number): void {
    placement.exchangeLineUps(this.fields[a], this.fields[b]);
    this.PartUI_LineUp();
  }

  OnBtnGay2(field: number): void {
    WndFormGay.Ins.Open(this.fields[field].arrCardType);
  }

  /** `field` is -1 if the tab has only one formation. */
  OnBtnStyle2(field: number): void {
    if (placement.mayChange(this.draft.mArrFData[Math.max(field, 0)])) WndFormStyle.Ins.Open(this.GetFormStyle(field), WND.WndForm, field);
  }

  GetFormStyle(field: number): number {
    return this.draft.mArrFData[Math.max(field, 0)].style;
  }

  OnSetStyle(style: number, field: number): void {
    placement.changeStyle(this.draft.mArrFData[Math.max(field, 0)], style);
    this.PartUI_LineUp();
  }

  // ---- saving and fighting

  OnBtnSave(): void {
    const { mFData: data } = this;
    const needsHero = this.mForFight || ZX_GLOBAL.OFF_FORM_TIP.includes(data.eForm);
    if (this.IsContestTotal) Msgh5new.CreateContest3v3FormSet(this.fields.map((field) => field.Record)).send();
    else if (needsHero && !data.GetArrCardID().length) errorTip_strGet(NOBODY_PLACED);
    else if (this.mForFight) this.fight();
    else if (Msgh5new.CreateFormSet(data.Record).send()) this.saving = data.Copy();
  }

  private fight(): void {
    const { isChanged } = this.mFData;
    if (isChanged) Msgh5new.CreateFormSet(this.mFData.Record).send();
    const target = this.mMapType === MapType.csArena ? this.enemy.mCSTarget : undefined;
    const battle = target ? Object.assign(new BtlPKCSReqParam(), { idTarget: target.id }) : battleOf(this.mMapType, this.opponent?.id);
    if (!battle && fightModeOf(this.mMapType)?.battle) return;
    this.SimpleClose();
    if (!battle) return;
    // If this battle has already begun behind the editor, it is shown as it is, with the old team.
    const running = BtlTypeMgr.Ins.GetBtlByParam(battle);
    const shown = BtlTypeMgr.Ins.ReqBtl(battle);
    if (isChanged && running && shown === running) errorTip_strGet(OLD_TEAM_FIGHTS);
  }

  /** The event tells which formation has arrived. After a refusal that is the old one, which differs from what was to be saved. */
  private OnRetFormUpdate({ data: form }: Heard<'formationRead'>): void {
    if (this.saving && this.saving.eForm === form) {
      this.tellSaved(!this.saving.isChanged);
      this.saving = undefined;
    }
    refreshMarks(this.ui.list_card);
    this.OnFlag();
  }

  private OnRetContest3v3FormSet({ data: ok }: Heard<'multiFormationAnswered'>): void {
    this.tellSaved(!!ok);
  }

  private tellSaved(ok: boolean): void {
    if (ok) successTip_strGet(SAVED);
    else errorTip_strGet(NOT_SAVED);
  }

  // ---- the enemy

  /**
   * For whom the player lines up. If somebody else has beaten him or taken his place meanwhile, the server refuses the battle, and nobody is
   * fought unasked. On the main line, battles behind the editor go on to further maps.
   */
  private get opponent(): Enemy | undefined {
    return this.mMapType === MapType.mainLine ? enemyOf(this.mMapType) : this.chosen;
  }

  private OnBtnEnemy(): void {
    this.enemy.SlideIn(this.opponent);
    this.PartUI_ShowHied();
  }

  private OnBtnOwn(): void {
    this.enemy.SlideOut();
    this.PartUI_ShowHied();
  }

  private OnRetEnemyInfo({ data: id }: Heard<'playerDetailsArrived'>): void {
    if (id === this.enemy.mTargetID) this.enemy.PartUI_Pos_Enemy();
  }

  // ---- drawing

  private PartUI_List(): void {
    const { ui } = this;
    this.mList = this.mIsEudemon ? eudemonCandidates(this.mEudemonType) : idsOfCamp(this.mTopCard, this.mCamp);
    const { layout } = ui.list_card;
    if (layout instanceof TileLayout) layout.rowHeight = cardSourceOf(this.mForm) ? ROW_HEIGHT_WITH_HEALTH : ROW_HEIGHT;
    showCandidates(ui.list_card, this, this.mList);
    visible(ui.no_card, !this.mList.length);
    ui.descNoCard.text = strGet(this.mIsEudemon ? NO_EUDEMONS : NO_HEROES);
  }

  private PartUI_Tab(): void {
    const { ui, draft } = this;
    const texts = draft.isEditingField
      ? FIELD_TABS.slice(0, draft.fieldKinds.length)
      : lineUpTabsOf(draft.mInitForm, this.mMapType, this.mForFight);
    visible(ui.g_tab, texts.length > 0);
    for (const [n, tab] of ui.btnTab.entries()) {
      const isOffered = n < texts.length && (draft.isEditingField || FuncOpen(TAB_FUNCTIONS[n] ?? 0));
      for (const part of [tab, ui.gTab[n]]) visible(part, isOffered);
      if (isOffered) tab.label = strGet(texts[n]);
    }
    selectOnly(ui.btnTab, draft.mTab);
  }

  /** Shows the two sides, the eudemon panel or the overview, each with its buttons. */
  private PartUI_ShowHied(): void {
    const { ui } = this;
    const showsSides = !this.IsContestTotal && !this.mIsEudemon;
    visible(ui.g_sides, showsSides);
    visible(ui.compEudemon, this.mIsEudemon);
    if (this.mIsEudemon) ui.compEudemon.ui.btnSave.label = ui.btnSave.label;
    visible(ui.comp_contest3v3, this.IsContestTotal);
    visible(ui.g_buttons, showsSides);
    visible(ui.g_eudemon, this.mMapType !== MapType.yearEudemonBoss);
    visible(ui.btnEnemy, this.mForFight);
    visible(ui.btnSave, !this.enemy.mTabEnemy);
    visible(ui.btnChallenge, this.enemy.mTabEnemy);
  }

  private PartUI_CampTab(): void {
    const { ui, mIsEudemon } = this;
    const isRoguelike = this.GetInitForm() === FormType.roguelike;
    const hasNoChoice = isRoguelike || this.draft.family === FieldFamily.voidTower;
    visible(ui.gBtnCamp, !mIsEudemon && !hasNoChoice);
    visible(ui.alone, !mIsEudemon && hasNoChoice);
    visible(ui.gBtnType, mIsEudemon);
    selectOnly(ui.btnType, this.mEudemonType);
    selectOnly(ui.btnCamp, this.mCamp);
    for (const [camp, tab] of ui.btnCamp.entries()) {
      tab.enabled = this.mayShow(camp);
      setComponentGray(tab, !tab.enabled);
    }
  }

  private PartUI_OwnLeague(): void {
    const { ui } = this;
    const counts = this.GetInitForm() !== FormType.roguelike;
    SetLeagueMedalIcon(ownMedalLev(), ui.ownJobIcon, ui.g_OwnJob);
    visible(ui.g_OwnJob, counts && ownMedalLev() > 0);
    visible(ui.btnOwnLeague, counts && !ownMedalLev());
  }

  /** Draws everything that depends on who stands where. */
  private PartUI_LineUp(animate = true): void {
    const { ui } = this;
    if (!this.curSkin) return;
    if (this.IsContestTotal) this.PartUI_Contest3v3();
    else if (this.mIsEudemon) ui.compEudemon.Refresh();
    else this.PartUI_Pos(animate);
    refreshMarks(ui.list_card);
  }

  private PartUI_Contest3v3(): void {
    this.ui.comp_contest3v3.Refresh();
  }

  private PartUI_Pos(animate: boolean): void {
    const { ui, mFData: data } = this;
    ui.btnAutoSet.label = strGet(this.draft.isEditingField ? TO_OVERVIEW : AUTO_PLACE);
    showGrid(data, ui.g_pos, ui.card);
    ui.battle_power.text = PowerFormate(this.mMapType === MapType.yearEudemonBoss ? barePowerOf(data) : data.power);
    showStyle(ui.btnStyle, data.style);
    showBond(ui.btnGay, data.arrCardType, animate);
  }

  private OnFlag(): void {
    const { ui, draft } = this;
    const hasRoom = (form: number) => EudemonFlag.Ins.SetFormFlag(form);
    visible(ui.flagForm, !draft.IsContestTotal && !this.eudemonsLocked && !placement.isWon(this.mFData) && hasRoom(this.mForm));
    visible(ui.flagTab[EditorTab.own], !draft.isEditingField && !draft.IsContestTotal && hasRoom(draft.mInitForm));
    visible(ui.flagTab[EditorTab.defence], !draft.isEditingField && (hasRoom(FormType.defence) || ZxFormMgr.Ins.CheckPKFormLowPower()));
  }
}

/** The power that the heroes would have by level and star alone. */
function barePowerOf({ cards }: FormData): number {
  return cards.reduce((sum, { idCard, idCardType, u8Lev, u32Star }) => {
    const hero = Object.assign(tmpCardParam.get(), { idCard, idCardType });
    return sum + hero.SetAttr(u8Lev, u32Star).nBattlePower;
  }, 0);
}

registerWindow('WndForm', WndForm, editorParts, { need_black: true });
