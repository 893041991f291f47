import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { forgetTouch, ListAlign, MoveListFocus } from '#core/ui/listFocus';
import { rowsOf } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BtlKind } from '#game/battle/flow/BtlKind';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ElementTowerFlag } from '#game/flag/pve/ElementTowerFlag';
import type { Heard } from '#game/msg/EventData';
import { Msgh5new } from '#game/msg/Msgh5new';
import { MainCommon } from '#game/ui/common/MainCommon';
import { openRules } from '#game/ui/common/openTips';
import { getWnd } from '#game/ui/getWnd';
import { ResKind } from '#game/ui/hub/result/ResKind';
import { isWin } from '#game/ui/hub/result/resultTexts';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Tween } from '#platform/tween/Tween';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { AchieveGroup } from '#wire/AchieveGroup';
import { Evt } from '#wire/Evt';
import { WndClearanceReward } from '../clearance/WndClearanceReward';
import { badgeParts, showClearanceBadge } from '../parts/clearanceBadge';
import { godKingParts, openGodKingTemple, showGodKingPanel } from '../parts/godKingPanel';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';
import { openingOf } from './opening';
import { towerOfType } from './towers';
import { WndElementTowerEntrance } from './WndElementTowerEntrance';
import type { ElementFloor } from './WndElementTowerTbl';
import { GROUND, WndElementTowerTbl } from './WndElementTowerTbl';

const RULES = 10000334;
const NOBODY = 20003607;
const FLOOR_REACHED = 21999986;
/** How many floors a phone's screen shows. Taller screens show a part of the next one too. */
const FLOORS_IN_VIEW = 3;
const TOP_PLACES = 3;

const parts = {
  ...badgeParts,
  ...godKingParts,
  title: Label,
  DataList: rows(WndElementTowerTbl),
  top_name: each(Label, 1, TOP_PLACES),
  top_num: each(Label, 1, TOP_PLACES),
  btnDtl: Button,
  btnTips: Button,
};

/** One element tower: its floors, the best three climbers and the next clearance reward. */
export class WndElementTower extends UIBase<typeof parts> {
  static get Ins(): WndElementTower {
    return singleton(this);
  }

  private mCurActType = 0;
  private readonly mArrShow = new ArrayCollection<ElementFloor>();
  /** The floor that has just been won. It is forgotten when the list is filled again. */
  private mPassFloor?: WndElementTowerTbl;
  private readonly subscriptions = new Subscriptions(this);

  /** If a battle of the tower is running, this returns to it instead. */
  OpenWindow(mapType: number): void {
    if (!mapType) return;
    const battle = BtlTypeMgr.Ins.GetBtlByType(mapType, BtlKind.normal);
    if (battle) {
      BtlTypeMgr.Ins.ContinueBtl(battle);
      return;
    }
    this.mCurActType = mapType;
    UIMgr.Ins.OpenWindow(WND.WndElementTower);
  }

  /** The tower that is shown; 0 while the window is closed. */
  get CurActMapType(): number {
    return this.mCurActType;
  }

  /** The achievement type of a tower's clearance steps. -1 stands for the tower that is shown. */
  GetCurAchiType(mapType = -1): number {
    return towerOfType(mapType === -1 ? this.mCurActType : mapType).achieveType;
  }

  GetCurTopTenzType(): number {
    return towerOfType(this.mCurActType).topType;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.DataList.dataProvider = this.mArrShow;
    this.tap(ui.btnDtl, () => getWnd('WndToptenzAll').OpenFor(this.GetCurTopTenzType()));
    this.tap(ui.btnTips, () => openRules(RULES));
    this.tap(ui.g_Spe, () => WndClearanceReward.Ins.Open(this.GetCurAchiType()));
    this.tap(ui.btnGodKingTemple, openGodKingTemple);
  }

  override OnInit(): void {
    this.AddObserver(Evt.towerMonstersArrived, this.OnRetMonsterInfo);
    this.AddObserver(Evt.battleResultClosed, this.OnResultClosed);
    this.AddObserver(Evt.rankingArrived, this.PartUI_Top);
    for (const redraw of [this.PartUI_GodKingTemple, this.PartUI_AwardAch]) this.AddObserver(Evt.mapProgressChanged, redraw);
    this.subscriptions.onGroup(AchieveGroup.towerClearance, this.PartUI_AwardAch);
    this.subscriptions.onFlag(ElementTowerFlag.Ins, this.OnFlag);
    this.mPassFloor = undefined;
    this.subscriptions.every(SECOND_MS, this.OnTimer);
  }

  override AskServer(): void {
    this.ReqMonsterInfo();
    ZXToptenzMgr.Ins.UpdateData(this.GetCurTopTenzType(), 0, TOP_PLACES);
  }

  override OnUpdateUI(): void {
    this.ui.title.text = s_activity_map.Ins.QueryName(this.mCurActType);
    this.PartUI_Top();
    this.PartUI_AwardAch();
    this.PartUI_GodKingTemple();
    this.OnTimer();
  }

  override OnHideWindow(): void {
    Tween.removeTweens(this.ui.DataList);
    this.mArrShow.removeAll();
    this.mPassFloor = undefined;
    this.mCurActType = 0;
  }

  ReloginClearData(): void {
    this.mCurActType = 0;
  }

  // ---- floors

