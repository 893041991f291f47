import type { IRunToCB } from '#game/battle/role/cmd/ZXCmdBase';
import { CmdSlot, ZXCmdMgr } from '#game/battle/role/cmd/ZXCmdMgr';
import { MapRoleBase } from '#game/battle/role/MapRoleBase';
import { RoleAttr } from '#game/battle/role/RoleAttr';
import type { RoleInfo } from '#game/battle/role/RoleInfoMgr';

/** A role of the running map. It takes no part in battles, so the battle speed does not apply to it. */
export abstract class MapRunRoleBase extends MapRoleBase implements IRunToCB {
  override Create(info: RoleInfo | undefined, camp: number, subImg = ''): boolean {
    if (!super.Create(info, camp, subImg)) return false;
    this.AttrMgr.SetAttr(RoleAttr.runMap, 1);
    return true;
  }

  /** A factor of the standard speed; 0 uses that of the running map. */
  GetSped(): number {
    return 0;
  }

  RunTo(x: number, y: number): boolean {
    const run = ZXCmdMgr.CreateCmd(0);
    run.InitParam(x, y, this, false, false, this.GetSped());
    return this.CmdMgr.AddCmd(CmdSlot.run, run);
  }

  onRunToEnd(_arrived: boolean): void {}
}
