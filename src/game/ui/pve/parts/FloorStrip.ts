import { MoveListFocus } from '#core/ui/listFocus';
import { ReportMgr } from '#game/battle/ReportMgr';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXMapMonsterMgr } from '#game/map/run/ZXMapMonsterMgr';
import { whenThere } from '#platform/time/whenThere';
import { Tween } from '#platform/tween/Tween';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { List } from '#platform/ui/list/List';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';

/** Battle records are requested down to this many floors below the next one. */
const RECORDS_BELOW = 2;

/** How many floors the strip has, beginning with the last one passed. */
const shownFloors = () => 2 + ZX_GLOBAL.TRIAL_TOWER_EXTRA_FLOOR_SHOW;

/**
 * The floors of a tower around the player, the highest first, for a list whose rows show map ids. Above the top and below the first
 * floor there are ids without a map.
 */
export class FloorStrip {
  readonly mList = new ArrayCollection<number>();
  /** The last floor that was passed. It changes only when the strip does. */
  mPassMap = 0;
  mMapBeg = 0;
  mMapEnd = 0;
  private list?: List;
  private giveUpScrolling?: () => void;

  constructor(private readonly mapType: number) {}

  /** Fills a list again, from the player's progress. */
  Build(list: List): void {
    this.StopSlide();
    this.list = list;
    list.dataProvider = this.mList;
    this.InitData();
    this.mList.source = this.floors();
    this.MoveList();
  }

  /** Moves the view up by one floor. After that, the floors of the list change too, and `then` is called. */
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
    this.giveUpScrolling?.();
    this.giveUpScrolling = undefined;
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

  /** There is a passed floor below the strip, unless the player is still at the first one. */
  private floors(): number[] {
    const count = shownFloors() + (this.mPassMap < this.mMapBeg ? 0 : 1);
    return Array.from({ length: count }, (_, n) => this.mPassMap + shownFloors() - 1 - n);
  }

  /** Adds and removes only the floors that change, because animations may be playing in the rows of the others. */
  private StepUp(): void {
    const { mList } = this;
    this.InitData();
    const floors = this.floors();
    for (let top = mList.source[0]; top < floors[0]; top++) mList.addItemAt(top + 1, 0);
    while (mList.length > floors.length) mList.removeItemAt(mList.length - 1);
    this.MoveList();
  }

  /** Scrolls until the last passed floor is at the bottom. A list without a height has to be laid out first. */
  private MoveList(): void {
    const { list } = this;
    if (!list) return;
    this.giveUpScrolling?.();
    if (list.height) MoveListFocus(list, 1, this.scrollFor(shownFloors()));
    else
      this.giveUpScrolling = whenThere(
        () => list.height > 0,
        () => this.MoveList(),
      );
  }

  /** The scroll position at which the view ends with this row. */
  private scrollFor(rowCount: number): number {
    return rowCount * ZX_GLOBAL.TRIAL_TOWER_TBL_SKIN_HEIGHT - (this.list?.height ?? 0);
  }
}
