/** The plain rules of the wheels, boards and raffles. */

import { expect, it } from 'vitest';
import { cellAfter, scrollFor } from '../dice/board';
import { angleOfPercent, vipToShow } from '../fortuneCat/catWheel';
import { GetShowSpeGiftIndex, isExhausted } from '../roulette/turntables';
import { spinsInCycle } from '../stoneLottery/stones';
import { isGroupOfRound, shownRound } from '../superFlop/flopRounds';
import { secondsToDraw } from '../treasureRaffle/raffle';

it('the cat stops on the slot of its multiplier, and on no other', () => {
  expect([115, 150, 200, 140].map(angleOfPercent)).toEqual([720, 540, 405, undefined]);
  expect([0, 2, 3, 4, 5, 7, 8].map(vipToShow)).toEqual([0, 0, 3, 3, 5, 9, 0]);
});

it('the roulette shows the first special rung that is not claimed, and at last the first again', () => {
  expect([0, 2, 4, 5].map((claimed) => GetShowSpeGiftIndex([5, 2, 4], claimed))).toEqual([2, 4, 5, 2]);
  expect([isExhausted(2, 2), isExhausted(1, 2), isExhausted(0, 0)]).toEqual([true, false, false]);
});

it('counts that go round show a full cycle as full', () => {
  expect([0, 10, 11, 20].map((spins) => spinsInCycle(spins, 10))).toEqual([0, 10, 1, 10]);
  expect([1, 10, 11, 20].map(shownRound)).toEqual([1, 10, 1, 10]);
  expect([0, 1, 26, 27].map(cellAfter)).toEqual([26, 1, 26, 1]);
  expect([isGroupOfRound(999, 9), isGroupOfRound(999, 20), isGroupOfRound(1000, 20)]).toEqual([true, false, true]);
});

it('the track scrolls only for a cell near its edge, and not beyond its ends', () => {
  const view = { scrollH: 500, width: 720, contentWidth: 1900 };
  expect([600, 540, 100, 1750].map((x) => scrollFor({ x, width: 120 }, view))).toEqual([500, 240, 0, 1180]);
});

it('a second draw time of 0 is midnight', () => {
  const at = (hours: number, minutes: number, seconds: number) => 3600 * hours + 60 * minutes + seconds;
  expect([secondsToDraw(at(13, 15, 20), 1200, 0), secondsToDraw(at(11, 0, 0), 1230, 0)]).toEqual([at(10, 44, 40), at(1, 30, 0)]);
});
