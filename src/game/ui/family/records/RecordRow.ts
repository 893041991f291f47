import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { getTimeStamp2Str } from '#game/model/timeTexts';
import type { TextRun } from '#platform/text/TextRun';
import { SECOND_MS } from '#platform/time/durations';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';

/** A line of a record: either a whole `sentence`, or a name with what he did. `time` is in seconds. */
export interface RecordLine {
  readonly time: number;
  readonly sentence?: TextRun[];
  readonly showName?: (label: Label) => void;
  readonly verb?: TextRun[];
  readonly action?: TextRun[];
}

const parts = { time: Label, log2: Label, g1: Group, Name: Label, get: Label, action: Label };

/** The row of the records of hall, storage and warehouse. */
export class RecordRow extends BaseItemRenderer<typeof parts, RecordLine> {
  OnDataChg(): void {
    const { ui } = this;
    const { time, sentence = [], showName, verb = [], action = [] } = this.data;
    ui.time.text = getTimeStamp2Str(time * SECOND_MS);
    ui.log2.textFlow = sentence;
    visible(ui.g1, !!showName);
    showName?.(ui.Name);
    ui.get.textFlow = verb;
    visible(ui.get, verb.length > 0);
    ui.action.textFlow = action;
  }
}

registerView('FamilyRecordRow', RecordRow, parts, 'family_hall_Record_tblSkin');
