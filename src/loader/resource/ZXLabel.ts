import { page } from '#core/host/page';
import { Label } from '#platform/ui/Label';

/** The label of pages whose language separates its words. */
export class ZXLabel extends Label {
  constructor() {
    super();
    this.wordWrap = page.ZX_WORD_WRAP;
  }
}
