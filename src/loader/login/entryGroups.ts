/** What must be loaded before the game can be entered, in this order. Groups that a release does not have are passed over. */
export const ENTRY_GROUPS: readonly string[] = ['cfgjson', 'rc_base', 'thms'];
