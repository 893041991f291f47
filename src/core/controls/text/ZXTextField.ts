import { Label } from '#platform/ui/Label';
import { registerComponent } from '#platform/ui/properties';

/** The text pieces of rich texts: one run each. The rich text places them, not its layout. */
export class ZXTextField extends Label {
  constructor() {
    super();
    this.includeInLayout = false;
  }

  Reset(): void {}
}

registerComponent('ZXTextField', ZXTextField);
