import type { FeatureRoutes } from '#world/http/featureRoutes';
import { jsonFields } from '#world/http/jsonFields';
import { QUESTIONNAIRE_KEY } from '#world/http/localDeployment';

const ACCEPTED = '1';
const REFUSED = '0';

/** The questionnaire service. The answers are not kept on this machine: the response only says whether they were valid. */
export const routes: FeatureRoutes = ({ accounts }) => ({
  [`/lunarok/kd/newsdk/router/h/${QUESTIONNAIRE_KEY}/m/tools/s/questionnaire/p/48/f/add/`]: (_fields, asked) => {
    const { sdkuid, token, answer } = jsonFields(asked.text);
    const account = accounts.named(String(sdkuid));
    return account && accounts.check(account.uid, String(token)) && Array.isArray(answer) && answer.length ? ACCEPTED : REFUSED;
  },
});
