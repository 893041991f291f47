import type { ValueOf } from '#wire/layout';
import type * as wire from '#wire/MsgCard2';

/** A fight between two players, as the one of them has it in his list. */
export type EventInfo = ValueOf<typeof wire.parseEventList.body>['events'][number];
