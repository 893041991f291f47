import md5 from 'blueimp-md5';
import type { FeatureRoutes } from '#world/http/featureRoutes';

/** The operator's chat log. Nobody reads it on this machine, so it only says whether it would have kept a line. */
export const routes: FeatureRoutes = ({ accounts }) => ({
  '/php/add_chat.php': (fields) => {
    const signed = ['gs_group', 'gs_id', 'sdk_uid', 'timestamp'].map((name) => fields.get(name)).join('');
    const isGenuine = fields.get('sign') === md5(signed) && accounts.check(Number(fields.get('uid')), fields.get('token') ?? '');
    return { code: isGenuine ? 1 : 0 };
  },
});
