/*
 * Checks which filter checkInput picks, how it turns that filter's reply into an answer and a tip,
 * and how maskedText covers finds. A test calls `on` to set the platform and page, sends a text
 * with `check`, and then replies through testHost.requests or a stubbed host function. Callback
 * arguments gather in `answers`, and tips in the player. An answered request leaves the list, so
 * index 0 is the one still waiting.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { RhythmMgr } from '#core/base/RhythmMgr';
import { gGameCfg, InitGameCfg } from '#core/host/GameCfg';
import { useMiniGameHost } from '#core/host/MiniGameApi';
import { Observer } from '#core/host/Observer';
import { usePage } from '#core/host/page';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { testHost } from '#platform/host/testing/TestHost';
import { Evt } from '#wire/Evt';
import { TestPlayer } from '../msg/testing/TestPlayer';
import { readPlatform } from '../net/gamePF';
import { checkInput } from './checkInput';
import { maskedText } from './maskedText';

let player: TestPlayer;
/**
 * One entry for each call of the callback, holding its arguments: accepted or not, then the text.
 */
let answers: unknown[];

beforeEach(() => {
  RhythmMgr.Ins.Init();
  player = new TestPlayer();
  answers = [];
});

/**
 * Returns what checkInput returns at once; the later result goes to `answers`. Arguments left out
 * keep the defaults: no cleaned text wanted, tips shown.
 */
const check = (text: string, maxBytes = 100, ...rest: [wantsCleaned?: boolean, showTip?: boolean]) =>
  checkInput(text, maxBytes, undefined, (...answer) => answers.push(answer), ...rest);

/** `platform` is a mini-game host's number. */
function on(platform: number, query = {}): void {
  usePage({ $_GET: query });
  useMiniGameHost({ wx: {}, bl: {} });
  InitGameCfg({
    platform,
    deploy: { ...gGameCfg.deploy, wordFilterHost: 'http://words', portalFilterHost: 'http://portal', portalFilterPrefix: 'P' },
  });
  // Has to follow InitGameCfg, so that gamePF, by which the filter is chosen, matches the new
  // platform.
  readPlatform();
}

// These Chinese characters take 3 bytes each, so five make 15 and exceed 12. The emoji must count
// as more than 5, although UTF-8 itself needs only 4.
it.each([
  [' \t', 100, '#105'],
  ['一二三四五', 12, '#310000049'],
  ['\u{1f600}', 5, '#310000049'],
  ['a\nb', 100, '#310000049'],
])('refuses %j at once where %i bytes are allowed', (text, maxBytes, tip) => {
  // The second call switches tips off, so two refusals leave one tip, and neither reaches the
  // callback.
  expect([check(text, maxBytes), check(text, maxBytes, false, false), player.tips, answers]).toEqual([false, false, [tip], []]);
  on(0);
  // Four characters make exactly 12 bytes, and the limit itself is still allowed.
  expect(check('一二三四', 12)).toBe(true);
});

it('forgets what a player has typed when he logs out', () => {
  on(0);
  check('a&b');
  // Without this event, the reply below would give a refusal and a tip.
  Observer.dispatchEvent(Evt.relogin);
  testHost.requests[0].answer('a**');
  expect([answers, player.tips]).toEqual([[], []]);
});

