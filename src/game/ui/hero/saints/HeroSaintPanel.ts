import { later } from '#core/host/later';
import { registerView } from '#core/ui/views';
import { HeroPanel } from '../main/HeroPanel';

/** The saint tab of the hero window. */
export class HeroSaintPanel extends HeroPanel {
  /** The saint that is chosen; 0 for none. */
  CurSid = 0;

  OnUpdateUI(): void {
    later('HeroSaintPanel.OnUpdateUI');
  }
}

registerView('HeroSaintPanel', HeroSaintPanel, {});
