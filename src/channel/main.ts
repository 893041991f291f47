/** The channel adapter: a script of its own, loaded by the boot script on channels that need one. */

import { zx_allsdk } from './zx_allsdk';
import { page } from './zxPage';

page.zx_allsdk = zx_allsdk;
