/** Widths of text fields in bytes, and how many formations there are. */

/** Names of players, roles and accounts. */
export const _MAX_NAMESIZE = 32;
export const MAX_FAMILYNAMESIZE = 16;
export const GUILD_NAME_LEN = 16;
export const GUILD_FLAG_NAME_LEN = 4;
export const GUILD_ANNOUNCE_LEN = 128;
export const LEAGUE_ANNOUNCE_LEN = 255;
/** The player's name in news about a eudemon. */
export const _EUDEMON_USER_BROAD_NAME = 128;
/** The address of a player's own head picture. */
export const MAX_LOOKFACE_URL_LEN = 256;

export const OUTFORMATION_MAX_NUM_NOR = 6;
export const OUTFORMATION_MAX_NUM = 18;
export const BACKUP_FORMATION_MAX_NUM = 3;
