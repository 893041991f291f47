import md5 from 'blueimp-md5';
import type { FeatureRoutes } from '#world/http/featureRoutes';

/** The operator's chat log. Lines are not kept on this machine: the answer only says whether the request was valid. */
export const routes: FeatureRoutes = ({ accounts }) => ({
  '/php/add_chat.php': (fields) => {
    const signed = ['gs_group', 'gs_id', 'sdk_uid', 'timestamp'].map((name) => fields.get(name)).join('');
    const isGenuine = fields.get('sign') === md5(signed) && accounts.check(Number(fields.get('uid')), fields.get('token') ?? '');
    return { code: isGenuine ? 1 : 0 };
  },
});
