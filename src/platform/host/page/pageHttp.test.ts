import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { pageHttp } from './pageHttp';

let request: FakeRequest;

class FakeRequest {
  status = 0;
  response = '';
  onprogress?: (event: object) => void;
  onloadend?: () => void;
  open = (_method: string, url: string) => {
    if (url === 'http://') throw new SyntaxError('invalid address');
    request = this;
  };
  send = () => {};
  abort = () => this.onloadend?.();
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('XMLHttpRequest', FakeRequest);
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('waits for a download as long as bytes come, and gives it up when they stop', () => {
  const done = vi.fn();
  pageHttp.send({ url: 'tables.zip', silenceMs: 15_000 }, done);
  for (let parts = 0; parts < 20; parts++) {
    vi.advanceTimersByTime(14_000);
    request.onprogress?.({});
  }
  expect(done).not.toHaveBeenCalled();
  vi.advanceTimersByTime(15_000);
  expect(done.mock.calls).toMatchObject([[{ status: 0 }]]);
});

it('gives up a download that never begins, and leaves no timer behind one that has ended', () => {
  const done = vi.fn();
  pageHttp.send({ url: 'a', silenceMs: 15_000 }, done);
  vi.advanceTimersByTime(15_000);
  expect(done).toHaveBeenCalledOnce();
  pageHttp.send({ url: 'b', silenceMs: 15_000 }, done);
  request.onloadend?.();
  for (const url of ['c', 'http://']) pageHttp.send({ url, silenceMs: 15_000 }, done)();
  expect(vi.getTimerCount()).toBe(0);
});
