/** The server's reasons for refusing a login. */
export enum Refusal {
  full = 2,
  busy = 3,
  notOpen = 4,
  oldCode = 5,
  oldResources = 6,
  loggedInElsewhere = 8,
  other = 9,
}
