/** Activities that the server announces only so that a page has a tab. They have no lines and no progress. */
export const SpareAct = {
  giftCode: 7100,
  strategy: 7101,
  privacyPolicy: 7102,
  /** Unlike the others, it has a task for each day. */
  heroTasks: 7120,
} as const;
