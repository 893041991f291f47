import { onReset } from '#platform/reset';

export enum MapType {
  none = -1,
  /** The endless road of the idle map. */
  run = 1,
  battle = 2,
}

/** Which ground the map shows. Kept by `MapMgr`; battle speeds hold only away from the running map. */
export const ground: { type: MapType } = { type: MapType.none };

onReset(() => {
  ground.type = MapType.none;
});
