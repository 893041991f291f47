import { COMP_TYPE } from '#game/ui/forge/compound/COMP_TYPE';
import { enterBuilding } from '#world/features/hero/recruit/testing';
import type { Gamer } from '#world/game/testing/Gamer';

/** Goes from the main screen through the city into the forge. */
export async function openForge(player: Gamer, tab = COMP_TYPE.equip): Promise<void> {
  await enterBuilding(player, 'btnEquipCompound');
  await player.tap('WndCompMain', `btnTab${tab}`);
}
