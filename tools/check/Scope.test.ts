/*
 * Runs the scope of the mail feature against sample compiler messages, where each row holds a
 * message and whether it should count. The rows depend on the real folders, which are looked up
 * relative to the working directory.
 */
import { expect, it } from 'vitest';
import { pathsOf, Scope } from './Scope';

it.each([
  ['an error in its folder', 'src/game/ui/social/mail/WndMail.ts(3,1): error TS2304', true],
  ['an error elsewhere', 'src/game/ui/social/friends/WndFriend.ts(3,1): error TS2304', false],
  ['a caller of its classes elsewhere', "src/game/ui/social/friends/WndFriend.ts(3,1): error TS2339: 'Open' on 'WndMail'", true],
  ['its messages', 'src/wire/MsgPackage.ts(8,1): error TS2304', true],
  ['the messages of other features', 'src/wire/MsgGuild.ts(8,1): error TS2304', false],
  ['a table that its area reads', 'src/game/data/tables/s_achieve.ts(8,1): error TS2304', true],
  ['a caller of its messages elsewhere', "src/game/ui/hub/a.ts(8,1): error TS2339: 'x' on 'MsgPackage'", false],
])('a check of mail and %s', (_what, message, concerns) => {
  // MsgPackage counts by its path only, so the last row, which merely quotes its name from another
  // file, expects false.
  expect(new Scope(pathsOf('social/mail')).concernsCode(message)).toBe(concerns);
});
