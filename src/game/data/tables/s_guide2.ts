import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';
import type { ControlPath, GuideAction } from './s_guide';

/** What starts a guide. The guides of one kind form a track, with the ids from 0, 1000 and 2000. */
export enum GuideTrack {
  teamLevel = 0,
  mainMap = 1,
  trialTower = 2,
}

export class s_guide2_item {
  sk_id = 0;
  sk_taskIndex = 0;
  /** The conditions of the step, which must all hold. The first one of a guide's first step is also its track. */
  sk_trgType: readonly GuideTrack[] = [];
  sk_trgVal: readonly number[] = [];
  /** An activity. The guide is skipped while payment is closed and hides the activity. */
  sk_act_type = 0;
  /** An achievement. The guide is left out for a player who has reached it by himself. */
  sk_achieve_id = 0;

  /** The window, and the path to the control that the player must tap. */
  sk_cls = '';
  sk_ctrl: ControlPath = [];
  /** Milliseconds before the first look for the control. */
  sk_delay = 0;
  /** The actions before the step looks for its control, and those after it has found it. */
  sk_predo_action: readonly GuideAction[] = [];
  sk_getctrl_do_action: readonly GuideAction[] = [];

  sk_skip_hide = 0;
  /** The radius of the hole in the dark layer, before it is stretched to the control's size. 0 means half of the smaller side. */
  sk_ctrl_r = 0;
  /** Offset of the hole and the finger from the control's centre. */
  sk_ctrl_offX = 0;
  sk_ctrl_offY = 0;
  /** The explanation, and its offset from the control's centre. */
  sk_intro = '';
  sk_intro_offX = 0;
  sk_intro_offY = 0;
  sk_black_alpha?: number;

  get IsFstTask(): boolean {
    return this.sk_taskIndex === 0;
  }
}

/** Guides that teach new players step by step. */
export class s_guide2 extends BaseDataJsonReader<s_guide2_item> {
  declare static readonly Ins: s_guide2;
  protected override readonly rowCls = s_guide2_item;
  private readonly steps = this.list('sk_id');
  private readonly byIndex = this.list('sk_taskIndex');

  /** A guide's steps in their order. */
  Query(guideId: number): s_guide2_item[] {
    return this.steps.get(guideId).toSorted((a, b) => a.sk_taskIndex - b.sk_taskIndex);
  }

  QueryTask(guideId: number, index: number): s_guide2_item | undefined {
    return this.row(guideId, index);
  }

  /** The guide of a track that follows `lastId`, among those whose first step `isWanted`; 0 for none. */
  QueryNext(lastId: number, track: GuideTrack, isWanted: (first: s_guide2_item) => boolean): number {
    const later = this.byIndex.get(0).filter((first) => first.sk_id > lastId && first.sk_trgType[0] === track && isWanted(first));
    return later.length ? Math.min(...later.map(({ sk_id }) => sk_id)) : 0;
  }

  ToMainTask(): s_guide2_item | undefined {
    return this.QueryTask(0, 0);
  }
}
TBDataMgr.DclIns(s_guide2, 's_guide2');
