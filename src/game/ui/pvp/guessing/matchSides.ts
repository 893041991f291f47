/** The two sides of a match. Their parts have the same names, with "L_" or "R_" before them. */
import { each, type Parts, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { NumValFormate } from '#game/data/text/numberTexts';
import type { PlayerInfo } from '#game/model/PlayerInfo';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import type { CardTypes } from '#game/ui/formation/bonds/campBonds';
import { showPerson } from '#game/ui/reports/portraits';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { shareOf } from './stakes';

export const SIDES = ['L_', 'R_'] as const;
export type Side = (typeof SIDES)[number];

type BothSides<P extends Parts> = { readonly [Name in keyof P & string as `${Side}${Name}`]: P[Name] };

/** Declares parts for both sides from the names of one side. */
export const bothSides = <P extends Parts>(parts: P): BothSides<P> =>
  Object.fromEntries(SIDES.flatMap((side) => Object.entries(parts).map(([name, part]) => [side + name, part]))) as BothSides<P>;

/** The controls of one side. The result uses the names in `parts`, without "L_" and "R_". */
export const sideOf = <P extends Parts>(ui: object, side: Side, parts: P): Ui<P> =>
  Object.fromEntries(Object.keys(parts).map((name) => [name, Reflect.get(ui, side + name)])) as Ui<P>;

export const fighterParts = { head: Component, name: Label, power: Label };
export const lineUpParts = { pos: each(UIComponent, 1, 9), card: each(Component, 1, 9) };
/** The parts of a page with one match that belong to neither side. */
export const matchPageParts = {
  cur_round: Label,
  left_time: Label,
  g_main: UIComponent,
  g_ready: UIComponent,
  g_guess: UIComponent,
  no_data: Label,
  tip_fail: Label,
  btnReplay: Button,
};
export const shareParts = { bar_guess: ProgressBar, L_rate: Label, R_rate: Label };

export function showFighter(ui: Ui<typeof fighterParts>, player: PlayerInfo, name = player.name): void {
  const face = tmpHeadParam.get().SetPlayerID(player.id).SetCardType(player.lookface).SetSvip(player.vip).SetDecorate(player.nHeadFrame);
  showPerson(ui, face, name, player.growthVip);
  ui.power.text = NumValFormate(player.power);
}

/** Shows a player's heroes on the nine places. Returns the card type on each place. */
export function showLineUp(ui: Ui<typeof lineUpParts>, player: PlayerInfo | undefined): CardTypes {
  const cards = player?.CardList.filter(({ card_type, pos }) => card_type && ui.card[pos]) ?? [];
  for (const place of ui.pos) visible(place, false);
  for (const { card_type, pos, star, lev } of cards) {
    visible(ui.pos[pos], true);
    item.SetParam(ui.card[pos], tmpItemParam.get().SetItemType(card_type).SetStarLev(star).SetLev(lev).SetTipNone());
  }
  return Object.fromEntries(cards.map(({ pos, card_type }) => [pos, card_type]));
}

/** Shows which share of the bets each side has. */
export function showShares(ui: Ui<typeof shareParts>, first: number, second: number): void {
  const share = shareOf(first, second);
  ui.bar_guess.value = share;
  ui.L_rate.text = `${share}%`;
  ui.R_rate.text = `${100 - share}%`;
}
