import { expect, test, vi } from 'vitest';
import { report } from '#platform/log';
import { log, setAlertBox } from './log';
import { usePage } from './page';

test('nothing that is logged fails, whatever it is', () => {
  const lines: unknown[] = [];
  const spy = vi.spyOn(console, 'info').mockImplementation((line) => lines.push(line));
  const circular: Record<string, unknown> = {};
  circular.self = circular;
  const hostile = {
    toJSON() {
      throw new Error();
    },
  };
  log.Print('a', 1, null, undefined, { b: [2] }, circular, hostile, Symbol('s'));
  spy.mockRestore();
  expect(lines).toEqual(['a 1 null undefined {"b":[2]} [object Object] [object Object] Symbol(s)']);
});

test('errors are reported where the page wants them, those of the platform included', () => {
  const spy = vi.spyOn(console, 'error').mockImplementation(() => {});
  const ZXError = vi.fn();
  usePage({ ZXError });
  log.SendError('unheard');
  usePage({ ZXGGameCfg: { errorLogFlag: 'x' } });
  log.SendError('one');
  report('error', 'two');
  log.warn('three');
  spy.mockRestore();
  expect(ZXError.mock.calls.map(([error]) => error.message)).toEqual(['one', 'two']);
});

test('a message for the player runs one of its callbacks; one for developers is only written', () => {
  const [yes, no, shown] = [vi.fn(), vi.fn(), vi.fn()];
  const spies = [vi.spyOn(console, 'warn'), vi.spyOn(console, 'error')].map((spy) => spy.mockImplementation(() => {}));
  setAlertBox((text, closed) => {
    shown(text);
    closed(text === 'sure?');
  });
  log.Alert('sure?', false, yes, no);
  log.Alert('really?', false, yes, no);
  log.Alert('table broken', true, yes, no);
  for (const spy of spies) spy.mockRestore();
  expect([yes.mock.calls.length, no.mock.calls.length, shown.mock.calls]).toEqual([1, 1, [['sure?'], ['really?']]]);
});
