import { ctr } from '#core/ui/controls';
import type { CardInfo } from '#game/model/CardInfo';
import { partOf } from '#game/ui/common/fill';
import { playOnce } from '#game/ui/common/playOnce';
import type { Component } from '#platform/ui/Component';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { FlyAttr, FlyFrom } from '../common/FlyAttr';
import { gainedLines } from './heroStats';

/** `skin` needs a `t:HeroStage`. If the hero's power has risen it flashes, and each attribute that has risen flies up from him. */
export function showGains(skin: Component, before: CardInfo, after: CardInfo): void {
  if (after.nBattlePower > before.nBattlePower) {
    const flash = ctr(skin, 'ani_powerUP');
    if (flash instanceof TweenGroup) flash.play(0);
    playOnce(partOf(skin, 'effect_power'), 'ui_hbsj');
  }
  const lines = gainedLines(before, after);
  const [figure, stage] = [partOf(skin, 'card_role'), partOf(skin, 'g_main')];
  if (lines.length && figure && stage) FlyAttr.Ins.Create(FlyFrom.heroLevel, figure, lines, stage);
}
