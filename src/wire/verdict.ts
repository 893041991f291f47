import type { MessageLayout } from './message';

/** Each answer that says whether the request was successful does so in one of these fields: 0 if it was refused. */
const SUCCESS = ['ok', 'suc', 'bRet', 'result', 'show', 'targetType'];
/** Or it gives the reason for a refusal: 0 if there is none. */
const REASON = 'code';

/** Whether an answer of this kind says if the request was successful. */
export const hasVerdict = ({ body }: MessageLayout): boolean => [...SUCCESS, REASON].some((field) => Object.hasOwn(body, field));

/** Whether the answer says that the request was refused. */
export function isRefusal(record: unknown): boolean {
  const answer = (record ?? {}) as Record<string, unknown>;
  return !!answer[REASON] || SUCCESS.some((field) => answer[field] === 0);
}
