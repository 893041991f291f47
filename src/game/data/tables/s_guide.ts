import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

/** A call of a window's method: `{ cls: 'WndBattle', func: 'OnBtnTab', param: [3] }`. */
export interface GuideAction {
  readonly cls: string;
  readonly func: string;
  readonly param?: readonly unknown[];
}

/** From a window's skin to a control: names of parts, and at a list the number of a row. */
export type ControlPath = readonly (string | number)[];

export interface GuideStepParams {
  /** The window must allow the step. */
  checkDoStep?: boolean;
  /** A guide action to begin with. */
  do_action?: GuideAction;
  /** A function to open first. */
  getway_id?: number;
  /** After the tap it waits until the achievement can be claimed. */
  checkDone?: boolean;
  is_end_step?: boolean;
}

export class s_guide_item {
  sk_guide_type = 0;
  /** Its place among them. Steps with the same place are variants, of which an achievement uses one. */
  sk_step = 0;
  /** The window, and in it the path to what is to be tapped. */
  cls = '';
  ctrl: ControlPath = [];
  /** What the finger is put into; without it the finger lies over everything. */
  showctrl?: ControlPath;
  /** 9999: experienced players see no finger. */
  eType = 0;
  stepType = 0;
  params?: GuideStepParams;
}

/** The steps by which a finger leads players to their achievements. */
export class s_guide extends BaseDataJsonReader<s_guide_item> {
  declare static readonly Ins: s_guide;
  protected override readonly rowCls = s_guide_item;
  private readonly steps = this.list('sk_guide_type', 'sk_step');

  /** For each step its variants. */
  Query(guideType: number): s_guide_item[][] {
    return Object.values(this.steps.map(guideType)) as s_guide_item[][];
  }

  /** Every one of these guides begins with it. */
  GetFirstStep(): s_guide_item | undefined {
    return this.Query(0)[0]?.[0];
  }
}
TBDataMgr.DclIns(s_guide, 's_guide');
