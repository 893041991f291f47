/** The pages that announce the visitor and the rains of red packets. */

import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { getWnd } from '#game/ui/getWnd';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';

const GIFTS_LEFT = 440000656;
const VISITOR = 2583;
const RAIN = 2584;
const SPRING_RAIN = 2698;

const timeParts = { left_time: Label };
const visitorParts = { ...timeParts, get_desc: Label, btnFunc: Button };

export class WndActNpcGift extends ActPage<typeof visitorParts> {
  static get Ins(): WndActNpcGift {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndActNpcGift,
    act: VISITOR,
    countdown: 'end',
    redraw: { amounts: [Attr.npcGiftsTaken] },
  };

  override OnCreateWindow(): void {
    this.tap(this.ui.btnFunc, () => getWnd('WndBattle').OnBtnTab(TabNo.city));
  }

  override OnUpdateUI(): void {
    const most = s_config.Ins.QueryVal('NPC_PERSON_DAY_NUM');
    this.ui.get_desc.text = strFormat(GIFTS_LEFT, Math.max(0, most - ZXComAttrMgr.Ins.Query(Attr.npcGiftsTaken, 0, 1)), most);
  }
}

export class WndActRedPackage extends ActPage<typeof timeParts> {
  static get Ins(): WndActRedPackage {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndActRedPackage, act: RAIN, countdown: 'end' };
}

export class WndActSpringRedPackage extends ActPage<typeof timeParts> {
  static get Ins(): WndActSpringRedPackage {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndActSpringRedPackage, act: SPRING_RAIN, countdown: 'end' };
}

registerWindow('WndActNpcGift', WndActNpcGift, visitorParts);
registerWindow('WndActRedPackage', WndActRedPackage, timeParts);
registerWindow('WndActSpringRedPackage', WndActSpringRedPackage, timeParts);
registerActs(VISITOR, { page: 'WndActNpcGift' });
registerActs(RAIN, { page: 'WndActRedPackage' });
registerActs(SPRING_RAIN, { page: 'WndActSpringRedPackage' });
