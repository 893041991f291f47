/** Whose name `WndRename` asks for. */
export enum RenameMode {
  player = 0,
  league = 1,
  /** The name of a player who is to become a friend. */
  friend = 2,
  guild = 3,
}
