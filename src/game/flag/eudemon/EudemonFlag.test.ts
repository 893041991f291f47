import { expect, it } from 'vitest';
import { receive } from '#game/msg/testing/TestLink';
import { arrives, DRAGON } from '#game/ui/eudemon/store/testing/kinds';
import { testHost } from '#platform/host/testing/TestHost';
import { SECOND_MS } from '#platform/time/durations';
import { FormType } from '#wire/FormType';
import { parseFormInfo } from '#wire/Msgh5new';
import { parseDelEudemon } from '#wire/MsgT7VQ2';
import { ZXFlagMgr } from '../ZXFlagMgr';
import { EudemonFlag } from './EudemonFlag';

it('marks a free place only while a eudemon is left for it', () => {
  arrives(1, DRAGON);
  receive(parseFormInfo, { eForm: FormType.main, posObj: [9] });
  ZXFlagMgr.Ins.Init();
  const before = EudemonFlag.Ins.GetFormFlag();
  receive(parseDelEudemon, { idEudemon: 1 });
  testHost.advance(SECOND_MS);
  expect([before, EudemonFlag.Ins.GetFormFlag()]).toEqual([true, false]);
});
