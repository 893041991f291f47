/** The events for the login window. */
export enum E_QufuEvt {
  /** Show the login. This is also sent at every return to it. */
  open = 0,
  /** The account login has ended. */
  account = 2,
  /** The connection to the game server is open or has failed. */
  connect = 3,
  /** Show the login and enter at once. */
  enter = 4,
}
