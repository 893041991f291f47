import { MoveListFocus } from '#core/ui/listFocus';
import { ReportMgr } from '#game/battle/ReportMgr';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXMapMonsterMgr } from '#game/map/run/ZXMapMonsterMgr';
import { setTimeOut } from '#platform/time/Ticker';
import { Tween } from '#platform/tween/Tween';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { List } from '#platform/ui/list/List';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';

/** Records are asked for so many floors below the one to challenge. */
const RECORDS_BELOW = 2;

/** The floors that a strip holds from the last passed one upwards. */
const shownFloors = () => 2 + ZX_GLOBAL.TRIAL_TOWER_EXTRA_FLOOR_SHOW;

/** The few floors of a tower around the player, highest first, for a list whose rows show map ids. Ids without a map are place-holders. */
export class FloorStrip {
  readonly mList = new ArrayCollection<number>();
  /** The last passed floor as the strip shows it. */
  mPassMap = 0;
  mMapBeg = 0;
  mMapEnd = 0;
  private list?: List;

  constructor(private readonly mapType: number) {}

  /** Fills a list anew from the player's progress. */
  Build(list: List): void {
    this.StopSlide();
    this.list = list;
    list.dataProvider = this.mList;
    this.InitData();
    this.mList.source = this.floors();
    this.MoveList();
  }

  /** Moves the view one floor up, and then lets the strip follow. */
  Slide(then: () => void): void {
    const { list } = this;
    if (!list) return;
    Tween.get(list)
      .to({ scrollV: this.scrollFor(shownFloors() - 1) }, ZX_GLOBAL.TRIAL_TOWER_ENTER_NEXT_FLOOR_DELAY)
      .call(() => {
        this.StepUp();
        then();
      });
  }

  StopSlide(): void {
    if (this.list) Tween.removeTweens(this.list);
  }

  Clear(): void {
    this.StopSlide();
    this.list = undefined;
    this.mList.removeAll();
  }

  private InitData(): void {
    this.mMapBeg = s_sgmap.Ins.GetBeginMapId(this.mapType);
    this.mMapEnd = s_sgmap.Ins.GetEndMapId(this.mapType);
    this.mPassMap = ZXActivityMapMgr.Ins.GetPassMapbyAType(this.mapType);
    const next = Math.min(Math.max(this.mPassMap + 1, this.mMapBeg), this.mMapEnd);
    ReportMgr.Ins.QueryReportMap(Math.max(this.mMapBeg, next - RECORDS_BELOW), next);
    ZXMapMonsterMgr.Ins.QueryMsg(next, next + ZX_GLOBAL.TRIAL_TOWER_EXTRA_FLOOR_SHOW);
  }

  /** Nothing lies below the ground. */
  private floors(): number[] {
    const count = shownFloors() + (this.mPassMap < this.mMapBeg ? 0 : 1);
    return Array.from({ length: count }, (_, n) => this.mPassMap + shownFloors() - 1 - n);
  }

  /** The floors that stay keep their rows, on which animations may be playing. */
  private StepUp(): void {
    const { mList } = this;
    this.InitData();
    const floors = this.floors();
    for (let top = mList.source[0]; top < floors[0]; top++) mList.addItemAt(top + 1, 0);
    while (mList.length > floors.length) mList.removeItemAt(mList.length - 1);
    this.MoveList();
  }

  /** Brings the last passed floor to the foot of the view, as soon as the list has a height. */
  private MoveList(): void {
    const { list } = this;
    if (list?.height) MoveListFocus(list, 1, this.scrollFor(shownFloors()));
    else if (list) setTimeOut(this.MoveList, this, 0);
  }

  /** The position at which the view ends below so many rows. */
  private scrollFor(rowCount: number): number {
    return rowCount * ZX_GLOBAL.TRIAL_TOWER_TBL_SKIN_HEIGHT - (this.list?.height ?? 0);
  }
}
