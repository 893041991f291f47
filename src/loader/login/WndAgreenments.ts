import { strGet } from '#core/base/strings';
import { gGameCfg, gPlatform } from '#core/host/GameCfg';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { registerWindow } from '#core/window/WND_INFO';
import { Events } from '#platform/events/GameEvent';
import { text } from '#platform/resource/checked';
import { hostFamily, textWidth } from '#platform/text/fonts';
import { splitWords } from '#platform/text/splitWords';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { AsyncDataProxy } from '../net/AsyncDataProxy';
import { Agreement, agreementTexts } from './agreements';
import { asksForPrivacyToo } from './channels';
import { WndLogin } from './WndLogin';
import { wrapLines } from './wrapLines';

const ONE_MOMENT = 42;

const LINE_WIDTH = 528;
const FONT_SIZE = 22;
/** How many lines each label has. A single label for the whole document would be too large a picture for some phones. */
const LINES_A_LABEL = 20;
const LOOK = { size: FONT_SIZE, textColor: 0x5b2b1c, strokeColor: 0x793c18, lineSpacing: 13 };

const parts = { title: Label, scroller: Scroller, sc: Group, btnAgree: Button, btnDisAgree: Button };

/** Shows the agreement that the player is asked to accept. */
export class WndAgreenments extends UIBase<typeof parts> {
  static get Ins(): WndAgreenments {
    return singleton(this);
  }

  private readonly requesting = new Set<Agreement>();
  /** The lines that are not in a label yet. */
  private readonly pending: string[] = [];
  private beginAfterAgreeing = false;
  private current = Agreement.user;
  /** The document in the labels. */
  private shown?: string;

  /** Opens an agreement. With `beginAfterAgreeing`, the player enters the game when he accepts it. */
  Open(index: Agreement, beginAfterAgreeing = false): void {
    this.current = index;
    this.beginAfterAgreeing = beginAfterAgreeing;
    UIMgr.Ins.OpenRefresh(WND_BASEID.WND_AGGRENMENT);
  }

  /** A document; empty if it was not loaded yet. */
  GetInfo(index: Agreement): string {
    return agreementTexts.get(index) ?? '';
  }

  override OnCreateWindow(): void {
    this.shown = undefined;
    this.tap(this.ui.btnAgree, () => this.OnBtnAgree());
    this.tap(this.ui.btnDisAgree, () => this.OnBtnDisAgree());
    this.AddCtrlLsn(this.ui.scroller, this.OnScrollMove, Events.CHANGE_START);
  }

  /**
   * Fills in the text. A new skin already contains a summary, so this waits until the document is loaded. The privacy policy is shown at
   * once.
   */
  override OnUpdateUI(): void {
    const isNew = this.shown === undefined;
    if (!isNew || this.current === Agreement.privacy || this.GetInfo(this.current)) this.UpdateInfo();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.beginAfterAgreeing = false;
  }

  // ---- the document

  /** Called when the player scrolls. It loads the document, which then replaces the summary. */
  OnScrollMove(): void {
    const index = this.current;
    if (agreementTexts.has(index) || this.requesting.has(index)) return;
    const url = addressOf(index);
    if (!url) {
      this.UpdateInfo();
      return;
    }
    this.requesting.add(index);
    this.SetReqingInfo();
    AsyncDataProxy.Ins.SafeReq({
      url,
      bGet: true,
      responseText: true,
      cbFunc: (document) => this.OnReqUrl(index, text(document)),
    });
  }

  private SetReqingInfo(): void {
    this.shown = undefined;
    this.ui.sc.removeChildren();
    this.ui.sc.addChild(Object.assign(new Label(), LOOK, { text: strGet(ONE_MOMENT), horizontalCenter: 0 }));
  }

  private OnReqUrl(index: Agreement, document: string): void {
    this.requesting.delete(index);
    if (document) agreementTexts.set(index, document);
    if (this.curSkin) this.UpdateInfo();
  }

  UpdateInfo(): void {
    this.ui.title.text = strGet(this.current === Agreement.privacy ? 54 : 53);
    const document = this.GetInfo(this.current) || strGet(this.summaryId);
    if (this.shown === document) return;
    this.shown = document;
    this.ui.sc.removeChildren();
    // The current scrolling must stop, so that the player sees the beginning of the document.
    this.ui.scroller.stopAnimation();
    this.ui.sc.scrollV = 0;
    const face = { family: hostFamily(page.ZX_FONT), size: FONT_SIZE, bold: false, italic: false };
    const lines = wrapLines(document, (line) => textWidth(line, face) - LINE_WIDTH, page.ZX_WORD_WRAP ? splitWords : undefined);
    for (const [i, line] of lines.entries()) this.PushLine(line, i === lines.length - 1);
  }

  private get summaryId(): number {
    if (this.current === Agreement.privacy) return 90004;
    return gGameCfg.sdkType === 484 ? 90005 : 90003;
  }

  private PushLine(line: string, flush = false): void {
    if (this.pending.push(line) < LINES_A_LABEL && !flush) return;
    this.ui.sc.addChild(Object.assign(new Label(), LOOK, { text: this.pending.splice(0).join('\n') }));
  }

  // ---- the answer

  OnBtnAgree(): void {
    if (this.current === Agreement.channel && asksForPrivacyToo(gGameCfg.sdkType)) this.Open(Agreement.privacy, true);
    else this.agreed(this.beginAfterAgreeing);
  }

  private agreed(begin: boolean): void {
    WndLogin.Ins.OnAgreenConfirm(true);
    this.SimpleClose();
    if (begin) WndLogin.Ins.OnBtnBegin();
  }

  OnBtnDisAgree(): void {
    const miniProgram = gGameCfg.platform === 7 ? gPlatform.PTCtr.ctr : undefined;
    if (miniProgram?.exitMiniProgram) miniProgram.exitMiniProgram({});
    else if (gGameCfg.sdkType === 157 && page.zx_allsdk) page.zx_allsdk.ExtendAPI('ExitGame');
    else {
      WndLogin.Ins.OnAgreenConfirm(false);
      this.SimpleClose();
    }
  }
}

/** The address of a document. Many pages have their user agreement only under the number of the channel variant. */
function addressOf(index: Agreement): string {
  const { agreeUrl = [] } = gGameCfg.cfgExt;
  return agreeUrl[index] || (index === Agreement.user && agreeUrl[Agreement.channel]) || '';
}

registerWindow('WndAgreenments', WndAgreenments, parts);
