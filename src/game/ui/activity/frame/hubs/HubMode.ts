/** Which hub the dispatcher opens. */
export enum HubMode {
  auto = 0,
  normal = 1,
  festival = 2,
  spring = 3,
  combo = 4,
}
