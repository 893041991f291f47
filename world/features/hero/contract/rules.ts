import { numberedColumns } from '#game/data/reader/columns';
import type { s_godking_contract_group_item } from '#game/data/tables/s_godking_contract_group';
import type { s_godking_contract_task_item } from '#game/data/tables/s_godking_contract_task';
import { ContractTaskType, fitsEquipmentTask } from '#game/ui/hero/contract/contractRules';
import { GainGroup } from '#wire/GainGroup';
import {
  GodKingContractOpenReq,
  GodKingContractReceiveReq,
  GodKingContractSelectReq,
  GodKingContractSubmitTaskReq,
  OnGodKingContractOpenRet,
  OnGodKingContractReceiveRet,
  OnGodKingContractSelectRet,
  OnGodKingContractSubmitTaskRet,
} from '#wire/MsgCommon';
import { UserRecord } from '#wire/UserRecord';
import { setUserRecord, userRecordOf } from '#world/features/activity/frame/server';
import { hasPassed } from '#world/features/pve/progress/progress';
import { inscriptionsOf, pieceRow, removePiece, tradablePiece } from '#world/features/rune/wicked/pieces';
import type { Actor } from '#world/game/Actor';
import { answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import { advanceGoal } from '#world/game/goals';
import { give, packageOf, take } from '#world/game/goods';
import { ownHero, spendHeroes } from '#world/game/heroes';
import { CONTRACT_GOAL } from './content';

/** The slots of the contract's user record. */
const [GROUP, GOD_KING, TASKS_DONE] = [0, 1, 2];

/** The god-king contract. After its last group, that group begins again. */
export const rules = (): Feature => ({
  // He lacks the heroes for the last task.
  upToDate: (actor) => {
    const row = groupRow(actor, 1);
    if (row) change(actor, { [GROUP]: 1, [GOD_KING]: godKingsOf(row)[0], [TASKS_DONE]: row.sk_task_num - 1 });
  },
  answers: [
    answerOk(GodKingContractOpenReq, OnGodKingContractOpenRet, open),
    answerOk(GodKingContractSelectReq, OnGodKingContractSelectRet, (session, { cardType }) => select(session, cardType)),
    answerOk(GodKingContractSubmitTaskReq, OnGodKingContractSubmitTaskRet, (session, { taskId, ids }) => submit(session, taskId, ids)),
    answerOk(GodKingContractReceiveReq, OnGodKingContractReceiveRet, receive),
  ],
});

const contractOf = (actor: Actor) => userRecordOf(actor, UserRecord.godKingContract);
const change = (actor: Actor, slots: Record<number, number>) => setUserRecord(actor, UserRecord.godKingContract, slots);
const groupRow = ({ server }: Actor, sk_id: number) =>
  server.tables.row<s_godking_contract_group_item>('s_godking_contract_group', { sk_id });

const godKingsOf = (row: s_godking_contract_group_item): number[] => numberedColumns(row, 'sk_card_type', 6);

function open(actor: Actor): void {
  refuseUnless(!contractOf(actor)[GROUP], 'it is open');
  refuseUnless(hasPassed(actor, actor.server.tables.setting('GODKING_CONTRACT_OPEN_TRIAL_TOWER_MAP')), 'not high enough in the tower');
  change(actor, { [GROUP]: 1 });
}

function select(actor: Actor, cardType: number): void {
  const contract = contractOf(actor);
  const row = groupRow(actor, contract[GROUP]);
  refuseUnless(row && cardType && !contract[GOD_KING] && godKingsOf(row).includes(cardType), `${cardType} cannot be chosen`);
  change(actor, { [GOD_KING]: cardType });
}

function submit(actor: Actor, taskId: number, ids: readonly number[]): void {
  const { server } = actor;
  const [sk_group, godKing, done] = contractOf(actor);
  const task = server.tables.row<s_godking_contract_task_item & { sk_group: number }>('s_godking_contract_task', {
    sk_group,
    sk_task_id: taskId,
  });
  refuseUnless(task && godKing && taskId === done + 1, 'not the next task');
  const { sk_task_type: type, sk_task_val1, sk_task_val2: count } = task;
  if (type === ContractTaskType.floor) refuseUnless(hasPassed(actor, sk_task_val1), 'the floor is not passed');
  else if (type === ContractTaskType.item) take(actor, [{ itemType: sk_task_val1, amount: count }]);
  else {
    refuseUnless(ids.length === count, `${count} are asked for`);
    if (type === ContractTaskType.heroes) takeHeroes(actor, task, godKing, ids);
    else takeEquipment(actor, task, ids);
  }
  change(actor, { [TASKS_DONE]: taskId });
  advanceGoal(actor, CONTRACT_GOAL);
  give(actor, packageOf(server, task.sk_gift), GainGroup.itemUse);
}

function takeHeroes(actor: Actor, task: s_godking_contract_task_item, sk_godking: number, ids: readonly number[]): void {
  const asked = actor.server.tables.row<{ sk_key: number; sk_godking: number; sk_card_type: number }>('s_godking_contract_task_camp', {
    sk_key: task.sk_task_val1,
    sk_godking,
  });
  for (const { idCardType, u32Star = 0 } of ids.map((id) => ownHero(actor, id)))
    refuseUnless(idCardType === asked?.sk_card_type && u32Star >= task.sk_task_val3, 'not the hero who is asked for');
  spendHeroes(actor, ids);
}

function takeEquipment(actor: Actor, task: s_godking_contract_task_item, ids: readonly number[]): void {
  const { server } = actor;
  for (const id of ids) {
    const piece = tradablePiece(actor, id);
    const { sk_lev: level, sk_quality: quality, sk_profession: profession } = pieceRow(server, piece.itemType);
    const score = inscriptionsOf(server, piece).reduce((sum, { sk_score }) => sum + sk_score, piece.realScore);
    refuseUnless(fitsEquipmentTask(task, { score, level, quality, profession }), `piece ${id} does not fit`);
    removePiece(actor, piece);
  }
}

function receive(actor: Actor): void {
  const [group, godKing, done] = contractOf(actor);
  refuseUnless(godKing && done === groupRow(actor, group)?.sk_task_num, 'tasks are left');
  change(actor, { [GROUP]: groupRow(actor, group + 1) ? group + 1 : group, [GOD_KING]: 0, [TASKS_DONE]: 0 });
  give(actor, [{ itemType: godKing, amount: 1 }], GainGroup.popup);
}
