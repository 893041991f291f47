import { expect, test } from 'vitest';
import { serverSourceIn } from './localServerSources';

test.each([
  ['world/features/some/new/rules.ts', true],
  ['world/game/goods.ts', true],
  ['world/content/tables/items.ts', true],
  ['src/wire/Attr.ts', true],
  ['src/game/ui/social/mail/WndMail.ts', false],
  ['world/game/GameServer.test.ts', false],
  ['world/content/skins/launcher/blackSkin.xml', false],
])('a change of %s asks for a restart: %s', (file, expected) => {
  expect(serverSourceIn([file])).toBe(expected ? file : undefined);
});
