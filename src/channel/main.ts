/** The entry of the channel adapter, a separate script. The boot script loads it for channels that need it. */

import { zx_allsdk } from './zx_allsdk';
import { page } from './zxPage';

page.zx_allsdk = zx_allsdk;
