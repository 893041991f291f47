import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

/** A call of a window's method: `{ cls: 'WndBattle', func: 'OnBtnTab', param: [3] }`. */
export interface GuideAction {
  readonly cls: string;
  readonly func: string;
  readonly param?: readonly unknown[];
}

/** The path from a window's skin to a control: names of parts and, for lists, row numbers. */
export type ControlPath = readonly (string | number)[];

export interface GuideStepParams {
  /** Whether the step waits until the window allows it. */
  checkDoStep?: boolean;
  /** The action that the step begins with. */
  do_action?: GuideAction;
  /** The function that the step opens first. */
  getway_id?: number;
  /** Whether the guide waits after the tap until the achievement can be claimed. */
  checkDone?: boolean;
  is_end_step?: boolean;
}

export class s_guide_item {
  sk_guide_type = 0;
  /** The step's number. Steps with the same number are variants, and an achievement uses one of them. */
  sk_step = 0;
  /** The window, and the path to the control that the player must tap. */
  cls = '';
  ctrl: ControlPath = [];
  /** The control that holds the finger. Without it, the finger lies above everything. */
  showctrl?: ControlPath;
  /** 9999: the step shows no finger to experienced players. */
  eType = 0;
  stepType = 0;
  params?: GuideStepParams;
}

/** Guides that lead players to their achievements with a pointing finger. */
export class s_guide extends BaseDataJsonReader<s_guide_item> {
  declare static readonly Ins: s_guide;
  protected override readonly rowCls = s_guide_item;
  private readonly steps = this.list('sk_guide_type', 'sk_step');

  /** The steps of a guide, each as a list of variants. */
  Query(guideType: number): s_guide_item[][] {
    return Object.values(this.steps.map(guideType)) as s_guide_item[][];
  }

  /** The step with which every one of these guides begins. */
  GetFirstStep(): s_guide_item | undefined {
    return this.Query(0)[0]?.[0];
  }
}
TBDataMgr.DclIns(s_guide, 's_guide');
