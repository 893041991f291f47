import { onReset } from '#platform/reset';

/** The user agreement, its variant for some channels, and the privacy policy. */
export enum Agreement {
  user = 0,
  channel = 1,
  privacy = 2,
}

/** The documents that were loaded in this run. */
export const agreementTexts = new Map<Agreement, string>();

onReset(() => agreementTexts.clear());
