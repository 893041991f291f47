import { onReset } from '#platform/reset';

export enum MapType {
  none = -1,
  /** The endless road of the idle map. */
  run = 1,
  battle = 2,
}

/** The ground that the map shows. `MapMgr` sets it. The battle speed does not apply to the running map. */
export const ground: { type: MapType } = { type: MapType.none };

onReset(() => {
  ground.type = MapType.none;
});
