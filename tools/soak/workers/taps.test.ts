import { expect, it } from 'vitest';
import { play } from './taps';

it('a long-time player who taps anything finds nothing wrong', async () => {
  const { problems } = await play(2, { title: 'the main screen', start: { veteran: true }, steps: async () => {} }, 40);
  expect(problems).toEqual([]);
});
