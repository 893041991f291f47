import { ZXTimer } from '#core/base/ZXTimer';
import { singleton } from '#core/host/singleton';
import { ZXScrObserver } from '#core/scene/ZXScrObserver';
import { UIBase } from '#core/window/UIBase';
import { registerWindow } from '#core/window/WND_INFO';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { BtlKind } from '#game/battle/flow/BtlKind';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MapMgr } from '#game/map/MapMgr';
import { ZXMapMgr } from '#game/map/run/ZXMapMgr';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { ZxVoidMgr } from '#game/ui/pve/voidTower/ZxVoidMgr';
import { Events } from '#platform/events/GameEvent';
import { Group } from '#platform/ui/Group';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { MapType } from '#wire/MapType';
import { UserData } from '#wire/UserData';
import { WndWorldMapComponent } from './WndWorldMapComponent';
import { WorldMapRunState } from './WorldMapRunState';

const parts = { mapMgr: Group, sc: UIComponent, List: WndWorldMapComponent };

/** The window behind all others. It shows the map itself, and over it the way through the chapter. */
export class WndWorldMap extends UIBase<typeof parts> {
  static get Ins(): WndWorldMap {
    return singleton(this);
  }

  /** Which part of the last victory is still to be shown on the map. */
  runState = WorldMapRunState.nothing;
  /** The kind of maps that is shown: those of the main line, or the void tower's. */
  private lsnMapType: number = MapType.mainLine;
  /** The highest map of that kind for which the figure has set out, or that was passed before the current battle. */
  private mOldMap = 0;
  private readonly timeToLink = new ZXTimer(ZX_GLOBAL.START_SHOW_TIME, 1);

  constructor() {
    super();
    this.timeToLink.addEventListener(Events.TIMER_COMPLETE, () => this.ui.List.MoveToNewMap());
  }

  override OnCreateWindow(): void {
    this.ui.mapMgr.addChild(MapMgr.Ins);
    this.AddCtrlLsn(this.ui.sc, this.OnSizeChg, Events.RESIZE);
  }

  override OnInit(): void {
    ZXScrObserver.addEventListener(ZXScrObserver.SIZE_CHG, this.OnSizeChg, this);
    this.AddObserver(Evt.runningGroundShown, ({ data }) => this.showStrip(!!data));
    this.AddObserver(Evt.battleShowStarts, this.OnBtlStart);
    // A battle with a result window does not raise `battleEndedWithoutResult`; its figure stops when the running map is back.
    for (const event of [Evt.battleEndedWithoutResult, Evt.backOnRunningMap]) this.AddObserver(event, this.OnBtlEnd);
    this.AddObserver(Evt.mainMapChanged, this.OnPassMapUpdate);
  }

  override OnHideWindow(): void {
    ZXScrObserver.removeEventListener(ZXScrObserver.SIZE_CHG, this.OnSizeChg, this);
    this.showStrip(true);
  }

  private showStrip(show: boolean): void {
    this.ui.sc.visible = show;
  }

  private OnSizeChg(): void {
    this.ui.sc.validateNow();
    this.ui.List.UpdatePos();
    this.OnUpdateUI();
  }

  // ---- which map

  /** The map that the player has to win next: the void tower's while he is in it. */
  GetNormalMapID(): number {
    const tower = ZxVoidMgr.Ins.isInVoid() ? ZXMapMgr.Ins.GetVoidMapID() : 0;
    return tower && s_sgmap.Ins.Query(tower) ? tower : ZXMapMgr.Ins.GetNormalMapID();
  }

  CheckLsnMapType(type: number): boolean {
    return this.lsnMapType === type;
  }

  /** The void tower shows all maps of a chapter from the start, and goes on to the next chapter without being asked. */
  get NeedShowSmallMapBtn(): boolean {
    return this.lsnMapType !== MapType.mainLine;
  }
  get ImmNextChapter(): boolean {
    return this.lsnMapType !== MapType.mainLine;
  }

  /** Also called when the player enters or leaves the void tower. */
  override OnUpdateUI(): void {
    if (this.curSkin) this.SetMapSkin();
  }

  private SetMapSkin(): void {
    this.lsnMapType = s_sgmap.Ins.Query(this.GetNormalMapID())?.sk_activity_type ?? this.lsnMapType;
    this.ui.List.UpdateSkinName();
  }

  private get lastPassed(): number {
    const type = this.lsnMapType;
    return type === MapType.mainLine ? ZXComAttrMgr.Ins.Query(Attr.highestMap, 0) : ZXActivityMapMgr.Ins.GetPassMapbyAType(type);
  }

  // ---- on to the next one

  private OnPassMapUpdate({ data: before }: Heard<'mainMapChanged'>): void {
    const passed = ZXComAttrMgr.Ins.Query(Attr.highestMap, 0);
    if (passed === before) {
      this.runState = WorldMapRunState.nothing;
      return;
    }
    this.runState = WorldMapRunState.link;
    const [map, next] = [s_sgmap.Ins.Query(passed), s_sgmap.Ins.Query(passed + 1)];
    if (map && next && map.sk_chapter !== next.sk_chapter) {
      this.runState = WorldMapRunState.chapter;
      UserDataMgr.Ins.SetData(UserData.newChapterWaits, 1);
    }
    if (!BattleMgr.Ins.IsInBattle()) this.PlayRunToNewMap();
  }

  private PlayRunToNewMap(): void {
    if (this.runState === WorldMapRunState.chapter) this.runState = WorldMapRunState.nothing;
  }

  /** Called when the player has closed the window with the rewards of a victory. */
  TimerStart(): void {
    if (this.lastPassed <= this.mOldMap) return;
    this.mOldMap = this.lastPassed;
    this.timeToLink.reset();
    this.timeToLink.start();
  }

  PlayRunToLink(): void {
    this.ui.List.RunToLink();
  }

  // ---- battles

  private isFollowed(battle: BtlTypeBase | undefined): boolean {
    const map = battle?.Type === BtlKind.normal ? s_sgmap.Ins.Query(battle.Data.GetData(Slot.map) ?? 0) : undefined;
    return !!map && this.CheckLsnMapType(map.sk_activity_type);
  }

  private OnBtlStart({ data: battle }: Heard<'battleShowStarts'>): void {
    if (!this.isFollowed(battle as BtlTypeBase)) return;
    this.timeToLink.stop();
    this.mOldMap = this.lastPassed;
    this.ui.List.OnBtlStart();
  }

  private OnBtlEnd(): void {
    this.ui.List.OnBtlEnd();
  }
}
// The figure is placed by the sizes of the map buttons, so their skins must be loaded first.
registerWindow('WndWorldMap', WndWorldMap, parts, { needSkins: ['Button_WorldMap_LSkin', 'Button_WorldMap_SSkin'] });

/** Whether a battle is shown that has nothing to do with the main line. */
export function NotNormalMapWhenBattle(): boolean {
  if (!BattleMgr.Ins.IsInBattle()) return false;
  return BattleMgr.Ins.GetBtlType()?.Type === BtlKind.pk || BattleMgr.Ins.GetBtlMap()?.sk_activity_type !== MapType.mainLine;
}
