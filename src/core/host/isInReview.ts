import { gGameCfg } from './GameCfg';
import { gRemoteGameCfg } from './RemoteGameCfg';

/** The platform that looks at the game before it is published. */
const REVIEWED_PLATFORM = 9;

/** Whether that platform is looking at the game. It then sees no effects, no red dots and no guides. */
export const isInReview = (): boolean => gGameCfg.platform === REVIEWED_PLATFORM && gRemoteGameCfg.quenta_sh;
