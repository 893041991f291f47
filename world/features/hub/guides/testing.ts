import { expect } from 'vitest';
import type { s_guide2_item } from '#game/data/tables/s_guide2';
import { holeOver } from '#game/guide/darkLayer';
import { WndFinger } from '#game/guide/WndFinger';
import { Rectangle } from '#platform/display/geometry';
import type { Gamer } from '#world/game/testing/Gamer';
import type { Path } from '#world/game/testing/paths';
import { shownIn, stage } from '#world/game/testing/screen';

export const OVERLAY = 'WndGuide2';
const NEAR = 12;

/** Whether a visible finger points at this control. */
export const isPointedAt = (player: Gamer, ...path: Path): boolean =>
  player.shows(...path) && shownIn(stage()).some((object) => object instanceof WndFinger && object.posCtr === player.control(...path));

export async function seesFinger(player: Gamer, ...path: Path): Promise<void> {
  await player.sees(...path);
  await player.until(() => isPointedAt(player, ...path));
  if (player.shows(OVERLAY, 'intro')) expectHoleOn(player, path);
}

/** The rows fit the sizes of their controls. If a skin is changed, the hole may be in the wrong place. */
function expectHoleOn(player: Gamer, path: Path): void {
  const { width, height } = player.control(...path);
  const row = player.server.tables.row<s_guide2_item>('s_guide2', { sk_intro: player.text(OVERLAY, 'intro') });
  const { x, y } = holeOver(new Rectangle(0, 0, width, height), row?.sk_ctrl_r ?? 0).contentBounds();
  const off = Math.hypot(x + (row?.sk_ctrl_offX ?? 0), y + (row?.sk_ctrl_offY ?? 0));
  expect(off, `the hole on ${path.join(' ')}, ${width} by ${height}`).toBeLessThan(NEAR);
}

/** Waits for the finger, and taps the control at which it points. */
export async function followFinger(player: Gamer, ...path: Path): Promise<void> {
  await seesFinger(player, ...path);
  await player.picture(`the finger on ${path.join(' ')}`);
  await player.tap(...path);
}
