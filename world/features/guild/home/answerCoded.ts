import { GuildCode } from '#wire/GuildCode';
import type { Field, u8, ValueOf } from '#wire/layout';
import type { MessageLayout } from '#wire/message';
import { type Answer, answer } from '#world/game/Feature';
import type { Session } from '#world/game/Session';

/** Answers a request whose result is a `GuildCode`: `done`, or the code of the refusal. */
export function answerCoded<B extends Field>(
  message: MessageLayout<B>,
  result: MessageLayout<{ code: typeof u8 }>,
  run: (session: Session, request: ValueOf<B>) => void,
): Answer {
  const runAndTell: typeof run = (session, request) => {
    run(session, request);
    session.send(result, { code: GuildCode.done });
  };
  return answer(message, runAndTell, (session, _request, code) => session.send(result, { code: code ?? GuildCode.failed }));
}
