/** Where a line of chat is read. */
export enum E_CHAT_TYPE {
  eCT_NONE = 0,
  /** All lines of the world, by the system and by players. */
  eCT_WORLD = 1,
  eCT_TEAM = 3,
  eCT_PRIVATE = 4,
  /** The tournament within a server. */
  eCT_CHAMPION = 5,
  eCT_GUILD = 6,
  /** What the server pushes during the knockout between servers. */
  eCT_PEERSVR_PUSH = 7,
  /** The end of the game server's channels. */
  eCT_END = 8,
  /** This channel and those above it are the chat server's. */
  CS_NORMAL = 100,
  /** Only in the store: the world's lines without a sender, and those with one. */
  eCT_WORLD_sys = 1001,
  eCT_WORLD_chat = 1002,
}
