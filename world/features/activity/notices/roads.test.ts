import { expect } from 'vitest';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { LocalAct } from '#wire/LocalAct';
import { SpareAct } from '#wire/SpareAct';
import { road } from '#world/game/testing/road';
import { openActivity, tapTab } from '../frame/testing';

const HUB = 'WndActMainNormal';

road('the notices are read, and their dots stay away until the next day', { level: 10 }, async (player) => {
  const hasDot = (actId: number) => player.hasDot(HUB, 'TypeList', ({ info }: { info: { sk_actID: number } }) => info.sk_actID === actId);
  const texts = new Set<string>();
  await openActivity(player, LocalAct.publicNotice);
  await player.until(() => !hasDot(LocalAct.publicNotice));
  expect(hasDot(LocalAct.preNotice)).toBe(true);

  const pages = {
    WndAct_PublicNotice: LocalAct.publicNotice,
    WndAct_PrePublicNotice: LocalAct.preNotice,
    WndAct_Strategy: SpareAct.strategy,
    WndPrivacyPolicy: SpareAct.privacyPolicy,
  };
  for (const [page, actId] of Object.entries(pages)) {
    await tapTab(player, HUB, actId);
    await player.settle(page);
    texts.add(player.text(page, 'DataList'));
  }
  expect(texts.size).toBe(4);

  await player.relogin();
  await openActivity(player, SpareAct.privacyPolicy);
  expect([hasDot(LocalAct.publicNotice), hasDot(LocalAct.preNotice)]).toEqual([false, false]);
  const place = () => player.control<DataGroup>('WndPrivacyPolicy', 'DataList').scrollV;
  await player.drag(['WndPrivacyPolicy', 'DataList'], { dy: -300 });
  await player.wait(1000);
  const before = place();
  expect(before).toBeGreaterThan(0);
  await player.pass({ days: 1 });
  await player.until(() => hasDot(LocalAct.preNotice));
  await player.wait(2000);
  expect(place(), 'what he reads stays where it is').toBe(before);
});
