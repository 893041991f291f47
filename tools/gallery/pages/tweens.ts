/*
 * Compares the easing functions side by side, then plays a group of tweens with several targets.
 * Both samples stop their motion when they leave the stage.
 */
import { Events } from '#platform/events/GameEvent';
import { Ease } from '#platform/tween/Ease';
import { Tween } from '#platform/tween/Tween';
import { Image } from '#platform/ui/Image';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { TweenItem } from '#platform/ui/TweenItem';
import { SetStep, ToStep } from '#platform/ui/TweenStep';
import { area, button, colors, column, label, rect, row } from '../look';
import { page } from '../page';
import { gems } from '../samples';

/**
 * The distance a runner covers. The lane is 18 wider, the runner's own width, so that it ends
 * flush.
 */
const WAY = 230;

page('Tweens', 'Ways to get from here to there.', (show) => {
  const lanes = Object.entries(Ease).map(([name, ease]) => {
    const runner = rect({ width: 18, height: 18, ellipseWidth: 18, ellipseHeight: 18, fillColor: colors.accent });
    const lane = row([label(name, { width: 120, size: 16 }), area(WAY + 18, 18, runner)]);
    // One round lasts 1400 + 500 + 1400 + 500 = 3800 ms.
    Tween.get(runner, { loop: true }).to({ x: WAY }, 1400, ease).wait(500).to({ x: 0 }, 1400, ease).wait(500);
    // A looping tween never ends by itself, so it has to be removed with its lane.
    lane.addEventListener(Events.REMOVED_FROM_STAGE, () => Tween.removeTweens(runner));
    return lane;
  });
  show('Easing', column(lanes, { gap: 8 }));

  const stones = gems.slice(0, 4).map((gem, i) => Object.assign(new Image(gem), { x: i * 100, y: 10 }));
  const group = new TweenGroup();
  // Each stone jumps to its hidden start, waits in a step without changes, then rises. The waits
  // grow by 150 ms: stone 2 waits 500 and arrives at 900, and the last arrives at 1050.
  group.items = stones.map((target, i) =>
    Object.assign(new TweenItem(), {
      target,
      steps: [new SetStep({ alpha: 0, y: 70 }), new ToStep(200 + i * 150, {}), new ToStep(400, { alpha: 1, y: 10 }, 'backOut')],
    }),
  );
  const state = label('', { textColor: colors.quiet });
  group.addEventListener(Events.COMPLETE, () => {
    state.text = 'Over.';
  });
  const play = () => {
    state.text = 'Playing.';
    group.play(0);
  };
  const stage = area(400, 120, ...stones);
  stage.addEventListener(Events.REMOVED_FROM_STAGE, () => group.stop());
  show(
    'A group, as skins hold them',
    column([stage, row([button('Play', play), button('Back to the start', () => group.reset())]), state]),
  );
});
