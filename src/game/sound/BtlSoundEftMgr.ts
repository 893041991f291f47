import { gGameCfg } from '#core/host/GameCfg';
import { singleton } from '#core/host/singleton';
import type { MapRoleBase } from '../battle/role/MapRoleBase';
import { Late, SoundEftMgr } from './SoundEftMgr';

/** The player's side in a battle. */
const OWN_CAMP = 1;

/** The sounds of battles. */
export class BtlSoundEftMgr extends SoundEftMgr {
  static get Ins(): BtlSoundEftMgr {
    return singleton(this);
  }

  constructor() {
    super(Late.played);
  }

  PlayEft2(role: MapRoleBase | undefined, key: string, stopPrevious = true): void {
    if (this.CheckPlaySound(role)) this.PlayEft(key, stopPrevious);
  }

  /** Heroes on the running map are silent, and so are enemies. */
  CheckPlaySound(role?: MapRoleBase): boolean {
    return gGameCfg.soundOn && (!role || (!role.IsRunMap && role.Camp === OWN_CAMP));
  }
}
