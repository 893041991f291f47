import { GameCfg, gGameCfg } from '#core/host/GameCfg';
import { getScreenHeight, getScreenWidth } from '#core/scene/screenSize';
import { ZXScrObserver } from '#core/scene/ZXScrObserver';
import type { BATTLE_POS_INFO, ByCamp } from '#game/data/constants/battlePlaces';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { above } from '#game/map/above';
import { ground, MapType } from '#game/map/ground';
import { MapLayers } from '#game/map/MapLayers';
import { onReset } from '#platform/reset';
import { UserData } from '#wire/UserData';
import type { MapRoleBase } from './MapRoleBase';
import { RoleAttr } from './RoleAttr';

/** Move speed of the roles in a battle, in 10000ths of the standard one. */
export const BTL_SPD = 100000;
/** Places in a column of a formation. */
export const MAX_POS_PERCOL = 3;
/** Index of the battle speed that a player begins with. */
export const NEWBIE_SPD_INDEX = 2;
/** The fastest speed without a recharge, and the first one that needs it. */
export const NOT_PAYED_SPD_INDEX = 3;
export const PAYED_SPD_INDEX = 4;
/** Milliseconds for each turn of a battle in the background. */
export const BACKGRD_TURN_PASSTIME = 1500;

/** From a place of the formation, 1 to 9, to its index in the tables of places. */
export const CampPos2CommonPos = (pos: number): number => pos - 1;
/** Columns and rows count from 0. The front column has the places 1, 2 and 3. */
export const columnOf = (pos: number): number => Math.floor(CampPos2CommonPos(pos) / MAX_POS_PERCOL);
export const rowOf = (pos: number): number => CampPos2CommonPos(pos) % MAX_POS_PERCOL;

/** The rate at a speed setting that the constants don't know. */
const UNKNOWN_RATE = 1.3;

type Slots = ByCamp<readonly BATTLE_POS_INFO[]>;
type Spots = ByCamp<BATTLE_POS_INFO>;
/** A value for the running map, and one for battles. */
type Twin<T> = readonly [runMap: T, battle: T];

interface Places {
  slots: Twin<Slots>;
  eudemon: Twin<Spots>;
  sky: Twin<Spots>;
  castWnd: Twin<number>;
  godKingWnd: Twin<number>;
}

let places: Places | undefined;

onReset(() => {
  places = undefined;
});

/** Where fighters stand, and how fast a battle runs. */
export class BattleFunc {
  /** Unit vector of a step back, for a role that faces left. */
  static readonly DIR_DIS_XR = 1;
  static readonly DIR_DIS_YR = 0;
  /** The rising diagonal that parts the camps. */
  private static readonly CP_LINE = { x: 1, y: -1 };
  // The running map has one speed, whichever the player has chosen for battles.
  private static readonly mRunFRSTD_Rate = 1;
  private static readonly mRunFRSTD_Ani_Rate = 1;
  private static readonly mRunFRSTD_TimePassRate = 1;
  /** By how many pixels the screen is higher than the one for which the places are defined. */
  static SC_RUNMAP_H_ADD = 0;
  /** Height of each row of the running map, and the point, where things are collected. */
  static RUNMAP_ITEMCOLLET_ROWY: readonly number[] = [];
  static RUNMAP_ITEMCOLLET_POS: BATTLE_POS_INFO = { x: 0, y: 0 };

  static Init(): boolean {
    this.UpdateBattleInfo();
    ZXScrObserver.addEventListener(ZXScrObserver.SIZE_CHG, this.UpdateBattleInfo, this);
    return true;
  }

  // ---- places, on the screen

  /** Fits all places to the screen. */
  private static UpdateBattleInfo(): void {
    const higher = getScreenHeight() - GameCfg.GAME_H;
    const spot = ({ x, y }: BATTLE_POS_INFO): BATTLE_POS_INFO => ({ x: this.GetWorldFixedX(x), y: y + higher });
    const spots = (of: Spots): Spots => ({ 1: spot(of[1]), 2: spot(of[2]) });
    const slots = (of: Slots): Slots => ({ 1: of[1].map(spot), 2: of[2].map(spot) });
    const g = ZX_GLOBAL;
    places = {
      slots: [slots(g.BATTLE_POS), slots(g.BATTLE_POS_2)],
      eudemon: [spots(g.RUNMAP_EUDEMON_POS), spots(g.BATTLE_EUDEMON_POS)],
      sky: [spots(g.SKY_ITEM_POS), spots(g.SKY_ITEM_POS_2)],
      castWnd: [g.ZX_BATTLE_CAST_WND_POS + higher, g.ZX_BATTLE_CAST_WND_POS_2 + higher],
      godKingWnd: [g.ZX_BATTLE_CAST_GOD_KING + higher, g.ZX_BATTLE_CAST_GOD_KING_2 + higher],
    };
    this.UpdateBattleInfo2(higher);
  }

