import type { Field, ValueOf } from '#wire/layout';
import type * as wire from '#wire/Msgh5new';
import type { MessageLayout } from '#wire/message';
import { type Answer, answer } from '#world/game/Feature';
import type { Session } from '#world/game/Session';

/** Does the same as `answerOk` for the messages of talents, in which the flag is named `result`. */
export function answerResult<B extends Field>(
  message: MessageLayout<B>,
  result: typeof wire.parseTalentSel,
  run: (session: Session, request: ValueOf<B>) => void,
): Answer {
  const grant = (session: Session, request: ValueOf<B>) => {
    run(session, request);
    session.send(result, { result: 1 });
  };
  return answer(message, grant, (session) => session.send(result, { result: 0 }));
}
