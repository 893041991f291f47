/** The first script of a host page. It does not depend on the client and loads everything else. */
import { boot } from './boot';
import type { Page } from './Page';

boot(globalThis as unknown as Page);
