import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_surprised_gift } from '#game/data/tables/s_surprised_gift';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { WndSurprisedGift } from '#game/ui/activity/offers/WndSurprisedGift';
import { HOUR_S } from '#platform/time/durations';
import { road } from '#world/game/testing/road';
import { giftOfTask } from '../serverTasks/content';

road('the notice of a surprise offer counts down, and closes at its end', { level: 10 }, async (player) => {
  fillTable(s_surprised_gift.Ins, [{ sk_id: 1, sk_package: giftOfTask(3) }], 'sk_id');
  WndSurprisedGift.Ins.Open({ nGiftId: 1, nEndTime: TimeSeviceGet.Ins.NowSec + HOUR_S });
  await player.sees('WndSurprisedGift', 'leftTime', /59m/);
  await player.picture('on offer');
  await player.pass({ hours: 1 });
  await player.until(() => !player.windows.includes('WndSurprisedGift'));
});