  private get passed(): number {
    return ZXActivityMapMgr.Ins.GetPassMapbyAType(this.mCurActType);
  }

  private floorOf(mapId: number): WndElementTowerTbl | undefined {
    return rowsOf(this.ui.DataList, WndElementTowerTbl).find((floor) => floor.mapId === mapId);
  }

  /** Requests the floors around the next one; the answer fills the list. Near the top, they are the last floors of the tower. */
  private ReqMonsterInfo(): void {
    const count = ZX_GLOBAL.ELEMENT_TOWER_SHOW_NUM;
    const last = s_sgmap.Ins.GetEndMapId(this.mCurActType);
    if (!last) return;
    const first = Math.min(this.passed, last - count);
    Msgh5new.QueryMonsterReq(first, first + count).send();
  }

  private OnRetMonsterInfo({ data }: Heard<'towerMonstersArrived'>): void {
    const floors: ElementFloor[] = data.filter(({ mapId }) => s_sgmap.Ins.Query(mapId)?.sk_activity_type === this.mCurActType);
    if (!floors.length) return;
    floors.sort((a, b) => b.mapId - a.mapId);
    if (this.passed < s_sgmap.Ins.GetBeginMapId(this.mCurActType)) floors.push(GROUND);
    this.mArrShow.source = floors;
    // The lowest row in view is the last floor passed. Near the top there are more passed floors below it.
    const belowNext = floors.findIndex(({ mapId }) => mapId <= this.passed);
    const lowest = belowNext < 0 ? floors.length - 1 : belowNext;
    MoveListFocus(this.ui.DataList, lowest, ZX_GLOBAL.ElEMENT_TOWER_TBL_HEIGHT, ListAlign.END, true);
    this.mPassFloor?.PlayShow();
    this.mPassFloor = undefined;
  }

  /** The number of tries may have changed. */
  private OnFlag(): void {
    this.floorOf(this.passed + 1)?.PartUI_Tries();
  }

  // ---- from one floor to the next

  /** Called when a floor has been won. The view moves up once the player has closed the result. */
  OnBattleWind(mapId: number): void {
    this.mPassFloor = this.floorOf(mapId);
    this.mPassFloor?.HideMonster();
  }

  /** Moves the view up by one floor. `mapId` is the floor that has just been unlocked. */
  FloorSlide(mapId: number): void {
    const isOwn = s_sgmap.Ins.Query(mapId)?.sk_activity_type === this.mCurActType;
    if (!isOwn) return;
    if (mapId + this.mArrShow.length - FLOORS_IN_VIEW >= s_sgmap.Ins.GetEndMapId(this.mCurActType)) {
      this.ReqMonsterInfo();
      return;
    }
    const scrollV = ZX_GLOBAL.ELEMENT_TOWER_SHOW_NUM * ZX_GLOBAL.TRIAL_TOWER_TBL_SKIN_HEIGHT - this.ui.DataList.height;
    Tween.get(this.ui.DataList)
      .to({ scrollV }, ZX_GLOBAL.ElEMENT_TOWER_ENTER_NEXT_FLOOR_DELAY)
      .call(() => this.ReqMonsterInfo());
  }

  private OnResultClosed({ data: result }: Heard<'battleResultClosed'>): void {
    ZXToptenzMgr.Ins.UpdateData(this.GetCurTopTenzType(), 0, TOP_PLACES, true);
    if (result?.base_Type === ResKind.elementTower && isWin(result) && !result.base_bHelp) this.EnterNextFloor(result.base_MapID);
  }

  private EnterNextFloor(mapId: number): void {
    // The player has touched the list to fight. Now the tower leads him on.
    forgetTouch(this.ui.DataList);
    const won = this.floorOf(mapId);
    if (won) won.SetPass(() => this.unlock(mapId + 1));
    else this.ReqMonsterInfo();
  }

  /** The list may not have a row for the floor: at the top of the tower, or because a slow device has not made it yet. */
  private unlock(mapId: number): void {
    const floor = this.floorOf(mapId);
    if (floor) floor.SetUnlock();
    else this.ReqMonsterInfo();
  }

  // ---- panels

  private PartUI_Top(): void {
    for (const [place, name] of this.ui.top_name.entries()) {
      const entry = ZXToptenzMgr.Ins.GetTUInfo(this.GetCurTopTenzType(), place);
      MainCommon.SetUserNameWithGrowthVip(name, entry?.name ?? strGet(NOBODY), entry?.growthVip);
      this.ui.top_num[place].text = entry ? strFormat(FLOOR_REACHED, s_sgmap.Ins.numberOf(entry.val, this.mCurActType)) : '';
    }
  }

  private PartUI_AwardAch(): void {
    const { mCurActType: type } = this;
    const step = s_achieve.Ins.QueryNextRewarded(this.GetCurAchiType());
    showClearanceBadge(this.ui, step, type, ZXActivityMapMgr.Ins.GetInfo(type)?.nCurMap ?? 0);
  }

  private PartUI_GodKingTemple(): void {
    showGodKingPanel(this.ui, towerOfType(this.mCurActType).godKingKind, this.mCurActType);
  }

  private OnTimer(): void {
    if (!this.curSkin || openingOf(this.mCurActType).bOpen) return;
    this.SimpleClose();
    WndElementTowerEntrance.Ins.OpenWindow();
  }
}

registerWindow('WndElementTower', WndElementTower, parts);
