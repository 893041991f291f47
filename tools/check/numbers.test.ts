/*
 * Feeds numbersGivenTwice with maps from path to source text and compares the exact sentences that
 * it returns. The paths matter as much as the texts, because a path selects the pattern and, for
 * message types and id blocks, supplies the owner.
 */
import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { numbersGivenTwice } from './numbers';

it('tells who has the same number, and one that is free', () => {
  // Func.pets may share 59 with the events because each kind is counted separately. Mail may
  // repeat its block because both files belong to the owner social/mail.
  const sources = {
    'src/wire/Evt.ts': 'export const Evt = {\n  newDay: 59,\n  newWeek: 60, // Monday\n  petFed: 59,\n};',
    'src/wire/Func.ts': 'export const Func = {\n  pets: 59,\n};',
    'src/wire/MsgMail.ts': 'const { client } = messageType(1005);',
    'src/wire/MsgPet.ts': 'const { client, server } = messageType(1005);',
    'world/features/social/mail/content.ts': "const ids = idsOf('social', 0);",
    'world/features/social/mail/rules.ts': "const ids = idsOf('social', 0);",
    'world/features/social/pets/content.ts': "const ids = idsOf('social', 0);",
    'world/features/guild/hall/content.ts': "const ids = idsOf('guild', 0);",
  };
  // The search for a free event starts at 59 and passes 60, which newWeek has, so it ends at 61.
  expect(numbersGivenTwice(new Map(Object.entries(sources)))).toEqual([
    'event 59 is given to newDay and to petFed. 61 is free.',
    'message type 1005 is given to MsgMail and to MsgPet. 1006 is free.',
    "id block 'social', 0 is given to social/mail and to social/pets. 90 is free.",
  ]);
});

it("knows the launcher's windows, and offers a number between the tips and the main screens", () => {
  const launcher = readFileSync('src/core/window/WND_BASEID.ts', 'utf8');
  const game = 'export const WND = {\n  WndConfirm2: 11,\n  WndPets: 65,\n  WndShop: 250,\n  WndTop2: 852,\n  WndPetFood: 853,\n};';
  const sources = { 'src/core/window/WND_BASEID.ts': launcher, 'src/game/ui/windows.ts': game };
  // WndShop holds 250, so the search moves on to 251, and both clashes are offered the same number
  // because an offer reserves nothing.
  expect(numbersGivenTwice(new Map(Object.entries(sources)))).toEqual([
    'window 65 is given to WndLogin and to WndPets. 251 is free.',
    'window 853 is given to WndBlack and to WndPetFood. 251 is free.',
  ]);
});
