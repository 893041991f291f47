import type { RecordOf } from '#wire/layout';
import type { formation } from '#wire/Msgh5new';

export const FORMATION_POS_NUM = 9;
const EUDEMON_SLOT_NUM = 5;

const nobody = (places: number): number[] => new Array(places + 1).fill(0);

/** One formation: heroes in 9 positions, eudemons in 5 slots. Both count from 1, and 0 means that nobody is there. */
export class FormMsgData {
  style = 0;
  nBattlePower = 0;
  posObj = nobody(FORMATION_POS_NUM);
  posEudemon = nobody(EUDEMON_SLOT_NUM);
  nGodEquipType = 0;

  constructor(public eForm = 0) {}

  /** A copy that can be changed before it is sent. */
  Clone(): FormMsgData {
    const { posObj, posEudemon } = this;
    return Object.assign(new FormMsgData(), this, { posObj: [...posObj], posEudemon: [...posEudemon] });
  }

  /** The formation as it is sent to the server. */
  get Record(): RecordOf<typeof formation> {
    return { ...this, posObj: this.posObj.slice(1), posEudemon: this.posEudemon.slice(1) };
  }
}

/** A formation as the server has it. */
export class FormInfo extends FormMsgData {}
