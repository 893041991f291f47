import { describe, expect, it } from 'vitest';
import { findCodeFromText } from './codeFromText';

describe('code from text', () => {
  it.each([
    ['eval("1")', 1],
    ['new Function("a", "return a")', 1],
    ['Function("return this")()', 1],
    ['x instanceof Function; Function.prototype.call; "eval(1)"; a.eval(1)', 0],
  ])('%s', (code, count) => {
    expect(findCodeFromText('a.js', code)).toHaveLength(count);
  });
});
