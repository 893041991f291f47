import { strGet } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { BtlNormalReqParam } from '#game/battle/flow/params';
import { EndType } from '#game/battle/flow/phases';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { PowerFormate } from '#game/data/text/numberTexts';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import type { PlayerInfo } from '#game/model/PlayerInfo';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import type { Heard } from '#game/msg/EventData';
import { Msgh5new } from '#game/msg/Msgh5new';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { MsgVD } from '#game/msg/MsgVD';
import { SetUserNameWithGrowthVip, setComponentGray } from '#game/ui/common/main/colours';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { SetLeagueMedalIcon } from '#game/ui/family/league/leagueMedal';
import { getWnd } from '#game/ui/getWnd';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { TouchEvents } from '#platform/input/TouchEvent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { showBond } from '../bonds/showBond';
import { ALL_CAMPS, ALL_TYPES, cardCandidates, eudemonCandidates, idsOfCamp } from '../lineUp/candidates';
import { FormData } from '../lineUp/FormData';
import { type FieldFamily, kindsOf } from '../lineUp/fieldFamilies';
import { OnLeagueInfo, ownMedalLev } from '../lineUp/leagueBadges';
import { PlaceDrag } from '../lineUp/PlaceDrag';
import * as placement from '../lineUp/placement';
import { cardPlaces, eudemonPlaces, type Place, showEnemyGrid, showGrid, showPlaces, typesOf } from '../lineUp/places';
import { type LineUpEditor, refreshMarks, showCandidates } from '../lineUp/WndForm_tbl';
import { showStyle } from '../styles/showStyle';
import { ENEMY, type fieldFormParts, OWN } from './fieldFormParts';

const FIGHT = 550020908;
const SAVED = 320009001;
const NOT_SAVED = 320009002;
const WON = 440000170;
const NOBODY_PLACED = 440000172;
const REALLY_GIVE_UP = 440000173;
const FIGHT_WITHOUT_EUDEMONS = 440000176;
const FIRST_SLOT_EMPTY = 410000519;

const WON_MARK = 'ywbg720_3_png';
const TO_EUDEMONS = 'ywwd366_1_png';
const TO_HEROES = 'ywwd366_2_png';

/** A reason for the end of a battle: the player has given up the whole map. */
const MAP_GIVEN_UP = 1;

/** What differs between the windows for maps of several fields. */
export interface FieldMode {
  readonly window: number;
  readonly mapType: number;
  readonly family: FieldFamily;
  readonly hasCampFilter: boolean;
  fieldsOf(map: number): number;
  /** Shows all fields of the map side by side. */
  openOverview(map: number, firstKind: number): void;
}

/**
 * Lines up all fields of a map that is won field by field, shows the enemy of each, and starts its battle. The server remembers
 * which fields are won until the map is won or given up; those keep their line-ups.
 */
export abstract class MultiFieldForm extends UIBase<typeof fieldFormParts> implements LineUpEditor {
  protected abstract readonly mode: FieldMode;

  mIsEudemon = false;
  private mMap = 0;
  /** The formation of each field, as the player changes it. */
  private mArrFData: FormData[] = [];
  private mTab = 0;
  private mCamp = ALL_CAMPS;
  private mEType = ALL_TYPES;
  /** Whether the map has been given up. */
  private mExitFlag = false;
  /** Whether the player has only asked to save, and waits to hear how it went. */
  private isSaving = false;

  private readonly drag = new PlaceDrag({
    places: () => this.places(),
    ghost: () => this.ui.tmp,
    mayPick: () => placement.mayChange(this.mFData),
    dropped: (from, to) => this.OnDrop(from, to),
    tapped: ({ id }) => this.OnSetCard(id),
  });

  /** Opens the window at this field, or by default at the first one that is still to be won. */
  Open(map: number, field?: number): void {
    this.ReloginClearData();
    this.mMap = map;
    this.InitData();
    this.mTab = field !== undefined && this.mArrFData[field] ? field : this.firstOpenField();
    UIMgr.Ins.OpenWindow(this.mode.window);
  }

  /** Whether the player may leave. In the middle of a map he is asked first. If he gives the map up, `leave` and `then` run. */
  CheckEnd(leave?: () => void, then?: () => void): boolean {
    const { window } = this.mode;
    const isOpen = !!UIMgr.Ins.QuerySkin(window) && !UIMgr.Ins.IsInClosed(window);
    if (this.mExitFlag || !(this.shownBattle() || (isOpen && this.wonFields))) return true;
    const confirmed = () => {
      this.giveUp();
      leave?.();
      then?.();
    };
    askThen(strGet(REALLY_GIVE_UP), confirmed);
    return false;
  }

