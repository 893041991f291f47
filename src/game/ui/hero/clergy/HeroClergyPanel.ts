import { later } from '#core/host/later';
import { registerView } from '#core/ui/views';
import { HeroPanel } from '../main/HeroPanel';

/** The clergy tab of the hero window. */
export class HeroClergyPanel extends HeroPanel {
  SetClergySel(_slot: number, _ids: number[]): void {
    later('HeroClergyPanel.SetClergySel');
  }

  OnUpdateUI(): void {
    later('HeroClergyPanel.OnUpdateUI');
  }
}

registerView('HeroClergyPanel', HeroClergyPanel, {});
