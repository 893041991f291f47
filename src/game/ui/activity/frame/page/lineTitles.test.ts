import { expect, it } from 'vitest';
import { ActItem } from '#game/model/ActItem';
import { titleOfLine } from './lineTitles';

it("leaves the unit of money out of a title, and the model's line as it is", () => {
  const AItem = Object.assign(new ActItem(1), { title: '{0}元 for 6元', maxPrg: 30, u32Param2: 12 });
  expect([650, 650, 10660].map((ActID) => titleOfLine({ ActID, AItem }))).toEqual(['30 for 6元', '30 for 6元', '12 for 6元']);
});
