import { Label } from '#platform/ui/Label';
import { registerComponent } from '#platform/ui/properties';

/** A piece of a rich text with a single run. The rich text places it, not the layout. */
export class ZXTextField extends Label {
  constructor() {
    super();
    this.includeInLayout = false;
  }

  Reset(): void {}
}

registerComponent('ZXTextField', ZXTextField);
