/*
 * Posts a finished answer sheet, with the player's account and the questionnaire's id, to the
 * service named in the deploy settings. The caller hears of it through `onAccepted` alone; a
 * refusal or a missing service just leaves a line in the log.
 */
import { gGameCfg } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { host } from '#platform/host/Host';
import type { AnswerSheet } from './AnswerSheet';

const ACCEPTED = '1';

/** Sends the answers to the questionnaire service, once. Only its acceptance is told to the caller. */
export function postAnswers(sheet: AnswerSheet, onAccepted: () => void): void {
  const { questionnaireHost, questionnaireKey, questionnaireSecure } = gGameCfg.deploy;
  if (!questionnaireHost) {
    log.warn('there is no questionnaire service');
    return;
  }
  const path = `/lunarok/kd/newsdk/router/h/${questionnaireKey}/m/tools/s/questionnaire/p/48/f/add/`;
  const url = `${questionnaireSecure ? 'https' : 'http'}://${questionnaireHost}${path}`;
  const fields = { sdkuid: ZXAccMgr.Ins.SDKUID, token: ZXAccMgr.Ins.TOKEN, answer: sheet.entries(), qid: sheet.actId };
  // The service wants JSON under the content type of a form.
  const headers = { 'Content-Type': 'application/x-www-form-urlencoded' };
  host.http.send({ url, method: 'POST', headers, body: JSON.stringify(fields), as: 'text' }, ({ status, text }) => {
    // A failed status or an empty body ends here silently, and the caller's answers stay as they
    // were.
    if (status < 200 || status >= 300 || !text) return;
    try {
      if (text === ACCEPTED) onAccepted();
      else log.warn(`the questionnaire was not accepted: ${text}`);
    } catch (error) {
      // Reached when `onAccepted` throws. `JSON.stringify` leaves out undefined fields, so the
      // token does not get into the log.
      log.SendError(`async data Req crash (${JSON.stringify({ ...fields, token: undefined })}) ${error}`);
    }
  });
}
