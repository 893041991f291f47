/** Operations on another player. The last four concern all friends or applicants at once, and name only the first of them. */
export enum FriendOperation {
  unblock = 0,
  apply = 1,
  agree = 2,
  block = 3,
  delete = 4,
  giveVitality = 5,
  takeVitality = 6,
  refuse = 7,
  giveAll = 8,
  takeAll = 9,
  agreeAll = 10,
  refuseAll = 11,
}
