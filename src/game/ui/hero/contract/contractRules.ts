/** The god-king contract as the server has reported it, and the conditions of its tasks. */

import { strFormat, strGet } from '#core/base/strings';
import { s_card_frame } from '#game/data/tables/s_card_frame';
import { s_config } from '#game/data/tables/s_config';
import { s_godking_contract_group } from '#game/data/tables/s_godking_contract_group';
import { s_godking_contract_task, type s_godking_contract_task_item } from '#game/data/tables/s_godking_contract_task';
import { s_godking_contract_task_camp } from '#game/data/tables/s_godking_contract_task_camp';
import { s_wicked_equip } from '#game/data/tables/s_wicked_equip';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { CardInfo } from '#game/model/CardInfo';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { item } from '#game/ui/common/item';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import type { WickedEquipInfo } from '#game/ui/rune/wicked/WickedEquipInfo';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import { UserRecord } from '#wire/UserRecord';
import { floorNumber } from '../godKing/godKingRules';

const PASS_FLOOR = 320000682;
const HAND_IN_ITEMS = 320000683;
const HAND_IN_HEROES = 320000684;
const OF_SCORE = 320000685;
const OF_LEVEL = 320000686;
const OF_QUALITY = 320000687;
const HAND_IN_EQUIPMENT = 320000688;
/** Text ids of the professions are this number plus the profession. */
const PROFESSIONS = 320000087;

export const CONTRACT_ACHIEVE = 110301;

/**
 * The values of `sk_task_type`, which also decide what `sk_task_val1` means. `stateOfTask` treats
 * whatever is none of the first three as an equipment task.
 */
export enum ContractTaskType {
  floor = 1,
  item = 2,
  heroes = 3,
  equipmentByScore = 4,
  equipmentByKind = 5,
}

export interface Contract {
  /** The group of the contract's tasks; 0 until the contract is opened. */
  readonly mGroup: number;
  /** The chosen god king; 0 for none. */
  readonly mCardType: number;
  /** How many tasks of the group are done. */
  readonly mIDTask: number;
  /**
   * 0 when the group has no row in the table; `task` is then undefined as well.
   */
  readonly taskCount: number;
  /** The next task. */
  readonly task?: s_godking_contract_task_item;
}

/** Something that can be handed in. */
export interface HandIn {
  /**
   * `idCard` for a hero, `idEquip` for a piece of equipment. The candidates of one task are all of
   * one kind, so the two sorts of id never meet in one list.
   */
  readonly id: number;
  readonly CInfo?: CardInfo;
  readonly WEInfo?: WickedEquipInfo;
}

export interface TaskState {
  readonly text: string;
  readonly have: number;
  readonly need: number;
  /** What the player can hand in for tasks that leave him the choice, the least precious first. */
  readonly candidates?: readonly HandIn[];
}

/**
 * Reads the contract afresh from slots 0 to 2 of the user record. Tasks are numbered from 1 while
 * the record counts those done, so with 2 of 5 done the next is task 3, and with 5 of 5 done there
 * is none.
 */
export function currentContract(): Contract {
  const record = UserDataMgr.Ins.GetUserDataInfo(UserRecord.godKingContract);
  const [mGroup, mCardType, mIDTask] = [0, 1, 2].map((slot) => record.GetData(slot));
  const taskCount = s_godking_contract_group.Ins.Query(mGroup)?.sk_task_num ?? 0;
  return {
    mGroup,
    mCardType,
    mIDTask,
    taskCount,
    task: mIDTask < taskCount ? s_godking_contract_task.Ins.Query(mGroup, mIDTask + 1) : undefined,
  };
}

/**
 * Map ids are compared as plain numbers, so progress beyond the configured map opens the contract
 * too.
 */
export function mayOpenContract(): boolean {
  const map = s_config.Ins.QueryVal('GODKING_CONTRACT_OPEN_TRIAL_TOWER_MAP');
  return ZXActivityMapMgr.Ins.GetPassMapbyMapID(map) >= map;
}

/**
 * Works out the text and the progress of a task. `sk_task_val2` is the amount needed except for a
 * floor task, whose goal lies in `sk_task_val1`.
 */
