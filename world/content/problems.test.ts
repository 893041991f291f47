import { expect, it, vi } from 'vitest';

it('also tells a listener what was reported before it came, while the sources were imported', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const ownCopy = './problems?copy';
  const { complain, hearProblems }: typeof import('./problems') = await import(/* @vite-ignore */ ownCopy);
  complain('activity 6000 is given twice');
  const heard: string[] = [];
  hearProblems((problem) => heard.push(problem));
  complain('activity 6000 is given twice');
  complain('text 40 is given twice');
  expect(heard).toEqual(['activity 6000 is given twice', 'text 40 is given twice']);
});