  override SimpleClose(): void {
    const close = () => UIMgr.Ins.CloseWindow(this.mode.window);
    if (this.CheckEnd(close)) close();
  }

  // ---- the fields

  get mFData(): FormData {
    return this.mArrFData[this.mTab] ?? new FormData();
  }

  get mForm(): number {
    return this.mFData.eForm;
  }

  /** Whether the current field is won. */
  get FieldPass(): boolean {
    return this.isWon(this.mTab);
  }

  GetFData(field: number): FormData | undefined {
    return this.mArrFData[field];
  }

  GetStyle(field: number): number {
    return this.GetFData(field)?.style ?? 0;
  }

  OnSetStyle(style: number, field: number): void {
    const data = this.GetFData(field);
    if (!data) return;
    placement.changeStyle(data, style);
    this.PartUI_MyForm(true);
  }

  SwitchForm(a: number, b: number): void {
    const [first, second] = [this.GetFData(a), this.GetFData(b)];
    if (first && second) placement.exchangeLineUps(first, second);
  }

  private InitData(): void {
    const kinds = kindsOf(this.mode.family).slice(0, this.mode.fieldsOf(this.mMap));
    this.mArrFData = kinds.map((kind) => new FormData(kind));
    for (const data of this.mArrFData) data.Load(data.eForm);
  }

  private get otherFields(): FormData[] {
    return this.mArrFData.filter((data) => data !== this.mFData);
  }

  /** The fields of the map that are won: a bit for each. */
  private get wonFields(): number {
    return ZXActivityMapMgr.Ins.GetInfo(this.mode.mapType)?.nMultiFieldFlag ?? 0;
  }

  private isWon(field: number): boolean {
    const data = this.GetFData(field);
    return !!data && placement.isWon(data);
  }

  private firstOpenField(): number {
    const field = this.mArrFData.findIndex((_data, index) => !this.isWon(index));
    return Math.max(field, 0);
  }

