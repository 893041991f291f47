import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

const SHOP_PAGE = 4;
const DAYS = 7;
/** The activities that open each of the four weeks and that hold its boxes. */
const WEEKS = [
  { opening: 4200, boxes: 4226 },
  { opening: 4000, boxes: 4026 },
  { opening: 4100, boxes: 4126 },
  { opening: 4300, boxes: 4326 },
];

export class s_7day_item {
  sk_id = 0;
  /** 1 to 28. */
  sk_day = 0;
  sk_paging = 0;
  /** A row of an activity (activity × 1000 + row); on the shop's page, the goods. */
  sk_task_id = 0;

  get ActID(): number {
    return Math.floor(this.sk_task_id / 1000);
  }
}

type Pages = KeyMap<s_7day_item[]>;

/** The tasks of the opening carnival: four times seven days, each with pages. */
export class s_7day extends BaseDataJsonReader<s_7day_item> {
  declare static readonly Ins: s_7day;
  protected override readonly rowCls = s_7day_item;
  private readonly pages = this.list('sk_day', 'sk_paging');
  private readonly activities = new Map<number, number[]>();

  QueryDay(day: number): Pages | undefined {
    return this.pages.below(day);
  }

  QueryTag(day: number, page: number): s_7day_item[] {
    return this.pages.get(day, page);
  }

  /** All activities of a week. The first week is 0. */
  QueryAllAct(week = 0): number[] {
    let found = this.activities.get(week);
    if (!found) this.activities.set(week, (found = this.activitiesOf(week)));
    return found;
  }

  private activitiesOf(week: number): number[] {
    const tasks = this.pages
      .values()
      .flat()
      .filter(({ sk_day, sk_paging }) => Math.ceil(sk_day / DAYS) === week + 1 && sk_paging !== SHOP_PAGE);
    const { opening, boxes } = WEEKS[week] ?? WEEKS[0];
    return [...new Set(tasks.map((task) => task.ActID)), boxes, opening];
  }
}
TBDataMgr.DclIns(s_7day, 's_7day');
