import { expect, it } from 'vitest';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { parseEMoneyBoxLogList } from '#wire/MsgVD';
import { DrawLog } from './DrawLog';
import { askForLog } from './publicLog';

it('asks for a log until it has come, though the link was down at first', () => {
  const logType = DrawLog.goldenEgg;
  askForLog(logType);
  const link = TestLink.open();
  askForLog(logType);
  receive(parseEMoneyBoxLogList, { logType, lines: [{ time: 1 }] });
  askForLog(logType);
  expect(link.taken()).toEqual([['MsgVD.CreateEMoneyBoxLog', { logType }]]);
});