  // ---- the window's life

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTab, (field) => this.OnBtnTab(field));
    this.tap(ui.btnCamp, (camp) => this.filter(camp, this.mEType));
    this.tap(ui.btnType, (type) => this.filter(this.mCamp, type));
    this.tap(ui.btnEudemon, () => this.OnBtnEudemon());
    this.tap(ui.btnGay, (side) => this.OnBtnGay(side));
    this.tap(ui.btnStyle, () => this.OnBtnStyle());
    this.tap(ui.btnLeague1, () => OnLeagueInfo(0));
    this.tap(ui.gJob, (side) => OnLeagueInfo(side === OWN ? ownMedalLev() : (this.enemy?.medalLev ?? 0)));
    this.tap(ui.btn3v3, () => this.mode.openOverview(this.mMap, kindsOf(this.mode.family)[0]));
    this.tap(ui.btnSave, () => this.SendForm());
    this.tap(ui.btnFight, () => this.OnBtnFight());
    for (const pane of [ui.gTouch, ui.gEudemon]) this.AddCtrlLsn(pane, this.drag.Begin, TouchEvents.BEGIN, this.drag);
  }

  override OnInit(): void {
    this.AddObserver(Evt.playerDetailsArrived, this.OnRetEnemyInfo);
    this.AddObserver(Evt.mapProgressChanged, this.UpdMap);
    this.AddObserver(Evt.multiFormationAnswered, this.OnRetFormSet);
  }

  override OnUpdateUI(): void {
    if (!this.curSkin) return;
    this.PartUI_Map();
    this.Refresh();
    this.PartUI_MyForm();
    this.PartUI_Enemy();
    if (!this.enemy) MsgT7VQ2.CreateUserDetailInfoReq(this.mMap, this.mForm, E_QUERY_INFO_TYPE.eQIT_MAP, 0, this.mTab + 1).send();
  }

  override OnHideWindow(): void {
    this.drag.Cancel();
  }

  ReloginClearData(): void {
    this.mArrFData = [];
    this.mMap = this.mTab = this.mCamp = this.mEType = 0;
    this.mIsEudemon = this.mExitFlag = this.isSaving = false;
  }

  /** The event tells the map types whose progress has changed. */
  private UpdMap({ data: mapTypes }: Heard<'mapProgressChanged'>): void {
    const { mapType, window } = this.mode;
    if (!mapTypes?.includes(mapType)) return;
    if (ZXActivityMapMgr.Ins.GetInfo(mapType)?.nCurMap === this.mMap && !this.wonFields) UIMgr.Ins.CloseWindow(window);
    // Energy that returns is progress, too. It does not take the player away from a field that he is lining up.
    else if (this.FieldPass) this.OnBtnTab(this.firstOpenField());
    else this.PartUI_Map();
  }

  private OnRetEnemyInfo({ data: id }: Heard<'playerDetailsArrived'>): void {
    if (id === this.mMap) this.PartUI_Enemy();
  }

  private OnRetFormSet({ data: ok }: Heard<'multiFormationAnswered'>): void {
    if (!ok) errorTip_strGet(NOT_SAVED);
    else if (this.isSaving) successTip_strGet(SAVED);
    this.isSaving = false;
  }

  // ---- choosing and placing

  private OnBtnTab(field: number): void {
    this.mTab = field;
    this.OnUpdateUI();
  }

  private filter(camp: number, eudemonType: number): void {
    this.mCamp = camp;
    this.mEType = eudemonType;
    this.Refresh();
  }

  private OnBtnEudemon(): void {
    this.mIsEudemon = !this.mIsEudemon;
    this.Refresh();
    this.PartUI_MyForm();
  }

  private OnBtnStyle(): void {
    if (placement.mayChange(this.mFData)) getWnd('WndFormStyle').Open(this.mFData.style, this.mode.window, this.mTab);
  }

  private OnBtnGay(side: number): void {
    getWnd('WndFormGay').Open(side === OWN ? this.mFData.arrCardType : typesOf(this.enemy?.CardList ?? []));
  }

  CheckInTmpForm(id: number): boolean {
    return this.idsOf(this.mFData).includes(id);
  }

  CheckLocked(id: number): boolean {
    return this.otherFields.some((data) => this.idsOf(data).includes(id));
  }

  CheckShowComb(idCard: number): boolean {
    return placement.joinsCombination(this.mFData, idCard);
  }

  /** Places a candidate on the current field, or takes him out. */
  OnSetCard(id: number): void {
    if (this.mIsEudemon) this.OnSetEudemon(id);
    else if (placement.toggleCard(this.mFData, id, this.otherFields)) this.OnSetComb(this.mFData);
  }

  OnSetEudemon(idEudemon: number, slot = 0): void {
    if (slot) placement.moveEudemon(this.mFData, idEudemon, slot);
    else placement.toggleEudemon(this.mFData, idEudemon, this.otherFields, placement.EUDEMON_SLOTS);
    this.PartUI_MyForm();
  }

  private OnDrop(from: Place, to: Place): void {
    if (this.mIsEudemon) {
      this.OnSetEudemon(from.id, to.index);
      return;
    }
    if (placement.exchange(from, to)) this.OnSetComb(this.mFData);
  }

  private OnSetComb(data: FormData): void {
    data.Recount();
    this.PartUI_MyForm(true);
  }

  private idsOf(data: FormData): readonly number[] {
    return this.mIsEudemon ? data.posEudemon : data.posObj;
  }

  private places(): Place[] {
    const { ui, mFData: data } = this;
    return this.mIsEudemon ? eudemonPlaces(data, ui.eudemonFrames, ui.eudemon) : cardPlaces(data, ui.ownFrames, ui.ownHeads);
  }

  // ---- saving, fighting, giving up

  /** Saves the fields that have changed. */
  SendForm(): void {
    if (!this.checkHasHero()) return;
    this.isSaving = this.sendChanged();
    if (!this.mArrFData.some((data) => data.isChanged)) successTip_strGet(SAVED);
  }

  OnBtnFight(): void {
    if (this.FieldPass) return;
    const headless = this.mArrFData.findIndex((data) => !placement.isWon(data) && !data.posEudemon[1] && data.posEudemon.some((id) => id));
    if (headless >= 0) {
      errorTip_strFormat(FIRST_SLOT_EMPTY, headless + 1);
      return;
    }
    for (const data of this.mArrFData) placement.packEudemons(data);
    this.PartUI_MyForm();
    if (!this.checkHasHero()) return;
    if (!this.mArrFData.some((data) => this.couldTakeEudemon(data))) this.start();
    else askThen(strGet(FIGHT_WITHOUT_EUDEMONS), () => this.start());
  }

  private start(): void {
    this.sendChanged();
    BtlTypeMgr.Ins.ReqBtl(Object.assign(new BtlNormalReqParam(), { mapId: this.mMap, field: this.mTab + 1 }));
  }

  private checkHasHero(): boolean {
    const hasHero = this.mFData.GetArrCardID().length > 0;
    if (!hasHero) errorTip_strGet(NOBODY_PLACED);
    return hasHero;
  }

  /** Sends the fields that have changed. Returns whether there were any. */
  private sendChanged(): boolean {
    const changed = this.mArrFData.filter((data) => data.isChanged).map((data) => data.Record);
    return changed.length > 0 && Msgh5new.CreateContest3v3FormSet(changed).send();
  }

  /** Whether the field, which is still to be won, has an empty slot, and the player has a eudemon that stands in no field. */
  private couldTakeEudemon(field: FormData): boolean {
    const placed = this.mArrFData.flatMap((data) => data.posEudemon).filter((id) => id !== 0);
    return !placement.isWon(field) && field.posEudemon.includes(0, 1) && ZxEudemonMgr.Ins.GetEudemonObj().size > placed.length;
  }

  /** The battle on the screen, if it is fought on a map of this mode and is no replay. */
  private shownBattle(): BtlTypeBase | undefined {
    const battle = BattleMgr.Ins.GetBtlType();
    const map = s_sgmap.Ins.Query(battle?.Data.GetData(Slot.map) ?? 0);
    return map?.sk_activity_type === this.mode.mapType && !battle?.Data.GetData(Slot.report) ? battle : undefined;
  }

  private giveUp(): void {
    this.mExitFlag = true;
    MsgVD.CreateCancelMultiFieldMapReq(this.mode.mapType).send();
    const battle = this.shownBattle();
    if (!battle) return;
    battle.GetPhaRes().SetEEndType(EndType.left);
    battle.Data.SetData(Slot.exitReason, MAP_GIVEN_UP);
    BtlTypeMgr.Ins.SkipBtl(battle);
    getWnd('WndBattleInfo').UpdBattleEnd();
  }

  // ---- drawing

  /** Shows the candidates and their filters. */
  Refresh(): void {
    const { ui, mIsEudemon } = this;
    const { hasCampFilter } = this.mode;
    visible(ui.gCamp, !mIsEudemon && hasCampFilter);
    visible(ui.alone, !mIsEudemon && !hasCampFilter);
    visible(ui.gType, mIsEudemon);
    selectOnly(ui.btnCamp, this.mCamp);
    selectOnly(ui.btnType, this.mEType);
    const ids = mIsEudemon ? eudemonCandidates(this.mEType) : idsOfCamp(cardCandidates(this.mForm), this.mCamp);
    showCandidates(ui.DataList, this, ids);
    visible(ui.g_none, !ids.length);
  }

  /** Redraws the player's own formation. With `animate`, a new bond flashes. */
  PartUI_MyForm(animate = false): void {
    const { ui, mFData: data, mIsEudemon } = this;
    const player = ZXComAttrMgr.Ins;
    SetUserNameWithGrowthVip(ui.name[OWN], player.Query(Attr.roleName, ''), player.Query(Attr.growthVipLevel, 0));
    SetLeagueMedalIcon(ownMedalLev(), ui.imgJob[OWN], ui.gJob[OWN]);
    visible(ui.btnLeague1, !ownMedalLev());
    ui.power[OWN].text = PowerFormate(data.power);
    showBond(ui.btnGay[OWN], data.arrCardType, animate);
    showStyle(ui.btnStyle, data.style);
    visible(ui.btnStyle, !mIsEudemon);

    visible(ui.gCard, !mIsEudemon);
    visible(ui.gEudemon, mIsEudemon);
    if (mIsEudemon) showPlaces(this.places());
    else showGrid(data, ui.ownFrames, ui.ownHeads);
    ui.btnEudemon.icon = mIsEudemon ? TO_HEROES : TO_EUDEMONS;
    visible(ui.flagEudemon, !mIsEudemon && this.couldTakeEudemon(data));
    refreshMarks(ui.DataList);
  }

  private PartUI_Map(): void {
    const { ui, FieldPass: isWon } = this;
    ui.mapName.text = s_sgmap.Ins.Query(this.mMap)?.sk_name ?? '';
    for (const [field, tab] of ui.btnTab.entries()) {
      visible(tab, field < this.mArrFData.length);
      tab.icon = this.isWon(field) ? WON_MARK : undefined;
    }
    selectOnly(ui.btnTab, this.mTab);
    ui.btnFight.label = strGet(isWon ? WON : FIGHT);
    ui.btnFight.enabled = !isWon;
    setComponentGray(ui.btnFight, isWon);
  }

  private get enemy(): PlayerInfo | undefined {
    return ZXPlayerMgr.Ins.QueryPlayer(this.mMap, this.mForm);
  }

  private PartUI_Enemy(): void {
    const { ui } = this;
    const { CardList: cards = [], name = '', growthVip, power = 0, medalLev = 0 } = this.enemy ?? {};
    showEnemyGrid(cards, ui.enemyFrames, ui.enemyHeads);
    showBond(ui.btnGay[ENEMY], typesOf(cards));
    ui.power[ENEMY].text = PowerFormate(power);
    SetUserNameWithGrowthVip(ui.name[ENEMY], name, growthVip);
    SetLeagueMedalIcon(medalLev, ui.imgJob[ENEMY], ui.gJob[ENEMY]);
  }
}
