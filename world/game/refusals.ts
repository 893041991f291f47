import type { Field } from '#wire/layout';
import { CreateSacrifice, CreateUSEITEM_REQ, OnSacrificeRet, OnUSEITEMRet } from '#wire/MsgCard2';
import { CreateItemSwap, CreatePKReq, OnItemSwapRet } from '#wire/Msgh5new';
import { CreateOperateAct, OnOperateActRet } from '#wire/MsgKVRE';
import { CreatePickCard, parsePickCard } from '#wire/MsgLottery';
import { Create_BattleReq, CreateBattleAwardReq, OnAwardRetEnd } from '#wire/MsgVD';
import type { MessageLayout } from '#wire/message';
import { endOfReport } from '#world/battle/battleReport';
import type { Answer, Refuse } from './Feature';
import type { Session } from './Session';

const refusal = <B extends Field>(message: MessageLayout<B>, refuse: Refuse<B>) => [message as MessageLayout, refuse] as const;
const noBattle = (session: Session) => session.sendFrame(endOfReport(0, false));

/** The refusals of messages that several features share. They are used if no feature answers the case, or if its answer has no refusal. */
export const sharedRefusals = new Map<MessageLayout, Answer['refuse']>([
  refusal(Create_BattleReq, noBattle),
  refusal(CreatePKReq, noBattle),
  refusal(CreateBattleAwardReq, (session) => session.send(OnAwardRetEnd, { suc: 0 })),
  refusal(CreateSacrifice, (session, { buyType }) => session.send(OnSacrificeRet, { eType: buyType, rate: 1, suc: 0 })),
  refusal(CreateUSEITEM_REQ, (session, { itemType, count }) => session.send(OnUSEITEMRet, { itemType, count, suc: 0 })),
  refusal(CreateOperateAct, (session) => session.send(OnOperateActRet, { ok: 0 })),
  refusal(CreatePickCard, (session, { kind }) => session.send(parsePickCard, { kind, show: 0 })),
  refusal(CreateItemSwap, (session) => session.send(OnItemSwapRet, { targetType: 0 })),
]);
