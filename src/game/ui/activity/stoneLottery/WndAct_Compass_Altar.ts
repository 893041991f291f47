import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { openRules } from '#game/ui/common/openTips';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Act } from '#wire/Act';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { showStarRow, stonePicture } from './stones';
import { WndAct_Compass_Altar_Shop } from './WndAct_Compass_Altar_Shop';
import { ZxLotteryStoneMgr } from './ZxLotteryStoneMgr';

const RULES = 30000000500;
const NO_STARS = 30000000600;
const SOME_STARS = 30000000601;
const ALL_HAVE_STARS = 30000000602;
/** The activity whose tab shows this page. */
const ALTAR = 7270;

const starRow = (name: string) => each(Image, 1, 7, `${name}_#`);
const parts = {
  main: starRow('main'),
  yellow: starRow('yellow'),
  purple: starRow('purple'),
  blue: starRow('blue'),
  green: starRow('green'),
  white: starRow('white'),
  red: starRow('red'),
  stone: each(Image, 0, 6, 'stone_#'),
  desc: Label,
  btnGet: Button,
  btnTips: Button,
};

/** The stars that each kind of stone has reached, below the fewest of them. */
export class WndAct_Compass_Altar extends ActPage<typeof parts> {
  static get Ins(): WndAct_Compass_Altar {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_Compass_Altar, act: Act.stoneLottery, countdown: { to: 'end', label: 'time' } };

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGet, () => WndAct_Compass_Altar_Shop.Ins.Open());
    this.tap(this.ui.btnTips, () => openRules(RULES));
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const { Ins: stones } = ZxLotteryStoneMgr;
    for (const [n, row] of [ui.main, ui.yellow, ui.purple, ui.blue, ui.green, ui.white, ui.red].entries()) {
      const kind = n || stones.GetMinStart();
      const stars = stones.GetStarLev(kind);
      showStarRow(row, stars);
      ui.stone[n].source = stonePicture(stars && kind);
    }
    if (stones.GetMinStartNum()) ui.desc.text = strGet(ALL_HAVE_STARS);
    else ui.desc.text = strGet(stones.GetMaxStartNum() ? SOME_STARS : NO_STARS);
  }
}

registerWindow('WndAct_Compass_Altar', WndAct_Compass_Altar, parts);
registerActs(ALTAR, { page: 'WndAct_Compass_Altar' });
