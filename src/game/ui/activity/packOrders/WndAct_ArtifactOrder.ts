import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ActInfo } from '#game/model/ActInfo';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Act } from '#wire/Act';
import { Func } from '#wire/Func';
import type { PageSpec } from '../frame/page/ActPage';
import { leaveFor } from '../frame/page/requests';
import { CountedPackPage, countedPackParts } from './CountedPackPage';

const parts = { ...countedPackParts, btnGoMist: Button };

/** A pack for players of the mist illusion. */
export class WndAct_ArtifactOrder extends CountedPackPage<typeof parts> {
  static get Ins(): WndAct_ArtifactOrder {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_ArtifactOrder, act: Act.artifactOrder, countdown: { to: 'end', form: 'clock' } };

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnGoMist, () => {
      leaveFor(Func.mistIllusion);
      this.CloseWnd();
    });
  }

  protected packageOf({ u32Param2 }: ActInfo): number {
    return u32Param2;
  }
}

registerWindow('WndAct_ArtifactOrder', WndAct_ArtifactOrder, parts, DIALOG);
