/** The first script of a host page. It needs nothing of the client; everything else is loaded by it. */
import { boot } from './boot';
import type { Page } from './Page';

boot(globalThis as unknown as Page);
