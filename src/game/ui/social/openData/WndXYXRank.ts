import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { OpenDataDrawMgr } from './OpenDataDrawMgr';
import { rankingLayout } from './rankingLayout';
import { WndOpenDataDraw } from './WndOpenDataDraw';

const USUAL_WIDTH = 660;
const USUAL_HEIGHT = 890;

const parts = { rankInfo: Image, up_page: Button, down_page: Button };

/** Ranks the player's friends on the platform by battle power. The open-data context draws the list, and changes its pages. */
export class WndXYXRank extends WndOpenDataDraw<typeof parts> {
  static get Ins(): WndXYXRank {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndXYXRank);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.up_page, () => this.OnBtn_PrePage());
    this.tap(this.ui.down_page, () => this.OnBtn_NextPage());
  }

  /** From then on the context draws by itself. If it were asked again, it would turn back to the first page. */
  override OnInit(): void {
    super.OnInit();
    const { rankInfo } = this.ui;
    const canvas = OpenDataDrawMgr.Ins.getSharedCanvas();
    if (!canvas) return;
    canvas.resize(rankInfo.width || USUAL_WIDTH, rankInfo.height || USUAL_HEIGHT);
    this.postMessage({ command: 'type', key: 'rank' });
    this.postMessage({ command: 'open', key: 'battlepower', uiInfo: rankingLayout() });
    this.updOpenDataImg(rankInfo);
  }

  private OnBtn_PrePage(): void {
    this.postMessage({ command: 'prepage' });
  }

  private OnBtn_NextPage(): void {
    this.postMessage({ command: 'nextpage' });
  }
}

registerWindow('WndXYXRank', WndXYXRank, parts, DIALOG);
