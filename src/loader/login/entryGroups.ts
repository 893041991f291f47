/**
 * The resource groups that are loaded before the player enters the game, in this order. Groups that a release does not have are skipped.
 */
export const ENTRY_GROUPS: readonly string[] = ['cfgjson', 'rc_base', 'thms'];