describe('a word filter', () => {
  it.each([
    ['clean', 'a&b', [true, 'a&b'], []],
    ['not clean', 'a**', [false, 'a**'], ['#30000144']],
    ['out of reach', undefined, [true, 'a&b'], []],
  ])('of the game finds a text %s', (_, reply, answer, tips) => {
    on(0);
    check('a&b');
    expect(testHost.requests[0].url).toContain('http://words/gobw/mossveil_wfilter?');
    // An unescaped "&" would end the parameter and cut the text short.
    expect(testHost.requests[0].url).toContain('src=a%26b');
    // Without a reply, six failures 600 ms apart use up the retries; only then does the callback
    // come, and it accepts the text.
    if (reply) testHost.requests[0].answer(reply);
    else for (let tries = 0; tries < 6; tries++, testHost.advance(600)) testHost.requests[0].answer('', 500);
    expect([answers, player.tips]).toEqual([[answer], tips]);
  });

  it.each([
    [true, { code: 0 }, [true, 'word']],
    [true, { code: 3, msg: 'w**d' }, [false, 'w**d']],
    [true, { code: 3 }, [false, '**']],
    [true, { msg: 'w**d' }, [false, 'w**d']],
    [true, null, [true, 'word']],
    [false, { code: 3, msg: 'x' }, [false, undefined]],
  ])('of the channel, asked for a clean text (%s), answers %j', (wantsCleaned, reply, answer) => {
    on(1);
    gRemoteGameCfg.vornFilter = 1;
    // The page has no channel functions yet, so the text passes unchecked and fills answers[0].
    check('word', 100, wantsCleaned);
    expect(answers).toEqual([[true, 'word']]);
    const ExtendAPI = vi.fn((_name, _data, cb) => cb(reply));
    usePage({ zx_allsdk: { ExtendAPI } as never });
    check('word', 100, wantsCleaned);
    expect(ExtendAPI.mock.calls[0][1]).toEqual({ type: wantsCleaned ? 1 : 0, content: 'word' });
    // Without a code, the text is accepted only if msg equals it. When no cleaned text was wanted,
    // a refusal carries none, even if the channel sent one.
    expect(answers[1]).toEqual(answer);
  });

  it.each([
    ['clean', { data: { result: 0, content: 'word' } }, [true, 'word']],
    ['not clean', { data: { result: 1, content: 'w**d' } }, [false, 'w**d']],
    ['without a verdict', {}, [false, '']],
    ['when it is too old to check', undefined, [false, '']],
  ])('of the mini-game host finds a text %s', (_, reply, answer) => {
    on(8);
    gRemoteGameCfg.wxFilter = 1;
    // Without a reply, the `bl` object from `on` stays empty, and a host that lacks the check
    // refuses the text.
    if (reply) useMiniGameHost({ bl: { sensitiveWordCheck: ({ success }) => success?.(reply) } });
    check('word');
    expect(answers).toEqual([answer]);
  });

  it('of a phone channel tells of its refusals in any case', () => {
    on(22);
    usePage({ zx_allsdk: { ExtendAPI: (_name: string, _data: unknown, cb: (reply: unknown) => void) => cb({ code: 1 }) } as never });
    // Tips are switched off here, yet this channel's refusal still shows one.
    check('word', 100, false, false);
    expect([answers, player.tips]).toEqual([[[false, '**']], ['#30000144']]);
  });

  it('of the portal is asked with a signature, and refuses when it is out of reach', () => {
    // The channel in the page's query selects the portal, although the platform is 0.
    on(0, { channel: '8812' });
    check('word');
    // The digest of "Pword"
    expect(testHost.requests[0].url).toMatch(/^http:\/\/portal\/test\/matchService.do\?.*sig=87a7b3783784190b428ad020a116f683/);
    testHost.requests[0].answer('{}');
    check('word');
    // Both ends belong to the find, so positions 1 and 2 of "word" are covered: "wxxd".
    testHost.requests[0].answer('{"1:0":{"startPos":1,"endPos":2}}');
    check('word');
    // Unlike the game's own filter, the portal refuses when its reply cannot be read.
    testHost.requests[0].answer('no json');
    expect(answers).toEqual([
      [true, 'word'],
      [false, 'wxxd'],
      [false, ''],
    ]);
  });
});

// In the second row, 2 to 3 lies inside 0 to 5 and is dropped, leaving six x and "g". In the
// third, equal ranges count once and the key "odd" is skipped. In the last, the end lies beyond
// the text, so the find is ignored.
it.each([
  [{ '1:0': [0, 1], '1:1': [4, 5] }, 'xxcdxxg'],
  [{ '1:1': [2, 3], '1:0': [0, 5] }, 'xxxxxxg'],
  [{ '1:0': [2, 3], '2:0': [2, 3], odd: [0, 6] }, 'abxxefg'],
  [{ '1:0': [5, 9_999_999] }, 'abcdefg'],
])('writes over what a check has found: %j', (finds, masked) => {
  const answer = Object.fromEntries(Object.entries(finds).map(([key, [startPos, endPos]]) => [key, { startPos, endPos }]));
  expect(maskedText('abcdefg', answer)).toBe(masked);
});
