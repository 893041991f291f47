import { later } from '#core/host/later';
import { Component } from '#platform/ui/Component';

/** The hero challenge: the third entry of the carnival, whose skin holds it as `Comp_Hero_challenge`. */
export class WndActivity_Hero_challenge extends Component {
  UpdSkinName(): void {
    later('WndActivity_Hero_challenge.UpdSkinName');
  }

  OnClear(): void {
    later('WndActivity_Hero_challenge.OnClear');
  }
}
