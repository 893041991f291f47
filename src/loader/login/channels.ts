/** Differences between channels on the login screen, by channel type. */

/** Channels with a user agreement of their own, agreement 1. */
const OWN_AGREEMENT = [474, 486, 3600, 633, 3601, 3803, 3806, 3807, 63501, 473, 487, 484, 157, 65002, 451];

export const IsAgree8qex2 = (sdkType: number): boolean => OWN_AGREEMENT.includes(sdkType);

/** Channels that show the privacy policy after the agreement, and enter only after both. */
export const asksForPrivacyToo = (sdkType: number): boolean => sdkType === 451 || sdkType === 157;
