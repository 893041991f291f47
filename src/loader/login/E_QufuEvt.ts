/** What the login window is told. */
export enum E_QufuEvt {
  /** Show the login; also on every return to it. */
  open = 0,
  /** The account login has ended. */
  account = 2,
  /** The connection to the game server was made, or failed. */
  connect = 3,
  /** Show the login and enter at once. */
  enter = 4,
}
