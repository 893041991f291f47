import type { Feature } from '#world/game/Feature';
import { answerOperation, payLine } from '../frame/server';
import { QUESTIONNAIRE } from './activities';

/** The client says that the questionnaire's service has taken its answers. The reward is paid once. */
export const rules = (): Feature => ({
  answers: [
    answerOperation(QUESTIONNAIRE, (session, run) => {
      payLine(session, run, 0);
      run.state.progress = 1;
    }),
  ],
});
