import { expect, it } from 'vitest';
import { soak } from './frames';

it('the client and its server survive damaged frames', async () => {
  expect(await soak(3000, 7)).toBe('3000 frames of seed 7');
});
