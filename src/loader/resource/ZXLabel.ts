import { page } from '#core/host/page';
import { Label } from '#platform/ui/Label';

/** The label for pages on which lines can only break between words. */
export class ZXLabel extends Label {
  constructor() {
    super();
    this.wordWrap = page.ZX_WORD_WRAP;
  }
}
