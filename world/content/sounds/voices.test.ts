import { expect, vi } from 'vitest';
import { CardSoundEftMgr } from '#game/sound/CardSoundEftMgr';
import { resources } from '#platform/resource/ResourceManager';
import { Item } from '#wire/Item';
import { enterBuilding, leaveReveals } from '#world/features/hero/recruit/testing';
import { road } from '#world/game/testing/road';
import { heroes } from '../tables/heroes';
import { voiceOf } from './voices';

road('a hero who is revealed says once that he has come', { level: 20, items: { [Item.royalSummons]: 10 } }, async (player) => {
  const said = vi.spyOn(CardSoundEftMgr.Ins, 'PlayEft');
  await enterBuilding(player, 'btnLottery');
  await player.tap('WndLotteryPreview2', 'component3');
  await player.tap('WndLotteryPreview2', 'btnRmb10');
  await player.confirm();
  await player.tap('WndLotteryShow', 'btnSkip');
  const revealed = await leaveReveals(player);
  const voices = revealed.flatMap((name) => {
    const { profession, star } = Object.values(heroes).find((hero) => hero.name === name) ?? expect.fail(name);
    return voiceOf(profession, star) || [];
  });
  // Ten draws always bring a rare hero.
  expect(voices.length).toBeGreaterThan(0);
  expect(said.mock.calls.map(([voice]) => voice)).toEqual(voices);
  expect(voices.filter((voice) => !resources.has(voice))).toEqual([]);
});
