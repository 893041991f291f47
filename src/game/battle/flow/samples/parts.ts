/** The sample battles that `npm test` plays, in parts: each has a test file of its own, so that several cores share the work. */
export const PARTS: readonly (readonly number[])[] = [1, 11, 21, 31].map((first) => Array.from({ length: 10 }, (_, i) => first + i));
