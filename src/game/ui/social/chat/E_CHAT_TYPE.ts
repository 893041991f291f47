/** The channels of the chat. */
export enum E_CHAT_TYPE {
  eCT_NONE = 0,
  /** The lines of players and of the system. */
  eCT_WORLD = 1,
  eCT_TEAM = 3,
  eCT_PRIVATE = 4,
  /** The tournament within a server. */
  eCT_CHAMPION = 5,
  eCT_GUILD = 6,
  /** Messages about the knockout matches between servers. */
  eCT_PEERSVR_PUSH = 7,
  /** One more than the last channel of the game server. */
  eCT_END = 8,
  /** This channel and those with higher numbers belong to the chat server. */
  CS_NORMAL = 100,
  /** `ZXChatMgr` also keeps the lines without a sender, and those of players in the world channel, in lists of their own. */
  eCT_WORLD_sys = 1001,
  eCT_WORLD_chat = 1002,
}