export function stateOfTask(task: s_godking_contract_task_item, godKing: number): TaskState {
  const { sk_task_type: type, sk_task_val1: val1, sk_task_val2: need } = task;
  if (type === ContractTaskType.floor) {
    // The task names a map id. Goal and progress are both turned into floor numbers, so that they
    // can be shown and compared as floors.
    const floor = floorNumber(val1);
    return { text: strFormat(PASS_FLOOR, floor), have: floorNumber(ZXActivityMapMgr.Ins.GetPassMapbyMapID(val1), val1), need: floor };
  }
  if (type === ContractTaskType.item) return { text: strFormat(HAND_IN_ITEMS, item.GetName(val1), need), have: amountHeld(val1), need };
  const [text, candidates] = type === ContractTaskType.heroes ? heroTask(task, godKing) : equipmentTask(task);
  // `have` counts everything that fits, so it may exceed `need`: four fitting heroes for a task
  // that asks for two give 4 and 2.
  return { text, have: candidates.length, need, candidates };
}

function heroTask(
  { sk_task_val1: key, sk_task_val2: need, sk_task_val3: star }: s_godking_contract_task_item,
  godKing: number,
): [string, HandIn[]] {
  // The table turns the task's key and the chosen god king into the one card type that is wanted,
  // so the same task can ask for different heroes under different god kings.
  const cardType = s_godking_contract_task_camp.Ins.QueryCard(key, godKing);
  // The star is a minimum. Heroes who stand in a formation are left out and so do not count
  // towards the progress either.
  const cards = ZxCardMgr.Ins.QueryType(cardType).filter(({ u32Star, idCard }) => u32Star >= star && !ZxFormMgr.Ins.CheckInForm(idCard));
  // Level matters only between equal stars and battle power only between equal levels: a hero of 4
  // stars at level 90 comes before one of 5 stars at level 1. `filter` has made a new array, so
  // sorting in place does not disturb the source.
  cards.sort((a, b) => a.u32Star - b.u32Star || a.u8Lev - b.u8Lev || a.nBattlePower - b.nBattlePower);
  return [
    strFormat(HAND_IN_HEROES, s_card_frame.Ins.QueryQua(star), item.GetName(cardType), need),
    cards.map((CInfo) => ({ id: CInfo.idCard, CInfo })),
  ];
}

function equipmentTask(task: s_godking_contract_task_item): [string, HandIn[]] {
  const pieces = WickedEquipMgr.Ins.GetFreeWEInfo()
    .filter(({ bind }) => !bind)
    .map((WEInfo) => {
      // A piece without a table row gets 0 for its traits. It then fails each level, quality or
      // profession that a task really asks for, while its score still counts.
      const row = s_wicked_equip.Ins.Query(WEInfo.itemType);
      return {
        WEInfo,
        score: WEInfo.score,
        level: row?.sk_lev ?? 0,
        quality: row?.sk_quality ?? 0,
        profession: row?.sk_profession ?? 0,
      };
    });
  const fitting = pieces
    .filter((piece) => fitsEquipmentTask(task, piece))
    .sort((a, b) => a.level - b.level || a.quality - b.quality || a.score - b.score);
  return [
    strFormat(HAND_IN_EQUIPMENT, conditionOf(task), task.sk_task_val2),
    fitting.map(({ WEInfo }) => ({ id: WEInfo.idEquip, WEInfo })),
  ];
}

export interface PieceTraits {
  readonly score: number;
  readonly level: number;
  readonly quality: number;
  readonly profession: number;
}

/** A condition whose value is 0 is always met. */
export function fitsEquipmentTask(task: s_godking_contract_task_item, piece: PieceTraits): boolean {
  // Here `sk_task_val1` is the lowest score and the other traits are ignored. For the other
  // equipment type it is the lowest level, `sk_task_val3` the lowest quality, and `sk_task_val4` a
  // profession that must match exactly.
  if (task.sk_task_type === ContractTaskType.equipmentByScore) return piece.score >= task.sk_task_val1;
  return (
    piece.level >= task.sk_task_val1 && piece.quality >= task.sk_task_val3 && (!task.sk_task_val4 || piece.profession === task.sk_task_val4)
  );
}

function conditionOf({
  sk_task_type,
  sk_task_val1: least,
  sk_task_val3: quality,
  sk_task_val4: profession,
}: s_godking_contract_task_item): string {
  if (sk_task_type === ContractTaskType.equipmentByScore) return strFormat(OF_SCORE, least);
  // A condition of 0 stays 0 in the array and is filtered out. Level 0, quality 3 and profession 0
  // thus leave only the text about quality. This mirrors `fitsEquipmentTask`, where such
  // conditions are always met.
  return [
    least && strFormat(OF_LEVEL, least),
    quality && strFormat(OF_QUALITY, ZX_GLOBAL.GetWickedEquipQuaName(quality)),
    profession && strGet(PROFESSIONS + profession),
  ]
    .filter(Boolean)
    .join('');
}