  /** Fits the places that only the running map has. */
  private static UpdateBattleInfo2(higher: number): void {
    const { RUNMAP_ITEMCOLLECT_ROWY: rows, RUNMAP_ITEMCOLLET_POS: point } = ZX_GLOBAL;
    this.SC_RUNMAP_H_ADD = higher;
    this.RUNMAP_ITEMCOLLET_ROWY = rows.map((y) => y + higher);
    this.RUNMAP_ITEMCOLLET_POS = { x: this.GetWorldFixedX(point.x), y: point.y + higher };
  }

  private static get places(): Places {
    if (!places) this.UpdateBattleInfo();
    return places as Places;
  }

  /** A hero's place in the formation, 1 to 9: that of the running map, or that of a battle. */
  static GetBtlPosInfo(camp: number, pos: number, runMap: boolean): BATTLE_POS_INFO | undefined {
    return of(this.places.slots[runMap ? 0 : 1], camp)?.[CampPos2CommonPos(pos)];
  }

  static GetBtlPosInfoE(camp: number, battle = true): BATTLE_POS_INFO | undefined {
    return of(this.places.eudemon[battle ? 1 : 0], camp);
  }

  /** The points from which things fall, by camp. */
  static GetBtlPos_SkyItem(runMap: boolean): Spots {
    return this.places.sky[runMap ? 0 : 1];
  }

  /** Height of the banner that shows a cast. */
  static GetBtlPos_CastWndPos(runMap: boolean, godKing = false): number {
    return (godKing ? this.places.godKingWnd : this.places.castWnd)[runMap ? 0 : 1];
  }

  static GetTargetCamp(camp: number): 1 | 2 {
    return camp === 1 ? 2 : 1;
  }

  static GetWorldFixedX(x: number): number {
    return (x * getScreenWidth()) / (gGameCfg.stdWidth || getScreenWidth());
  }

  static GetWorldFixedY(y: number): number {
    return y + getScreenHeight() - GameCfg.GAME_H;
  }

  /** On which side of the diagonal a vector points: 1 right or down, 2 left or up, 0 along it. */
  static GetDirCamp(dx: number, dy: number): 0 | 1 | 2 {
    const side = this.CP_LINE.x * dy - this.CP_LINE.y * dx;
    return side > 0 ? 1 : side < 0 ? 2 : 0;
  }

  // ---- speed

  static getBtlFR_STD_Index(): number {
    const index = above().UserDataMgr.Ins.GetData(UserData.battleSpeed);
    if (index) return index;
    above().UserDataMgr.Ins.SetData(UserData.battleSpeed, NEWBIE_SPD_INDEX);
    return NEWBIE_SPD_INDEX;
  }

  static setBtlFR_STD_Index(index: number, update = true): void {
    if (this.getBtlFR_STD_Index() !== index) above().UserDataMgr.Ins.SetData(UserData.battleSpeed, index);
    if (update) this.UpdateFRRate();
  }

  /** Brings everything on the map to the speed that is chosen now. */
  static UpdateFRRate(): void {
    MapLayers.Ins.OnFRateSTDUpded();
  }

  static getBtlFR_STD_RATE(): number {
    return ZX_GLOBAL.GetSwtSpdInfoByIndex(this.getBtlFR_STD_Index())?.[0] ?? UNKNOWN_RATE * ZX_GLOBAL.ZXFRAME_RATE;
  }

  /** How fast roles are animated. */
  static getFR_STD_RATE(): number {
    return this.isInRunMap ? this.mRunFRSTD_Rate : this.getBtlFR_STD_RATE();
  }

  /** How fast effects are animated. */
  static getFR_STD_ANI_RATE(): number {
    if (this.isInRunMap) return this.mRunFRSTD_Ani_Rate;
    return ZX_GLOBAL.GetSwtSpdInfoByIndex(this.getBtlFR_STD_Index())?.[4] ?? UNKNOWN_RATE * ZX_GLOBAL.ZXFRAME_RATE;
  }

  /** How fast the time of skills and moves passes. */
  static getFR_STD_TimePassRate(): number {
    return this.isInRunMap ? this.mRunFRSTD_TimePassRate : this.getBtlFR_STD_RATE() / ZX_GLOBAL.ZXFRAME_RATE;
  }

  /** The time rate for one role. Roles of the running map keep their own pace, whichever screen is shown. */
  static getFR_STD_TimePassRateByRole(role?: MapRoleBase): number {
    return role?.AttrMgr.GetAttr(RoleAttr.runMap) === 1 ? this.mRunFRSTD_TimePassRate : this.getFR_STD_TimePassRate();
  }

  private static get isInRunMap(): boolean {
    return ground.type === MapType.run;
  }
}

function of<T>(camps: ByCamp<T>, camp: number): T | undefined {
  return (camps as Readonly<Record<number, T>>)[camp];
}
