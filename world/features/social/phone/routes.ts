import type { FeatureRoutes } from '#world/http/featureRoutes';
import { jsonFields } from '#world/http/jsonFields';
import { PHONE_ROUTER_KEY } from '#world/http/localDeployment';

/** The channel's service for binding a phone. The number is not kept on this machine: the answer only says whether it is valid. */
export const routes: FeatureRoutes = ({ accounts }) => ({
  [`/lunarok/kd/newsdk/router/h/${PHONE_ROUTER_KEY}/m/login/s/3803/p/82/f/bindphone/`]: (_fields, asked) => {
    const { gameuid, account } = jsonFields(asked.text);
    if (!accounts.find(Number(gameuid))) return { code: 0, msg: 'no such account' };
    return /^1\d{10}$/.test(String(account)) ? { code: 1, msg: '' } : { code: 0, msg: 'no such number' };
  },
});
