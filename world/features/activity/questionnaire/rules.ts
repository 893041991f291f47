import type { Feature } from '#world/game/Feature';
import { answerOperation, payLine } from '../frame/server';
import { QUESTIONNAIRE } from './activities';

/** Pays the reward for the questionnaire once, when the client reports that the service has accepted the answers. */
export const rules = (): Feature => ({
  answers: [
    answerOperation(QUESTIONNAIRE, (session, run) => {
      payLine(session, run, 0);
      run.state.progress = 1;
    }),
  ],
});
