/** The clients' requests about activities, apart from those for their content. */
import { CreateOperateAct, OnOperateActRet } from '#wire/MsgKVRE';
import type { Keys } from '#world/game/additions';
import { type Answer, answerCase, type RequestOf, refuseUnless } from '#world/game/Feature';
import type { Session } from '#world/game/Session';
import { tellAct } from './progress';
import { type Run, runOf } from './state';

type Operate = (session: Session, run: Run, request: RequestOf<typeof CreateOperateAct>) => void;

/**
 * Answers the operations of these activities while they run. The progress is sent afterwards, and then the success. A refused request is
 * answered too.
 *
 * ```ts
 * answers: [answerOperation(2642, (session, run, { param2: lineId }) => payLine(session, run, indexOfLine(lineId)))]
 * ```
 */
export const answerOperation = (acts: Keys, operate: Operate): Answer =>
  answerCase(CreateOperateAct, 'ActID', acts, (session, request) => {
    const run = runOf(session, request.ActID);
    refuseUnless(run?.isRunning, `activity ${request.ActID} does not run`);
    operate(session, run, request);
    tellAct(session, request.ActID);
    session.send(OnOperateActRet, { ok: 1 });
  });
